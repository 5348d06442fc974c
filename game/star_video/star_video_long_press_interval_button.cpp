#include "game/star_video/star_video_long_press_interval_button.h"

#include <utility>

#include "core/timer_heap.h"
#include "engine/input/pointer.h"

ENG_CLASS(StarVideoLongPressIntervalButton, CustomButton, FIELD(LongPressTimeInterval))

namespace CUI::View {

void StarVideoLongPressIntervalButton::OnPointerDown(PointerEvent& event) {
    CustomButton::OnPointerDown(event);
    StopRepeating();
    m_LongPressIntervalTimer = TimerHeap::AddTimer(0, static_cast<int32_t>(LongPressTimeInterval),
                                                   Callback<>(this, [this] { onLongPressInterval(this); }));
}

void StarVideoLongPressIntervalButton::OnPointerUp(PointerEvent& event) {
    CustomButton::OnPointerUp(event);
    StopRepeating();
}

// A hidden button hears of no finger that lifts.
void StarVideoLongPressIntervalButton::OnDisable() {
    StopRepeating();
    CustomButton::OnDisable();
}

void StarVideoLongPressIntervalButton::LetGo() {
    PointerEvent none;
    OnPointerUp(none);
}

void StarVideoLongPressIntervalButton::StopRepeating() {
    TimerHeap::DelTimer(std::exchange(m_LongPressIntervalTimer, 0));
}

}  // namespace CUI::View
