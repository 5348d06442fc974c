/*
 * Draws the parts that card widgets have in common by calling one virtual step for each part. A
 * derived widget sets m_RoleInfo, calls RefreshBaseUI and overrides the steps it wants to draw
 * differently.
 */
#include "game/cards/role_ui_base.h"

#include "engine/base/format.h"
#include "game/cards/role_base.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(RoleUIBase, UIBaseBehaviour)

namespace CUI::View {

void RoleUIBase::RefreshBaseUI() {
    // The steps below use the card without testing it, so this check protects them all; without a
    // card the old contents stay.
    if (!m_RoleInfo) return;
    SetName();
    SetLv();
    SetIcon();
    SetRarity();
    SetProfession();
    SetSkill();
}

void RoleUIBase::SetName() {
    m_Name->SetText(m_RoleInfo->Name());
}

void RoleUIBase::SetLv() {
    m_Lv->SetText(Format("等级 {0}", m_RoleInfo->Level()));
}

void RoleUIBase::SetRarity() {
    SpriteTool::SetRoleQualityIcon(m_RoleInfo->Quality(), m_Rarity.Get());
}

void RoleUIBase::SetSkill() {
    m_SkillItem1->Init(m_RoleInfo->Skills[SkillInfo::kUltimate], SkillItem::kInfo);
    m_SkillItem2->Init(m_RoleInfo->Skills[SkillInfo::kPassive], SkillItem::kInfo);
}

}  // namespace CUI::View
