/*
 * Acts on release if the first touch is less than 5 pixels from where it began; without a touch it
 * does nothing.
 */
#include "ui/controls/scroll_rect_button.h"

#include "engine/input/input.h"

ENG_CLASS(ScrollRectButton, CustomButton)

namespace CUI::UI {

constexpr float kStillPixels = 5;

void ScrollRectButton::OnPointerDown(PointerEvent&) {
    if (!Input::Touches().empty()) m_TouchInput = Input::Touches()[0].position;
}

void ScrollRectButton::OnPointerUp(PointerEvent&) {
    // A move by 3 and 4 has length 5 and no longer counts as a tap.
    if (!Input::Touches().empty() && (Input::Touches()[0].position - m_TouchInput).Length() < kStillPixels)
        DoClickAction();
}

}  // namespace CUI::UI
