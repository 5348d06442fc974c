// A fighter on its slot, for one wave. It performs what the record says: its turn, the blows that reach it, its buffs
// and its death.
#pragma once

#include "engine/anim/tween.h"
#include "engine/gfx/renderer.h"
#include "engine/scene/widget.h"
#include "game/battle/fight_records.h"

class EffectPlay;
class HeadBar;
class SpineLoader;
namespace Sequences {
struct Cue;
}

class FightRole final : public eng::Component {
public:
    using Node = eng::Node;
    using BuffCfg = Velmark::Core::Model::BuffCfg;
    using FightEffectCfg = Velmark::Core::Model::FightEffectCfg;
    using SkillCfg = Velmark::Core::Model::SkillCfg;

    int RoleId = 0;  // the wid of the record, as in its entity
    bool IsMyRole = false;
    int Pos = 0;
    int hp = 0;  // as shown
    eng::Ref<HeadBar> headBar;
    eng::Ref<SpineLoader> spineLoader;
    bool IsTaken() const { return fightInfo.warFighterInfo != nullptr; }  // slots may stay empty
    bool IsMonster() const { return fightInfo.monsterAttrCfgInfo != nullptr; }
    EntityPtr GetEntity() const;

    void SetData(const LoadSpineInfo& data);  // reports when it is ready
    void Leave();                             // ends it, and leaves the slot as it was
    void ResetIdle();

    // Its turn (fight_role_turn.cpp).
    const SkillCfg* curSkill = nullptr;
    bool isUltimateSkill = false;
    bool isTrun = false;  // its effects are turned
    EntityList Hurters;   // one for each show

    void OnAttackStart(int attackId);  // a dialogue may come first
    void Fight();
    void StartFight(const SkillCfg& skill, bool isUltimate, const eng::Callback<>& fightComplete);
    void BreakOff();  // completes the action wherever it stands
    void MoveTo(eng::Vec3 target, float duration, bool isGoAttack, const eng::Callback<>& done);
    void OnHitFrame();
    void OnActionEnd();
    void OnEffectEnd();
    eng::Callback<> InAction(void (FightRole::*step)());  // the step, unless this action is over by then

    // Blows (fight_role_hurt.cpp).
    void OnHurtEvent(const EntityParent& hurter) { OnHurt(hurter); }
    void OnHurtEffect(const EntityParent& hurter, EffectPlay*) { OnHurt(hurter); }
    void HandleResulShowtList(int id, const Velmark::WarShow& curWarShow, int index, bool isComboHit, bool isLastHurt);
    void UpdateHpList(int value);
    void UpdateRoleDeath();

    // At the fighter, or at the middle of a side. An effect that can't be played ends in the next frame.
    EffectPlay* AddEffect(const std::string& effect, bool isTurn = false, const eng::Callback<>& effectEnd = {},
                          Node* hitAllTrans = nullptr, eng::Vec3 offset = {});
    void AddEffectHandle(const std::string& effectName, Node* hitAllTrans, bool isEffectEnd);

    // Buffs (fight_role_buffs.cpp).
    void UpdateBuffIcon(const Velmark::WarFighterStatus& buffStatus);
    void AddRoleBuff(const std::vector<int>& buffIds);
    void RemoveRoleBuff(const std::vector<int>& removeIds);
    void UpdateCurRoleBuff(const Velmark::WarTriggerBuff& triggerBuff);
    void UpdateCurRolePassive(int) {}  // nothing is seen of it

    // Ultimates (fight_role_sequences.cpp).
    eng::Tween tweenLRMove;
    void ShowUltimateSkillName(const std::string& skillName);
    bool PlaySequence(const FightEffectCfg& effect, int index);  // false when the skill has none
    void ResetLayer();

    void OnCreate() override;

private:
    eng::Widget<eng::SpriteRenderer> shadowImg{this, "shadow"};
    eng::Widget<Node> hitPosition{this, "hitPos"};
    eng::Widget<Node> bloodPos{this, "bloodPos"};
    eng::Widget<Node> wavePosition{this, "wavePos"};

    void LoadSpineBack();
    void SetRoleData();
    void SetRoleTransform();
    void UpdateRoleInfo();

    void UseSkill(const eng::Callback<>& fightComplete);
    void ShowSkillName(const std::string& name);
    void PlayCG(const eng::Callback<>& fightComplete);
    void ShowBanner();
    void PlaySkillAction();
    void HandleUSkillEffect();
    void OnHitFrameHandler();
    void OnKeyFrameBulletEffect();
    void MoveBack(eng::Vec3 target, float duration, const eng::Callback<>& done);
    void Face(bool isForward);
    void OnSkillComplete();

    void OnHurt(const EntityParent& hurter);
    void HitEffectHandle(const SkillCfg& skill);
    void PlayGroupEffects(const SkillCfg& skill);
    void PlayStrikeEffects(const SkillCfg* skill, bool isLastHurt);
    void Death();
    void Hide();

    bool PerformInSequence();  // the figure's part; false when the skill has no sequence
    void FollowCue(const Sequences::Cue& cue, const FightEffectCfg& effect);
    void OtherHide();
    static void HandOverFilming();
    void HurterShow(bool isShow);
    FightRole* FirstTarget() const;
    Node* PlaceOfCue(const Sequences::Cue& cue) const;
    void PlayCueEffect(const Sequences::Cue& cue, const FightEffectCfg& effect);
    void PlayTransitionEffect();
    void WalkToFirstTarget(float seconds);

    void SetBuffAction(const BuffCfg* buffCfg, bool isShow);
    void AddBuffEffect(const std::string& effect);

    static const FightEffectCfg* EffectRow(int id);
    static void PlaySound(int64_t id);  // of a skill; 0 is none

    FightInfo fightInfo;
    std::vector<int> buffList;  // as its head bar shows them
    float roleHeigh = 0;        // of the head bar
    eng::Vec3 m_Home;
    eng::Ref<Node> m_Figure;
    eng::Ref<EffectPlay> m_Curtain;  // while it closes on this fighter
    eng::Tween m_Move;
    std::shared_ptr<RoleShowMessage> roleShowMessage = std::make_shared<RoleShowMessage>();
};
