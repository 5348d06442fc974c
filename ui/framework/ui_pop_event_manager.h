// Pop-ups that come one after another, the most important first, however many things happen to the player at once. They
// are BaseEventPops. Who owns one says how it opens, and whoever has news for it adds them:
//
//     UIPopEventManager::Instance().AddListener(PopEventType::NEW_CARD, Bind<&RolesModel::ShowNewCard>(this));
//     UIPopEventManager::Instance().Add(PopEventType::NEW_CARD, cardId);
#pragma once

#include "core/event_manager.h"
#include "core/singleton_class.h"

// Rows of UIPopEventCfg, with the arguments that they come with.
struct PopEventType {
    static constexpr int SYSTEM_OPEN = 1001;     // system id
    static constexpr int PARTNER_VISIT = 3001;   // the partner's event
    static constexpr int PLAYER_LEVELUP = 4101;  // level, power, level before, row of the level table, whether it is
                                                 // the player's own card, its uid
    static constexpr int NEW_CARD = 4201;        // card id
    static constexpr int NEW_PROP = 4203;        // the items
    static constexpr int FANS_CHANGE = 4303;     // the note about it, the fans since, the power before and after
};

class UIPopEventManager final : public SingletonClass<UIPopEventManager> {
public:
    bool IsPlaying = false;  // one of them is open

    template <class... A>
    void Add(int cid, const A&... args) {
        AddEvent(cid, {eng::Value(args)...});
    }

    void Next();                         // opens the first one that waits, unless one is open
    void Clear() { m_Waiting.clear(); }  // forgets those that wait
    void Print() const;

    static void AddListener(int cid, const EventManager::callback& opens);
    static void RemoveListener(int cid, const EventManager::callback& opens);

private:
    struct Waiting {
        int cid;
        int priority;
        GEvent event;
    };

    void AddEvent(int cid, std::vector<eng::Value> args);
    void GoOn();

    std::vector<Waiting> m_Waiting;  // the most important first, else in the order in which they were added
};
