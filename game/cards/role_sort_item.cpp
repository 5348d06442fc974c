/*
 * Fills one entry of the acting order from a card: its frame, head, level, and the cost and
 * cooldown of its ultimate skill. A card without that skill shows 0 for both numbers and a default
 * icon, so a reused entry keeps nothing of the card before.
 */
#include "game/cards/role_sort_item.h"

#include "engine/base/format.h"
#include "game/cards/role_base.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(RoleSortItem, eng::Component)

namespace CUI::View {

void RoleSortItem::BindData(const RoleBase* const& card) {
    SpriteTool::SetRoleQualityFrame(card->Quality(), m_IconBg.Get());
    SpriteTool::SetRoleHeadIcon(card->Icon(), m_Icon.Get());
    m_LvNum->SetText(std::to_string(card->Level()));
    const auto& skill = card->Skills[SkillInfo::kUltimate];
    m_EngNum->SetText(Format("消耗 <color=#d46c7f>{0}</color>", skill ? skill->Consume : 0));
    m_CDLabel->SetText(Format("冷却 <color=#d46c7f>{0}</color> 回合", skill ? skill->CD : 0));
    SpriteTool::SetSkillIcon(skill ? skill->Icon : "Icon_Skill_1", m_SkillImage.Get());
}

}  // namespace CUI::View
