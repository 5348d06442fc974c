/*
 * Moves the content inside the viewport by finger, wheel, code and momentum. Offset and Range are
 * measured from the nodes at each call, so Move shifts the content by the difference to the
 * present offset. While a finger drags, OnLate measures the speed; afterwards it lets the content
 * glide or spring to RestFrom, and it reports a changed position. Drags and wheel turns in a
 * direction that this view doesn't scroll go to an outer view that does.
 */
#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/loop/clock.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"

ENG_CLASS(eng::ScrollView, eng::Component, FIELD(content), FIELD(viewport), FIELD(horizontal), FIELD(vertical),
          FIELD(momentum), FIELD(springs), FIELD(onScroll))

namespace eng {
namespace {

constexpr float kSlowing = 0.135f;  // of the speed is left after a second
constexpr float kStiffness = 20;    // of the spring, per second
constexpr float kStill = 1;         // units per second
constexpr float kNotch = 80;        // units

// One frame of a spring without swinging. Away is how far it is from its rest.
void Spring(float& away, float& speed, float seconds) {
    // Solves a critically damped spring exactly, so the path doesn't depend on the frame rate.
    // From 100 units away at no speed, after 0.05 s: pull is 2000, fading 0.37, and away becomes
    // (100 + 100) * 0.37, about 74.
    const float pull = speed + kStiffness * away;
    const float fading = std::exp(-kStiffness * seconds);
    away = (away + pull * seconds) * fading;
    speed = (speed - kStiffness * pull * seconds) * fading;
    // Both must be small: a fast one may just be passing its rest.
    if (std::abs(away) < 0.1f && std::abs(speed) < 10 * kStill) away = speed = 0;
}

// The farther it is pulled beyond its end, the less it follows.
float Resist(float beyond, float length) {
    if (length <= 0) return 0;
    // Approaches length but doesn't reach it: pulled 1000 beyond in a view of 1000, part is 1 - 1
    // / 1.55, so it follows by about 355.
    const float part = 1 - 1 / (std::abs(beyond) * 0.55f / length + 1);
    return std::copysign(part * length, beyond);
}

}  // namespace

void ScrollView::OnCreate() {
    // The viewport comes first, because the default content is its first child.
    if (!viewport) viewport = node;
    if (!content) content = viewport->Child(0);
}

void ScrollView::OnDisable() {
    m_Dragging = false;
    StopMoving();
}

// Nodes between the viewport and the content may be moved and scaled, but not turned.
Rect ScrollView::ContentArea() const {
    Rect area = content->LocalRect();
    for (const Node* at = content.Get(); at && at != viewport.Get(); at = at->Parent()) {
        const Vec3 scale = at->LocalScale();
        const Vec3 place = at->LocalPosition();
        // Each round turns the area from the units of a node into those of its parent. With scale
        // 2 and place 10, a left edge at -50 comes to 10 - 100 = -90.
        area = {place.x + area.x * scale.x, place.y + area.y * scale.y, area.width * scale.x, area.height * scale.y};
    }
    return area;
}

Vec2 ScrollView::ViewSize() const {
    return viewport ? viewport->Size() : Vec2();
}

Vec2 ScrollView::Range() const {
    if (!content || !viewport) return {};
    const Vec2 beyond = ContentArea().Size() - ViewSize();
    return {horizontal ? std::max(beyond.x, 0.f) : 0, vertical ? std::max(beyond.y, 0.f) : 0};
}

Vec2 ScrollView::Offset() const {
    if (!content || !viewport) return {};
    const Rect area = ContentArea();
    const Rect view = viewport->LocalRect();
    // Rectangles count y upwards but the offset counts downwards: a content top at 300 over a view
    // top at 100 gives 200.
    return {horizontal ? view.x - area.x : 0, vertical ? area.Top() - view.Top() : 0};
}

void ScrollView::Move(Vec2 offset) {
    if (!content || !viewport) return;
    Vec2 way = offset - Offset();
    for (const Node* at = content->Parent(); at && at != viewport.Get(); at = at->Parent()) {
        const Vec3 scale = at->LocalScale();
        // The local position is in units of the parent, so the way is divided by each scale
        // between: below a node of scale 2, 10 units become 5. A scale of 0 gives no movement
        // instead of a division by 0.
        way = {scale.x != 0 ? way.x / scale.x : 0, scale.y != 0 ? way.y / scale.y : 0};
    }
    // A larger offset shows what lies farther right and down, so the content goes left and up.
    content->SetLocalPosition(content->LocalPosition() + Vec3(-way.x, way.y));
}

void ScrollView::SetOffset(Vec2 offset) {
    if (!content || !viewport) return;
    // Without this, OnLate would still take the content for new and put it back to its start.
    if (content != m_ShownContent) Adopt();
    StopMoving();
    Move(offset);
    Report();
}

void ScrollView::Reveal(const Node* inside) {
    if (!content || !viewport) return;
    if (content != m_ShownContent) Adopt();
    const Vec3 place = viewport->ToLocal(inside->WorldCenter());
    const Vec2 way = place.Xy() - viewport->LocalRect().Center();
    // Names its own RestFrom, so an override has no say in the offset set here. The y is turned
    // round because offsets count downwards.
    SetOffset(ScrollView::RestFrom(Offset() + Vec2{way.x, -way.y}));
}

Vec2 ScrollView::Position() const {
    const Vec2 range = Range();
    const Vec2 offset = Offset();
    return {range.x > 0 ? offset.x / range.x : 0, range.y > 0 ? 1 - offset.y / range.y : 0};
}

// Content grows away from its start, unless its pivot says otherwise.
void ScrollView::Adopt() {
    m_ShownContent = content;
    const Vec2 pivot = content->Pivot();
    // Only a centred pivot on a scrolling axis is replaced. A vertical list with (0.5, 0.5) gets
    // (0.5, 1), so its top stays in place when it grows.
    const Vec2 start{horizontal && pivot.x == 0.5f ? 0 : pivot.x, vertical && pivot.y == 0.5f ? 1 : pivot.y};
    if (start != pivot) content->SetPivot(start);
    LayoutNow(content.Get());
}

void ScrollView::SetPosition(Vec2 position) {
    if (!content || !viewport) return;
    Adopt();
    const Vec2 range = Range();
    // With a range of 400, a y of 0.25 becomes the offset 300, as y counts from the bottom.
    SetOffset({range.x * position.x, range.y > 0 ? range.y * (1 - position.y) : 0});
}

Vec2 ScrollView::RestFrom(Vec2 offset) const {
    const Vec2 range = Range();
    return {std::clamp(offset.x, 0.f, range.x), std::clamp(offset.y, 0.f, range.y)};
}

void ScrollView::OnDragReady(PointerEvent& event) {
    StopMoving();
    auto* outer = node->Parent() ? node->Parent()->InParents<ScrollView>() : nullptr;
    // Goes on up through the outer views, so that the finger stops their gliding too.
    if (outer) outer->OnDragReady(event);
}

// A strip of pictures in a list leaves it to the list to move up and down.
ScrollView* ScrollView::ScrollsInstead(Vec2 way) const {
    const bool across = std::abs(way.x) > std::abs(way.y);
    if (across ? horizontal : vertical) return nullptr;
    for (const Node* above = node->Parent(); above; above = above->Parent()) {
        auto* outer = above->Get<ScrollView>();
        if (outer && outer->Enabled() && (across ? outer->horizontal : outer->vertical)) return outer;
    }
    return nullptr;
}

// What was pressed stays under the finger.
void ScrollView::OnDragBegin(PointerEvent& event) {
    // The first movement chooses the view for the whole drag; OnDrag and OnDragEnd follow the same
    // choice.
    m_Outer = ScrollsInstead(event.position - event.pressPosition);
    if (m_Outer) return m_Outer->OnDragBegin(event);
    const auto finger = Canvas::ScreenToLocal(viewport.Get(), event.pressPosition);
    m_Dragging = finger.has_value();
    m_Before = Offset();
    // With an offset of 100 and the finger at y -40 the grip is 140. When the finger reaches y 0,
    // OnDrag wants 140 - 0, so the content has gone up by the same 40.
    if (finger) m_Grip = m_Before + Vec2{finger->x, -finger->y};
}

void ScrollView::OnDrag(PointerEvent& event) {
    if (m_Outer) return m_Outer->OnDrag(event);
    const auto finger = m_Dragging ? Canvas::ScreenToLocal(viewport.Get(), event.position) : std::nullopt;
    if (!finger) return;
    const Vec2 wanted = m_Grip - Vec2{finger->x, -finger->y};
    const Vec2 range = Range();
    // Clamped here and not by RestFrom, which a subclass may tie to a page; the content could then
    // not be dragged between pages.
    const Vec2 inside{std::clamp(wanted.x, 0.f, range.x), std::clamp(wanted.y, 0.f, range.y)};
    const Vec2 beyond = wanted - inside;
    const Vec2 view = ViewSize();
    Move(springs ? inside + Vec2{Resist(beyond.x, view.x), Resist(beyond.y, view.y)} : inside);
}

void ScrollView::OnDragEnd(PointerEvent& event) {
    if (m_Outer) return m_Outer->OnDragEnd(event);
    // The speed that Advance measured is kept, and drives the gliding from here.
    m_Dragging = false;
}

// Most mice have one wheel: it moves a strip sideways, unless that lies in a list.
void ScrollView::OnWheel(Vec2 notches) {
    if (ScrollView* outer = ScrollsInstead(notches)) return outer->OnWheel(notches);
    if (!m_Dragging) MoveByNotches(vertical ? notches : Vec2{notches.x + notches.y, 0});
}

void ScrollView::MoveByNotches(Vec2 notches) {
    SetOffset(RestFrom(Offset() + Vec2{horizontal ? notches.x : 0, notches.y} * kNotch));
}

void ScrollView::OnLate() {
    if (!content || !viewport) return;
    if (content != m_ShownContent) {
        Adopt();
        Move(RestFrom({}));
        // Counts as reported already, so content exchanged this way doesn't fire onScroll by its
        // new place alone.
        m_Reported = Position();
    }
    Advance(Clock::RealDelta());
    Report();
}

void ScrollView::Advance(float seconds) {
    // A frame without time would divide by 0 below.
    if (seconds <= 0) return;
    Vec2 offset = Offset();
    if (m_Dragging) {
        const Vec2 speed = (offset - m_Before) / seconds;
        // Blends over about a tenth of a second, so one uneven frame doesn't decide the glide. A
        // frame of 0.02 s counts for a fifth.
        m_Speed = Lerp(m_Speed, speed, std::min(seconds * 10, 1.f));
        m_Before = offset;
        return;
    }
    const Vec2 before = offset;
    const Vec2 rest = RestFrom(offset);
    AdvanceAxis(offset.x, m_Speed.x, rest.x, seconds);
    AdvanceAxis(offset.y, m_Speed.y, rest.y, seconds);
    if (offset != before) Move(offset);
}

void ScrollView::AdvanceAxis(float& offset, float& speed, float rest, float seconds) const {
    if (offset != rest) {
        // Without springs both away and speed are 0, so it lands on its rest at once.
        float away = springs ? offset - rest : 0;
        if (!springs) speed = 0;
        Spring(away, speed, seconds);
        offset = rest + away;
        return;
    }
    // The power makes the slowing independent of the frame rate: half a second leaves about 0.37
    // of the speed.
    speed = momentum ? speed * std::pow(kSlowing, seconds) : 0;
    if (std::abs(speed) < kStill) speed = 0;
    offset += speed * seconds;
}

void ScrollView::Report() {
    const Vec2 position = Position();
    if (position == m_Reported) return;
    // Stored before the event, so a listener that sets the same position again causes no second
    // one.
    m_Reported = position;
    onScroll(position.x, position.y);
}

}  // namespace eng
