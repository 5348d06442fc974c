/*
 * Leads the player along the main line of tasks, one at a time, and measures progress from the
 * state other features keep. The stored list holds the finished tasks and, as its last entry, the
 * current one. Judge writes the count and status of a task, TakeReward finishes it and pays, and
 * GoOn picks the next row of TaskCfg, which works only once the finished status is set.
 * RefreshTask judges the current task again and pushes it if it has moved. Requests about daily
 * tasks are passed on.
 */
#include "server/mainscreen/tasks.h"

#include "config/config_service.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/main_screen.pb.h"
#include "server/shop/activity/activity.h"
#include "server/shop/activity/activity.pb.h"
#include "server/star_video/works.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kMainLine = 1;
constexpr int kDeed = 15;  // counted from the beginning of the task

template <class List, class Test>
int CountIf(const List& list, Test test) {
    return static_cast<int>(std::count_if(list.begin(), list.end(), test));
}

// A kind that was never counted gives 0; at must not be asked for a key the map lacks.
int CountDeeds(Player& player, int kind) {
    const auto& deeds = player.Get<Goals>().deeds();
    return deeds.count(kind) ? deeds.at(kind) : 0;
}

// How far the player is with a condition, and how far it goes.
std::pair<int, int> Progress(Player& player, int task, int type, int first, int second) {
    const auto& cards = player.Get<NTF_ROLE_LIST>().role_list();
    const auto& places = player.Get<NTF_ROLE_POS_LIST>().role_pos_list();
    const PlayerOpenInfo& profile = player.Get<PlayerInfo>().open_info();
    switch (type) {
        // Either of the two plot parts will do, since the need is 1.
        case 1: {
            const auto& watched = player.Get<NTF_PLOT_REVIEW_LIST>().plot_review_id();
            return {CountIf(watched, [&](int part) { return part == first || part == second; }), 1};
        }
        // A yes-or-no condition: the comparison becomes 1 or 0, against a need of 1.
        case 2:
            return {player.Get<NTF_MAIN_STAGE_LIST>().current_main_stage() >= first, 1};
        case 3:
            return {OwnCard(player).level(), first};
        case 4:
            return {CountIf(cards, [&](const RoleInfo& card) { return card.level() >= first; }), second};
        case 5:
            // A place with a role_uuid of 0 is empty.
            return {CountIf(places, [](const RolePosInfo& place) { return place.role_uuid() != 0; }), first};
        case 6:
            return {profile.grade(), first};
        case 7:
            return {CountIf(cards, [](const RoleInfo& card) { return card.breakthrough() > 0; }), first};
        case 8: {
            int best = 0;
            for (const RolePosInfo& place : places) {
                for (const EquipPosInfo& slot : place.equip_list())
                    best = std::max(best, slot.equip_level());
            }
            return {best, first};
        }
        case 9:
            // A parameter of 0 still asks for one work; otherwise the condition would hold from
            // the start.
            return {CountActivatedWorks(player), std::max(first, 1)};
        case 10:
            return {profile.faction() != 0, 1};
        case 13:
            // Click stores the id of the task, so a click counts for that task and no other.
            return {static_cast<int>(player.Get<TaskCounts>().clicked_tasks().count(task)), 1};
        case kDeed:
            // deeds holds running totals, and GoOn noted the total at which the task began: 12
            // then and 15 now make 3.
            return {CountDeeds(player, first) - player.Get<TaskCounts>().earlier_deeds(), second};
        default:
            // These numbers come from CountForTask, under the number of the condition. The index
            // operator adds a missing entry as 0.
            return {(*player.Get<TaskCounts>().mutable_by_condition())[type], 1};
    }
}

// The tasks that are done, and behind them the current one.
NTF_TASK_LIST& TasksOf(Player& player) {
    NTF_TASK_LIST& list = player.Get<NTF_TASK_LIST>();
    list.set_task_type(kMainLine);
    // CurrentTask takes the last entry without a check, so an empty list is begun here with the
    // first row of the table.
    if (list.tasks().empty()) list.add_tasks()->set_task_id(ConfigService::Instance().TaskCfgList.begin()->Id);
    return list;
}

TaskInfo& CurrentTask(Player& player) {
    auto& tasks = *TasksOf(player).mutable_tasks();
    return tasks[tasks.size() - 1];
}

// Measures both conditions and stores the outcome. Until the reward is taken the status can also
// go back: if a place is emptied again, a task that was ready returns to TsDoing.
void Judge(Player& player, TaskInfo& task) {
    const auto* row = ConfigService::Instance().TaskCfgList.GetOne(task.task_id());
    // A finished task must stay finished, or its reward could be taken again.
    if (!row || task.task_status() == static_cast<int>(TaskStatusType::TsFinish)) return;
    const auto [count, need] = Progress(player, row->Id, row->Cond1Type, row->Cond1Param1, row->Cond1Param2);
    // A task with one condition gets 0 of 0 for the second, which passes the test below as 0 >= 0.
    const auto [count2, need2] = row->CondNum == 2
                                     ? Progress(player, row->Id, row->Cond2Type, row->Cond2Param1, row->Cond2Param2)
                                     : std::pair(0, 0);
    // Only the stored count is capped, so 7 of 5 shows as 5; done is reckoned from the full
    // numbers.
    task.set_task_count(std::min(count, need));
    task.set_task_need(need);
    task.set_task_count2(std::min(count2, need2));
    task.set_task_need2(need2);
    const bool done = count >= need && count2 >= need2;
    task.set_task_status(static_cast<int>(done ? TaskStatusType::TsRecieve : TaskStatusType::TsDoing));
}

// The line may have got new tasks since, so it goes on with the first that isn't done.
void GoOn(Player& player) {
    const auto* next =
        ConfigService::Instance().TaskCfgList.Find([&](const auto& row) { return !IsTaskDone(player, row.Id); });
    TaskInfo& last = CurrentTask(player);
    // Without a next row the line is at its end, and the last finished task stays the last entry.
    if (!next || last.task_id() == next->Id) return;
    const bool isDone = last.task_status() == static_cast<int>(TaskStatusType::TsFinish);
    // A finished task stays as the record that IsTaskDone reads, and the new one goes behind it.
    // An unfinished one is overwritten, so that the list doesn't get two open tasks.
    TaskInfo& begun = isDone ? *TasksOf(player).add_tasks() : last;
    begun = TaskInfo();
    begun.set_task_id(next->Id);
    // One number for each player is enough, because only one main-line task runs at a time.
    if (next->Cond1Type == kDeed) player.Get<TaskCounts>().set_earlier_deeds(CountDeeds(player, next->Cond1Param1));
}

// GoOn comes first, as it may replace the very task that Judge then measures.
void PushTasks(Player& player) {
    GoOn(player);
    Judge(player, CurrentTask(player));
    player.Send(TasksOf(player));
}
const Greeting s_TaskGreeting(70, &PushTasks);

void ListTasks(Player& player, const CS_TASK_LIST& request) {
    if (request.task_type() == kMainLine) return PushTasks(player);
    if (request.task_type() == TaskType::TaskDaily) return PushDailyTasks(player);
    // Any other type is answered with an empty list that bears the type asked for.
    NTF_TASK_LIST none;
    none.set_task_type(request.task_type());
    player.Send(none);
}

void TakeReward(Player& player, const CS_TASK_REWARD& request) {
    if (request.task_type() == TaskType::TaskDaily) return ClaimDailyTask(player, request.task_id());
    TaskInfo& task = CurrentTask(player);
    const auto* row = ConfigService::Instance().TaskCfgList.GetOne(request.task_id());
    // Only the current task can be claimed, by the status that the last Judge stored; it isn't
    // measured again here.
    if (!row || task.task_id() != row->Id || task.task_status() != static_cast<int>(TaskStatusType::TsRecieve))
        throw Refusal{ErrorCode::EcNeedFinishTask};
    // Without this status GoOn would find the same row again as the first that isn't done.
    task.set_task_status(static_cast<int>(TaskStatusType::TsFinish));
    NTF_TASK_STATUS status;
    status.set_task_type(kMainLine);
    *status.add_modify_tasks() = task;
    GoOn(player);
    // At the end of the line GoOn begins nothing, and the push then holds the finished task alone.
    if (TaskInfo& begun = CurrentTask(player); begun.task_id() != row->Id) {
        Judge(player, begun);
        *status.add_modify_tasks() = begun;
    }
    Items items = Drop(player, row->DropID);
    // Experience travels as a thing like the others; Give knows it by its cid and passes it to the
    // player's own card.
    if (row->Exp) items.push_back(Thing(ThingType::Currency, static_cast<int>(CurrencyID::CydExp), row->Exp));
    Reward(player, FuncType::TrunkTask, items);
    player.Send(status);
    SC_TASK_REWARD reply;
    reply.set_task_id(request.task_id());
    reply.set_task_type(request.task_type());
    player.Send(reply);
}

void Click(Player& player, const CS_TASK_CLICK& request) {
    (*player.Get<TaskCounts>().mutable_clicked_tasks())[request.task_id()] = true;
    SC_TASK_CLICK reply;
    reply.set_task_id(request.task_id());
    player.Send(reply);
}

void RefreshTask(Player& player) {
    TaskInfo& task = CurrentTask(player);
    // A copy, because Judge writes into the task itself and the old values are needed to see
    // whether anything moved.
    const TaskInfo before = task;
    Judge(player, task);
    if (before.task_status() == task.task_status() && before.task_count() == task.task_count() &&
        before.task_count2() == task.task_count2())
        return;
    NTF_TASK_STATUS status;
    status.set_task_type(kMainLine);
    *status.add_modify_tasks() = task;
    player.Send(status);
}
const AfterChanges s_TaskWatch(&RefreshTask);

const Answers s_TaskAnswers{&ListTasks, &TakeReward, &Click};

}  // namespace

bool IsTaskDone(Player& player, int task) {
    return CountIf(TasksOf(player).tasks(), [&](const TaskInfo& each) {
        return each.task_id() == task && each.task_status() == static_cast<int>(TaskStatusType::TsFinish);
    });
}

// Only the count is wanted, so the need is dropped and the second parameter is 0.
int CountOfCondition(Player& player, int type, int parameter) {
    return Progress(player, 0, type, parameter, 0).first;
}

// Only raises the number; RefreshTask compares it and tells the client. GoOn doesn't reset these
// numbers, so what was done before a task began counts for it as well.
void CountForTask(Player& player, TaskCondition condition) {
    ++(*player.Get<TaskCounts>().mutable_by_condition())[static_cast<int>(condition)];
}

}  // namespace server
