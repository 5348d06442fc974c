/*
 * Sends hand-made server messages to the client, or real requests to a test server, and checks how
 * daily tasks, the activity window, the seven-day achievements and the rankings respond. Tests
 * with a TestClient pass messages in through Receive and then read model data, red dots or window
 * texts. Tests with an OnlineClient call the models, wait with Settle and may set or read the
 * player's data on the server directly. Models are reached through DataAccess and the player's
 * level is static, so a test sets the level or calls InitData before it opens a window.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/shop/activity_model.h"
#include "game/shop/rank_model.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/items/items.h"
#include "server/shop/activity/activity.pb.h"
#include "tests/online_client.h"
#include "ui/lists/ui_tree_table.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

// Appends to whichever repeated field it is given, so one helper fills the full list as well as
// the removed, new and modified tasks of a status message.
static void AddDailyTasks(google::protobuf::RepeatedPtrField<TaskInfo>* list,
                          std::initializer_list<std::pair<int, int>> idsAndStatuses) {
    for (const auto& [id, status] : idsAndStatuses) {
        TaskInfo& task = *list->Add();
        task.set_task_id(id);
        task.set_task_status(status);
    }
}

// Keeps the model's order, so comparing the result checks the sorting as well as which tasks are
// present.
static std::vector<int> DailyTaskIds() {
    std::vector<int> ids;
    for (const auto& task : DataAccess::activityModel->taskDataList)
        ids.push_back(task->task_id());
    return ids;
}

TEST(DailyTasks, StandClaimableFirstAndKeepTheirOrder) {
    TestClient client;
    PlayerRoleInfo::Level = 5;
    NTF_TASK_LIST list;
    list.set_task_type(2);
    // Status 2 comes first, then 1, then 3, and task 3 with status 0 is left out. Tasks 2, 5 and 6
    // share status 1 and stay in the order they were sent.
    AddDailyTasks(list.mutable_tasks(), {{1, 3}, {2, 1}, {3, 0}, {4, 2}, {5, 1}, {6, 1}});
    client.Receive(list);
    EXPECT_EQ(DailyTaskIds(), (std::vector{4, 2, 5, 6, 1}));
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(TipType::DailyTaskParentIcon));

    NTF_TASK_STATUS status;
    status.set_task_type(2);
    // Task 2 is removed and added in one message. Removal has to be applied first: the task then
    // returns behind 5 and 6, while the other order would lose it.
    AddDailyTasks(status.mutable_remove_tasks(), {{2, 1}});
    AddDailyTasks(status.mutable_new_tasks(), {{2, 1}});
    // Task 4 falls from status 2 to 3 and lands ahead of task 1, which it already preceded. Id 9
    // is not in the list, and modifying it must not add it. With no status 2 left, the red dot
    // goes out.
    AddDailyTasks(status.mutable_modify_tasks(), {{4, 3}, {9, 2}});
    client.Receive(status);
    EXPECT_EQ(DailyTaskIds(), (std::vector{5, 6, 2, 4, 1}));
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(TipType::DailyTaskParentIcon));
}

TEST(ActivityUI, OpensOnlineForBeginnersAndCountsHours) {
    TestClient client;
    PlayerRoleInfo::Level = 4;
    NTF_OPENSVR_INFO info;
    info.add_online_info()->set_id(1);
    info.mutable_online_info(0)->set_status(1);
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds. Only "01:02:0" is compared, so a second or
    // two may pass before the text is read.
    info.set_online_reward_ts(DataAccess::playerInfoModel->GetTimestamp() + 3725);
    client.Receive(info).Open("ActivityUI");
    EXPECT_TRUE(client.Text("TimeTxt").starts_with("01:02:0"));
    EXPECT_FALSE(client.Shows("tabToggle3"));

    // An end time equal to the present leaves nothing to count down, and the text disappears
    // instead of standing at zero.
    info.set_online_reward_ts(DataAccess::playerInfoModel->GetTimestamp());
    client.Receive(info).Wait(0.1);
    EXPECT_FALSE(client.Shows("TimeTxt"));
}

TEST(SevenAchievePop, SurvivesATapWhileEveryDayIsLocked) {
    TestClient client;
    NTF_SEVEN_ACHIEVEMENT_INFO info;
    // The first day has one achievement and the second none, and neither has its status set, so
    // the tap falls on a day with no entry to describe.
    info.add_day_infos()->add_info()->set_id(101);
    info.add_day_infos();
    client.Open("SevenAchievePop").Receive(info).Wait(0.1).Tap("SevenAchieveDayTabItem1");
    EXPECT_EQ(client.Text("Item1"), "暂未开启");
    EXPECT_FALSE(client.Shows("txtDesc"));

    info.mutable_day_infos(0)->set_status(1);
    // Twelve done of five needed is written "5/5": the shown count stops at the goal.
    info.mutable_day_infos(0)->mutable_info(0)->set_count(12);
    client.Receive(info).Wait(0.1);
    EXPECT_EQ(client.Text("txtCount"), "5/5");
}

TEST(RankUI, IgnoresALateAnswerForAnotherRanking) {
    TestClient client;
    DataAccess::rankModel->InitData();
    client.Open("RankUI");
    EXPECT_EQ(client.Sent<CS_RANK_LIST>().rank_end(), 100);
    SC_RANK_LIST list;
    list.set_rank_type(1);
    list.add_player_info()->set_name("橘子汽水");
    // A place of 1000 is written as not ranked, which gives the row a text that the next answer
    // could visibly change.
    list.mutable_player_info(0)->set_rank(1000);
    client.Receive(list).Wait(0.1);
    EXPECT_EQ(client.Text("RankItem0"), "未上榜");

    // The window still shows ranking 1, so this answer for ranking 2 must leave the row alone.
    // Were it accepted, place 7 would replace the text.
    list.set_rank_type(2);
    list.mutable_player_info(0)->set_rank(7);
    client.Receive(list).Wait(0.1);
    EXPECT_EQ(client.Text("RankItem0"), "未上榜");
}

TEST(RankUI, StaysWhereItIsReadWhenTheListComesAgain) {
    TestClient client;
    DataAccess::rankModel->InitData();
    client.Open("RankUI");
    SC_RANK_LIST list;
    for (int place = 1; place <= 100; ++place)
        list.add_player_info()->set_rank(place);
    eng::Node* rows = eng::Node::FindAnywhere("ItemsGrids");
    // A ranking's first list starts at the top and a repeated one keeps the scroll position. In
    // the second round the shared node still stands at 900 from the first, so the 0 also proves
    // that changing the ranking scrolls back.
    for (const int ranking : {1, 2}) {
        eng::Node::FindAnywhere("typeTree")->Get<UI_TreeTable>()->ShowItem(ranking);
        list.set_rank_type(ranking);
        client.Receive(list).Wait(1);
        EXPECT_EQ(rows->AnchoredPosition().y, 0);
        rows->SetAnchoredPosition({0, 900});
        client.Receive(list).Wait(1);
        EXPECT_EQ(rows->AnchoredPosition().y, 900);
    }
}

TEST(Activities, LeaveNothingForTheNextPlayer) {
    OnlineClient client;
    ActivityModel& model = *DataAccess::activityModel;
    model.CsTaskReward(1);
    DataAccess::rankModel->CsRankSelf(2);
    client.Settle();
    // Both models must really hold something here, or the checks after Clear would pass on data
    // that never arrived.
    ASSERT_EQ(model.TodayActVal(), 20);
    ASSERT_TRUE(DataAccess::rankModel->SelfItemInfo());
    model.Clear();
    DataAccess::rankModel->Clear();
    // The flag counts as 0 or 1 in the sum, so one comparison covers both values.
    EXPECT_EQ(model.TodayActVal() + model.IsSevenSignOpen, 0);
    EXPECT_TRUE(model.taskDataList.empty() && model.SevenSignInfoList.empty() && model.achievementDayInfoList.empty());
    EXPECT_FALSE(DataAccess::rankModel->SelfItemInfo());
}

TEST(Activities, PayOnceAndOnlyWhatIsDue) {
    OnlineClient client;
    ActivityModel& model = *DataAccess::activityModel;
    server::Player& player = client.server.PlayerOf("32");
    player.Get<server::Goals>().Clear();
    player.Get<NTF_PROP_LIST>().Clear();  // the feathers too, which open the gifts
    player.Get<server::FirstDays>().Clear();
    // With today as the first day, sign-in reward 1 is due and reward 2 is not yet.
    player.Get<server::FirstDays>().set_first_day(server::DayOf(client.server.now));
    const auto wealth = [&] { return player.Get<NTF_PROP_LIST>().SerializeAsString(); };
    // The order of the cases matters, because each runs on what the earlier ones left behind: task
    // 1 pays in the second case and is refused in the third. A member pointer lets one loop call
    // all the kinds of claim.
    const struct {
        void (ActivityModel::*claim)(int);
        int id;
        bool pays;
    } cases[] = {
        {&ActivityModel::CsTaskReward, 2, false},
        {&ActivityModel::CsTaskReward, 1, true},
        {&ActivityModel::CsTaskReward, 1, false},
        {&ActivityModel::CsActivityReward, 1, false},
        {&ActivityModel::CS_GET_ONLINE_REWARD, 1, false},
        {&ActivityModel::CS_GET_SEVENSIGN_REWARD, 2, false},
        {&ActivityModel::CS_GET_SEVENSIGN_REWARD, 1, true},
        {&ActivityModel::CS_GET_SEVENSIGN_REWARD, 1, false},
        {&ActivityModel::CsGetSevenAchievementReward, 201, false},
        {&ActivityModel::CsGetSevenAchievementReward, 101, true},
        {&ActivityModel::CsGetSevenAchievementReward, 101, false},
        {&ActivityModel::CsGetSevenAchievementTreasure, 3, false},
    };
    // Taken by reference, since the failure text gets the case number from the element's address.
    for (const auto& each : cases) {
        // Read anew for each case, as earlier rewards stay in the list. A refused claim must leave
        // the serialised bytes the same.
        const std::string before = wealth();
        (model.*each.claim)(each.id);
        client.Settle();
        EXPECT_EQ(wealth() != before, each.pays) << "case " << &each - cases;
    }
}

TEST(Rankings, SendTheFirstTenALetterAtMidnight) {
    OnlineClient client;
    server::Player& player = client.server.PlayerOf("32");
    player.Get<PlayerInfo>().mutable_open_info()->set_grade(99);
    // The box may hold letters already, so the new ones are found by counting from here.
    const int before = player.Get<SC_MAIL_LIST>().mail_list_size();
    client.server.AdvanceTo(0, 1);
    const auto& mails = player.Get<SC_MAIL_LIST>().mail_list();
    // Stops the test unless exactly two letters came, because the lines below index both. The
    // player's own place is 1 and the guild's is 5, so swapped letters would be noticed.
    ASSERT_EQ(mails.size(), before + 2);
    EXPECT_EQ(mails[before].content(), "您昨天在咖位榜排名第1，奖励已经附上。");
    EXPECT_EQ(mails[before + 1].content(), "您的协会昨天在协会榜排名第5，奖励已经附上。");
}
