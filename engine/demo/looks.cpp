/*
 * Two changes to what a graphic draws: one enlarges the picture until it covers the node, the
 * other puts a copy of the mesh in a single colour under the original.
 */
#include "engine/demo/looks.h"

ENG_CLASS(eng::demo::Backdrop, eng::Image)
ENG_CLASS(eng::demo::Shadow, eng::MeshEffect, FIELD(color), FIELD(distance))

namespace eng::demo {

void Backdrop::BuildMesh(Mesh& mesh) {
    const Rect own = node->LocalRect();
    const Vec2 natural = NaturalSize();
    if (own.Empty() || natural.x <= 0) return;
    // A picture of 800x600 in 1000x500 takes the larger factor, 1.25 over 0.83, and becomes
    // 1000x750, with 125 hanging out above and below.
    const Vec2 size = natural * std::max(own.width / natural.x, own.height / natural.y);
    mesh.Use(ShownSprite(), size);
    mesh.AddQuad({own.Center().x - size.x / 2, own.Center().y - size.y / 2, size.x, size.y}, {0, 0, 1, 1},
                 Rgba::From(GetColor()));
}

void Shadow::Change(Mesh& mesh) {
    Mesh both = mesh;
    for (Vertex& vertex : both.vertices) {
        vertex.at.y -= distance;
        vertex.color = Rgba::From(color);
    }
    // The copy's quads come first and so lie behind. The original's parts move up by their number:
    // with 10 quads, a part from 0 starts at 10.
    const uint32_t behind = mesh.QuadCount();
    both.vertices.insert(both.vertices.end(), mesh.vertices.begin(), mesh.vertices.end());
    for (MeshPart part : mesh.parts) {
        part.firstQuad += behind;
        both.parts.push_back(std::move(part));
    }
    mesh = std::move(both);
}

}  // namespace eng::demo
