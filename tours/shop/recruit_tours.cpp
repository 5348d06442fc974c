/*
 * Plays the drawing of cards from the special pool and from the street's pool: free and paid
 * draws, daily counts, the reward box, running out of tickets and a refusal by the server. A draw
 * always ends in OpenTheFile, which opens the file and sees the results through. The counts run on
 * from draw to draw, so one more draw in the middle changes the numbers expected after it.
 */
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tours/tour.h"

// From the file to the last print.
static Tour& OpenTheFile(Tour& tour, int draws) {
    tour.Tap("EffectOpenBtn").Expect("RecruitResultUI");
    while (tour.Shows("RoleDisplayPop"))
        tour.Wait(2.5).TapAt({0.5f, 0.1f});
    // Rows count from 0, so ten draws wait for row 9. The number has to match the draw: a smaller
    // one would go on before the last print is there.
    return tour.Expect(RowOf("Results", draws - 1) / "Print").Expect("RecruitTenBtn");
}

TOUR(RecruitingCards) {
    // These help to pay for the two tens below, while the third must end in 精选券不足. With a larger
    // gift the shortage might not come.
    server::Give(tour.Me(), {server::Thing(ThingType::Currency, 11, 20)});
    tour.Begin().Tap("Btn_RecruitCards").Expect("SpecialPool", "免费").Stop("RecruitCardsUI");
    tour.Tap("PreviewBtn").Expect(RowOf("ItemGridsPool", 0), "钟晚吟").Stop("RecruitPreviewPop");
    tour.Tap(RowOf("RecruitPreviewPop/TabNav", 3)).Tap(RowWith("ItemGridsPool", "陆开川")).Expect("CardDetailUI");
    tour.BackTo("RecruitCardsUI").Tap("BoxBtn").Expect(Saying("再选拔20次")).BackTo("RecruitCardsUI");

    tour.Touch("SpecialOneBtn").Wait(0.7).StopNow("Knock").Expect("EffectOpenBtn").Wait(0.5).Stop("File");
    OpenTheFile(tour, 1).Expect("Results", "方晴晴").Stop("OneCard").Tap("CloseBtn_");
    // The free draw counts too, and it starts the wait of nearly 16 hours for the next one.
    tour.Expect("SpecialPool/OneTimeTxt", "15:59:").Expect("CountTipTxt", "1/200");

    OpenTheFile(tour.Tap("SpecialTenBtn"), 10).Expect("Results", "自动换成碎片").Stop("RecruitResultUI");
    // One free draw and two tens make 1 + 10 + 10 = 21.
    OpenTheFile(tour.Tap("RecruitTenBtn"), 10).Expect("CountTxt", "21/200");
    tour.Tap("RecruitTenBtn").Expect(Saying("精选券不足")).Expect("BoxProcessTxt", "21/20");
    // The box takes 20 of the 21 draws and keeps the rest, so the next goal starts at 1 of 60.
    tour.Tap("BoxBtn").Expect("RewardsUI").Wait(0.5).BackTo("RecruitCardsUI").Expect("BoxProcessTxt", "1/60");

    tour.Tap("SpecialTenBtn").Expect("ExchangeItemPop").Tap("exchangeButton");
    // Narrowed to ConfirmTop because the same word may stand on a button elsewhere.
    tour.Tap(tours::Target("ConfirmTop") / Saying("确定")).Expect("RewardsUI").Wait(0.5).BackTo("RecruitCardsUI");
    tour.Tap("ChipshopBtn").Expect("DebrisShopDetailPage").Back();
    tour.PassTimeTo(0, 1).Expect("SpecialPool/FreeTipTxt").Expect("CountTipTxt", "0/200");
}

TOUR(FirstRecruitingInTheStreet) {
    tour.BeginNew().Command("setlevel 3").Expect("UpgradeGrowUI").Wait(2).BackTo("MainUI").Tap("Btn_RecruitCards");
    OpenTheFile(tour.Tap("LastBtn").Tap("SimpleOneBtn"), 1).Expect("Results", "方晴晴").Stop("FirstInTheStreet");
    // LastBtn led to the street's pool and NextBtn leads back to the special one. A new player's
    // first card is a set one in either pool.
    OpenTheFile(tour.Tap("CloseBtn_").Tap("NextBtn").Tap("SpecialOneBtn"), 1).Expect("Results", "周末末");
}

TOUR(RecruitingInTheStreet) {
    tour.Begin().Tap("Btn_RecruitCards").Tap("LastBtn").Stop("Street");
    tour.Tap("PreviewBtn").Stop("RecruitPreviewDebrisPop").Back();
    OpenTheFile(tour.Tap("SimpleOneBtn"), 1).Tap("CloseBtn_").Expect("SimplePool/OneTimeTxt", "04:");
    OpenTheFile(tour.Tap("SimpleOneBtn"), 1).Tap("CloseBtn_");
    // The first draw was free, so only the second takes from the player's store. The count is read
    // on the server, not from the screen.
    tour.Await("a paid draw", [&] { return server::CountOf(tour.Me(), 10) == 22; });
    // The countdown stood just under five minutes, so 300 seconds bring the next free draw.
    tour.PassTime(300).Expect("SimplePool/FreeTipTxt").ExpectNo("CountTimeGo");

    // One free, one paid and ten more make 12 for today.
    OpenTheFile(tour.Tap("SimpleTenBtn"), 10).Expect("CountTxt", "今日次数：12").Stop("StreetResult");
    tour.Server().Refuse<Velmark::CS_ROLE_RECRUIT>(ErrorCode::EcTimesLimit);
    // A refused draw has to lead back to the pool, from where the way out still works.
    tour.Tap("RecruitTenBtn").Expect("SimplePool").Tap("BackBtn").Expect("MainUI");

    server::Give(tour.Me(), {server::Thing(ThingType::Rolecard, 7101, 1)});  // cards from elsewhere are shown again
    tour.Expect("RoleDisplayPop").Wait(1.5).BackTo("MainUI");
}
