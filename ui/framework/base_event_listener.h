#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/event_manager.h"
#include "engine/scene/component.h"
#include "ui/framework/names.h"

namespace CUI::View {

// Listens to events of the game from its creation to its end.
class BaseEventListener : public Component {
public:
    void OnCreate() override { AddListenersWhenAwake(); }
    void OnDestroy() override;

protected:
    // The place for Listen. What else is begun here ends in RemoveListeners.
    virtual void AddListeners() {}
    virtual void RemoveListeners() {}

    //     Listen(EventConstants::RankUI_GetList, Bind<&RankUI::OnList>(this));  // void OnList(const GEvent&)
    //     Listen(EventConstants::RankUI_GetSelf, Bind<&RankUI::Refresh>(this));
    void Listen(std::string_view event, EventManager::callback call);
    void Listen(std::string_view event, Callback<> call);

    void AddListenersWhenAwake();

private:
    std::vector<std::pair<std::string, EventManager::callback>> m_Listening;
    bool m_IsAddListenersSuccess = false;
};

}  // namespace CUI::View
