/*
 * Draws a picture scaled to cover its node without distorting it.
 */
#include "ui/controls/cover_picture.h"

ENG_CLASS(CoverPicture, eng::RawImage)

void CoverPicture::BuildMesh(eng::Mesh& mesh) {
    const eng::Rect own = node->LocalRect();
    const eng::Vec2 natural = NaturalSize();
    if (natural.x <= 0 || natural.y <= 0) return;
    // The larger ratio wins: 1000x1000 in a node of 1920x1080 gives 1.92, so 1920x1920.
    const eng::Vec2 size = natural * std::max(own.width / natural.x, own.height / natural.y);
    const eng::Vec2 corner{-size.x * node->Pivot().x, -size.y * node->Pivot().y};
    mesh.Use(GetTexture());
    mesh.AddQuad({corner.x, corner.y, size.x, size.y}, {0, 0, 1, 1}, eng::Rgba::From(GetColor()));
}
