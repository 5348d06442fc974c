/*
 * Moves a content node towards its lower end, and scales items by their distance from the focus.
 * Both work in OnLate: ScrollMove while it has a target, ScrollScale when the view's offset
 * differs from the last one seen.
 */
#include "ui/lists/scroll_behaviours.h"

#include <algorithm>
#include <cmath>

#include "engine/loop/clock.h"
#include "engine/ui/layout.h"

ENG_ENUM(ScrollDirection, "horizontal", "vertical")
ENG_CLASS(ScrollClickRect, eng::ScrollView)
ENG_CLASS(ScrollRectItem, eng::Component)
ENG_CLASS(ScrollMove, eng::Component, FIELD(Height), FIELD(IsAutoMove))
ENG_CLASS(ScrollScale, eng::Component, FIELD(scaleNode), FIELD(scrollDir), FIELD(offSet), FIELD(Index))

namespace CUI::UI {

constexpr float kFollowSpeed = 7.5f;  // part of the way per second
constexpr float kArrived = 1;         // units
constexpr float kSmallestScale = 0.6f;

void ScrollMove::OnRect() {
    if (IsAutoMove) OnContentSizeChange();
}

void ScrollMove::OnLate() {
    // Clearing the mark here lets several changes in one frame cost one measurement. Content 1000
    // high in a view of 600 gets the target y 400.
    if (std::exchange(m_IsChanged, false)) {
        const float height = PreferredSize(node).y;
        if (height >= Height) m_Target = Vec2{node->AnchoredPosition().x, height - Height};
    }
    if (!m_Target) return;
    // A frame of 0.02 s covers 0.15 of what is left. The cap of 1 keeps a long frame from
    // overshooting.
    const Vec2 place = Lerp(node->AnchoredPosition(), *m_Target, std::min(Clock::Delta() * kFollowSpeed, 1.f));
    const bool hasArrived = (*m_Target - place).Length() < kArrived;
    node->SetAnchoredPosition(hasArrived ? *m_Target : place);
    if (!hasArrived) return;
    // Dropped before the callback, so that IslerpMove() is already false in it.
    m_Target.reset();
    OnStopMove();
}

void ScrollScale::OnCreate() {
    m_ScrollRect = node->InParents<ScrollView>();
    if (Index == -1) Index = node->Index();
}

float ScrollScale::ScaleFormula() const {
    const Vec2 scrolled = m_ScrollRect->Offset() + offSet;
    const float place =
        scrollDir == ScrollDirection::Vertical ? scrolled.y / node->Height() : scrolled.x / node->Width();
    // For Index 2, place 1.5 gives away 0.5 and a scale of 0.8.
    const float away = Clamp01(std::abs(place - static_cast<float>(Index)));
    return 1 - away * (1 - kSmallestScale);
}

void ScrollScale::OnLate() {
    if (!m_ScrollRect || !scaleNode || m_ScrollRect->Offset() == m_OldPos) return;
    m_OldPos = m_ScrollRect->Offset();
    const float scale = ScaleFormula();
    scaleNode->SetLocalScale({scale, scale, scaleNode->LocalScale().z});
}

}  // namespace CUI::UI
