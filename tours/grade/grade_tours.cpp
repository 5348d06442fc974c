/*
 * Follows a performer through the grades: the first promotion, the daily contest won and lost, and
 * the arena with its ladder. The contest and the ladder run by the server's clock, so the tours
 * sign up or fight, move the time past the deadline and then look at the page, the chat or the
 * mail. Where a result would depend on strength or rank, they first change the server's own data,
 * through references so that the change reaches it. FollowResultLink is shared by both outcomes of
 * the contest.
 */
#include "core/data_access.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/grade/ladders.h"
#include "tours/battle/watching.h"
#include "tours/social/links.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

// Starts from the main screen, so it can be called from any page. The letter shown on opening the
// mail must already be the result, since no other letter is picked.
static Tour& FollowResultLink(Tour& tour, const std::string& title) {
    tour.BackTo("MainUI").Tap("EntranceBtn1").Expect("LetterTitle", title);
    return tours::TapLink(tour, "Letter/txtContent").Expect("GradeSignResultMailPop");
}

TOUR(FirstPromotion) {
    // Both edits come before Begin, so the game starts at the lowest grade used here. The index
    // form of the setter replaces an entry, so the list of guide ids must not be empty.
    tour.Me().Get<Velmark::PlayerInfo>().mutable_open_info()->set_grade(1);
    tour.Me().Get<Velmark::NTF_NEW_GUIDE_INFO>().mutable_new_guide_info()->set_func_guide_ids(0, 0);  // the grades' own
    tours::ComeTo(tour, 1018, 10020);
    tour.Begin().Tap("BtnGrade");
    tours::ReadStory(tour).Stop("GradeOpenPop").Tap("GradeOpenPop/GetBtn").Stop("FirstGrade");
    // Without a promotion there is no arena yet, so its three pages are visited in their empty
    // state.
    tour.Tap("FightTab")
        .Expect("NoArena")
        .Stop("EmptyCarpet")
        .Tap("everydayRewardBtn")
        .Stop("NoRankYesterday")
        .Back()
        .Tap("fightListBtn")
        .Stop("NoArena")
        .Back()
        .Tap("PromoteTab");
    tour.Tap("GradeUI/PromoteBtn").Expect("FightBeforePop").Wait(0.6).Stop("BeforePromotion").Tap("CustomBtn1");
    // The calls run from the inside out: first the story is read, then the battle is skipped.
    tours::SkipBattle(tours::ReadStory(tour)).Tap("GradePromoteRewardBtn");
    tours::ReadStory(tour).Expect("currentTxt", "提升5%").Stop("Rewards");
    tour.Tap("GetAchieveBtn").Expect("RewardsUI").BackTo("GradePositionDetailPop").Expect("HasGetGo");
    tour.BackTo("GradeUI").Expect("GradeTxt", "街头艺人").BackTo("MainUI").Expect("txtGradeName", "街头艺人");
    // The expected sum is worked out once, when the call is made, and not again while the tour
    // waits.
    tour.Expect("txtCoin", std::to_string(DataAccess::onHookModel->InitHookExpCoin().totleCoin));
    tour.Await("the main line's task", [&] {
        // The last task in the list is the one looked at. Its id is checked as well, so that a
        // finished task of another kind doesn't end the wait.
        const auto& task = *tour.Me().Get<Velmark::NTF_TASK_LIST>().tasks().rbegin();
        return task.task_id() == 1018 && task.task_status() == static_cast<int>(TaskStatusType::TsRecieve);
    });
    tour.Expect("LXStext1", "晋级为[街头艺人]").Tap("ChatBG").Tap("Station0").Stop("PromotionAnnounced");
    tours::TapLink(tour, RowWith("SystemPanelList", "晋级为") / "txtContent").Expect("HelpUI").Stop("LinkFollowed");
}

TOUR(Contest) {
    tour.Begin()
        .Tap("BtnGrade")
        .Expect("TimeTipsTxt", "每天00:00~12:00报名,12:30~12:40审核; 每天13:00")
        .Stop("GradeUI");
    tour.Tap("Arrow1").ExpectNo("Arrow1").Stop("HighestCups");
    tour.Tap("NameListBtn").Expect("myNameListItem").Stop("GradePositionDetailPop").Back();
    // Signs up, withdraws and signs up again, all before 12:00, when the list closes.
    tour.Tap("SignUpBtn").Tap("LookBtn").Expect("signTxt", "7/10人").Stop("GradeSignUpPop").Tap("cancelBtn");
    tour.Wait(1).Tap("SignUpBtn").Expect("LookBtn").PassTimeTo(12, 35).Back().Tap("BtnGrade");
    // The review ends at 12:40, so at 12:35 five minutes remain. The running seconds have already
    // brought the display down to 00:04.
    tour.Expect("TimeTipsTxt", "您已报名").Expect("TestingTimeTxt", "00:04:").Stop("Review");
    tour.PassTimeTo(12, 41).Expect("MarqueeTop", "林小满晋升为“人气新星”").Wait(5).StopNow("Acclaimed");
    tour.ExpectNo("MarqueeTop").Expect("GradeTxt", "人气新星").Expect("CantSignUpImg").Stop("Closed");
    FollowResultLink(tour, "考核通过");
    tour.Expect("EmptyTxtRight").Stop("GradeSignResultMailPop").BackTo("MainUI").Tap("BtnGrade");

    tour.Tap("FightTab").Expect("tipsTxt", "1月1日20:00,低于30名的所有玩家将降为荧幕熟脸");
    tour.ExpectNo(Saying("名次较低"));

    // Who has slid to the end of the ladder falls.
    auto& ranks = *server::LadderOf(tour.Server(), 5).mutable_rank_players();
    // Changes places with the last player, so no one is lost or listed twice. The player must be
    // on this ladder, since find would otherwise return the end, which can't be swapped. The last
    // place also has to lie below the 30th for the warning and the fall at 20:00.
    std::iter_swap(std::ranges::find(ranks, tour.Me().Id()), ranks.end() - 1);
    // Switching the tabs brings the new rank onto the page.
    tour.Tap("PromoteTab").Tap("FightTab").Expect("tipsTxt1", "名次较低").Stop("Warnings");
    tour.PassTimeTo(20, 1).ExpectNo(Saying("名次较低")).Expect(RowOf("RoleListPool", 0) / "levelTxt", "1");
    tour.Tap("PromoteTab").Expect("GradeTxt", "荧幕熟脸");
    tour.BackTo("MainUI").Tap("EntranceBtn1").Expect("LetterTitle", "咖位调整");
}

TOUR(LostContest) {
    tour.Begin().Tap("BtnGrade").Tap("SignUpBtn").Expect("LookBtn");
    // The player is weakened after signing up and before the review ends: no equipment, cards at
    // level 1, no works. The review then has to end in a refusal, and the grade stays as it was.
    for (Velmark::RolePosInfo& place : *tour.Me().Get<Velmark::NTF_ROLE_POS_LIST>().mutable_role_pos_list())
        place.clear_equip_list();
    for (Velmark::RoleInfo& card : *tour.Me().Get<Velmark::NTF_ROLE_LIST>().mutable_role_list())
        card.set_level(1);
    tour.Me().Get<Velmark::NTF_AVWORKS_WORKS_LIST>().Clear();
    tour.PassTimeTo(12, 41);
    FollowResultLink(tour, "考核未通过").Stop("ContestLost").BackTo("MainUI").Expect("txtGradeName", "荧幕熟脸");
}

TOUR(Challenged) {
    tour.Begin().PassTimeTo(12, 1).Tap("BtnGrade").Tap("FightTab").Tap(RowOf("RoleListPool", 2) / "fightBtn");
    tour.Tap("GradeChallengePvpPop/fightBtn");
    // The second look comes at 18:01, when the list has to mark that someone has challenged the
    // player.
    tours::SkipBattle(tour).Tap("CloseBtn").PassTimeTo(18, 1).Tap("fightListBtn").Expect("TipsImg").Stop("Challenger");
}

TOUR(Arena) {
    tour.Me().Get<Velmark::PlayerFansInfo>().set_fans(1'000'000);  // whose cheers win any fight
    tour.Begin().Tap("BtnGrade").Tap("FightTab").Expect("fightTimeTxt", "5").Stop("GradeFightUI");
    const int rank = server::RankOf(tour.Me());
    tour.Tap("fightRecordBtn").Stop("GradeChallengeRecordPop").Back();
    tour.Tap("fightListBtn").Stop("GradeFightListPop");
    // Rows count from 0 and ranks from 1, so the player directly above stands in row rank - 2: at
    // rank 20 that is row 18, which holds rank 19. The rank must be at least 2.
    tour.Await("the own end of the list", [&] { return tour.CanTap(RowOf("ItemListPool", rank - 2) / "FightBtn"); });
    tour.Tap(RowOf("ItemListPool", rank - 2) / "FightBtn");
    tour.Stop("GradeChallengePvpPop").Tap("GradeChallengePvpPop/fightBtn");
    tours::SkipBattle(tour).Expect("GradeArenaCoinTxt", "+49/分").Tap("CloseBtn");
    tour.Expect("GradeUI").Expect("Desk/rankTxt", std::to_string(rank - 1));
    // The win moves the player up by one, and row 3 carries that new rank.
    tour.Expect("fightTimeTxt", "4").Expect(RowOf("RoleListPool", 3) / "levelTxt", std::to_string(rank - 1));

    // The server now counts all five attempts as used, while the page still shows four left. The
    // tap therefore passes the page, and the offer to buy more comes from the server's count.
    tour.Me().Get<Velmark::SC_GRADE_INFO>().set_challenge_times(5);  // the open screen doesn't know it yet
    tour.Tap(RowOf("RoleListPool", 0) / "fightBtn").AwaitAnswers().Tap("GradeChallengePvpPop/fightBtn");
    // One tap on Plus makes it two attempts for 60, and two are left afterwards.
    tour.Tap("Plus").Expect("moneyNumTxt", "60").Stop("GradeChallengePop").Tap("confirmBtn");
    tour.Expect("fightTimeTxt", "2");

    tour.PassTime(server::kDay).Tap("PromoteTab").Tap("FightTab").Expect("fightTimeTxt", "5");
    tour.Tap("everydayRewardBtn").Expect("GradeDailyRewardPop/nameTxt", "荧幕熟脸").Stop("GradeDailyRewardPop");
    tour.Tap("confirmBtn").Expect("RewardsUI").BackTo("GradeUI");
    // The same reward is asked for again on the same day, and must be refused.
    tour.Tap("everydayRewardBtn").Tap("confirmBtn").Expect(Saying("奖励今日已领取"));
    tour.Tap("ShopBtn").Expect("ShopUI");
}
