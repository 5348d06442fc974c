// The textures on the drawing library's side.
#include <SDL.h>

#include <cstring>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/gfx/painter.h"
#include "engine/gfx/soft_quads.h"

namespace eng {
namespace {

// The one format that all of the library's renderers draw fast.
constexpr uint32_t kFormat = SDL_PIXELFORMAT_ARGB8888;

// Red and blue change places, four texels at once.
void PackTexels(const Rgba* from, int count, uint32_t* to) {
    using Texels4 = uint32_t __attribute__((vector_size(16)));
    // On a little-endian machine r=0x11, g=0x22, b=0x33, a=0x44 load as 0x44332211. The first mask
    // keeps alpha and green in place, and the two shifts swap the others, which gives 0x44112233.
    // The copies through memcpy allow any alignment.
    for (Texels4 four; count >= 4; count -= 4, from += 4, to += 4) {
        std::memcpy(&four, from, sizeof four);
        four = (four & 0xFF00FF00) | (four >> 16 & 0xFF) | (four & 0xFF) << 16;
        std::memcpy(to, &four, sizeof four);
    }
    // One to three texels may be left over, or the whole row when it is shorter than four.
    for (; count > 0; --count, ++from)
        *to++ = uint32_t{from->a} << 24 | uint32_t{from->r} << 16 | uint32_t{from->g} << 8 | from->b;
}

// The source colour counts as already multiplied with its alpha, so it is added whole and only the
// ground is weakened. A source of 128 with alpha 128 over 100 gives 128 + 100 * 127 / 255, about
// 178.
SDL_BlendMode MultipliedBlend() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                      SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

}  // namespace

// The copy is made at the first request and kept in the texture itself. Null means an empty size
// or a released target, so callers have to expect it.
SDL_Texture* Painter::DeviceOf(const Texture& texture) {
    auto* device = static_cast<SDL_Texture*>(texture.m_Device);
    const auto* target = dynamic_cast<const RenderTexture*>(&texture);
    if (!device) {
        if (texture.Width() <= 0 || texture.Height() <= 0 || (target && target->Released())) return nullptr;
        // The user data marks the texture as a target, and MemoryOf then gives no pixels for it.
        if (target && m_Software) {
            device = Create(texture.Width(), texture.Height());  // comes transparent
            SDL_SetTextureUserData(device, this);
            m_Drawn[target] = {};
        } else if (target) {
            device =
                SDL_CreateTexture(m_Renderer, kFormat, SDL_TEXTUREACCESS_TARGET, texture.Width(), texture.Height());
            // Plain blending is set first as the fallback: a renderer that refuses the composed
            // mode leaves it in force. The user data is set only where the multiplied mode was
            // accepted.
            SDL_SetTextureBlendMode(device, SDL_BLENDMODE_BLEND);
            if (SDL_SetTextureBlendMode(device, MultipliedBlend()) == 0) SDL_SetTextureUserData(device, this);
            // A new target texture has undefined contents until it is cleared.
            ClearNew(device);
            m_Drawn[target] = {};
        } else {
            device = Create(texture.Width(), texture.Height());
        }
        texture.m_Device = device;
        // A new copy has no pixels of the texture yet, so all of it counts as changed and the
        // upload below carries everything.
        texture.m_Changed = {0, 0, texture.Width(), texture.Height()};
        m_Known.insert(&texture);
    }
    // Targets are left out because their pixels come from drawing. Quads that still wait must be
    // drawn with the old pixels, hence the flush before the upload.
    if (!target && !texture.m_Changed.Empty()) {
        const PixelRect part = texture.m_Changed;
        Flush();
        // The source starts at the part's first texel: a part at (3, 2) in a texture 64 wide
        // begins at 2 * 64 + 3 = 131.
        Upload(device, part, texture.Pixels().data() + part.y * texture.Width() + part.x, texture.Width());
        texture.m_Changed = {};
    }
    return device;
}

// The former target is put back afterwards, but the renderer's draw colour stays at transparent
// black.
void Painter::ClearNew(SDL_Texture* target) {
    SDL_Texture* present = SDL_GetRenderTarget(m_Renderer);
    SDL_SetRenderTarget(m_Renderer, target);
    SDL_SetRenderDrawColor(m_Renderer, 0, 0, 0, 0);
    SDL_RenderClear(m_Renderer);
    SDL_SetRenderTarget(m_Renderer, present);
}

// Waiting quads may still use the copy, so they are drawn before it is destroyed. Both containers
// go by address, and an entry left behind would be taken for that of a later texture at the same
// place.
void Painter::Forget(const Texture& texture) {
    if (s_Instance) {
        s_Instance->Flush();
        s_Instance->m_Known.erase(&texture);
        s_Instance->m_Drawn.erase(&texture);
        SDL_DestroyTexture(static_cast<SDL_Texture*>(texture.m_Device));
    }
    texture.m_Device = nullptr;
}

SDL_Texture* Painter::Create(int width, int height) {
    // Streaming textures can be locked, which gives the processor their pixels; static ones are
    // filled through SDL_UpdateTexture.
    const int access = m_Software ? SDL_TEXTUREACCESS_STREAMING : SDL_TEXTUREACCESS_STATIC;
    SDL_Texture* texture = SDL_CreateTexture(m_Renderer, kFormat, access, width, height);
    if (!texture) throw Error(Format("no texture of {} x {}: {}", width, height, SDL_GetError()));
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    return texture;
}

void Painter::Destroy(SDL_Texture* texture) {
    if (s_Instance) s_Instance->Flush();
    SDL_DestroyTexture(texture);
}

// The pitch is that of the source, in texels. The same fill writes either straight into the
// texture or into a tightly packed buffer.
void Painter::Upload(SDL_Texture* texture, const PixelRect& area, const Rgba* pixels, int pitch) {
    const auto fill = [&](uint32_t* corner, int step) {
        for (ptrdiff_t y = 0; y < area.height; ++y)
            PackTexels(pixels + y * pitch, area.width, corner + y * step);
    };
    if (const Memory memory = MemoryOf(texture); memory.pixels)
        return fill(memory.pixels + ptrdiff_t{area.y} * memory.pitch + area.x, memory.pitch);
    m_Upload.resize(static_cast<size_t>(area.width) * static_cast<size_t>(area.height));
    fill(m_Upload.data(), area.width);
    const SDL_Rect part{area.x, area.y, area.width, area.height};
    // The library counts the pitch in bytes, four for each texel.
    SDL_UpdateTexture(texture, &part, m_Upload.data(), area.width * 4);
}

// The area is the inner part and its pixels are tightly packed. One texel more is written on each
// side, so the area must keep that distance from the texture's edges: 10 x 6 at (5, 5) writes 12 x
// 8 from (4, 4).
void Painter::UploadFramed(SDL_Texture* texture, const PixelRect& area, const Rgba* pixels) {
    const int width = area.width + 2, height = area.height + 2;
    const auto fill = [&](uint32_t* corner, int pitch) {
        // Each row writes only its own line, so the rows can be shared out in any way.
        Crew::ShareRows(width, height, [&](int from, int to) {
            for (ptrdiff_t y = from; y < to; ++y) {
                uint32_t* line = corner + y * pitch;
                if (y == 0 || y == height - 1) {
                    std::fill_n(line, width, 0u);
                } else {
                    line[0] = line[width - 1] = 0;
                    PackTexels(pixels + (y - 1) * area.width, area.width, line + 1);
                }
            }
        });
    };
    const SDL_Rect part{area.x - 1, area.y - 1, width, height};
    if (const Memory memory = MemoryOf(texture); memory.pixels)
        return fill(memory.pixels + part.y * memory.pitch + part.x, memory.pitch);
    m_Upload.resize(static_cast<size_t>(width) * static_cast<size_t>(height));
    fill(m_Upload.data(), width);
    SDL_UpdateTexture(texture, &part, m_Upload.data(), width * 4);
}

Painter::Memory Painter::MemoryOf(SDL_Texture* texture) {
    const bool isTarget = SDL_GetTextureUserData(texture);
    if (!m_Software || isTarget) return {};
    const SoftPicture picture = SoftPicture::Of(texture);
    return {picture.pixels, picture.pitch};
}

}  // namespace eng
