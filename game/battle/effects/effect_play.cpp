/*
 * Takes one effect through a play: it is placed, shown after its delay, hits where it stands or
 * flies to its target first, and returns to the EffectManager when it stops. Later ties the
 * delayed steps to m_Play, and so does the flight, so ending that lifetime drops whatever is still
 * to come. Targets wait in hurters until Hit or Stop empties it; without targets a play ends by
 * time or by a call of Stop.
 */
#include "game/battle/effects/effect_play.h"

#include "core/log.h"
#include "engine/anim/tween.h"
#include "engine/figures/skeleton.h"
#include "engine/gfx/particles.h"
#include "engine/loop/calls.h"
#include "game/battle/effects/effect_manager.h"
#include "game/battle/fighter/fight_role.h"
#include "game/battle/scene/entity.h"
#include "game/battle/scene/fight_init.h"
#include "game/battle/scene/fight_manager.h"

ENG_ENUM(LifeType, "FIXED_TIME", "MOVE_END", "ATTACK_END", "BUFF_END")
ENG_ENUM(HitType, "FIXED_POSITION", "MOVE_TO_TARGET")
ENG_ENUM(AttackNum, "SINGLE", "MULTIPLE")
ENG_ENUM(ParentType, "WORD", "SELF")
ENG_ENUM(FlyType, "LINE", "CATMULLROM")
ENG_CLASS(EffectPlay, eng::Component, FIELD(lifeType), FIELD(lifeTime), FIELD(delayPlay), FIELD(moveDelay),
          FIELD(attackDelay), FIELD(nodePath), FIELD(parentType), FIELD(offset), FIELD(effectOffsetZ),
          FIELD(turnRotation), FIELD(ChangeRotation), FIELD(fixedLayer), FIELD(hitType), FIELD(curFlyType),
          FIELD(attackNumType), FIELD(_fixedTarget))

static EffectManager* EffectPool() {
    return FightInit::Instance ? FightInit::Instance->effectManager.Get() : nullptr;
}

void EffectPlay::Play(const eng::Callback<>& cb) {
    m_Play.End();
    completeCb = cb;
    running = true;
    Later(delayPlay, &EffectPlay::StartPlay);
}

// Without an attacker that has a RoleTransform nothing starts, and cb isn't called.
void EffectPlay::Play(const EntityPtr& attacter, EntityList targets, const eng::Callback<>& cb, bool isTurn) {
    if (!attacter || !attacter->RoleTransform) return;
    hurters = std::move(targets);
    InitPosition(attacter->RoleTransform.Get(), isTurn, {});
    Play(cb);
}

void EffectPlay::Later(float seconds, void (EffectPlay::*step)()) {
    const auto call = [this, step] {
        if (!Destroyed()) (this->*step)();
    };
    eng::After(seconds, {m_Play, call});
}

void EffectPlay::StartPlay() {
    if (lifeType == LifeType::BUFF_END && EffectPool())
        EffectPool()->AddEffect(this);  // the next request takes it over
    const bool isTimed = lifeType == LifeType::FIXED_TIME;
    if (isTimed && lifeTime == 0) Log::Error("特效生命时间不能为0，因为您使用的固定时间。");
    // Life counts from here, not from the request: with delayPlay 0.5 and lifeTime 1 a play stops
    // 1.5 seconds after Play. For the other life types a positive lifeTime is the latest end,
    // which can cut a flight short.
    if (isTimed || lifeTime > 0) Later(lifeTime, &EffectPlay::Stop);
    node->SetActive(true);

    if (hurters.empty()) return;
    hitType == HitType::FIXED_POSITION ? StartFight() : Later(moveDelay, &EffectPlay::StartMove);
}

void EffectPlay::InitPosition(eng::Node* parent, bool isTurn, eng::Vec3 leftOffset) {
    eng::Node* anchor = nodePath.empty() ? nullptr : parent->Find(nodePath);
    if (!anchor && !nodePath.empty())
        return Log::Error("查找节点错误,{0}-->{1}", parent->Parent() ? parent->Parent()->name : "", nodePath);
    node->SetLocalAngles(isTurn && !ChangeRotation ? turnRotation : eng::Vec3());
    if (anchor) node->SetParent(anchor);
    const eng::Vec3 shift = offset + effectOffsetZ + leftOffset;
    // WORD counts from the parent itself, even if the effect hangs on an anchor below it: a parent
    // at (3, 1, 0) and an offset of (0, 1, 0) give (3, 2, 0.01) with the default effectOffsetZ and
    // no leftOffset.
    parentType == ParentType::SELF ? node->SetLocalPosition(shift) : node->SetPosition(parent->Position() + shift);
    UpdateLayer(parent);
}

void EffectPlay::UpdateLayer(const eng::Node* parent) {
    if (fixedLayer != kLayerOfParent) return SetLayer(fixedLayer);
    // One above the figure, so order 7 gives 8 and a figure without an order gives 1. Outside a
    // figure the particles keep the order they had.
    if (const auto* figure = parent->InParents<eng::SkeletonRenderer>())
        SetLayer((figure->order ? *figure->order : 0) + 1);
}

void EffectPlay::SetLayer(int layer) {
    constexpr bool kHiddenToo = true;  // it is placed before it is shown
    for (eng::Particles* particles : node->Below<eng::Particles>(kHiddenToo))
        particles->order = layer;
}

void EffectPlay::StartMove() {
    constexpr float kFlightSeconds = 0.2f;
    constexpr eng::Vec2 kArc{2, 0.5f};
    const bool isFixed = attackNumType == AttackNum::MULTIPLE && _fixedTarget;
    const eng::Node* goal = isFixed ? _fixedTarget.Get() : hurters.front()->HitTransform.Get();
    if (!goal) return OnMoveComplete();

    const eng::Vec3 from = node->Position(), to = goal->Position();
    // The arc leans towards the goal: from (0, 0) to (5, 3) it passes (2, 0.5), to (-5, 3) it
    // passes (-2, 0.5).
    const eng::Vec3 middle{from.x + (from.x <= to.x ? kArc.x : -kArc.x), from.y + kArc.y, to.z};
    eng::Tween flight = curFlyType == FlyType::LINE
                            ? eng::MoveInWorld(node, to, kFlightSeconds).SetEase(eng::Ease::Linear)
                            : eng::MoveAlong(node, {from, middle, to}, kFlightSeconds);
    flight.SetOwner(m_Play).OnDone(eng::Bind<&EffectPlay::OnMoveComplete>(this));
}

void EffectPlay::OnMoveComplete() {
    // Stop empties hurters, so a MOVE_END flight lands without a hit.
    lifeType == LifeType::MOVE_END ? Stop() : StartFight();
}

void EffectPlay::StartFight() {
    Later(attackDelay, &EffectPlay::Hit);
}

void EffectPlay::Hit() {
    // The list is taken out first, so a target is hit once per play and OnHurtEffect can stop this
    // effect without changing the list under the loop.
    for (const EntityPtr& target : std::exchange(hurters, {})) {
        if (FightRole* role = FightManager::Instance->GetFightRole(target->Id)) role->OnHurtEffect(*target, this);
    }
    if (lifeType == LifeType::ATTACK_END) Stop();
}

void EffectPlay::Stop() {
    const eng::Ref<EffectManager> pool = EffectPool();
    // Clearing running first makes a second Stop do nothing, even one from within completeCb, so
    // the callback runs once per play.
    if (!pool || !std::exchange(running, false)) return;
    m_Play.End();
    hurters.clear();
    node->SetActive(false);
    node->SetParent(pool->node);
    completeCb();
    pool->AddEffect(this);
}

void EffectPlay::StopRoleEffect() {
    Stop();
}
