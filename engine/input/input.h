// The raw state of fingers and keys, the selected control, and the way in for those who feed them: the window and the
// tests.
#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "engine/base/math.h"

namespace eng {

class Node;

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };
enum class Key { Escape, Enter, Backspace, Delete, Left, Right, Home, End, Tab, Up, Down, SelectAll, Copy, Cut, Paste };

struct Touch {
    int finger = 0;  // the mouse button is 0
    Vec2 position;
    TouchPhase phase = TouchPhase::Began;
};

// What is typed goes to the selected control.
struct TypingHandler {
    virtual void OnType(std::string_view text) = 0;     // committed by the system's input method
    virtual void OnCompose(std::string_view text) = 0;  // still being composed; replaces what was composed before
    virtual void OnKey(Key key) = 0;
};

class Input {
public:
    // A touch is still listed in the frame in which it ends. These ignore widgets and locks.
    static std::span<const Touch> Touches();
    static bool KeyDown(Key key);  // went down in this frame

    // A finger rests on something that acts when it lifts: what it touches had better stay as it is.
    static bool Tapping();

    // Stops all pointer events; a press under way gets an up without a click. Unlocking twice does no harm.
    static void Lock(bool locked);
    static bool Locked();

    // The selected control; none at first. Selecting none ends the editing of an input field.
    static Node* Selected();
    static void Select(Node* node);

    // Where the cursor stands while text is typed, in pixels; none when no keyboard is needed.
    static void SetTypingPlace(std::optional<Rect> place);
    static std::optional<Rect> TypingPlace();

    // What happened since the last frame, served in the next Input step. A finger goes through one phase per frame.
    static void FeedTouch(int finger, Vec2 position, TouchPhase phase);
    static void FeedWheel(Vec2 position, Vec2 notches);  // x to the right and y downwards
    static void FeedKey(Key key);
    static void FeedText(std::string_view text);
    static void FeedComposition(std::string_view text);
};

}  // namespace eng
