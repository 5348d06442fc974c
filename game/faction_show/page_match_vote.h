// The ranking of the current phase, with the way onto the stage of the audition or, later, the atmosphere.
#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/dropdown.h"
#include "game/faction_show/match_player_info_item.h"
#include "ui/chrome/help_info_btn.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_progress.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

class Page_MatchVote final : public SubBaseForms {
public:
    static inline int CurSelectAlliance = 0;  // the platform whose people are listed; 0 for all

    // Goes through the dropdown instead of setting CurSelectAlliance, so that the label shown and
    // the list stay in step.
    void ShowAllPlatforms() { m_FilterDropdown->Choose(0); }

private:
    // The number of these cards, not a constant, decides how many entries stand out on top and
    // where m_RankList begins.
    WidgetList<MatchPlayerInfoItem> m_RankTop5{this, "Top"};
    Widget<ListPool> m_RankList{this, "RankList"};
    // Filled from the player's own entry and not touched by the platform filter.
    Widget<MatchPlayerInfoItem> m_MyInfoItem{this, "MyInfoItem"};
    Widget<Node> m_Empty{this, "Empty"};
    Widget<Dropdown> m_FilterDropdown{this, "FilterDropdown"};
    Widget<Text> m_JoinLabel{this, "JoinLabel"};
    Widget<Text> m_JoinTips{this, "JoinTips"};
    Widget<Text> m_MatchTips{this, "MatchTips"};
    Widget<CustomButton> m_JoinOrInfoBtn{this, "JoinOrInfoBtn"};
    Widget<CustomButton> m_PreviewBtn{this, "PreviewBtn"};
    Widget<CustomButton> m_SearchBtn{this, "SearchBtn"};
    Widget<HelpInfoBtn> m_RulesBtn{this, "RulesBtn"};
    Widget<HelpInfoBtn> m_CheerHelpBtn{this, "CheerHelpBtn"};
    Widget<Node> m_CheerNode{this, "CheerNode"};
    Widget<CustomProgress> m_CheerBar{this, "progressBg"};
    // Box i belongs to threshold i of the phase's row, so their order in the scene matters.
    WidgetList<CustomButton> m_RewardBoxes{this, "RewardBoxItem"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;

    void RefreshUI();
    // Redraws the own row and the list together; the ranking event, the filter and each display
    // all come through here.
    void RefreshRanking();
    void RefreshMyRankInfo();
    void RefreshRank();
    void RefreshCheer();
    void RaiseCards();
    void OnDropdownChange(int index);
    void PickReward(CustomButton* box);
    void Challenge();
    void Search();

    // Kept between displays so that RaiseCards can finish the previous movement before it starts
    // another.
    Tween m_Rise;
};

}  // namespace CUI::View
