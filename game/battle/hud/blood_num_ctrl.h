// The numbers over the fighters.
#pragma once

#include "engine/gfx/camera.h"
#include "game/battle/fight_records.h"

class BloodNumCtrl final : public eng::Component {
public:
    eng::Ref<eng::Camera> BloodCamera;
    int waveGoIndex = 0;

    void PlayBloodNum(eng::Node* /*roleTrans*/, int /*change*/, DamageTypeC, int /*index*/, float /*height*/) {}
};
