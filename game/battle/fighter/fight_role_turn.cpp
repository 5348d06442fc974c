// The part of FightRole that performs an action: steps up, plays the skill, strikes at its hit frames, steps back.
#include <algorithm>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/camera/camera_model.h"
#include "game/battle/camera/change_show.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/skill_ids.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/hud/head_bar.h"
#include "game/battle/hud/ultimate_skill_name_show.h"
#include "game/battle/scene/card_world.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "proto/common_types.pb.h"

using eng::Callback;

namespace {

// Seconds of game time.
constexpr float kStepTime = 0.1f;
constexpr float kSkillBadgeTime = 0.5f;
constexpr float kOwnBannerTime = 1.5f;
constexpr float kLateBeginTime = 3.03f;
constexpr float kSlideBeginTime = 0.4f;
constexpr float kCameraWaitTime = 1;

// Names the isGoAttack argument where MoveTo is called; its negation stands for the way back.
constexpr bool kAttacking = true;

CameraModel& TurnCamera() {
    return *FightInit::Instance->cameraManager->cameraModel;
}

void AskForCloseUp(FeatureData view) {
    EventManager::Send(EventConstants::CAMERA_FEATURE, std::make_shared<FeatureData>(std::move(view)));
}

}  // namespace

// Binds to the action that is current when this is called, so call it while that action runs and
// not inside a later timer. The owner drops the step once the action is over, and the reference
// drops it when the fighter is gone.
Callback<> FightRole::InAction(void (FightRole::*step)()) {
    const auto call = [self = eng::Ref(this), step] {
        if (self) (self.Get()->*step)();
    };
    return {FightManager::Instance->ActionOwner(), call};
}

void FightRole::OnAttackStart(int attackId) {
    if (attackId != RoleId) return;
    const FightModel& fights = *DataAccess::fightModel;
    // An opened dialogue holds the turn back, and Fight is then left to a later call. If it can't
    // be opened, the turn goes on as if there were none.
    if (!fights.IsFightshowDialogueEnd && FightManager::Instance->OpenFightShowPlotUI()) return;
    const bool talks = fights.IsOpenDialogue && !fights.IsDialogueEnd && !fights.stageDialogueCfgList.empty();
    if (talks && FightManager::Instance->OpenFightPlotUI()) return;
    Fight();
}

void FightRole::Fight() {
    FightModel& fights = *DataAccess::fightModel;
    if (!fights.CurAction()) return;
    const Callback<> OnFightComplete(this, [] { EventManager::Send(EventConstants::ON_Fight_COMPLETE); });
    const EntityPtr entity = GetEntity();
    // A missing or fallen actor still reports completion, or whoever waits for the event would be
    // left waiting.
    if (!entity || !entity->IsAlive) return OnFightComplete();
    const int skillId = fights.CurAction()->skill_id();
    const auto known = entity->SkillRoleInfo.find(skillId);
    if (known == entity->SkillRoleInfo.end()) {
        Log::RedInfo("{0} 不包含 {1}", RoleId, skillId);
        // A skill the entity doesn't have isn't played: the action is settled, and the next
        // instruction is asked for directly instead of through ON_Fight_COMPLETE.
        FightManager::Instance->SettleAction();
        fights.DoNextInstruction();
        return;
    }
    // The shared copy is what the targets read in OnHurt, so it has to be set before anything can
    // strike.
    curSkill = fights.currentSkill = known->second;
    isUltimateSkill = curSkill->IsUltimateSkill == 1;
    FightManager::Instance->WatchAction(this);
    UseSkill(OnFightComplete);
}

void FightRole::UseSkill(const Callback<>& fightComplete) {
    constexpr const char* EffectFlash = "normal_e_flash_1";
    FightManager& director = *FightManager::Instance;
    ShowSkillName(curSkill->Name);
    // Fetched once and kept for the action: the effects, the hit frame and the completion all work
    // from this list.
    Hurters = director.GetWarShowHurtRoles();
    if (Hurters.empty() && !SkillIds::NeedsNoTarget(curSkill->SkillID))
        Log::Error("攻击者{0}无命中", GetEntity()->Name);
    // The speed serves as a yes or no: any value but 0 makes the fighter step up to its first
    // target, and that step takes kStepTime whatever the value is.
    if (!curSkill->SkillMoveSpeed) return PlayCG(fightComplete);

    const FightRole* target = Hurters.empty() ? nullptr : director.GetFightRole(Hurters.front()->Id);
    // With nobody to step up to, the action completes without being played.
    if (!target) return fightComplete();
    director.reginPos = node->Position();
    AddEffect(EffectFlash);
    // The skill starts on arrival, so its hit frame can't come while the fighter is still on its
    // way.
    MoveTo(target->node->Position(), kStepTime, kAttacking,
           {this, [=, this] { StartFight(*curSkill, isUltimateSkill, fightComplete); }});
}

void FightRole::ShowSkillName(const std::string& name) {
    headBar->ShowSkillBg(true);
    headBar->SetSkillNameTxt(name);
    // The timer belongs to the head bar and not to the action, so the badge goes away even if the
    // action ends within that half second.
    eng::After(kSkillBadgeTime, {headBar, [bar = headBar] { bar->ShowSkillBg(false); }});
}

// Also marks the fighter as the one that is moving. OnActionEnd and OnSkillComplete read that
// mark, and MoveBack clears it on arrival.
void FightRole::MoveTo(eng::Vec3 target, float duration, bool isGoAttack, const Callback<>& done) {
    constexpr float kReach = 1;
    spineLoader->HandelTweenAlphaHide();
    FightManager::Instance->curMoveRole = RoleId;
    headBar->Hide();
    // An attacker stops one unit short, on the side it comes from: towards a target at x = 4 it
    // goes to 3 when it starts at -3, and to 5 when it starts at 9. The way back has no such gap.
    if (isGoAttack) target.x += node->Position().x < target.x ? -kReach : kReach;
    m_Move.Kill();
    m_Move = eng::MoveInWorld(node, target, duration).OnDone(done);
}

void FightRole::MoveBack(eng::Vec3 target, float duration, const Callback<>& done) {
    // curMoveRole has to be cleared before done runs, because OnSkillComplete returns as long as
    // it names this fighter.
    const auto arrive = [this, done] {
        headBar->Show();
        FightManager::Instance->curMoveRole = 0;
        FightManager::Instance->reginPos = {};
        done();
    };
    MoveTo(target, duration, !kAttacking, {this, arrive});
}

// An ultimate that is played standing begins with a close-up and the fighter's portrait.
void FightRole::PlayCG(const Callback<>& fightComplete) {
    if (!isUltimateSkill) return StartFight(*curSkill, false, fightComplete);
    if (!SkillIds::IsR_USkill(curSkill->SkillID)) {
        TurnCamera().SetCamera(curSkill->CameraID);
        AskForCloseUp({.entity = GetEntity(),
                       .isUltimateSkill = true,
                       .isAttacker = true,
                       .isLeft = IsMyRole,
                       .isSupport = curSkill->IsSupport == 1,
                       .isChangePosition = true,
                       .hurters = Hurters});
    }
    FightManager& director = *FightManager::Instance;
    if (!director.changeShow) {
        if (Node* made = director.MakeOnCanvas("SkillChangeShow")) director.changeShow = made->Get<ChangeShow>();
    }
    // Without the portrait the skill starts directly, so the action still gets its completion.
    if (!director.changeShow) return StartFight(*curSkill, true, fightComplete);
    director.changeShow->node->SetActive(true);
    director.changeShow->DoChangeShow(*curSkill, GetEntity(), true, fightComplete);
}

void FightRole::StartFight(const SkillCfg& skill, bool isUltimate, const Callback<>& fightComplete) {
    curSkill = &skill;
    isUltimateSkill = isUltimate;
    if (isUltimate) ShowBanner();
    PlaySound(skill.SkillBeginMusic);
    PlaySound(skill.SkillBeginSound);
    // The actor's id and the callback have to be in place before anything plays: OnEffectEnd finds
    // the actor by this id, and OnSkillComplete does nothing without a pending callback.
    DataAccess::fightModel->curSkillRoleId = RoleId;
    DataAccess::fightModel->skillCompleteCB = fightComplete;
    FightManager::Instance->animationEnd = false;
    // With nobody to hit, or no hit effect that has a row, no hit effect will report, so this half
    // counts as done from the start. It has to be set before HandleUSkillEffect, where a cue at 0
    // may reset it to wait for an effect of its own.
    FightManager::Instance->effectEnd = Hurters.empty() || std::ranges::none_of(skill.SkillHitEffect, &EffectRow);
    PlaySkillAction();
    HandleUSkillEffect();
}

void FightRole::ShowBanner() {
    ShowUltimateSkillName(curSkill->Name);
    // When the banner hides itself by the timer below, AfterChangeShow isn't called here. A skill
    // that begins late calls it from PlaySkillAction.
    if (!SkillIds::HidesOwnBanner(curSkill->SkillID)) return TurnCamera().AfterChangeShow();
    if (const auto banner = FightManager::Instance->skillNameShow)
        eng::After(kOwnBannerTime, {banner, [banner] { banner->node->SetActive(false); }});
}

void FightRole::PlaySkillAction() {
    // The name and the end are taken now, so an animation that begins seconds later still reports
    // for this action.
    const auto play = [this, name = curSkill->SkillAction, end = InAction(&FightRole::OnActionEnd)](Callback<> hit) {
        spineLoader->SetAnimation(name, false, hit, end);
    };
    const int id = curSkill->SkillID;
    // This comes first, so a skill with projectile effects doesn't reach the special cases below,
    // not even a sequence.
    if (!curSkill->SkillEffect.empty()) return play(InAction(&FightRole::OnKeyFrameBulletEffect));
    if (SkillIds::BeginsLate(id)) {
        const auto begin = [play, hit = InAction(&FightRole::OnHitFrame)] {
            TurnCamera().AfterChangeShow();
            play(hit);
        };
        eng::After(kLateBeginTime, {this, begin});
    } else if (SkillIds::Slides(id)) {
        play(nullptr);
        eng::After(kSlideBeginTime, {this, [this] { spineLoader->SetAnimation("uSkill_2", true, {}, {}); }});
    } else if (!PerformInSequence()) {
        // OnActionEnd turns the figure back under the same id, and BreakOff does so for any skill.
        if (id == SkillIds::kBackTurned) Face(false);
        play(InAction(&FightRole::OnHitFrame));
    }
}

void FightRole::Face(bool isForward) {
    // The angle is 180 when the two flags are equal: facing forward, a fighter with IsMyRole gets
    // 180 and one of the other side 0. Facing back swaps them.
    m_Figure->SetLocalAngles({0, IsMyRole == isForward ? 180.f : 0.f, 0});
}

void FightRole::HandleUSkillEffect() {
    // Normally the effects of IsMyRole are turned and those of the other side aren't. For
    // kBackTurned it is the other way round.
    isTrun = IsMyRole != (curSkill->SkillID == SkillIds::kBackTurned);
    int index = 0;
    for (const int id : curSkill->SkillBeginEffect) {
        if (!id) continue;
        const FightEffectCfg* row = EffectRow(id);
        // Zeros take no place, but an id without a row does: {0, 7, 9} gives 7 place 0 and 9 place
        // 1, even if 7 has no row. The cues of a sequence are chosen by this place.
        const int place = index++;
        if (!row || PlaySequence(*row, place)) continue;
        if (curSkill->SkillID == SkillIds::kSidedEffect) {
            AddEffect(row->EffectName + (IsMyRole ? "_you" : ""));
        } else {
            AddEffect(row->EffectName, isTrun);
        }
    }
}

void FightRole::OnHitFrame() {
    if (!DataAccess::fightModel->currentSkill) return;
    EventManager::Send(EventConstants::KEY_FRAME_END);
    if (!FightManager::Instance->IsChangingCamera) return OnHitFrameHandler();
    // While the camera is changing, the blow waits a second, but KEY_FRAME_END has already gone
    // out. If the action ends meanwhile, the blow is dropped.
    eng::After(kCameraWaitTime, InAction(&FightRole::OnHitFrameHandler));
}

void FightRole::OnHitFrameHandler() {
    // Hurters has an entry for each show, so A, A, B becomes A, B here. Otherwise A would stand in
    // the hurt event twice for one hit frame.
    EntityList distinct;
    for (const EntityPtr& hurter : Hurters) {
        if (std::ranges::find(distinct, hurter) == distinct.end()) distinct.push_back(hurter);
    }
    FightManager::Instance->SendRoleHurtEvent(distinct);
    FightInit::Instance->cameraManager->bloodNumCtrl->waveGoIndex = 0;

    const int id = curSkill->SkillID;
    const bool standsIn = SkillIds::NeedsNoTarget(id);
    if (Hurters.empty() && !standsIn) EventManager::Send(EventConstants::CAMERA_NORMAL);
    if (SkillIds::EndsViewAtHit(id)) return TurnCamera().FinishFeatureCompleteHit();
    // Past this line comes an ultimate without an effect camera, which gets a second close-up,
    // this time of its targets.
    if (SkillIds::IsR_USkill(id) || curSkill->EffectCameraUse >= 1 || !isUltimateSkill) return;
    FightManager::Instance->IsShowFightMainUI(false);
    // The side shown is that of the first target. With none, a skill that needs no target takes
    // the actor's side, and any other gives false.
    AskForCloseUp({.isUltimateSkill = true,
                   .isShowOther = true,
                   .isLeft = Hurters.empty() ? standsIn && IsMyRole : Hurters.front()->IsMyRole,
                   .isSupport = curSkill->IsSupport == 1,
                   .hurters = Hurters});
}

// The target reacts when a projectile arrives, or at once when none flies.
void FightRole::OnKeyFrameBulletEffect() {
    EffectManager& effects = *FightInit::Instance->effectManager;
    const EntityPtr attacker = GetEntity();
    if (!attacker) return;
    bool flies = false;
    for (const int id : curSkill->SkillEffect) {
        if (!id) continue;
        PlaySound(curSkill->SkillFlySound);
        const FightEffectCfg* row = EffectRow(id);
        if (row && !Hurters.empty() && effects.PlayEffect(row->EffectName, attacker, Hurters.front(), isTrun))
            flies = true;
    }
    // When a projectile flies, its arrival brings the blow, and sending the event here too would
    // show it twice.
    if (!flies && !Hurters.empty()) FightManager::Instance->SendRoleHurtEvent({Hurters.front()});
}

void FightRole::OnActionEnd() {
    FightManager& director = *FightManager::Instance;
    director.animationEnd = true;
    if (curSkill->SkillID == SkillIds::kBackTurned) Face(true);
    // A fighter that stepped up walks back first and asks for completion on arrival. One that
    // stood asks at once.
    if (director.curMoveRole != RoleId) return OnSkillComplete();
    MoveBack(director.reginPos, kStepTime, InAction(&FightRole::OnSkillComplete));
}

// Hit effects belong to the targets, so this may be another fighter than the actor.
void FightRole::OnEffectEnd() {
    FightManager& director = *FightManager::Instance;
    director.effectEnd = true;
    // The actor has to be asked, because its curSkill and Hurters are those of the action; this
    // fighter's own may be from an earlier turn.
    if (FightRole* actor = director.GetFightRole(DataAccess::fightModel->curSkillRoleId)) actor->OnSkillComplete();
    director.SendRoleDeathEvent();
}

// Reached from the end of the animation, of an effect and of the way back, in whatever order they
// come. The call that finds both flags set and the fighter at rest completes the action.
void FightRole::OnSkillComplete() {
    FightManager& director = *FightManager::Instance;
    Callback<>& pending = DataAccess::fightModel->skillCompleteCB;
    if (!director.animationEnd || !director.effectEnd || !pending) return;
    if (director.curMoveRole == RoleId) return;  // it is on its way back, and asks again
    if (SkillIds::IsR_USkill(curSkill->SkillID)) TurnCamera().FinishFeatureCompleteHit();
    for (const EntityPtr& hurter : Hurters) {
        if (FightRole* target = director.GetFightRole(hurter->Id)) target->ResetIdle();
    }
    ResetLayer();
    director.effectEnd = false;
    // The callback is taken out before it runs. It may lead to the next action, which stores its
    // own, and clearing afterwards would wipe that one out. The stage and effectEnd are reset
    // before it for the same reason.
    std::exchange(pending, nullptr)();
    EventManager::Send(EventConstants::C_CAMEBACK);
}

// Brings about by hand what OnSkillComplete asks for: no move under way, both flags set and a
// callback pending.
void FightRole::BreakOff() {
    FightManager& director = *FightManager::Instance;
    // Both tweens have to stop before the node is put home, or they would move it away again.
    m_Move.Kill();
    tweenLRMove.Kill();
    node->SetLocalPosition(m_Home);
    headBar->Show();
    Face(true);
    ResetIdle();
    TurnCamera().ResetView();
    // Left set, it would make OnSkillComplete take the fighter to be on its way back, and return.
    director.curMoveRole = 0;
    director.animationEnd = director.effectEnd = true;
    // Set anew, because the break may come while the fighter is still stepping up, before
    // StartFight has stored a callback. It also replaces one already stored, so completion is
    // reported once.
    DataAccess::fightModel->skillCompleteCB = [] { EventManager::Send(EventConstants::ON_Fight_COMPLETE); };
    OnSkillComplete();
}
