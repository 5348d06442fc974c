// Tilts its node as the player turns the device, and lets it swing back.
#pragma once

#include "engine/debug/gui.h"

class GyroController final : public eng::Component, public eng::DebugDrawing {
public:
    eng::Vec3 initEuler;            // where it comes to rest; at first as it stands
    float vertRotateRateScale = 0;  // degrees per frame, for a turn of one radian per second
    float horiRotateRateScale = 0;
    float restoreRate = 0;  // part of the way back per frame, twice as much while the device turns fast
    float maxRotateRate = eng::kPi;
    bool showsSliders = false;  // for those who look for good values

    void OnStart() override;
    void OnFrame() override;
    void OnDebug(eng::Gui& gui) override;
};
