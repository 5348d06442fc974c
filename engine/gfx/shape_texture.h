// White shapes that are written piece by piece and get their colour from whoever draws them, such as letters. Only the
// drawing library keeps their pixels. For the engine's own use.
#pragma once

#include "engine/gfx/texture.h"

namespace eng {

class ShapeTexture final : public Texture {
public:
    ShapeTexture(int width, int height) : Texture(width, height) {}
    void Write(const PixelRect& part, std::span<const Rgba> pixels);
};

}  // namespace eng
