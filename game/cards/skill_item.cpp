/*
 * Draws a skill's icon, level and type label, and opens the tips while the icon is pressed. The
 * Init that takes a whole skill remembers it and passes its parts to the shorter Init, which only
 * draws. An item filled through the shorter one alone therefore has nothing to explain and ignores
 * presses.
 */
#include "game/cards/skill_item.h"

#include "game/cards/skill_tips.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(SkillItem, CustomButton)

namespace CUI::View {

const char* SkillItem::GetSkType(int type) {
    static constexpr const char* kLabels[] = {"主", "被", "普"};
    return type >= 0 && type < std::ssize(kLabels) ? kLabels[type] : "";
}

void SkillItem::Init(const std::optional<SkillInfo>& skill, Purpose purpose) {
    Show(skill.has_value());
    if (!skill) return;
    m_Skill = skill;
    if (purpose == kOwnSkill) SetSkillLock(skill->Level == 0);
    Init(skill->Level, skill->Icon, skill->SkillType);
    if (m_SkillName) m_SkillName->SetText(skill->Name);
    if (m_SkillIntro) m_SkillIntro->SetText(skill->Intro);
}

void SkillItem::Init(int level, const std::string& icon, int type) {
    // The label's parent goes too, so level 0 leaves no empty badge behind.
    m_SkillLv->node->Parent()->SetActive(level != 0);
    m_SkillLv->SetText(std::to_string(level));
    m_SkTypeLabel->SetText(GetSkType(type));
    SpriteTool::SetSkillIcon(icon, m_SkillIcon.Get());
}

void SkillItem::OnPointerDown(PointerEvent& event) {
    CustomButton::OnPointerDown(event);
    if (!m_Skill) return;
    m_ShowsTips = true;
    SkillTips::OpenSkillTips(node, UINodesManager::UICamera(), *m_Skill);
}

void SkillItem::OnPointerUp(PointerEvent& event) {
    CustomButton::OnPointerUp(event);
    HideTips();
}

// The finger's lifting won't reach it any more.
void SkillItem::OnDisable() {
    CustomButton::OnDisable();
    HideTips();
}

void SkillItem::HideTips() {
    // The tips are shared by all items, so only the one that opened them may close them. Clearing
    // the flag in the same step makes a second call, such as OnDisable after OnPointerUp, do
    // nothing.
    if (std::exchange(m_ShowsTips, false) && SkillTips::Instance) SkillTips::Instance->Show(false);
}

}  // namespace CUI::View
