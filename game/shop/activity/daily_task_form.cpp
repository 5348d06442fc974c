/*
 * Shows the daily tasks, the chests that activity opens, and a pop-up with the contents of a
 * chest. BuildUI asks for the task list and draws the activity the model already holds; after that
 * the page follows two events from ActivityModel, one for the activity and one for the tasks. Rows
 * and chests send their claims through the model and do not alter themselves, so a claim becomes
 * visible when the next event redraws them.
 */
#include "game/shop/activity/daily_task_form.h"

#include "config/config_service.h"
#include "config/earning_rules.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/items/items_tool.h"
#include "game/shop/activity_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(DailyTaskItem, eng::Component)
ENG_CLASS(DailyTaskForm, UIBaseBehaviour)
ENG_CLASS(DailyTaskRewardPop, BasePop)

namespace CUI::View {

void DailyTaskItem::OnCreate() {
    m_GoBtn->onClickCustom = Bind<&DailyTaskItem::CustomGoHandler>(this);
    m_GetBtn->onClickCustom = Bind<&DailyTaskItem::CustomGetHandler>(this);
}

void DailyTaskItem::InitData(const std::shared_ptr<Velmark::TaskInfo>& task) {
    m_TaskId = task->task_id();
    const auto* row = ConfigService::Instance().DailyTaskCfgList.GetOne(m_TaskId);
    // Switches the row on as well as off, because the same row may have been hidden earlier for a
    // task without config.
    node->SetActive(row != nullptr);
    if (!row) return Log::Error("DailyTaskCfg has no row {0}", m_TaskId);

    const TaskStatusType status{task->task_status()};
    m_GoBtn->Show(status == TaskStatusType::TsDoing);
    m_GetBtn->Show(status == TaskStatusType::TsRecieve);
    m_Claimed->SetActive(status == TaskStatusType::TsFinish);
    // A task that is no longer in progress reads as full: with a target of 5 and a count of 3 it
    // shows 5/5. This writes to the shared task record, not just to the text.
    if (status != TaskStatusType::TsDoing) task->set_task_count(row->TaskNum);
    m_Title->SetText(row->Name);
    m_Desc->SetText(Format("<color=#94a79f>{0}</color> <color=#d46c7f>({1}/{2})</color>", row->Desc, task->task_count(),
                           row->TaskNum));
    m_Score->SetText(std::to_string(row->RewardActValue));

    ItemInfoList rewards;
    // A DropID of 0 means that the task drops nothing, though it may still give experience.
    if (row->DropID != 0) ItemsTool::FillDropItems(row->DropID, rewards);
    // The level comes from the model, which prefers the level at today's login to the current one.
    const int level = DataAccess::activityModel->GetServerLevelForExp();
    if (const auto experience = EarningRules::DailyTaskExperience(*row, level)) {
        // Experience goes in front of the drops. When the rules give no value, the list holds the
        // drops alone.
        rewards.insert(rewards.begin(), std::make_shared<ItemInfoBase>(static_cast<int>(CurrencyID::CydExp),
                                                                       *experience, ThingType::Item));
    }
    m_Rewards->Init(rewards);
}

void DailyTaskItem::CustomGoHandler() {
    if (const auto* row = ConfigService::Instance().DailyTaskCfgList.GetOne(m_TaskId))
        LinkNavigation::UILink(Link{row->GotoType});
}

void DailyTaskItem::CustomGetHandler() {
    DataAccess::activityModel->CsTaskReward(m_TaskId);
}

void DailyTaskForm::AddListeners() {
    Listen(EventConstants::DailyRoundActivityModel_ActivityValue, Bind<&DailyTaskForm::ActivityValueHandler>(this));
    Listen(EventConstants::DailyRoundActivityModel_TaskList, Bind<&DailyTaskForm::TaskListHandler>(this));
}

void DailyTaskForm::OnCreate() {
    UIBaseBehaviour::OnCreate();
    // Each button captures its own index by value; it counts from 0 and matches the entry in
    // activity_status.
    for (size_t i = 0; i < m_Chests.Size(); ++i)
        m_Chests[i]->onClickCustom = Callback<>(this, [this, i] { OnClickGetScore(static_cast<int>(i)); });
}

void DailyTaskForm::BuildUI() {
    // TaskListHandler takes the busy sign down again when the list arrives while the page is
    // active.
    MsgCenter::ShowLoadingTips();
    DataAccess::activityModel->CsTaskList(static_cast<int>(TaskType::TaskDaily));
    ActivityValueHandler();
}

void DailyTaskForm::ActivityValueHandler() {
    constexpr Color kReached = Color::FromBytes(255, 255, 255), kNotReached = Color::FromBytes(140, 110, 140);
    const auto activity = DataAccess::activityModel->activityValue;
    // The model holds no activity before the first message and after Clear, and then the page
    // stays as it is.
    if (!activity) return;
    m_Activity->SetText(std::to_string(activity->activity_value()));
    int most = 0;
    // The shorter of the two counts is the limit, so neither a missing chest button nor a missing
    // record is read.
    for (int i = 0; i < std::min(activity->activity_status_size(), static_cast<int>(m_Chests.Size())); ++i) {
        const auto& chest = activity->activity_status(i);
        const auto* row = ConfigService::Instance().ActValueCfgList.GetOne(chest.value_id());
        if (!row) return Log::Error("ActValueCfg has no row {0}", chest.value_id());
        const bool isReached = chest.status() != DailyTaskRewardStatus::LivenessRewardStatusNone;
        const bool canClaim = chest.status() == DailyTaskRewardStatus::LivenessRewardStatusAvailable;
        CustomButton* button = m_Chests[static_cast<size_t>(i)];
        button->SetLabel(std::to_string(row->ActValue));
        button->txtLabel->SetColor(isReached ? kReached : kNotReached);
        SpriteTool::SetDailyTaskIcon(isReached ? "Finished" : "Unfinished", button->node->Get<Image>());
        button->node->Find("Reached")->SetActive(isReached);
        // A chest that was reached but is not available counts as received.
        button->node->Find("Received")->SetActive(isReached && !canClaim);
        most = std::max(most, row->ActValue);
    }
    // The highest score among the chests is the full bar: with chests at 20, 50, 80 and 100, an
    // activity of 60 fills 0.6 of it. With no chest the bar is empty, which also avoids dividing
    // by zero.
    m_ActivityBar->SetFillAmount(most > 0 ? static_cast<float>(activity->activity_value()) / static_cast<float>(most)
                                          : 0);
}

void DailyTaskForm::TaskListHandler() {
    // A hidden page hears of tasks that were done elsewhere, where the busy sign is someone else's.
    if (ActiveAndEnabled()) MsgCenter::HideLoadingTips();
    const auto& tasks = DataAccess::activityModel->taskDataList;
    // The lambda takes its own copy of the list, so an index stays valid for it even if the model
    // replaces taskDataList.
    m_ItemGridsPool->Create(static_cast<int>(tasks.size()), [this, tasks](int index) {
        m_ItemGridsPool->GetItemComponent<DailyTaskItem>(index)->InitData(tasks[static_cast<size_t>(index)]);
    });
}

void DailyTaskForm::OnClickGetScore(int chest) {
    const auto activity = DataAccess::activityModel->activityValue;
    if (!activity || chest >= activity->activity_status_size()) return;
    const auto& status = activity->activity_status(chest);
    // Only a chest that is reached and not yet rewarded is claimed. For the others a click opens
    // the pop-up that shows what is inside.
    if (status.status() != DailyTaskRewardStatus::LivenessRewardStatusNone &&
        status.status() != DailyTaskRewardStatus::LivenessRewardStatusRewarded)
        return DataAccess::activityModel->CsActivityReward(status.value_id());
    // OpenUI may give no pop-up, so the pointer is tested before use.
    if (auto* pop = UIManager::Instance().OpenUI<DailyTaskRewardPop>()) pop->SetData(status.value_id());
}

void DailyTaskRewardPop::SetData(int valueId) {
    const auto* row = ConfigService::Instance().ActValueCfgList.GetOne(valueId);
    if (!row) return Log::Error("ActValueCfg has no row {0}", valueId);
    m_Desc->SetText(Format("活跃值达到{0}可获得", row->ActValue));
    m_Rewards->Init(row->DropID);
}

}  // namespace CUI::View
