/*
 * Shows one match as to come, live or over. RefreshUI works out the state by comparing the match's
 * part with the model's current one and sets the widgets from that and from the match. Nothing is
 * remembered between calls, so a new part, score or winner shows only after another call.
 */
#include "game/faction_show/team_battle_state.h"

#include "core/data_access.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/common_types.pb.h"
#include "res/sprites/sprite_tool.h"

ENG_CLASS(TeamBattleState, UIBaseBehaviour)

namespace CUI::View {

void TeamBattleState::RefreshUI(const Velmark::FShowMatchInfo* match, int part, bool isMyMatch) {
    enum LiveState { kComing = 1, kLive, kOver };
    constexpr int kNoWinner = 3;
    if (!match || match->team_size() < 2) return;
    const auto &first = match->team(0), &second = match->team(1);
    m_TeamName1->SetText(first.team_name());
    m_TeamName2->SetText(second.team_name());
    m_MyMatch->SetActive(isMyMatch);

    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    // Relies on part numbers rising in the order of play: while the second battle runs, the first
    // is over and the third is to come.
    const LiveState state = contest.CurPart < part ? kComing : contest.CurPart == part ? kLive : kOver;
    const auto [start, end] = contest.GetDates(part, AllianceBattleModel::kTimeOnly);
    m_TimePre->SetText(state == kOver ? Format("{0}:{1}", first.score(), second.score())
                                      : Format("{0}-{1}", start, end));
    SpriteTool::SetLiveState(state, m_TeamLiveFlag.Get());
    // Has to follow the change of sprite, whose size it takes.
    m_TeamLiveFlag->TakeNaturalSize();
    m_Select->SetActive(state == kLive);

    // 0 means no result yet and hides both flags. With kNoWinner both appear as not successful;
    // otherwise the side whose faction equals the winner gets the success flag and the other does
    // not.
    const int winner = match->win_faction();
    m_WinFlagL->node->SetActive(winner != 0);
    m_WinFlagR->node->SetActive(winner != 0);
    SpriteTool::SetTeamIsSuccess(winner != kNoWinner && first.faction() == winner, m_WinFlagL.Get());
    SpriteTool::SetTeamIsSuccess(winner != kNoWinner && first.faction() != winner, m_WinFlagR.Get());
}

}  // namespace CUI::View
