/*
 * Decodes one track of a media file with FFmpeg, frame after frame. The constructor opens the
 * file, picks the track and sets up a decoder; Next asks the decoder for a frame and has Feed read
 * packets until one comes out. The flag drained joins them: Feed sets it at the end of the file,
 * Next then asks for no more packets, and Restart clears it.
 */
#include "engine/media/media_stream.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

#include "engine/base/error.h"

namespace eng {

struct MediaStream::Parts {
    AVFormatContext* file = nullptr;
    AVCodecContext* decoder = nullptr;
    AVStream* track = nullptr;
    AVPacket* packet = av_packet_alloc();
    AVFrame* frame = av_frame_alloc();
    bool drained = false;

    // Runs also when the constructor of MediaStream throws halfway, as m_Parts is complete by
    // then; these FFmpeg calls accept what is still null.
    ~Parts() {
        av_frame_free(&frame);
        av_packet_free(&packet);
        avcodec_free_context(&decoder);
        avformat_close_input(&file);
    }

    // Hands the next packet of the track to the decoder, or the end.
    void Feed() {
        while (av_read_frame(file, packet) >= 0) {
            const bool ours = packet->stream_index == track->index;
            if (ours) avcodec_send_packet(decoder, packet);  // broken packets are skipped
            av_packet_unref(packet);
            if (ours) return;
        }
        // A read error leads here just as the end of the file does. The null packet makes the
        // decoder give out the frames it still holds back.
        drained = true;
        avcodec_send_packet(decoder, nullptr);
    }
};

MediaStream::MediaStream(const std::string& path, Kind kind) : m_Parts(std::make_unique<Parts>()) {
    Parts& parts = *m_Parts;
    const auto type = kind == Kind::Video ? AVMEDIA_TYPE_VIDEO : AVMEDIA_TYPE_AUDIO;
    // Holds for the whole process, not only for this stream.
    av_log_set_level(AV_LOG_QUIET);
    if (avformat_open_input(&parts.file, path.c_str(), nullptr, nullptr) < 0) throw Error(path + " can't be opened");
    if (avformat_find_stream_info(parts.file, nullptr) < 0) throw Error(path + " is broken");
    const AVCodec* codec = nullptr;
    const int index = av_find_best_stream(parts.file, type, -1, -1, &codec, 0);
    if (index < 0 || !codec) throw Error(path + (kind == Kind::Video ? " has no pictures" : " has no sound"));
    parts.track = parts.file->streams[index];
    parts.decoder = avcodec_alloc_context3(codec);
    avcodec_parameters_to_context(parts.decoder, parts.track->codecpar);
    if (avcodec_open2(parts.decoder, codec, nullptr) < 0) throw Error(path + " can't be decoded");
}

MediaStream::~MediaStream() = default;

double MediaStream::Seconds() const {
    const int64_t length = m_Parts->file->duration;
    return length > 0 ? static_cast<double>(length) / AV_TIME_BASE : 0;
}

const AVFrame* MediaStream::Next() {
    Parts& parts = *m_Parts;
    while (true) {
        const int result = avcodec_receive_frame(parts.decoder, parts.frame);
        if (result >= 0) return parts.frame;
        // EAGAIN means that the decoder needs more input, which may take several packets. Other
        // errors end the track as its end does.
        if (result != AVERROR(EAGAIN) || parts.drained) return nullptr;
        parts.Feed();
    }
}

void MediaStream::Restart() {
    av_seek_frame(m_Parts->file, -1, 0, AVSEEK_FLAG_BACKWARD);
    // Without the flush a drained decoder would take no more packets, and frames from before the
    // jump could still come out.
    avcodec_flush_buffers(m_Parts->decoder);
    m_Parts->drained = false;
}

double MediaStream::TimeOf(const AVFrame& frame) const {
    const int64_t start = m_Parts->track->start_time == AV_NOPTS_VALUE ? 0 : m_Parts->track->start_time;
    // With a time base of 1/90000 and a start at 9000, timestamp 99000 gives 90000/90000 = 1
    // second. A frame without a timestamp counts as 0.
    const int64_t at = frame.best_effort_timestamp == AV_NOPTS_VALUE ? start : frame.best_effort_timestamp;
    return static_cast<double>(at - start) * av_q2d(m_Parts->track->time_base);
}

}  // namespace eng
