// A widget that fingers drag from slot to slot. It snaps to the nearest one and says where it landed; its owner finds
// a place for what lay there:
//
//     card->Init(m_Places, 0);
//     card->OnDragEnd = Bind<&FormationUI::Swap>(this);  // void Swap(int index, Drag2DHandler* card)
#pragma once

#include <vector>

#include "engine/input/pointer.h"
#include "ui/framework/ui_base_behaviour.h"

namespace CUI::UI {

// The engine's drag hooks under names of their own, since OnDragEnd is a callback here.
class DragSteps : public DragBeginHandler, public DragHandler, public DragEndHandler {
protected:
    virtual void BeginDrag(PointerEvent& event) = 0;
    virtual void Drag(PointerEvent& event) = 0;
    virtual void EndDrag(PointerEvent& event) = 0;

private:
    void OnDragBegin(PointerEvent& event) final { BeginDrag(event); }
    void OnDrag(PointerEvent& event) final { Drag(event); }
    void OnDragEnd(PointerEvent& event) final { EndDrag(event); }
};

class Drag2DHandler : public View::UIBaseBehaviour, public DragSteps {
public:
    Callback<> OnDragStart;
    Callback<int, Drag2DHandler*> OnDragEnd;  // it lies in another slot now

    void Init(std::vector<Ref<Node>> slots, int initIndex);
    virtual void MoveTo(Vec2 position) { node->SetAnchoredPosition(position); }

    int CurIndex() const { return m_CurIndex; }
    void SetCurIndex(int index);

    // Where it was when it was last picked up.
    Vec2 StartPos;
    int StartIndex = 0;

protected:
    virtual void OnPosIndexChange() {}

    void BeginDrag(PointerEvent& event) override;
    void Drag(PointerEvent& event) override;
    void EndDrag(PointerEvent& event) override;
    void OnDisable() override;  // a finger that lifts meanwhile isn't heard

private:
    // One widget at a time, by one finger: two could land in the same slot.
    static inline Ref<Drag2DHandler> s_Held;
    static inline int s_Finger = 0;

    bool IsHeldBy(const PointerEvent& event) const { return s_Held == this && s_Finger == event.finger; }
    Vec2 PlaceIn(const Node* slot) const;
    int NearestSlot() const;

    std::vector<Ref<Node>> m_TargetList;
    int m_CurIndex = 0;
    Vec2 m_Offset;  // from the widget to the finger
};

}  // namespace CUI::UI
