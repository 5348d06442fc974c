/*
 * Plays the shops: buying with a daily limit, goods locked by level, offers that can be refreshed,
 * and selling debris. Prices, limits and counts on the screen are followed from step to step, and
 * where the screen could mislead, the amount is read from the server's data with Await. Tours give
 * the player what they need beforehand, and move the clock to see limits and offers renewed.
 */
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tours/tour.h"

TOUR(Buying) {
    tour.Begin().Tap("Btn_Shop1").Expect("LimitValueText", "10/10").Stop("ShopUI");
    // Starts at one, so two taps on Plus make three pieces at 2000 each. The limit then falls from
    // 10 to 7.
    tour.Tap("Plus").Tap("Plus").Expect("BasicShopDetailPage/MoneyConsume", "6000").Tap("BuyBtn");
    tour.Expect("RewardsUI").Wait(0.5).BackTo("ShopUI").Expect("LimitValueText", "7/10");
    tour.Expect(RowOf("BasicShopItemsGrids", 0), "限购7");

    tour.Tap(RowWith("BasicShopItemsGrids", "一盒名片")).Expect("BasicShopDetailPage/MoneyConsume", "900");
    tour.Server().Refuse<Velmark::CS_SHOP_BUY_ITEM>(ErrorCode::EcShopTimeNotValid);
    // The first tap is refused. Its answer is awaited before ExpectNo, which would otherwise pass
    // merely because nothing had arrived yet; the second tap buys.
    tour.Tap("BuyBtn")
        .Wait(1)
        .AwaitAnswers()
        .ExpectNo("RewardsUI")
        .Tap("BuyBtn")
        .Expect("RewardsUI")
        .Wait(0.5)
        .BackTo("ShopUI");
    // Proves that the refused try delivered nothing: two boxes would have given twenty.
    tour.Await("ten more cards", [&] { return server::CountOf(tour.Me(), 10) == 33; });

    tour.Tap(RowWith("BasicShopItemsGrids", "40级可购买")).ExpectNo("BuyBtn").Stop("LockedGoods");
    tour.Tap(Saying("协会商店")).Expect("AssociateLevel", "2").Expect(Saying("商铺3级出售")).Stop("GuildShop");
    tour.Tap(Saying("咖位商店")).Tap(RowWith("BasicShopItemsGrids", "公司铜牌")).Expect("Limit", "永久限购");
    // Purchases in between leave this limit at 7; only the new day restores it.
    tour.Tap(Saying("杂货铺")).Expect("LimitValueText", "7/10").PassTimeTo(0, 1).Expect("LimitValueText", "10/10");
}

TOUR(ShopOfStarVideos) {  // comes with them, at level 14
    tour.BeginNew().Command("setlevel 13").BackTo("MainUI").Tap("Btn_Shop1");
    // Level 13 is the last one without the shop, so the two visits pin down the limit from both
    // sides.
    tour.Expect("BuyBtn").Expect(Saying("碎片商店")).ExpectNo(Saying("星光小铺"));
    tour.Back().Command("setlevel 14").BackTo("MainUI").Tap("Btn_Shop1").Tap(Saying("星光小铺")).Expect("BuyBtn");
}

TOUR(DebrisOffers) {
    server::Give(tour.Me(), {server::Thing(ThingType::Currency, 9, 100)});
    tour.Begin().Tap("Btn_Shop1").Tap(RowWith("BasicShopItemsGrids", "刷新券")).Tap("BuyBtn");
    tour.Expect("RewardsUI").Wait(0.5).BackTo("ShopUI");
    tour.Tap(Saying("碎片商店")).Expect("refreshInfoText", "免费").Expect("refreshCardText", "x1");
    tour.Tap(RowOf("DebrisShopItemsGrids", 1) / "BuyBtn").Tap(Saying("确定")).Expect("RewardsUI").Wait(0.5);
    tour.BackTo("ShopUI").Expect(RowOf("DebrisShopItemsGrids", 1), "售罄").Stop("DebrisShop");

    for (const char* count : {"1/10", "2/10", "3/10", "4/10"}) {  // three free ones and the ticket
        tour.Wait(1).Tap("RefreshBtn");
        // The question comes only while certain goods are unsold, and the offers change with each
        // refresh, so it is answered only when it appears.
        if (tour.Shows(Saying("还没购买"))) tour.Tap(Saying("确定"));
        tour.Expect("refreshTimesText", count);
    }
    tour.Expect("refreshCardText", "x0").Expect("refreshInfoText", "20").Wait(1).Tap("RefreshBtn");
    if (tour.Shows(Saying("还没购买"))) tour.Tap(Saying("确定"));
    // With the free refreshes and the ticket used up, the fifth costs diamonds and asks once more.
    tour.Expect(Saying("确定消耗20钻石"))
        .Tap(tours::Target("ConfirmTop") / Saying("确定"))
        .Expect("refreshTimesText", "5/10");
    // At noon the countdown runs out. A few seconds later it must show a new time instead of
    // staying at zero.
    tour.PassTimeTo(12)
        .Expect("refreshTimeText", "00:00:00")
        .Wait(3)
        .ExpectNo(Saying("00:00:00"))
        .Stop("DebrisRefreshed");
}

TOUR(SellingDebris) {
    tour.Begin().Tap("Btn_Shop1").Tap(Saying("碎片商店")).Tap("SellBtn");
    tour.Tap("ShopChipSellPop/SellBtn").Expect(Saying("未选择名片碎片"));
    tour.Tap("ChooseToggleN").Expect("SelectNumTxt", "43");
    // Leaving out this one takes 20 off the 43 chosen.
    tour.Tap(RowWith("ItemGridsPool", "罗桉") / "ChooseToggle").Expect("SelectNumTxt", "23");
    // A tap on the middle of the slider halves the amount: of 10 pieces 5 are sold, so the sum
    // falls from 23 to 18 and 5 remain, as checked below.
    tour.Tap(RowWith("ItemGridsPool", "季风") / "slider").Expect("SelectNumTxt", "18").Stop("ShopChipSellPop");
    tour.Tap("ShopChipSellPop/SellBtn").Expect(Saying("出售成功")).Expect("ChipNoneSelectTextObject");
    tour.Expect(RowWith("ItemGridsPool", "季风"), "当前数量:5");
    tour.Tap(RowWith("ItemGridsPool", "裴时忆") / "ChooseToggle").Wait(1).Tap("ShopChipSellPop/SellBtn");
    tour.Expect(Saying(" SSR+ 名片碎片")).Tap(Saying("确定"));
    // 18 plain pieces at 50 and 3 rare ones at 1000 on top of 2400 make 6300.
    tour.Await("the price", [&] { return server::CountOf(tour.Me(), 12) == 2400 + 18 * 50 + 3 * 1000; });
}
