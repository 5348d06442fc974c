// The second page of the contest's main form, which follows the battles of the knockout and the final.
#pragma once

#include "core/timer_heap.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "game/faction_show/live_page_live_info_board.h"
#include "game/faction_show/live_page_rounds.h"
#include "ui/controls/custom_button.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// What strengthens the player on stage, a line each.
class InfoBoardTips final : public Component {
public:
    Widget<UI::ListPool> ListPool{this, "Lines"};
};

// The views of both rounds are members side by side, together with one board and one stage, so
// they all live exactly as long as the page does.
class Page_MatchLive final : public SubBaseForms {
    Widget<Text> m_Tips{this, "Tips"};
    Widget<Text> m_LiveTitle{this, "LiveTitle"};
    Widget<LivePage_KnockoutRound> m_KnockoutRound{this, "LivePage_KnockoutRound"};
    Widget<LivePage_FinalRound> m_FinalRound{this, "LivePage_FinalRound"};
    Widget<LivePage_LiveInfoBoard> m_LiveInfoBoard{this, "LivePage_LiveInfoBoard"};
    Widget<TeamStage> m_TeamStage{this, "TeamStage"};
    Widget<CustomButton> m_PlayerListBtn{this, "PlayerListBtn"};
    Widget<CustomButton> m_CheerBuffBtn{this, "CheerBuffBtn"};
    Widget<InfoBoardTips> m_InfoBoard{this, "InfoBoard"};

    void AddListeners() override;
    void InitUI() override;
    // Drawing is left to RefreshUI, which therefore runs again at each display and can't count on
    // being the first call.
    void OnDisplay() override { RefreshUI(); }
    void AskServer() override;
    void OnHide() override;

    void RefreshUI();
    void OnStateArrived();
    void ShowScores(const GEvent& event);
    void OpenPlayerList();
    void ShowEffects();
    // Switches off the node of the whole board. The lines in its pool are not cleared here, so
    // code that turns the board on again has to fill them anew or will show the old ones.
    void HideEffects() { m_InfoBoard->node->SetActive(false); }

    Timer m_Timer;
};

}  // namespace CUI::View
