#pragma once

#include "engine/ui/selectable.h"
#include "ui/framework/names.h"

namespace CUI::UI {

class CustomToggle : public Selectable {
public:
    static inline bool IsClickOn = true;  // for all toggles

    int ToggleId() const { return node->Index(); }
};

}  // namespace CUI::UI
