// A fighter of the wave as data: who it is, and where its nodes are. What is seen of it is its FightRole.
#pragma once

#include "engine/scene/node.h"
#include "game/battle/fight_records.h"

class Entity {
public:
    virtual ~Entity() = default;
    virtual void RoleCreate(const FightInfo& fightRole) = 0;
    virtual void Destroy() = 0;
    virtual void EnterField() = 0;
    virtual void LeaveField() = 0;
};

class EntityParent : public Entity, public std::enable_shared_from_this<EntityParent> {
public:
    int Id = 0;  // the wid of the record
    std::string Name;
    int CardId = 0;
    int Level = 0;
    int Pos = 0;                  // from 1
    int Blood = 0, BloodMax = 0;  // as the wave began
    bool IsMyRole = false, IsMonster = false;
    bool IsAlive = true;

    FightInfo::SkillMap SkillRoleInfo;
    const Velmark::Core::Model::CardCfg* CardInfo = nullptr;
    const Velmark::Core::Model::MonsterFacadeCfg* MonsterFacadeInfo = nullptr;
    const Velmark::Core::Model::MonsterAttrCfg* MonsterAttrInfo = nullptr;

    // Empty until the fighter stands on the stage.
    eng::Ref<eng::Node> RoleTransform;  // the figure
    eng::Ref<eng::Node> HitTransform;   // where projectiles land
    eng::Ref<eng::Node> ShadowTransform;

    // The server decides the battle; nothing here computes with these.
    int BloodAdd = 0, MoveSpeed = 0, MoveSpeedAdd = 0, Fight = 0, FightAdd = 0, BaseHit = 0, BaseHitAdd = 0;
    int DodgeRate = 0, DodgeRateAdd = 0, Crit = 0, CritAdd = 0, Toughness = 0, ToughnessAdd = 0;
    int StateHit = 0, StateHitAdd = 0, StateResist = 0, StateResistAdd = 0;
    int FullDefence = 0, FullHit = 0, FullDodge = 0, SkillId = 0;
    bool IsForbidSkill = false, IsCuring = false, IsDizz = false, IsDodge = false, IsCasting = false;
    bool IsTaunt = false, IsForward = false;
    int RealBlood() const { return Blood + BloodAdd; }
    int RealMoveSpeed() const { return MoveSpeed + MoveSpeedAdd; }
    int RealFight() const { return Fight + FightAdd; }
    int RealBaseHit() const { return BaseHit + BaseHitAdd; }
    int RealDodgeRate() const { return DodgeRate + DodgeRateAdd; }
    int RealCrit() const { return Crit + CritAdd; }
    int RealToughness() const { return Toughness + ToughnessAdd; }
    int RealStateHit() const { return StateHit + StateHitAdd; }
    int RealStateResist() const { return StateResist + StateResistAdd; }

    void RoleCreate(const FightInfo& fightRole) override { SetEntityRoleData(fightRole); }
    void Destroy() override {}
    void EnterField() override;
    void LeaveField() override;

    void SetEntityRoleData(const FightInfo& fightInfo);
};

class EntityPlayer final : public EntityParent {};

class EntityEnermy final : public EntityParent {
public:
    void LeaveField() override {}
};
