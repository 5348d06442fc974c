// A stage in perspective behind a screen, and what keeps both together.
#pragma once

#include "engine/gfx/camera.h"

namespace eng::demo {

// Sees at least the width of a 16:9 picture: narrow screens show more above and below.
class StageCamera final : public Camera {
public:
    float angle = 60;  // from the lower to the upper edge on wide screens

    void OnFrame() override;
};

// Stays in front of a point of the stage, such as the bar above a head.
class Follow final : public Component {
public:
    std::string target;  // a node of the stage
    Vec3 offset;

    void OnLate() override;
};

}  // namespace eng::demo
