/*
 * Fills one entry of the ranking and opens the views behind its buttons. BindData may run many
 * times on one item; it stores the entry in m_Info, which the click handlers read later, so they
 * act on whoever is shown at that moment. The score goes through m_Popularity, which remembers the
 * last player and total between calls.
 */
#include "game/faction_show/match_player_info_item.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/page_match_vote.h"
#include "game/faction_show/personal_vote_ui.h"
#include "game/social/player_interaction_pop.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(MatchPlayerInfoItem, eng::Component)

namespace CUI::View {

int64_t TotalScoreOf(const Velmark::FactionShowPacInfo& info) {
    // Widening the first operand makes the whole sum 64-bit, so two large 32-bit scores cannot
    // overflow.
    return int64_t{info.challenge_score()} + info.vote_score();
}

void ShowRating(int rating, Image* mark, int style) {
    // Set in both directions, because the same mark may have served a participant with or without
    // a rating before.
    mark->node->SetActive(rating > 0);
    if (rating > 0) SpriteTool::SetCommentIcon(rating, mark, style);
}

void MatchPlayerInfoItem::OnCreate() {
    m_VoteBtn->onClickCustom = Bind<&MatchPlayerInfoItem::OpenVotePage>(this);
    // The button is optional in the layout, so it may be absent.
    if (m_RoleBtn) m_RoleBtn->onClickCustom = Bind<&MatchPlayerInfoItem::OpenProfile>(this);
}

void MatchPlayerInfoItem::BindData(const ContestEntry& info) {
    constexpr int kSmallMark = 1;
    constexpr Color F1Color{122 / 255.f, 213 / 255.f, 1, 1}, F2Color{1, 187 / 255.f, 90 / 255.f, 1};
    m_Info = info;
    m_VoteBtn->Show(DataAccess::allianceBattleModel->CurPart != ContestPart::After);
    m_VoteBtn->SetLabel(info->player_id() == PlayerRoleInfo::PlayerId ? "查看" : "助力");
    // With a platform selected the place within that platform is shown, otherwise the place among
    // all.
    m_RankNum->SetText(Format("{0}位", Page_MatchVote::CurSelectAlliance ? info->faction_rank() : info->total_rank()));
    m_RoleName->SetText(RichEscape(info->name()));
    // The id tells m_Popularity whether the item still shows the same player: a total rising from
    // 1200 to 1250 counts up, while another player's total is written at once.
    m_Popularity.Show(m_PopVal.Get(), info->player_id(), TotalScoreOf(*info), "{0} 人气值");
    SpriteTool::SetPlayerHeadIcon(info->head_id(), m_RoleIcon.Get());
    ShowRating(info->ranking(), m_MiniGradeIcon.Get(), kSmallMark);
    SpriteTool::SetMiniAllianceIcon(info->faction(), m_MiniAllianceIcon.Get());
    m_AlBg->SetColor(info->faction() == 1 ? F1Color : F2Color);
    if (m_AllianceName) m_AllianceName->SetText(info->faction() == 1 ? "dud" : "蜜果");
}

void MatchPlayerInfoItem::OpenVotePage() {
    if (m_Info) PersonalVoteUI::OpenUI(*m_Info);
}

void MatchPlayerInfoItem::OpenProfile() {
    if (m_Info) PlayerInteractionPop::OpenUI(m_Info->player_id());
}

}  // namespace CUI::View
