/*
 * Runs onClick on click or submit while active and interactable.
 */
#include "engine/ui/button.h"

ENG_CLASS(eng::Button, eng::Selectable, FIELD(onClick), METHOD(Click))

namespace eng {

void Button::Click() {
    if (ActiveAndEnabled() && IsInteractable()) onClick();
}

}  // namespace eng
