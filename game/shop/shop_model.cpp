#include "game/shop/shop_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"

void ShopModel::InitAddTocHandler() {
    AddTocHandler<&ShopModel::SC_SHOP_ITEM_LIST>();
    AddTocHandler<&ShopModel::SC_SHOP_BUY_ITEM>();
}

void ShopModel::Clear() {
    ShopItemInfoDic.clear();
    ShopBuyInfo = nullptr;
}

ShopModel::Goods* ShopModel::GetShopItemList(int shopId) {
    if (const auto found = ShopItemInfoDic.find(shopId); found != ShopItemInfoDic.end()) return &found->second;
    Log::Error("商店id{0}不存在", shopId);
    return nullptr;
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

// The two kinds of the shop screen stand side by side; any other takes the place of all.
void ShopModel::DropGoods(int shopType) {
    constexpr int kBasicShops = 1, kDebrisShop = 2;
    if (shopType != kBasicShops && shopType != kDebrisShop) return ShopItemInfoDic.clear();
    for (auto& [id, goods] : ShopItemInfoDic) {
        const auto* shop = ConfigService::Instance().ShopCfgList.GetOne(id);
        if (shop && shop->Type == shopType) goods.clear();
    }
}

void ShopModel::SC_SHOP_ITEM_LIST(const Velmark::SC_SHOP_ITEM_LIST& message) {
    if (message.items().empty()) Log::Error("商品下发为空");
    DropGoods(message.shop_type());
    for (const Velmark::ShopItemInfo& item : message.items()) {
        const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(item.product_id());
        if (!row) {
            Log::Error("配置不包含此商品：{0}", item.product_id());
            continue;
        }
        Goods& goods = ShopItemInfoDic[row->ShopID];
        const auto same = std::ranges::find(goods, item.product_id(), &Velmark::ShopItemInfo::product_id);
        (same == goods.end() ? goods.emplace_back() : *same) = std::make_shared<Velmark::ShopItemInfo>(item);
    }
    EventManager::Send(EventConstants::ShopItemListUpdate, message.shop_type());
}

void ShopModel::SC_SHOP_BUY_ITEM(const Velmark::SC_SHOP_BUY_ITEM& message) {
    ShopBuyInfo = std::make_shared<Velmark::SC_SHOP_BUY_ITEM>(message);
    if (message.result() != 0) return MsgCenter::ShowToast("购买失败");
    MsgCenter::ShowToast("购买成功");
    EventManager::Send(EventConstants::ShopItemBuyUpdate);
}
