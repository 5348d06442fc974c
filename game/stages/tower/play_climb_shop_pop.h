#pragma once

#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_pop.h"
#include "ui/lists/list_pool.h"

namespace CUI::View {

// The tower's shop: goods of the shop system on one page, the tower's own buffs on the other.
class PlayClimbShopPop final : public BasePop {
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<Node> m_EquipGo{this, "EquipGo"};
    Widget<Node> m_BuffGo{this, "BuffGo"};
    Widget<ListPool> m_GridsPoolEquip{this, "GridsPoolEquip"};
    Widget<ListPool> m_GridsPoolBuff{this, "GridsPoolBuff"};

    void AddListeners() override;
    void InitUI() override;
    void AskServer() override;

    void UpdateShopList(const GEvent& event);
    void OnTabSelected(CustomToggle* tab);
    void UpdateEquipGrid();
    void UpdateBuffGrid();
};

}  // namespace CUI::View
