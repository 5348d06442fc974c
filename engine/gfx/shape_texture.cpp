#include "engine/gfx/shape_texture.h"

#include "engine/gfx/painter.h"

namespace eng {

void ShapeTexture::Write(const PixelRect& part, std::span<const Rgba> pixels) {
    Painter& painter = Painter::Instance();
    SDL_Texture* device = painter.DeviceOf(*this);  // gets the transparent pixels at first
    m_Pixels = std::vector<Rgba>();
    painter.Upload(device, part, pixels.data(), part.width);
    ++m_Stamp;
}

}  // namespace eng
