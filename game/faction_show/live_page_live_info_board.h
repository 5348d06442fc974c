// The right side of the live page: the reports, the player's own results, and the way on stage.
#pragma once

#include <deque>
#include <optional>
#include <string>

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/scroll_view.h"
#include "game/faction_show/live_msg_manager.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::View {

// Page_MatchLive drives this board: RefreshUI when the page is drawn, SetTabs and SetBattleState
// when new state arrives, StopLive when the page hides.
class LivePage_LiveInfoBoard final : public UIBaseBehaviour, public LiveMsgManager::ILiveMsg {
public:
    // Starts over and drops the reports shown so far. The timer and the binding to LiveMsgManager
    // then last until StopLive.
    void RefreshUI();
    void SetTabs();
    void SetBattleState();
    void StopLive();
    void PlayReport(const LiveMsgManager::LiveMsg& message) override;

private:
    // SetBattleState uses the value as an index into its four texts, so a new state needs a text
    // at the same position.
    enum class State { NotStarted, Ready, InBattle, Over };
    // A tab's toggle id plus 1. kPersonal is also compared with LiveMsg::RType, so its value must
    // equal the channel of the personal reports.
    enum Channel { kNoChannel, kCommon, kPersonal };

    Widget<CustomButton> m_MatchBtn{this, "MatchBtn"};
    Widget<CustomButton> m_ReviewBtn{this, "ReviewBtn"};
    Widget<CustomToggleGroup> m_ChannelTabs{this, "ChannelTabs"};
    Widget<CustomToggle> m_MyTab{this, "MyTab"};
    Widget<Node> m_PersonalContent{this, "PersonalContent"};
    Widget<Text> m_TotalScoreVal{this, "TotalScoreVal"};
    Widget<Text> m_MaxSuccess{this, "MaxSuccess"};
    Widget<Text> m_CobSuccess{this, "CobSuccess"};
    Widget<Text> m_SuccessTimes{this, "SuccessTimes"};
    Widget<Text> m_FailureTimes{this, "FailureTimes"};
    Widget<Text> m_MatchState{this, "MatchState"};
    Widget<Text> m_LiveContent{this, "LiveContent"};
    Widget<Node> m_NoReports{this, "NoReports"};
    Widget<ScrollView> m_LiveScroll{this, "LiveScroll"};

    void OnCreate() override;
    void AddListeners() override;

    void OnSelectChannel(CustomToggle* tab);
    void OnClickMatchBtn();
    void ShowStatistics(const GEvent& event);
    void ClearLiveContent();
    void ShowNextReport();
    void ShowChannel();

    State m_State = State::NotStarted;
    // StopLive does not reset it, so the last selected channel remains until another is chosen.
    int m_ChannelId = kNoChannel;
    std::optional<bool> m_TakesPart;  // none until the tabs are shown
    std::string m_AllLiveStr, m_MyLiveStr;
    // Reports waiting for their tick: PlayReport adds at the back, ShowNextReport takes from the
    // front.
    std::deque<LiveMsgManager::LiveMsg> MsgQue;
    Timer m_Timer;
};

}  // namespace CUI::View
