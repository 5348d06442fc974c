/*
 * Opens the tips beside the pressed icon and fills them with the skill's block and, if needed, its
 * unlocking condition.
 */
#include "game/cards/skill_tips.h"

#include "ui/framework/ui_manager.h"

ENG_CLASS(SkillTips, TipsBase)

namespace CUI::View {

void SkillTips::OpenSkillTips(const Node* anchor, const Camera* camera, const SkillInfo& skill) {
    auto* tips = UIManager::Instance().OpenUI<SkillTips>();
    if (!tips) return;
    tips->SetPosAndPivot(anchor, camera);
    tips->SetUI(skill);
}

void SkillTips::SetUI(const SkillInfo& skill) {
    m_Skill->SetUI(skill.SkillType, skill.ID, skill.Level);
    // Only passive rows supply CondiTips, so an ultimate at level 0 gets no condition line.
    const bool isLocked = skill.SkillType == SkillInfo::kPassive && skill.Level == 0;
    m_Condition->SetText(isLocked ? skill.CondiTips + " 解锁" : "");
    m_Condition->node->SetActive(isLocked);
}

}  // namespace CUI::View
