/*
 * Checks selling, using and composing from the backpack, and the pop-up that exchanges currency
 * for tickets. The backpack tests act by taps against a simulated server and then look at the
 * owned counts. The exchange tests have no such server: they feed hand-made shop messages to the
 * client and check what it sends and shows.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/items/backpack_ui.h"
#include "game/items/exchange_item_pop.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

// Opens the backpack with that thing chosen.
void ChooseInBackpack(TestClient& client, const char* tab, int id) {
    client.Open("BackpackUI").Tap(tab);
    auto* grid = client.Form<BackpackUI>("BackpackUI")->FindComponent<BackpackGridView>("Grids");
    const auto found = std::ranges::find(grid->Entries(), id, &BagItemBase::ID);
    // A fatal assertion may stand only in a function returning void, and it leaves just this
    // helper, not the calling test.
    ASSERT_NE(found, grid->Entries().end());
    grid->JumpTo(static_cast<int>(found - grid->Entries().begin()), Alignment::Middle);
    client.Wait(0.1);
}

int OwnedOf(int id) {
    return ItemPropManager::Instance().GetItemCount(id);
}

SC_SHOP_ITEM_LIST TicketOffers(int halfPriceBought, int tensBought) {
    SC_SHOP_ITEM_LIST list;
    list.set_shop_type(100);
    // Columns are product, times bought and limit. A limit of 0 means unlimited: 100002, bought 7
    // times, still ranks before a sold-out offer. The rows are out of display order on purpose of
    // the sorting check, with the half-price offer last.
    const int offers[][3] = {{100002, 7, 0}, {100003, tensBought, 2}, {100004, 0, 3}, {100001, halfPriceBought, 1}};
    for (const auto& [product, bought, limit] : offers) {
        ShopItemInfo& goods = *list.add_items();
        goods.set_product_id(product);
        goods.set_item_buyed_times(bought);
        goods.set_item_buyed_limit(limit);
    }
    return list;
}

}  // namespace

TEST(BackpackUI, SellsAllAndShowsWhatMovesUp) {
    OnlineClient client;
    // The player starts with silver, so the proceeds are checked as a difference.
    const int silver = OwnedOf(3);
    ChooseInBackpack(client, "Prop", 160002);
    client.Tap("SaleBtn").Wait(0.5).Tap("Max");
    EXPECT_EQ(client.Text("MoneyConsume"), "2000");
    client.Tap("ConfirmBtn").Wait(0.5);
    EXPECT_EQ(OwnedOf(160002), 0);
    EXPECT_EQ(OwnedOf(3), silver + 2000);
    const auto* shown = client.Form<BackpackUI>("BackpackUI")->FindComponent<ItemToggle>("ItemDetailInfo");
    // The sold entry leaves the grid, so the detail panel must move to something still owned.
    EXPECT_TRUE(shown->ID != 160002 && OwnedOf(shown->ID) > 0);
}

TEST(BackpackUI, DoesNotSellWhatHasGoneMeanwhile) {
    OnlineClient client;
    ChooseInBackpack(client, "Equip", 200301);
    client.Tap("SaleBtn").Wait(0.5);
    // The piece goes while the sale window is open. Confirming must then close the window without
    // sending a sale.
    server::TakeEquip(client.server.PlayerOf("32"), 218);
    client.Wait(0.1).Tap("ConfirmBtn").Wait(0.5);
    EXPECT_FALSE(client.Shows("ItemSellUI"));
    EXPECT_FALSE(client.server.Take(CS_SEL_PROP::descriptor()));
}

TEST(BackpackUI, OpensAGiftBoxOnlyWithAChoice) {
    OnlineClient client;
    ChooseInBackpack(client, "Prop", 160023);
    client.Tap("FunctionBtn1").Wait(0.5).Tap("ConfirmBtn").Wait(0.5);
    EXPECT_EQ(OwnedOf(160023), 1);
    client.Tap("FunctionBtn1").Wait(0.5).Tap("GiftChoice2").Tap("ConfirmBtn").Wait(0.5);
    // Choices are named from 0 but sent from 1, so GiftChoice2 travels as 3.
    EXPECT_EQ(client.Sent<CS_USE_PROP>().param(), 3);
    EXPECT_EQ(OwnedOf(160023), 0);
}

TEST(BackpackUI, ComposesOnlyWhatIsMissingAndComplete) {
    OnlineClient client;
    server::Give(client.server.PlayerOf("32"), {server::Thing(ThingType::Debris, 303101, 20)});
    const auto isMarked = [] { return RedTipManager::Instance().IsActiveTip(TipType::FragmentItem, 303101); };
    // The two refused attempts come first, so the mark on 303101 can be seen to outlast them and
    // to go out once that card is composed.
    const std::pair<int, const char*> cases[] = {
        {306001, "当前已拥有该角色，无法合成"}, {307002, "当前数量不足以合成"}, {303101, ""}};
    for (const auto& [debris, toast] : cases) {
        // Lets the toast of the previous case disappear; the last case expects an empty text.
        client.Wait(3);
        EXPECT_TRUE(isMarked());
        ChooseInBackpack(client, "Fragment", debris);
        client.Tap("FunctionBtn2").Wait(0.5).Tap("ConfirmBtn");
        EXPECT_EQ(client.Text("ToastTop"), toast);
    }
    client.Wait(0.5);
    EXPECT_TRUE(ItemsTool::IsItemExist(static_cast<int>(ThingType::Rolecard), 3101));
    EXPECT_FALSE(isMarked());
}

TEST(ExchangeItemPop, HidesPlainOffersBehindTheHalfPrice) {
    TestClient client;
    const auto order = [&](int halfPriceBought, int tensBought) {
        client.Receive(TicketOffers(halfPriceBought, tensBought));
        std::vector<int> ids;
        for (const ExchangeInfo& offer : ExchangeItemPop::Offers(DataAccess::shopModel->ShopItemInfoDic[100]))
            ids.push_back(offer.cfgId % 10);
        return ids;
    };
    // While the half price can still be bought, 100002 and 100004 are hidden. Once it is used up
    // it drops out and they appear. 100003, bought 2 of 2 times, then moves to the end instead of
    // vanishing.
    EXPECT_EQ(order(0, 0), (std::vector{1, 3}));
    EXPECT_EQ(order(1, 0), (std::vector{4, 3, 2}));
    EXPECT_EQ(order(1, 2), (std::vector{4, 2, 3}));
}

TEST(ExchangeItemPop, BuysWithJustEnoughAndThenShowsTheOtherOffers) {
    TestClient client;
    NTF_PROP_LIST props;
    *props.add_items()->mutable_base() = server::Thing(ThingType::Currency, 2, 150);
    client.Receive(props).Open("ExchangeItemPop");
    // Choosing the wanted item is what sends the list request, so the offers are received after
    // it.
    client.Form<ExchangeItemPop>("ExchangeItemPop")->SetResUI(ItemPropManager::Instance().GetCurrencyItem(11));
    EXPECT_EQ(client.Sent<CS_SHOP_ITEM_LIST>().shop_type(), 100);
    client.Receive(TicketOffers(0, 0)).Wait(0.5);
    EXPECT_EQ(client.Text("discountText"), "5折");

    // The path names a row, not a product: after the purchase the same path leads to the offer
    // that has moved up, which 150 does not pay for.
    const std::string first = "ExchangeItemPop/PopFrame/List/Offers/ExchangeInfoItem0/exchangeButton";
    client.Tap(first).Wait(0.5).Tap("ConfirmBtn");
    EXPECT_EQ(client.Sent<CS_SHOP_BUY_ITEM>().product_id(), 100001);
    SC_SHOP_BUY_ITEM bought;
    bought.set_product_id(100001);
    bought.set_item_buyed_times(1);
    client.Receive(bought).Wait(3).Tap(first);
    EXPECT_EQ(client.Text("ToastTop"), "星运不足");
    EXPECT_TRUE(client.Shows("ExchangeInfoItem1/discountPanel"));
    EXPECT_FALSE(client.Shows("ExchangeInfoItem2/discountPanel"));  // the full price
}
