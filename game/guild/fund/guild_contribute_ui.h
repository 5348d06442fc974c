// Payments into the guild's fund: three things to give, or their price in diamonds, and who has given most.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "ui/controls/custom_button.h"
#include "ui/controls/custom_toggle.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/framework/ui_base_behaviour.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// One choice of payment, which is also the toggle that selects it. SetUI copies the row's numbers
// into the public fields, where GuildContributeUI reads them for the price and the confirmation.
class ContributePropItem final : public CustomToggle {
public:
    int Cost = 0;  // diamonds, for those who don't have the thing
    int AddFund = 0;
    int AddContribution = 0;
    // The stock at the last RefreshCount, not a live value. Above 0, the payment takes the item;
    // otherwise it costs diamonds.
    int PropCount = 0;

    void SetUI(int id);  // a row of GuildContributeCfg
    void RefreshCount();

private:
    Widget<Image> m_Bg{this, "Bg"};
    Widget<Image> m_PropIcon{this, "PropIcon"};
    Widget<TextBase> m_PropName{this, "PropName"};
    Widget<TextBase> m_PropCount{this, "PropCount"};
    Widget<TextBase> m_InfluenceVal{this, "InfluenceVal"};
    Widget<TextBase> m_ContributeVal{this, "ContributeVal"};

    // Stays 0 when SetUI finds no row for its id.
    int m_ItemId = 0;
};

// One line of the ranking: the amount paid, in shortened form, and the player's name.
class GuildContributeItem final : public UIBaseBehaviour {
public:
    void SetUI(int count, const std::string& name);

private:
    Widget<TextBase> m_Count{this, "Count"};
    Widget<TextBase> m_PlayerName{this, "PlayerName"};
};

// Brings together the choices, the daily limit and the ranking. The choices are part of the layout
// and are looked up when needed, while the ranking's lines are created from the server's list.
class GuildContributeUI final : public BasePop {
public:
    static void OpenUI();

private:
    Widget<CustomToggleGroup> m_PropsList{this, "PropsList"};
    Widget<TextBase> m_Times{this, "Times"};
    Widget<Node> m_CostDiamond{this, "CostDiamond"};
    Widget<TextBase> m_CostNum{this, "CostNum"};
    Widget<CustomButton> m_ConfirmBtn{this, "ConfirmBtn"};
    Widget<ListPool> m_RankList{this, "RankList"};
    Widget<Node> m_EmptyTips{this, "EmptyTips"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;

    std::vector<ContributePropItem*> PropItems() const;
    void OnSelectItem(CustomToggle* toggle);
    void RefreshTimes();
    void RefreshRank();
    void Pay();

    // Empty until the first selection, so RefreshTimes and Pay test it before use.
    Ref<ContributePropItem> m_SelectPropItem;
};

}  // namespace CUI::View
