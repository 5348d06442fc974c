// Pictures in memory, ready to be drawn. Their pixels stay readable.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/asset.h"
#include "engine/base/math.h"

namespace eng {

// Four bytes per pixel, row by row from the top left.
struct Rgba {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    static constexpr Rgba From(const Color& color) {
        return {
            static_cast<uint8_t>(Clamp01(color.r) * 255 + 0.5f), static_cast<uint8_t>(Clamp01(color.g) * 255 + 0.5f),
            static_cast<uint8_t>(Clamp01(color.b) * 255 + 0.5f), static_cast<uint8_t>(Clamp01(color.a) * 255 + 0.5f)};
    }
    friend constexpr bool operator==(const Rgba&, const Rgba&) = default;
};

Rgba GreyOf(Rgba color);

// From the upper left corner, y downwards.
struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;

    bool Empty() const { return width <= 0 || height <= 0; }
    PixelRect Intersect(const PixelRect& other) const;
    PixelRect Include(const PixelRect& other) const;
    friend constexpr bool operator==(const PixelRect&, const PixelRect&) = default;
};

// Something that can be drawn sharply at any size: the shapes of an SVG or of a line in an atlas. From any thread.
class Picture {
public:
    virtual ~Picture() = default;
    virtual void Draw(int width, int height, Rgba* pixels) const = 0;
};

class Texture : public Asset {
public:
    Texture(int width, int height);  // transparent
    Texture(int width, int height, std::vector<Rgba> pixels);
    Texture(int width, int height, std::shared_ptr<const Picture> picture);
    ~Texture() override;

    // PNG, JPEG or SVG, decoded by content; none when it can't be read. From any thread.
    static std::shared_ptr<Texture> FromBytes(std::string_view bytes);

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    virtual std::span<const Rgba> Pixels() const;

    // What draws it at any size; none when it consists of pixels.
    const std::shared_ptr<const Picture>& Source() const { return m_Picture; }

    // Replaces a part of the pixels; the drawn picture follows.
    void Write(int x, int y, int width, int height, std::span<const Rgba> pixels);
    uint32_t Stamp() const { return m_Stamp; }  // changes with every writing

    virtual bool IsTarget() const { return false; }  // cameras draw into it

    // The same without colours, made on first use.
    std::shared_ptr<const Texture> Grey() const;

    std::string EncodePng() const;
    std::string EncodeJpeg(int quality) const;  // 0 to 100

protected:
    friend class Painter;  // keeps the drawing library's side of it

    int m_Width;
    int m_Height;
    mutable std::vector<Rgba> m_Pixels;
    std::shared_ptr<const Picture> m_Picture;
    mutable std::shared_ptr<const Texture> m_Grey;
    uint32_t m_Stamp = 0;
    mutable void* m_Device = nullptr;
    mutable PixelRect m_Changed;  // not drawn yet
};

// A texture that cameras draw into. Usable at once, freed by Release.
class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height);
    void Fill(std::span<const Rgba> pixels);  // all of it, without a camera: the pictures of a video
    void Release();
    bool Released() const { return m_Released; }

    bool IsTarget() const override { return true; }
    std::span<const Rgba> Pixels() const override;  // as the cameras left them in the last frame

private:
    bool m_Released = false;
};

}  // namespace eng
