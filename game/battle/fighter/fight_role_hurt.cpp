// The part of FightRole that takes blows, shows their numbers and dies.
#include <algorithm>

#include "core/data_access.h"
#include "core/log.h"
#include "engine/loop/calls.h"
#include "game/battle/camera/camera_manager.h"
#include "game/battle/camera/camera_model.h"
#include "game/battle/camera/shake_camera_main.h"
#include "game/battle/effects/effect_play.h"
#include "game/battle/fight_model.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/fighter/skill_ids.h"
#include "game/battle/fighter/spine_loader.h"
#include "game/battle/hud/blood_num_ctrl.h"
#include "game/battle/hud/head_bar.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

namespace {

// What is shown in place of a number.
const char* WordFor(int showType) {
    if (DamageType::DamageDodge == showType) return "闪避";
    if (DamageType::DamageImmune == showType) return "免疫";
    // Null tells HandleResulShowtList that the show has a number and not a word.
    return DamageType::DamageInvincible == showType ? "无敌" : nullptr;
}

// A skill with CameraID 0 shakes by a fixed name. One with a camera, or no skill at all, takes the
// shake type of the current camera row, and without a row nothing shakes.
void ShakeForCrit(const FightRole::SkillCfg* skill) {
    const CameraManager& rig = *FightInit::Instance->cameraManager;
    if (!rig.shakeCameraMain) return;
    if (skill && !skill->CameraID) return rig.shakeCameraMain->Shake("Shake_X");
    if (const auto* row = rig.cameraModel->fightCameraCfg) rig.shakeCameraMain->Shake(row->CameraShakeType);
}

}  // namespace

void FightRole::OnHurt(const EntityParent& hurter) {
    const FightModel& fights = *DataAccess::fightModel;
    // An event may name another fighter, and without a current skill there is no sound or effect
    // to look up.
    if (hurter.Id != RoleId || !fights.currentSkill) return;
    const SkillCfg& skill = *fights.currentSkill;
    if (!SkillIds::IsFemaleLead(skill.SkillID)) PlaySound(skill.SkillHitSound);
    HitEffectHandle(skill);

    const Velmark::WarFighterStatus* status = fights.GetWarFighterStatus(RoleId);
    const FightModel::ShowList shows = fights.GetWarActionShow(RoleId);
    if (!status) Log::RedInfo("{0} WarFighterStatus is null", RoleId);
    // Without a show the blow ends here, so the health bar isn't updated either.
    if (shows.empty()) return Log::RedInfo("{0} curResultShowList is null", RoleId);
    // The hit points come from the status and aren't reckoned from the damage, so the bar ends at
    // the recorded value.
    if (status) UpdateHpList(status->hp());
    // This one show stands for the whole blow: index 0, no combo, and the last hurt, which lets
    // its strike effects end the action.
    if (!SkillIds::ShowsNumbersByEffect(skill.SkillID)) HandleResulShowtList(RoleId, *shows.front(), 0, false, true);
}

// The action waits for these, unless strike effects follow them.
void FightRole::HitEffectHandle(const SkillCfg& skill) {
    if (skill.IsHitAllEffect) return PlayGroupEffects(skill);
    // With several effects the end is reported more than once. OnSkillComplete takes the pending
    // callback out when it runs it, so later reports find none.
    for (const int id : skill.SkillHitEffect) {
        if (const FightEffectCfg* row = EffectRow(id))
            AddEffect(row->EffectName, false,
                      skill.SkillStrikeEffect.empty() ? InAction(&FightRole::OnEffectEnd) : nullptr);
    }
}

// The first target of a hit plays them for its whole side.
void FightRole::PlayGroupEffects(const SkillCfg& skill) {
    FightManager& director = *FightManager::Instance;
    // The exchange asks and claims in one step: the first target finds false and goes on, the next
    // ones find true and leave. A skill without hit effects returns before the flag is touched.
    if (skill.SkillHitEffect.empty() || std::exchange(director.IsHitAllEffect, true)) return;
    const eng::Ref<Node> side = IsMyRole ? director.hitAllLeftTrans.Get() : director.hitAllRightTrans.Get();
    // Counts down to the last id. With three effects it reads 2, 1, 0 in the loop, so the third
    // alone can carry the end.
    size_t left = skill.SkillHitEffect.size();
    for (const int id : skill.SkillHitEffect) {
        const bool ends = --left == 0 && skill.SkillStrikeEffect.empty();
        const FightEffectCfg* row = EffectRow(id);
        if (!row || !ends || !SkillIds::IsFemaleLead(skill.SkillID)) {
            // A missing row is passed on with an empty name and not skipped, because it may be the
            // one that has to bring the end.
            AddEffectHandle(row ? row->EffectName : "", side.Get(), ends);
            continue;
        }
        constexpr float kEncoreSeconds = 1;
        const FightEffectCfg* first = EffectRow(skill.SkillHitEffect[0]);
        // The last effect is replaced by the first one, played a second later with the hit sound
        // again. The end is bound now, while this action is current; bound inside the timer, it
        // would belong to whatever action runs by then.
        const auto encore = [=, this, sound = skill.SkillHitSound, end = InAction(&FightRole::OnEffectEnd)] {
            PlaySound(sound);
            AddEffect((first ? first : row)->EffectName, !IsMyRole, end, side.Get());
        };
        eng::After(kEncoreSeconds, {this, encore});
    }
}

void FightRole::UpdateHpList(int value) {
    // The bar stops at 0, but the text gets the raw value: -5 gives an hp of 0 and "(-5hp)".
    hp = std::max(value, 0);
    headBar->UpdateHpValue(hp, fightInfo.warFighterInfo->max_hp());
    headBar->UserBlood = eng::Format("({0}hp)", value);
    UpdateRoleInfo();
}

void FightRole::HandleResulShowtList(int id, const Velmark::WarShow& curWarShow, int index, bool isComboHit,
                                     bool isLastHurt) {
    const FightModel& fights = *DataAccess::fightModel;
    const SkillCfg* skill = fights.currentSkill;
    const int type = curWarShow.show_type();
    if (const char* word = WordFor(type)) {
        headBar->ShowFeedback(true, word);
        // No strike effect comes that would end the action.
        if (isLastHurt && skill && !skill->SkillStrikeEffect.empty()) eng::After(0, InAction(&FightRole::OnEffectEnd));
        return;
    }
    const bool isCrit = DamageType::DamageCrit == type, isCure = DamageType::DamageTreat == type;
    if (isCrit) ShakeForCrit(skill);
    const bool isBlow =
        !isCure && !(DamageType::DamageRebounce == type) && !(skill && SkillIds::MakesNobodyFlinch(skill->SkillID));
    // The actor doesn't flinch in its own action, since that would cut into the animation whose
    // end the action waits for.
    if (isBlow && fights.CurAction() && fights.CurAction()->actor() != RoleId)
        spineLoader->Hurt(false, index, isComboHit, isLastHurt);
    // Under another id the figure may still flinch, but it gets neither strike effects nor a
    // number.
    if (id != RoleId) return;

    PlayStrikeEffects(skill, isLastHurt);
    const DamageTypeC damageType = isCrit ? DamageTypeC::Crit : isCure ? DamageTypeC::Cure : DamageTypeC::Damage;
    FightInit::Instance->cameraManager->bloodNumCtrl->PlayBloodNum(node, curWarShow.hp(), damageType, index, roleHeigh);
}

// The last hurt alone carries the end. If earlier blows of a combo reported it too, the action
// could complete before all of them were shown.
void FightRole::PlayStrikeEffects(const SkillCfg* skill, bool isLastHurt) {
    if (!skill) return;
    for (const int id : skill->SkillStrikeEffect) {
        if (const FightEffectCfg* row = EffectRow(id))
            AddEffect(row->EffectName, false, isLastHurt ? InAction(&FightRole::OnEffectEnd) : nullptr);
    }
}

// UpdateHpList doesn't kill at 0. The bar falls first, and the death waits for this call.
void FightRole::UpdateRoleDeath() {
    if (hp < 1) Death();
}

void FightRole::Death() {
    constexpr const char* EffectDeath = "normal_e_deth";
    constexpr eng::Vec3 deathEffectOffset{-0.159f, 0};
    constexpr float kFarewellSeconds = 1;
    const EntityPtr entity = GetEntity();
    // Clears IsAlive and tests its old value together, so a second call stops here and the death
    // is announced and shown once.
    if (!entity || !std::exchange(entity->IsAlive, false)) return;
    FightManager::Instance->OnRoleDeath(*entity);
    const eng::Callback<> closed(this, [this] { m_Curtain = nullptr; });
    // An effect that can't be played ends a frame later and not within AddEffect, so closed runs
    // after this assignment and m_Curtain isn't left set.
    m_Curtain = AddEffect(EffectDeath, false, closed, nullptr, IsMyRole ? deathEffectOffset : eng::Vec3());
    eng::After(kFarewellSeconds, eng::Bind<&FightRole::Hide>(this));
}

// An actor who has fallen to a rebound ends its turn first.
void FightRole::Hide() {
    const FightModel& fights = *DataAccess::fightModel;
    // Asks again each frame until OnSkillComplete has taken the callback out. Until then the node
    // has to stay active for the actor to finish its turn.
    if (fights.skillCompleteCB && fights.curSkillRoleId == RoleId)
        return void(eng::After(0, eng::Bind<&FightRole::Hide>(this)));
    headBar->Hide();
    node->SetActive(false);
}
