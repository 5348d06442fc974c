// Sprites as they were drawn for the pixels that they take on the screen, side by side on shared textures. For the
// engine's own use.
#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/gfx/mesh.h"

struct SDL_Texture;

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
    ~SpritePages();

    struct Place {
        SDL_Texture* texture = nullptr;
        int pageWidth = 1, pageHeight = 1;
        PixelRect area;
    };

    // What a frame uses stays until its end.
    void BeginFrame() { ++m_Frame; }

    // Draws it when it isn't there yet in that size.
    Place Find(const Cut& cut, int width, int height);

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
    struct Page {
        SDL_Texture* texture;
        int width, height;
        int shelf = 0, shelfHeight = 0, end = 0;  // the row that is being filled
        int64_t lastUse = 0;
    };
    struct Drawn {
        Page* page;
        PixelRect area;
    };

    Drawn MakeRoom(int width, int height);
    void FreeOldest(int64_t pixels);

    std::unordered_map<Look, Drawn, Hash> m_Drawn;
    std::vector<std::unique_ptr<Page>> m_Pages;
    std::vector<Rgba> m_Pixels;
    int64_t m_Frame = 0;
    int64_t m_Total = 0;  // pixels on all pages
};

// Fills width x height pixels with it.
void DrawCut(const Cut& cut, int width, int height, std::vector<Rgba>& pixels);

}  // namespace eng
