/*
 * Decodes an audio track piece by piece and converts it to stereo floats at the engine's sample
 * rate. Read copies from m_Decoded, where m_Used marks how much is already given out, and calls
 * Decode for the next piece when that is used up.
 */
#include "engine/media/sound_file.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswresample/swresample.h>
}

#include "engine/base/error.h"
#include "engine/media/media_stream.h"

namespace eng {

SoundFile::SoundFile(const std::string& path, bool loop)
    : m_Loop(loop), m_Stream(std::make_unique<MediaStream>(path, MediaStream::Kind::Audio)) {}

SoundFile::~SoundFile() {
    swr_free(&m_Converter);
}

size_t SoundFile::Read(std::span<StereoSample> samples) {
    size_t done = 0;
    while (done < samples.size()) {
        // A piece may come out empty while the converter still holds samples back; the loop then
        // simply asks for the next one.
        if (m_Used == m_Decoded.size() && !Decode()) break;
        const size_t count = std::min(samples.size() - done, m_Decoded.size() - m_Used);
        std::copy_n(m_Decoded.begin() + static_cast<std::ptrdiff_t>(m_Used), count, samples.begin() + done);
        m_Used += count;
        done += count;
    }
    return done;
}

// The next piece; false at the end.
bool SoundFile::Decode() {
    m_Used = 0;
    m_Decoded.clear();
    const AVFrame* frame = m_Stream->Next();
    // Begins again only once per call. A file that gives nothing even after the restart ends here
    // instead of looping forever.
    if (!frame && m_Loop) {
        m_Stream->Restart();
        frame = m_Stream->Next();
    }
    if (!frame) return false;
    // Made from the first frame, which tells the format, and kept for all later ones, also after a
    // restart.
    if (!m_Converter) {
        AVChannelLayout stereo = AV_CHANNEL_LAYOUT_STEREO;
        AVChannelLayout own = frame->ch_layout;
        swr_alloc_set_opts2(&m_Converter, &stereo, AV_SAMPLE_FMT_FLT, kSampleRate, &own,
                            static_cast<AVSampleFormat>(frame->format), frame->sample_rate, 0, nullptr);
        if (!m_Converter || swr_init(m_Converter) < 0) return false;
    }
    // This is an upper bound, so the buffer is cut to the real count after converting.
    const int room = swr_get_out_samples(m_Converter, frame->nb_samples);
    m_Decoded.resize(static_cast<size_t>(std::max(room, 0)));
    auto* out = reinterpret_cast<uint8_t*>(m_Decoded.data());
    const int count =
        swr_convert(m_Converter, &out, room, const_cast<const uint8_t**>(frame->extended_data), frame->nb_samples);
    m_Decoded.resize(static_cast<size_t>(std::max(count, 0)));
    return count >= 0;
}

float SoundFile::Seconds(const std::string& path) {
    try {
        return static_cast<float>(MediaStream(path, MediaStream::Kind::Audio).Seconds());
    } catch (const Error&) {
        return 0;
    }
}

}  // namespace eng
