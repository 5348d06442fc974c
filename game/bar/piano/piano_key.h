#pragma once

#include "core/timer_heap.h"
#include "engine/gfx/sprite.h"
#include "ui/controls/custom_button.h"

namespace CUI::View {

// A key of the piano. It comes up by itself after a moment, however long the finger stays.
class PianoKey final : public CustomButton {
public:
    using PianoKeyDelegate = Callback<PianoKey*>;

    std::shared_ptr<Sprite> OriginSprite, CorrectSprite, WrongSprite;
    PianoKeyDelegate onSimulationPianoKeyDown, onPianoKeyDown, onPianoKeyUp;
    int keyID = 0;

    void Init(int id) { keyID = id; }
    void ModiButtonState(bool correct);  // how it looks when it is pressed next
    void SimulateKeyClick();             // the teacher plays it

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

private:
    bool m_IsPointerDown = false;
    Timer m_PointerTimer, m_SimulateTimer;
};

}  // namespace CUI::View
