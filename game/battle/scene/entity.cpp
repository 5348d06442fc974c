/*
 * Copies a fighter's record into its fields and enters it into CardWorld or takes it out again.
 */
#include "game/battle/scene/entity.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/battle/scene/card_world.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"

void EntityParent::SetEntityRoleData(const FightInfo& fightInfo) {
    // Without a record the fighter keeps its defaults, with Id 0 and no configuration.
    if (!fightInfo.warFighterInfo) return;
    const Velmark::WarFighterInfo& record = *fightInfo.warFighterInfo;
    Id = record.wid();
    Name = record.name();
    CardId = record.card_id();
    Level = record.level();
    Pos = record.pos();
    Blood = record.hp();
    BloodMax = record.max_hp();
    IsMyRole = BattleCampType::CampBlue == record.camp();
    IsMonster = record.is_monster() > 0;
    BaseHit = 1000;
    DodgeRate = Crit = Toughness = StateHit = StateResist = 1;
    SkillRoleInfo = fightInfo.skillCfgInfo;
    CardInfo = fightInfo.cardCfgInfo;
    MonsterFacadeInfo = fightInfo.monsterFacadeCfgInfo;
    MonsterAttrInfo = fightInfo.monsterAttrCfgInfo;
}

void EntityParent::EnterField() {
    // The entity must already belong to a shared_ptr, or shared_from_this throws. The event
    // follows the entry, so that its listeners find the fighter in the list.
    CardWorld::Instance->AddEntity(shared_from_this());
    EventManager::Send(EventConstants::UPDATE_PLAYER_INFO);
}

void EntityParent::LeaveField() {
    CardWorld::Instance->RemoveEntity(*this);
}
