// Daily tasks, and the chests for the activity that they give.
#include "config/config_service.h"
#include "config/earning_rules.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"
#include "server/shop/activity/activity.h"
#include "server/shop/activity/activity.pb.h"

using namespace Velmark;

namespace server {
namespace {

// Turns the deeds counted for a player today into task states, and pays out finished tasks and the
// activity chests they fill. DailyWork holds the day's deeds and claims, and a login_level of 0 in
// it means that the day has not begun for this player. Task states and activity are not stored but
// worked out from DailyWork and the config tables whenever they are needed. ToldDailyTasks
// remembers what the client was last sent, so after the full list from PushDailyTasks,
// TellDailyProgress can send differences alone.
constexpr int kDailyType = static_cast<int>(TaskType::TaskDaily);

std::vector<TaskInfo> DailyTasksOf(Player& player) {
    const DailyWork& work = player.Get<DailyWork>();
    std::vector<TaskInfo> tasks;
    for (const auto& row : ConfigService::Instance().DailyTaskCfgList) {
        // The current level decides, not login_level, so a task can join the list in the middle of
        // a day.
        if (LevelOf(player) < row.OpenLevelDown) continue;
        TaskInfo& task = tasks.emplace_back();
        task.set_task_id(row.Id);
        task.set_task_need(row.TaskNum);
        // Capping the count at TaskNum is what lets the next step test with ==. With 7 deeds and a
        // TaskNum of 5 the count is 5, and the task can be claimed.
        task.set_task_count(
            std::min(work.deeds().count(row.CondType) ? work.deeds().at(row.CondType) : 0, row.TaskNum));
        const auto unclaimed = task.task_count() == row.TaskNum ? TaskStatusType::TsRecieve : TaskStatusType::TsDoing;
        task.set_task_status(
            static_cast<int>(work.claimed_tasks().count(row.Id) ? TaskStatusType::TsFinish : unclaimed));
    }
    return tasks;
}

void PushActivity(Player& player) {
    using enum DailyTaskRewardStatus;
    const DailyWork& work = player.Get<DailyWork>();
    NTF_ACTIVITY_VALUE push;
    push.set_activity_value(ActivityOf(player));
    push.set_today_login_level(work.login_level());
    for (const auto& row : ConfigService::Instance().ActValueCfgList) {
        ActivityRewardStatus& chest = *push.add_activity_status();
        chest.set_value_id(row.Id);
        // A chest whose ActValue is not reached yet is still sent, with its status left unset.
        if (push.activity_value() < row.ActValue) continue;
        chest.set_status(static_cast<int>(work.claimed_chests().count(row.Id) ? LivenessRewardStatusRewarded
                                                                              : LivenessRewardStatusAvailable));
    }
    player.Send(push);
}

void BeginWorkday(Player& player) {
    // Runs on greeting and on the daily renewal, but the login deed is counted once a day, because
    // login_level is no longer 0 afterwards. The level stored here stays fixed for the day, and
    // ClaimDailyTask works out experience from it.
    if (player.Get<DailyWork>().login_level() == 0) {
        player.Get<DailyWork>().set_login_level(LevelOf(player));
        CountForTask(player, DailyTaskConditionType::DailyTaskCondPlayerLogin);
    }
    PushActivity(player);
    PushDailyTasks(player);
}
const Greeting s_WorkdayGreeting(68, &BeginWorkday);

void RenewDailyTasks(Player& player) {
    player.Get<DailyWork>().Clear();
    // For a player who is away, login_level stays 0 after the clearing, and the day begins at the
    // next greeting or the next TellDailyProgress while connected.
    if (player.playing && player.IsConnected()) BeginWorkday(player);
}
const Schedule s_NewDailyTasks = Schedule::EachDay(&RenewDailyTasks);

void TellDailyProgress(Player& player) {
    if (!player.IsConnected()) return;
    if (player.Get<DailyWork>().login_level() == 0) return BeginWorkday(player);  // reconnected after midnight
    auto& told = *player.Get<ToldDailyTasks>().mutable_tasks();
    NTF_TASK_STATUS status;
    status.set_task_type(kDailyType);
    for (const TaskInfo& task : DailyTasksOf(player)) {
        // An id that was never told gets an empty entry here. Its task_id of 0 sends the task to
        // the new ones below instead of the modified ones.
        TaskInfo& known = told[task.task_id()];
        if (known.task_status() == task.task_status() && known.task_count() == task.task_count()) continue;
        *(known.task_id() ? status.add_modify_tasks() : status.add_new_tasks()) = task;
        // Without this the same difference would be sent again on the next call.
        known = task;
    }
    if (status.modify_tasks_size() + status.new_tasks_size() > 0) player.Send(status);
}
const AfterChanges s_DailyTaskWatch(&TellDailyProgress);

void OpenChest(Player& player, const CS_ACTIVITY_REWARD& request) {
    const auto* row = ConfigService::Instance().ActValueCfgList.GetOne(request.activity_value_item());
    if (!row || ActivityOf(player) < row->ActValue) throw Refusal{ErrorCode::EcTaskDailyLiveness};
    // The exchange marks the chest and reads the old mark in one step, so a second request finds
    // true and is refused.
    if (std::exchange((*player.Get<DailyWork>().mutable_claimed_chests())[row->Id], true))
        throw Refusal{ErrorCode::EcAlreadyReward};
    Reward(player, FuncType::ActivityReward, Drop(player, row->DropID));
    PushActivity(player);
    SC_ACTIVITY_REWARD reply;
    reply.set_activity_value_item(row->Id);
    player.Send(reply);
}
const Answers s_ChestAnswers{&OpenChest};

}  // namespace

// Sums RewardActValue over the claimed tasks, so finishing a task adds nothing until it is
// claimed. Claimed tasks worth 10 and 20 give 30, and the daily clearing of DailyWork brings it
// back to 0.
int ActivityOf(Player& player) {
    int activity = 0;
    for (const auto& row : ConfigService::Instance().DailyTaskCfgList) {
        if (player.Get<DailyWork>().claimed_tasks().count(row.Id)) activity += row.RewardActValue;
    }
    return activity;
}

// Adds the deed to today's count and to the one in Goals, which RenewDailyTasks does not clear.
// Nothing is sent from here; the watches compare the states later.
void CountForTask(Player& player, DailyTaskConditionType deed, int times) {
    (*player.Get<DailyWork>().mutable_deeds())[static_cast<int>(deed)] += times;
    (*player.Get<Goals>().mutable_deeds())[static_cast<int>(deed)] += times;
}

void PushDailyTasks(Player& player) {
    auto& told = *player.Get<ToldDailyTasks>().mutable_tasks();
    // Entries of tasks that have left the list would otherwise stay and count as known.
    told.clear();
    NTF_TASK_LIST list;
    list.set_task_type(kDailyType);
    for (const TaskInfo& task : DailyTasksOf(player))
        *list.add_tasks() = told[task.task_id()] = task;
    player.Send(list);
}

void ClaimDailyTask(Player& player, int taskId) {
    const auto isDone = [=](const TaskInfo& task) {
        return task.task_id() == taskId && task.task_status() == TaskStatusType::TsRecieve;
    };
    // Going through DailyTasksOf checks level, count and earlier claims together. A claimed task
    // has status TsFinish, so a second claim is refused here too.
    if (std::ranges::none_of(DailyTasksOf(player), isDone)) throw Refusal{ErrorCode::EcTaskCannotRecieve};
    DailyWork& work = player.Get<DailyWork>();
    (*work.mutable_claimed_tasks())[taskId] = true;
    // The row exists, since isDone matched an id taken from this same table.
    const auto& row = *ConfigService::Instance().DailyTaskCfgList.GetOne(taskId);
    Items items = Drop(player, row.DropID);
    if (const auto experience = EarningRules::DailyTaskExperience(row, work.login_level()))
        items.insert(items.begin(), Thing(ThingType::Currency, static_cast<int>(CurrencyID::CydExp), *experience));
    Reward(player, FuncType::DailyTask, items);
    // The claim changed the task's status and raised the activity, so both are told before the
    // reply.
    TellDailyProgress(player);
    PushActivity(player);
    SC_TASK_REWARD reply;
    reply.set_task_id(taskId);
    reply.set_task_type(kDailyType);
    player.Send(reply);
}

}  // namespace server
