/*
 * Shows two opponents side by side, each with badge, head icon and name. The various setters all
 * end in ShowLeft and ShowRight, and for teams and finalists the player's own side is on the
 * right.
 */
#include "game/faction_show/base_battle_item.h"

#include "core/log.h"
#include "game/account/player_role_info.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(BaseBattleItem, UIBaseBehaviour)

namespace CUI::View {

void BaseBattleItem::SetInfo(const Velmark::FShowMatchInfo* match) {
    if (!match) return;
    // The side follows from the faction, so the order of the teams in the message doesn't matter.
    for (const auto& team : match->team())
        team.faction() == PlayerRoleInfo::Faction ? SetMyTeam(team) : SetOtherTeam(team);
}

// Here the caller decides the sides; factions aren't compared. With either one missing, nothing is
// drawn.
void BaseBattleItem::SetInfo(const Velmark::FactionShowPacInfo* left, const Velmark::FactionShowPacInfo* right) {
    if (!left || !right) return Log::Error("数据异常");
    ShowLeft(left->faction(), left->head_id(), left->name());
    ShowRight(right->faction(), right->head_id(), right->name());
}

void BaseBattleItem::SetFinalists(const Velmark::FinalFactionInfo& theirs, const Velmark::FinalFactionInfo& own) {
    // An unset finalist is passed as null, so it ends in the logged error and not in a blank
    // default entry.
    SetInfo(theirs.has_faction_pc() ? &theirs.faction_pc() : nullptr,
            own.has_faction_pc() ? &own.faction_pc() : nullptr);
}

void BaseBattleItem::SetMyTeam(const Velmark::FShowTeamInfo& team) {
    ShowRight(team.faction(), team.captain_head_id(), team.team_name());
}

void BaseBattleItem::SetOtherTeam(const Velmark::FShowTeamInfo& team) {
    ShowLeft(team.faction(), team.captain_head_id(), team.team_name());
}

void BaseBattleItem::ShowLeft(int faction, int headId, const std::string& name) {
    SpriteTool::SetMiniAllianceIcon(faction, m_BadgeL.Get());
    SpriteTool::SetPlayerHeadIcon(headId, m_RoleIconL.Get());
    m_TeamNameL->SetText(name);
}

void BaseBattleItem::ShowRight(int faction, int headId, const std::string& name) {
    SpriteTool::SetMiniAllianceIcon(faction, m_BadgeR.Get());
    SpriteTool::SetPlayerHeadIcon(headId, m_RoleIconR.Get());
    m_TeamNameR->SetText(name);
}

}  // namespace CUI::View
