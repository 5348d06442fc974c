// Touches as components see them. A component that wants one implements the handler; an event goes to the nearest
// ancestor-or-self that has it.
//
// Press: the old selection ends, the pressed control is selected, enter, down. Move: enter and exit follow the finger;
// from 5 pixels on a drag begins. Release: up, click when no drag began and the finger is still over the same control,
// drag end, exit.
#pragma once

#include "engine/base/math.h"
#include "engine/base/ref.h"

namespace eng {

class Camera;
class Node;

struct PointerEvent {
    int finger = 0;
    Vec2 position;  // pixels from the lower left corner
    Vec2 pressPosition;
    Vec2 movement;             // since the last frame
    Ref<const Camera> camera;  // of the canvas under the finger
    int button = 0;
    Ref<Node> pressed;  // took the down; handlers may change it, the up goes there
    bool dragging = false;
    bool acted = false;  // the control did its work when it was pressed: nothing waits for the finger to lift
};

// clang-format off
struct PointerEnterHandler { virtual void OnPointerEnter(PointerEvent& event) = 0; };
struct PointerExitHandler  { virtual void OnPointerExit(PointerEvent& event) = 0; };
struct PointerDownHandler  { virtual void OnPointerDown(PointerEvent& event) = 0; };
struct PointerUpHandler    { virtual void OnPointerUp(PointerEvent& event) = 0; };
struct PointerClickHandler { virtual void OnPointerClick(PointerEvent& event) = 0; };
struct DragReadyHandler    { virtual void OnDragReady(PointerEvent& event) = 0; };  // pressed, and may be dragged
struct DragBeginHandler    { virtual void OnDragBegin(PointerEvent& event) = 0; };
struct DragHandler         { virtual void OnDrag(PointerEvent& event) = 0; };
struct DragEndHandler      { virtual void OnDragEnd(PointerEvent& event) = 0; };
struct SelectHandler       { virtual void OnSelect() = 0; };
struct DeselectHandler     { virtual void OnDeselect() = 0; };
struct SubmitHandler       { virtual void OnSubmit() = 0; };  // the Enter key on the selected control
// clang-format on

enum class HandlerKind { Enter, Exit, Down, Up, Click, DragReady, DragBegin, Drag, DragEnd, Select, Deselect, Submit };

// A component that implements handlers which it doesn't always want. What it doesn't want goes on to its ancestors.
struct HandlerChoice {
    virtual bool Wants(HandlerKind kind) const = 0;
};

// Whether the node itself has a component that is pressed, clicked or dragged. Texts take touches only then.
bool HandlesPointer(const Node* node);

// On any ancestor: may refuse the point for all below it.
struct HitFilter {
    virtual bool Accepts(Vec2 screen, const Camera* camera) = 0;
};

}  // namespace eng
