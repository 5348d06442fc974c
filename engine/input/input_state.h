// What the input system knows. Belongs to it; for the engine's own use.
#pragma once

#include <string>
#include <variant>
#include <vector>

#include "engine/base/ref.h"
#include "engine/input/input.h"

namespace eng {

struct InputState {
    struct Typed {
        std::string text;
    };
    struct Composed {
        std::string text;
    };
    using Typing = std::variant<Key, Typed, Composed>;
    struct WheelTurn {
        Vec2 position;
        Vec2 notches;
    };

    std::vector<Touch> fed;
    std::vector<WheelTurn> wheel;
    std::vector<Typing> typing;

    std::vector<Touch> touches;
    std::vector<Key> keysDown;
    Ref<Node> selected;
    std::optional<Rect> typingPlace;
    bool tapping = false;
    bool locked = false;
    bool releases = false;  // presses under way end in the next step

    static InputState* Instance();  // none without an application
    InputState();
    ~InputState();
};

}  // namespace eng
