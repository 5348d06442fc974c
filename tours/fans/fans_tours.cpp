/*
 * Plays through all that wins or loses fans: the signing of the contract, the profile, the club's
 * tasks, letters, donations and the feed. Some tours edit the player's record on the server before
 * Begin, and others call server::ChangeFans in mid-tour to bring about a change at once. Such
 * changes end in a pop-up that lies over the page, so CloseFansNews has to clear it before the
 * next tap. Numbers expected on the screen follow from the earlier steps of the same tour.
 */
#include "engine/base/format.h"
#include "proto/game_message.pb.h"
#include "server/fans/fans.h"
#include "server/game_server.h"
#include "tours/fans/news.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

using tours::CloseFansNews;

static Tour& ConfirmForFans(Tour& tour, const std::string& question) {
    return tour.Expect("ConfirmTop", question).Tap("ConfirmTop/ConfirmBtn");
}

TOUR(Contract) {
    tour.NotOn({"lost-answer", "lost-request"}, "until she has signed, the cat comes back at home");
    // Takes the player back to the time before the contract. No fan data is left, and the list of
    // reviewed plots keeps its first two entries, so the third story comes next. Truncate can only
    // shorten, so the list must hold at least two. Both edits come before Begin, so that the game
    // starts from them.
    tour.Me().Get<Velmark::PlayerFansInfo>().Clear();
    tour.Me().Get<Velmark::NTF_PLOT_REVIEW_LIST>().mutable_plot_review_id()->Truncate(2);
    tour.Begin().Tap("BtnOnHook").Stop("StoryOfTheContract").Tap("Entry3/btn");
    tours::ReadUntilLine(tour, "学名").Wait(1).Stop("BackDoor");
    CloseFansNews(tours::ReadStory(tour)).Wait(1).Stop("FansContractStartPop").Tap("FansContractStartPop/btn");
    tour.Tap("FansContractPop/CloseBtn").Tap("BackBtn").Tap("FansContractStartPop/btn");  // offered again at home

    tour.Expect("txtStarMap", "摩羯座").Stop("EmptyContract");
    // The star sign has to follow the month: Capricorn fits the first days of January, Pisces
    // those of March.
    tour.Tap("Dropdown_Month").Stop("Months").Tap(tours::Target("List") / Saying("3")).Expect("txtStarMap", "双鱼座");
    tour.Tap("BtnRandomNickName").Type("InputFieldNick", "守灯人").Type("InputFieldSign", "后门见。");
    tour.Tap("FansColorBtn").Tap("Color7").Stop("FansContractColorPop").Tap("FansContractColorPop/ConfirmBtn");
    tour.Tap("FansContractBtn").Tap(Saying("慢热")).Tap(Saying("特点")).Tap(Saying("笑眼")).Tap(Saying("烟嗓"));
    // Three tags are chosen already, so the fourth is refused with a toast. After CustomBtn3 the
    // same tag is tapped again, and the count must read 3/3, not 4.
    tour.Tap(Saying("爱好"))
        .Tap(Saying("撸猫"))
        .Expect("ToastTop", "最多只能选择3条")
        .Tap("CustomBtn3")
        .Tap(Saying("撸猫"));
    tour.Expect("traitNums", "3/3").Stop("FansContractTraitPop").Tap("FansContractTraitPop/ConfirmBtn");
    tour.Stop("FansContractPop").Tap("ClickBtn").Expect("FansContractCompletePop").Wait(0.5);
    tour.Stop("FansContractCompletePop").Tap("CustomBtn");

    tour.Tap("BtnOnHook").Tap("Entry4/btn");
    // With the contract signed, the page of the fans opens without the offer that met the player
    // before.
    tours::ReadStory(tour).Tap("PlayerPowerUnLock/btnClose").Tap("BtnFans").ExpectNo("FansContractStartPop");
    // The signature is the one typed into the contract, which shows that it was kept.
    tour.Expect("txtSign", "后门见。").Expect("fansNum", "60").Stop("FirstFans");
}

TOUR(Profile) {
    // The same number is written with a comma in one place and without it in the other, so the two
    // texts can't share one expectation.
    tour.Begin().Tap("BtnFans").Expect("fansNum", "24,000").Expect("FansLimit", "24000/30000").Stop("FansManagerUI");
    tour.Tap("ContractDownBtn").Expect("txtStarMap", "金牛座").Stop("FansContractChangeInfoPop");
    tour.Tap("FansContractBtn").Expect("traitNums", "3/3").Tap("FansContractTraitPop/CloseBtn");
    tour.Tap("Dropdown_Province")
        .Tap(tours::Target("List") / Saying("云岭"))
        .Type("InputFieldSign", "明天见。")
        .Tap("SaveBtn");
    tour.Expect("ToastTop", "修改资料成功").Back().Expect("txtSign", "明天见。");
    tour.Tap("BtnFansStatus").Expect("txtDesc", "巡演首站").Stop("FansStatePop").Back();
    // The ways to more fans lead to different pages, recognised by something found there. The list
    // of ways is opened from the profile, hence the return to that tab each time.
    tour.Tap("BtnFansPathWay").Stop("FansAddPathWayPop").Tap("PathBtn2").Expect("FansTurns");
    tour.Tap("Profile").Tap("BtnFansPathWay").Tap("PathBtn3").Expect("beneName1");
    tour.Tap("Profile").Tap("BtnFansPathWay").Tap("PathBtn4").Expect("PlotReviewUI");
}

TOUR(Club) {
    tour.Begin().Tap("BtnFans").Tap("Club").Expect("CanHireFans", "4").Stop("Club");
    // Two taps for the second group, one for the fourth, and one for the first that is taken back:
    // 2 + 1 + 0 = 3. The question must therefore name 3 fans, although 4 could be placed.
    tour.Tap("AddFansBtnHire").Tap("BtnPlus2").Tap("BtnPlus2").Tap("BtnPlus4").Tap("BtnPlus1").Tap("BtnMinus1");
    tour.Stop("FansManagerAllotPointPop").Tap("BtnConfirm");
    ConfirmForFans(tour, "这3名").Expect("ToastTop", "成功分配3名").Expect("TxtNum2", "10").Back();
    ConfirmForFans(tour.Expect("CoreFansNum", "共41人").Tap("BtnRefreash"), "5项任务").Expect("NumsLeft", "2");
    // A single tap on Plus takes the tasks left from 2 to 4, so the pop-up starts with one already
    // chosen.
    tour.Tap("BtnAddNums").Tap("Plus").Stop("FansManagerAddRefreashPop").Tap("ConfirmBtn").Expect("NumsLeft", "4");

    // The text begins with 00:0, so less than ten minutes remain. The 600 seconds that pass later
    // are enough for all five tasks.
    tour.Tap("BtnHire0").Stop("FansManagerOperationFansPop").Tap("ConfirmBtn").Expect("txtTimes", "00:0");
    for (int task = 1; task < 5; ++task)
        tour.Tap(eng::Format("BtnHire{0}", task)).Tap("ConfirmBtn");
    tour.Await("BtnDoneHire", 400).Stop("UnderWay").Back().PassTime(600).Expect("BtnFans/Redpoint");
    tour.Tap("BtnFans").Tap("Club");
    // The first four results are closed unseen. The fifth is kept apart, as it must show a gain of
    // fans and a loss of anti-fans together.
    for (int task = 0; task < 4; ++task)
        CloseFansNews(tour.Tap("BtnDoneHire"));
    tour.Tap("BtnDoneHire").Expect("NormalFans", "粉丝+120").Expect("NormalFans", "黑粉-1%").Wait(1);
    CloseFansNews(tour.StopNow("BothChanges"));
    tour.Expect("FansTurns", "(5/5)").Stop("RoundDone").Tap("m_BtnReset");
    ConfirmForFans(tour, "20-39，将获得62.5％").Expect("TxtPercentBG", "62.5％").Expect("FansTurns", "第2轮");
    // A minute past midnight the day starts afresh: the second round, begun just before, gives way
    // to the first.
    tour.PassTimeTo(0, 1).Expect("FansTurns", "第1轮").Expect("NumsLeft", "3");
    tour.Expect("NormalFans", "黑粉+").Wait(1).Stop("Rumour");
}

TOUR(Letters) {
    tour.Begin().ExpectNo("BtnFans/Redpoint").Command("setlevel 36").BackTo("MainUI").Expect("BtnFans/Redpoint");
    tour.Tap("BtnFans").Tap("Club").Expect("Group1InfoBtn/Redpoint").ExpectNo("Group2InfoBtn/Redpoint");
    tour.Tap("Group2InfoBtn").Expect("TxtDesc2", "40级将会").Stop("FansManagerGroupInfoPop").Back();
    // Opening the letters in rows 0 and 2 is enough to clear the red point. It then has to vanish
    // at every level: in the group, at the group's button and on the main screen.
    tour.Tap("Group1InfoBtn").Expect("redTip").Tap(RowOf("ItemsGrids", 0) / "btn").Expect("TxtDesc", "小灯泡");
    tour.Stop("FansManagerGroupLetterPop").Back().Tap(RowOf("ItemsGrids", 2) / "btn").Back().ExpectNo("redTip").Back();
    tour.ExpectNo("Group1InfoBtn/Redpoint").Back().ExpectNo("BtnFans/Redpoint");
}

TOUR(GoodCauses) {
    // The return type is spelled out because a lambda would otherwise return a copy of the Tour
    // instead of a reference to it.
    const auto donate = [&](int poster) -> Tour& { return tour.Tap(RowOf("ItemsGrids", poster) / "beniBtn"); };
    tour.Begin().Tap("BtnFans").Tap("Deeds").Expect(RowOf("ItemsGrids", 3), "今日捐献0/3").Wait(0.5).Stop("GoodCauses");
    for (int time = 0; time < 2; ++time) {
        CloseFansNews(ConfirmForFans(donate(1), "确认捐献吗？")).Expect("textDesc", "书车");
        // The loop runs twice, but one picture of the pop-up is enough.
        if (time == 0) tour.Stop("FansPublicBenefitRewardPop");
        tour.Tap("FansPublicBenefitRewardPop/ConfirmBtn");
    }
    donate(1).Expect("ToastTop", "不可捐献，达到上限");
    // Two donations of 5% each use up the anti-fans, so the third is refused because none are
    // left, with another reason than the limit met at poster 1. The profile then reads 100/0.
    for (int time = 0; time < 2; ++time)
        CloseFansNews(ConfirmForFans(donate(3), "确认捐献吗？").Expect("NormalFans", "黑粉-5%"));
    donate(3).Expect("ToastTop", "黑粉清理完成").Expect("Profile/Redpoint");
    tour.Tap("Profile").Expect("redBlack", "100/0").Expect("ui_banbanaixin").Stop("NoAntiFans").Tap("CatClick");
    tour.Expect("RewardsUI").BackTo("FansManagerUI").Expect("ui_banbandacall").ExpectNo("Profile/Redpoint");
}

TOUR(Changes) {
    using enum FansNotificationType;
    // The start lies just below a grade at 10000. The gain of 120 makes 9120, which leaves the 880
    // shown in the first pop-up.
    tour.Me().Get<Velmark::PlayerFansInfo>().set_fans(9000);
    tour.Begin();
    server::ChangeFans(tour.Me(), FntPlotReview, 20201, {.fans = 120});
    CloseFansNews(tour.Expect("TextRedFansTips", "880").Wait(0.5).StopNow("Gain")).ExpectNo("PowGrowUI");
    // Both changes are sent before either is looked at, so their pop-ups queue up in this order.
    // 9120 + 1500 = 10620 crosses the grade, which has a pop-up of its own first; 10620 - 2000 =
    // 8620 falls below it again.
    server::ChangeFans(tour.Me(), FntFansBenefit, 3, {.fans = 1500});
    server::ChangeFans(tour.Me(), FntOffline, 0, {.fans = -2000});
    tour.Expect("ImgGrade").Wait(1).Stop("FansAddShowBigGradePop").Tap("FansAddShowBigGradePop/CloseBtn");
    // Expect followed by ExpectNo waits for PowGrowUI to appear and then to leave, so that it
    // doesn't cover the next news.
    CloseFansNews(tour.Expect("TxtAttrNext", "1800").Stop("FansAddDelPop")).Expect("PowGrowUI").ExpectNo("PowGrowUI");
    CloseFansNews(tour.Expect("NormalFans", "粉丝-2000").Stop("Loss")).Expect("PowGrowUI").ExpectNo("PowGrowUI");
    CloseFansNews(tour.Command("setblack 40").Expect("TextBlackFansTips"));
    CloseFansNews(tour.Command("setfans 1999999999")).Tap("BtnFans").Expect("TxtFansFull").Stop("FullHouse");
}

TOUR(NewsOfTheFeed) {
    using enum FansNotificationType;
    tour.Begin().Tap("BtnFans").Tap("BtnFansPathWay").Tap("PathBtn1").Expect("ChatPage").Back();
    tour.Tap("Club").Tap("BtnToHY").Expect("HomePostList").Back().Tap("Profile");

    // The news is worded from the kind of change and the id of the person or post. Each pop-up is
    // closed before the next change is sent, so its text can't be mistaken for that of another.
    server::ChangeFans(tour.Me(), FntBeFllow, 812004, {.fans = 300});
    CloseFansNews(tour.Expect("guanzhuName", "秦月照").Wait(0.5).StopNow("Followed"));
    server::ChangeFans(tour.Me(), FntPost, 812003, {.fans = 120});
    CloseFansNews(tour.Expect("NormalDesc", "排练到天黑"));
    server::ChangeFans(tour.Me(), FntForward, 812020, {.fans = 150});
    CloseFansNews(tour.Expect("NormalState", "由于转发了温晴的圈子").Expect("NormalDesc", "喜爱"));
    server::ChangeFans(tour.Me(), FntLike, 812012, {.blackRatio = 1});
    CloseFansNews(tour.Expect("NormalState", "由于点赞了圈内老瓜农的圈子").Wait(0.5).StopNow("Disliked"));
    server::ChangeFans(tour.Me(), FntComment, 812010, {.fans = 30});
    CloseFansNews(tour.Expect("NormalState", "由于评论了宋可可的圈子"));
    // The first and the last of the five changes must both be in the history. It words them a
    // little differently: the pop-up has a 的 that is missing here.
    tour.Tap("BtnFansStatus").Expect("txtDesc", "“秦月照”关注了你").Expect("txtDesc", "由于评论了宋可可圈子");
    tour.Stop("LongHistory");
}
