/*
 * Plays nights in the bar: feeding attracts a guest, who talks, is served a drink and leaves a
 * reward. Some tours go the whole way; the others write a guest and an arrival time into the
 * player's data on the server and begin there. Helpers enter the bar, serve a drink and check the
 * idle view, to which each finished or refused visit returns. The clock decides much here: opening
 * hours, the guest's arrival and when letters can be read.
 */
#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "tours/story/reading.h"

using namespace Velmark;
using tours::ReadUntil;

namespace {

constexpr int kReporter = 1;  // likes the first drink, and leaves the fifth collectible
constexpr int kWriter = 2;    // likes the second

Tour& StayInside(Tour& tour) {
    return tour.NotOn({"loss", "loss-now", "forget"}, "a lost line sends the player out of the bar");
}

Tour& EnterBar(Tour& tour) {
    return tour.Tap("BtnCity").Tap("BtnBar2").Expect("PlayBarUI");
}

// As after a restart of the client.
Tour& BeginWithGuest(Tour& tour, uint64_t seconds, int guest = kReporter) {
    tour.PassTimeTo(21);
    auto& bar = tour.Me().Get<PlayBarInfo>();
    // Written before Begin, so the client learns of the guest as it logs in. With 0 seconds the
    // guest is there already; with 40 the countdown is still running.
    bar.set_unhandle_event_id(guest);
    bar.set_wait_until_ts(tour.Server().now + seconds);
    return tour.Begin();
}

// Needs the button for serving on the screen, so the talk before it must have been read or
// skipped. What the guest says to the drink is left to the caller.
Tour& Serve(Tour& tour, int wine) {
    return tour.Tap("sendWineBtn").Tap("Wine" + std::to_string(wine)).Tap("ChooseWineBtn");
}

// The idle view: the player can feed or leave, and no talk is going on.
Tour& ExpectOpening(Tour& tour) {
    return tour.Expect("feedBtn").Expect("BackBtn").Expect("banbanTipsTxt", "小鱼干").ExpectNo("SkipBtn");
}

}  // namespace

TOUR(BarNight) {
    StayInside(tour).PassTimeTo(21).Begin();
    ExpectOpening(EnterBar(tour)).Expect(Saying("点击投喂")).Stop("PlayBarUI");
    tour.Tap("feedBtn").Expect("item1", "4").Stop("BarFeeding");
    tour.Tap("feedBtn1").Expect("timeTxt", "00:0").Wait(3).Stop("BarWaiting");
    // Which guest comes is known once the feeding is done, so the row is looked up here and not
    // earlier. Drink, names and collectible below are taken from it.
    const auto& guest = *Core::XProto::ConfigService::Instance().PlayBarEventCfgList.GetOne(
        tour.Me().Get<PlayBarInfo>().unhandle_event_id());
    // With the guest's arrival the way back disappears until the visit is over.
    tour.Await("SkipBtn", 100).ExpectNo("BackBtn").Expect("dialogTxt", "客人带到");
    tours::ReadUntilLine(tour, "？").Wait(1).Stop("BarGuest");
    ReadUntil(tour, "sendWineBtn").ExpectNo("SkipBtn").Stop("BarServing");
    tour.Tap("sendWineBtn").Expect("banbanTipsTxt", guest.ShowTips).Stop("BarWinePage");
    tour.Tap("Wine" + std::to_string(guest.FitWineID)).Expect(Saying("点击递酒")).Tap("ChooseWineBtn");
    ReadUntil(tour, "BarRewardPop").Expect("descTxt", guest.CustomerName + "非常满意");
    tour.Expect("itemNumTxt1", "8000").Expect("treasureNameTxt", "收藏品:").Stop("BarRewardPop");
    ExpectOpening(tour.Back());

    // Collectibles count from 1 and rows from 0: collectible 5 stands in row 4.
    const auto entry = RowOf("Entries", guest.TreasureID - 1);
    const auto notYet = Saying("在未知的将来,或许能收到TA的回信");
    tour.Tap("treasureBookBtn").Expect(entry / "Redpoint").Stop("BarTreasureBookPop");
    tour.Tap(entry)
        .Expect("locknode1")
        .Tap("Letter1")
        .Expect(notYet)
        .Tap("letterCloseBtn")
        .ExpectNo(entry / "Redpoint");
    // The first letter opens after an hour and brings the red dot back; the third stays locked.
    tour.PassTime(server::kHour).Expect(entry / "Redpoint").Tap(entry).ExpectNo("locknode1");
    tour.Tap("Letter1").Tap("Letter3").Expect(notYet).Expect("rightDescTxt", guest.CustomerName).Stop("BarLetter");
    tour.Back().ExpectNo("BarTreasureBookPop");

    // The bar has closed around the player, who is told so at the next feeding and finds no red
    // dot outside.
    tour.PassTimeTo(2).Wait(2).Tap("feedBtn").Expect(Saying("目前酒吧打烊，请20点之后再来"));
    tour.Back().Expect("PVEInstanceUI").ExpectNo("BtnBar1/Redpoint");
}

// The day's task leads here at any hour.
TOUR(BarBeforeOpening) {
    StayInside(tour).Begin().Tap("Btn_Daliy").Tap(RowWith("ItemsGrids", "深夜小酌") / "CustomGoBtn");
    tour.Expect(Saying("目前酒吧打烊，请20点之后再来")).Stop("BarClosed");
    ExpectOpening(tour.PassTimeTo(20));
}

TOUR(BarFirstVisit) {
    // Without finished guides the player counts as new, so the first entry plays the introduction.
    // The second must not repeat it.
    tour.PassTimeTo(21).Me().Get<NTF_NEW_GUIDE_INFO>().mutable_new_guide_info()->clear_func_guide_ids();
    tour.Begin().Tap("BtnCity").Tap("BtnBar1");
    tours::ReadUntilLine(tour, "本喵是店长").Stop("BarIntroduction");
    ExpectOpening(ReadUntil(tour, "PlayBarUI")).Back();
    ExpectOpening(tour.Tap("BtnBar2"));
}

TOUR(BarWantedDrink) {
    StayInside(tour);
    EnterBar(BeginWithGuest(tour, 0, kWriter)).Tap("SkipBtn").Tap("sendWineBtn");
    // The hint marks the drink that this guest likes and goes away once it is chosen; the next
    // hint then points to handing it over.
    tour.Expect("Wine2", "点击选酒").Stop("BarWantedDrink").Tap("Wine2").ExpectNo(Saying("点击选酒"));
    tour.Expect(Saying("点击递酒")).Tap("ChooseWineBtn").Tap("SkipBtn").Expect("descTxt", "非常满意");
}

// The time runs out over a line that is left unread, and then all is skipped that can be.
TOUR(BarSkipping) {
    StayInside(tour);
    // Less than a minute is left, hence the zeros in front. Feeding isn't offered while a guest is
    // on the way.
    EnterBar(BeginWithGuest(tour, 40)).Expect("timeTxt", "00:00:").Expect("dialogTxt", "别看表了").ExpectNo("feedBtn");
    tour.Stop("BarGuestOnTheWay").Await("SkipBtn", 45).Tap("SkipBtn").Expect("rolenameTxt", "乔安").Tap("SkipBtn");
    // The second drink doesn't suit this guest: there is a reward, but without its second item.
    Serve(tour, 2).Tap("SkipBtn").Expect("descTxt", "月光马天尼不太适合乔安").ExpectNo("itemGo2").Stop("BarPoorTips");
    ExpectOpening(tour.TapAt({0.03f, 0.5f}));
}

TOUR(BarLineReadLate) {
    EnterBar(BeginWithGuest(tour, 40)).Await("SkipBtn", 45);
    // Drink 3 is the middle case for this guest, neither liked like 1 nor unsuitable like 2.
    Serve(ReadUntil(tour, "sendWineBtn"), 3).Tap("SkipBtn").Expect("descTxt", "乔安对这杯薄荷返场没什么感觉");
}

TOUR(BarRefusals) {
    EnterBar(BeginWithGuest(tour, 0)).ExpectNo("BackBtn").Tap("SkipBtn");
    Serve(tour, 1).Tap("SkipBtn").Expect("BarRewardPop").Back();

    // One request is refused, not all: the same taps succeed a second later.
    tour.Server().Refuse<CS_PLAYBAR_SOLICIT_CUSTOMERS>(ErrorCode::EcMidnightPlaybarFed);
    tour.Tap("feedBtn").Tap("feedBtn0").Expect(Saying("投喂失败")).Expect("treasureBookBtn");
    // The player leaves, and the guest arrives outside of their sight within the 90 seconds.
    tour.Wait(1).Tap("feedBtn").Tap("feedBtn0").Expect("timeTxt").Back().PassTime(90);

    // The tips of the guest before don't show again, and this one waits for another try.
    tour.Server().Refuse<CS_PLAYBAR_PASSWINE>(ErrorCode::EcMidnightPlaybarWait);
    Serve(tour.Tap("BtnBar2").Tap("SkipBtn"), 2).Tap("SkipBtn");
    // The view looks idle after the refusal, but the guest is still there, so feeding fails and
    // brings the talk back for the second try.
    ExpectOpening(tour).ExpectNo("BarRewardPop").Tap("feedBtn").Tap("feedBtn0").Expect(Saying("投喂失败"));
    Serve(tour.Tap("SkipBtn"), 2).Tap("SkipBtn").Expect("BarRewardPop");
}
