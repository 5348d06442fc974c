/*
 * Runs the screen that ends a battle. Enabling it locks the buttons for a moment, reads the
 * outcome from the fight model, starts pictures, effects and viewers' comments, and then lets
 * ShowSection fill in what belongs to the mode. Every button is wired through Unlocked, and every
 * way out ends in CleanScene, which locks the screen again, resets the shared fight state and
 * sends the event to unload the stage. What happens next depends on flags in the models, so
 * handlers set those before or after CleanScene with care.
 */
#include "game/battle/forms/fight_result_ui.h"

#include "config/config_service.h"
#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/base/random.h"
#include "engine/loop/calls.h"
#include "game/account/player_role_info.h"
#include "game/grade/grade_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "res/sprites/sprite_tool.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FightResultUI, eng::Component)

namespace CUI::View {

void FightResultUI::OnCreate() {
    // Three buttons share one handler because ShowButtons puts a different one of them on screen
    // for a main stage, a lesson and the remaining cases.
    for (CustomButton* close : {m_CloseBtn.Get(), m_CloseMainBtn.Get(), m_CloseExpInstanceBtn.Get()})
        close->onClickCustom = Unlocked(&FightResultUI::CloseHandle);
    m_CloseIconInstanceBtn->onClickCustom = Unlocked(&FightResultUI::OnCloseIconInstanceBtn);
    m_NextStageBtn->onClickCustom = Unlocked(&FightResultUI::OnNextStageBtn);
    m_NextExpInstanceBtn->onClickCustom = Unlocked(&FightResultUI::OnNextExpInstanceBtn);
    m_NextIconBtn->onClickCustom = Unlocked(&FightResultUI::OnNextIconInstanceBtn);
    m_GradePromoteRewardBtn->onClickCustom = Unlocked(&FightResultUI::OnClickRewardBtn);
}

void FightResultUI::OnEnable() {
    constexpr float kLockSeconds = 1.5f;
    FightModel& fights = *DataAccess::fightModel;
    EventManager::Send(EventConstants::FIGHT_SPEED_CHANGE, 1.0f);
    // Taps during the first 1.5 seconds are dropped, not kept for later, since Unlocked looks at
    // the flag when the tap comes.
    m_IsLock = true;
    After(kLockSeconds, {this, [this] { m_IsLock = false; }});

    // Has to be set before PlayEffects and ShowSection, which both read it.
    m_IsWin = fights.IsWon();
    // Sex 1 selects "nanzhu"; any other value falls to "nvzhu". The sad face below follows the
    // same rule.
    SpriteTool::SetRoleTexture(PlayerRoleInfo::Sex == 1 ? "nanzhu" : "nvzhu", m_RawImage.Get());
    m_SadFace->node->SetActive(!m_IsWin);
    if (!m_IsWin) SpriteTool::SetRoleTexture(PlayerRoleInfo::Sex == 1 ? "nanzhu_sad" : "nvzhu_sad", m_SadFace.Get());
    PlayEffects();
    ShowSection();
    // The rest is for an exhibition only. The exchange empties the stored action before running
    // it, so it runs once, and an action that stores a successor doesn't have it wiped afterwards.
    if (fights.curFightMode != FightMode::FightShow) return;
    fights.IsNormalSpeed = true;
    std::exchange(fights.FightShowEndAction, nullptr)();
}

void FightResultUI::PlayEffects() {
    constexpr int kEffectScale = 70;
    m_WinResultImg->SetActive(m_IsWin);
    m_LoseResultImg->SetActive(!m_IsWin);
    SoundManager::Instance().StopBGMSound(false);
    UIEffectManager::Instance().PlayEffect({"zhanhou_yanhua", "zhanhou_jianglitanchu", "zhanhou_yingyuanbang",
                                            m_IsWin ? "zhanhou_shengli" : "zhanhou_shibai"},
                                           m_EffectLayerTrans.Get(), {}, kEffectScale, UINodesManager::kAbovePops);
    SoundManager::Instance().PlaySESound(m_IsWin ? SoundEventIds::BATTLE_FINISH : SoundEventIds::S_SYS_UPSET_1_1);
    StartDanmu();
}

// What viewers write passes over the screen once.
void FightResultUI::StartDanmu() {
    constexpr float kPassSeconds = 15;
    // Comments are chosen by the raw war result, not by m_IsWin. Without a stage result they are
    // those for a loss.
    const auto& stageResult = DataAccess::fightModel->StageResult;
    if (!stageResult) Log::HarmlessError("战斗结果StageResult为空");  // a test fight has none
    const int result = stageResult ? stageResult->war_result() : static_cast<int>(WarResultType::WarResultLose);
    // Points into the config rows instead of copying the texts. The loop must therefore go by
    // reference: pointers to a copied row would dangle.
    std::vector<const std::string*> comments;
    for (const auto& row : Velmark::Core::XProto::ConfigService::Instance().DanmuShowCfgList) {
        if (row.Type == result) comments.push_back(&row.Content);
    }
    // Has to return before the draw below, where an empty list would give the range 0 to -1. The
    // comments then don't start moving at all.
    if (comments.empty()) {
        Log::Error("挑战结果：{0}", result);
        return Log::Error("弹幕为空");
    }
    // Each text draws on its own, so the same comment may appear twice. With three comments the
    // range is 0 to 2.
    for (size_t i = 0; i < m_DanmuTexts.Size(); ++i)
        m_DanmuTexts[i]->SetText(*comments[Random::Shared().Range(0, static_cast<int>(comments.size()) - 1)]);
    MoveInWorld(m_DanmuBeginTran, m_DanmuEndTran->Position(), kPassSeconds)
        .SetEase(Ease::Linear)
        .OnDone({this, [this] { m_DanmuGo->SetActive(false); }});
}

// Wraps a handler so that the lock is tested at each tap rather than when the button is wired.
// Once CleanScene has locked the screen, a second tap does nothing.
Callback<> FightResultUI::Unlocked(void (FightResultUI::*action)()) {
    return {this, [this, action] {
                if (!m_IsLock) (this->*action)();
            }};
}

void FightResultUI::CloseHandle() {
    FightModel& fights = *DataAccess::fightModel;
    if (fights.curFightMode == FightMode::FightShow) DataAccess::onHookModel->isHasBoss = false;
    // Cleared before CleanScene sends its event, so whoever handles the unloading finds that no
    // further stage is wanted. The "next" handlers skip this step and leave both flags as they
    // are.
    fights.IsShowNextStage = fights.IsNextExpStage = false;
    CleanScene();
}

void FightResultUI::OnCloseIconInstanceBtn() {
    CloseHandle();
    // Sent last, when the fight state is already reset and the unloading has been asked for.
    EventManager::Send(EventConstants::FightResultIconInstance);
}

// Sends the same event as the close button but keeps the flags for the next stage.
void FightResultUI::OnNextIconInstanceBtn() {
    CleanScene();
    EventManager::Send(EventConstants::FightResultIconInstance);
}

void FightResultUI::OnClickRewardBtn() {
    MsgCenter::ShowLoadingTips(0);  // until the stage is gone
    // Comes before the link, because it switches the UI root back on.
    CleanScene();
    DataAccess::gradeModel->IsPromoteReward = true;
    LinkNavigation::UILink(Link::GradeRewards);
}

void FightResultUI::CleanScene() {
    // Locked first, so that another tap can't unload the stage twice. The countdown is reset too,
    // or it could still press "next" after the player has chosen.
    m_IsLock = true;
    m_Countdown.Reset();
    m_EffectLayerTrans->SetActive(false);
    m_DanmuGo->SetActive(false);
    DataAccess::gradeModel->CurFightArenaRoleInfo = nullptr;
    DataAccess::fightModel->IsFightingStatus = false;
    UINodesManager::UIRoot()->SetActive(true);
    if (m_IsLessonDone) MsgCenter::ShowToast("您已完成本节课所有挑战");  // toasts can't be seen during a battle
    // Comes last: listeners find the opponent cleared, the fighting status off and the UI root
    // active.
    EventManager::Send(EventConstants::Fight_Unload_Scene);
}

}  // namespace CUI::View
