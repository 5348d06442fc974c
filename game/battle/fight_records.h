// Small records that the parts of a battle hand to one another. Events carry them as shared pointers.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "config/rows/battle.h"
#include "config/rows/cards.h"
#include "proto/messages_fwd.h"

class EntityParent;
using EntityPtr = std::shared_ptr<EntityParent>;
using EntityList = std::vector<EntityPtr>;

// One fighter of one wave: a card, or a monster with its look.
struct FightInfo {
    using SkillMap = std::map<int, const Velmark::Core::Model::SkillCfg*>;  // only skills that have a row

    const Velmark::Core::Model::CardCfg* cardCfgInfo = nullptr;
    const Velmark::Core::Model::MonsterFacadeCfg* monsterFacadeCfgInfo = nullptr;
    const Velmark::Core::Model::MonsterAttrCfg* monsterAttrCfgInfo = nullptr;
    SkillMap skillCfgInfo;
    std::shared_ptr<const Velmark::WarFighterInfo> warFighterInfo;
};

struct LoadSpineInfo {
    FightInfo fightInfo;
    std::string resourceName;  // of the slot
};

// An action to come. "fightUpdateHeadIcon" carries a HeadList.
struct HeadSpeedInfo {
    int Id = 0;  // the actor
    int SkillId = 0;
    bool operator==(const HeadSpeedInfo&) const = default;
};
using HeadList = std::vector<HeadSpeedInfo>;

// "CameraFeature": a fighter asks for a close-up.
struct FeatureData {
    EntityPtr entity = nullptr;  // none when the targets are shown
    bool isUltimateSkill = false;
    bool isShowOther = false;
    bool isAttacker = false;
    bool isLeft = false;  // the player's side
    bool isSupport = false;
    bool isChangePosition = false;  // the attacker may be moved for it
    EntityList hurters = {};
};

// "fightUpdateRoleInfo": how the boss is. The sender fills the same one again.
struct RoleShowMessage {
    int roleId = 0;
    std::string name;
    int curBlood = 0, fullBlood = 0;
    int level = 0;
    std::string icon;
    std::string round;  // 2/3
    int pos = 0;
};

// The look of a number over a fighter.
enum class DamageTypeC { Damage, Crit, Cure, Rebounce };

enum class SkillBuffType {
    Damage = 1,
    Cure,
    AddMoveSpeed,
    AddFight,
    AddDodge,
    AddCrit,
    AddToughness,
    AddStateHit,
    AddStateResist,
    ForbidSkill,
    Dizz,
    Taunt,
};

struct FightBuffData {
    int buffId = 0;
    SkillBuffType buffType{};
    int buffRoundTime = 0;  // rounds left
    int casterId = 0, targetId = 0;
    int buffAction = 0, buffValue = 0, buffEffect = 0, buffInfluenceRoleId = 0;
};

struct FightProtoData {
    int casterId = 0, targetId = 0, buffId = 0, roundTime = 0;
};
