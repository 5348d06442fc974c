// Sprites as they were drawn for the pixels that they take on the screen. For the engine's own use.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/gfx/page_cache.h"
#include "engine/gfx/sprite.h"

namespace eng {

// A part of a texture that is drawn at its final size, sliced when it has borders.
struct Cut {
    const Texture& texture;
    Rect area;  // in texels
    Vec2 size;  // natural size in units; matters only with borders
    Border border;
    float pixelsPerUnit = 1;
};

class SpritePages {
public:
    void BeginFrame() { m_Pages.BeginFrame(); }

    // Draws it when it isn't there yet in that size.
    PagePlace Find(const Cut& cut, int width, int height);

private:
    struct Look {
        uint32_t texture, stamp;
        Rect area;
        Border border;
        float pixelsPerUnit;  // matters only with borders
        int width, height;
        bool operator==(const Look&) const = default;
    };
    struct Hash {
        size_t operator()(const Look& look) const;
    };

    PageCache<Look, Hash> m_Pages{16'000'000};
    std::vector<Rgba> m_Pixels;
};

// Fills width x height pixels with it.
void DrawCut(const Cut& cut, int width, int height, std::vector<Rgba>& pixels);

}  // namespace eng
