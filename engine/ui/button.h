#pragma once

#include "engine/ui/selectable.h"

namespace eng {

class Button : public Selectable, public PointerClickHandler, public SubmitHandler {
public:
    Event<> onClick;

    void OnPointerClick(PointerEvent&) override { Click(); }
    void OnSubmit() override { Click(); }

    // Nothing happens while it can't be used.
    void Click();
};

}  // namespace eng
