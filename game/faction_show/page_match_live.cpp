/*
 * Runs the live page: it picks the knockout or the final round, lends it the shared stage, starts
 * the info board and keeps asking the server for scores. RefreshUI redraws the whole page, also
 * when the phase changes, while OnStateArrived updates just the parts that depend on team and
 * advisor data. Scores arrive as an event, which ShowScores puts on the stage. OnHide stops the
 * board and the polling that RefreshUI started. StageEffectLines gathers the bonuses listed while
 * the cheer button is held down.
 */
#include "game/faction_show/page_match_live.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/round_lists.h"
#include "net/net_manager.h"
#include "proto/common_types.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(InfoBoardTips, eng::Component)
ENG_CLASS(Page_MatchLive, SubBaseForms)

namespace CUI::View {

static std::vector<std::string> StageEffectLines(const AllianceBattleModel& contest) {
    const auto& tables = ConfigService::Instance();
    std::vector<std::string> lines;
    // The last matching row is used, which is the highest threshold reached as long as the table
    // ascends. With rows for 3 and 5 losses, a streak of 4 takes the row for 3; a streak below the
    // first row adds no line.
    const auto streaks =
        tables.FactionShowCoLoseCfgList.FindAll([&](const auto& row) { return row.CoLose <= contest.CoLose; });
    if (!streaks.empty()) lines.push_back(Format(streaks.back()->Desc, contest.CoLose));

    // Passes a missing row on as null, so an unknown number of cheers or an unknown advisor leaves
    // out its line.
    const auto buffOf = [&](const auto* row) { return row ? tables.GameBuffCfgList.GetOne(row->BuffID) : nullptr; };
    if (contest.MyRankInfo) {
        const int cheers = contest.MyRankInfo->inspire_times();
        if (const auto* buff = buffOf(tables.FactionShowInspireCfgList.GetOne(cheers)))
            lines.push_back(Format("您进行了{0}次鼓舞,获得激励效果:{1}", cheers, buff->Desc));
    }
    if (contest.CurPhase == ContestPhase::Final && contest.MyFinalFactionInfo) {
        if (const auto* buff =
                buffOf(tables.FactionShowAdvisorCfgList.GetOne(contest.MyFinalFactionInfo->faction_advisor())))
            lines.push_back(Format("导师激励效果:{0}", buff->Desc));
    }
    return lines;
}

void Page_MatchLive::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattlePhase, Bind<&Page_MatchLive::RefreshUI>(this));
    Listen(EventConstants::E_OnUpdateBattleTeamScore, Bind<&Page_MatchLive::ShowScores>(this));
    // The knockout round listens to this event as well and redraws itself.
    Listen(EventConstants::E_OnUpdateBattleTeamInfos, Bind<&Page_MatchLive::OnStateArrived>(this));
    Listen(EventConstants::E_OnUpdateBattleTutorInfos, Bind<&Page_MatchLive::OnStateArrived>(this));
}

void Page_MatchLive::InitUI() {
    m_PlayerListBtn->onClickCustom = Bind<&Page_MatchLive::OpenPlayerList>(this);
    m_CheerBuffBtn->onPressDown = Bind<&Page_MatchLive::ShowEffects>(this);
    m_CheerBuffBtn->onPressUp = Bind<&Page_MatchLive::HideEffects>(this);
}

void Page_MatchLive::AskServer() {
    DataAccess::allianceBattleModel->SendBattleScoreReq();
}

void Page_MatchLive::OnHide() {
    m_LiveInfoBoard->StopLive();
    m_Timer.Stop();
}

void Page_MatchLive::RefreshUI() {
    constexpr int kKnockoutTips = 303019, kFinalTips = 303029;
    constexpr int kPollMilliseconds = 5000;
    // Phase events also arrive while the page is hidden. Going on would start the board's timer
    // and the polling with no OnHide to follow and stop them.
    if (!IsVisible()) return;
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    m_CheerBuffBtn->Show(contest.IsPromotion);
    HideEffects();

    const bool isKnockout = contest.CurPhase == ContestPhase::Knockout;
    m_KnockoutRound->node->SetActive(isKnockout);
    m_FinalRound->node->SetActive(!isKnockout);
    // Comes after the round has been activated, because the knockout round's Redraw does nothing
    // while its node is inactive.
    isKnockout ? m_KnockoutRound->RefreshUI(m_TeamStage.Get()) : m_FinalRound->RefreshUI(m_TeamStage.Get());
    m_Tips->SetText(UiExt::GetTextCfgContent(isKnockout ? kKnockoutTips : kFinalTips));
    m_LiveTitle->SetText(Format("ve101{0}", isKnockout ? "淘汰赛" : "决赛"));
    m_LiveInfoBoard->RefreshUI();

    const auto ask = [] { DataAccess::allianceBattleModel->SendRefreshTeamScoreReq(); };
    // Asks for the scores every 5 seconds until OnHide stops the timer.
    m_Timer.Start(0, kPollMilliseconds, {this, [ask] { NetManager::Instance->AskRepeatedly(ask); }});
    AskAgain();
}

// The page is drawn before the state of the phase has come.
void Page_MatchLive::OnStateArrived() {
    if (!IsVisible()) return;
    m_CheerBuffBtn->Show(DataAccess::allianceBattleModel->IsPromotion);
    // The final round has no listener of its own, so it is redrawn from here.
    if (m_FinalRound->node->ActiveSelf()) m_FinalRound->RefreshUI(m_TeamStage.Get());
    // The board's RefreshUI would throw away the reports shown so far; these two calls keep them.
    m_LiveInfoBoard->SetTabs();
    m_LiveInfoBoard->SetBattleState();
    DataAccess::allianceBattleModel->SendRefreshTeamScoreReq();  // the stage that was drawn anew has no scores
}

void Page_MatchLive::ShowScores(const GEvent& event) {
    const int first = event.GetData<int>(0), second = event.GetData<int>(1);
    // The event carries the score of platform 1 first, but the stage has the player's platform on
    // the right. For 30 and 20, a player of platform 1 gets 20 on the left and 30 on the right,
    // any other player 30 and 20.
    PlayerRoleInfo::Faction == 1 ? m_TeamStage->RefreshScore(second, first) : m_TeamStage->RefreshScore(first, second);
}

void Page_MatchLive::OpenPlayerList() {
    // In a phase other than these two the click opens nothing.
    const int phase = DataAccess::allianceBattleModel->CurPhase;
    if (phase == ContestPhase::Knockout) KnockoutRoundListUI::OpenUI();
    if (phase == ContestPhase::Final) FinalRoundListUI::OpenUI();
}

void Page_MatchLive::ShowEffects() {
    const auto buffTxt = StageEffectLines(*DataAccess::allianceBattleModel);
    // Returns before the info board is activated, so an empty board does not appear.
    if (buffTxt.empty()) return MsgCenter::ShowToast("当前暂无舞台激励信息");
    m_InfoBoard->node->SetActive(true);
    ListPool* lines = m_InfoBoard->ListPool.Get();
    // The callback holds its own copy of the texts, as the local buffTxt ends with this method.
    lines->Create(static_cast<int>(buffTxt.size()),
                  {lines, [lines, buffTxt](int index) {
                       UiExt::GetChildComp<Text>(lines->Items[index].Get(), "infotext")->SetText(buffTxt[index]);
                   }});
}

}  // namespace CUI::View
