/*
 * Plays the cat's visiting hours and the petting game against the server's clock. The tours move
 * the time close to an hour's edge, by command or by PassTimeTo, and then watch the red dot on the
 * cat's button, which shows that a visit is open. The petting tours enter through GoToCat, stroke
 * with PetCat and read the outcome from the number of rewards.
 */
#include "tours/battle/watching.h"
#include "tours/tour.h"

TOUR(CatHours) {
    const auto asleep = Saying("开放时间:12:00-14:00和18:00-20:00");
    tour.Begin().Command("settime 11:58").Await(Saying("11:59"), 70);
    tour.Tap("Btn_Cat").Expect(asleep).ExpectNo("Btn_Cat/Redpoint").StopNow("CatAsleep");
    tour.Await("Btn_Cat/Redpoint", 70).Stop("CatAwake");
    // From 13:58 to 14:00 takes 120 seconds, so 130 leave ten to spare.
    tour.Command("settime 13:58").Await(Saying("14:00"), 130).ExpectNo("Btn_Cat/Redpoint");
    tour.Tap("Btn_Cat").Expect(asleep);
    // Half a second is left until 18:00 when the line drops, so the opening falls into the gap and
    // has to be noticed after reconnecting.
    tour.PassTimeTo(17, 59).Wait(59.5).Server().Disconnect();  // just before it wakes
    tour.Expect("Btn_Cat/Redpoint");
}

TOUR(HoursBeginDuringBattles) {
    tour.NotOn({"loss-now"}, "who enters the bar while the line is down is sent out of it");
    tours::ComeTo(tour, 1020, 10018);
    // The hour strikes while the battle is on; the dot has to be there when the player returns.
    tour.PassTimeTo(17, 50).Begin().Tap("BtnTaskGo").Tap("CustomBtn1").Expect("skipBtn").PassTimeTo(18);
    tours::SkipBattle(tour).Tap("CloseMainBtn").BackTo("MainUI").Expect("Btn_Cat/Redpoint").Stop("CatAfterABattle");

    const auto silver = RowWith("SourceList", "主线关卡") / "GotoBtn";
    // At 19:50 the bar still has its lock. The form underneath stays open during the battle, and
    // must show the bar unlocked afterwards.
    tour.PassTimeTo(19, 50).Tap("BtnCity").Expect("BtnBar2/locknode").Tap("Res1/resIcon").Tap("SourceTab").Tap(silver);
    tour.Tap("CustomBtn1").Expect("skipBtn").PassTimeTo(20);
    tours::SkipBattle(tour).Tap("CloseBtn").BackTo("PVEInstanceUI").ExpectNo("BtnBar2/locknode");
    tour.Stop("BarAfterABattle").Tap("BtnBar2").Expect("feedBtn");
}

// Works during the visiting hours and before the day's visit is used up, as it insists on the red
// dot.
static Tour& GoToCat(Tour& tour) {
    return tour.Begin().Expect("Btn_Cat/Redpoint").Tap("Btn_Cat");
}

static void PetCat(Tour& tour, int times) {
    // One stroke per second, in turn at the heights 0.55 and 0.3.
    for (int i = 0; i < times; ++i)
        tour.Wait(1).TapAt({0.5f, i % 2 ? 0.3f : 0.55f});
}

TOUR(CatPetting) {
    GoToCat(tour.PassTimeTo(12, 30)).Expect("IntroTxt", "小鱼干").ExpectNo("BackBtn").Stop("LuMaoUI");
    PetCat(tour, 5);  // before the start they don't count
    tour.Touch("StartBtn").Expect("CdTimer", "00:29");
    PetCat(tour, 10);
    tour.StopNow("CatPetted").Await("RewardsUI", 30).Expect("RewardsUI/itemNum", "3").Stop("CatReward");
    tour.Back().Wait(2).Stop("CatDozing").Await("MainUI", 4).ExpectNo("Btn_Cat/Redpoint");
    tour.Tap("Btn_Cat").Expect(Saying("剩余次数不足"));
}

TOUR(CatLeftEarly) {
    // Leaving before the start asks nothing and costs nothing: the cat can be visited again.
    GoToCat(tour.PassTimeTo(18, 30)).Tap("CloseBtn").Tap("Btn_Cat").Tap("StartBtn");
    PetCat(tour, 5);
    tour.Tap("CloseBtn").Stop("CatQuestion");
    PetCat(tour, 5);  // nor do they through the question
    // Unanswered, the question goes away by itself within about 5 + 20 + 6 = 31 seconds, so it has
    // to be called up again below. The five strokes that count bring 2, where ten brought 3.
    tour.Wait(20).ExpectNo("RewardsUI").Wait(6).ExpectNo("ConfirmBtn");
    tour.Tap("CloseBtn").Tap("ConfirmBtn").Expect("RewardsUI/itemNum", "2").Back().Tap("CloseBtn").Expect("MainUI");
    tour.Tap("BtnRole").Wait(6).Expect("RolesUI");  // the time for the goodbye has ended with the form
}
