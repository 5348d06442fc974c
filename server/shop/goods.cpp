// The goods of all shops, buying them, and what only the debris shop does: refreshing and taking debris back.
#include <algorithm>
#include <array>

#include "config/config_service.h"
#include "engine/base/random.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/guild/guilds.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/shop/shop.pb.h"

using namespace Velmark;

namespace server {
namespace {

// Lists and sells the goods of the shops, with two ways of keeping count. The debris shop has a
// shelf of random offers for each player, and every offer counts its own purchases; other shops
// show rows straight from the config, with purchases counted by product in Purchases. ShelfOf
// replaces a shelf whose time is up, so listing, buying and refreshing reach the shelf through it.
// Restock starts the daily limits and refresh counts over.
constexpr int kDebrisShopType = 2, kDebrisShopId = 4;
constexpr int kDebrisOffers = 9;

// Shops that say which level their goods ask for. Elsewhere goods stay away until the player has it.
constexpr std::array kShopsThatNameLevels{1, 3, 5};

// The values are row ids in ShopConfCfgList, where ValueOf looks them up, so a row has to exist
// for each.
enum class ShopSetting { FreeRefreshes = 2, Refreshes = 3, Ticket = 5 };

int ValueOf(ShopSetting setting) {
    return ConfigService::Instance().ShopConfCfgList.GetOne(static_cast<int>(setting))->Value;
}

// Draws without putting back, so no product row appears twice on a shelf. With fewer products than
// kDebrisOffers the shelf is just shorter. The offers are new, so their purchase counts begin at
// 0.
void DrawOffers(DebrisShelf& shelf) {
    std::vector<int> products;
    for (const auto& row : ConfigService::Instance().ShopItemCfgList) {
        if (row.ShopID == kDebrisShopId) products.push_back(row.Id);
    }
    shelf.clear_offers();
    while (shelf.offers_size() < kDebrisOffers && !products.empty()) {
        const auto drawn = products.begin() + eng::Random::Shared().Range(0, static_cast<int>(products.size()));
        // The number goes on growing from shelf to shelf, so the same product drawn again gets a
        // different diff_id, and a request for the old offer no longer matches.
        shelf.set_last_diff_id(shelf.last_diff_id() + 1);
        DebrisShelf::Offer& offer = *shelf.add_offers();
        offer.set_product(*drawn);
        offer.set_diff_id(shelf.last_diff_id());
        products.erase(drawn);
    }
}

DebrisShelf& ShelfOf(Player& player) {
    DebrisShelf& shelf = player.Get<DebrisShelf>();
    const uint64_t now = player.server.now;
    // On a new shelf changes_at is 0, so the first call draws at once.
    if (now < shelf.changes_at()) return shelf;
    DrawOffers(shelf);
    // The shelf lasts until the nearest of 0, 12 and 18 o'clock. Drawn at 13:00, it changes at
    // 18:00.
    shelf.set_changes_at(std::min({NextTime(now, 0), NextTime(now, 12), NextTime(now, 18)}));
    return shelf;
}

void SendGoods(Player& player, int shopType) {
    const auto& tables = ConfigService::Instance();
    const DebrisShelf& shelf = ShelfOf(player);
    SC_SHOP_ITEM_LIST list;
    list.set_shop_type(shopType);
    list.set_refresh_times(shelf.refreshes());
    // This is the number of free refreshes left, while the fields around it give the number used.
    // They describe the debris shelf whatever shop type was asked for.
    list.set_free_refresh_times(ValueOf(ShopSetting::FreeRefreshes) - shelf.free_refreshes());
    list.set_diamond_refresh_times(shelf.paid_refreshes());
    list.set_refresh_ts(shelf.changes_at());
    const auto add = [&](const Core::Model::ShopItemCfg& row, int diffId, int bought) {
        ShopItemInfo& info = *list.add_items();
        info.set_product_id(row.Id);
        info.set_diff_id(diffId);
        info.set_item_buyed_times(bought);
        info.set_item_buyed_limit(row.LimitPerBuy);
        info.set_item_level_limit(row.LimitLevel);
        info.set_item_guild_level_limit(row.LimitGuildLevel);
    };
    if (shopType == kDebrisShopType) {
        for (const DebrisShelf::Offer& offer : shelf.offers()) {
            // Offers are stored with the player, so a product may have left the table since it was
            // drawn; such an offer is left out.
            if (const auto* row = tables.ShopItemCfgList.GetOne(offer.product()))
                add(*row, offer.diff_id(), offer.bought());
        }
    } else {
        const auto& bought = player.Get<Purchases>().by_product();
        for (const auto& row : tables.ShopItemCfgList) {
            if (tables.ShopCfgList.GetOne(row.ShopID)->Type != shopType) continue;
            // Goods above the player's level are hidden here, except in the shops that show the
            // level instead.
            if (OwnCard(player).level() < row.LimitLevel && !std::ranges::count(kShopsThatNameLevels, row.ShopID))
                continue;
            // The diff id is 0 because just the debris shelf tells offers apart by it.
            add(row, 0, bought.contains(row.Id) ? bought.at(row.Id) : 0);
        }
    }
    player.Send(list);
}

void ListGoods(Player& player, const CS_SHOP_ITEM_LIST& request) {
    SendGoods(player, request.shop_type());
}

// Answers how many of it the player has bought with this purchase.
int CountPurchase(Player& player, const Core::Model::ShopItemCfg& row, const CS_SHOP_BUY_ITEM& request) {
    // A product not bought before starts from 0 in the map.
    if (row.ShopID != kDebrisShopId)
        return (*player.Get<Purchases>().mutable_by_product())[row.Id] += request.buy_num();
    for (DebrisShelf::Offer& offer : *ShelfOf(player).mutable_offers()) {
        // Both ids have to match. An offer from a shelf that has changed since the client listed
        // it finds nothing and ends in the refusal below.
        if (offer.product() != row.Id || offer.diff_id() != request.diff_id()) continue;
        offer.set_bought(offer.bought() + request.buy_num());
        return offer.bought();
    }
    throw Refusal{ErrorCode::EcShopItemLack};
}

void BuyGoods(Player& player, const CS_SHOP_BUY_ITEM& request) {
    constexpr int kMostAtOnce = 99999;
    const auto* row = ConfigService::Instance().ShopItemCfgList.GetOne(request.product_id());
    const int count = request.buy_num();
    // A count below 1 would make the price and the goods zero or negative.
    if (!row || count < 1 || count > kMostAtOnce) throw Refusal{ErrorCode::EcParamError};
    if (OwnCard(player).level() < row->LimitLevel) throw Refusal{ErrorCode::EcShopLimitByLevel};
    if (DepotLevelOf(player) < row->LimitGuildLevel) throw Refusal{ErrorCode::EcShopLimitByGuildLevel};
    const int times = CountPurchase(player, *row, request);
    // The times already include this purchase, hence > and not >=. With a limit of 5 and 3 bought
    // before, buying 2 more gives 5 and passes, while 3 more gives 6 and is refused. A LimitType
    // of 0 means no limit, though the purchases are still counted.
    if (row->LimitType != 0 && times > row->LimitPerBuy) throw Refusal{ErrorCode::EcShopItemLack};
    Take(player, row->CurrencyType, row->Price * count);
    Reward(player, FuncType::Shop, {Thing(static_cast<ThingType>(row->TypeID), row->ItemID, row->ItemCount * count)});

    // The bought number is not passed on, so buying 10 at once counts for the task like buying 1.
    CountForTask(player, DailyTaskConditionType::DailyTaskCondBuyItem);
    SC_SHOP_BUY_ITEM reply;
    reply.set_product_id(row->Id);
    reply.set_diff_id(request.diff_id());
    reply.set_buy_num(count);
    reply.set_item_buyed_times(times);
    player.Send(reply);
}

void RefreshShelf(Player& player, const CS_SHOP_REFRESH& request) {
    DebrisShelf& shelf = ShelfOf(player);
    // This limit covers paid, free and ticket refreshes together; the paid and free ones have
    // their own counts besides.
    if (shelf.refreshes() >= ValueOf(ShopSetting::Refreshes)) throw Refusal{ErrorCode::EcShopRefreshTimesLimited};
    shelf.set_refreshes(shelf.refreshes() + 1);
    if (request.is_fee()) {
        shelf.set_paid_refreshes(shelf.paid_refreshes() + 1);
        // The count already includes this refresh. With bands up to 3 and up to 10, the fourth
        // paid refresh pays the price of the second band, and the eleventh finds no band and is
        // refused.
        const auto* band = ConfigService::Instance().ShopRefreshCfg.Find(
            [&](const auto& row) { return shelf.paid_refreshes() <= row.UpperTimes; });
        if (!band) throw Refusal{ErrorCode::EcShopRefreshTimesLimited};
        Take(player, band->Currency, band->Price);
    } else if (shelf.free_refreshes() < ValueOf(ShopSetting::FreeRefreshes)) {
        shelf.set_free_refreshes(shelf.free_refreshes() + 1);
    } else {
        // Once the free refreshes are used up, a request without a fee costs one ticket.
        Take(player, ValueOf(ShopSetting::Ticket), 1);
    }
    // Leaves changes_at alone, so a refresh by hand does not put off the next timed change.
    DrawOffers(shelf);
    SendGoods(player, kDebrisShopType);
    player.Send(SC_SHOP_REFRESH());
}

void SellDebris(Player& player, const CS_SHOP_SEL_ITEMS& request) {
    Items coins;
    for (const ShopSelItemsInfo& sold : request.items()) {
        const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(sold.item_id());
        if (!row || row->Type != static_cast<int>(ThingType::Debris) || sold.item_num() < 1)
            throw Refusal{ErrorCode::EcPropCannotsell};
        Take(player, row->Id, sold.item_num());
        // The product is worked out in 64 bits and capped so that the sum over the whole request
        // still fits an int. With two entries each is capped at 1073741823, together 2147483646.
        // The divisor is at least 1, as the loop runs for existing entries.
        const auto price = std::min<int64_t>(int64_t{row->Price} * sold.item_num(), INT32_MAX / request.items_size());
        Add(coins, {Thing(ThingType::Currency, row->SoldCoin, static_cast<int>(price))});
    }
    Give(player, coins);
    player.Send(SC_SHOP_SEL_ITEMS());
}

const Answers s_GoodsAnswers{&ListGoods, &BuyGoods, &RefreshShelf, &SellDebris};

void Restock(Player& player) {
    constexpr int kLimitedByDay = 1;
    for (const auto& row : ConfigService::Instance().ShopItemCfgList) {
        // Counts under other kinds of limit are kept from day to day.
        if (row.LimitType == kLimitedByDay) player.Get<Purchases>().mutable_by_product()->erase(row.Id);
    }
    DebrisShelf& shelf = player.Get<DebrisShelf>();
    // The offers and their purchase counts stay; SendGoods below replaces them if their time is
    // up.
    shelf.clear_refreshes();
    shelf.clear_free_refreshes();
    shelf.clear_paid_refreshes();
    if (player.playing) SendGoods(player, kDebrisShopType);
}
const Schedule s_Restock = Schedule::EachDay(&Restock);

}  // namespace
}  // namespace server
