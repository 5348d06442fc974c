// The teams of the knockout, and the live battles.
#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/live_msg_manager.h"
#include "game/faction_show/match_result_ui.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/overlays/msg_center.h"

// Several replies carry the same three matches under the same field names, and the template serves
// them all. Each match is passed with its has_ flag, so that one the server left out isn't
// mistaken for an empty one.
template <class Reply>
void AllianceBattleModel::TakeMatches(const Reply& reply) {
    TeamInfo1 = Kept(reply.match1(), reply.has_match1());
    TeamInfo2 = Kept(reply.match2(), reply.has_match2());
    TeamInfo3 = Kept(reply.match3(), reply.has_match3());
}

void AllianceBattleModel::SendKnockOutInfoReq() {
    SendTos(Velmark::CS_FSHOW_KNOCKOUT_INFO());
}

void AllianceBattleModel::OnKnockOutInfoRes(const Velmark::SC_FSHOW_KNOCKOUT_INFO& message) {
    TakeMatches(message);
    CurTeamId = message.cur_team();
    // These flags come as numbers, and only 1 means yes.
    IsPromotion = message.can_join() == 1;
    IsInBattle = message.is_matching() == 1;
    PickReward = message.atmos_rewarded();
    CheerVal = message.atmos();
    EventManager::Send(EventConstants::E_OnUpdateBattleCheerVal);
    EventManager::Send(EventConstants::E_OnUpdateBattleTeamInfos);
    RefreshRedTips();
}

// The value 1 for isExit asks to leave; the reply's is_exit is read in the same way.
void AllianceBattleModel::SendJoinOrExitTeamReq(int teamId, int isExit) {
    Velmark::CS_FSHOW_KNOCKOUT_TEAM message;
    message.set_which_team(teamId);
    message.set_is_exit(isExit);
    SendTos(message);
}

// The reply brings the matches as they are after the change, so no new info request is needed.
// Team 0 stands for being in none, whatever team the reply names: leaving team 2 gives 0, joining
// it gives 2.
void AllianceBattleModel::OnJoinOrExitTeamRes(const Velmark::SC_FSHOW_KNOCKOUT_TEAM& message) {
    if (message.result() != 0) return;
    const bool hasLeft = message.is_exit() == 1;
    MsgCenter::ShowToast(hasLeft ? "退出成功!" : "加入成功!");
    CurTeamId = hasLeft ? 0 : message.which_team();
    TakeMatches(message);
    EventManager::Send(EventConstants::E_OnUpdateBattleTeamInfos);
    RefreshRedTips();
}

void AllianceBattleModel::SendRenameTeamReq(const std::string& name) {
    Velmark::CS_FSHOW_KNOCKOUT_RENAME message;
    message.set_name(name);
    SendTos(message);
}

void AllianceBattleModel::OnRenameTeamRes(const Velmark::SC_FSHOW_KNOCKOUT_RENAME& message) {
    if (message.result() != 0) return;
    ModifyTeamName(message.team(), message.name());
    EventManager::Send(EventConstants::E_OnUpdateBattleTeamInfos);
}

// Ids 3 and 2 pick their own match, and any other falls to the first. A match holds teams of both
// factions, so the name goes to the first one of the player's faction; the opponents keep theirs.
// If the match hasn't been received, nothing happens.
void AllianceBattleModel::ModifyTeamName(int teamId, const std::string& name) {
    const auto& match = teamId == 3 ? TeamInfo3 : teamId == 2 ? TeamInfo2 : TeamInfo1;
    if (!match) return;
    for (auto& team : *match->mutable_team()) {
        if (team.faction() == PlayerRoleInfo::Faction) return team.set_team_name(name);
    }
}

void AllianceBattleModel::SendKnockOutMatchReq() {
    SendTos(Velmark::CS_FSHOW_MATCH());
}

void AllianceBattleModel::OnMatchRes(const Velmark::SC_FSHOW_MATCH& message) {
    constexpr int kOnStageText = 303039;
    if (message.result() != 0) return;
    IsInBattle = message.is_matching() == 1;
    EventManager::Send(EventConstants::E_OnUpdateBattleTeamMatching);
    MsgCenter::ShowToast(kOnStageText);
}

void AllianceBattleModel::SendCheerReq() {
    SendTos(Velmark::CS_FSHOW_BUY_BUFF());
}

void AllianceBattleModel::OnCheerRes(const Velmark::SC_FSHOW_BUY_BUFF& message) {
    // The count lives in the player's ranking entry. Without that entry there is nothing to
    // update, and the toast is left out too.
    if (message.result() != 0 || !MyRankInfo) return;
    MyRankInfo->set_inspire_times(message.inspire_times());
    MsgCenter::ShowToast("应援成功");
}

void AllianceBattleModel::SendRefreshTeamScoreReq() {
    SendTos(Velmark::CS_FSHOW_MATCH_INFO());
}

// The scores aren't kept in the model. They travel only as arguments of the event, so a form that
// wants them has to be listening when the reply comes.
void AllianceBattleModel::OnRefreshTeamScoreRes(const Velmark::SC_FSHOW_MATCH_INFO& message) {
    EventManager::Send(EventConstants::E_OnUpdateBattleTeamScore, message.faction_1_score(), message.faction_2_score());
}

void AllianceBattleModel::SendBattleScoreReq() {
    SendTos(Velmark::CS_FSHOW_BATTLE_SCORE());
}

// The message comes as a shared pointer, so the event's payload can hold on to it after this
// handler returns. CoLose is set first, for listeners that read it from the model.
void AllianceBattleModel::NTF_BattleScore(const std::shared_ptr<Velmark::NTF_FSHOW_BATTLE_SCORE>& message) {
    CoLose = message->co_lose();
    EventManager::Send(EventConstants::E_OnUpdateBattleLiveScore, ContestBattleScore(message));
}

void AllianceBattleModel::NTF_BattleReport(const Velmark::NTF_FSHOW_REPORT& message) {
    std::string text;
    int channel = 0;
    if (!TryGetReportStr(message, text, channel)) return Log::Error("下发战报错误:{0}", message.report_id());
    LiveMsgManager::Instance().PushMsg({channel, text});
}

// Puts the report together from its config row: the prefix in colour, then the content with the
// server's parameters filled in. If there is no row for the id it returns false and leaves text
// and channel as they were, and the caller logs the id instead of pushing a message.
bool AllianceBattleModel::TryGetReportStr(const Velmark::NTF_FSHOW_REPORT& report, std::string& text, int& channel) {
    const auto* row = ConfigService::Instance().FactionShowReportCfgList.GetOne(report.report_id());
    if (!row) return false;
    text = eng::Format("<color=#65bbff>{0}</color>{1}", row->Prefix, UiExt::FillKeys(row->Content, report.params()));
    channel = row->Channel;
    return true;
}

// The winner is stored before the check, because MaxRebCount needs it even when no result can be
// shown. The result screen needs a representative of both factions, so with one missing it isn't
// offered.
void AllianceBattleModel::NTF_KnockOutResult(const Velmark::NTF_FSHOW_KNOCKOUT_RESULT& message) {
    KOWinnerAlliance = message.winner_faction();
    KnockOutC1 = Kept(message.faction_1_pc(), message.has_faction_1_pc());
    KnockOutC2 = Kept(message.faction_2_pc(), message.has_faction_2_pc());
    if (!KnockOutC1 || !KnockOutC2) return;
    // Everything the screen needs is captured now. It may open much later, and by then the members
    // can hold something else.
    ShowResult([first = KnockOutC1, second = KnockOutC2, winner = KOWinnerAlliance] {
        if (auto* result = MatchResultUI::OpenUI()) result->SetKnockOutUI(*first, *second, winner);
    });
}
