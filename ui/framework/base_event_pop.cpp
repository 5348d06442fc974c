#include "ui/framework/base_event_pop.h"

ENG_CLASS(BaseEventPop, BasePop)

namespace CUI::View {

void BaseEventPop::Preprocessing() {
    BasePop::Preprocessing();
    IsHideWhenNewOpen = false;
}

void BaseEventPop::OnDisplay() {
    BasePop::OnDisplay();
    FormServices::eventPopIsPlaying(true);
}

void BaseEventPop::OnHide() {
    BasePop::OnHide();
    FormServices::eventPopIsPlaying(false);
}

// Destroying it doesn't hide it.
void BaseEventPop::ReleaseSelf() {
    BasePop::ReleaseSelf();
    FormServices::eventPopIsPlaying(false);
}

}  // namespace CUI::View
