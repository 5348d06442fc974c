// The entities of the wave. Those who die stay until it ends.
#pragma once

#include "game/battle/scene/entity.h"

class CardWorld final : public eng::Component {
public:
    enum class Group { TEAMATE = 1, ENERMY = 2 };

    static inline eng::Ref<CardWorld> Instance;

    void CreateRolePlayer(const FightInfo& role);
    void CreateRoleEnermy(const FightInfo& role);
    void AddEntity(const EntityPtr& entity);  // of two with one id the first stays
    void RemoveEntity(const EntityParent& entity);
    void RemoveEntityAll() { m_AllCard.clear(); }

    const EntityList& AllCard() const { return m_AllCard; }  // the player's side first
    EntityList GetEntityByGroup(Group group) const;

    // None when there is no such one.
    EntityPtr GetEntityById(int id) const;
    EntityPtr GetEntityByCardId(int cardId) const;  // a card or a monster
    template <class T>
    std::shared_ptr<T> GetEntity(int entityId) const {
        return std::dynamic_pointer_cast<T>(GetEntityById(entityId));
    }

    void OnCreate() override { Instance = this; }

private:
    EntityList m_AllCard;
};
