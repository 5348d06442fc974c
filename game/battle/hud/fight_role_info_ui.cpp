/*
 * Fills one panel either from a boss's message or from a player's name, level and sex. The boss
 * form goes on to hit points and skill icons, but only where the panel has those optional widgets.
 */
#include "game/battle/hud/fight_role_info_ui.h"

#include "engine/ui/group.h"
#include "game/battle/fight_model.h"
#include "game/battle/scene/card_world.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(FightRoleInfoUI, eng::Component)

void FightRoleInfoUI::UpdateRoleInfo(const RoleShowMessage& curRole) {
    if (auto* group = node->Get<eng::Group>()) group->alpha = 1;
    m_NameTxt->SetText(curRole.name);
    m_LevelTxt->SetText(std::to_string(curRole.level));
    // Without an icon name the present picture stays.
    if (!curRole.icon.empty()) SpriteTool::SetFightHeadIcon(curRole.icon, m_IconImg.Get());
    // The blood text stands for the whole optional group: a panel without it stops here and never
    // touches the others.
    if (!m_BloodTxt) return;
    m_BloodTxt->SetText(eng::Format("{0}/{1}", curRole.curBlood, curRole.fullBlood));
    // The casts avoid integer division: 150 of 600 fills 0.25, not 0. A full value below 1 gives
    // an empty bar instead of a division by zero.
    m_BloodImg->SetFillAmount(
        curRole.fullBlood < 1 ? 0 : static_cast<float>(curRole.curBlood) / static_cast<float>(curRole.fullBlood));
    // The message has no skills, so they are looked up through the entity, if the world and the
    // entity exist.
    const EntityPtr entity = CardWorld::Instance ? CardWorld::Instance->GetEntityById(curRole.roleId) : nullptr;
    if (entity && entity->MonsterFacadeInfo) ShowSkills(*entity->MonsterFacadeInfo);
}

void FightRoleInfoUI::ShowSkills(const Velmark::Core::Model::MonsterFacadeCfg& monster) {
    // The two skills are looked up separately, so one that is missing doesn't hold back the other.
    if (const auto* ultimate = FightModel::GetSkillById(monster.UltimateSkillID)) {
        m_SkillIconU->node->Parent()->SetActive(true);
        SpriteTool::SetSkillIcon(ultimate->Icon, m_SkillIconU.Get());
        m_SkillStarTxt->SetText(std::to_string(ultimate->ConsumedStar));
    }
    if (const auto* normal = FightModel::GetSkillById(monster.NormalSkillID))
        SpriteTool::SetSkillIcon(normal->Icon, m_SkillIconP.Get());
}

void FightRoleInfoUI::UpdateRoleInfo(const std::string& name, int level, int sex) {
    m_NameTxt->SetText(name);
    m_LevelTxt->SetText(std::to_string(level));
    // Only 1 selects "Boy"; any other value gives "Girl".
    SpriteTool::SetFightHeadIcon(sex == 1 ? "Boy" : "Girl", m_IconImg.Get());
}
