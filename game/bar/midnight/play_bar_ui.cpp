/*
 * Handles the room around a visit to the midnight bar: entry, opening hours, buttons, layers, the
 * cat's effects and the return to an empty room. OpenUI plays an introduction once, and StartBar
 * then opens the form. OnDisplay and the opening of the bar lead through a short timer to
 * PlayBarBegin, which decides how the visit starts. ClearRoom is the common way back and runs
 * whenever the form is hidden.
 */
#include "game/bar/midnight/play_bar_ui.h"

#include "config/links.h"
#include "config/opening_hours.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/timer_heap.h"
#include "game/account/player_role_info.h"
#include "game/bar/midnight/bar_treasure_book_pop.h"
#include "game/bar/play_bar_model.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_view.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(PlayBarUI, BaseFullScreen)

namespace CUI::View {

// Registered during static initialisation, so links to the bar take the same way in, introduction
// included.
static const LinkNavigation::Entry s_BarEntry(Link::Bar, [](const Callback<BaseForms*>&) { PlayBarUI::OpenUI(); });

void PlayBarUI::OpenUI() {
    // The first number is a guide id and the others are story ids. That two of them are equal ties
    // nothing together.
    constexpr int kIntroduction = 70002, kStoryForMen = 70003, kStoryForWomen = 70002;
    if (DataAccess::newGuideLinesModel->HasFuncGuildDone(kIntroduction)) return StartBar(/*isdelay*/ false);
    // Reported before the story plays, so the report does not depend on the player seeing it
    // through.
    DataAccess::newGuideLinesModel->CsFuncGuildDone(kIntroduction);
    PlotManager::Instance().PlayGuidePlot(PlayerRoleInfo::Sex == 1 ? kStoryForMen : kStoryForWomen,
                                          [] { StartBar(/*isdelay*/ true); });
}

void PlayBarUI::StartBar(bool isdelay) {
    auto* bar = UIManager::Instance().OpenUI<PlayBarUI>();
    // Opening the form may already have started the timer in OnDisplay. PlayBarBegin stops it, so
    // an immediate start is not followed by a second one.
    if (bar) isdelay ? bar->BeginSoon() : bar->PlayBarBegin();
}

void PlayBarUI::AddListeners() {
    Listen(PlayBarModel::E_IsPlayBarDuring, Bind<&PlayBarUI::OnOpenOrClosed>(this));
    Listen(EventConstants::PlayBarSolicitCustomer, Bind<&PlayBarUI::OnPlayBarSolicitCustomer>(this));
    Listen(PlayBarModel::E_FeedRefused, Bind<&PlayBarUI::OnFeedRefused>(this));
    Listen(EventConstants::PlayBarChooseWineEnd, Bind<&PlayBarUI::OnPlayBarChooseWineEnd>(this));
    Listen(PlayBarModel::E_DrinkJudged, Bind<&PlayBarUI::OnDrinkJudged>(this));
    Listen(EventConstants::PlayBarRewardClose, Bind<&PlayBarUI::OnRewardUIClose>(this));
    Listen(EventConstants::Reconnect_Login_Success, Bind<&PlayBarUI::OnReconnectUpdate>(this));
}

void PlayBarUI::InitUI() {
    treasureBookBtn->onClickCustom = Callback<>(&PlayBarUI::OnTreasureBookBtn);
    feedBtn->onClickCustom = Bind<&PlayBarUI::OnFeedkBtn>(this);
    sendWineBtn->onClickCustom = Bind<&PlayBarUI::OnSendWineBtn>(this);
    // OnFeedBtn uses this index to look up the item in kFeedItems and sends it to the server, so
    // it must match the item bound beside the button.
    feedBtn0->btnIndex = 0;
    feedBtn1->btnIndex = 1;
    for (CustomButton* button : {feedBtn0.Get(), feedBtn1.Get()})
        button->onClickCustom = Bind<&PlayBarUI::OnFeedBtn>(this);
}

void PlayBarUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    SoundManager::Instance().PlayBGMSound(SoundEventIds::BAR);
    BackgroudUI::Instance()->OpenBackgroupUI("100001");
    backgroudTrans = BackgroudUI::Instance()->node;
    SetButtonState(true);
    BeginSoon();  // also for whoever comes back from another screen
}

void PlayBarUI::OnHide() {
    BaseFullScreen::OnHide();
    ClearRoom();
    BackgroudUI::Instance()->Show(false);
}

void PlayBarUI::OnDestroy() {
    BaseFullScreen::OnDestroy();
    // ClearRoom is not used here, as it touches many widgets without a test; BanbanFocusOff tests
    // its nodes first.
    BanbanFocusOff();
    if (plot) plot->Drop();
}

std::string PlayBarUI::ClosedText() {
    return Format("目前酒吧打烊，请{0}点之后再来", OpeningHours::Bar()[0].start);
}

bool PlayBarUI::IsNotDuring() {
    if (DataAccess::playBarModel->IsDuring()) return false;
    MsgCenter::ShowToast(ClosedText());
    return true;
}

// Whoever came too early need not come again.
void PlayBarUI::OnOpenOrClosed() {
    // The event also comes at closing time, hence the test of the hours. A story that is already
    // playing is not interrupted.
    if (IsVisible() && !plot && DataAccess::playBarModel->IsDuring()) BeginSoon();
}

void PlayBarUI::BeginSoon() {
    constexpr uint32_t kDelayMs = 200;
    m_BeginTimer.Start(kDelayMs, 0, Bind<&PlayBarUI::PlayBarBegin>(this));
}

// Nothing of a visit remains.
void PlayBarUI::ClearRoom() {
    m_BeginTimer.Stop();
    m_WaitTimer.Stop();
    // Reset before the story is dropped: should that report an end, OnPlotEnd finds no guest and
    // returns.
    m_Guest = Guest::None;
    IsGoReward = false;
    plotContinueCallback = {};
    if (plot) plot->Drop();
    ResetUIInfo();
    for (Node* part : {sendWineGo.Get(), WinePage->node, banbanTipsGo.Get(), m_Asleep.Get()})
        part->SetActive(false);
}

// Builds new item data with the counts of the moment, so it has to run again whenever the buttons
// come back.
void PlayBarUI::BindFeedItems() {
    const auto owned = [](int item) {
        return std::make_shared<ItemInfoBase>(item, PlayBarModel::GetItemCount(item), ThingType::Item);
    };
    item0->Bind(owned(PlayBarModel::kFeedItems[0]));
    item1->Bind(owned(PlayBarModel::kFeedItems[1]));
}

void PlayBarUI::SetButtonState(bool isShow) {
    BindFeedItems();
    FeedButtonGo->SetActive(isShow);
    // The choice of food is closed in both cases; the feed button has to be pressed to open it
    // again.
    FeedItemsGo->SetActive(false);
    treasureBookBtn->Show(isShow);
    ShowUISortingLayer(isShow);
}

void PlayBarUI::ShowUISortingLayer(bool isShow) {
    // The two orders lie on either side of the story. The cat's effect uses 3004 and stays above
    // both.
    constexpr int kAboveStory = 3001, kBelowStory = 2999;
    UIContentCanvas->order = isShow ? kAboveStory : kBelowStory;
}

void PlayBarUI::ShowBanbanTips(const std::string& text) {
    banbanTipsGo->SetActive(true);
    banbanTipsTxt->SetText(text);
}

void PlayBarUI::BanbanFocusOn() {
    constexpr Vec3 focusVec3{1.2f, 1.2f, 1};
    constexpr float kZoomSeconds = 3;
    // Starts from scale 1 even if an earlier zoom is still running. Room and story then grow
    // together, so that the cat keeps its place.
    BanbanFocusOff();
    tween1 = ScaleTo(backgroudTrans, focusVec3, kZoomSeconds);
    tween2 = ScaleTo(PlotNode, focusVec3, kZoomSeconds);
}

void PlayBarUI::BanbanFocusOff() {
    // The tweens must stop first, or they would overwrite the scale set below.
    tween1.Kill();
    tween2.Kill();
    if (backgroudTrans) backgroudTrans->SetLocalScale({1, 1, 1});
    if (PlotNode) PlotNode->SetLocalScale({1, 1, 1});
}

// The effect takes some frames to come, and the wait may be over by then.
void PlayBarUI::IsOpenEffect(bool isOpen) {
    constexpr Vec3 banbanEffectPos{-190, 67, 0};
    constexpr int kOrder = 3004;
    if (effectBanban) Destroy(effectBanban);
    if (!isOpen) return;
    const auto keep = [this](Node* effect) {
        // With two requests under way, the first effect to arrive is kept and the second
        // destroyed.
        if (m_Guest != Guest::OnTheWay || effectBanban) return Destroy(effect);
        effectBanban = effect;
    };
    UIEffectManager::Instance().PlayEffect("ui_banbanlanke_02", effectLayer.Get(), banbanEffectPos, 1, kOrder,
                                           Callback<Node*>(this, keep));
}

void PlayBarUI::ResetUIInfo() {
    ShowUISortingLayer(false);
    WaitTimeGo->SetActive(false);
    IsOpenEffect(false);
    BanbanFocusOff();
}

void PlayBarUI::OnTreasureBookBtn() {
    auto* book = UIManager::Instance().OpenUI<BarTreasureBookPop>();
    if (book) book->OpenTreasureBook();
}

// An answer may have been lost. Only a player who is in the bar is sent out of it.
void PlayBarUI::OnReconnectUpdate() {
    Log::Info("Bar OnReconnectUpdate");
    // Read before the form is hidden, which would change the answer.
    const bool wasVisible = IsVisible();
    Show(false);
    ReleaseSelf();
    for (const char* name : {UIConst::BarTreasureBookPop, UIConst::BarRewardPop}) {
        if (BaseForms* pop = UIManager::Instance().GetUIIfExist(name)) pop->ReleaseSelf();
    }
    if (!wasVisible) return;
    MsgCenter::ShowToast("网络波动，请重新进入");
    UIManager::OpenMainUI();
}

}  // namespace CUI::View
