// Tilts its node as the player turns the device, and lets it swing back.
#pragma once

#include "engine/scene/node.h"

class GyroController final : public eng::Component {
public:
    eng::Vec3 initEuler;            // where it comes to rest; at first as it stands
    float vertRotateRateScale = 0;  // degrees per frame, for a turn of one radian per second
    float horiRotateRateScale = 0;
    float restoreRate = 0;  // part of the way back per frame, twice as much while the device turns fast
    float maxRotateRate = eng::kPi;

    void OnStart() override;
    void OnFrame() override;
};
