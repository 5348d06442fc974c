// The base of everything seen on a canvas: images, texts, figures. Its mesh lies in the node's rectangle.
#pragma once

#include "engine/gfx/drawable.h"

namespace eng {

class Graphic : public Drawable {
public:
    Color color;
    bool catchesTouches = true;

    void SetColor(const Color& value);
    void SetAlpha(float alpha);

    // The size that it would like to have, for layout; none by default.
    virtual Vec2 NaturalSize() const { return {}; }

    // Whether it would take a touch by itself; texts do only when their node has a handler.
    virtual bool CatchesTouches() const { return catchesTouches; }

    void OnCreate() override;
    void OnRect() override { MarkMesh(); }
    void OnAnimated() override { MarkMesh(); }
};

// Changes the mesh of the graphic on the same node: outlines, gradients, the skew of a typewriter.
class MeshEffect : public Component {
public:
    virtual void Change(Mesh& mesh) = 0;

    void OnEnable() override { Mark(); }
    void OnDisable() override { Mark(); }

protected:
    void Mark();
};

}  // namespace eng
