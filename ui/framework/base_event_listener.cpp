/*
 * Subscribes once at creation and records what goes through Listen, so that OnDestroy can take
 * back exactly those subscriptions.
 */
#include "ui/framework/base_event_listener.h"

ENG_CLASS(BaseEventListener, eng::Component)

namespace CUI::View {

void BaseEventListener::AddListenersWhenAwake() {
    if (m_IsAddListenersSuccess) return;
    m_IsAddListenersSuccess = true;
    AddListeners();
}

void BaseEventListener::OnDestroy() {
    for (const auto& [event, call] : m_Listening)
        EventManager::RemoveListener(event, call);
    m_Listening.clear();
    // RemoveListeners runs only if AddListeners was begun, and after the recorded subscriptions
    // are gone.
    if (m_IsAddListenersSuccess) RemoveListeners();
    m_IsAddListenersSuccess = false;
}

void BaseEventListener::Listen(std::string_view event, EventManager::callback call) {
    // Passed on as a copy, because the original moves into the list from which OnDestroy removes
    // it.
    EventManager::AddListener(event, call);
    m_Listening.emplace_back(event, std::move(call));
}

void BaseEventListener::Listen(std::string_view event, Callback<> call) {
    Listen(event, EventManager::callback(this, [call = std::move(call)](const GEvent&) { call(); }));
}

}  // namespace CUI::View
