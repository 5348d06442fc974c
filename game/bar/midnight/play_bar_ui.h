// The midnight bar. A visit is told by stories that play within the form and wait at certain steps:
//
// | Story            | Step      | Waits                                          |
// | opening, waiting | 2         | until the cat is fed                           |
// |                  | 4         | until the guest has arrived                    |
// |                  | 6         | for good: the guest's story takes its place    |
// | the guest's      | goto step | not at all; skipping leads here and no further |
// |                  | wine step | until a drink is chosen                        |
//
// The tips follow, and then the opening story again. The course of a visit stands in play_bar_ui_visit.cpp.
#pragma once

#include "core/timer_heap.h"
#include "engine/anim/tween.h"
#include "engine/ui/canvas.h"
#include "game/bar/midnight/wine_page_ui.h"
#include "game/items/item_toggle.h"
#include "game/story/plot_event.h"
#include "ui/framework/base_full_screen.h"

namespace Velmark::Core::Model {
struct PlayBarEventCfg;
}

namespace CUI::View {

class PlotView;

class PlayBarUI final : public BaseFullScreen, public IPlotEvent {
public:
    static void OpenUI();  // the first time after a story
    static void StartBar(bool isdelay);

    void PlayBarBegin();
    void Play(int plotid, int stepid, Callback<> callback) override;

private:
    Widget<Node> PlotNode{this, "PlotNode"};
    Widget<Node> effectLayer{this, "effectLayer"};
    Widget<Canvas> UIContentCanvas{this, "UIContentCanvas"};
    Widget<Node> FeedButtonGo{this, "FeedButtonGo"};
    Widget<CustomButton> feedBtn{this, "feedBtn"};
    Widget<Node> FeedItemsGo{this, "FeedItemsGo"};
    Widget<ItemToggle> item0{this, "item0"};
    Widget<ItemToggle> item1{this, "item1"};
    Widget<CustomButton> feedBtn0{this, "feedBtn0"};
    Widget<CustomButton> feedBtn1{this, "feedBtn1"};
    Widget<CustomButton> treasureBookBtn{this, "treasureBookBtn"};
    Widget<Node> WaitTimeGo{this, "WaitTimeGo"};
    Widget<TextBase> timeTxt{this, "timeTxt"};
    Widget<Node> sendWineGo{this, "sendWineGo"};
    Widget<CustomButton> sendWineBtn{this, "sendWineBtn"};
    Widget<WinePageUI> WinePage{this, "WinePage"};
    Widget<Node> m_Asleep{this, "Asleep"};  // the cat, before the bar opens
    Widget<Node> banbanTipsGo{this, "banbanTipsGo"};
    Widget<TextBase> banbanTipsTxt{this, "banbanTipsTxt"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;
    void OnDestroy() override;

    // The room.
    static std::string ClosedText();
    static bool IsNotDuring();  // and says so
    void OnOpenOrClosed();
    void BeginSoon();
    void ClearRoom();
    void BindFeedItems();
    void SetButtonState(bool isShow);
    void ShowUISortingLayer(bool isShow);  // the controls lie above the story, or out of sight
    void ShowBanbanTips(const std::string& text);
    void BanbanFocusOn();
    void BanbanFocusOff();
    void IsOpenEffect(bool isOpen);
    void ResetUIInfo();
    static void OnTreasureBookBtn();
    void OnReconnectUpdate();

    // The visit.
    void OpenPlot();
    void ShowPlotButtons(bool isShow);
    void ContinuePlot();
    void Story(int plotId);
    void OnFeedkBtn();
    void OnFeedBtn(CustomButton* button);
    void OnPlayBarSolicitCustomer();
    void OnFeedRefused();
    void UpdateWaitTime();
    void SetCountDown();
    void CountDownEnd();
    void NextSpotPlay(bool isPush);
    void OnSendWineBtn();
    void OnPlayBarChooseWineEnd(const GEvent& event);
    void OnPlotEnd();
    void OnDrinkJudged();
    void ShowTips();
    void OnRewardUIClose();

    enum class Guest { None, OnTheWay, Due, AtTheCounter };  // due: arrived, but his story is still to begin

    Guest m_Guest = Guest::None;
    Ref<PlotView> plot;
    Callback<> plotContinueCallback;  // of the step that waits
    int enterPlotId = 0;
    int secondPlotId = 0, secondSendWineStepId = 0, gotoStepId = 0;
    const Velmark::Core::Model::PlayBarEventCfg* eventCfg = nullptr;
    std::string ChooseWineName;
    bool IsGoReward = false;  // a drink was chosen, and its tips are still to be shown

    Ref<Node> backgroudTrans;
    Ref<Node> effectBanban;
    Tween tween1, tween2;
    Timer m_BeginTimer, m_WaitTimer;
};

}  // namespace CUI::View
