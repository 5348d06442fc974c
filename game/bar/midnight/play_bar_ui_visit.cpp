// The part of PlayBarUI that leads through a visit: feeding, waiting, the guest's story, the drink and the tips.
#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/bar/midnight/bar_reward_pop.h"
#include "game/bar/midnight/play_bar_ui.h"
#include "game/bar/play_bar_model.h"
#include "game/items/item_prop_manager.h"
#include "game/story/plot_node_manager.h"
#include "game/story/plot_view.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "proto/game_message.pb.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {
namespace {

// These steps must carry the same meaning in all four stories below, since Play tests them against
// whichever one was started.
constexpr int kFeedStep = 2, kWaitStep = 4, kGuestStep = 6;
constexpr const char* kHasFed = "PlayBar_OpenFeed";

int OpeningStory() {
    return PlayerRoleInfo::Sex == 1 ? 50000 : 60000;
}

int WaitingStory() {
    return PlayerRoleInfo::Sex == 1 ? 59999 : 69999;
}

// Zero or less means that the guest has arrived: an end at 1000 gives 60 at 940 and -5 at 1005.
// Without bar info the result is 0 as well.
int32_t SecondsUntilGuest() {
    const auto& info = DataAccess::playBarModel->BarInfo;
    return info ? static_cast<int32_t>(info->wait_until_ts() - DataAccess::playerInfoModel->GetTimestamp()) : 0;
}

void HideHeaderOfBar() {
    if (HeaderUI::Instance) HeaderUI::Instance->Show(false);
}

}  // namespace

// Picks the start from the server's unhandled event: 0 plays the opening story, a positive id
// leads to the guest, and a negative one does nothing. A guest whose time is up starts his own
// story at once; otherwise the waiting story plays beside a countdown.
void PlayBarUI::PlayBarBegin() {
    constexpr int kArrowAbove = 1;
    m_BeginTimer.Stop();
    if (IsNotDuring()) {
        // At closing time a visit in progress may go on, and the toast is all that the player
        // gets.
        if (plot) return;
        m_Asleep->SetActive(true);
        return ShowBanbanTips(ClosedText());
    }
    const auto info = DataAccess::playBarModel->BarInfo;
    if (!info || info->unhandle_event_id() < 0) return;
    ClearRoom();
    if (info->unhandle_event_id() == 0) {
        OnRewardUIClose();
        if (LocalDataSave::Instance().HasKey(kHasFed)) return;
        return DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击投喂", feedBtn.Get(), kArrowAbove,
                                                                    UINodesManager::kAboveScreens);
    }
    SetButtonState(false);
    if (SecondsUntilGuest() <= 0) {
        HideHeaderOfBar();
        return NextSpotPlay(/*isPush*/ false);
    }
    Story(WaitingStory());
    SetHeaderUI();
    // Has to follow Story, which resets the guest to None and shows the feeding tip; this call
    // sets him on his way and hides the tip.
    UpdateWaitTime();
}

// Lines are read at the player's pace, so a step may come after what it would wait for.
void PlayBarUI::Play(int plotid, int stepid, Callback<> callback) {
    const bool isOpening = plotid == enterPlotId, isGuests = plotid == secondPlotId;
    const bool waitsForFeed = stepid == kFeedStep && m_Guest == Guest::None;
    const bool waitsForGuest = stepid == kWaitStep && m_Guest != Guest::Due;
    if (isOpening && (waitsForFeed || waitsForGuest)) {
        plotContinueCallback = std::move(callback);
    } else if (isOpening && stepid == kGuestStep) {
        // The callback is neither kept nor called, so the opening story rests here while the
        // guest's story is pushed over it.
        if (m_Guest == Guest::Due && DataAccess::playBarModel->CurEventId > 0) NextSpotPlay(/*isPush*/ true);
    } else if (isGuests && stepid == gotoStepId) {
        Log::Info("sendWineGo.SetActive(true);");
        ShowPlotButtons(false);
        callback();
    } else if (isGuests && stepid == secondSendWineStepId) {
        ShowUISortingLayer(true);
        sendWineGo->SetActive(true);
        plotContinueCallback = std::move(callback);
    } else {
        callback();
    }
}

void PlayBarUI::OpenPlot() {
    if (plot) plot->Drop();
    // A step of the old story must not be continued once that story is gone.
    plotContinueCallback = {};
    plot = UIManager::Instance().AddFormsTo<PlotView>("PlotUI", PlotNode.Get(), /*isPush*/ false);
    plot->Show(true);
    PlotNodeManager::RTMgr()->L2dRoot->SetLocalPosition({});  // the cat stays on the counter on narrow screens, too
}

void PlayBarUI::ShowPlotButtons(bool isShow) {
    if (!plot) return;
    plot->ShowSettingPanel(isShow);
    plot->ShowSkip(isShow);
}

void PlayBarUI::ContinuePlot() {
    // The member is emptied before the call, because the story may reach the next waiting step at
    // once and store a new callback. Callers do not test whether a step waits, so this relies on
    // an empty Callback doing nothing.
    std::exchange(plotContinueCallback, {})();
}

void PlayBarUI::Story(int plotId) {
    m_Guest = Guest::None;
    enterPlotId = plotId;
    OpenPlot();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::BAR);
    WaitTimeGo->SetActive(false);
    ShowBanbanTips("给我小鱼干我就去揽客~喵~");
    ShowUISortingLayer(true);
    ShowPlotButtons(false);
    // Passing this form lets the story ask Play about its steps. The guest must be reset by then,
    // as Play tests him.
    plot->PlayNewPlot(enterPlotId, Bind<&PlayBarUI::OnPlotEnd>(this), PlotData::kEndChain, this);
}

void PlayBarUI::OnFeedkBtn() {
    if (IsNotDuring()) return;
    BindFeedItems();
    FeedButtonGo->SetActive(false);
    FeedItemsGo->SetActive(true);
    // Saved when the choice of food opens, even if nothing is fed, and it ends the hint in
    // PlayBarBegin.
    LocalDataSave::Instance().SaveData(kHasFed, 1);
}

void PlayBarUI::OnFeedBtn(CustomButton* button) {
    if (IsNotDuring()) return;
    if (!ItemPropManager::Instance().IsMoneyEnough(PlayBarModel::kFeedItems[button->btnIndex], 1, /*istips*/ true))
        return;
    FeedItemsGo->SetActive(false);
    treasureBookBtn->Show(false);
    // Both answers, OnPlayBarSolicitCustomer and OnFeedRefused, have to take this down again.
    MsgCenter::ShowLoadingTips();
    DataAccess::playBarModel->CS_PLAYBAR_SOLICIT_CUSTOMERS(button->btnIndex);
}

void PlayBarUI::OnPlayBarSolicitCustomer() {
    const int32_t id = DataAccess::playBarModel->CurEventId;
    if (id < 1 || !ConfigService::Instance().PlayBarEventCfgList.GetOne(id)) {
        Log::RedInfo(id < 1 ? "2没有此投喂事件：{0}" : "1没有此投喂事件：{0}", id);
        return OnFeedRefused();
    }
    // Comes before the test of visibility, since the loading tips must go even if the player has
    // left the bar.
    MsgCenter::HideLoadingTips();
    if (!IsVisible() || m_Guest != Guest::None) return;
    SetButtonState(false);
    BanbanFocusOn();
    UpdateWaitTime();
}

// A guest whose drink was refused is still there, and nobody else comes until he has had one.
void PlayBarUI::OnFeedRefused() {
    MsgCenter::HideLoadingTips();
    if (!IsVisible() || m_Guest != Guest::None) return;
    SetButtonState(true);
    const PlayBarModel& model = *DataAccess::playBarModel;
    if (model.HasGuest() && model.GetCurEventCfg()) PlayBarBegin();
}

void PlayBarUI::UpdateWaitTime() {
    constexpr int32_t kSecondMs = 1000;
    ShowUISortingLayer(true);
    banbanTipsGo->SetActive(false);
    if (!DataAccess::playBarModel->HasGuest()) {
        const auto info = DataAccess::playBarModel->BarInfo;
        Log::HarmlessError("UpdateWaitTime barInfo :{0}", info ? info->ShortDebugString() : "");
        if (info) Log::HarmlessError("UpdateWaitTime barInfo.UnhandleEventId :{0}", info->unhandle_event_id());
        BanbanFocusOff();
        return SetButtonState(true);
    }
    // Set before the story goes on, or Play would hold it at the feeding step again. IsOpenEffect
    // also keeps its effect only in this state.
    m_Guest = Guest::OnTheWay;
    ContinuePlot();
    if (SecondsUntilGuest() <= 0) return CountDownEnd();
    IsOpenEffect(true);
    WaitTimeGo->SetActive(true);
    m_WaitTimer.Start(kSecondMs, kSecondMs, Bind<&PlayBarUI::SetCountDown>(this));
    // Fills in the time now, as the first tick is a second away. It runs after the start, so that
    // a wait already over can stop the timer.
    SetCountDown();
}

void PlayBarUI::SetCountDown() {
    // Taken from the clock each time and not counted down, so late ticks add no error.
    const int32_t remainTime = SecondsUntilGuest();
    remainTime > 0 ? timeTxt->SetText(ToolKit::GetTimeString(remainTime)) : CountDownEnd();
}

void PlayBarUI::CountDownEnd() {
    m_WaitTimer.Stop();
    // Play lets step 4 pass and starts the guest's story at step 6 only in this state, so it must
    // be set before the story continues.
    m_Guest = Guest::Due;
    SoundManager::Instance().StopBGMSound(/*isEnterPlot*/ false);
    ResetUIInfo();
    ShowPlotButtons(true);
    HideHeaderOfBar();
    plot ? ContinuePlot() : NextSpotPlay(/*isPush*/ false);
}

// With isPush the guest's story is laid over the opening story, whose OnPlotEnd was bound in
// Story. Without it a new play begins and binds OnPlotEnd itself.
void PlayBarUI::NextSpotPlay(bool isPush) {
    PlayBarModel& model = *DataAccess::playBarModel;
    banbanTipsGo->SetActive(false);
    secondPlotId = model.GetCurPlotId();
    secondSendWineStepId = model.GetCurChooseWineStepID();
    gotoStepId = model.GetCurGotoStepID();
    if (secondPlotId == 0) {
        Log::Error("secondPlotId {0}", secondPlotId);
        return OnRewardUIClose();
    }
    m_Guest = Guest::AtTheCounter;
    if (!plot) OpenPlot();
    ShowPlotButtons(true);
    // Set only for stories with a drink, so that skipping stops ahead of the choice.
    // OnPlayBarChooseWineEnd lifts it with 0.
    if (secondSendWineStepId != 0) plot->GotoId = gotoStepId;
    if (isPush) return plot->PushPlotPlay(secondPlotId, PlotData::kEndChain, this);
    plot->PlayNewPlot(secondPlotId, Bind<&PlayBarUI::OnPlotEnd>(this), PlotData::kEndChain, this);
}

void PlayBarUI::OnSendWineBtn() {
    ShowUISortingLayer(true);
    sendWineGo->SetActive(false);
    WinePage->node->SetActive(true);
    WinePage->UpdateWineInfo();
    eventCfg = DataAccess::playBarModel->GetCurEventCfg();
    if (eventCfg) ShowBanbanTips(eventCfg->ShowTips);
}

// The story may end at once, so all else comes before it goes on.
void PlayBarUI::OnPlayBarChooseWineEnd(const GEvent& event) {
    IsGoReward = true;
    ChooseWineName = event.GetData<std::string>(0);
    // Clears the result of an earlier drink, so that one found by OnPlotEnd belongs to this drink.
    DataAccess::playBarModel->PassWineResult.reset();
    banbanTipsGo->SetActive(false);
    if (plot) plot->GotoId = 0;
    ShowPlotButtons(true);
    ContinuePlot();
}

void PlayBarUI::OnPlotEnd() {
    if (m_Guest == Guest::Due) return NextSpotPlay(/*isPush*/ false);  // the opening story was skipped
    if (m_Guest != Guest::AtTheCounter) return;
    // Saved first, because ClearRoom resets the flag.
    const bool wasServed = IsGoReward;
    ClearRoom();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::BAR);
    SetButtonState(true);
    if (wasServed && DataAccess::playBarModel->PassWineResult) return ShowTips();
    EventManager::Send(EventConstants::PlayBarRewardClose);
    // The answer is still to come, so the flag is put back for OnDrinkJudged. The event above has
    // meanwhile restarted the opening story.
    IsGoReward = wasServed;
}

// The rest of the story may have been skipped before the answer came.
void PlayBarUI::OnDrinkJudged() {
    // The flag is taken only when the other tests hold. During the guest's story it stays set, and
    // OnPlotEnd shows the tips instead.
    if (IsVisible() && m_Guest == Guest::None && std::exchange(IsGoReward, false)) ShowTips();
}

void PlayBarUI::ShowTips() {
    auto* tips = UIManager::Instance().OpenUI<BarRewardPop>();
    if (tips) tips->SetData(eventCfg, ChooseWineName);
}

void PlayBarUI::OnRewardUIClose() {
    if (!IsVisible()) return;
    SetButtonState(true);
    Story(OpeningStory());
    SetHeaderUI();
}

}  // namespace CUI::View
