/*
 * Calls onPress on frames after a press has lasted longer than interval, and onRelease when it
 * ends.
 */
#include "ui/controls/long_press_button.h"

#include "engine/loop/clock.h"

ENG_CLASS(LongPressButton, eng::Component, FIELD(invokeOnce), FIELD(interval), FIELD(onPress), FIELD(onRelease))

void LongPressButton::OnPointerDown(eng::PointerEvent&) {
    m_IsPointerDown = true;
    m_RecordTime = eng::Clock::Time();
}

void LongPressButton::OnFrame() {
    if (!m_IsPointerDown || (invokeOnce && m_HadInvoke)) return;
    if (eng::Clock::Time() - m_RecordTime <= interval) return;
    onPress();
    m_HadInvoke = true;
}

void LongPressButton::Release() {
    // Leaving and then lifting ends a press only once; one too short for onPress still gets
    // onRelease.
    if (!m_IsPointerDown) return;
    m_IsPointerDown = m_HadInvoke = false;
    onRelease();
}
