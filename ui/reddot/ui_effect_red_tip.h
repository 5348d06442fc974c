// Plays an effect in place of a dot. Its node stays as it is.
#pragma once

#include "engine/base/math.h"
#include "ui/reddot/ui_red_tip.h"

class UI_EffectRedTip final : public UI_RedTip {
public:
    void BindEffect(const std::string& effectName, eng::Vec3 pos, float scale, int sortNum);
    void SetActiveTip(bool value) override;
    void Release();  // ends the effect

    void OnEnable() override;

private:
    void ShowEffect();

    std::string m_EffectName;
    eng::Vec3 m_Pos;
    float m_Scale = 1;
    int m_SortOrder = 0;
};
