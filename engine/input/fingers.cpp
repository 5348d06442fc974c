/*
 * Turns touches into pointer events for the nodes under the fingers. Handle keeps a Press for each
 * finger from Began to Ended or Cancelled, and looks up what lies under the finger before it sends
 * anything. Begin chooses the nodes for the press, the click and the drag, Move sends enter, exit
 * and drag, and End sends the up, then the click or the end of the drag, then the exit. All
 * fingers share m_LastTap, by which Repeats holds back a second tap on something that has just
 * appeared.
 */
#include "engine/input/fingers.h"

#include <algorithm>

#include "engine/gfx/camera.h"
#include "engine/input/handlers.h"
#include "engine/loop/clock.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"

namespace eng {
namespace {
constexpr float kDragDistance = 5;  // pixels
}

bool HandlesPointer(const Node* node) {
    return Handles<PointerDownHandler, PointerUpHandler, PointerClickHandler, PointerEnterHandler, DragBeginHandler,
                   DragHandler>(node);
}

void Fingers::Handle(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        Press& press = m_Presses[touch.finger];
        press = {};
        press.event.finger = touch.finger;
        // Both positions start at the touch, so Look finds no movement for the first event.
        press.event.pressPosition = press.event.position = touch.position;
        Look(press, touch.position);
        return Begin(press);
    }
    const auto found = m_Presses.find(touch.finger);
    // A finger without a press, such as one that Release has let go, is ignored until it begins
    // anew.
    if (found == m_Presses.end()) return;
    // The last touch moves the press as well, so the click is judged by where the finger was
    // lifted.
    Look(found->second, touch.position);
    Move(found->second);
    if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled) return;
    End(found->second, touch.phase == TouchPhase::Ended);
    m_Presses.erase(found);
}

// Ends each press as a cancelled touch would: with up, end of drag and exit, but without a click.
void Fingers::Release() {
    for (auto& [finger, press] : m_Presses)
        End(press, false);
    m_Presses.clear();
}

// True while some finger may still make a tap: it isn't dragging, its event isn't marked as acted,
// and it has a node to click or one that took the press.
bool Fingers::AreTapping() const {
    return std::ranges::any_of(m_Presses, [](const auto& each) {
        const Press& press = each.second;
        return !press.event.dragging && !press.event.acted && (press.clickable || press.event.pressed);
    });
}

// What lies under a resting finger may change too.
void Fingers::Look(Press& press, Vec2 position) {
    const Hit hit = HitTest(position);
    press.under = hit.graphic ? hit.graphic->node : nullptr;
    // Where nothing is hit the earlier camera stays, so a drag that leaves all graphics still has
    // one.
    if (hit.camera) press.event.camera = hit.camera;
    // Needs the old position, so it comes before the next line: from (10, 10) to (13, 14) the
    // movement is (3, 4).
    press.event.movement = position - press.event.position;
    press.event.position = position;
}

static Node* PressedBy(const Ref<Node>& under) {
    return FindHandler<PointerDownHandler, PointerUpHandler, PointerClickHandler>(under);
}

// Whoever taps twice means what stood there first, not what that has opened: a form comes with its first picture, and
// nobody has seen it before. Where it still stands, its neighbour is meant.
bool Fingers::Repeats(const Press& press) const {
    constexpr int64_t kDoubleTap = 350;       // milliseconds
    constexpr int64_t kUnseen = 2;            // frames, however long they take
    constexpr float kFingerWidth = 1.f / 12;  // of the screen's height
    // A second tap on the same node is let through, so quick taps on one button all count.
    if (!m_LastTap || m_LastTap->hit == PressedBy(press.under)) return false;
    // The touch may have come at any time since the last frame, so the earliest is assumed. At
    // 1000 ms with a frame of 100 ms it counts as 900, and a tap at 600 is then 300 ms old, within
    // the limit.
    const int64_t earliest = Clock::Ms() - static_cast<int64_t>(Clock::RealDelta() * 1000);  // since the last frame
    // Both limits have to be passed: 400 ms and two frames can still be a repeat, 400 ms and three
    // frames can't.
    if (earliest - m_LastTap->time >= kDoubleTap && Clock::Frame() - m_LastTap->frame > kUnseen) return false;
    const float way = (press.event.position - m_LastTap->position).Length();
    // On a screen 1200 high, the second tap has to be less than 100 away from the first.
    if (way >= kFingerWidth * static_cast<float>(Screen::Height())) return false;
    const Graphic* there = HitTest(m_LastTap->position).graphic;
    // Looks at the first tap's place as it is now. If its node is gone, nothing is hit there or
    // another node answers, the picture has changed and the tap is a repeat.
    return !m_LastTap->hit || !there || PressedBy(there->node) != m_LastTap->hit;
}

void Fingers::Begin(Press& press) {
    // A tap held back gets no down, selection or click, but may still become a drag. It leaves
    // m_LastTap alone, so a third tap is measured against the first as well.
    if (Repeats(press)) {
        press.draggable = FindHandler<DragBeginHandler, DragHandler, DragEndHandler>(press.under);
        return Send<DragReadyHandler>(press.draggable, press.event);
    }
    m_LastTap.reset();
    if (Node* hit = PressedBy(press.under)) m_LastTap = {hit, press.event.position, Clock::Ms(), Clock::Frame()};
    Input::Select(FindHandler<SelectHandler>(press.under));
    // The press has no draggable node yet, so this sends just the enter, ahead of the down.
    Move(press);
    press.clickable = FindHandler<PointerClickHandler>(press.under);
    press.draggable = FindHandler<DragBeginHandler, DragHandler, DragEndHandler>(press.under);
    Send<DragReadyHandler>(press.draggable, press.event);
    press.event.pressed = FindHandler<PointerDownHandler>(press.under);
    // A node that handles only the up is remembered too, so that End can send it there.
    if (!press.event.pressed) press.event.pressed = FindHandler<PointerUpHandler>(press.under);
    Send<PointerDownHandler>(press.event.pressed, press.event);
}

void Fingers::Move(Press& press) {
    PointerEvent& event = press.event;
    const Ref<Node> entered = FindHandler<PointerEnterHandler, PointerExitHandler>(press.under);
    if (entered != press.entered) {
        // The old node hears of the exit before the new one hears of the enter.
        Send<PointerExitHandler>(press.entered, event);
        press.entered = entered;
        Send<PointerEnterHandler>(press.entered, event);
    }
    if (!press.draggable) return;
    // Measured from where the press began, so three steps of 2 pixels in one direction make 6 and
    // begin the drag. It then lasts until the end, even if the finger comes back.
    if (!event.dragging && (event.position - event.pressPosition).Length() >= kDragDistance) {
        event.dragging = true;
        Send<DragBeginHandler>(press.draggable, event);
    }
    if (event.dragging && event.movement != Vec2()) Send<DragHandler>(press.draggable, event);
}

// List items ask during the up whether their scroll view is being dragged, so the drag ends after it.
void Fingers::End(Press& press, bool clicks) {
    PointerEvent& event = press.event;
    // Looked up before the up is sent, so that what its handler changes doesn't decide who is
    // clicked.
    const Ref<Node> clicked = FindHandler<PointerClickHandler>(press.under);
    Send<PointerUpHandler>(FindHandler<PointerUpHandler>(event.pressed), event);
    // A click needs the same node under the finger at the start and at the end, with no drag
    // between.
    if (clicks && !event.dragging && clicked == press.clickable) Send<PointerClickHandler>(clicked, event);
    if (event.dragging) Send<DragEndHandler>(press.draggable, event);
    event.dragging = false;
    Send<PointerExitHandler>(press.entered, event);
}

}  // namespace eng
