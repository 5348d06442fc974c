/*
 * Ties a pop-up to the event queue: display marks the queue as playing, hiding or release clears
 * the mark and asks for the next one.
 */
#include "ui/framework/base_event_pop.h"

#include "ui/framework/ui_pop_event_manager.h"

ENG_CLASS(BaseEventPop, BasePop)

namespace CUI::View {

static void ShowNext() {
    UIPopEventManager::Instance().IsPlaying = false;
    UIPopEventManager::Instance().Next();
}

void BaseEventPop::OnDisplay() {
    BasePop::OnDisplay();
    UIPopEventManager::Instance().IsPlaying = true;
}

void BaseEventPop::OnHide() {
    BasePop::OnHide();
    ShowNext();
}

// Destroying it doesn't hide it.
void BaseEventPop::ReleaseSelf() {
    // A second release must not move the queue on again.
    if (Destroyed()) return;
    BasePop::ReleaseSelf();
    ShowNext();
}

}  // namespace CUI::View
