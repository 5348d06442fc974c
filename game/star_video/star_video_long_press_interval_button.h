#pragma once

#include "core/timer_heap.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// Calls in the frame after the finger went down, and again and again while it stays.
class StarVideoLongPressIntervalButton final : public CustomButton {
public:
    uint32_t LongPressTimeInterval = 0;  // milliseconds; with 0 it calls once for each press
    ClickEvent<CustomButton> onLongPressInterval;

    void LetGo();  // as if the finger lifted

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnDisable() override;

private:
    Timer m_Repeating;
};

}  // namespace CUI::View
