#pragma once

#include "engine/ui/scroll_view.h"
#include "game/shop/goods/debris_shop_detail_page.h"
#include "game/shop/goods/shop_detail_page.h"
#include "ui/controls/custom_toggle_group.h"
#include "ui/framework/base_full_screen.h"

namespace CUI::View {

// The shop: a tab for each basic shop and one for debris. It asks for their goods whenever it is shown.
class ShopUI final : public BaseFullScreen {
public:
    void SetTabOn(int tabId) override;  // a row of ShopCfg

private:
    Widget<CustomToggleGroup> m_TabNavGroup{this, "TabNav"};
    Widget<ListPool> m_ShopNamePool{this, "Tabs"};
    Widget<ScrollView> m_ScrollRect{this, "ShopItemGrids"};
    Widget<CustomToggleGroup> m_BasicGrid{this, "BasicShopItemsGrids"};
    Widget<ShopDetailPage> m_BasicPage{this, "BasicShopDetailPage"};
    Widget<ListPool> m_DebrisGrid{this, "DebrisShopItemsGrids"};
    Widget<DebrisShopDetailPage> m_DebrisPage{this, "DebrisShopDetailPage"};
    Widget<Node> m_Associate{this, "Associate"};
    Widget<TextBase> m_AssociateLevel{this, "AssociateLevel"};

    void AddListeners() override;
    void InitUI() override;
    void OnDisplay() override;
    void AskServer() override;
    void OnHide() override;

    void UpdateShopList(const GEvent& event);
    void UpdateShopName();
    void SelectStartingTab();
    void EndLoading();

    void OnTabSelected(CustomToggle* tab);
    void HidePages();
    void HeaderUIUpdate(int shopId);
    void UpdateButtomShopInfo();
    void UpdateBasicShopItemGrid();
    void UpdateDebrisShopItemGrid();

    void OnBasicShopItemSelected(CustomToggle* toggle);
    void UpdateBuyShopInfo();

    int m_CurShopId = 0;
    int m_LinkTabId = 0;       // 0 for none
    bool m_IsLoading = false;  // from the request until the first tab is chosen
    bool m_HasBasicList = false;
};

}  // namespace CUI::View
