#pragma once

#include "engine/base/callback.h"
#include "ui/framework/names.h"

namespace CUI::View {

// What the player's level makes of a widget.
enum class EnterTriggerState { None, Hide, Normal, Disable };

struct IEnterTrigger {
    // clickFailed runs when a disabled one is tapped.
    virtual void SetEnterState(EnterTriggerState state, Callback<> clickFailed) = 0;

protected:
    ~IEnterTrigger() = default;
};

}  // namespace CUI::View
