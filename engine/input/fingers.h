// Turns touches into pointer events. No part of the scene: it works whatever is switched off there.
#pragma once

#include <map>
#include <optional>
#include <span>

#include "engine/input/input.h"
#include "engine/input/pointer.h"

namespace eng {

class Fingers {
public:
    // What a finger does in this frame.
    void Handle(const Touch& touch);

    // Ends all presses: an up without a click.
    void Release();

    bool AreTapping() const;  // one rests on something that acts when it lifts

private:
    struct Press {
        PointerEvent event;
        Ref<Node> under;      // the topmost node under the finger
        Ref<Node> entered;    // knows that the finger is on it
        Ref<Node> clickable;  // is clicked if the finger is still on it at the end
        Ref<Node> draggable;
    };

    struct Tap {
        Ref<Node> hit;  // none any more when it has closed its own form
        Vec2 position;
        int64_t time;  // by Clock::Ms
        int64_t frame;
    };

    static void Look(Press& press, Vec2 position);
    void Begin(Press& press);
    bool Repeats(const Press& press) const;
    static void Move(Press& press);
    static void End(Press& press, bool clicks);

    std::map<int, Press> m_Presses;
    std::optional<Tap> m_LastTap;  // the latest press, if it hit something
};

}  // namespace eng
