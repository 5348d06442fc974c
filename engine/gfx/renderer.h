// What stands on a stage by itself: sprites, particles, figures. Below a canvas it is drawn with the canvas, at its
// place in the tree or, with an order, among the canvases.
#pragma once

#include "engine/gfx/drawable.h"
#include "engine/gfx/sprite.h"

namespace eng {

class Renderer : public Drawable {
public:
    Renderer();
    ~Renderer() override;
};

// A sprite of its natural size, 100 texels per unit.
class SpriteRenderer final : public Renderer {
public:
    const std::shared_ptr<Sprite>& GetSprite() const { return m_Sprite; }
    void SetSprite(std::shared_ptr<Sprite> sprite);

protected:
    void BuildMesh(Mesh& mesh) override;
    Rect MeshArea() const override;

private:
    template <class T>
    friend struct ClassMembers;

    std::shared_ptr<Sprite> m_Sprite;
};

}  // namespace eng
