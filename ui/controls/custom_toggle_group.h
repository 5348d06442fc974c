#pragma once

#include "ui/controls/click_event.h"
#include "ui/controls/custom_toggle.h"

namespace CUI::UI {

class CustomToggleGroup : public Component {
public:
    Color LabelSelectColor;
    Color LabelNormalColor;
    ClickEvent<CustomToggle> E_OnNotifyToggleOn;
};

}  // namespace CUI::UI
