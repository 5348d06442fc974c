/*
 * Moves a widget with the finger and settles it in a slot. BeginDrag claims the static hold that
 * all these widgets share, Drag and EndDrag heed only the finger that has it, and EndDrag or
 * OnDisable gives it back. Init has to supply the slots first, since without them no drag begins.
 */
#include "ui/lists/drag2d_handler.h"

#include "core/log.h"
#include "engine/ui/canvas.h"

ENG_CLASS(Drag2DHandler, UIBaseBehaviour)

namespace CUI::UI {

// Slots this far away or farther don't count; if none is nearer, the widget returns to StartPos.
constexpr float kFarthestSlot = 9999;

void Drag2DHandler::Init(std::vector<Ref<Node>> slots, int initIndex) {
    m_TargetList = std::move(slots);
    SetCurIndex(initIndex);
    // at throws when initIndex is outside the list, so an empty list can't be used here.
    MoveTo(PlaceIn(m_TargetList.at(static_cast<size_t>(initIndex)).Get()));
}

void Drag2DHandler::SetCurIndex(int index) {
    m_CurIndex = index;
    OnPosIndexChange();
}

void Drag2DHandler::BeginDrag(PointerEvent& event) {
    const auto finger = Canvas::ScreenToLocal(node->Parent(), event.position);
    if (m_TargetList.empty() || !finger || s_Held) return;
    s_Held = this;
    s_Finger = event.finger;
    node->ToLast();
    StartPos = node->AnchoredPosition();
    StartIndex = m_CurIndex;
    // Keeps the grip: a widget at (100, 50) taken at (110, 45) has the offset (10, -5), and a
    // finger at (210, 45) puts it at (200, 50).
    m_Offset = *finger - StartPos;
    OnDragStart();
}

void Drag2DHandler::Drag(PointerEvent& event) {
    const auto finger = IsHeldBy(event) ? Canvas::ScreenToLocal(node->Parent(), event.position) : std::nullopt;
    if (finger) MoveTo(*finger - m_Offset);
}

// Where its middle lies on that of the slot.
Vec2 Drag2DHandler::PlaceIn(const Node* slot) const {
    // Both middles are measured in the parent's space, so slots may hang elsewhere in the tree.
    const auto middle = [this](const Node* of) { return node->Parent()->ToLocal(of->WorldCenter()).Xy(); };
    return node->AnchoredPosition() + middle(slot) - middle(node);
}

int Drag2DHandler::NearestSlot() const {
    int nearest = -1;
    float best = kFarthestSlot;
    for (size_t i = 0; i < m_TargetList.size(); ++i) {
        const float distance = (PlaceIn(m_TargetList[i].Get()) - node->AnchoredPosition()).Length();
        // Of slots equally near, the first in the list wins.
        if (distance >= best) continue;
        best = distance;
        nearest = static_cast<int>(i);
    }
    return nearest;
}

void Drag2DHandler::EndDrag(PointerEvent& event) {
    if (!IsHeldBy(event)) return;
    // Let go before the callbacks run: if one disables the widget, OnDisable then has nothing to
    // take back.
    s_Held = nullptr;
    const int slot = NearestSlot();
    if (slot < 0) return MoveTo(StartPos);
    MoveTo(PlaceIn(m_TargetList[static_cast<size_t>(slot)].Get()));
    if (slot == m_CurIndex) return Log::HarmlessError("位置无改变");
    // Set before the callback, which thus finds the new slot in CurIndex and the old one in
    // StartIndex.
    SetCurIndex(slot);
    OnDragEnd(slot, this);
}

void Drag2DHandler::OnDisable() {
    if (s_Held != this) return;
    s_Held = nullptr;
    MoveTo(StartPos);
}

}  // namespace CUI::UI
