// Smooth turned pictures for drawing with the processor (soft_quads.h), which only knows rough ones: each is drawn
// upright into a rectangle of its own, which is then copied. For the engine's own use.
#pragma once

#include <vector>

#include "engine/gfx/page_cache.h"

namespace eng {

class TurnedQuads {
public:
    void BeginFrame() { m_Pages.BeginFrame(); }

    // The part of the texture between the first and the third corner (u and v in texels) as it looks at that place.
    // The number stands for what the texture contains. Changes the corners to those of the drawn rectangle, and gives
    // its texture; none when the quad is to be drawn as it is.
    SDL_Texture* Draw(SDL_Texture* texture, uint64_t number, const PixelRect& clip, ScreenVertex* corners);

private:
    struct Look {
        SDL_Texture* texture;
        uint64_t number;
        float u0, v0, u1, v1;
        Vec2 origin, along, down;
        PixelRect area;
        bool operator==(const Look&) const = default;
    };
    struct Hash {
        size_t operator()(const Look& look) const;
    };

    void Sample(const Look& look, const Painter::Memory& from, const Painter::Memory& to, const PixelRect& place,
                int firstRow, int endRow) const;

    PageCache<Look, Hash> m_Pages{5, Kept::Fleeting};
};

}  // namespace eng
