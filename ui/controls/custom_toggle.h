#pragma once

#include "engine/text/text.h"
#include "engine/ui/selectable.h"
#include "ui/framework/names.h"

namespace CUI::UI {

class CustomToggle : public Selectable {
public:
    static inline bool IsClickOn = true;  // for all toggles

    Ref<Graphic> graphic;  // shown while it is on
    Ref<TextBase> Label;
    bool IsHideTargetGraphic = false;

    int ToggleId() const { return node->Index(); }
};

}  // namespace CUI::UI
