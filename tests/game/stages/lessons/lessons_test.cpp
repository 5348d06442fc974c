/*
 * Plays course lessons through the screens against a test server and checks what is shown, what
 * was sent and what the model holds afterwards. Begin() chooses a course and asks for its lesson;
 * then AnswerQuestion() answers the quiz on screen, or a test reports a finished mini game to the
 * model. The state exists twice: School() is the server's copy, and the model learns of an edit
 * there when a test passes it to Receive(). Course ids count from 1 and the lists from 0, so
 * dancing, id 2, has index 1 in the server's order.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_info_model.h"
#include "game/bar/mini_game_model.h"
#include "game/items/item_prop_manager.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

constexpr int kSinging = 1, kDancing = 2, kActing = 3, kCreditsItem = 13;

struct Lessons : testing::Test {
    OnlineClient client;
    ExpInstanceModel& lessons = *DataAccess::expInstanceModel;

    NTF_COURSE_INFO& School() { return client.server.PlayerOf("32").Get<NTF_COURSE_INFO>(); }

    void Begin(int course) {
        lessons.CsSelectCourse(course);
        lessons.CsGetLesson();
        client.Wait(0.5);
    }

    // Finds the question by the text on screen, since the test does not choose which one it gets.
    // A wrong choice is the option after the right one, kept within 1 to 4: answer 2 gives button
    // 3, answer 4 gives button 1. If the lookup fails, ASSERT_TRUE leaves this helper but not the
    // calling test.
    void AnswerQuestion(bool isRight) {
        const auto* question = ConfigService::Instance().CourseFAQCfgList.Find(
            [&](const auto& row) { return row.Question == client.Text("txtDesc"); });
        ASSERT_TRUE(question);
        client.Tap("CustomBtn" + std::to_string(isRight ? question->Answer : question->Answer % 4 + 1)).Wait(1.7);
    }
};

}  // namespace

TEST_F(Lessons, AQuizIsJudgedAndPaidAtItsEnd) {
    const int credits = ItemPropManager::Instance().GetItemCount(kCreditsItem);
    Begin(kSinging);
    AnswerQuestion(true);
    AnswerQuestion(false);
    EXPECT_EQ(ItemPropManager::Instance().GetItemCount(kCreditsItem), credits);
    AnswerQuestion(true);
    EXPECT_FALSE(client.Shows("ExpInstanceFAQPop"));
    // Two of three answers were right, and 66.6 percent is cut off, not rounded up.
    EXPECT_EQ(client.Text("txtRate"), "正确率：66%");
    EXPECT_EQ(ItemPropManager::Instance().GetItemCount(kCreditsItem), credits + 30);
}

TEST_F(Lessons, ARefusedAnswerLeavesTheQuizLockedAndTheCourseAsItWas) {
    Begin(kSinging);
    client.server.Refuse<CS_TAKE_LESSON>(ErrorCode::EcCourseOptionError);
    client.Tap("CustomBtn2").Wait(2).Tap("CustomBtn3").Wait(0.1);
    EXPECT_EQ(client.Sent<CS_TAKE_LESSON>().options(), 2);
    EXPECT_FALSE(client.Shows("askImage"));
    ASSERT_TRUE(lessons.classCurCourse);
    EXPECT_EQ(lessons.classCurCourse->lesson_progress(), 0);
    EXPECT_FALSE(client.Tap("CloseBtn").Shows("ExpInstanceFAQPop"));
}

TEST_F(Lessons, AQuizThatIsClosedDuringItsPauseAsksForNothing) {
    Begin(kSinging);
    // Takes out the request that Begin() caused, so that the check at the end can find none but a
    // later one.
    client.Sent<CS_GET_LESSON>();
    client.Tap("CustomBtn1").Tap("CloseBtn").Wait(2);
    EXPECT_FALSE(client.server.Take(CS_GET_LESSON::descriptor()));
}

TEST_F(Lessons, OnlyAnAcceptedUpgradeRaisesTheLevel) {
    School().mutable_courses(1)->set_course_level(2);
    School().mutable_courses(1)->set_course_times(6);
    client.Receive(School());
    std::ranges::rotate(lessons.courseList, lessons.courseList.begin() + 1);  // dancing comes first
    const CourseInfoPtr dancing = lessons.courseList.front();
    client.Open("ExpInstanceUI").Wait(0.2).Tap("btnUpgrade");
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(TipType::ExpInstanceItemUpgrade, kDancing));

    client.server.Refuse<CS_UPGRADE_COURSE>(ErrorCode::EcCourseTimesNotenough);
    client.Tap("btnDone").Wait(1.1);
    EXPECT_TRUE(client.Shows("ExpInstanceUpgradePop"));
    EXPECT_EQ(dancing->course_level(), 2);

    // The refusal was used up by the first press, so this one is accepted. The list then has the
    // server's order again, which is why dancing is read from index 1 and no longer from the
    // front.
    client.Tap("btnDone").Wait(0.2);
    EXPECT_FALSE(client.Shows("ExpInstanceUpgradePop"));
    EXPECT_EQ(lessons.courseList[1]->course_level(), 3);
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(TipType::ExpInstanceItemUpgrade, kDancing));

    lessons.CsUpgradeCourse(kDancing);
    School().mutable_courses(1)->set_course_level(4);
    SC_UPGRADE_COURSE accepted;
    accepted.set_course_id(kDancing);
    // The push already holds level 4 when the reply arrives. Counting one more for the reply would
    // make it 5.
    client.Receive(School()).Receive(accepted);  // in this order, too
    EXPECT_EQ(lessons.courseList[1]->course_level(), 4);
}

TEST_F(Lessons, ARefusedRestRewardKeepsItsPopUp) {
    School().set_cur_course_id(kSinging);
    School().set_rest_to_ts(DataAccess::playerInfoModel->GetTimestamp() + 5);
    client.Receive(School()).Open("ExpInstanceUI").Wait(0.2).Tap("btnSee");
    EXPECT_FALSE(client.Shows("btnDone"));
    client.Wait(6).Tap("btnDone").Wait(1.1);  // the server's clock has stood still
    EXPECT_TRUE(client.Shows("ExpInstanceGapRewardPop"));

    client.server.Advance(5);
    client.Tap("btnDone").Wait(0.2);
    EXPECT_FALSE(client.Shows("ExpInstanceGapRewardPop"));
    EXPECT_EQ(lessons.todayCourseTimes, 3);
}

TEST_F(Lessons, AGameIsHandedInWithItsShareOfTheFullScore) {
    Begin(kActing);
    DataAccess::miniGameModel->OnMiniGameEnd({7, 9});
    client.Wait(0.4);
    const auto handedIn = client.Sent<CS_TAKE_LESSON>();
    EXPECT_EQ(handedIn.sub_lesson_id(), 131001);
    EXPECT_EQ(handedIn.options(), 7);
    EXPECT_EQ(client.Text("txtRate"), "完成度：77%");
}

TEST_F(Lessons, TheDayEndsWithItsLastCourseAndBeginsAnewAtMidnight) {
    School().set_today_course_times(11);
    client.Receive(School()).Open("ExpInstanceUI").Wait(0.2);
    EXPECT_EQ(client.Text("txtDesc"), "你已经全部完成今日所有课程，请明天再来学习！");
    EXPECT_EQ(client.Text("txtDoing"), "10/10");
    EXPECT_FALSE(client.Tap("btnSelectClass").Shows("ExpInstancePreparePop"));

    client.server.AdvanceTo(0);
    client.Wait(0.2);
    EXPECT_EQ(client.Text("txtDoing"), "<color=#d46c7f>0</color>/10");
    EXPECT_TRUE(client.Tap("btnSelectClass").Shows("ExpInstancePreparePop"));
}

TEST_F(Lessons, TheRedDotTellsOfACourseToChooseOrARewardToCollect) {
    const uint64_t now = DataAccess::playerInfoModel->GetTimestamp();
    // Without a course the count decides: at 10 the last course can still be chosen, at 11 the day
    // is over. With a course the rest decides: the dot stays dark one second before the end and
    // lights in the very second it ends.
    const struct {
        int course, number;
        uint64_t rest;
        bool isOn;
    } cases[] = {{0, 10, 0, true},
                 {0, 11, 0, false},
                 {kActing, 1, 0, false},
                 {kActing, 1, now + 1, false},
                 {kActing, 1, now, true}};
    School().mutable_courses(1)->set_course_times(0);  // nothing to upgrade
    client.Receive(School());
    for (const auto& [course, number, rest, isOn] : cases) {
        lessons.classCurCourse = course ? lessons.courseList[2] : nullptr;
        lessons.todayCourseTimes = number;
        lessons.restTime = rest ? rest - now + DataAccess::playerInfoModel->GetTimestamp() : 0;
        lessons.RedTipEct();
        EXPECT_EQ(RedTipManager::Instance().IsActiveTip(TipType::ExpInstanceMainUI), isOn) << course << ' ' << number;
    }
}
