/*
 * Plays the daily tasks, the online and sign-in rewards, the seven-day goals and the rankings.
 * Taps go through the interface, while the stage is set on the server: tour.Me() gives the
 * player's data to change directly, PassTime moves the clock, and Refuse makes the server turn
 * down a request. A daily task has a fixed path: FollowTask leaves the list by the row's button,
 * the tour does the work, and ClaimTask returns to the list and collects. Scores and days add up
 * within a tour, so its steps can't be reordered freely.
 */
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/items/items.h"
#include "server/shop/activity/activity.pb.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

constexpr int kFeather = 16;

// The form is where the player ends up once the rewards are closed, which need not be where the
// button was: BtnGift3 is tapped on SevenAchievePop but leads to SevenAchieveFinishPop.
static void ClaimWith(Tour& tour, const tours::Target& button, const std::string& form = "ActivityUI") {
    tour.Tap(button).Expect("RewardsUI").Wait(1).BackTo(form);
}

// The rows share their button names, so the task's text has to pick the row.
static Tour& FollowTask(Tour& tour, const std::string& name) {
    return tour.Tap(RowWith("ItemsGrids", name) / "CustomGoBtn");
}

// Work on a task ends on some other form, hence the way back to ActivityUI before the row is
// looked up.
static void ClaimTask(Tour& tour, const std::string& name) {
    ClaimWith(tour.BackTo("ActivityUI"), RowWith("ItemsGrids", name) / "CustomGetBtn");
}

// Makes today the first day and leaves no feathers, since it takes exactly as many as she has. The
// data is changed before Begin, so the client starts out with it. Tours that count days or
// feathers rely on both.
static Tour& BeginOnTheFirstDay(Tour& tour) {
    server::Player& me = tour.Me();
    me.Get<server::Goals>().Clear();
    me.Get<server::FirstDays>().Clear();
    me.Get<server::FirstDays>().set_first_day(server::DayOf(tour.Server().now));
    server::Take(me, kFeather, server::CountOf(me, kFeather));
    return tour.Begin();
}

TOUR(DailyTasks) {
    tour.Begin().Tap("Btn_Daliy").Expect(RowOf("ItemsGrids", 0), "开门打卡").Stop("ActivityUI");
    tour.Tap("CBtn1").Expect("txtDesc", "活跃值达到25可获得").Stop("DailyTaskRewardPop").Back();
    // One claim brings the score to 20, still short of the 25 that the first chest wants. The
    // chest's red point is therefore expected only after more claims.
    ClaimWith(tour, "CustomGetBtn");
    tour.Expect("MyTaskScoreNum", "20");

    FollowTask(tour, "收一收账").ExpectNo("ActivityUI");
    tour.Tap("HookRewardBtn").Expect("UpgradeGrowUI").Wait(2).Back().Expect("HookRewardPop").BackTo("MainUI");
    // A finished task moves to the top of the list, so row 0 is now this one.
    tour.Tap("Btn_Daliy").Expect(RowOf("ItemsGrids", 0) / "txtTitleDesc", "领取挂机收益 (1/1)");
    // Only one request is refused: the first tap must show the notice and leave the score at 20,
    // and the second tap on the same button must succeed.
    tour.Server().Refuse<Velmark::CS_TASK_REWARD>(ErrorCode::EcTaskCannotRecieve);
    tour.Tap("CustomGetBtn").Expect(Saying("任务还没有完成")).Wait(1).Expect("MyTaskScoreNum", "20");
    ClaimWith(tour, "CustomGetBtn");
    FollowTask(tour, "排练时间").Tap(RowOf("RoleList", 3)).Tap("UpgradeTab").Tap("NormalUpgradeBtn");
    ClaimTask(tour.Expect("LvBf", "31"), "排练时间");
    tour.Expect("CBtn1/Redpoint");
    ClaimWith(tour, "CBtn1");
    tour.Expect("CBtn1/Received").ExpectNo("CBtn1/Redpoint").Stop("Chests");

    // Just after midnight the open form has to renew itself: tasks can be claimed again and the
    // chest is no longer marked as received.
    tour.PassTimeTo(0, 1).Expect(RowOf("ItemsGrids", 0), "开门打卡").Expect("CustomGetBtn").ExpectNo("CBtn1/Received");
}

TOUR(DailyTasksAtHome) {
    FollowTask(tour.Begin().Tap("Btn_Daliy"), "熨好行头").Tap("EquipTab").Tap("StrenBtn").Tap("FastStrenBtn");
    ClaimTask(tour.Expect("LvCur", "32"), "熨好行头");
    FollowTask(tour, "采买道具").Tap("BuyBtn").Expect("RewardsUI").Wait(0.5);
    ClaimTask(tour, "采买道具");
    FollowTask(tour, "三顾茅庐").Tap("SpecialOneBtn").Tap("EffectOpenBtn").Expect("RecruitResultUI");
    // New cards may be shown one by one before the results, and their number depends on the draw,
    // so this taps on until none is left.
    while (tour.Shows("RoleDisplayPop"))
        tour.Wait(2.5).TapAt({0.5f, 0.1f});
    ClaimTask(tour.Tap("CloseBtn_"), "三顾茅庐");
}

TOUR(DailyTasksInTheCity) {
    tour.PassTimeTo(21).Me().Get<Velmark::PlayBarInfo>().set_unhandle_event_id(1);
    tour.Me().Get<Velmark::NTF_COURSE_INFO>().mutable_courses(1)->set_course_level(1);  // where she wins the fights
    FollowTask(tour.Begin().Tap("Btn_Daliy"), "深夜小酌").Tap("SkipBtn").Tap("sendWineBtn").Tap("ChooseWineBtn");
    ClaimTask(tour.Tap("SkipBtn").Expect("BarRewardPop"), "深夜小酌");

    FollowTask(tour, "赶场子").Tap("BtnTongGao").PassTime(server::kHour);
    // The hour that passed above makes both gigs ready for pay. The answer is awaited before going
    // back, so that the next round starts from a settled form.
    for (int gig = 0; gig < 2; ++gig)
        tour.Tap("btnGetRemuneration").AwaitAnswers().Wait(1).BackTo("IconInstanceSchedulePop");
    ClaimTask(tour, "赶场子");

    // Read from the inside out: the task is followed and entered first, then the story is read,
    // and only then can a section be chosen.
    tours::ReadStory(FollowTask(tour, "片场探班").Tap("EnterBtn2")).Tap(RowOf("SectionListPool", 1)).Tap("SweepBtn");
    ClaimTask(tour.Tap("SweepOneBtn").Expect("ResultListPool", "第1场"), "片场探班");

    FollowTask(tour, "活到老学到老").Tap(RowWith("listPool", "舞蹈课") / "btnSelectClass").Tap("btnDone");
    tours::ReadUntil(tour, "ChooseBtn1").Tap("ChooseBtn1").Tap("autoBtn");
    for (int fight = 0; fight < 3; ++fight)
        tours::SkipBattle(tour);
    tour.Tap("FightResultUI/CloseBtn").Expect("txtRate").Back();
    const tours::Target bonus = "ExpInstanceSpecialPop";  // it comes by luck
    // Whether it appears differs from run to run, so it is closed only when seen; left open, it
    // would lie in the way of the claim.
    if (tour.Shows(bonus)) tour.Tap(bonus / "CloseBtn").Tap(Saying("确定"));
    ClaimTask(tour, "活到老学到老");

    constexpr int kBoxGrid = 8;
    auto& board = *tour.Me().Get<Velmark::PlayerTowerInfo>().mutable_map_info();
    board.set_cur_grid(1);
    board.clear_passed_girds();
    // Gives the same event to all grids but the first and the last, so that the throws end in a
    // reward whatever the die shows. A board of 10 grids has indexes 1 to 8 changed.
    for (int i = 1; i + 1 < board.map_grids_size(); ++i)
        board.mutable_map_grids(i)->set_event_id(kBoxGrid);
    FollowTask(tour, "步步高").Expect("PlayClimbUI");
    for (int die = 0; die < 3; ++die)
        tour.Wait(1).Tap("PlayBtn").Expect("RewardsUI").Wait(0.5).Back();
    ClaimTask(tour, "步步高");
}

TOUR(OnlineAndSignIn) {
    BeginOnTheFirstDay(tour)
        .Tap("Btn_Daliy")
        .Tap("tabToggle2")
        .Expect(RowOf("ItemListPool", 0) / "TimeTxt", "00:")
        .ExpectNo("GetBtn");
    tour.PassTime(6 * server::kMinute).Expect("tabToggle2/Redpoint");
    ClaimWith(tour, "GetBtn");
    // Claiming the first reward must not finish the others: row 2 still shows its countdown.
    tour.Expect(RowOf("ItemListPool", 0) / "CompleteImg").Expect(RowOf("ItemListPool", 2) / "TimeTxt").Stop("Online");

    ClaimWith(tour.Tap("tabToggle3"), "Day1/GetBtn");
    // Signed in on day 1, and three days later it is day 4. Days 2 and 3 were missed, which gives
    // the paid ReGetBtn something to do.
    tour.ExpectNo("tabToggle3/Redpoint").PassTime(3 * server::kDay).Expect("Day4/GetBtn");
    tour.Tap("Day3/ReGetBtn").Expect(Saying("您是否消耗20钻石补签？"));
    ClaimWith(tour, Saying("确定"));
    tour.Expect("Day3/CompleteImg").Stop("SignIn");
    // Takes all the diamonds, so the second late sign-in has to fail. The answers are awaited
    // before the tap, to let the client learn of the empty purse.
    server::Take(tour.Me(), 2, server::CountOf(tour.Me(), 2));
    tour.AwaitAnswers().Tap("Day2/ReGetBtn").Tap(Saying("确定")).Expect(Saying("当前钻石不足"));
    tour.PassTime(3 * server::kDay).Expect("Day7/GetBtn").Stop("SeventhDay");
}

TOUR(SevenDays) {
    // Two days after the first it is day 3, so the fourth is still closed: tapping it gives a
    // notice and leaves the shown goals as they were.
    BeginOnTheFirstDay(tour).PassTime(2 * server::kDay).Tap("Btn_SevenAchieve").Expect(Saying("老板达到12级"));
    tour.Tap(Saying("第四天")).Expect(Saying("暂未开启")).Expect(Saying("老板达到12级"));
    // No feathers are left since BeginOnTheFirstDay, so the gift is refused here; the 120 given
    // below pay for it later.
    tour.Tap("BtnGift3").Expect(Saying("所需羽毛不够"));
    ClaimWith(tour, "btnGet", "SevenAchievePop");
    tour.Expect(RowOf("ItemsGrids", 0) / "imgAgree").Stop("SevenAchievePop");
    tour.Tap(Saying("第一天")).Tap("btnGo").Expect("HookRewardBtn");

    server::Give(tour.Me(), {server::Thing(ThingType::Currency, kFeather, 120)});
    tour.Tap("Btn_SevenAchieve").Expect("BtnGift1/Redpoint");
    ClaimWith(tour, "BtnGift1", "SevenAchievePop");
    tour.Expect("giftGetted1").ExpectNo("BtnGift1/Redpoint");
    ClaimWith(tour, "BtnGift3", "SevenAchieveFinishPop");
    tour.Stop("SevenAchieveFinishPop").Tap("BtnGo").Expect("PlayerPromotionUI");
    tour.Back().Expect("imgFinished").Stop("Finished");
}

TOUR(Rankings) {
    tour.Begin().Tap("Btn_Rank").Expect("selfRankItem/txt2", "林小满").Stop("RankUI");
    tour.Tap(RowOf("ItemsGrids", 1)).Expect(Saying("查看阵容")).Back();
    tour.Tap("BtnReward").Expect(Saying("第1名")).Stop("RankRewardPop").Back();
    tour.Tap("typeTree" / Saying("等级")).Expect("selfRankItem/txt3", "32");
    tour.Tap("typeTree" / Saying("咖位")).Expect("selfRankItem/imgKw").Stop("RankOfGrades");
    tour.Tap("typeTree" / Saying("粉丝")).Expect(Saying("粉丝数"));
    tour.Tap(Saying("艺人协会榜")).Expect(Saying("会长")).Expect("selfRankItem", "不打烊俱乐部").Stop("RankOfGuilds");
    // Opened anew, the form starts at the ranking by strength, not at the one last looked at.
    tour.Back().Tap("Btn_Rank").Expect("rankTitle" / Saying("实力")).Expect("selfRankItem");
}

TOUR(GoalsOfANewcomer) {
    const auto earnings = RowWith("ItemsGrids", "挂机收益");
    // The same button is tried on both sides of the level limit: a new player gets only a notice,
    // and after setlevel 4 it closes the form and leads on.
    tour.BeginNew().Tap("Btn_SevenAchieve").Tap(earnings / "btnGo").Expect(Saying("挂机营业 系统未开放"));
    tour.BackTo("MainUI").Command("setlevel 4").Expect("UpgradeGrowUI").BackTo("MainUI");
    tour.Tap("Btn_SevenAchieve").Tap(earnings / "btnGo").ExpectNo("SevenAchievePop").Expect("BtnTaskGo");
}
