// The base of everything seen on a canvas: images, texts, figures. Its mesh lies in the node's rectangle.
#pragma once

#include "engine/gfx/drawable.h"
#include "engine/ui/size_wish.h"

namespace eng {

class Graphic : public Drawable, public SizeWish {
public:
    bool catchesTouches = true;
    Color tint;  // laid over the whole by the control that the graphic belongs to

    // Whether it would take a touch by itself; texts do only when their node has a handler.
    virtual bool CatchesTouches() const { return catchesTouches; }

    // That of its picture, in units; none by default.
    virtual Vec2 NaturalSize() const { return {}; }
    void TakeNaturalSize();
    float PreferredWidth() const override { return NaturalSize().x > 0 ? NaturalSize().x : -1; }
    float PreferredHeight() const override { return NaturalSize().y > 0 ? NaturalSize().y : -1; }

    // The preferred size may have changed: groups above arrange anew in this frame.
    void MarkSize();

    void OnRect() override { MarkMesh(); }

protected:
    void FinishMesh(Mesh& mesh) override;  // runs the mesh effects of the node
};

// Changes the mesh of the graphic on the same node: outlines, gradients, the skew of a typewriter.
class MeshEffect : public Component {
public:
    virtual void Change(Mesh& mesh) = 0;

    void OnEnable() override { Mark(); }
    void OnDisable() override { Mark(); }
    void OnAnimated() override { Mark(); }

protected:
    void Mark();
};

}  // namespace eng
