// Draws quads with the processor. The library's software renderer tints and blends pixel by pixel, several times
// slower. For the engine's own use.
#pragma once

#include "engine/gfx/painter.h"

namespace eng {

// Pixels as Painter::Memory has them.
struct SoftPicture {
    uint32_t* pixels = nullptr;
    int pitch = 0, width = 0, height = 0;

    static SoftPicture Of(SDL_Texture* texture);  // without pixels unless the texture is a streaming one
    uint32_t* Row(int y) const { return pixels + ptrdiff_t{y} * pitch; }
    PixelRect Whole() const { return {0, 0, width, height}; }
};

inline uint32_t SoftColor(Rgba c) {
    return uint32_t{c.a} << 24 | uint32_t{c.r} << 16 | uint32_t{c.g} << 8 | c.b;
}

inline Rgba PlainColor(uint32_t pixel) {
    const auto byte = [pixel](int shift) { return static_cast<uint8_t>(pixel >> shift); };
    return {byte(16), byte(8), byte(0), byte(24)};
}

// Lays the nearest texels, tinted by the corners, over the target. A texture without pixels is white.
void DrawSoftQuad(const SoftPicture& target, const PixelRect& clip, const SoftPicture& texture,
                  const ScreenVertex* corners);

}  // namespace eng
