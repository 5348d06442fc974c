/*
 * Works out the sizes and places of a group's children, one axis at a time. Measure turns the
 * children's wishes into the group's own preferred size; Arrange later divides the room that the
 * node really has and hands each child's start and size to Place. Starts count from the left or
 * upper padded edge, whatever the child's pivot. Widths must be settled before heights, because a
 * grid's row count can follow from its width.
 */
#include "engine/ui/layout.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/layout_wish.h"

ENG_CLASS(eng::LayoutItem, eng::Component, FIELD(ignore), FIELD(givenWidth), FIELD(givenHeight), FIELD(minWidth),
          FIELD(minHeight), FIELD(preferredWidth), FIELD(preferredHeight), FIELD(flexibleWidth), FIELD(flexibleHeight))
ENG_CLASS(eng::LayoutGroup, eng::Component, FIELD(align), FIELD(padding), FIELD(padLeft), FIELD(padRight),
          FIELD(padTop), FIELD(padBottom))
ENG_CLASS(eng::Line, eng::LayoutGroup, FIELD(gap), FIELD(stretch))
ENG_CLASS(eng::Row, eng::Line)
ENG_CLASS(eng::Column, eng::Line)
ENG_CLASS(eng::Grid, eng::LayoutGroup, FIELD(cell), FIELD(gap), FIELD(columns))
ENG_CLASS(eng::Fitter, eng::Component, FIELD(width), FIELD(height))

namespace eng {
namespace {

float Along(Vec2 size, Axis axis) {
    return axis == Axis::X ? size.x : size.y;
}

// The share of the free room that lies before the children: from the left or from above.
float ShareBefore(Align align, Axis axis) {
    const Vec2 place = PlaceOf(align);
    // PlaceOf counts y from below, while starts count from above.
    return axis == Axis::X ? place.x : 1 - place.y;
}

}  // namespace

void LayoutItem::Changed() {
    MarkLayout(node);
}

void LayoutGroup::Changed() {
    MarkLayout(node);
}

float LayoutGroup::Padding(Axis axis) const {
    // The common padding counts for both edges: padding 10 with padLeft 5 makes 25.
    return 2 * padding + (axis == Axis::X ? padLeft + padRight : padTop + padBottom);
}

void LayoutGroup::Measure(Axis axis) {
    const float size = RoomFor(PlacedChildren(), axis) + Padding(axis);
    (axis == Axis::X ? m_Preferred.x : m_Preferred.y) = size;
}

float LayoutGroup::Room(Axis axis) const {
    return std::max(Along(node->Size(), axis) - Padding(axis), 0.f);
}

std::vector<Node*> LayoutGroup::PlacedChildren() const {
    std::vector<Node*> placed;
    for (Node* child : node->Children()) {
        if (!child->ActiveSelf() || !child->HasRect()) continue;
        const auto* item = child->Get<LayoutItem>();
        // The ignore flag of a disabled LayoutItem has no effect, so such a child is placed.
        if (!item || !item->ignore || !item->Enabled()) placed.push_back(child);
    }
    return placed;
}

void LayoutGroup::Place(Node* child, Axis axis, float start, float size) const {
    const bool x = axis == Axis::X;
    Vec2 least = child->AnchorMin();
    Vec2 most = child->AnchorMax();
    Vec2 delta = child->SizeDelta();
    Vec2 position = child->AnchoredPosition();
    // Only the given axis is changed; the other keeps its anchors, size and position. The child is
    // anchored to the left or upper edge, so y is negative: padding 10, start 20, size 40 and
    // pivot 0.5 give -50, and the child covers 30 to 70 below the edge.
    if (x) {
        least.x = most.x = 0;
        delta.x = size;
        position.x = padding + padLeft + start + size * child->Pivot().x;
    } else {
        least.y = most.y = 1;
        delta.y = size;
        position.y = -(padding + padTop + start + size * (1 - child->Pivot().y));
    }
    // Setters are called only for real differences, so a settled layout leaves its children
    // untouched.
    if (least != child->AnchorMin() || most != child->AnchorMax()) child->SetAnchors(least, most);
    if (delta != child->SizeDelta()) child->SetSizeDelta(delta);
    if (position != child->AnchoredPosition()) child->SetAnchoredPosition(position);
}

float Line::RoomFor(std::span<Node* const> children, Axis axis) const {
    float sum = 0;
    float most = 0;
    for (const Node* child : children) {
        const float size = WishOf(child, axis).preferred;
        sum += size;
        most = std::max(most, size);
    }
    if (axis != m_Along) return most;
    // Gaps lie only between children. The maximum keeps the unsigned count from wrapping below
    // zero when there are none.
    return sum + gap * static_cast<float>(std::max<size_t>(children.size(), 1) - 1);
}

void Line::Arrange(Axis axis) {
    const std::vector<Node*> children = PlacedChildren();
    const float room = Room(axis);
    const float before = ShareBefore(align, axis);
    if (axis != m_Along) {
        for (Node* child : children) {
            const LayoutWish wish = WishOf(child, axis);
            // Across the line, a given or flexible child fills the room but never gets less than
            // its least size, even if it then sticks out. Others keep their preferred size and are
            // aligned.
            const bool fills = wish.given || wish.flexible > 0;
            const float size = fills ? std::max(room, wish.least) : wish.preferred;
            Place(child, axis, std::max(room - size, 0.f) * before, size);
        }
        return;
    }

    std::vector<LayoutWish> wishes;
    float free = room - gap * static_cast<float>(std::max<size_t>(children.size(), 1) - 1);
    float flexible = 0;
    float spare = 0;  // what the given sizes can do without
    for (const Node* child : children) {
        LayoutWish wish = WishOf(child, axis);
        // Stretching gives such a child one share; an own flexible value stays as it is.
        if (stretch && wish.given && wish.flexible == 0) wish.flexible = 1;
        free -= wish.preferred;
        flexible += wish.flexible;
        if (wish.given) spare += wish.preferred - wish.least;
        wishes.push_back(wish);
    }
    // Growing: room 300, gap 10, preferred 100 and 50, flexible 1 and 3 leave 140 free, 35 per
    // share, so the sizes are 135 and 155.
    const float grow = free > 0 && flexible > 0 ? free / flexible : 0;
    // Shrinking: room 200 without gap, given sizes 150 (least 50) and 100 (least 100) lack 50 of
    // 100 spare, so the factor is 0.5 and both become 100. It stops at 1, where given sizes are at
    // their least and the rest overflows.
    const float shrink = free < 0 && spare > 0 ? std::min(-free / spare, 1.f) : 0;
    // Alignment matters only if nothing grows, as growing uses up the free room.
    float at = grow == 0 ? std::max(free, 0.f) * before : 0;
    for (size_t i = 0; i < children.size(); ++i) {
        const LayoutWish& wish = wishes[i];
        float size = wish.preferred + wish.flexible * grow;
        if (wish.given) size -= (wish.preferred - wish.least) * shrink;
        Place(children[i], axis, at, size);
        at += size + gap;
    }
}

int Grid::ColumnCount() const {
    if (columns > 0) return columns;
    // One gap is added because n columns have only n - 1 gaps: room 320, cell 100 and gap 10 give
    // 330 / 110 = 3. The 0.01 saves a column that fits exactly from rounding. The result is at
    // least 1, so callers can divide by it.
    return std::max(static_cast<int>((Room(Axis::X) + gap.x + 0.01f) / std::max(cell.x + gap.x, 1.f)), 1);
}

float Grid::RoomFor(std::span<Node* const> children, Axis axis) const {
    const int count = static_cast<int>(children.size());
    // Without a fixed number of columns, the preferred width is that of all children in one row.
    int cells = columns > 0 ? std::min(columns, count) : count;
    // Rounds up: 7 children in 3 columns need 3 rows.
    if (axis == Axis::Y) cells = (count + ColumnCount() - 1) / ColumnCount();
    const float step = Along(cell, axis) + Along(gap, axis);
    return cells ? static_cast<float>(cells) * step - Along(gap, axis) : 0;
}

void Grid::Arrange(Axis axis) {
    const std::vector<Node*> children = PlacedChildren();
    const int count = static_cast<int>(children.size());
    const int columnCount = ColumnCount();
    const int cells = axis == Axis::X ? std::min(columnCount, count) : (count + columnCount - 1) / columnCount;
    const float size = Along(cell, axis);
    const float step = size + Along(gap, axis);
    const float used = static_cast<float>(cells) * step - Along(gap, axis);
    const float start = std::max(Room(axis) - used, 0.f) * ShareBefore(align, axis);
    for (int i = 0; i < count; ++i) {
        // Children fill row after row: with 3 columns, child 4 stands in column 1 of row 1, both
        // counted from 0.
        const int index = axis == Axis::X ? i % columnCount : i / columnCount;
        Place(children[static_cast<size_t>(i)], axis, start + static_cast<float>(index) * step, size);
    }
}

void Fitter::SetLayoutHorizontal() {
    // Layouter lists this before a group on the same node, so the group already finds the new size
    // when it arranges.
    if (width) node->SetWidth(PreferredSize(node, Axis::X));
}

void Fitter::SetLayoutVertical() {
    if (height) node->SetHeight(PreferredSize(node, Axis::Y));
}

}  // namespace eng
