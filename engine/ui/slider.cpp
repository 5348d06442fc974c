/*
 * Turns the finger's place along a track into a value from 0 to 1, and shows it by the anchors of
 * the fill and the handle. Finger and code both go through SetValue, which tells onChange only of
 * a real change.
 */
#include "engine/ui/slider.h"

#include "engine/ui/canvas.h"

ENG_CLASS(eng::Slider, eng::Selectable, FIELD_AS(value, m_Value), FIELD(onChange))

namespace eng {

void Slider::SetValue(float value) {
    value = Clamp01(value);
    if (value == m_Value) return;
    m_Value = value;
    Show();
    onChange(value);
}

void Slider::OnCreate() {
    Selectable::OnCreate();
    Show();
}

void Slider::OnAnimated() {
    Selectable::OnAnimated();
    Show();
}

void Slider::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    Follow(event);
}

void Slider::OnDrag(PointerEvent& event) {
    Follow(event);
}

// Along the way of the handle, or else the whole rectangle.
void Slider::Follow(const PointerEvent& event) {
    const Node* track = m_Handle ? m_Handle->Parent() : m_Fill ? m_Fill->Parent() : node;
    const auto finger = Canvas::ScreenToLocal(track, event.position);
    if (!IsInteractable() || !finger || track->Width() <= 0) return;
    // On a track from -100 with width 200, a finger at 50 gives 150 / 200 = 0.75. Beyond the ends
    // SetValue clamps.
    SetValue((finger->x - track->LocalRect().x) / track->Width());
}

void Slider::Show() {
    // Clamped again, since the registered field can be filled without SetValue.
    const float value = Clamp01(m_Value);
    if (m_Fill) m_Fill->SetAnchors({0, m_Fill->AnchorMin().y}, {value, m_Fill->AnchorMax().y});
    if (m_Handle) m_Handle->SetAnchors({value, m_Handle->AnchorMin().y}, {value, m_Handle->AnchorMax().y});
}

}  // namespace eng
