/*
 * Keeps the goods of the shops as the server lists them, sends the shop requests and works the
 * answers into what is stored. Lists are asked for by shop type but stored by shop id, and the
 * configuration links the two. A list answer rewrites the goods of its type and the refresh
 * counters, then sets the red dot and sends an event. A purchase only changes the bought count of
 * a stored offer. Shop names are read from the same map, so a shop is missing from them until a
 * list has brought it goods.
 */
#include "game/shop/shop_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "config/links.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/local_data_save.h"
#include "core/log.h"
#include "game/account/system_open_manager.h"
#include "proto/game_message.pb.h"
#include "ui/framework/link_navigation.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

// A shop may offer one product several times, under numbers.
static auto FindOffer(ShopModel::Goods& goods, int productId, int diffId) {
    // Gives the end of the same vector when nothing matches, so callers have to compare with it
    // before they use the result.
    return std::ranges::find_if(
        goods, [=](const auto& each) { return each->product_id() == productId && each->diff_id() == diffId; });
}

void ShopModel::InitAddTocHandler() {
    AddTocHandler<&ShopModel::SC_SHOP_ITEM_LIST>();
    AddTocHandler<&ShopModel::SC_SHOP_BUY_ITEM>();
    AddTocHandler<&ShopModel::SC_SHOP_REFRESH>();
    AddTocHandler<&ShopModel::SC_SHOP_SEL_ITEMS>();
}

void ShopModel::Clear() {
    ShopItemInfoDic.clear();
    ShopBuyInfo = nullptr;
    DiamondRefreshTimes = RefreshTimes = FreeRefreshTimes = 0;
    RefreshTs = 0;
    IsRefreshTip = true;
}

void ShopModel::CS_SHOP_ITEM_LIST(int shopType) {
    Velmark::CS_SHOP_ITEM_LIST message;
    message.set_shop_type(shopType);
    SendTos(message);
}

void ShopModel::CS_SHOP_BUY_ITEM(int productId, int buyNum, int diffId) {
    Velmark::CS_SHOP_BUY_ITEM message;
    message.set_product_id(productId);
    message.set_buy_num(buyNum);
    message.set_diff_id(diffId);
    SendTos(message);
}

void ShopModel::CS_SHOP_REFRESH(int isFee) {
    Velmark::CS_SHOP_REFRESH message;
    message.set_is_fee(isFee);
    SendTos(message);
}

void ShopModel::CS_SHOP_SEL_ITEMS(const std::vector<Velmark::ShopSelItemsInfo>& items) {
    Velmark::CS_SHOP_SEL_ITEMS message;
    message.mutable_items()->Assign(items.begin(), items.end());
    SendTos(message);
}

void ShopModel::SC_SHOP_ITEM_LIST(const Velmark::SC_SHOP_ITEM_LIST& message) {
    // An empty list is logged but still handled: the known shops of its type end up empty, and the
    // counters and the event follow as usual.
    if (message.items().empty()) Log::Error("商品下发为空");
    // Only the goods go, not the shop's entry, so an emptied shop keeps its place among the shop
    // names. Shops of other types aren't touched.
    for (const auto* shop : GetShopNameList({message.shop_type()}))
        ShopItemInfoDic[shop->Id].clear();
    for (const Velmark::ShopItemInfo& item : message.items()) {
        const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(item.product_id());
        if (!row) {
            Log::Error("配置不包含此商品：{0}", item.product_id());
            continue;
        }
        // The shop comes from the product's row, not from the message. The first product of a shop
        // creates its entry here.
        Goods& goods = ShopItemInfoDic[row->ShopID];
        // When a message repeats an offer, the later one takes the earlier one's place. It is a
        // new object, so whoever holds the old pointer doesn't see the change.
        const auto same = FindOffer(goods, item.product_id(), item.diff_id());
        (same == goods.end() ? goods.emplace_back() : *same) = std::make_shared<Velmark::ShopItemInfo>(item);
    }
    DiamondRefreshTimes = message.diamond_refresh_times();
    RefreshTimes = message.refresh_times();
    FreeRefreshTimes = message.free_refresh_times();
    RefreshTs = message.refresh_ts();
    // Has to follow the counters, since the dot depends on FreeRefreshTimes.
    RefreshRedpoint();
    EventManager::Send(EventConstants::ShopItemListUpdate, message.shop_type());
}

void ShopModel::SC_SHOP_BUY_ITEM(const Velmark::SC_SHOP_BUY_ITEM& message) {
    ShopBuyInfo = std::make_shared<Velmark::SC_SHOP_BUY_ITEM>(message);
    if (message.result() != 0) return MsgCenter::ShowToast("购买失败");
    for (auto& [id, goods] : ShopItemInfoDic) {
        auto bought = FindOffer(goods, message.product_id(), message.diff_id());
        if (bought == goods.end())  // some servers leave the number out
            bought =
                std::ranges::find(goods, message.product_id(), [](const auto& each) { return each->product_id(); });
        // The answer brings the total, which replaces the stored count: 2 stored and 3 answered
        // gives 3, not 5. It is written into the shared object, so other holders of the pointer
        // see it too.
        if (bought != goods.end()) (*bought)->set_item_buyed_times(message.item_buyed_times());
    }
    MsgCenter::ShowToast("购买成功");
    EventManager::Send(EventConstants::ShopItemBuyUpdate);
}

void ShopModel::SC_SHOP_SEL_ITEMS(const Velmark::SC_SHOP_SEL_ITEMS& message) {
    if (message.result() != 0) return;
    MsgCenter::ShowToast("出售成功");
    EventManager::Send(EventConstants::ShopChipSellUpdate);
}

ShopModel::Shops ShopModel::GetShopNameList() const {
    Shops shops;
    for (const auto& [id, goods] : ShopItemInfoDic) {
        // An id without a configuration row is left out, so the result holds no null.
        if (const auto* shop = ConfigService::Instance().ShopCfgList.GetOne(id)) shops.push_back(shop);
    }
    return shops;
}

ShopModel::Shops ShopModel::GetShopNameList(const std::vector<int>& shopTypes) const {
    Shops shops = GetShopNameList();
    // An empty list of types therefore gives no shops at all.
    std::erase_if(shops, [&](const auto* shop) { return std::ranges::count(shopTypes, shop->Type) == 0; });
    return shops;
}

ShopModel::Goods* ShopModel::GetShopItemList(int shopId) {
    // The pointer leads into the map. It survives the arrival of other shops, but a new list
    // changes the goods behind it and Clear ends it.
    if (const auto found = ShopItemInfoDic.find(shopId); found != ShopItemInfoDic.end()) return &found->second;
    Log::Error("商店id{0}不存在", shopId);
    return nullptr;
}

const Velmark::Core::Model::ShopItemCfg* ShopModel::GetShopItem(int shopId, int itemId) const {
    return ConfigService::Instance().ShopItemCfgList.Find(
        [=](const auto& row) { return row.ShopID == shopId && row.ItemID == itemId; });
}

const Velmark::Core::Model::ShopRefleshCfg* ShopModel::GetShopRefleshCfg() const {
    // After 4 refreshes the next is the 5th, which a row from 5 to 9 covers, both ends included.
    // Widened before the addition, so that the largest int can't overflow. The result is null when
    // no row covers it.
    const int64_t next = int64_t{DiamondRefreshTimes} + 1;
    return ConfigService::Instance().ShopRefreshCfg.Find(
        [=](const auto& row) { return row.LowerTimes <= next && next <= row.UpperTimes; });
}

void ShopModel::RefreshRedpoint() {
    if (DataAccess::systemOpenModel->IsSystemOpen(System::Shop, false)) return RefreshShopChipRedtip();
    // ShopChipRefresh isn't touched here and keeps its last state.
    RedTipManager::Instance().Notice(TipType::Shop, false);
}

void ShopModel::RefreshShopChipRedtip() {
    RedTipManager::Instance().Notice(TipType::ShopChipRefresh, FreeRefreshTimes > 0);
}

void ShopModel::GotoGuildShop() {
    constexpr int kQuestion = 300005;
    constexpr const char* kWasAsked = "Guild_GuildShopTips";
    if (LocalDataSave::Instance().GetIntData(kWasAsked) == 1) return;
    // Saved before the question opens, so it counts as asked whatever the player answers.
    LocalDataSave::Instance().SaveData(kWasAsked, 1);
    MsgCenter::ShowConfirm(kQuestion, {}, {}, [](const eng::Value&) { LinkNavigation::UILink(Link::GuildShop); });
}
