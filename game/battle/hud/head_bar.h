// Hit points, level and buffs over the head of a fighter.
#pragma once

#include "engine/scene/widget.h"
#include "proto/messages_fwd.h"

class HeadBar final : public eng::Component {
public:
    eng::Widget<eng::Node> BloodGo{this, "BloodGo"};
    std::string UserBlood;

    void AddTargetPosition(eng::Node* /*target*/) {}
    void UpdateHpValue(int /*hp*/, int /*maxHp*/) {}
    void UpdateLevel(int /*level*/) {}
    void ShowSkillBg(bool /*isShow*/) {}
    void SetSkillNameTxt(const std::string& /*name*/) {}
    void ShowBuffBg(bool /*isShow*/) {}
    void UpdateBuffIcon(const std::vector<Velmark::WarBuffStatus>& /*buffs*/) {}
    void RemoveBuffIcon() {}
    void ShowBuffName(const std::vector<int>& /*buffIds*/) {}
    void ShowFeedback(bool /*isPositive*/, const std::string& /*valueStr*/) {}
    void Show() { node->SetActive(true); }
    void Hide() { node->SetActive(false); }
};
