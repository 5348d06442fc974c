/*
 * Drives the controls and readouts over a battle from the state in FightModel. Enabling it chooses
 * between the two player panels and the boss panel with its wave counter; events then update the
 * boss, the wave and the opening effect. The speed choice is stored in the model and announced by
 * an event, so this class only shows and sends it. Destroying it sends normal speed again and
 * takes away the loading tips that a skip put up.
 */
#include "game/battle/hud/fight_main_ui.h"

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/loop/calls.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "game/grade/grade_model.h"
#include "game/mainscreen/on_hook_model.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_event_ids.h"
#include "res/sound/sound_manager.h"
#include "ui/effects/ui_effect_manager.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(FightMainUI, BaseEventListener)

void FightMainUI::OnCreate() {
    BaseEventListener::OnCreate();
    m_SkipBtn->onClickCustom = eng::Bind<&FightMainUI::OnClickSkipBtn>(this);
    m_PlusSpeedBtn->onClickCustom = eng::Bind<&FightMainUI::OnClickPlusSpeedBtn>(this);
}

void FightMainUI::AddListeners() {
    Listen(EventConstants::FIGTH_UPDATE_ROLE_INFO, eng::Bind<&FightMainUI::UpdateRoleInfoPve>(this));
    Listen(EventConstants::FIGHT_BATTLE_BEGIN_EFFECT, eng::Bind<&FightMainUI::OnBattleBeginEffect>(this));
    Listen(EventConstants::FightShowPlotEnd, eng::Bind<&FightMainUI::OnFightShowPlotEnd>(this));
}

void FightMainUI::OnEnable() {
    const FightModel& fights = *DataAccess::fightModel;
    ApplySpeed();
    ShowWave();
    m_PlayerInfo->node->SetActive(fights.isPvp);
    m_OpponentInfo->node->SetActive(fights.isPvp);
    // The boss panel needs both a battle that isn't PvP and a stage with a boss; the wave counter
    // below needs only the first.
    m_BossInfo->node->SetActive(!fights.isPvp && DataAccess::onHookModel->isHasBoss);
    m_RoundGo->SetActive(!fights.isPvp);
    m_SkipBtn->Show(fights.curFightMode != FightMode::FightShow);
    // What follows fills the two player panels, which are hidden outside PvP.
    if (!fights.isPvp) return;
    m_PlayerInfo->UpdateRoleInfo(PlayerRoleInfo::Name, PlayerRoleInfo::Level, PlayerRoleInfo::Sex);
    // The opponent's record may be absent; the panel then keeps its present contents.
    if (const auto& opponent = DataAccess::gradeModel->CurFightArenaRoleInfo)
        m_OpponentInfo->UpdateRoleInfo(opponent->player_name(), opponent->level(), opponent->sex());
}

void FightMainUI::OnDestroy() {
    BaseEventListener::OnDestroy();
    // Speed is changed by event, so listeners would otherwise stay at the doubled speed once this
    // interface is gone.
    EventManager::Send(EventConstants::FIGHT_SPEED_CHANGE, 1.0f);
    MsgCenter::HideLoadingTips();
}

void FightMainUI::SetVisible(bool isShow) {
    Log::Info("fightMainui SetVisible{0}", isShow ? "True" : "False");
    node->SetActive(isShow);
}

// The busy overlay can't catch a second tap here: it is off with the rest of the interface.
void FightMainUI::OnClickSkipBtn() {
    // Once the model is marked as skipped, further taps neither skip again nor raise the tips
    // again.
    if (DataAccess::fightModel->isSkip) return;
    DataAccess::fightModel->SkipBattle(true);
    MsgCenter::ShowLoadingTips(0);
}

void FightMainUI::OnClickPlusSpeedBtn() {
    DataAccess::fightModel->IsNormalSpeed = !DataAccess::fightModel->IsNormalSpeed;
    ApplySpeed();
}

void FightMainUI::OnFightShowPlotEnd() {
    // The end of the plot selects double speed, whatever was chosen before.
    DataAccess::fightModel->IsNormalSpeed = false;
    ApplySpeed();
}

void FightMainUI::ApplySpeed() {
    // Label and event come from the same flag, so callers change IsNormalSpeed first and then call
    // this.
    const bool isNormal = DataAccess::fightModel->IsNormalSpeed;
    m_PlusNum->SetText(isNormal ? "X1" : "X2");
    EventManager::Send(EventConstants::FIGHT_SPEED_CHANGE, isNormal ? 1.0f : 2.0f);
}

// A boss tells the wave too, but not every wave has one.
void FightMainUI::ShowWave() {
    const FightModel& fights = *DataAccess::fightModel;
    // The current round is capped for display: round 4 of 3 reads "3/3".
    m_RoundTxt->SetText(
        eng::Format("{0}/{1}", std::min(fights.battleRoundCur, fights.battleRoundMax), fights.battleRoundMax));
}

void FightMainUI::UpdateRoleInfoPve(const GEvent& event) {
    const auto message = event.GetData<std::shared_ptr<RoleShowMessage>>(0);
    // PvP hides the boss panel and the wave, so a message that arrives then is dropped, as is an
    // empty one.
    if (!message || DataAccess::fightModel->isPvp) return;
    m_BossInfo->UpdateRoleInfo(*message);
    // The text from the message replaces what ShowWave wrote.
    m_RoundTxt->SetText(message->round);
}

void FightMainUI::OnBattleBeginEffect(const GEvent& event) {
    constexpr int kFirstWave = 0, kLastOfSeveral = 1;
    constexpr int kEffectScale = 70;
    constexpr float kEffectSeconds = 2;
    ShowWave();
    // The wave text is refreshed on each such event, but sound and effect are considered only on
    // the first; exchange sets the flag and tells its old value in one step.
    if (std::exchange(m_IsInit, true)) return;
    const int wave = event.GetData<int>(0);
    // Wave 0 and wave 1 have their own sound and effect; another number plays neither.
    if (wave == kFirstWave || wave == kLastOfSeveral) {
        SoundManager::Instance().PlaySESound(wave == kFirstWave ? SoundEventIds::S_BATTLE_1_2
                                                                : SoundEventIds::S_BATTLE_1_3);
        UIEffectManager::Instance().PlayEffect(wave == kFirstWave ? "tiaozhankaishi" : "dakachuxian",
                                               m_EffectLayer.Get(), {}, kEffectScale, UINodesManager::kAbovePops);
    }
    // Empties the layer after two seconds, which is also harmless when nothing was played into it.
    eng::After(kEffectSeconds, {this, [this] { ToolKit::RemoveAllChild(m_EffectLayer.Get()); }});
}
