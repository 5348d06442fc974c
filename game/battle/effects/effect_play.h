// The root of an effect on the stage: where it stands, how long it lives, and how it reaches its targets.
//
//     object fly_note: EffectPlay lifeType=ATTACK_END lifeTime=0 hitType=MOVE_TO_TARGET nodePath=""
#pragma once

#include "engine/scene/node.h"
#include "game/battle/fight_records.h"

enum class LifeType { FIXED_TIME, MOVE_END, ATTACK_END, BUFF_END };
enum class HitType { FIXED_POSITION, MOVE_TO_TARGET };
enum class AttackNum { SINGLE, MULTIPLE };
enum class ParentType { WORD, SELF };  // whether the offset counts in the world or below the parent
enum class FlyType { LINE, CATMULLROM };

class EffectPlay final : public eng::Component {
public:
    static constexpr int kLayerOfParent = -1;

    // Times are seconds of game time.
    LifeType lifeType = LifeType::FIXED_TIME;
    float lifeTime = 1;  // from 0 down it isn't counted
    float delayPlay = 0, moveDelay = 0, attackDelay = 0;

    std::string nodePath = "hitPos";  // what it hangs on, below the parent; when empty it stays where it was put
    ParentType parentType = ParentType::WORD;
    eng::Vec3 offset;
    eng::Vec3 effectOffsetZ{0, 0, 0.01f};
    eng::Vec3 turnRotation{0, 180, 0};
    int ChangeRotation = 0;           // anything else: it is never turned
    int fixedLayer = kLayerOfParent;  // the order of its particles

    HitType hitType = HitType::FIXED_POSITION;
    FlyType curFlyType = FlyType::LINE;
    AttackNum attackNumType = AttackNum::SINGLE;
    eng::Ref<eng::Node> _fixedTarget;  // where a flight at several targets lands

    bool running = false;  // from the request on, so that it can be stopped before it is shown

    void Play(const eng::Callback<>& cb = {});  // calls when it has ended
    void Play(const EntityPtr& attacter, EntityList targets, const eng::Callback<>& cb, bool isTurn);
    void InitPosition(eng::Node* parent, bool isTurn, eng::Vec3 leftOffset);
    void UpdateLayer(const eng::Node* parent);
    void SetLayer(int layer);
    void Stop();
    void StopRoleEffect();

private:
    void Later(float seconds, void (EffectPlay::*step)());
    void StartPlay();
    void StartMove();
    void OnMoveComplete();
    void StartFight();
    void Hit();

    EntityList hurters;
    eng::Callback<> completeCb;
    eng::Lifetime m_Play;  // nothing of one play reaches the next
};
