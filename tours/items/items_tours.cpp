/*
 * Plays scripted visits to the backpack, the item details, the wardrobe and the exchange pop-up,
 * and checks what the screen shows after each action. Every tour is one chain in which a step
 * starts from the screen the step before left, so steps can't be reordered freely. What the player
 * should own from the start is given to the server before Begin; what is given later has to be
 * awaited in the client. Expected numbers depend on the starting account and the configuration.
 */
#include "game/items/exchange_item_pop.h"
#include "game/items/item_equip_manager.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tours/items/bag.h"
#include "tours/tour.h"

namespace {

// Positions count from 1 but rows from 0, so position 4 taps row 3. BtnRole must be within reach,
// so call it from the main screen.
Tour& OpenWardrobe(Tour& tour, int position) {
    return tour.Tap("BtnRole").Tap("EquipTab").Tap(RowOf("RoleList", position - 1));
}

// Her own bag holds only the hat of it.
Tour& BeginWithTheStarsSuit(Tour& tour) {
    // Given before Begin, so unlike the hats in TooGoodPiece they need no Await.
    for (const int piece : {200302, 200303, 200304, 200305})
        server::Give(tour.Me(), {server::Thing(ThingType::Equip, piece, 1)});
    return tour.Begin();
}

}  // namespace

TOUR(Backpack) {
    tour.Begin().Tap("BackpackBtn").Stop("BackpackUI");
    ChooseThing(tour, 160001).Expect("DetailPage", "黄金手册").Tap("SaleBtn");
    // The price here and the 12 left after the sale both follow from the amount that one Plus
    // sets.
    tour.Tap("Plus").Expect("MoneyConsume", "800").Stop("ItemSellUI");
    tour.Tap("ConfirmBtn").Expect("RewardsUI").BackTo("BackpackUI").Expect("DetailPage/itemNum", "12");

    ChooseThing(tour, 160022).Tap("FunctionBtn1").Stop("PropsBatchUI");
    tour.Tap("ConfirmBtn").Expect("RewardsUI").Stop("Opened").BackTo("BackpackUI");

    ChooseThing(tour, 160023).Tap("FunctionBtn1").Tap(RowOf("ItemChooseList/ItemList", 1)).Stop("GiftBoxSelectUI");
    tour.Tap("ConfirmBtn").ExpectNo("GiftBoxSelectUI").Wait(3).AwaitAnswers().BackTo("BackpackUI");

    tour.Tap("TabNav/Equip").Stop("BackpackEquipment").Tap("TabNav/Fragment");
    ChooseThing(tour, 303101).Stop("BackpackDebris").Tap("FunctionBtn2").Tap(Saying("确定"));
    tour.Wait(3).AwaitAnswers().Stop("Composed").Back().Expect("RoleDisplayPop", "罗桉").BackTo("BackpackUI");
    tour.Tap("TabNav/Equip").Tap("FunctionBtn1").Expect("RolesUI").Back().Expect("BackpackUI");
}

TOUR(EmptyBackpack) {
    // Whatever the jump in level brings up must be gone before BackpackBtn is tapped.
    tour.BeginNew().Command("setlevel 20").BackTo("MainUI").Tap("BackpackBtn").Tap("TabNav/Fragment");
    tour.Expect("DetailBgEmpty").Stop("BackpackEmpty");
}

TOUR(Details) {
    tour.Begin().Tap("BackpackBtn").Tap("TabNav/Equip").Tap("ItemDetailInfo").Stop("EquipmentDetail");
    // One Back for the preview and one for the details; ExpectNo proves that both have closed.
    tour.Tap("EpMaxLv").Stop("AttrsDetailPreviewUI2").Back().Back().ExpectNo("ItemDetailUI");

    tour.Tap("resIcon").Expect("ItemDetailUI", "银币").Stop("ItemDetailUI");
    tour.Tap("SourceTab").Stop("Sources");
    tour.Tap(RowWith("SourceList", "主线关卡") / "GotoBtn").ExpectNo("ItemDetailUI").Expect("FightBeforePop");
    tour.Stop("StageFromSource").Back();
    tour.Tap("resIcon").Tap("SourceTab").Tap(RowWith("SourceList", "挂机营业") / "GotoBtn").Expect("MainUI");
}

TOUR(Dressing) {
    OpenWardrobe(BeginWithTheStarsSuit(tour), 4).Stop("Page_Equips");
    tour.Tap("EquipNav/Slot3").Expect("EpEmpty").Stop("EquipsListUI");
    tour.Tap(RowWith("ItemsGrids", "软底鞋") / "EquipBtn")
        .Expect("EquipsSuitsUI", "练习室")
        .Wait(1)
        .Stop("EquipsSuitsUI");
    tour.Back().Expect("EquipBaseInfo", "软底鞋");

    // Row 0 gets the four given pieces and the hat, which together make the suit named here.
    tour.Tap(RowOf("RoleList", 0)).Tap("StrenAllBtn").Expect("EquipsSuitsUI", "大明星").Wait(1).Stop("WholeSuit");
    tour.Back().Tap("EquipAttrInfo/HelpInfoBtn").Expect("HelpUI", "套装加成").Back();
    tour.Tap("EquipChangeBtn").Expect("ItemsGrids", "穿戴中").Back();
}

TOUR(TooGoodPiece) {
    constexpr int kHat = 200101, kHatForLevel20 = 200201;
    tour.BeginNew().Command("setlevel 13").BackTo("MainUI");
    for (const int hat : {kHat, kHatForLevel20})
        server::Give(tour.Me(), {server::Thing(ThingType::Equip, hat, 1)});
    // Without this wait the button could be tapped before the client knows the better hat, and the
    // tour would prove nothing.
    tour.Await("the hats", [] { return ItemEquipManager::Instance().GetItems().size() == 2; });
    // At level 13 the first tap puts on the lesser hat, and the one for level 20 must not light
    // the red point.
    OpenWardrobe(tour, 1).Tap("StrenAllBtn").Expect("EquipBaseInfo", "练习室").ExpectNo("EquipNav/Slot1/Redpoint");
    // With nothing left to put on, the second tap offers strengthening instead.
    tour.Tap("StrenAllBtn").Expect("EquipsUpgradePreviewUI").Back().Stop("TooGoodPiece");
}

TOUR(Strengthening) {
    OpenWardrobe(BeginWithTheStarsSuit(tour), 1).Tap("StrenBtn").Stop("EquipStrenPreviewUI");
    // A normal step adds one level, 12 to 13; the fast one goes on to the current limit, 32, where
    // the next normal step only brings a toast.
    tour.Touch("NormalStrenBtn").Expect("PowGrowUI").Expect("LvCur", "13").Tap("FastStrenBtn").Expect("LvCur", "32");
    tour.Tap("NormalStrenBtn").Expect("ToastTop", "已达当前最大强化等级").Back();

    tour.Tap("StrenAllBtn").Expect("EquipsSuitsUI").Back().Tap("StrenAllBtn").Wait(3).Stop("EquipsUpgradePreviewUI");
    tour.Tap("ConfirmBtn").Wait(0.1).StopNow("Strengthened").Wait(4).Stop("StrongWardrobe");
}

TOUR(RefusedEquipment) {
    OpenWardrobe(tour.Begin(), 1).Server().Refuse<Velmark::CS_EQUIP_POS_DRESS>(ErrorCode::EcParamError);
    tour.Tap("StrenAllBtn").Expect(Saying("装备失败")).ExpectNo("EquipsSuitsUI").Expect("EquipBaseInfo", "夜行人");
    // A refusal holds for one request: the first try leaves level 12, the second reaches 13.
    tour.Server().Refuse<Velmark::CS_EQUIP_POS_INTENSIFY>(ErrorCode::EcParamError);
    tour.Tap("StrenBtn").Tap("NormalStrenBtn").Expect(Saying("装备强化失败")).Expect("LvCur", "12");
    tour.Tap("NormalStrenBtn").Expect("LvCur", "13");
}

TOUR(Exchange) {
    tour.Begin();
    ExchangeItemPop::OpenUI(100);
    tour.Expect("Offers", "5折").Stop("ExchangeItemPop");
    tour.Tap("exchangeButton")
        .Expect("ConfirmTop", "确定消耗150钻石兑换？（每日第一次兑换精选券享5折优惠）")
        .Tap("ConfirmTop/ConfirmBtn");
    // The half price, 150 of 300, holds for the first exchange of a day, so it is gone after this
    // one and back just past midnight.
    tour.Expect("RewardsUI").Wait(0.5).Back().Expect("Offers", "300").PassTimeTo(0, 1).Expect("Offers", "150");
}
