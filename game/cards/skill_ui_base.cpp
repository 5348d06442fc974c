/*
 * Builds a temporary SkillInfo from the id and copies its texts into the block.
 */
#include "game/cards/skill_ui_base.h"

ENG_CLASS(SkillUIBase, UIBaseBehaviour)

namespace CUI::View {

void SkillUIBase::SetUI(int type, int id, int level) {
    const SkillInfo skill(id, level, type);
    // The object is new, so a null Config means that no row was found.
    if (!skill.Config) return;
    m_Name->SetText(skill.Name);
    m_Caption->SetText(skill.Desc);
    m_Intro->SetText(skill.Intro);
    m_EngNum->SetText(std::to_string(skill.Consume));
    m_Active->SetActive(skill.IsActive());
    m_SkillItem->Init(level, skill.Icon, type);
}

}  // namespace CUI::View
