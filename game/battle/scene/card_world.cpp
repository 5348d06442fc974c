/*
 * Keeps the fighters in one list in the order they came, and the lookups search it from the front.
 * An id occurs there once, because AddEntity turns a second one away.
 */
#include "game/battle/scene/card_world.h"

#include "core/log.h"

ENG_CLASS(CardWorld, eng::Component)

static void BringOnField(const EntityPtr& entity, const FightInfo& role) {
    // RoleCreate comes first: it reads the Id by which EnterField adds the fighter.
    entity->RoleCreate(role);
    entity->EnterField();
}

void CardWorld::CreateRolePlayer(const FightInfo& role) {
    BringOnField(std::make_shared<EntityPlayer>(), role);
}

void CardWorld::CreateRoleEnermy(const FightInfo& role) {
    BringOnField(std::make_shared<EntityEnermy>(), role);
}

void CardWorld::AddEntity(const EntityPtr& entity) {
    if (GetEntityById(entity->Id)) return Log::Info("has add this entity id: {0} name: {1}", entity->Id, entity->Name);
    m_AllCard.push_back(entity);
}

void CardWorld::RemoveEntity(const EntityParent& entity) {
    // The id is copied because erasing may destroy the very entity that was passed in.
    std::erase_if(m_AllCard, [id = entity.Id](const EntityPtr& each) { return each->Id == id; });
}

EntityList CardWorld::GetEntityByGroup(Group group) const {
    EntityList side;
    for (const EntityPtr& entity : m_AllCard) {
        if (group == (entity->IsMyRole ? Group::TEAMATE : Group::ENERMY)) side.push_back(entity);
    }
    return side;
}

EntityPtr CardWorld::GetEntityById(int id) const {
    for (const EntityPtr& entity : m_AllCard) {
        if (entity->Id == id) return entity;
    }
    return nullptr;
}

EntityPtr CardWorld::GetEntityByCardId(int cardId) const {
    constexpr int kLastCard = 9999;
    for (const EntityPtr& entity : m_AllCard) {
        // Numbers above 9999 are compared with monsters alone; lower ones may match either a card
        // or a monster.
        if (cardId <= kLastCard && entity->CardInfo && entity->CardInfo->CardID == cardId) return entity;
        if (entity->MonsterAttrInfo && entity->MonsterAttrInfo->MonsterID == cardId) return entity;
    }
    return nullptr;
}
