#pragma once

#include "engine/gfx/camera.h"

// Shows the whole width of the stage also on screens that are narrower than 16:9.
class StageCamera final : public eng::Camera {
public:
    float angle = 22;  // degrees from the lower to the upper edge at 16:9

    void OnFrame() override;
};
