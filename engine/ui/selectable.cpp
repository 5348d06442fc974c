/*
 * Derives one state from the control's own flag, the groups above and the finger, and shows it on
 * the target by tint or sprite. The pointer handlers note whether it is pressed and call
 * UpdateState, which reaches OnStateChange only if the state differs from the one shown last.
 */
#include "engine/ui/selectable.h"

#include "engine/ui/image.h"

ENG_ENUM(eng::ControlLook, "color", "sprites", "none")
ENG_CLASS(eng::Selectable, eng::Component, FIELD_AS(interactable, m_Interactable), FIELD(target), FIELD(look),
          FIELD(normalColor), FIELD(pressedColor), FIELD(disabledColor), FIELD(fade),
          FIELD_AS(pressedSprite, m_Sprites.pressed), FIELD_AS(disabledSprite, m_Sprites.disabled))

namespace eng {

void Selectable::SetInteractable(bool interactable) {
    m_Interactable = interactable;
    UpdateState();
}

bool Selectable::IsInteractable() const {
    return m_Interactable && Group::InteractableAt(node);
}

ControlState Selectable::State() const {
    // Disabled hides a press but doesn't forget it: if the control becomes usable under the
    // finger, it shows as pressed.
    if (!IsInteractable()) return ControlState::Disabled;
    return m_Pressed ? ControlState::Pressed : ControlState::Normal;
}

void Selectable::SetSprites(ControlSprites sprites) {
    m_Sprites = std::move(sprites);
    // The state is the same, so UpdateState would return early and the new sprites wouldn't
    // appear.
    if (ActiveAndEnabled()) OnStateChange(m_Shown, true);
}

void Selectable::OnCreate() {
    if (!target) target = node->Get<Graphic>();
}

void Selectable::OnEnable() {
    // Skips the comparison, as m_Shown may already equal the state though the target hasn't been
    // given its look.
    ShowState(true);
}

void Selectable::OnDisable() {
    // Otherwise it would look pressed when it is enabled again.
    m_Pressed = false;
    m_Fade.Complete();
}

void Selectable::OnPointerDown(PointerEvent&) {
    m_Pressed = true;
    UpdateState();
}

void Selectable::OnPointerUp(PointerEvent&) {
    m_Pressed = false;
    UpdateState();
}

// A finger that leaves it won't click it, until it comes back.
void Selectable::OnPointerExit(PointerEvent&) {
    m_Pressed = false;
    UpdateState();
}

void Selectable::OnPointerEnter(PointerEvent& event) {
    // A finger that went down elsewhere and slides in doesn't press it.
    m_Pressed = event.pressed == node;
    UpdateState();
}

void Selectable::ShowState(bool instantly) {
    const ControlState state = State();
    if (state == m_Shown && !instantly) return;
    m_Shown = state;
    OnStateChange(state, instantly);
}

void Selectable::OnStateChange(ControlState state, bool instantly) {
    const bool pressed = state == ControlState::Pressed;
    const bool disabled = state == ControlState::Disabled;
    if (look == ControlLook::Color) TintTo(pressed ? pressedColor : disabled ? disabledColor : normalColor, instantly);
    if (look != ControlLook::Sprites) return;
    if (auto* image = dynamic_cast<Image*>(target.Get())) {
        image->SetOverrideSprite(pressed ? m_Sprites.pressed : disabled ? m_Sprites.disabled : nullptr);
    }
}

void Selectable::TintTo(const Color& color, bool instantly) {
    // An older fade would go on writing its own colour over the new one.
    m_Fade.Kill();
    if (!target) return;
    if (instantly || fade <= 0) {
        target->tint = color;
        return;
    }
    // Starts from the present tint, so an interrupted fade goes on without a jump. The target may
    // vanish meanwhile, hence the check inside.
    m_Fade = TweenFloat(0, 1, fade, [graphic = target, from = target->tint, color](float part) {
        if (graphic) graphic->tint = Lerp(from, color, part);
    });
    m_Fade.SetOwner(this).InRealTime();
}

}  // namespace eng
