/*
 * Puts each renderer on the stage for as long as it lives, and shows a sprite as a single quad
 * over MeshArea, with MarkMesh called whenever the sprite changes.
 */
#include "engine/gfx/renderer.h"

#include "engine/gfx/stage.h"

ENG_CLASS(eng::Renderer, eng::Drawable)
ENG_CLASS(eng::SpriteRenderer, eng::Renderer, FIELD_AS(sprite, m_Sprite))

namespace eng {

Renderer::Renderer() {
    Stage::Add(this);
}

Renderer::~Renderer() {
    Stage::Remove(this);
}

void SpriteRenderer::SetSprite(std::shared_ptr<Sprite> sprite) {
    if (sprite == m_Sprite) return;
    m_Sprite = std::move(sprite);
    MarkMesh();
}

void SpriteRenderer::BuildMesh(Mesh& mesh) {
    if (!m_Sprite) return;
    const Rect area = MeshArea();
    mesh.Use(m_Sprite, area.Size());
    mesh.AddQuad(area, {0, 0, 1, 1}, Rgba::From(GetColor()));
}

Rect SpriteRenderer::MeshArea() const {
    if (!m_Sprite) return {};
    const Vec2 size = m_Sprite->size / kTexelsPerUnit;
    // The pivot lands on the origin: 200 x 100 texels with pivot (0.5, 0.5) give {-1, -0.5, 2, 1}.
    return {-m_Sprite->pivot.x * size.x, -m_Sprite->pivot.y * size.y, size.x, size.y};
}

}  // namespace eng
