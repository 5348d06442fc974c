/*
 * Shows who meets whom before a fight, and starts it. SetPanelInfo takes the mode and the stage,
 * and UpdateRoleInfo fills the form from them; SetExpInstance goes through both and then replaces
 * some texts. A single fight begins in OnOneFightOver, by click or by countdown. A series of five
 * stays in this form: it is requested here, watched through the flags of the shared FightModel,
 * and closed by ShowSeriesResult.
 */
#include "game/battle/forms/fight_before_pop.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/loop/calls.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/battle/forms/five_fight_pops.h"
#include "game/mainscreen/on_hook_model.h"
#include "game/stages/lessons/exp_instance_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FightBeforePop, BasePop)

namespace CUI::View {
namespace {

// If several rows share the stage, the first one counts. It gives null for an unknown stage, which
// the form shows as having no rival.
const Velmark::Core::Model::StagesCfg* FirstRowOfStage(int stageId) {
    return Velmark::Core::XProto::ConfigService::Instance().StagesCfgList.Find(
        [&](const auto& row) { return row.StageID == stageId; });
}

// Tasks and the sources of items lead here.
const LinkNavigation::Entry s_MainStagesEntry(Link::MainStages, [](const Callback<BaseForms*>& opened) {
    auto* pop = UIManager::Instance().OpenUI<FightBeforePop>();
    if (!pop) return;
    // The form is filled before it is handed on, so whoever followed the link gets it with its
    // stage.
    pop->SetPanelInfo(FightMode::Main);
    opened(pop);
});

// A promotion tells its story first, and an event of the tower asks who fights.
bool IsAskedAtOnce(FightMode mode) {
    // This decides whether the loading tip appears as soon as the fight is chosen. In the tower
    // that is so only at the boss.
    if (mode == FightMode::PlayClimb) return DataAccess::playClimbModel->IsAtBoss();
    return mode != FightMode::GradePromote;
}

}  // namespace

void FightBeforePop::AddListeners() {
    Listen(EventConstants::FightBeforeInfoUpdate, Bind<&FightBeforePop::FightBeforeInfoUpdate>(this));
    Listen(EventConstants::MainStagePassNtf, Bind<&FightBeforePop::OnStagePassed>(this));
}

void FightBeforePop::InitUI() {
    BasePop::InitUI();
    // MoveInRoleImage starts from this position each time, and the image itself has moved away by
    // then.
    m_BossImageBegin = m_BossImage->node->AnchoredPosition();
    m_ChallengeBtn->onClickCustom = Bind<&FightBeforePop::OnOneFightOver>(this);
    m_FiveFightBtn->onClickCustom = Bind<&FightBeforePop::OnFiveFightOver>(this);
    m_PromoteBtn->onClickCustom = Bind<&FightBeforePop::OnPromoteBtn>(this);
    m_AutoBtn->onClickCustom = Bind<&FightBeforePop::OnAutoBtn>(this);
    m_HandleBtn->onClickCustom = Bind<&FightBeforePop::OnHandleBtn>(this);
}

void FightBeforePop::OnDisplay() {
    constexpr int kLastGuidedLevel = 19, kAtTheRight = 4;
    BasePop::OnDisplay();
    // It must run before the check below, which reads whether the task is showing.
    ShowNeededTask();
    if (PlayerRoleInfo::Level <= kLastGuidedLevel && !m_NeedsTask->ActiveSelf())
        DataAccess::newGuideLinesModel->SetNewGuideWeakUICfg("点击挑战按钮", m_ChallengeBtn.Get(), kAtTheRight,
                                                             UINodesManager::kAbovePops);
    // The player may be back from the cards: she is stronger, and a lesson has stopped counting.
    m_PlayerPower->SetText(std::to_string(PlayerRoleInfo::PlayerPower));
    // OnHide stops only the count and leaves IsAuto as it was, so the count begins again at 3
    // here.
    if (m_Lesson->ActiveSelf()) SetAuto(DataAccess::expInstanceModel->IsAuto);
}

void FightBeforePop::OnHide() {
    BasePop::OnHide();
    // Otherwise the countdown would start a fight from a hidden form.
    m_Countdown.Reset();
}

// In the main mode the stage and its drops come from the model, and stageId and the drops passed
// in are not used. In other modes a given dropIdList goes before dropId, even when it is empty.
void FightBeforePop::SetPanelInfo(FightMode mode, int stageId, int dropId, const Callback<>& fightHandler,
                                  const std::optional<std::vector<int>>& dropIdList) {
    constexpr int kMainStageType = 1;
    m_Mode = mode;
    m_FightAction = fightHandler;
    // A count that still runs belongs to the stage shown before.
    m_Countdown.Reset();
    if (mode == FightMode::Main) {
        DataAccess::fightModel->curFiveFightIndex = 0;
        TakeMainStage();
    } else {
        m_StagesCfg = FirstRowOfStage(stageId);
        m_ChallengeBtn->Show(true);
        if (dropIdList)
            m_StageItemList->Init(*dropIdList);
        else
            m_StageItemList->Init(dropId);
    }

    const bool isAudition = mode == FightMode::Audition;
    // It follows dropId alone, so a list of drops without an ID shows no caption.
    m_DropCaption->SetActive(dropId > 0);
    m_Audition->SetActive(isAudition);
    m_AuditionTittleTxt->SetActive(isAudition);
    m_StageNameTxt->node->SetActive(!isAudition);
    m_FiveFightBtn->Show(m_StagesCfg && m_StagesCfg->StageType == kMainStageType);
    // SetExpInstance switches it on again after this call.
    m_Lesson->SetActive(false);
    // It comes last because it reads the mode, the stage and the item list set above.
    UpdateRoleInfo();
}

// After the last stage both rows are null: the drops are empty, the challenge is hidden, and the
// name says that all is passed.
void FightBeforePop::TakeMainStage() {
    m_MainStageCfg = DataAccess::fightModel->GetNextMainStageCfg();
    m_StagesCfg = m_MainStageCfg ? FirstRowOfStage(m_MainStageCfg->StageID) : nullptr;
    m_StageItemList->Init(m_MainStageCfg
                              ? std::vector<int>(m_MainStageCfg->DropID.begin(), m_MainStageCfg->DropID.end())
                              : std::vector<int>());
    m_ChallengeBtn->Show(m_MainStageCfg != nullptr);
    if (!m_MainStageCfg) m_StageNameTxt->SetText("全部关卡已通关");
}

void FightBeforePop::UpdateRoleInfo() {
    // It depends on the item list, which must have been filled before.
    m_NoDrops->SetActive(m_StagesCfg && !m_StageItemList->node->ActiveSelf());
    ShowNeededTask();
    if (m_NeedsTask->ActiveSelf()) NewGuideWeakUI::HideUI();  // it points at the challenge
    m_PlayerName->SetText(PlayerRoleInfo::Name);
    SpriteTool::SetRoleTexture(PlayerRoleInfo::Sex == 1 ? "nanzhu" : "nvzhu", m_PlayerImage.Get());
    m_PlayerPower->SetText(std::to_string(PlayerRoleInfo::PlayerPower));
    m_Rival->SetActive(m_StagesCfg != nullptr);
    m_StageNumTxt->node->SetActive(m_StagesCfg && (m_Mode == FightMode::Main || m_Mode == FightMode::ExpInstance));
    // Leaving here keeps the text that TakeMainStage put in place of the stage name, which
    // SetBossInfo would write over.
    if (!m_StagesCfg) return m_BossImage->node->SetActive(false);
    SetBossInfo(*m_StagesCfg);
    MoveInRoleImage();
}

// The notice appears only when a main stage is left to fight but the challenge isn't enabled yet.
void FightBeforePop::ShowNeededTask() {
    m_NeedsTask->SetActive(m_Mode == FightMode::Main && m_MainStageCfg &&
                           !DataAccess::onHookModel->IsEnableChallenge());
}

// The names and numbers are set even if no picture is found; then only the image is hidden.
void FightBeforePop::SetBossInfo(const Velmark::Core::Model::StagesCfg& stage) {
    OnHookModel& mainLine = *DataAccess::onHookModel;
    const auto* boss = mainLine.GetMonsterBattlePic(&stage);
    m_BossImage->node->SetActive(boss != nullptr);
    if (boss) SpriteTool::SetChangeShowTexture(boss->MonsterBattlePic, m_BossImage.Get());
    m_RecommendedPower->SetText(std::to_string(stage.RecommendFightPower));
    m_BossName->SetText(mainLine.GetMonsterBossName(stage));
    m_PlayerTitle->SetText("挑战者");
    m_BossTitle->SetText("本关大咖");
    m_StageNameTxt->SetText(stage.StageName);
    m_StageNumTxt->SetText(Format("关卡{0}", mainLine.GetStageNum(&stage)));
}

// Within the frame, which is still dropping in.
void FightBeforePop::MoveInRoleImage() {
    constexpr float kSlideSeconds = 0.5f;
    // The old slide has to end before the image goes back, or it would go on moving it.
    m_Slide.Kill();
    m_BossImage->node->SetAnchoredPosition(m_BossImageBegin);
    m_Slide = MoveAnchored(m_BossImage->node, m_BossImageEnd->AnchoredPosition(), kSlideSeconds).SetEase(Ease::Linear);
}

void FightBeforePop::SetExpInstance(int stageId, const std::vector<int>& dropIdList, const Callback<>& fightHandler,
                                    int hardLevel, int current, int all) {
    ExpInstanceModel& lessons = *DataAccess::expInstanceModel;
    lessons.CurIndex = current;
    lessons.AllIndex = all;
    lessons.HardLevel = hardLevel;
    // This writes the usual titles and stage name, so the texts of the lesson must follow it.
    SetPanelInfo(FightMode::ExpInstance, stageId, 0, fightHandler, dropIdList);
    m_Lesson->SetActive(true);
    for (size_t i = 0; i < m_HardDegreeImgs.Size(); ++i)
        m_HardDegreeImgs[i]->SetActive(std::cmp_less(i, hardLevel));
    m_PlayerTitle->SetText("答题者");
    m_BossTitle->SetText("出题者");
    m_StageNameTxt->SetText("课堂检测");
    m_StageNumTxt->SetText(Format("{0}/{1}", current, all));
    // It comes at the end because it may start the countdown, and SetPanelInfo stops any that
    // runs.
    SetAuto(lessons.IsAuto);
}

void FightBeforePop::OnPromoteBtn() {
    LinkNavigation::UILink(Link::Cards);
}

// The choice is kept in the model and so outlasts the form. One of the two buttons shows at a
// time, and switching off also restores the label of the challenge.
void FightBeforePop::SetAuto(bool isAuto) {
    DataAccess::expInstanceModel->IsAuto = isAuto;
    m_AutoBtn->Show(!isAuto);
    m_HandleBtn->Show(isAuto);
    if (!isAuto) return m_Countdown.Reset();
    m_Countdown.Start(m_ChallengeBtn.Get(), "挑战({0})", Bind<&FightBeforePop::OnOneFightOver>(this));
}

// Both the click and the end of the countdown lead here. The form closes even if no fight follows.
void FightBeforePop::OnOneFightOver() {
    FightModel& fights = *DataAccess::fightModel;
    if (Destroyed()) return;
    OnClickCloseBtn(nullptr);
    if (fights.IsFightingStatus) return;
    const bool isMainStage = m_Mode == FightMode::Main && m_MainStageCfg;
    if (!isMainStage) Log::Info("no this mainStage");
    // Without a main stage only the handler can start something, so there is nothing to do if none
    // was given.
    if (!isMainStage && !m_FightAction) return;

    if (m_StagesCfg)
        fights.SceneMap = m_StagesCfg->SceneMap;
    else
        Log::Error("stagesCfg 为空");
    // The second argument is 0 for a single fight; the series passes 1.
    if (isMainStage) fights.CsChallengeMainStage(m_MainStageCfg->StageID, 0);
    if (IsAskedAtOnce(m_Mode)) MsgCenter::ShowLoadingTips(0);
    if (!isMainStage) m_FightAction();
}

void FightBeforePop::OnFiveFightOver() {
    FightModel& fights = *DataAccess::fightModel;
    if (fights.IsFightingStatus) return;
    fights.curFiveFightIndex = 0;
    if (!m_MainStageCfg) return Log::Info("no this mainStage");
    if (!DataAccess::onHookModel->IsEnableChallenge()) return MsgCenter::ShowToast("请先完成主线任务并领取奖励");
    BeginEffect();
    // Cleared before the request: if it were still set from an earlier series, AwaitSeries would
    // end at its first look.
    fights.isFiveFightFinish = false;
    fights.StageAllItemList.clear();  // of a run whose result was never collected
    fights.CsChallengeMainStage(m_MainStageCfg->StageID, 1);
}

void FightBeforePop::BeginEffect() {
    constexpr int kEffectScale = 90;
    constexpr float kShortestSeconds = 2.5f, kLongestSeconds = 10;
    NewGuideWeakUI::HideUI();  // it would stand above the outcome
    // Besides showing the effect, this marks the series as running, which OnStagePassed checks.
    m_EffectLayer->SetActive(true);
    UIEffectManager::Instance().PlayEffect("zhandou_guaji", m_Effect.Get(), {}, kEffectScale,
                                           UINodesManager::kAbovePops);
    AwaitSeries(kShortestSeconds, kLongestSeconds);
}

// Answers may take their time, and the last one may never come.
void FightBeforePop::AwaitSeries(float seconds, float patience) {
    constexpr float kStep = 0.1f;
    // The first look comes after 2.5 of 10 seconds; then 7.5 remain and are used up in steps of
    // 0.1, so it gives up after about 10 seconds. Each look is a new call tied to the form.
    After(seconds, {this, [=, this] {
                        const bool isOver = DataAccess::fightModel->isFiveFightFinish || patience <= seconds;
                        isOver ? ShowSeriesResult() : AwaitSeries(kStep, patience - seconds);
                    }});
}

// Index 0 only refreshes the form. Index 1 without a win opens the form for a defeat. Anything
// else, such as a loss at index 3, opens the results and passes on whether it was won.
void FightBeforePop::ShowSeriesResult() {
    FightModel& fights = *DataAccess::fightModel;
    fights.isFiveFightFinish = true;  // an answer that comes now begins no further fight
    ToolKit::RemoveAllChild(m_Effect.Get());
    // It is switched off before the refresh below, so later passes reach the form again.
    m_EffectLayer->SetActive(false);
    if (fights.curFiveFightIndex == 0) return FightBeforeInfoUpdate();
    if (fights.curFiveFightIndex == 1 && !fights.IsWon()) {
        UIManager::Instance().OpenUI<FiveFightLosePop>();
    } else {
        FiveFightResultPop::OpenUI(fights.IsWon());
    }
}

// The last answer of a series may come after its outcome was shown.
void FightBeforePop::OnStagePassed() {
    // During a series each passed stage would otherwise change the form beneath the effect.
    if (!m_EffectLayer->ActiveSelf()) FightBeforeInfoUpdate();
}

void FightBeforePop::FightBeforeInfoUpdate() {
    // In other modes the caller chose the stage, and TakeMainStage would replace it.
    if (m_Mode != FightMode::Main) return;
    TakeMainStage();
    // TakeMainStage handles only the button for a single fight, so this one is updated separately.
    m_FiveFightBtn->Show(m_MainStageCfg != nullptr);
    UpdateRoleInfo();
}

}  // namespace CUI::View
