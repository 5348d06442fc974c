/*
 * Plays the school's courses: a story up to a choice, then a quiz or fights, the result, and a
 * break that ends in a reward. GoToSchool begins the visit, so a tour that needs a special state
 * writes it into NTF_COURSE_INFO before calling it. The helpers stop at points where the tours
 * part ways, such as the choice in the story.
 */
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "tours/battle/watching.h"
#include "tours/story/reading.h"
#include "tours/tour.h"

using namespace Velmark;

// Finds the row by the course's name, so the tours don't depend on the order of the list.
static tours::Target Course(const std::string& name) {
    return RowWith("listPool", name);
}

static Tour& GoToSchool(Tour& tour) {
    return tour.Begin().Tap("BtnCity").Tap("BtnClass2").Expect("ExpInstanceUI");
}

static Tour& ReadUpToTheChoice(Tour& tour) {
    return tours::ReadUntil(tour, "ChooseBtn1");
}

// Closing the bonus asks for a confirmation, and only after that does the break begin.
static Tour& LeaveTheBonus(Tour& tour) {
    return tour.Tap("ExpInstanceSpecialPop/CloseBtn").Tap(Saying("确定"));
}

TOUR(Quiz) {
    GoToSchool(tour).Expect("txtDesc", "第2课（经验奖励x120%）").Stop("ExpInstanceUI");
    tour.Tap(Course("声乐课") / "btnSelectClass").Expect("txtTeacherName", "钟晚吟").Stop("ExpInstancePreparePop");
    // The second choice leaves the story without starting the lesson, and the preparation is there
    // again. That is why the next line can tap btnDone once more and take the first choice.
    ReadUpToTheChoice(tour.Tap("btnDone")).Stop("LessonStory").Tap("ChooseBtn2").ExpectNo("PlotUI");
    ReadUpToTheChoice(tour.Tap("btnDone")).Tap("ChooseBtn1").Expect("ExpInstanceFAQPop").Wait(0.5);

    tour.ExpectNo("ExpInstancePreparePop").Touch("CustomBtn1").Expect("txtScore", "+10").StopNow("ExpInstanceFAQPop");
    // askImage comes after an answer and goes before the next question, so its absence is awaited
    // ahead of each touch.
    tour.ExpectNo("askImage").Touch("CustomBtn2").Expect("askImage").ExpectNo("askImage").Touch("CustomBtn4");
    tour.Expect("txtRate", "正确率").ExpectNo("ExpInstanceFAQPop").Stop("ExpInstanceRewardsPop");
    tour.Tap("btnRewardView").ExpectNo("ExpInstanceRewardsPop");
    // With or without the bonus the tour arrives at the break, so both ways meet again on the next
    // line.
    if (tour.Shows("ExpInstanceSpecialPop")) LeaveTheBonus(tour);  // a matter of luck
    tour.Expect("ExpInstanceGapRewardPop").Expect("textTime", "00:0").Back();
    tour.Expect("txtDesc", "今日的第2课结束").Stop("ClassBreak");
    tour.Tap(Course("舞蹈课") / "btnSelectClass").Expect(Saying("完成当前课程才能重新选课"));
    // The break lasts three minutes: it shows 00:02: shortly after its start, and the 180 seconds
    // passed below complete it.
    tour.Tap("btnSee").Expect("textTime", "00:02:").Stop("ExpInstanceGapRewardPop");
    tour.Await("ExpInstanceGapRewardPop/btnDone", 181).PassTime(180).Tap("btnDone").Expect("RewardsUI");
    tour.BackTo("ExpInstanceUI").Expect("txtDesc", "第3课").Expect("txtDoing", "2/10");
}

TOUR(LessonFights) {
    tour.Me().Get<NTF_COURSE_INFO>().mutable_courses(1)->set_course_level(1);  // where she wins them all
    GoToSchool(tour).Tap(Course("舞蹈课") / "btnSelectClass").Tap("btnDone");
    ReadUpToTheChoice(tour).Tap("ChooseBtn1").Expect("StageNum", "1/3").Wait(0.6).Stop("LessonFight");
    tours::SkipBattle(tour.Tap("CustomBtn1")).Tap("CloseExpInstanceBtn");

    // The course waits on the board, and its other fights follow each other by themselves.
    tour.Tap("btnGo").Expect("txtProgress", "2/3").Tap("btnDone").Expect("StageNum", "2/3").Tap("autoBtn");
    // The third fight starts without a tap. Waiting for 3/3 makes sure that the next SkipBattle
    // has the new fight before it.
    tours::SkipBattle(tour).Expect("StageNum", "3/3");
    tours::SkipBattle(tour).Tap("FightResultUI/CloseBtn").Expect("txtRate", "胜率：100%").Stop("FightSummary");
}

// Puts the first course into its bonus, so that these tours don't depend on the luck that Quiz
// meets. The current course id 1 and entry 0 of the list must mean the same course.
static Tour& GoToBonus(Tour& tour) {
    NTF_COURSE_INFO& school = tour.Me().Get<NTF_COURSE_INFO>();
    school.set_cur_course_id(1);
    CourseInfo& singing = *school.mutable_courses(0);
    singing.set_course_status(static_cast<int>(CourseStatus::Extra));
    singing.set_lesson_id(199);
    singing.set_lesson_progress(3);
    return GoToSchool(tour).Tap("btnGo");
}

TOUR(BonusGivenUp) {
    LeaveTheBonus(GoToBonus(tour)).Expect("textTime", "00:0").ExpectNo("ExpInstanceFAQPop").Stop("BreakAfterBonus");
    tour.BackTo("ExpInstanceUI").Expect("btnSee");
}

TOUR(BonusLesson) {
    GoToBonus(tour).Stop("ExpInstanceSpecialPop");
    // One answer ends the bonus, where the lesson in Quiz takes three.
    ReadUpToTheChoice(tour.Tap("btnDone")).Tap("ChooseBtn1").ExpectNo("ExpInstanceSpecialPop").Tap("CustomBtn3");
    tour.Expect("ExpInstanceRewardsPop").ExpectNo("ExpInstanceFAQPop").BackTo("ExpInstanceUI").Expect("btnSee");
    tour.PassTime(180).Tap("btnGet").Expect("RewardsUI");
}

TOUR(GivingUpAndUpgrading) {
    GoToSchool(tour).Tap(Course("舞蹈课") / "btnSelectClass").Tap("btnDone");
    ReadUpToTheChoice(tour).Tap("ChooseBtn1").Expect("FightBeforePop").Back().Stop("CourseInProgress");
    // A course given up doesn't count: the day stays at 1/10, while the finished lesson in Quiz
    // brings it to 2/10.
    tour.Tap("btnGiveUp").Tap(Saying("确定")).ExpectNo("btnGo").Expect("txtDoing", "1/10");

    tour.Tap(Course("声乐课") / "btnUpgrade").Tap("btnDone").Expect(Saying("上课次数不够")).Back();
    // 340 points against the 240 needed allow the upgrade, which 声乐课 was just refused for too few
    // lessons.
    tour.Tap(Course("舞蹈课") / "btnUpgrade").Expect("txtPoint1", "340/240").Stop("ExpInstanceUpgradePop");
    tour.Tap("btnDone").Expect(Saying("课程升级成功！")).Expect(Course("舞蹈课") / "txtLevel", "5级");
}
