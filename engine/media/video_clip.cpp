#include "engine/media/video_clip.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswscale/swscale.h>
}

#include "engine/base/error.h"
#include "engine/media/media_stream.h"

namespace eng {

PictureScaler::~PictureScaler() {
    sws_freeContext(m_Context);
}

PixelRect PictureScaler::PlaceOf(int width, int height) const {
    const float scale = std::min(static_cast<float>(m_Width) / static_cast<float>(width),
                                 static_cast<float>(m_Height) / static_cast<float>(height));
    const int across = std::clamp(static_cast<int>(std::lround(scale * static_cast<float>(width))), 1, m_Width);
    const int down = std::clamp(static_cast<int>(std::lround(scale * static_cast<float>(height))), 1, m_Height);
    return {(m_Width - across) / 2, (m_Height - down) / 2, across, down};
}

std::vector<Rgba> PictureScaler::Scale(const AVFrame& frame) {
    return Scale(frame.width, frame.height, frame.data, frame.linesize, frame.format);
}

std::vector<Rgba> PictureScaler::Scale(int width, int height, const uint8_t* const* data, const int* pitch,
                                       int format) {
    const PixelRect place = PlaceOf(width, height);
    m_Context = sws_getCachedContext(m_Context, width, height, static_cast<AVPixelFormat>(format), place.width,
                                     place.height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!m_Context) throw Error("the pictures have an unknown format");
    std::vector<Rgba> pixels(static_cast<size_t>(m_Width) * static_cast<size_t>(m_Height), Rgba{0, 0, 0});
    auto* to = reinterpret_cast<uint8_t*>(pixels.data() + place.y * m_Width + place.x);
    const int rowBytes = m_Width * 4;
    sws_scale(m_Context, data, pitch, 0, height, &to, &rowBytes);
    return pixels;
}

VideoFile::VideoFile(const std::string& path, int width, int height)
    : m_Stream(std::make_unique<MediaStream>(path, MediaStream::Kind::Video)), m_Scaler(width, height) {}

VideoFile::~VideoFile() = default;

double VideoFile::Seconds() const {
    return m_Stream->Seconds();
}

bool VideoFile::Next(VideoPicture& picture) {
    const AVFrame* frame = m_Stream->Next();
    if (!frame) return false;
    picture = {m_Stream->TimeOf(*frame), m_Scaler.Scale(*frame)};
    return true;
}

StillClip::StillClip(double seconds, const Texture& texture, int width, int height) : m_Seconds(seconds) {
    PictureScaler scaler(width, height);
    PixelRect size{0, 0, texture.Width(), texture.Height()};
    std::vector<Rgba> drawn;
    if (texture.Source()) {
        size = scaler.PlaceOf(size.width, size.height);
        drawn.resize(static_cast<size_t>(size.width) * static_cast<size_t>(size.height));
        texture.Source()->Draw(size.width, size.height, drawn.data());
    }
    const Rgba* pixels = drawn.empty() ? texture.Pixels().data() : drawn.data();
    const auto* data = reinterpret_cast<const uint8_t*>(pixels);
    const int pitch = size.width * 4;
    m_Pixels = scaler.Scale(size.width, size.height, &data, &pitch, AV_PIX_FMT_RGBA);
}

bool StillClip::Next(VideoPicture& picture) {
    if (m_Pixels.empty()) return false;
    picture = {0, std::exchange(m_Pixels, {})};
    return true;
}

}  // namespace eng
