/*
 * Turns touches on a piano key into down and up calls, ends long presses by timer, and lights the
 * key when it is played for show.
 */
#include "game/bar/piano/piano_key.h"

ENG_CLASS(PianoKey, CustomButton, FIELD(OriginSprite), FIELD(CorrectSprite), FIELD(WrongSprite))

namespace CUI::View {

void PianoKey::ModiButtonState(bool correct) {
    const auto& sprite = correct ? CorrectSprite : WrongSprite;
    SetSprites({.pressed = sprite, .disabled = sprite});
}

void PianoKey::OnPointerDown(PointerEvent& event) {
    constexpr uint32_t kLongestPress = 200;  // milliseconds
    m_IsPointerDown = true;
    CustomButton::OnPointerDown(event);
    const auto release = [this] {
        PointerEvent lifted;
        OnPointerUp(lifted);
    };
    m_PointerTimer.Start(kLongestPress, 0, Callback<>(this, release));
    onPianoKeyDown(this);
}

void PianoKey::OnPointerUp(PointerEvent& event) {
    CustomButton::OnPointerUp(event);  // a finger that slid off and back has pressed it again
    // With a finger held for 350 ms, the timer comes here at 200 ms, clears the flag and sends the
    // key up; the real lift at 350 ms finds it cleared and sends nothing.
    if (std::exchange(m_IsPointerDown, false)) onPianoKeyUp(this);
}

void PianoKey::SimulateKeyClick() {
    constexpr uint32_t kLit = 500;  // milliseconds
    SetIcon(CorrectSprite);
    onSimulationPianoKeyDown(this);
    m_SimulateTimer.Start(kLit, 0, Callback<>(this, [this] { SetIcon(OriginSprite); }));
}

}  // namespace CUI::View
