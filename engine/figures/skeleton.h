// Figures on bones, as components.
#pragma once

#include "engine/assets/template.h"
#include "engine/figures/skeleton_player.h"
#include "engine/gfx/renderer.h"
#include "engine/ui/graphic.h"

namespace eng {

// On a canvas, in its units. The feet stand on the node's pivot.
class SkeletonGraphic final : public Graphic, public SkeletonPlayer {
public:
    Vec2 NaturalSize() const override;
    void OnEnable() override;

protected:
    void BuildMesh(Mesh& mesh) override { AddTo(mesh, GetColor(), 1); }
    void PoseChanged() override { MarkMesh(); }
};

// On a stage, 100 texels per unit.
class SkeletonRenderer final : public Renderer, public SkeletonPlayer {
public:
    void OnEnable() override;

protected:
    void BuildMesh(Mesh& mesh) override { AddTo(mesh, GetColor(), 1 / kTexelsPerUnit); }
    void PoseChanged() override { MarkMesh(); }
};

// A node with a figure.
class SkeletonTemplate final : public Template {
public:
    explicit SkeletonTemplate(std::shared_ptr<SkeletonData> data) : m_Data(std::move(data)) { name = m_Data->name; }

private:
    Node* Build() const override;

    std::shared_ptr<SkeletonData> m_Data;
};

}  // namespace eng
