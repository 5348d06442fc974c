// Serves what fingers and keys did since the last frame.
#include <algorithm>

#include "engine/input/fingers.h"
#include "engine/input/handlers.h"
#include "engine/input/input_state.h"
#include "engine/loop/system.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"
#include "engine/ui/scroll_view.h"

namespace eng {
namespace {

// Brings touches up to date first, since the fingers then work on that list. The static functions
// of Input read m_State, so they have answers only while this system exists.
class InputSystem final : public System {
public:
    void Run() override {
        AdvanceTouches();
        HandleTouches();
        HandleWheel();
        HandleTyping();
    }

private:
    void AdvanceTouches();
    bool Advance(const Touch& fed);
    void HandleTouches();
    void HandleWheel();
    void HandleTyping();

    InputState m_State;
    Fingers m_Fingers;
};

void Hand(const InputState::Typing& event, TypingHandler& handler) {
    if (const auto* typed = std::get_if<InputState::Typed>(&event)) {
        handler.OnType(typed->text);
    } else if (const auto* composed = std::get_if<InputState::Composed>(&event)) {
        handler.OnCompose(composed->text);
    } else {
        handler.OnKey(std::get<Key>(event));
    }
}

bool HasEnded(const Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
}

// A finger goes through one phase per frame, so that a quick tap is seen to begin and to end. The rest waits.
void InputSystem::AdvanceTouches() {
    // Touches that ended were kept for one frame to be seen. They go before the queue is read, so
    // that a waiting Began of the same finger can enter now.
    std::erase_if(m_State.touches, HasEnded);
    for (Touch& touch : m_State.touches)
        touch.phase = TouchPhase::Stationary;
    // Advance changes the touches as it goes, so the events must be visited in order of arrival.
    std::erase_if(m_State.fed, [&](const Touch& fed) { return Advance(fed); });
}

// Answers whether the event is done with. Later events of a finger stay behind one that waits.
bool InputSystem::Advance(const Touch& fed) {
    const auto touch = std::find_if(m_State.touches.begin(), m_State.touches.end(),
                                    [&](const Touch& other) { return other.finger == fed.finger; });
    if (touch == m_State.touches.end()) {
        // The finger isn't down, so a move or an end has nothing to act on and is dropped.
        if (fed.phase != TouchPhase::Began) return true;
        // Keeps the list sorted by finger: with 0 and 2 down, 1 goes in before 2.
        const auto after = std::find_if(m_State.touches.begin(), m_State.touches.end(),
                                        [&](const Touch& other) { return other.finger > fed.finger; });
        m_State.touches.insert(after, fed);
        return true;
    }
    // Moves don't block, so they merge. Fed Began, Moved, Moved, Ended, the first frame shows
    // Began and the second shows Ended at the last position.
    if (touch->phase == TouchPhase::Began || HasEnded(*touch)) return false;
    if (fed.phase == TouchPhase::Began) {
        // The new Began waits: the next frame removes the cancelled touch and lets it in.
        touch->phase = TouchPhase::Cancelled;  // nobody said that it had ended
        return false;
    }
    touch->position = fed.position;
    touch->phase = fed.phase;
    return true;
}

void InputSystem::HandleTouches() {
    // Comes before the lock is looked at, so presses end whether or not input is still locked.
    if (std::exchange(m_State.releases, false)) m_Fingers.Release();
    const std::vector<Touch>& touches = m_State.touches;
    // The lock is read again for each touch, because a handler may set it while serving an earlier
    // finger.
    for (size_t i = 0; i < touches.size() && !m_State.locked; ++i)
        m_Fingers.Handle(touches[i]);
    m_State.tapping = m_Fingers.AreTapping();
}

void InputSystem::HandleWheel() {
    // The queue is emptied even when locked, so old turns don't scroll anything after the unlock.
    for (const InputState::WheelTurn& turn : std::exchange(m_State.wheel, {})) {
        const Graphic* under = m_State.locked ? nullptr : HitTest(turn.position).graphic;
        auto* view = under ? under->node->InParents<ScrollView>() : nullptr;
        if (view && view->Enabled()) Guard(view, "wheel", [&] { view->OnWheel(turn.notches); });
    }
}

void InputSystem::HandleTyping() {
    // Cleared even when nothing was typed, or a key would count as down for more than one frame.
    m_State.keysDown.clear();
    if (m_State.typing.empty()) return;
    // Taken out whole, so what a handler feeds waits for the next step and doesn't disturb the
    // loops.
    const auto typing = std::exchange(m_State.typing, {});
    for (const InputState::Typing& event : typing) {
        // All keys are listed before a handler runs, and also when nothing is selected.
        if (const Key* key = std::get_if<Key>(&event)) m_State.keysDown.push_back(*key);
    }
    for (const InputState::Typing& event : typing) {
        // Asked anew for each event, since a handler may move the selection. Once there is none,
        // the remaining events are dropped.
        const Ref<Node> selected = Input::Selected();
        if (!selected) return;
        // A copy, because a handler may change the node's components during the loop.
        const std::vector<Component*> components(selected->Components().begin(), selected->Components().end());
        for (Component* component : components) {
            auto* handler = component->Enabled() ? As<TypingHandler>(component) : nullptr;
            if (handler && !component->Destroyed()) Guard(component, "typing", [&] { Hand(event, *handler); });
        }
        const Key* key = std::get_if<Key>(&event);
        // Enter reaches the typing handlers first. If they hid the node, FindHandler gives none
        // and nothing is submitted.
        if (key && *key == Key::Enter) Send<SubmitHandler>(FindHandler<SubmitHandler>(selected));
    }
}

}  // namespace

std::unique_ptr<System> MakeInput(const AppOptions&) {
    return std::make_unique<InputSystem>();
}

}  // namespace eng
