/*
 * Answers questions about touches, keys and selection from one shared state, and queues what is
 * fed until the input system serves it. The state publishes itself through a pointer when it is
 * built and withdraws it when it goes. Each function of Input checks that pointer, so without a
 * state queries give empty, false or none and changes are dropped.
 */
#include "engine/input/input.h"

#include <algorithm>

#include "engine/input/handlers.h"
#include "engine/input/input_state.h"

namespace eng {
namespace {
InputState* s_State = nullptr;
}

InputState::InputState() {
    s_State = this;
}
InputState::~InputState() {
    s_State = nullptr;
}
InputState* InputState::Instance() {
    return s_State;
}

std::span<const Touch> Input::Touches() {
    return s_State ? std::span<const Touch>(s_State->touches) : std::span<const Touch>();
}

bool Input::KeyDown(Key key) {
    return s_State && std::find(s_State->keysDown.begin(), s_State->keysDown.end(), key) != s_State->keysDown.end();
}

bool Input::Tapping() {
    return s_State && s_State->tapping;
}

void Input::Lock(bool locked) {
    if (!s_State) return;
    // Or-ed, so that an unlock before the next step doesn't cancel the release a lock has asked
    // for.
    s_State->releases |= locked;
    s_State->locked = locked;
}

bool Input::Locked() {
    return s_State && s_State->locked;
}

Node* Input::Selected() {
    Node* selected = s_State ? s_State->selected.Get() : nullptr;
    // A hidden node reads as none but stays stored, so it is selected again once it shows.
    return selected && selected->ActiveInTree() ? selected : nullptr;
}

void Input::Select(Node* node) {
    if (!s_State || s_State->selected == node) return;
    // Cleared before the handlers run: one that asks for the selection while it is being
    // deselected finds none.
    const Ref<Node> before = std::exchange(s_State->selected, nullptr);
    Send<DeselectHandler>(before);
    s_State->selected = node;
    Send<SelectHandler>(s_State->selected);
}

void Input::SetTypingPlace(std::optional<Rect> place) {
    if (s_State) s_State->typingPlace = place;
}
std::optional<Rect> Input::TypingPlace() {
    return s_State ? s_State->typingPlace : std::nullopt;
}

void Input::FeedTouch(int finger, Vec2 position, TouchPhase phase) {
    if (s_State) s_State->fed.push_back({finger, position, phase});
}
void Input::FeedWheel(Vec2 position, Vec2 notches) {
    if (s_State) s_State->wheel.push_back({position, notches});
}
void Input::FeedKey(Key key) {
    if (s_State) s_State->typing.emplace_back(key);
}
void Input::FeedText(std::string_view text) {
    if (s_State) s_State->typing.emplace_back(InputState::Typed{std::string(text)});
}
void Input::FeedComposition(std::string_view text) {
    if (s_State) s_State->typing.emplace_back(InputState::Composed{std::string(text)});
}

}  // namespace eng
