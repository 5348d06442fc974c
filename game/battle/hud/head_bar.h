// Hit points, level and buffs over the head of a fighter.
#pragma once

#include <array>

#include "engine/anim/tween.h"
#include "engine/loop/calls.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "proto/messages_fwd.h"

// Callers give the bar a target to follow and then push values into it; it reads nothing from the
// fight itself. Apart from the trail and the timed words, what is set stays until the next call.
class HeadBar final : public eng::Component {
public:
    eng::Widget<eng::Node> BloodGo{this, "BloodGo"};
    std::string UserBlood;

    // Reuses the follower on this node if there is one, so calling it again just changes the
    // target.
    void AddTargetPosition(eng::Node* target);
    // A maximum below 1 shows an empty bar.
    void UpdateHpValue(int hp, int maxHp);
    void UpdateLevel(int level) { m_LevelTxt->SetText(std::to_string(level)); }
    void ShowSkillBg(bool isShow) { m_SkillBg->SetActive(isShow); }
    void SetSkillNameTxt(const std::string& name) { m_SkillName->SetText(name); }
    void ShowBuffBg(bool isShow) { m_BuffBg->SetActive(isShow); }
    // Replaces the whole set; buffs beyond the number of icon slots are not shown.
    void UpdateBuffIcon(const std::vector<Velmark::WarBuffStatus>& buffs);
    void RemoveBuffIcon();
    void ShowBuffName(const std::vector<int>& buffIds);               // of the first three, for a moment
    void ShowFeedback(bool isPositive, const std::string& valueStr);  // a word in place of a number
    void Show() { node->SetActive(true); }
    void Hide() { node->SetActive(false); }

private:
    eng::Widget<eng::Image> m_BloodValue{this, "BloodValue"};
    eng::Widget<eng::Image> m_BloodTrail{this, "BloodTrail"};  // what the last blow took
    eng::Widget<eng::Text> m_BloodValueText{this, "bloodValueText"};
    eng::Widget<eng::Text> m_LevelTxt{this, "levelTxt"};
    eng::Widget<eng::Node> m_SkillBg{this, "SkillBg"};
    eng::Widget<eng::Text> m_SkillName{this, "SkillName"};
    eng::Widget<eng::Node> m_BuffBg{this, "BuffBg"};
    // Icons and round texts are paired by index, so the two lists need the same length and order.
    eng::WidgetList<eng::Image> m_BuffIcons{this, "buffIcon"};
    eng::WidgetList<eng::Text> m_BuffRonds{this, "buffRond"};
    // Node, background and text of a name share one index, which also selects the entry in
    // m_HideNames.
    eng::WidgetList<eng::Node> m_BuffNameGo{this, "BuffNameGo"};
    eng::WidgetList<eng::Image> m_BuffNameBg{this, "BuffNameBg"};
    eng::WidgetList<eng::Text> m_BuffNameTxt{this, "BuffNameTxt"};
    eng::Widget<eng::Node> m_FeedbackGo{this, "FeedbackGo"};
    eng::Widget<eng::Text> m_FeedbackName{this, "FeedbackName"};

    // Kept so that a new value can stop a trail still on its way.
    eng::Tween m_Trail;
    // Pending hides, one for each name slot; the size also limits how many names are shown.
    std::array<eng::CallId, 3> m_HideNames{};
    eng::CallId m_HideFeedback = 0;
};
