/*
 * Shows the live reports one at a time, the player's own record and a button whose meaning follows
 * the battle. LiveMsgManager hands a report to PlayReport, which queues it; the timer started by
 * RefreshUI moves one report per tick into the texts through ShowNextReport, and ShowChannel puts
 * the selected text on screen. SetBattleState turns the contest's current part and the player's
 * team into m_State, which decides what a click on the match button does. StopLive ends what
 * RefreshUI began: it empties the texts and the log, stops the timer and unbinds the board.
 */
#include "game/faction_show/live_page_live_info_board.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_ext.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(LivePage_LiveInfoBoard, UIBaseBehaviour)

namespace CUI::View {

static constexpr Vec2 kNewestReport{0, 0};  // as a position of the list

// The team whose battle it is, below 0 in the pause before it. In the final everybody is of team 1.
static std::optional<int> TeamOnStageIn(int part) {
    // Larger than a team's number, so in SetBattleState a CurTeamId of 1 to 3 lies below it and
    // the battle counts as over.
    constexpr int kAllOver = 999;
    switch (part) {
        case ContestPart::Grouping:
        case ContestPart::BeforeKnockout:
            return -1;
        case ContestPart::Battle1:
            return 1;
        case ContestPart::Interval1:
            return -2;
        case ContestPart::Battle2:
            return 2;
        case ContestPart::Interval2:
            return -3;
        case ContestPart::Battle3:
            return 3;
        case ContestPart::BeforeFinal:
            // A CurTeamId of 1 is greater than 0, so SetBattleState shows the final as not started
            // yet.
            return 0;
        case ContestPart::FinalBattle:
            return 1;
        case ContestPart::After:
            return kAllOver;
        default:
            // For a part not listed here SetBattleState returns at once and leaves text and button
            // as they are.
            return std::nullopt;
    }
}

void LivePage_LiveInfoBoard::OnCreate() {
    UIBaseBehaviour::OnCreate();
    m_ChannelTabs->E_OnNotifyToggleOn = Bind<&LivePage_LiveInfoBoard::OnSelectChannel>(this);
    m_MatchBtn->onClickCustom = Bind<&LivePage_LiveInfoBoard::OnClickMatchBtn>(this);
    m_ReviewBtn->SetEnterState(EnterTriggerState::Disable, [] { MsgCenter::ShowToast("功能开发中，敬请期待!"); });
}

void LivePage_LiveInfoBoard::AddListeners() {
    Listen(EventConstants::E_OnUpdateBattleLiveScore, Bind<&LivePage_LiveInfoBoard::ShowStatistics>(this));
    Listen(EventConstants::E_OnUpdateBattleTeamMatching, Bind<&LivePage_LiveInfoBoard::SetBattleState>(this));
}

void LivePage_LiveInfoBoard::RefreshUI() {
    constexpr int kMillisecondsALine = 1000;
    ClearLiveContent();
    // Forgetting the last answer lets SetTabs get past its comparison, so the tab is chosen
    // afresh.
    m_TakesPart.reset();
    SetTabs();
    SetBattleState();
    LiveMsgManager::Instance().BindPlayer(this);
    m_Timer.Start(0, kMillisecondsALine, Bind<&LivePage_LiveInfoBoard::ShowNextReport>(this));
}

// The state may come again, as after a lost connection. Whoever reads on stays where she is.
void LivePage_LiveInfoBoard::SetTabs() {
    const bool takesPart = DataAccess::allianceBattleModel->IsCanJoinMatch();
    // An empty m_TakesPart equals neither true nor false, so the first call after RefreshUI goes
    // on whatever the answer is. A repeated answer ends here, and the selected tab stays.
    if (std::exchange(m_TakesPart, takesPart) == takesPart) return;
    m_MyTab->SetEnterState(takesPart ? EnterTriggerState::Normal : EnterTriggerState::Hide, {});
    m_ChannelTabs->SetToggleOn(takesPart ? 1 : 0);
}

void LivePage_LiveInfoBoard::SetBattleState() {
    const AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    const auto team = TeamOnStageIn(contest.CurPart);
    if (!team) return;
    if (*team < 0) {
        // m_State keeps its value through a pause, so the button that acts on it is hidden.
        m_MatchBtn->Show(false);
        return m_MatchState->SetText("休息中");
    }
    // With team 2 on stage, a player of team 3 gets NotStarted and one of team 1 gets Over. In the
    // team on stage, a promoted player is Ready until IsInBattle is set; anyone not promoted
    // counts as InBattle and sees the state but no button.
    if (contest.CurTeamId == *team)  // so is the audience of the final
        m_State = contest.IsInBattle || !contest.IsPromotion ? State::InBattle : State::Ready;
    else
        m_State = contest.CurTeamId > *team ? State::NotStarted : State::Over;
    constexpr const char* kStateTexts[] = {"未开始", "准备中", "Battle中", "Battle结束"};
    m_MatchState->SetText(kStateTexts[static_cast<int>(m_State)]);
    m_MatchBtn->Show(m_State != State::Over && contest.IsPromotion);
    m_MatchBtn->SetInteractable(m_State != State::NotStarted);
    m_MatchBtn->SetLabel(m_State == State::InBattle ? "应援" : "登上舞台");
}

void LivePage_LiveInfoBoard::StopLive() {
    ClearLiveContent();
    m_Timer.Stop();
    LiveMsgManager::Instance().Clear();
    // From here on the manager logs reports without calling this board, until RefreshUI binds it
    // again.
    LiveMsgManager::Instance().BindPlayer(nullptr);
}

void LivePage_LiveInfoBoard::PlayReport(const LiveMsgManager::LiveMsg& message) {
    // Until a channel has been selected, reports are not queued here; the manager's log still
    // holds them.
    if (m_ChannelId != kNoChannel) MsgQue.push_back(message);
}

void LivePage_LiveInfoBoard::OnSelectChannel(CustomToggle* tab) {
    // Toggle 0 becomes kCommon (1) and toggle 1 becomes kPersonal (2), because 0 stands for
    // kNoChannel.
    m_ChannelId = tab->ToggleId() + 1;
    m_PersonalContent->SetActive(m_ChannelId == kPersonal);
    ShowChannel();
    m_LiveScroll->SetPosition(kNewestReport);
}

void LivePage_LiveInfoBoard::OnClickMatchBtn() {
    constexpr const char* cheerDesc =
        "花费{0}钻石为自己全队进行场外应援？\n应援效果：<color=#D46C7F>全队+5%魅力</color>\n\n剩余次数{1}/{2}";
    constexpr int64_t kMostCheersShown = 4;
    AllianceBattleModel& contest = *DataAccess::allianceBattleModel;
    if (m_State == State::Ready) return contest.SendKnockOutMatchReq();
    if (m_State != State::InBattle) return;
    const int64_t cheers = contest.MyRankInfo ? contest.MyRankInfo->inspire_times() : 0;
    // Without rank info no cheers count as spent. With 1 spent of 4 the text says 3 left, and the
    // clamp prevents a negative number if more were spent than allowed.
    const int64_t left = std::clamp<int64_t>(contest.MaxCheerTimes - cheers, 0, kMostCheersShown);
    MsgCenter::ShowConfirm(Format(cheerDesc, contest.CheerCost, left, contest.MaxCheerTimes), {}, {},
                           [](const Value&) { DataAccess::allianceBattleModel->SendCheerReq(); });
}

void LivePage_LiveInfoBoard::ShowStatistics(const GEvent& event) {
    const auto record = event.GetData<ContestBattleScore>(0);
    // An event without a record leaves the figures shown so far.
    if (!record) return;
    m_TotalScoreVal->SetText(std::to_string(record->score()));
    m_MaxSuccess->SetText(Format("最高 {0}连胜", record->top_co_win()));
    m_CobSuccess->SetText(Format("当前 {0}连胜", record->co_win()));
    m_SuccessTimes->SetText(Format("胜 {0}场", record->total_win()));
    m_FailureTimes->SetText(Format("败 {0}场", record->total_lose()));
}

void LivePage_LiveInfoBoard::ClearLiveContent() {
    MsgQue.clear();
    m_AllLiveStr.clear();
    m_MyLiveStr.clear();
    ShowChannel();
}

void LivePage_LiveInfoBoard::ShowNextReport() {
    if (MsgQue.empty()) return;
    const LiveMsgManager::LiveMsg message = std::move(MsgQue.front());
    MsgQue.pop_front();
    // The report has already left the queue, so an empty one of channel 0 uses up its tick and
    // adds nothing.
    if (message.RType == 0 && message.Content.empty()) return;
    m_AllLiveStr += message.Content + "\n\n";
    // A personal report goes into both texts, so the common channel shows it too.
    if (message.RType == kPersonal) m_MyLiveStr += message.Content + "\n\n";
    // Who has scrolled back to read is left there.
    constexpr float kNearEnd = 30;  // units
    // This must be measured before ShowChannel lengthens the text and moves its end away. With a
    // range of 500, the view follows from an offset of 470 on; at 400 it stays where it is.
    const bool follows = !m_LiveScroll->Dragging() && m_LiveScroll->Offset().y >= m_LiveScroll->Range().y - kNearEnd;
    ShowChannel();
    if (follows) m_LiveScroll->SetPosition(kNewestReport);
}

void LivePage_LiveInfoBoard::ShowChannel() {
    const std::string& reports = m_ChannelId == kPersonal ? m_MyLiveStr : m_AllLiveStr;
    UiExt::SetTxt(m_LiveContent.Get(), reports);
    m_NoReports->SetActive(reports.empty());
}

}  // namespace CUI::View
