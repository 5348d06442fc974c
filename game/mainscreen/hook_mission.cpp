/*
 * Keeps the panel of the main-line task in step with the hook model. A change event refreshes
 * texts, rewards and buttons, while start and reconnect ask for the task only if the model has
 * none. One button claims the reward; the other plays something on the spot, opens the story
 * review or follows a link, as the config row says. That row is kept from the last change, but the
 * task itself is read from the model each time.
 */
#include "game/mainscreen/hook_mission.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_review_ui.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(HookMission, BaseEventListener)

using Velmark::Core::XProto::ConfigService;

namespace CUI::View {
namespace {

// A reward without a number leaves no room for one.
void FitReward(ItemToggle* reward) {
    constexpr float kPicture = 32, kWithNumber = 70;
    reward->node->SetWidth(reward->ItemInfo->ShowCount() ? kWithNumber : kPicture);
}

// The colour tells whether the condition is met: 3 of 5 gives "(3/5)" in #d46c7f, 5 of 5 gives
// "(5/5)" in #8c6e8c.
std::string Progress(const std::string& condition, int count, int need) {
    const char* color = count < need ? "#d46c7f" : "#8c6e8c";
    return Format("{0}<color={1}>({2}/{3})</color>", condition, color, count, need);
}

void GoTo(Link link) {
    // The phone isn't opened through a link; an event is sent for it instead.
    if (link == Link::Phone) return EventManager::Send(EventConstants::NewGuide_WeakGuideTaskToPhone);
    LinkNavigation::UILink(link);
}

}  // namespace

void HookMission::AddListeners() {
    Listen(EventConstants::OnHookModel_MainTaskChange, Bind<&HookMission::MainTaskChangeHandler>(this));
    Listen(EventConstants::MainUI_OnDisplay, Bind<&HookMission::ShowHintAgain>(this));
    Listen(EventConstants::Reconnect_Login_Success, Bind<&HookMission::AskForTask>(this));
}

void HookMission::OnStart() {
    m_BtnTaskOver->onClickCustom = Bind<&HookMission::OnOpenTaskOver>(this);
    m_BtnTaskGo->onClickCustom = Bind<&HookMission::OnOpenTaskGo>(this);
    // Set before the handler below can fill the list, so that the first rewards are fitted too.
    m_TaskItemList->OnLoadItem = &FitReward;
    // The model may have received the task before this panel began to listen, and that event won't
    // come again. AskForTask then finds the task and sends nothing.
    if (DataAccess::onHookModel->GetMainTask()) MainTaskChangeHandler();
    AskForTask();
}

void HookMission::AskForTask() {
    if (DataAccess::onHookModel->GetMainTask()) return;
    Log::RedInfo("拉取主线任务");
    constexpr int kMainLine = 1;
    DataAccess::onHookModel->CsTaskList(kMainLine);
}

void HookMission::MainTaskChangeHandler() {
    const auto* task = DataAccess::onHookModel->GetMainTask();
    if (!task) return Log::Error("主线任务是空");
    constexpr int kEffectOrder = 3180;
    // The previous flash is removed first, so that effects don't pile up over several changes.
    ToolKit::RemoveAllChild(m_RefreashUIEffect.Get());
    UIEffectManager::Instance().PlayEffect("ui_renuwshanguang_5", m_RefreashUIEffect.Get(), {}, 1, kEffectOrder);
    Log::Info("主线任务传递来的任务ID == {0}", task->task_id());
    // Stored before it is tested: for an unknown id the member becomes null, which the button and
    // the hint check, rather than still pointing at the previous task.
    m_TaskCfg = ConfigService::Instance().TaskCfgList.GetOne(task->task_id());
    if (!m_TaskCfg) return;

    m_TitleTxt->SetText(m_TaskCfg->Name);
    std::string text = Progress(m_TaskCfg->Desc1, task->task_count(), task->task_need());
    if (m_TaskCfg->CondNum == 2) text += "\n" + Progress(m_TaskCfg->Desc2, task->task_count2(), task->task_need2());
    m_DescTxt->SetText(text);
    m_TaskItemList->Init(m_TaskCfg->DropID);
    ShowStatus(task->task_status());
}

void HookMission::ShowStatus(int status) {
    const bool isDone = TaskStatusType::TsRecieve == status;
    const bool isUnderWay = TaskStatusType::TsDoing == status;
    const bool isClaimed = TaskStatusType::TsFinish == status;
    // Any other status leaves the buttons as they were. For these three, exactly one of the
    // widgets below is shown.
    if (!isDone && !isUnderWay && !isClaimed) return;
    m_BtnTaskOver->Show(isDone);
    m_BtnTaskGo->Show(isUnderWay);
    m_TaskClaimed->SetActive(isClaimed);
    if (isDone) ShowHint();
}

void HookMission::ShowHint() {
    constexpr int kBelowBesideText = 6;  // between the task and the entries
    // The constant works as an upper limit here: from that level on, the hint no longer appears.
    if (PlayerRoleInfo::Level >= NewGuideLinesModel::Weak_Guide_Min_Level) return;
    DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击完成按钮获取任务奖励", m_BtnTaskOver.Get(),
                                                         kBelowBesideText, UINodesManager::kAboveScreens);
}

// Most tasks are done elsewhere, where the arrow may have shown the way back since.
void HookMission::ShowHintAgain() {
    // The visible button stands for a finished task. A hint that is already in use is left alone.
    if (m_TaskCfg && m_BtnTaskOver->node->ActiveSelf() && !NewGuideWeakUI::IsInUse()) ShowHint();
}

void HookMission::OnOpenTaskOver() {
    const auto* task = DataAccess::onHookModel->GetMainTask();
    // The status is read again at the tap, so a claim goes out only while the model still has the
    // reward waiting.
    if (task && TaskStatusType::TsRecieve == task->task_status())
        DataAccess::onHookModel->CsTaskReward(task->task_id());
}

void HookMission::OnOpenTaskGo() {
    const auto* task = DataAccess::onHookModel->GetMainTask();
    if (!m_TaskCfg || !task) return;
    // With the first condition met, what remains is the second: at 3/3 and 0/1 the player is sent
    // to GotoType2.
    if (task->task_count() >= task->task_need()) return GoTo(Link{m_TaskCfg->GotoType2});
    // Tried before the link is examined, because a task that plays a plot needs no link.
    if (PlayClickTask()) return;
    constexpr int kGoOn = 100004;
    const Link link{m_TaskCfg->GotoType1};
    if (link == Link::Nowhere) return MsgCenter::ShowToast(kGoOn);
    if (link == Link::Story) {
        const int chapter = m_TaskCfg->GotoParam;
        if (auto* review = UIManager::Instance().OpenUI<PlotReviewUI>()) review->TaskSelectToChapter(chapter);
        return;
    }
    GoTo(link);
}

// Some tasks are done when the player has watched something.
bool HookMission::PlayClickTask() const {
    constexpr int kClick = 13;
    if (m_TaskCfg->Cond1Type != kClick) return false;
    // The id is copied, since m_TaskCfg may point to another task by the time the player has
    // finished watching.
    const auto watched = [id = m_TaskCfg->TaskID] { DataAccess::onHookModel->CsTaskClick(id); };
    // Below 1 there is no fight to show, so a plot chosen by the player's sex is played. Otherwise
    // the parameter goes to the fight show, but only with an Exhibition link; without it, false
    // sends the caller on to the ordinary links.
    if (m_TaskCfg->Cond1Param1 < 1) {
        PlotManager::Instance().PlayGuidePlot(PlayerRoleInfo::Sex == 1 ? m_TaskCfg->PlotID1 : m_TaskCfg->PlotID2,
                                              watched);
        return true;
    }
    if (Link{m_TaskCfg->GotoType1} != Link::Exhibition) return false;
    DataAccess::fightModel->OpenFgithShow(m_TaskCfg->Cond1Param1, watched);
    return true;
}

}  // namespace CUI::View
