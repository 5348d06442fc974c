#pragma once

#include "game/items/bag_items.h"
#include "game/items/detail_page.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"
#include "ui/lists/common_scroll_list.h"

namespace CUI::View {

using BagItemPtr = std::shared_ptr<BagItemBase>;

// A cell of the backpack. It stands beside the ItemToggle that shows the thing.
class BagItemUI final : public VirtualCell<BagItemPtr, GridCellContext> {
    Widget<Node> m_ItemSelect{this, "itemSelect", kOptional};

    void Initialize() override;
    void UpdateContent(const BagItemPtr& item) override;
    void ShowSelect(bool isShow);

    Ref<ItemToggle> m_Item;
};

class BackpackGridView final : public CommonGridView<BagItemPtr> {
    void SetupCellTemplate() override {}  // it is the grid's child
};

// What the player owns, a tab for each kind, and the chosen thing beside it. Links always open the first tab.
class BackpackUI final : public BaseFullScreen {
public:
    // The names of the tabs.
    static constexpr const char* PROP_TAB = "Prop";
    static constexpr const char* GEM_TAB = "Gem";  // lists nothing of its own
    static constexpr const char* EQUIP_TAB = "Equip";
    static constexpr const char* FRAGMENT_TAB = "Fragment";

private:
    Widget<CustomToggleGroup> m_TabNav{this, "TabNav"};
    Widget<BackpackGridView> m_GridView{this, "Grids"};
    Widget<Node> m_Empty{this, "Empty"};
    Widget<DetailPage> m_DetailPage{this, "DetailPage"};
    Widget<Node> m_EmptyNode{this, "DetailBgEmpty"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void OnHide() override;

    void OnTabSelected(CustomToggle* toggle);
    void OnSelectItem(int index);
    void OnUpdateData();

    void UpdateGrids(const std::string& tab);
    template <class T>
    void RefreshGrids(const std::vector<std::shared_ptr<T>>& items);
    void RefreshSubPanel();

    int m_SelectItem = 0;
};

}  // namespace CUI::View
