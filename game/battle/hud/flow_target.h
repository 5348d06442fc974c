// Keeps a node of the battle's canvas over a node of the stage.
#pragma once

#include "engine/gfx/camera.h"

class FlowTarget final : public eng::Component {
public:
    eng::Ref<eng::Node> target;

    // Where on the canvas a point of the stage is seen; through the role camera unless another is named.
    static eng::Vec3 WorldToUIPos(eng::Vec3 world, const eng::Camera* camera = nullptr);

    void OnLate() override;
};
