/*
 * Runs an on/off control that is registered with its group only while it is enabled. Taps and
 * submits go through InternalToggle, which asks the group first; code and animations go straight
 * to Set. Set settles the state with the group, then updates the look and tells its listeners.
 * m_Group is kept while the toggle is out of the group, so that OnEnable and TempInOut can join it
 * again.
 */
#include "ui/controls/custom_toggle.h"

#include "res/sound/play_sound_item.h"
#include "ui/controls/custom_toggle_group.h"

ENG_ENUM(CustomToggle::ToggleTransition, "none", "fade")
ENG_CLASS(CustomToggle, eng::Selectable, FIELD(graphic), FIELD(Label), FIELD(toggleTransition),
          FIELD(IsHideTargetGraphic), FIELD(IsFindInParents), FIELD(Uid), FIELD(onValueChanged),
          FIELD_AS(group, m_Group), FIELD_AS(ToggleId, m_ToggleId), FIELD_AS(IsOn, m_IsOn))

namespace CUI::UI {

constexpr float kFadeSeconds = 0.1f;

void CustomToggle::OnCreate() {
    Selectable::OnCreate();
    if (!m_Group && IsFindInParents) m_Group = node->InParents<CustomToggleGroup>();
    m_PlaySound = node->Get<PlaySoundItem>();
}

void CustomToggle::OnEnable() {
    Selectable::OnEnable();
    SetToggleGroup(m_Group.Get(), false);
    PlayEffect(true);
}

// It counts for its group only while it can be seen.
void CustomToggle::OnDisable() {
    SetToggleGroup(nullptr, false);
    Selectable::OnDisable();
}

// A clip that shows or hides the check mark switches it.
void CustomToggle::OnAnimated() {
    Selectable::OnAnimated();
    // During the toggle's own fade out the mark is still partly visible, say with alpha 0.4, and
    // would be read as on again.
    if (!graphic || m_MarkFade.Active()) return;
    const bool isShown = graphic->GetColor().a > 0;
    if (isShown != m_IsOn) Set(isShown);
}

int CustomToggle::ToggleId() {
    // Read once and then kept, so moving the node later does not change the id.
    if (m_ToggleId == -1) m_ToggleId = node->Index();
    return m_ToggleId;
}

void CustomToggle::SetGroup(CustomToggleGroup* group) {
    SetToggleGroup(group, true);
    PlayEffect(true);
}

void CustomToggle::TempInOut(bool isIn) {
    SetToggleGroup(isIn ? m_Group.Get() : nullptr, false);
}

// With setMemberValue false, m_Group stays as it is and only the registration changes. A disabled
// toggle does not register here; OnEnable does that later.
void CustomToggle::SetToggleGroup(CustomToggleGroup* newGroup, bool setMemberValue) {
    const Ref<CustomToggleGroup> oldGroup = m_Group;
    if (oldGroup) oldGroup->UnregisterToggle(this);
    if (setMemberValue) m_Group = newGroup;
    if (!newGroup || !ActiveAndEnabled()) return;
    newGroup->RegisterToggle(this);
    // Coming back to the same group does not notify, so the others keep their state.
    if (m_IsOn && oldGroup != newGroup) newGroup->NotifyToggleOn(this);
}

bool CustomToggle::IsInteractable() const {
    return IsClickOn && Selectable::IsInteractable();
}

void CustomToggle::OnPointerClick(PointerEvent& event) {
    if (event.button == 0) InternalToggle();
}

void CustomToggle::InternalToggle() {
    if (!ActiveAndEnabled() || !IsInteractable()) return OnClickFailed();
    if (m_PlaySound) m_PlaySound->PlaySound();
    OnClickAct(this);
    if (!m_Group || m_Group->AllowsClick(*this)) Set(!m_IsOn);
}

void CustomToggle::Set(bool value, bool sendCallback) {
    if (value == m_IsOn) return;
    m_IsOn = value;
    // m_IsOn already holds the new value, so AnyTogglesOn does not count a toggle that is going
    // off. Switching off the last one in a group without allowSwitchOff puts it back on, and
    // onValueChanged then gets true.
    if (m_Group && ActiveAndEnabled() && (m_IsOn || (!m_Group->AnyTogglesOn() && !m_Group->allowSwitchOff))) {
        m_IsOn = true;
        // The others go off and the group's listeners run before this toggle's own onValueChanged.
        m_Group->NotifyToggleOn(this);
    }
    PlayEffect(toggleTransition == ToggleTransition::None);
    if (sendCallback) onValueChanged(m_IsOn);
}

void CustomToggle::PlayEffect(bool instant) {
    if (!graphic) return;
    const float alpha = m_IsOn ? 1 : 0;
    m_MarkFade.Kill();
    if (instant) {
        graphic->SetAlpha(alpha);
    } else {
        m_MarkFade = FadeTo(graphic, alpha, kFadeSeconds).InRealTime();
    }
    if (IsHideTargetGraphic && target) target->culled = m_IsOn;
    if (m_Group && Label) Label->SetColor(m_IsOn ? m_Group->LabelSelectColor : m_Group->LabelNormalColor);
}

void CustomToggle::SetEnterState(View::EnterTriggerState state, Callback<> clickFailed) {
    const bool isDisabled = state == View::EnterTriggerState::Disable;
    Show(state != View::EnterTriggerState::Hide);
    OnClickFailed = isDisabled ? std::move(clickFailed) : nullptr;
    if (Node* lock = LockNode()) lock->SetActive(isDisabled);
    if (state == View::EnterTriggerState::Hide) return;
    SetInteractable(!isDisabled);
    TempInOut(!isDisabled);
}

}  // namespace CUI::UI
