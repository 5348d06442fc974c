// The numbers over the fighters. They live on the canvas of the battle and are used again.
#pragma once

#include <deque>

#include "engine/gfx/camera.h"
#include "game/battle/fight_records.h"

class BloodNum;

class BloodNumCtrl final : public eng::Component {
public:
    eng::Ref<eng::Camera> BloodCamera;  // through which the fighters are seen just now
    int waveGoIndex = 0;                // numbers since the last hit

    // The index counts the blows of one action on this fighter; the height is that of its head bar.
    void PlayBloodNum(eng::Node* roleTrans, int change, DamageTypeC damageType, int index, float height);
    void AddBloodNum(BloodNum* number);  // it has faded

private:
    BloodNum* GetBloodNum();

    std::deque<eng::Ref<BloodNum>> m_BloodNumList;
};
