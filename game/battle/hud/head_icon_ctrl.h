// The order of turns: who acts next in this wave, and with what.
#pragma once

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "game/battle/fight_records.h"
#include "ui/framework/base_event_listener.h"

// One turn, on the node of its frame.
class HeadIcon4Speed final : public eng::Component {
public:
    int RoleID = 0;  // who acts

    void SetImage(bool isMyRole);
    void SetLaceImage(bool isMyRole);
    void SetIconImage(const std::string& name);
    void ShowLaceImage(bool isShow) { m_LaceImage->node->SetActive(isShow); }
    void SetIconPos(int curSpeedValue, int maxSpeedValue);
    void SetIconScale(int index);  // the first two places stand out

private:
    eng::Widget<eng::Image> m_Icon{this, "icon"};
    eng::Widget<eng::Image> m_LaceImage{this, "laceImage"};
};

class HeadIconCtrl final : public BaseEventListener {
public:
    void UpdateRoleData(const HeadList& turns);

    void OnCreate() override;

private:
    eng::Widget<eng::Node> m_Turns{this, "Turns"};
    eng::Widget<eng::Node> m_NextActor{this, "NextActor"};
    eng::Widget<eng::Text> m_NameTxt1{this, "nameTxt1"};
    eng::Widget<eng::Text> m_NameTxt2{this, "nameTxt2"};
    eng::Widget<eng::Text> m_SkillNameTxt{this, "skillNameTxt"};
    eng::Widget<eng::Text> m_BloodTxt{this, "bloodTxt"};
    eng::Widget<eng::Image> m_SkillIcon{this, "skillIcon"};
    eng::Widget<eng::Node> m_SkillBg{this, "skillBg"};

    void AddListeners() override;

    void UpdateHeadIcon(const GEvent& event);
    void ShowNextActor(const HeadSpeedInfo& turn);

    std::vector<eng::Ref<HeadIcon4Speed>> m_HeadIcons;
};
