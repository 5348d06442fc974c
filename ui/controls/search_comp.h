#pragma once

#include "engine/ui/input_field.h"
#include "ui/controls/custom_toggle.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::UI {

// A text to search for, and the switch that searches: the template SearchComp.
class SearchComp final : public View::UIBaseBehaviour {
public:
    // The callback gets every change of the switch, and the text; without one once it is off. It runs at once, too.
    void Init(bool isOn, Callback<bool, const std::string&> onValueChanged);

    void SetLabel(bool isOn);

    void OnCreate() override;

private:
    Widget<CustomToggle> m_SearchSwitch{this, "SearchSwitch"};
    Widget<InputField> m_SearchInput{this, "SearchInput"};

    void OnSwitch(bool isOn);

    Callback<bool, const std::string&> m_OnValueChangeAct;
};

}  // namespace CUI::UI
