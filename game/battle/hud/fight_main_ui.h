// What lies over a battle: skip and speed, the wave, the boss or the two players. It is hidden during ultimates.
#pragma once

#include "engine/scene/widget.h"
#include "game/battle/hud/fight_role_info_ui.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/base_event_listener.h"

class FightMainUI final : public BaseEventListener {
public:
    void SetVisible(bool isShow);

    void OnCreate() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    eng::Widget<eng::Node> m_RoundGo{this, "roundGo"};
    eng::Widget<eng::Text> m_RoundTxt{this, "roundTxt"};
    eng::Widget<FightRoleInfoUI> m_PlayerInfo{this, "RoleInfo0"};
    eng::Widget<FightRoleInfoUI> m_OpponentInfo{this, "RoleInfo1"};
    eng::Widget<FightRoleInfoUI> m_BossInfo{this, "RoleInfo2"};
    eng::Widget<CustomButton> m_SkipBtn{this, "skipBtn"};
    eng::Widget<CustomButton> m_PlusSpeedBtn{this, "plusSpeedBtn"};
    eng::Widget<eng::Text> m_PlusNum{this, "plusNum"};
    eng::Widget<eng::Node> m_EffectLayer{this, "effectLayer"};

    void AddListeners() override;

    void OnClickSkipBtn();
    void OnClickPlusSpeedBtn();
    void OnFightShowPlotEnd();
    void UpdateRoleInfoPve(const GEvent& event);
    void OnBattleBeginEffect(const GEvent& event);
    void ApplySpeed();
    void ShowWave();

    bool m_IsInit = false;  // the battle has been announced
};
