/*
 * Forwards each request for a view to the class that owns it, so callers need just contest_views.h
 * and none of the UI headers; the functions keep no state of their own.
 */
#include "game/faction_show/contest_views.h"

#include "game/faction_show/alliance_battle_choose_team_ui.h"
#include "game/faction_show/alliance_battle_choose_tutor_ui.h"
#include "game/faction_show/live_msg_manager.h"
#include "game/faction_show/match_result_ui.h"
#include "game/faction_show/reborn_teammate_ui.h"

namespace ContestViews {

void OpenTeamChoice() {
    CUI::View::AllianceBattleChooseTeamUI::OpenUI();
}

void OpenAdvisorChoice() {
    CUI::View::AllianceBattleChooseTutorUI::OpenUI();
}

void OpenRevival(const std::vector<ContestEntry>& candidates) {
    CUI::View::RebornTeammateUI::OpenUI(candidates);
}

void ShowKnockoutResult(const Velmark::FactionShowPacInfo& first, const Velmark::FactionShowPacInfo& second,
                        int winner) {
    // OpenUI may return null; the result is then dropped without a message.
    if (auto* result = CUI::View::MatchResultUI::OpenUI()) result->SetKnockOutUI(first, second, winner);
}

void ShowFinalResult(const Velmark::BandInfo& band) {
    if (auto* result = CUI::View::MatchResultUI::OpenUI()) result->SetFinalUI(band);
}

void PushReport(int channel, const std::string& line) {
    // The braces build a LiveMsg, with the channel as its RType.
    LiveMsgManager::Instance().PushMsg({channel, line});
}

}  // namespace ContestViews
