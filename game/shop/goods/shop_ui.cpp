/*
 * Runs the shop from the first request to a purchase. AskServer asks for the basic list, whose
 * arrival builds the tabs and asks for the debris list in turn. Once the last tab is built a
 * starting tab is chosen, and OnTabSelected sets m_CurShopId, by which the later steps pick a grid
 * and turn away tiles or purchases of another shop. A chosen basic tile fills the detail page, and
 * a purchase refreshes the goods it touched.
 */
#include "game/shop/goods/shop_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/shop/goods/goods_lock.h"
#include "game/shop/goods/shop_chip_item.h"
#include "proto/game_message.pb.h"
#include "ui/chrome/header_ui.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ShopUI, BaseFullScreen)

namespace CUI::View {

void ShopUI::AddListeners() {
    Listen(EventConstants::ShopItemListUpdate, Bind<&ShopUI::UpdateShopList>(this));
    Listen(EventConstants::ShopItemBuyUpdate, Bind<&ShopUI::UpdateBuyShopInfo>(this));
}

void ShopUI::InitUI() {
    m_TabNavGroup->E_OnNotifyToggleOn = Bind<&ShopUI::OnTabSelected>(this);
    m_BasicGrid->E_OnNotifyToggleOn = Bind<&ShopUI::OnBasicShopItemSelected>(this);
}

void ShopUI::OnDisplay() {
    BaseFullScreen::OnDisplay();
    HidePages();
    m_LinkTabId = 0;
    m_IsLoading = true;
    m_HasBasicList = false;
    MsgCenter::ShowLoadingTips(0);
}

void ShopUI::AskServer() {
    DataAccess::shopModel->CS_SHOP_ITEM_LIST(ShopModel::kBasicType);
}

void ShopUI::OnHide() {
    BaseFullScreen::OnHide();
    m_DebrisPage->Clear();
    // The list may not have come yet, and UpdateShopList ignores it once the shop is hidden, so
    // the loading tips must be closed here.
    EndLoading();
}

// A link may also be followed while the shop is open.
void ShopUI::SetTabOn(int tabId) {
    m_LinkTabId = tabId;
    // While loading, the id waits in m_LinkTabId until the tabs stand, and SelectStartingTab then
    // takes it.
    if (!m_IsLoading) SelectStartingTab();
}

void ShopUI::UpdateShopList(const GEvent& event) {
    if (!IsVisible()) return;
    const int type = event.GetData<int>(0);
    if (type == ShopModel::kBasicType) {
        m_HasBasicList = true;
        UpdateShopName();
        if (m_BasicGrid->node->ActiveSelf()) UpdateBasicShopItemGrid();  // its tiles hold the goods of the last list
        DataAccess::shopModel->CS_SHOP_ITEM_LIST(ShopModel::kDebrisType);
    } else if (type == ShopModel::kDebrisType) {
        // Without the basic list, building the tabs here could choose a starting tab and end the
        // loading too early.
        if (m_HasBasicList) UpdateShopName();
        if (m_CurShopId == ShopModel::kDebrisShop) UpdateDebrisShopItemGrid();
        m_DebrisPage->UpdateInfo();
    }
}

void ShopUI::UpdateShopName() {
    const auto shops = DataAccess::shopModel->GetShopNameList({ShopModel::kBasicType, ShopModel::kDebrisType});
    const int count = static_cast<int>(shops.size());
    // With no tabs the callback below has nothing to run for, so the loading must end here.
    if (count == 0) EndLoading();
    // The list is captured by value because tabs may still be built after this method has
    // returned.
    m_ShopNamePool->Create(count, [=, this](int index) {
        auto* tab = m_ShopNamePool->GetItemComponent<ShopTabItem>(index);
        tab->SetData(*shops[static_cast<size_t>(index)]);
        tab->SetRedTip(tab->shopId == ShopModel::kDebrisShop ? TipType::ShopChip : TipType::None);
        tab->SetToggleId(index);
        // Waits for the last tab, as SelectStartingTab searches them by name and the linked one
        // may be any of them.
        if (index == count - 1 && m_IsLoading) SelectStartingTab();
    });
}

void ShopUI::SelectStartingTab() {
    // Taken and zeroed in one step, so a link works once. With no link the text is "0"; when no
    // tab bears the wanted name, the toggle with id 0, which is the first tab, goes on.
    const std::string wanted = std::to_string(std::exchange(m_LinkTabId, 0));
    CustomToggle* linked = m_TabNavGroup->Find([&](CustomToggle& tab) { return tab.node->name == wanted; });
    m_TabNavGroup->SetToggleOn(linked ? linked->ToggleId() : 0);
    EndLoading();
}

void ShopUI::EndLoading() {
    if (std::exchange(m_IsLoading, false)) MsgCenter::HideLoadingTips();
}

void ShopUI::OnTabSelected(CustomToggle* tab) {
    // Must come first, since the calls below and OnBasicShopItemSelected go by it.
    m_CurShopId = static_cast<ShopTabItem*>(tab)->shopId;
    const bool isDebris = m_CurShopId == ShopModel::kDebrisShop;
    HeaderUIUpdate(m_CurShopId);
    UpdateButtomShopInfo();
    m_BasicGrid->node->SetActive(!isDebris);
    m_DebrisGrid->node->SetActive(isDebris);
    m_DebrisPage->node->SetActive(isDebris);
    if (isDebris) {
        m_BasicPage->node->SetActive(false);
        m_DebrisPage->ShowRefreshes();  // another tab sells its tickets
        UpdateDebrisShopItemGrid();
    } else {
        UpdateBasicShopItemGrid();
    }
    m_ScrollRect->content = isDebris ? m_DebrisGrid->node : m_BasicGrid->node;
    // Without these two calls the movement and offset of the last grid would carry over to the new
    // content.
    m_ScrollRect->StopMoving();
    m_ScrollRect->SetOffset({});
}

void ShopUI::HidePages() {
    m_CurShopId = 0;
    for (Node* page : {m_BasicGrid->node, m_BasicPage->node, m_DebrisGrid->node, m_DebrisPage->node, m_Associate.Get()})
        page->SetActive(false);
}

void ShopUI::HeaderUIUpdate(int shopId) {
    const auto* shop = ConfigService::Instance().ShopCfgList.GetOne(shopId);
    if (shop && HeaderUI::Instance) HeaderUI::Instance->SetResUI(shop->UIHeaderId);
}

void ShopUI::UpdateButtomShopInfo() {
    m_Associate->SetActive(m_CurShopId == ShopModel::kGuildShop);
    if (m_Associate->ActiveSelf()) m_AssociateLevel->SetText(std::to_string(OwnDepotLevel()));
}

// The list may come again, as after a lost connection. The player goes on with what she has chosen.
void ShopUI::UpdateBasicShopItemGrid() {
    const ShopModel::Goods* goods = DataAccess::shopModel->GetShopItemList(m_CurShopId);
    if (!goods || goods->empty()) {
        m_BasicPage->node->SetActive(false);
        return m_BasicGrid->ItemsPool()->Clear();
    }
    // After a change of tab the page may still show goods of another shop. They are not found
    // among the new tiles, and the first tile is chosen instead.
    const auto* chosen = m_BasicPage->node->ActiveSelf() ? m_BasicPage->Chosen() : nullptr;
    m_BasicGrid->Create(*goods, [this, chosen, count = m_BasicPage->Count()] {
        const auto isChosen = [=](CustomToggle& tile) { return static_cast<ShopItemUI&>(tile).shopItemCfg == chosen; };
        // Without the test of chosen, a tile that has no row would match a null choice.
        CustomToggle* tile = chosen ? m_BasicGrid->Find(isChosen) : nullptr;
        if (!tile) return m_BasicGrid->SetToggleOn(0);
        m_BasicGrid->SetToggleOn(isChosen);
        OnBasicShopItemSelected(tile);  // also when it was on
        m_BasicPage->SetCount(count);
    });
}

void ShopUI::UpdateDebrisShopItemGrid() {
    const ShopModel::Goods* goods = DataAccess::shopModel->GetShopItemList(ShopModel::kDebrisShop);
    if (!goods || goods->empty()) return;
    Log::Info("刷新");
    m_DebrisGrid->Create(*goods);
}

void ShopUI::OnBasicShopItemSelected(CustomToggle* toggle) {
    const auto* tile = static_cast<ShopItemUI*>(toggle);
    // A tile without a config row, or of a shop that is not the current one, must not reach the
    // page, which is given the row by reference.
    if (!tile->shopItemCfg || tile->shopItemCfg->ShopID != m_CurShopId) return;
    m_BasicPage->node->SetActive(true);
    m_BasicPage->RefreshUI(tile->ItemInfo, *tile->shopItemCfg);
}

// The model has counted the purchase, which may be one of another form.
void ShopUI::UpdateBuyShopInfo() {
    const int product = DataAccess::shopModel->ShopBuyInfo->product_id();
    const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(product);
    if (!row) return Log::Error("购买的商品不存在配置：{0}", product);
    if (!IsVisible() || row->ShopID != m_CurShopId) return;
    if (m_CurShopId == ShopModel::kDebrisShop) {
        for (ShopChipItem* offer : m_DebrisGrid->node->Below<ShopChipItem>(false))
            offer->UpdateChipItem();
        return;
    }
    for (ShopItemUI* tile : m_BasicGrid->node->Below<ShopItemUI>(false)) {
        if (tile->shopItemCfg != row) continue;
        tile->BindData(GoodsPtr(tile->ItemInfo));
        // BindData redraws the tile alone; the page beside it has to follow when that tile is the
        // chosen one.
        if (tile->IsOn()) OnBasicShopItemSelected(tile);
    }
}

}  // namespace CUI::View
