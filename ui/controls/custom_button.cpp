/*
 * Turns touches, keys and direct calls into clicks, and lets the button rest until the requests
 * they caused are answered. Pointer and submit events lead to Press, which runs either
 * DoClickAction or OnClickFailed. DoClickAction calls the handlers through Act, which names the
 * button in WhoseClick and notes which requests were sent meanwhile. Rest then locks the button
 * and its group with m_IsLock, a flag kept apart from the interactable state that forms set.
 */
#include "ui/controls/custom_button.h"

#include "core/timer_heap.h"
#include "core/tool_kit.h"
#include "engine/loop/calls.h"
#include "engine/ui/image.h"
#include "net/net_manager.h"
#include "ui/controls/custom_button_group.h"

ENG_CLASS(CustomButton, eng::Selectable, FIELD(txtLabel), FIELD(btnIndex), FIELD(ClickInterval), FIELD(LongPressTime),
          FIELD(isFindInParents), FIELD(IsNormalSound), FIELD(pressedDrop), FIELD(onClickCustom), METHOD(Press))

namespace CUI::UI {

constexpr int kClickSound = 1;

void CustomButton::OnCreate() {
    Selectable::OnCreate();
    // A group given by SetGroup before this goes ahead of one found above.
    if (!m_Group && isFindInParents) m_Group = node->InParents<CustomButtonGroup>();
    if (m_Group) m_Group->RegisterBtn(this);
}

void CustomButton::OnDestroy() {
    if (m_Group) m_Group->UnregisterBtn(this);
}

void CustomButton::SetGroup(CustomButtonGroup* group) {
    m_Group = group;
    if (group) group->RegisterBtn(this);
}

void CustomButton::SetLabel(const std::string& text) {
    if (txtLabel) txtLabel->SetText(text);
}

void CustomButton::SetIcon(std::shared_ptr<Sprite> sprite) {
    if (auto* image = node->Get<Image>()) image->SetSprite(std::move(sprite));
}

void CustomButton::BindData(const Value& data) {
    SetLabel(data.Get<std::string>());
}

bool CustomButton::IsInteractable() const {
    return IsClickOn && !m_IsLock && Selectable::IsInteractable();
}

void CustomButton::Press() {
    if (node->ActiveInTree() && IsInteractable()) {
        DoClickAction();
    } else {
        OnClickFailed();
    }
}

static size_t SentCount() {
    return NetManager::Instance ? NetManager::Instance->SentCount() : 0;
}

CustomButton::Requests CustomButton::Act(const Ref<CustomButton>& button, const Callback<>& act) {
    const Ref<CustomButton> before = std::exchange(WhoseClick, button);
    const size_t sent = SentCount();
    act();
    // Clicks can nest, so the outer button is put back instead of null.
    WhoseClick = before;
    // With 5 requests sent before and 2 during the call, this gives 6 to 7. With none it gives 6
    // to 5, an empty range.
    return {sent + 1, SentCount()};
}

void CustomButton::ActFor(const Ref<CustomButton>& button, const Callback<>& act) {
    const Requests asked = Act(button, act);
    // An empty range means that nothing was asked, so the button stays usable. Unlike Rest, this
    // does not depend on ClickInterval being set.
    if (button && asked.first <= asked.last) button->RestUntilAnswered(asked);
}

void CustomButton::DoClickAction() {
    if (m_IsLock) return;
    const Requests asked = Act(this, [this] {
        onClickNewGuide();
        onClickCustom(this);
        if (m_Group) m_Group->OnNotifyClick(this);
    });
    if (ClickInterval && m_Group) {
        // Each button rests by its own ClickInterval; those with 0 stay usable.
        for (CustomButton* button : m_Group->Buttons())
            button->Rest(asked);
    }
    Rest(asked);
    if (IsNormalSound) ToolKit::PlayUISound(kClickSound);
}

void CustomButton::Rest(Requests asked) {
    if (ClickInterval) RestUntilAnswered(asked);
}

// What the form or the player's level said about the button meanwhile stays as it is.
void CustomButton::RestUntilAnswered(Requests asked) {
    constexpr int kLookAgain = 20;  // milliseconds
    m_IsLock = true;
    UpdateState();
    // The first look comes after ClickInterval, further ones every 20 ms while an answer is owed.
    // With an interval of 500 and the answer after 730 ms, the button is free at 740.
    m_RestTimer.Start(ClickInterval, kLookAgain, Callback<>(this, [=, this] {
                          if (NetManager::Instance && NetManager::Instance->Owes(asked.first, asked.last)) return;
                          m_IsLock = false;
                          UpdateState();
                          m_RestTimer.Stop();
                      }));
}

void CustomButton::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    event.acted = !LongPressTime;
    if (event.acted) {
        Press();
    } else {
        m_LongPressTimer.Start(LongPressTime, 0, Callback<>(this, [this] { onLongPress(this); }));
    }
    onPressDown(this);
}

void CustomButton::OnPointerUp(PointerEvent& event) {
    Selectable::OnPointerUp(event);
    if (LongPressTime) {
        // A timer that has stopped means that onLongPress was already called, so lifting the
        // finger is no click.
        if (!m_LongPressTimer.IsRunning()) return;
        m_LongPressTimer.Stop();
        Press();
    }
    onPressUp(this);
}

// Shows that the key was noticed.
void CustomButton::OnSubmit() {
    Press();
    // Press may have hidden the button or sent it to rest, and then the pressed look must not
    // cover its present state.
    if (!node->ActiveInTree() || !IsInteractable()) return;
    OnStateChange(ControlState::Pressed, true);
    AfterReal(fade, Callback<>(this, [this] { OnStateChange(State(), false); }));
}

void CustomButton::OnStateChange(ControlState state, bool instantly) {
    Selectable::OnStateChange(state, instantly);
    const bool sinks = state == ControlState::Pressed && pressedDrop != 0 && txtLabel;
    // m_IsSunk lets the label move once per press and back once. Without it, a repeated state
    // would shift the label further each time.
    if (sinks == m_IsSunk || !txtLabel) return;
    m_IsSunk = sinks;
    txtLabel->node->SetAnchoredPosition(txtLabel->node->AnchoredPosition() -
                                        Vec2{0, sinks ? pressedDrop : -pressedDrop});
}

void CustomButton::SetEnterState(View::EnterTriggerState state, Callback<> clickFailed) {
    const bool disabled = state == View::EnterTriggerState::Disable;
    Show(state != View::EnterTriggerState::Hide);
    OnClickFailed = disabled ? std::move(clickFailed) : nullptr;
    // A hidden button keeps its interactable state as it was.
    if (state != View::EnterTriggerState::Hide) SetInteractable(!disabled);
    if (Node* lock = LockNode()) lock->SetActive(disabled);
}

}  // namespace CUI::UI
