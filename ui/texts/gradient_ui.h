#pragma once

#include "engine/ui/graphic.h"

// Colours each letter of a text from top to bottom, as long as it is enabled.
class GradientUI final : public eng::MeshEffect {
public:
    eng::Color topColor{1, 1, 1, 1};
    eng::Color bottomColor{0, 0, 0, 1};

    void Change(eng::Mesh& mesh) override;
};
