// The simple shapes as outlines.
#include "engine/gfx/svg/values.h"

namespace eng::svg {
namespace {

// Four cubic curves, one for each quarter; the first corner stands again at the end so that the
// last quarter has a goal. Around 0 with radius 10 the first runs from (10, 0) by (10, 5.52) and
// (5.52, 10) to (0, 10). A radius of 0 or less gives no outline.
Outline Ellipse(Vec2 center, Vec2 radius) {
    if (radius.x <= 0 || radius.y <= 0) return {};
    constexpr float kReach = 0.5522847f;  // of the control points of a quarter circle
    Contour contour{center + Vec2{radius.x, 0}, {}, true};
    const Vec2 corners[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}, {1, 0}};
    for (int i = 0; i < 4; ++i) {
        const Vec2 a = corners[i], b = corners[i + 1];
        contour.curves.push_back(
            {center + (a + b * kReach) * radius, center + (b + a * kReach) * radius, center + b * radius});
    }
    return {contour};
}

Outline RoundRect(const Rect& area, Vec2 radius) {
    if (area.Empty()) return {};
    // At most half a side, so that two corners can't overlap: a radius of 8 on an area of 20 by 10
    // becomes 8 and 5.
    radius = {std::min(radius.x, area.width / 2), std::min(radius.y, area.height / 2)};
    const float left = area.x, top = area.y, right = area.Right(), bottom = area.Top();
    if (radius.x <= 0 || radius.y <= 0) {
        // Three lines are enough, since the contour is closed and the fourth side follows from
        // that.
        Contour plain{{left, top}, {}, true};
        for (const Vec2 corner : {Vec2{right, top}, Vec2{right, bottom}, Vec2{left, bottom}})
            plain.LineTo(corner);
        return {plain};
    }
    // Here the control points are measured from the corner, not from the centre: 4.48 for a radius
    // of 10.
    constexpr float kRest = 1 - 0.5522847f;
    const Vec2 near = radius * kRest;
    Contour contour{{left + radius.x, top}, {}, true};
    contour.LineTo({right - radius.x, top});
    contour.curves.push_back({{right - near.x, top}, {right, top + near.y}, {right, top + radius.y}});
    contour.LineTo({right, bottom - radius.y});
    contour.curves.push_back({{right, bottom - near.y}, {right - near.x, bottom}, {right - radius.x, bottom}});
    contour.LineTo({left + radius.x, bottom});
    contour.curves.push_back({{left + near.x, bottom}, {left, bottom - near.y}, {left, bottom - radius.y}});
    contour.LineTo({left, top + radius.y});
    contour.curves.push_back({{left, top + near.y}, {left + near.x, top}, {left + radius.x, top}});
    return {contour};
}

}  // namespace

// Horizontal lengths are read against the width of the box and vertical ones against its height.
// Tags that are not listed give an empty outline, by which AddShape knows that there is nothing to
// draw.
Outline ReadOutline(const Tag& tag, Vec2 box) {
    const auto x = [&](const char* name) { return Length(tag.Get(name), box.x, 0); };
    const auto y = [&](const char* name) { return Length(tag.Get(name), box.y, 0); };
    if (tag.name == "path") return ReadPath(tag.Get("d"));
    // Both radii are read with x, so that the circle stays round in a box that isn't square.
    if (tag.name == "circle") return Ellipse({x("cx"), y("cy")}, {x("r"), x("r")});
    if (tag.name == "ellipse") return Ellipse({x("cx"), y("cy")}, {x("rx"), y("ry")});
    if (tag.name == "rect") {
        // If just one of the two is given, it counts for both directions.
        const Vec2 radius{x(tag.Has("rx") ? "rx" : "ry"), y(tag.Has("ry") ? "ry" : "rx")};
        return RoundRect({x("x"), y("y"), x("width"), y("height")}, radius);
    }
    if (tag.name == "line") {
        Contour line{{x("x1"), y("y1")}};
        line.LineTo({x("x2"), y("y2")});
        return {line};
    }
    if (tag.name == "polygon" || tag.name == "polyline") {
        const auto v = Numbers(tag.Get("points"));
        // Fewer than two points make no line.
        if (v.size() < 4) return {};
        Contour contour{{v[0], v[1]}, {}, tag.name == "polygon"};
        // An odd number at the end is dropped: five numbers give two points.
        for (size_t i = 2; i + 1 < v.size(); i += 2)
            contour.LineTo({v[i], v[i + 1]});
        return {contour};
    }
    return {};
}

}  // namespace eng::svg
