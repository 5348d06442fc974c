// Graphics that only these screens need.
#pragma once

#include "engine/ui/image.h"

namespace eng::demo {

// Covers its rectangle and keeps its shape: what doesn't fit lies outside.
class Backdrop final : public Image {
protected:
    void BuildMesh(Mesh& mesh) override;
};

// The same letters once more, below and behind.
class Shadow final : public MeshEffect {
public:
    Color color{0, 0, 0, 0.5f};
    float distance = 2;

    void Change(Mesh& mesh) override;
};

}  // namespace eng::demo
