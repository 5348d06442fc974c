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

class Texture : public Asset {
public:
    Texture(int width, int height);  // transparent
    Texture(int width, int height, std::vector<Rgba> pixels);
    ~Texture() override;

    // PNG, JPEG or SVG, decoded by content; none when it can't be read. From any thread.
    static std::shared_ptr<Texture> FromBytes(std::string_view bytes);

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    std::span<const Rgba> Pixels() const { return m_Pixels; }

    // Replaces a part of the pixels; the drawn picture follows.
    void Write(int x, int y, int width, int height, std::span<const Rgba> pixels);

    std::string EncodePng() const;
    std::string EncodeJpeg(int quality) const;

protected:
    friend class Painter;  // keeps the drawing library's side of it

    int m_Width;
    int m_Height;
    std::vector<Rgba> m_Pixels;
    mutable void* m_Device = nullptr;
    mutable bool m_Changed = true;
};

// A texture that cameras draw into. Usable at once, freed by Release.
class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height) : Texture(width, height) {}
    void Release();
};

}  // namespace eng
