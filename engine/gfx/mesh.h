// What a graphic gives to be drawn: rectangles with a texture, in the graphic's own units, y upwards.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/gfx/texture.h"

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
};

class Mesh {
public:
    // Four per quad: top left, top right, bottom right, bottom left.
    std::vector<Vertex> vertices;
    std::vector<MeshPart> parts;

    void Clear() {
        vertices.clear();
        parts.clear();
    }
    uint32_t QuadCount() const { return static_cast<uint32_t>(vertices.size() / 4); }

    // Starts a part unless the last one has this texture already.
    void Use(const std::shared_ptr<const Texture>& texture) {
        if (!parts.empty() && parts.back().texture == texture) return;
        parts.push_back({texture, QuadCount()});
    }
    void AddQuad(const Rect& area, const Rect& uv, Rgba color) {
        vertices.push_back({{area.x, area.Top()}, {uv.x, uv.y}, color});
        vertices.push_back({{area.Right(), area.Top()}, {uv.Right(), uv.y}, color});
        vertices.push_back({{area.Right(), area.y}, {uv.Right(), uv.Top()}, color});
        vertices.push_back({{area.x, area.y}, {uv.x, uv.Top()}, color});
    }
};

}  // namespace eng
