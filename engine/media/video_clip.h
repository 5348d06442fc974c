// The pictures of a clip, scaled to the size at which they are shown.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/gfx/texture.h"

struct AVFrame;
struct SwsContext;

namespace eng {

class MediaStream;

struct VideoPicture {
    double time = 0;  // seconds since the beginning
    std::vector<Rgba> pixels;
};

// Used by one thread at a time.
class VideoClip {
public:
    virtual ~VideoClip() = default;
    virtual double Seconds() const = 0;
    virtual bool Next(VideoPicture& picture) = 0;  // false at the end
};

// Brings pictures to the wanted size. They keep their proportions, with black beside them.
class PictureScaler {
public:
    PictureScaler(int width, int height) : m_Width(width), m_Height(height) {}
    ~PictureScaler();
    PictureScaler(const PictureScaler&) = delete;
    PictureScaler& operator=(const PictureScaler&) = delete;

    PixelRect PlaceOf(int width, int height) const;
    std::vector<Rgba> Scale(const AVFrame& frame);
    std::vector<Rgba> Scale(int width, int height, const uint8_t* const* data, const int* pitch, int format);

private:
    int m_Width, m_Height;
    SwsContext* m_Context = nullptr;
};

class VideoFile final : public VideoClip {
public:
    // Raises an error when it can't be played.
    VideoFile(const std::string& path, int width, int height);
    ~VideoFile() override;

    double Seconds() const override;
    bool Next(VideoPicture& picture) override;

private:
    std::unique_ptr<MediaStream> m_Stream;
    PictureScaler m_Scaler;
};

// One picture, shown for some time.
class StillClip final : public VideoClip {
public:
    StillClip(double seconds, const Texture& picture, int width, int height);

    double Seconds() const override { return m_Seconds; }
    bool Next(VideoPicture& picture) override;

private:
    double m_Seconds;
    std::vector<Rgba> m_Pixels;
};

}  // namespace eng
