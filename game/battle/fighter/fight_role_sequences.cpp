// The part of FightRole that stages ultimates: their name, the cues of skill_sequences.cpp, and the stage afterwards.
#include "engine/gfx/material.h"
#include "engine/loop/calls.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/camera/camera_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/skill_ids.h"
#include "game/battle/fighter/skill_sequences.h"
#include "game/battle/fighter/spine_buff_layer_manager.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/hud/ultimate_skill_name_show.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_layers.h"
#include "game/battle/scene/fight_manager.h"

using Sequences::Cue;

namespace {

CameraManager& SequenceRig() {
    return *FightInit::Instance->cameraManager;
}

// The entity has to exist; its RoleTransform may be unset.
void ShowFigureOf(const EntityPtr& entity, bool isShow) {
    if (entity->RoleTransform) entity->RoleTransform->SetActive(isShow);
}

// Takes the first camera below the place. Without a place or a camera, the numbers stay with the
// camera they had.
void ShowNumbersBy(const eng::Node* place) {
    if (!place) return;
    if (const auto cameras = place->Below<eng::Camera>(); !cameras.empty())
        SequenceRig().bloodNumCtrl->BloodCamera = cameras.front();
}

// Looks below the camera that has the numbers at this moment. A cue that shifts a child of an
// effect's camera therefore has to come after the TakeNumbers cue for that effect.
void ShiftBehindNumbers(std::string_view child, int shift) {
    if (const auto& camera = SequenceRig().bloodNumCtrl->BloodCamera)
        CameraModel::ShiftQueue(camera->node->Find(child), shift);
}

}  // namespace

// The banner is made at first use and then kept by the FightManager for the next ultimates. If it
// can't be made, the name is left out, and the next call tries again.
void FightRole::ShowUltimateSkillName(const std::string& skillName) {
    auto& banner = FightManager::Instance->skillNameShow;
    if (!banner) {
        if (Node* made = FightManager::Instance->MakeOnCanvas("SkillNameShow"))
            banner = made->Get<UltimateSkillNameShow>();
    }
    if (!banner) return;
    banner->node->SetActive(true);
    banner->DoShowSkillName(skillName);
}

// All figures share one short animation. Where the cues take longer, the figure dances before or after it, and leaves
// to the cues what they deliver.
bool FightRole::PerformInSequence() {
    const Sequences::Sequence* sequence = Sequences::Find(curSkill->SkillID);
    if (!sequence) return false;
    const eng::Owner action = FightManager::Instance->ActionOwner();
    const eng::Callback<> dance(action, [this] { spineLoader->SetAnimation(SpineLoader::ActionUskillStr1, true); });
    // A sequence with a Strike cue times the blow itself. A hit callback on the animation as well
    // would strike twice.
    const auto hit = sequence->Has(Sequences::Step::Strike) ? nullptr : InAction(&FightRole::OnHitFrame);
    // With a Conclude cue the animation reports nothing and the figure dances on until that cue.
    // Otherwise the report comes when the short animation ends, even if the figure then dances
    // because the skill uses an effect camera.
    const auto end = [dance,
                      report = sequence->Has(Sequences::Step::Conclude) ? nullptr : InAction(&FightRole::OnActionEnd),
                      isLong = curSkill->EffectCameraUse > 0 || sequence->Has(Sequences::Step::Conclude)] {
        // The loop has to start before the report, which may complete the action and put the
        // figure back to idle.
        if (isLong) dance();
        report();
    };
    const auto perform = [this, hit, end] { spineLoader->SetAnimation(curSkill->SkillAction, false, hit, end); };
    // With a warmUp of 1 the figure dances for one second, and the hit and the end of the
    // animation come a second later too. With 0 the animation starts within this call.
    if (sequence->warmUp > 0) {
        dance();
        eng::After(sequence->warmUp, {action, perform});
    } else {
        perform();
    }
    return true;
}

// Lays out the whole sequence at once, with each fitting cue timed from now. It returns true even
// when no cue fits the index, which keeps HandleUSkillEffect from also playing the effect in the
// plain way.
bool FightRole::PlaySequence(const FightEffectCfg& effect, int index) {
    const Sequences::Sequence* sequence = Sequences::Find(curSkill->SkillID);
    if (!sequence) return false;
    const eng::Owner action = FightManager::Instance->ActionOwner();
    for (const Cue& cue : sequence->cues) {
        // A cue marked kIfOtherSide is passed over when IsMyRole is set, and one marked kIfOwnSide
        // when it isn't. A cue with neither mark serves both sides.
        if (!cue.IsFor(index, *curSkill) || cue.how & (IsMyRole ? Sequences::kIfOtherSide : Sequences::kIfOwnSide))
            continue;
        // Holds the cue and the effect row by reference, so the row passed in has to outlive this
        // call, up to the last timed cue.
        const eng::Callback<> follow(action, [this, &cue, &effect] { FollowCue(cue, effect); });
        // Cues at 0 run within this call, in the order of the list, so one may rely on those
        // before it.
        cue.at > 0 ? void(eng::After(cue.at, follow)) : follow();
    }
    return true;
}

void FightRole::FollowCue(const Cue& cue, const FightEffectCfg& effect) {
    using enum Sequences::Step;
    // The timer belongs to the action and not to this component, so a cue may come when the
    // fighter is already gone.
    if (Destroyed()) return;
    FightManager& director = *FightManager::Instance;
    CameraManager& rig = SequenceRig();
    // clang-format off
    switch (cue.step) {
        case HideStage:       return OtherHide();
        case HideControls:    return director.IsShowFightMainUI(false);
        case HideScenery:     return FightInit::Instance->sceneLayer->SetActive(false);
        case HideMask:        return rig.cameraModel->IsShowSceneMask(false);
        case CameraOff:       return HandOverFilming();
        case CameraOn:        return rig.cameraRole->SetEnabled(true);
        case HideSelf:        return m_Figure->SetActive(false);
        case HideTargets:     return HurterShow(false);
        case HideFirstTarget: return Hurters.empty() ? void() : ShowFigureOf(Hurters.front(), false);
        case ShowTargets:     return HurterShow(true);
        case ToEffectLayer:   return void(m_Figure->layer = FightLayers::UIEffect);
        case ToStageLayer:    return void(m_Figure->layer = FightLayers::Default);
        case Play:            return PlayCueEffect(cue, effect);
        case PlayTransition:  return PlayTransitionEffect();
        // StartFight sets effectEnd at once when it finds no hit effect to wait for. This takes it
        // back, so a later cue has to bring OnEffectEnd.
        case AwaitEffect:     return void(director.effectEnd = false);
        case TakeNumbers:     return ShowNumbersBy(PlaceOfCue(cue));
        case LowerMask:       return ShiftBehindNumbers("BlackMask", -1000);
        case RaiseBackdrop:   return ShiftBehindNumbers("BG", 2000);
        case Strike:          return OnHitFrame();
        case Conclude:        return OnActionEnd();
        case Sing:            return spineLoader->SetAnimation(SpineLoader::ActionUskillStr2, false);
        case GoToEdge:        return rig.cameraModel->SetSpecialLRPoint(*GetEntity(), IsMyRole);
        // The tween is kept so that BreakOff can stop it; otherwise the slide would go on moving
        // the node after it was put home.
        case Slide:           return void(tweenLRMove = eng::MoveInWorld(node, rig.cameraModel->cShowRLEndPoint, cue.seconds));
        case WalkToTarget:    return WalkToFirstTarget(cue.seconds);
        case StepAside:       return rig.cameraModel->ShowSpecialRole(false, RoleId);
    }
    // clang-format on
}

// Besides clearing the stage it resets effectEnd, as AwaitEffect does. A sequence that uses it
// therefore has to bring an OnEffectEnd before the action can complete.
void FightRole::OtherHide() {
    FightManager::Instance->IsShowFightMainUI(false);
    FightManager::Instance->effectEnd = false;
    HandOverFilming();
    FightInit::Instance->sceneLayer->SetActive(false);
    FightInit::Instance->spineBuffLayerManager->ShowMarks(false);
}

// The camera of an effect is there a frame after its request. Until then this one goes on.
void FightRole::HandOverFilming() {
    // Tied to the action: if that ends before the next frame, the switch is dropped and doesn't
    // turn off the camera for what follows.
    eng::After(0, {FightManager::Instance->ActionOwner(), [] { SequenceRig().cameraRole->SetEnabled(false); }});
}

void FightRole::HurterShow(bool isShow) {
    // The list has an entry for each show, so a target struck twice is set twice, to the same
    // state.
    for (const EntityPtr& hurter : Hurters)
        ShowFigureOf(hurter, isShow);
}

// Null when nobody is hit, or when the FightManager has no fighter for that id, so test it before
// use.
FightRole* FightRole::FirstTarget() const {
    return Hurters.empty() ? nullptr : FightManager::Instance->GetFightRole(Hurters.front()->Id);
}

eng::Node* FightRole::PlaceOfCue(const Cue& cue) const {
    const FightManager& director = *FightManager::Instance;
    // The far side wins when both places are marked. It is the right one for a fighter with
    // IsMyRole, and the left one otherwise.
    if (cue.how & Sequences::kAtFarSide) return (IsMyRole ? director.hitAllRightTrans : director.hitAllLeftTrans).Get();
    if (cue.how & Sequences::kAtFirstTarget) return FirstTarget() ? FirstTarget()->node : nullptr;
    return node;
}

void FightRole::PlayCueEffect(const Cue& cue, const FightEffectCfg& effect) {
    using namespace Sequences;
    constexpr eng::Vec3 sequenceEffectOffset{-0.03f, 0.06f, 0};
    // kEnds reports the end in any case. kMayEnd does so when the skill has no strike effects,
    // since those would bring the end themselves.
    const bool ends = cue.how & kEnds || (cue.how & kMayEnd && curSkill->SkillStrikeEffect.empty());
    Node* place = PlaceOfCue(cue);  // without one nothing plays, and the end still comes
    // At the far side the turn depends on the side alone; elsewhere the effect turns when the cue
    // has kTurned and isTrun is set. The cue's own ending is added to the name for IsMyRole.
    AddEffect(place ? effect.EffectName + (IsMyRole ? cue.OwnSideEnding() : "") : "",
              cue.how & kAtFarSide ? !IsMyRole : cue.how & kTurned && isTrun,
              ends ? InAction(&FightRole::OnEffectEnd) : nullptr, place,
              cue.how & kShifted ? sequenceEffectOffset : eng::Vec3());
}

// Plays the first transition effect without an end callback, so the action doesn't wait for it.
void FightRole::PlayTransitionEffect() {
    if (curSkill->SkillTransEffect.empty()) return;
    if (const FightEffectCfg* curFightMask = EffectRow(curSkill->SkillTransEffect[0]))
        AddEffect(curFightMask->EffectName);
}

void FightRole::WalkToFirstTarget(float seconds) {
    constexpr bool kToAttack = true;
    if (!FirstTarget()) return;
    // Noted before the walk, because MoveTo makes this fighter curMoveRole, and OnActionEnd then
    // sends it back to reginPos.
    FightManager::Instance->reginPos = node->Position();
    MoveTo(FirstTarget()->node->Position(), seconds, kToAttack, {});
}

// Cues end with their action, so what an open one would have put back is put back here.
void FightRole::ResetLayer() {
    CameraManager& rig = SequenceRig();
    m_Figure->layer = FightLayers::Default;
    // These ids get the full reset whatever their camera. Another skill without an effect camera,
    // whose role camera is still on, leaves below with just its layer put back.
    if (SkillIds::IsOneOf(curSkill->SkillID, {162031, 162032, 152011, 152012})) {
        if (FirstTarget()) FirstTarget()->ResetIdle();
    } else if (curSkill->EffectCameraUse <= 0 && rig.cameraRole->Enabled()) {
        return;
    }
    // HideSelf has no opposite among the cues, so for these ids the figure is brought back here.
    if (SkillIds::IsOneOf(curSkill->SkillID, {160011, 160012, 153011, 153012})) m_Figure->SetActive(true);
    rig.cameraModel->ResetView();
    ResetIdle();
}
