// Shows a part of its content, which fingers move. A component beside it clips the rest (see mask.h), and a graphic
// lets fingers begin between the items.
#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer.h"
#include "engine/scene/node.h"

namespace eng {

class ScrollView : public Component,
                   public DragReadyHandler,
                   public DragBeginHandler,
                   public DragHandler,
                   public DragEndHandler {
public:
    Ref<Node> content;   // the first child of the viewport unless set; may be exchanged at any time
    Ref<Node> viewport;  // this node unless set
    bool horizontal = false;
    bool vertical = true;
    bool momentum = true;  // goes on when the finger lifts
    bool springs = true;   // can be pulled beyond its ends, and comes back

    Event<float, float> onScroll;  // the new position, with every change

    // x from 0 at the left to 1 at the right, y from 1 at the top to 0 at the bottom; beyond that while pulled too far,
    // 0 when nothing can scroll. Setting it lays the content out first, so the end is the end of what was just added.
    Vec2 Position() const;
    void SetPosition(Vec2 position);

    // How far it is from the upper left end, in units, x to the right and y downwards.
    Vec2 Offset() const;
    void SetOffset(Vec2 offset);
    Vec2 Range() const;               // the farthest offset
    void Reveal(const Node* inside);  // brings a part of the content to the middle, as far as it goes
    Vec2 ViewSize() const;

    bool Dragging() const { return m_Dragging; }
    void StopMoving() { m_Speed = {}; }

    void OnCreate() override;
    void OnDisable() override;
    void OnLate() override;
    void OnDragReady(PointerEvent& event) override;
    void OnDragBegin(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnDragEnd(PointerEvent& event) override;
    void OnWheel(Vec2 notches);  // of the mouse, x to the right and y downwards

protected:
    virtual void MoveByNotches(Vec2 notches);

    // Where it comes to rest from there. By default it only stays within its ends.
    virtual Vec2 RestFrom(Vec2 offset) const;

    Vec2 Speed() const { return m_Speed; }  // of the offset, in units per second

private:
    ScrollView* ScrollsInstead(Vec2 way) const;
    Rect ContentArea() const;  // in the units of the viewport
    void Adopt();
    void Move(Vec2 offset);
    void Advance(float seconds);
    void AdvanceAxis(float& offset, float& speed, float rest, float seconds) const;
    void Report();

    Ref<Node> m_ShownContent;
    Ref<ScrollView> m_Outer;  // is dragged instead of this one
    bool m_Dragging = false;
    Vec2 m_Grip;  // offset of the content plus the place of the finger, constant while it is dragged
    Vec2 m_Before;
    Vec2 m_Speed;
    Vec2 m_Reported;
};

}  // namespace eng
