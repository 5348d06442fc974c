/*
 * Holds the state of daily tasks, online rewards, sign-in and seven-day goals as the server last
 * sent it, and sends the player's requests. A request changes nothing here; the handlers
 * registered in InitAddTocHandler store what the server sends, then tell the pages through
 * EventManager and set the red tips. Pages read the public fields when an event reaches them, so a
 * handler must store its data before it sends the event.
 */
#include "game/shop/activity_model.h"

#include <algorithm>

#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

void ActivityModel::InitAddTocHandler() {
    AddTocHandler<&ActivityModel::NTF_OPENSVR_INFO>();
    AddTocHandler<&ActivityModel::NtfSevenAchievementInfo>();
    AddTocHandler<&ActivityModel::NtfSevenAchievementItemInfo>();
    AddTocHandler<&ActivityModel::NtfSevenAchievementLiveness>();
    AddTocHandler<&ActivityModel::ScGetSevenAchievementReward>();
    AddTocHandler<&ActivityModel::ScGetSevenAchievementTreasure>();
    AddTocHandler<&ActivityModel::NtfTaskList>();
    AddTocHandler<&ActivityModel::NtfTaskStatus>();
    AddTocHandler<&ActivityModel::NtfActivityValue>();
}

// Empties the data without sending an event or touching the red tips. Without activityValue,
// TodayActVal gives 0 and GetServerLevelForExp falls back to the current level.
void ActivityModel::Clear() {
    activityValue.reset();
    taskDataList.clear();
    SevenSignInfoList.clear();
    OnlineInfoList.clear();
    OnlineRewardTs = 0;
    IsSevenSignOpen = 0;
    SevenAchievementOpen = 0;
    currentAchievementDay = 0;
    achievementDayInfoList.clear();
    livenessInfoList.clear();
}

void ActivityModel::CsTaskList(int taskType) {
    Velmark::CS_TASK_LIST message;
    message.set_task_type(taskType);
    SendTos(message);
}

void ActivityModel::CsTaskReward(int taskId) {
    Velmark::CS_TASK_REWARD message;
    message.set_task_id(taskId);
    // The type is fixed here, unlike in CsTaskList, so this claims rewards of daily tasks alone.
    message.set_task_type(static_cast<int>(TaskType::TaskDaily));
    SendTos(message);
}

void ActivityModel::CsActivityReward(int valueId) {
    Velmark::CS_ACTIVITY_REWARD message;
    message.set_activity_value_item(valueId);
    SendTos(message);
}

int ActivityModel::TodayActVal() const {
    return activityValue ? activityValue->activity_value() : 0;
}

int ActivityModel::GetServerLevelForExp() const {
    // The level at today's login holds for the day: a player who logged in at 30 and is now 32
    // still counts as 30. A 0 means that it is not known, and the current level is used.
    const int atLogin = activityValue ? activityValue->today_login_level() : 0;
    return atLogin != 0 ? atLogin : PlayerRoleInfo::Level;
}

void ActivityModel::NtfTaskList(const Velmark::NTF_TASK_LIST& message) {
    // Lists of other task types are ignored, or they would replace the daily tasks.
    if (message.task_type() != TaskType::TaskDaily) return;
    taskDataList = CopyRecords(message.tasks());
    if (taskDataList.empty()) Log::Error("日常任务Tasks == 0");
    RefreshTaskList();
}

void ActivityModel::NtfTaskStatus(const Velmark::NTF_TASK_STATUS& message) {
    if (message.task_type() != TaskType::TaskDaily) return;
    // Removals come first, then changes, then additions, with one refresh at the end. From tasks
    // 1, 2 and 3, removing 2, changing 3 and adding 4 leaves 1, the new 3 and 4.
    for (const Velmark::TaskInfo& gone : message.remove_tasks())
        std::erase_if(taskDataList, [&](const auto& task) { return task->task_id() == gone.task_id(); });
    // Puts the new record in the place of the old one with the same id. A change to a task that is
    // not in the list has no effect.
    for (const auto& changed : CopyRecords(message.modify_tasks())) {
        std::ranges::replace_if(
            taskDataList, [&](const auto& task) { return task->task_id() == changed->task_id(); }, changed);
    }
    std::ranges::copy(CopyRecords(message.new_tasks()), std::back_inserter(taskDataList));
    RefreshTaskList();
}

// Puts claimable tasks first, then those in progress, then finished ones. Within a status the
// tasks keep their order, as each pass walks the list from the start.
void ActivityModel::TaskListSort() {
    Records<Velmark::TaskInfo> sorted;
    for (const auto status : {TaskStatusType::TsRecieve, TaskStatusType::TsDoing, TaskStatusType::TsFinish}) {
        std::ranges::copy_if(taskDataList, std::back_inserter(sorted),
                             [=](const auto& task) { return task->task_status() == status; });
    }
    taskDataList = std::move(sorted);
}

void ActivityModel::RefreshTaskList() {
    // Sorting must come first: the pages show the list in this order, and the red tip below looks
    // at the front task alone.
    TaskListSort();
    EventManager::Send(EventConstants::DailyRoundActivityModel_TaskList,
                       std::make_shared<decltype(taskDataList)>(taskDataList));
    // The pages have been told by now; a closed system skips just the red tip, which keeps its
    // last state.
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::DailyTasks, false)) return;
    const bool canClaim = !taskDataList.empty() && taskDataList.front()->task_status() == TaskStatusType::TsRecieve;
    RedTipManager::Instance().Notice(TipType::DailyTaskItem, canClaim);
}

void ActivityModel::NtfActivityValue(const std::shared_ptr<Velmark::NTF_ACTIVITY_VALUE>& message) {
    constexpr int kChestCount = 4;
    // A result other than 0 leaves the earlier activity in place and tells no one.
    if (message->result() != 0) return;
    activityValue = message;
    EventManager::Send(EventConstants::DailyRoundActivityModel_ActivityValue);
    if (!DataAccess::systemOpenModel->IsSystemOpen(System::DailyTasks, false)) return;
    // With another number of chests the red tips stay as they were, though the pages already have
    // the new activity.
    if (message->activity_status_size() != kChestCount) return;
    for (int i = 0; i < kChestCount; ++i) {
        const bool canClaim =
            message->activity_status(i).status() == DailyTaskRewardStatus::LivenessRewardStatusAvailable;
        // The red tips of the chests are numbered from 1, so chest 0 has tip 1.
        RedTipManager::Instance().Notice(TipType::DailyTaskActivity, canClaim, i + 1);
    }
}

void ActivityModel::CS_GET_ONLINE_REWARD(int id) {
    // The method has the same name as the message, so the message needs its namespace.
    Velmark::CS_GET_ONLINE_REWARD message;
    message.set_id(id);
    SendTos(message);
}

void ActivityModel::CS_GET_SEVENSIGN_REWARD(int id) {
    Velmark::CS_GET_SEVENSIGN_REWARD message;
    message.set_id(id);
    SendTos(message);
}

// Replaces the sign-in and online data together. All four fields are set before the event, because
// the sign-in page reads the list from the model when it hears of it.
void ActivityModel::NTF_OPENSVR_INFO(const Velmark::NTF_OPENSVR_INFO& message) {
    SevenSignInfoList = CopyRecords(message.seven_sign());
    OnlineInfoList = CopyRecords(message.online_info());
    OnlineRewardTs = message.online_reward_ts();
    IsSevenSignOpen = message.is_sevensign_open();
    EventManager::Send(EventConstants::SevenSignOnlineListUpdate);
    RefreshOnlineRedpoint();
    RefreshSignRedpoint();
}

void ActivityModel::RefreshOnlineRedpoint() {
    const bool canClaim = std::ranges::any_of(OnlineInfoList, [](const auto& reward) {
        return OnlineRewardState{reward->status()} == OnlineRewardState::Claimable;
    });
    // The system check is part of the value, so a closed system switches the tip off instead of
    // leaving it as it was.
    RedTipManager::Instance().Notice(
        TipType::Online, canClaim && DataAccess::systemOpenModel->IsSystemOpen(System::OnlineRewards, false));
}

void ActivityModel::RefreshSignRedpoint() {
    // A missed day counts as well, since it can still be made up; whether the player has the items
    // for it is not looked at here.
    const bool canClaim = IsSevenSignOpen != 0 && std::ranges::any_of(SevenSignInfoList, [](const auto& day) {
                              const SignInState state{day->status()};
                              return state == SignInState::Today || state == SignInState::Missed;
                          });
    RedTipManager::Instance().Notice(TipType::Sign,
                                     canClaim && DataAccess::systemOpenModel->IsSystemOpen(System::DailyTasks, false));
}
