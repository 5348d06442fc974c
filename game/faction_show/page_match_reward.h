// What the contest pays: for votes, for each phase, and by rank.
#pragma once

#include "engine/scene/widget.h"
#include "game/items/item_list.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/sub_base_forms.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

class Page_MatchReward final : public SubBaseForms {
    // Tab n stands for phase n + 1, so the order of the tabs must follow that of the phases.
    Widget<CustomToggleGroup> m_Tabs{this, "Tabs"};
    // Cleared and built again whenever a tab is switched on.
    Widget<ListPool> m_RankRewardsList{this, "RankRewardsList"};
    // Depends on the player's own grade, while the seven lists below come from the rows of the
    // knockout and the final.
    Widget<ItemList> m_ForVotes{this, "ItemList1"};
    Widget<ItemList> m_KnockoutWon{this, "ItemList2"};
    Widget<ItemList> m_KnockoutLost{this, "ItemList3"};
    Widget<ItemList> m_KnockoutCheer{this, "ItemList4"};
    Widget<ItemList> m_FinalWon{this, "ItemList5"};
    Widget<ItemList> m_FinalLost{this, "ItemList6"};
    Widget<ItemList> m_FinalVoters{this, "ItemList7"};
    Widget<ItemList> m_FinalCheer{this, "ItemList8"};

    void InitUI() override;
    void OnDisplay() override;

    void RefreshUI();
    void ShowRankRewards(CustomToggle* tab);
};

}  // namespace CUI::View
