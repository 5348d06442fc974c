/*
 * Brings video frames and still textures to a fixed size as RGBA pixels. PictureScaler finds the
 * centred place that keeps the proportions and fills the rest with black. VideoFile pulls a frame
 * from its stream on each Next and scales it, while StillClip prepares its only picture in the
 * constructor and gives it away on the first Next.
 */
#include "engine/media/video_clip.h"

extern "C" {
#include <libavutil/frame.h>
#include <libswscale/swscale.h>
}

#include <cstring>

#include "engine/base/error.h"
#include "engine/media/media_stream.h"

namespace eng {

constexpr Rgba kBesidePicture{0, 0, 0};

PictureScaler::~PictureScaler() {
    sws_freeContext(m_Context);
}

PixelRect PictureScaler::PlaceOf(int width, int height) const {
    // The tighter side decides. A picture of 1920 by 1080 in 1024 by 768 is scaled by 0.533 to
    // 1024 by 576 and placed at 0, 96. The clamp leaves very narrow pictures at least one pixel.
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
    // The context is reused as long as sizes and format stay the same, and replaced when they
    // change.
    m_Context = sws_getCachedContext(m_Context, width, height, static_cast<AVPixelFormat>(format), place.width,
                                     place.height, AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!m_Context) throw Error("the pictures have an unknown format");
    std::vector<Rgba> pixels(static_cast<size_t>(m_Width) * static_cast<size_t>(m_Height), kBesidePicture);
    // Writing starts at the corner of the place, and each row steps by the full width, so the
    // black around the picture is left alone.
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
    if (!texture.Source()) {
        const auto* data = reinterpret_cast<const uint8_t*>(texture.Pixels().data());
        const int pitch = texture.Width() * 4;
        m_Pixels = scaler.Scale(texture.Width(), texture.Height(), &data, &pitch, AV_PIX_FMT_RGBA);
        return;
    }
    // Shapes are drawn in the size of their place, and then moved there, the last row first.
    const PixelRect place = scaler.PlaceOf(texture.Width(), texture.Height());
    m_Pixels.resize(static_cast<size_t>(width) * static_cast<size_t>(height), kBesidePicture);
    // Draws the rows tightly packed at the beginning of the buffer, which has room because the
    // place is never larger than the whole.
    texture.Source()->Draw(place.width, place.height, m_Pixels.data());
    Rgba* const pixels = m_Pixels.data();
    Rgba* placed = pixels + m_Pixels.size();
    // A row's target never lies before its source, so going from the last row up overwrites no row
    // that still has to move. A row may overlap itself, hence memmove.
    for (ptrdiff_t y = place.height - 1; y >= 0; --y) {
        Rgba* const row = pixels + (place.y + y) * width + place.x;
        std::memmove(row, pixels + y * place.width, static_cast<size_t>(place.width) * sizeof(Rgba));
        // Blackens from the end of this row to the row placed before it. For 2 by 2 pixels in 4 by
        // 2, the last row moves from 2 to 5 and 7 turns black; the first moves from 0 to 1 and 3
        // and 4 turn black; the fill after the loop does 0.
        std::fill(row + place.width, std::exchange(placed, row), kBesidePicture);
    }
    std::fill(pixels, placed, kBesidePicture);
}

bool StillClip::Next(VideoPicture& picture) {
    if (m_Pixels.empty()) return false;
    // The exchange leaves m_Pixels empty, and that is how the next call knows the clip is over.
    picture = {0, std::exchange(m_Pixels, {})};
    return true;
}

}  // namespace eng
