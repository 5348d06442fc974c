// What a graphic gives to be drawn: rectangles with a texture, in the graphic's own units, y upwards.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/gfx/sprite.h"

namespace eng {

struct Vertex {
    Vec2 at;
    Vec2 uv;  // 0 to 1 from the texture's upper left corner, y downwards
    Rgba color;
};

// The quads from `firstQuad` up to the next part share a texture; none is plain colour.
struct MeshPart {
    std::shared_ptr<const Texture> texture;
    uint32_t firstQuad = 0;

    // Set when a sprite is shown: texture coordinates from 0 to 1 then mean the whole sprite as it looks at that size,
    // its borders at their own width. The painter draws it anew for the pixels that it takes on the screen.
    std::shared_ptr<const Sprite> sprite;
    Vec2 size;
    Border border;
};

class Mesh {
public:
    // Four per quad: top left, top right, bottom right, bottom left.
    std::vector<Vertex> vertices;
    std::vector<MeshPart> parts;

    // The pixels per unit for which its sprites were drawn. They are drawn anew when a change of size has come to rest.
    struct Shown {
        Vec2 scale, wanted;
        int64_t since = 0, frame = -2;
    };
    mutable Shown shown;

    void Clear() {
        vertices.clear();
        parts.clear();
    }
    uint32_t QuadCount() const { return static_cast<uint32_t>(vertices.size() / 4); }

    // Starts a part unless the last one has this texture already.
    void Use(const std::shared_ptr<const Texture>& texture) {
        if (!parts.empty() && !parts.back().sprite && parts.back().texture == texture) return;
        parts.push_back({texture, QuadCount()});
    }

    // The quads that follow show a sprite that fills an area of that size, in own units:
    //     mesh.Use(sprite, area.Size(), sprite->border);
    //     mesh.AddQuad(area, {0, 0, 1, 1}, color);              // all of it, sliced by its borders, in a single quad
    //     mesh.AddQuad(leftHalf, {0, 0, 0.5f, 1}, color);       // or a part
    // Without borders it is stretched as a whole. Any number of quads may follow, also turned or skewed ones.
    void Use(const std::shared_ptr<const Sprite>& sprite, Vec2 size, const Border& border = {}) {
        parts.push_back({sprite ? sprite->texture : nullptr, QuadCount(), sprite, size, border});
    }
    void AddQuad(const Rect& area, const Rect& uv, Rgba color) {
        vertices.push_back({{area.x, area.Top()}, {uv.x, uv.y}, color});
        vertices.push_back({{area.Right(), area.Top()}, {uv.Right(), uv.y}, color});
        vertices.push_back({{area.Right(), area.y}, {uv.Right(), uv.Top()}, color});
        vertices.push_back({{area.x, area.y}, {uv.x, uv.Top()}, color});
    }
};

}  // namespace eng
