/*
 * Drives the task display of the main screen by feeding it lists of one task and tapping the
 * button that the status brings up. Status 1 offers BtnTaskGo, 2 offers BtnTaskOver for the
 * reward, and 3 leaves the claimed sign when the last task of the table is shown. The tests then
 * look at the form that opens or the message that goes out.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

struct Mission : testing::Test {
    Mission() {
        PlayerRoleInfo::Level = 20;
        client.Open("MainUI");
        client.Sent<CS_TASK_LIST>();
    }
    // Level is static and would otherwise carry over into the next test.
    ~Mission() override { PlayerRoleInfo::Clear(); }

    void Show(int id, int status, int count) {
        NTF_TASK_LIST list;
        list.set_task_type(1);
        TaskInfo& task = *list.add_tasks();
        task.set_task_id(id);
        task.set_task_status(status);
        task.set_task_count(count);
        // The need is fixed at 2, so a count of 1 reads as (1/2).
        task.set_task_need(2);
        client.Receive(list);
    }

    TestClient client;
};

}  // namespace

TEST_F(Mission, LeadsToWhereItIsDoneAndGivesTheReward) {
    EXPECT_FALSE(client.Shows("BtnTaskGo"));
    Show(1002, 1, 1);
    EXPECT_EQ(client.Text("titleTxt"), "第一声吆喝");
    EXPECT_EQ(client.Text("descTxt"), "通过关卡1<color=#d46c7f>(1/2)</color>");
    client.Tap("BtnTaskGo");
    EXPECT_EQ(client.Text("StageNum"), "关卡1");
    client.Tap("FightBeforePop/PopFrame/CloseBtn");

    Show(1002, 2, 2);
    EXPECT_EQ(client.Text("descTxt"), "通过关卡1<color=#8c6e8c>(2/2)</color>");
    EXPECT_FALSE(client.Shows("BtnTaskGo"));
    client.Tap("BtnTaskOver");
    EXPECT_EQ(client.Sent<CS_TASK_REWARD>().task_id(), 1002);
    // The reward was just asked for and no reply has come, so nothing may look claimed yet.
    EXPECT_FALSE(client.Shows("TaskClaimed"));

    Show(ConfigService::Instance().TaskCfgList.GetLast()->Id, 3, 2);
    EXPECT_TRUE(client.Shows("TaskClaimed") && !client.Shows("BtnTaskOver"));
}

TEST_F(Mission, CountsWhatWasWatched) {
    Show(1004, 1, 0);
    client.Tap("BtnTaskGo");
    // Task 1004 opens a fight to watch; its CS_TASK_CLICK is looked for after the battle has been
    // skipped.
    EXPECT_EQ(DataAccess::fightModel->fightShowIndex, 1);
    client.Wait(5);
    DataAccess::fightModel->SkipBattle(true);
    client.Wait(4);
    EXPECT_EQ(client.Sent<CS_TASK_CLICK>().task_id(), 1004);
    client.Tap("CloseBtn").Wait(1);
    Show(1001, 1, 0);
    client.Tap("BtnTaskGo");
    EXPECT_TRUE(client.Shows("PlotReviewUI"));
}

TEST_F(Mission, SaysWhenThePlayerJustHasToGoOn) {
    const auto* task = ConfigService::Instance().TaskCfgList.GetOne(1007);
    // With a GotoType1 of 0 the task has no place to lead to, so the tap gives a toast.
    const_cast<Core::Model::TaskCfg*>(task)->GotoType1 = 0;
    Show(1007, 1, 0);
    client.Tap("BtnTaskGo");
    EXPECT_EQ(client.Text("ToastTop"), "继续努力，完成后再来领取奖励吧");
}
