// The goods of the shops as the table has them, and buying them.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/items/items.h"
#include "server/shop/shop.pb.h"

using namespace Velmark;

namespace server {
namespace {

int TimesBought(Player& player, int productId) {
    const auto& bought = player.Get<Purchases>().by_product();
    return bought.contains(productId) ? bought.at(productId) : 0;
}

void ListGoods(Player& player, const CS_SHOP_ITEM_LIST& request) {
    SC_SHOP_ITEM_LIST reply;
    reply.set_shop_type(request.shop_type());
    for (const auto& row : ConfigService::Instance().ShopItemCfgList) {
        const auto* shop = ConfigService::Instance().ShopCfgList.GetOne(row.ShopID);
        if (!shop || shop->Type != request.shop_type()) continue;
        ShopItemInfo& info = *reply.add_items();
        info.set_product_id(row.Id);
        info.set_item_buyed_times(TimesBought(player, row.Id));
        info.set_item_buyed_limit(row.LimitPerBuy);
        info.set_item_level_limit(row.LimitLevel);
    }
    player.Send(reply);
}

void BuyGoods(Player& player, const CS_SHOP_BUY_ITEM& request) {
    constexpr int kMostAtOnce = 999;
    const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(request.product_id());
    const int count = request.buy_num();
    if (!row || count < 1 || count > kMostAtOnce) throw Refusal{ErrorCode::EcParamError};
    const int times = TimesBought(player, row->Id) + count;
    if (row->LimitType != 0 && times > row->LimitPerBuy) throw Refusal{ErrorCode::EcShopItemLack};
    (*player.Get<Purchases>().mutable_by_product())[row->Id] = times;
    Take(player, row->CurrencyType, row->Price * count);
    Reward(player, FuncType::Shop, {Thing(static_cast<ThingType>(row->TypeID), row->ItemID, row->ItemCount * count)});

    SC_SHOP_BUY_ITEM reply;
    reply.set_product_id(row->Id);
    reply.set_diff_id(request.diff_id());
    reply.set_buy_num(count);
    reply.set_item_buyed_times(times);
    player.Send(reply);
}

const Answers s_GoodsAnswers{&ListGoods, &BuyGoods};

void Restock(Player& player) {
    constexpr int kLimitedByDay = 1;
    for (const auto& row : ConfigService::Instance().ShopItemCfgList) {
        if (row.LimitType == kLimitedByDay) player.Get<Purchases>().mutable_by_product()->erase(row.Id);
    }
}
const Schedule s_Restock = Schedule::EachDay(&Restock);

}  // namespace
}  // namespace server
