/*
 * Feeds server messages to OnHookModel and FightModel and checks the state they keep: the series
 * of stages, drops, main task, idle earnings, red tips and the story seen so far. ReachStage,
 * EndFight and Task wrap the messages that the tests repeat. The models belong to DataAccess, so
 * the same two objects are reached by the message handlers and by the fixture's references. Calls
 * build on one another, since each message changes what the earlier ones left.
 */
#include "game/mainscreen/on_hook_model.h"

#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/fight_before_pop.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;
using Core::XProto::ConfigService;

namespace {

struct HookModel : testing::Test {
    ~HookModel() override { PlayerRoleInfo::Clear(); }

    void ReachStage(int id) {
        NTF_MAIN_STAGE_LIST stages;
        stages.set_current_main_stage(id);
        client.Receive(stages);
    }

    void EndFight(int stage, bool won) {
        SC_CHALLENGE_MAIN_STAGE reply;
        reply.set_main_stage_id(stage);
        // A war result of 1 is a win and 2 a loss. Either way two pieces of one item come along,
        // so the sum of a series can be checked.
        reply.mutable_stage_result()->set_war_result(won ? 1 : 2);
        ItemBaseInfo& item = *reply.mutable_stage_result()->add_items();
        item.set_type(1);
        item.set_cid(160001);
        item.set_num(2);
        client.Receive(reply);
    }

    // 0 when nothing is known.
    int Task(std::initializer_list<std::pair<int, int>> idsAndStates) {
        NTF_TASK_STATUS push;
        // The same task type as the main screen's tasks. States from earlier calls stay known, so
        // a test can lead the tasks on step by step.
        push.set_task_type(1);
        for (const auto& [id, status] : idsAndStates) {
            TaskInfo& task = *push.add_modify_tasks();
            task.set_task_id(id);
            task.set_task_status(status);
        }
        client.Receive(push);
        const TaskInfo* task = model.GetMainTask();
        return task ? task->task_id() : 0;
    }

    // Has to stay ahead of the two references, as members are initialised in the order they stand
    // here.
    TestClient client;
    OnHookModel& model = *DataAccess::onHookModel;
    FightModel& fights = *DataAccess::fightModel;
};

}  // namespace

TEST_F(HookModel, SweepsStagesUntilOneIsLostOrFiveAreWon) {
    ReachStage(10002);
    for (int stage = 10003; stage <= 10006; ++stage) {
        EndFight(stage, true);
        EXPECT_FALSE(fights.isFiveFightFinish);
        // A win asks for the next stage by itself: 10003 leads to 10004, and the fourth win to
        // 10007.
        EXPECT_EQ(client.Sent<CS_CHALLENGE_MAIN_STAGE>().main_stage_id(), stage + 1);
    }
    EndFight(10007, true);
    EXPECT_TRUE(fights.isFiveFightFinish);
    EXPECT_EQ(fights.curFiveFightIndex, 5);
    EXPECT_EQ(fights.CurMainStageId, 10007);
    ASSERT_EQ(fights.StageAllItemList.size(), 1);
    // Five wins with two pieces each, added up in a single entry.
    EXPECT_EQ(fights.StageAllItemList.front().num(), 10);

    // A new series starts with both fields reset. The loss then ends it at once, and the current
    // stage stays at 10007.
    fights.curFiveFightIndex = 0;
    fights.isFiveFightFinish = false;
    EndFight(10008, false);
    EXPECT_TRUE(fights.isFiveFightFinish);
    EXPECT_EQ(fights.CurMainStageId, 10007);
}

TEST_F(HookModel, AnAnswerThatComesAfterTheOutcomeOfASeriesMovesTheBillOn) {
    ReachStage(10002);
    UIManager::Instance().OpenUI<FightBeforePop>()->SetPanelInfo(FightMode::Main);
    EXPECT_EQ(client.Text("StageNum"), "关卡3");
    // The series already counts as finished when this win arrives. The open form must still go
    // from stage 3 to stage 4.
    fights.isFiveFightFinish = true;
    EndFight(10003, true);
    EXPECT_EQ(client.Text("StageNum"), "关卡4");
}

TEST_F(HookModel, MeetsAnotherStarInEachMainStage) {
    const OnHookModel::MonsterFacadeCfg* before = nullptr;
    for (const auto& main : ConfigService::Instance().MainStageCfgList) {
        const auto* star = model.GetMonsterBattlePic(model.GetStageCfgByMainId(main));
        ASSERT_TRUE(star) << main.Name;
        // Neighbours are compared, so a star may come again later but not twice in a row.
        EXPECT_TRUE(!before || star->MonsterBattlePic != before->MonsterBattlePic) << main.Name;
        before = star;
    }
}

TEST_F(HookModel, AddsUpDropsButNotDebris) {
    SC_CHALLENGE_MAIN_STAGE drops;
    const auto add = [&](int type, int cid, int num) {
        ItemBaseInfo& item = *drops.mutable_stage_result()->add_items();
        item.set_type(type);
        item.set_cid(cid);
        item.set_num(num);
    };
    add(1, 1, 3);
    add(3, 2, 1);
    model.AddStageItemsList(drops.stage_result().items());
    // The earlier drops are still in the message, so the second call hands over all three.
    add(1, 4, 1);
    model.AddStageItemsList(drops.stage_result().items());
    std::vector<int> numbers;
    for (const ItemBaseInfo& item : fights.StageAllItemList)
        numbers.push_back(item.cid() * 10 + item.num());
    // Each number is the id times ten plus the amount. Item 1 came twice with 3 and is held once
    // as 16; item 2 of type 3 keeps its two entries of 21; item 4 came once and gives 41.
    EXPECT_EQ(numbers, (std::vector{16, 21, 21, 41}));
}

TEST_F(HookModel, KeepsTheTaskWhoseRewardWaits) {
    EXPECT_EQ(Task({{1001, 1}}), 1001);
    EXPECT_EQ(Task({{1001, 3}}), 1001);  // the next one hasn't been given out yet
    EXPECT_TRUE(model.CompleteInTask(1001));
    // 1002 is taken although 1003 comes first in the message, because status 2 means that its
    // reward is waiting.
    EXPECT_EQ(Task({{1003, 1}, {1002, 2}}), 1002);
    DataAccess::Clear();
    // The fixture's reference is still used after Clear, which empties the model and keeps the
    // object.
    EXPECT_FALSE(model.CompleteInTask(1001));
    EXPECT_EQ(model.GetMainTask(), nullptr);
}

TEST_F(HookModel, EarnsMoreWithAHigherGrade) {
    struct Case {
        int stage, grade, exp, bonus;
    };
    for (const Case& each : {Case{10018, 1, 28, 0}, Case{10017, 4, 26, 4}, Case{10019, 4, 30, 4}}) {
        ReachStage(each.stage);
        PlayerRoleInfo::PlayerGrade = each.grade;
        // Reads both the stage and the grade, so they have to be set first. At stage 10017 the
        // base of 26 and the bonus of 4 make 30; grade 1 adds nothing.
        model.InitHookExpCoin();
        EXPECT_EQ(model.hookExpCoin.baseExp, each.exp);
        EXPECT_EQ(model.hookExpCoin.gradeExp, each.bonus);
        EXPECT_EQ(model.hookExpCoin.totleExp, each.exp + each.bonus);
    }
}

TEST_F(HookModel, TellsWhatWaitsForThePlayerOnceAStageWasWon) {
    SC_IDLE_PLAY_INFO reply;
    reply.mutable_info()->set_free_time(1);
    // Twelve hours in seconds, the full time.
    reply.mutable_info()->set_played_time(43200);
    // The second round sends the same reply with no stage won, so it also shows that tips already
    // lit go out.
    for (const int stage : {10001, 0}) {
        ReachStage(stage);
        client.Receive(reply);
        EXPECT_EQ(RedTipManager::Instance().IsActiveTip(TipType::OnHook_FreeSpeed), stage != 0);
        EXPECT_EQ(RedTipManager::Instance().IsActiveTip(TipType::OnHook_FullExp), stage != 0);
    }
}

TEST_F(HookModel, KnowsHowMuchOfTheStoryWasSeen) {
    // Set before the story table is prepared; the ids used below begin with the same 2.
    PlayerRoleInfo::Sex = 2;
    model.InitPlotReviewCfg();
    client.Sent<CS_PLOT_REVIEW_LIST>();
    NTF_PLOT_REVIEW_LIST seen;
    seen.add_plot_review_id(20101);
    seen.add_plot_review_id(20202);
    seen.add_plot_review_id(20203);
    client.Receive(seen);
    // Whole percentages for each chapter, rounded down: one part of four gives 25, two of three
    // give 66. The two digits in the middle of an id are the chapter, the last two the part, so
    // 20203 answers to (2, 3).
    EXPECT_EQ(model.completeNum, (std::vector{25, 66, 0}));
    EXPECT_TRUE(model.IsDoneFirst());
    EXPECT_TRUE(model.ServerDataListHas(2, 3));

    model.CsFinishPlotReview(20102, 0);
    EXPECT_EQ(client.Sent<CS_FINISH_PLOT_REVIEW>().plot_review_id(), 20102);
    NTF_PLOT_REVIEW_FINISH finished;
    finished.set_plot_review_id(20102);
    client.Receive(finished);
    // A second part of the four was seen, hence 50.
    EXPECT_EQ(model.completeNum.front(), 50);
}
