#pragma once

#include "ui/controls/custom_button.h"

namespace CUI::UI {

// A button in a list that fingers scroll: it acts when the finger lifts, unless that has moved.
class ScrollRectButton : public CustomButton {
public:
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    Vec2 m_TouchInput;
};

}  // namespace CUI::UI
