/*
 * Keeps the player's idle earnings and main-line task in step with the server. The Cs methods only
 * send a request and return nothing; answers arrive in the handlers that InitAddTocHandler
 * registers. Idle messages are not stored: they set the red dots and travel on as events. Task
 * messages pass through CalTaskDatas, which keeps a copy of the current task and a growing set of
 * finished ids, and those two feed GetMainTask, CompleteInTask and IsEnableChallenge.
 */
#include "game/mainscreen/on_hook_model.h"

#include "config/conf_value.h"
#include "config/config_service.h"
#include "config/earning_rules.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;
using Core::XProto::ConfigService;

static constexpr int kMainLine = 1;  // the kind of tasks that belong here

// A handler that is not listed here is not registered by this model. The list also covers the two
// story handlers, which are defined with the story part of the class.
void OnHookModel::InitAddTocHandler() {
    AddTocHandler<&OnHookModel::NtfPlotReview>();
    AddTocHandler<&OnHookModel::NtfPlotReviewFinish>();
    AddTocHandler<&OnHookModel::NtfTaskList>();
    AddTocHandler<&OnHookModel::NtfTaskStatus>();
    AddTocHandler<&OnHookModel::ScIdlePlayInfo>();
    AddTocHandler<&OnHookModel::ScIdlePlayGet>();
}

// The flag and the chapter lists have to be reset together. InitPlotReviewCfg appends to
// sectionName and sectionBGID, so clearing the flag alone would enter each chapter twice at the
// next login.
void OnHookModel::Clear() {
    m_IsInitCfg = false;
    CfgDic.clear();
    DataDic.clear();
    sectionName.clear();
    sectionBGID.clear();
    completeNum.clear();
    serverDataList.clear();
    m_TaskDataComplete.clear();
    m_MainTask = nullptr;
    hookExpCoin = {};
}

void OnHookModel::CsIdlePlayInfo() {
    SendTos(CS_IDLE_PLAY_INFO());
}

// Takes kCollect or kSpeedUp as speed and kFree or kForDiamonds as fee. Neither is checked here.
void OnHookModel::CsIdlePlayGet(int speed, int fee) {
    CS_IDLE_PLAY_GET message;
    message.set_is_speed(speed);
    message.set_is_fee(fee);
    SendTos(message);
}

void OnHookModel::ScIdlePlayInfo(const std::shared_ptr<SC_IDLE_PLAY_INFO>& message) {
    if (message->result() || !message->has_info()) return;
    JudgeRedPoint(message->info());
    // This pointer shares ownership of the whole message but points at the info inside it, so a
    // listener can hold on to it without a copy.
    EventManager::Send(EventConstants::OnHookModel_IdleInfo,
                       std::shared_ptr<const IdlePlayInfo>(message, &message->info()));
}

// The info is optional here. The event goes out with the whole message even when it is absent, so
// listeners have to test has_info themselves.
void OnHookModel::ScIdlePlayGet(const std::shared_ptr<SC_IDLE_PLAY_GET>& message) {
    if (message->result()) return Log::HarmlessError("dat.Result ==  {0}", message->result());
    if (message->has_info()) JudgeRedPoint(message->info());
    EventManager::Send(EventConstants::OnHookModel_IdleInfoGet, message);
}

// Without a current main stage (id 0) nothing is earned, and both dots go out whatever the message
// says. The full dot lights at the limit itself: with a limit of 600 seconds, a played time of 600
// is enough.
void OnHookModel::JudgeRedPoint(const IdlePlayInfo& info) {
    const bool earns = DataAccess::fightModel->CurMainStageId != 0;
    const bool full = info.played_time() >= ConfValue(Conf::IdleLongestSeconds, INT32_MAX);
    RedTipManager::Instance().Notice(TipType::OnHook_FreeSpeed, earns && info.free_time() > 0);
    RedTipManager::Instance().Notice(TipType::OnHook_FullExp, earns && full);
}

// The order matters: the grade bonus is computed from the base rates, and the totals from both. A
// base of 100 with a bonus of 20 gives 120. When a stage or grade row is not found, the fields it
// would fill keep their former values. The result refers to the member, so a later call changes
// what the caller sees.
const OnHookModel::HookExpCoin& OnHookModel::InitHookExpCoin() {
    HookExpCoin& rates = hookExpCoin;
    if (const auto* stage = DataAccess::fightModel->GetCurMainStageCfg()) {
        rates.baseExp = stage->IdlePlayExp;
        rates.baseCoin = stage->IdlePlayCoin;
    }
    if (const auto* grade = ConfigService::Instance().GradeRewardCfgList.GetOne(PlayerRoleInfo::PlayerGrade)) {
        rates.gradeExp = EarningRules::GradeBonus(rates.baseExp, grade->IdlePlayExpCoe);
        rates.gradeCoin = EarningRules::GradeBonus(rates.baseCoin, grade->IdlePlayGoldCoe);
    }
    rates.totleExp = rates.baseExp + rates.gradeExp;
    rates.totleCoin = rates.baseCoin + rates.gradeCoin;
    return rates;
}

// The pointer belongs to this model and is good only until the next task message or Clear replaces
// it, so don't store it.
const TaskInfo* OnHookModel::GetMainTask() const {
    if (!m_MainTask) Log::Info("主线任务的数据为空");
    return m_MainTask.get();
}

int OnHookModel::GetMainTaskID() const {
    const TaskInfo* task = GetMainTask();
    return task ? task->task_id() : 0;
}

// A next stage whose TaskID is 0 is open at once, because CompleteInTask counts 0 as done.
bool OnHookModel::IsEnableChallenge() const {
    const auto* next = DataAccess::fightModel->GetNextMainStageCfg();
    return next && CompleteInTask(next->TaskID);
}

void OnHookModel::CsTaskList(int taskType) {
    CS_TASK_LIST message;
    message.set_task_type(taskType);
    SendTos(message);
}

void OnHookModel::CsTaskReward(int taskId) {
    CS_TASK_REWARD message;
    message.set_task_id(taskId);
    message.set_task_type(kMainLine);
    SendTos(message);
}

void OnHookModel::CsTaskClick(int taskId) {
    CS_TASK_CLICK message;
    message.set_task_id(taskId);
    SendTos(message);
}

// The event is sent even if CalTaskDatas chose nothing; m_MainTask is then still the earlier one.
void OnHookModel::NtfTaskList(const std::shared_ptr<NTF_TASK_LIST>& message) {
    if (message->task_type() != kMainLine) return;
    CalTaskDatas(message->tasks());
    EventManager::Send(EventConstants::OnHookModel_MainTaskChange);
}

void OnHookModel::NtfTaskStatus(const std::shared_ptr<NTF_TASK_STATUS>& message) {
    if (message->task_type() != kMainLine) return;
    for (const TaskInfo& task : message->modify_tasks()) {
        // The guide hears of each finished task before the stored data is updated, and also when
        // the update below picks no new current task.
        if (TaskStatusType::TsFinish == task.task_status())
            EventManager::Send(EventConstants::NewGuide_NeedFinishedTaskID, task.task_id());
    }
    // False holds back only the event. Finished ids have already been added to the set.
    if (!CalTaskDatas(message->modify_tasks())) return;
    Log::RedInfo("更新主线任务数据");
    EventManager::Send(EventConstants::OnHookModel_MainTaskChange);
}

// A task whose reward waits comes before one that is under way, and the last of all stays when it is finished.
// False when there is none of these.
bool OnHookModel::CalTaskDatas(const TaskList& tasks) {
    // The finished ids go in first, since the last search below asks CompleteInTask about this
    // same list.
    for (const TaskInfo& task : tasks) {
        if (TaskStatusType::TsFinish == task.task_status()) m_TaskDataComplete.insert(task.task_id());
    }
    // The order of the statuses is the priority, not the order of the list: with task 7 under way
    // and task 8 waiting for its reward, 8 is chosen.
    for (const TaskStatusType status : {TaskStatusType::TsRecieve, TaskStatusType::TsDoing}) {
        const auto current = std::find_if(tasks.begin(), tasks.end(),
                                          [&](const TaskInfo& task) { return status == task.task_status(); });
        if (current == tasks.end()) continue;
        Log::Info(status == TaskStatusType::TsRecieve ? "主线任务可领奖" : "主线任务进行中");
        m_MainTask = std::make_shared<TaskInfo>(*current);
        return true;
    }
    const auto& rows = ConfigService::Instance().TaskCfgList;
    for (const TaskInfo& task : tasks) {
        // A task has a successor if some row names it in OpenParam. If row 6 has OpenParam 5, a
        // finished task 5 is passed over. Ids without a row are skipped too, or they would look
        // like the last of all.
        const auto follows = [&](const auto& row) { return row.OpenParam == task.task_id(); };
        if (!CompleteInTask(task.task_id()) || !rows.GetOne(task.task_id()) || rows.Find(follows)) continue;
        m_MainTask = std::make_shared<TaskInfo>(task);
        return true;
    }
    return false;
}
