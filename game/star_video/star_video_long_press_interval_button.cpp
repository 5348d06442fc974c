/*
 * Repeats a callback for as long as a finger stays down. The press starts a timer, and lifting,
 * hiding or LetGo stops it, so the repeat does not outlast the press.
 */
#include "game/star_video/star_video_long_press_interval_button.h"

#include "engine/input/pointer.h"

ENG_CLASS(StarVideoLongPressIntervalButton, CustomButton, FIELD(LongPressTimeInterval))

namespace CUI::View {

void StarVideoLongPressIntervalButton::OnPointerDown(PointerEvent& event) {
    CustomButton::OnPointerDown(event);
    m_Repeating.Start(0, static_cast<int32_t>(LongPressTimeInterval),
                      Callback<>(this, [this] { onLongPressInterval(this); }));
}

void StarVideoLongPressIntervalButton::OnPointerUp(PointerEvent& event) {
    CustomButton::OnPointerUp(event);
    m_Repeating.Stop();
}

// A hidden button hears of no finger that lifts.
void StarVideoLongPressIntervalButton::OnDisable() {
    m_Repeating.Stop();
    CustomButton::OnDisable();
}

void StarVideoLongPressIntervalButton::LetGo() {
    // Takes the whole path of a lifted finger, so that the base button handles a release too; the
    // event is empty as no pointer is involved.
    PointerEvent none;
    OnPointerUp(none);
}

}  // namespace CUI::View
