/*
 * Offers the goods of an exchange shop and sends the purchases. Load sets the shop type and asks
 * the server for its list. The answer arrives as an event, and the goods are copied from shopModel
 * and shown. A purchase starts at a row's button, passes the checks in Exchange and a
 * confirmation, and comes back as another event that updates the bought count and shows the goods
 * again.
 */
#include "game/items/exchange_item_pop.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(ExchangeInfoItem, eng::Component)
ENG_CLASS(ExchangeItemPop, BasePop)

namespace CUI::View {

constexpr int kSelectionTicket = 11, kSelectionTicketShop = 100;

ExchangeInfo::ExchangeInfo(const Velmark::ShopItemInfo& goods)
    : cfgId(goods.product_id()),
      shopItemCfg(ConfigService::Instance().ShopItemCfgList.GetOne(cfgId)),
      itemBuyedTimes(goods.item_buyed_times()),
      itemBuyedLimit(goods.item_buyed_limit()) {}

void ExchangeInfoItem::BindData(const ExchangeInfo& data) {
    // Needs a row that exists. Offers leaves out the goods without one.
    const auto& row = *data.shopItemCfg;
    const auto thing = [](int id, int count) {
        return std::make_shared<ItemInfoBase>(id, count, ItemsTool::GetPropItemType(id));
    };
    m_SoldOutPanel->SetActive(data.IsSoldOut());
    // Both 0 and kFullPrice stand for no discount, so neither gets a label.
    m_DiscountPanel->SetActive(!data.IsSoldOut() && row.Discount != 0 && row.Discount != ExchangeInfo::kFullPrice);
    // The discount is a percentage of the price, written in tenths: 75 gives 7.5折 and 80 gives 8折.
    m_DiscountText->SetText(row.Discount % 10 ? Format("{0}.{1}折", row.Discount / 10, row.Discount % 10)
                                              : Format("{0}折", row.Discount / 10));
    m_FromItemToggle->Bind(thing(row.CurrencyType, row.Price), false);
    m_ToItemToggle->Bind(thing(row.ItemID, row.ItemCount), false);
    // The lambda copies the offer, so the button does not depend on the caller's object after
    // binding.
    m_ExchangeButton->onClickCustom = Callback<>(this, [this, data] { Exchange(data); });
}

void ExchangeInfoItem::Exchange(const ExchangeInfo& offer) {
    const auto& row = *offer.shopItemCfg;
    const std::string& paidIn = m_FromItemToggle->ItemInfo->Name;
    const std::string& bought = m_ToItemToggle->ItemInfo->Name;
    Log::Info("兑换 from:{0} x{1} to:{2} x{3}", paidIn, row.Price, bought, row.ItemCount);
    // Both checks come before the question, so the player is not asked to confirm something
    // already known to fail.
    if (offer.IsSoldOut()) return MsgCenter::ShowToast("达到购买限制");
    if (ItemPropManager::Instance().GetItemCount(row.CurrencyType) < row.Price)
        return MsgCenter::ShowToast(Format("{0}不足", paidIn));

    std::string question = Format("确定消耗{0}{1}兑换？", row.Price, paidIn);
    if (row.Discount == ExchangeInfo::kHalfPrice) question += Format("（每日第一次兑换{0}享5折优惠）", bought);
    // Only the id is captured. The list may be rebuilt while the question is open, so the answer
    // must not rely on this row.
    MsgCenter::ShowConfirm(question, {}, {},
                           [id = offer.cfgId](const Value&) { DataAccess::shopModel->CS_SHOP_BUY_ITEM(id, 1, 0); });
}

void ExchangeItemPop::OpenUI(int shopType) {
    if (auto* pop = UIManager::Instance().OpenUI<ExchangeItemPop>()) pop->Load(shopType);
}

void ExchangeItemPop::SetResUI(const ItemInfoPtr& item) {
    MsgCenter::ShowLoadingTips(0);
    if (item && item->ID == kSelectionTicket) Load(kSelectionTicketShop);
}

void ExchangeItemPop::AddListeners() {
    Listen(EventConstants::ShopItemListUpdate, Bind<&ExchangeItemPop::OnShopItemListUpdate>(this));
    Listen(EventConstants::ShopItemBuyUpdate, Bind<&ExchangeItemPop::OnShopItemBuyUpdate>(this));
}

void ExchangeItemPop::Load(int shopType) {
    // The type has to be set first, because AskServer reads it and OnShopItemListUpdate compares
    // the answer with it.
    SetShopType(shopType);
    AskServer();
}

void ExchangeItemPop::AskServer() {
    // Type 0 means that no shop has been chosen yet.
    if (m_ShopType != 0) DataAccess::shopModel->CS_SHOP_ITEM_LIST(m_ShopType);
}

void ExchangeItemPop::OnShopItemListUpdate(const GEvent& event) {
    // An answer for a shop other than the current one must not replace the goods on display.
    if (event.GetData<int>(0) == m_ShopType) {
        const auto& shops = DataAccess::shopModel->ShopItemInfoDic;
        const auto shop = shops.find(m_ShopType);
        if (shop == shops.end()) return;
        Log::Info("shopItemInfoList.Count:{0}", shop->second.size());
        m_CurShopItemInfoList = shop->second;
        SetData(m_CurShopItemInfoList);
    }
    MsgCenter::HideLoadingTips();
}

void ExchangeItemPop::OnShopItemBuyUpdate() {
    const auto& bought = DataAccess::shopModel->ShopBuyInfo;
    for (const auto& goods : m_CurShopItemInfoList) {
        // bought can be empty, in which case no count changes.
        if (bought && goods->product_id() == bought->product_id())
            goods->set_item_buyed_times(bought->item_buyed_times());
    }
    // Shown anew from the whole list, because a changed count can decide which goods are on offer
    // at all.
    SetData(m_CurShopItemInfoList);
}

std::vector<ExchangeInfo> ExchangeItemPop::Offers(const ShopModel::Goods& goods) {
    std::vector<ExchangeInfo> offers;
    for (const auto& each : goods) {
        // Goods without a row in the local table are dropped here, so the code below can use
        // shopItemCfg unchecked.
        if (const ExchangeInfo offer(*each); offer.shopItemCfg) offers.push_back(offer);
    }
    // One half-price offer with purchases left switches the whole list. With 0 of 1 bought it is
    // shown and the undiscounted goods are hidden. At 1 of 1 it disappears and they return. Other
    // discounts stay in both cases.
    const bool isHalfPriceOpen = std::ranges::any_of(offers, [](const ExchangeInfo& offer) {
        return offer.shopItemCfg->Discount == ExchangeInfo::kHalfPrice && offer.itemBuyedTimes < offer.itemBuyedLimit;
    });
    std::erase_if(offers, [=](const ExchangeInfo& offer) {
        const int discount = offer.shopItemCfg->Discount;
        return isHalfPriceOpen ? discount == 0 || discount == ExchangeInfo::kFullPrice
                               : discount == ExchangeInfo::kHalfPrice;
    });
    std::ranges::stable_sort(offers, {}, [](const ExchangeInfo& offer) {
        constexpr int kRankWithoutDiscount = 10;
        const int discount = offer.shopItemCfg->Discount;
        // false sorts before true, so sold-out goods go to the end. Goods with equal keys keep the
        // order in which they came.
        return std::pair(offer.IsSoldOut(), discount != 0 ? discount : kRankWithoutDiscount);
    });
    return offers;
}

}  // namespace CUI::View
