/*
 * Turns the lines of contours into polygons that cover them and hands these to an Edges. AddStroke
 * flattens each contour into points, cuts these into dashes if asked to, and gives each run of
 * points to a Stroker, which adds quads, corners and ends. Offsets are worked out in the picture's
 * units and scaled last, so a scale that differs in x and y distorts the pen as well.
 */
#include "engine/gfx/svg/stroke.h"

#include <algorithm>
#include <cmath>

namespace eng::svg {
namespace {

float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}

// Adds a line piece by piece: a quad for each stretch, a wedge for each corner. All run the same way round, so that
// they never cut holes into each other.
class Stroker {
public:
    Stroker(const Stroke& stroke, Vec2 scale, Edges& edges)
        : m_Stroke(stroke), m_Half(stroke.width / 2), m_Scale(scale), m_Edges(edges) {
        // Half the width in pixels, at least half a pixel. A chord over the angle t leaves its arc
        // by r (1 - cos(t / 2)); setting that to 0.1 pixel gives the step. With r = 10 it is about
        // 0.28 radians, so a round end takes 12 chords.
        const float pixels = std::max(m_Half * std::max(scale.x, scale.y), 0.5f);
        m_Step = 2 * std::acos(std::max(1 - 0.1f / pixels, 0.f));
    }

    void Add(std::vector<Vec2> points, bool closed) {
        // Equal neighbours would leave a stretch without a direction to normalize. A closed line
        // also drops its repeated start, since at() wraps round to it.
        points.erase(std::unique(points.begin(), points.end()), points.end());
        if (closed && points.size() > 2 && points.front() == points.back()) points.pop_back();
        if (points.size() < 2) return AddDot(points.front());
        const size_t stretches = closed ? points.size() : points.size() - 1;
        const auto at = [&](size_t i) { return points[i % points.size()]; };
        for (size_t i = 0; i < stretches; ++i) {
            const Vec2 along = (at(i + 1) - at(i)).Normalized();
            const Vec2 side = Vec2{-along.y, along.x} * m_Half;
            Polygon({at(i) + side, at(i + 1) + side, at(i + 1) - side, at(i) - side});
            if (closed || i + 1 < stretches) AddCorner(at(i + 1), along, (at(i + 2) - at(i + 1)).Normalized());
        }
        if (closed) return;
        AddEnd(points.front(), (points.front() - points[1]).Normalized());
        AddEnd(points.back(), (points.back() - points[points.size() - 2]).Normalized());
    }

private:
    void Polygon(std::vector<Vec2> corners) {
        float area = 0;
        for (size_t i = 0; i < corners.size(); ++i)
            area += Cross(corners[i], corners[(i + 1) % corners.size()]);
        if (area < 0) std::reverse(corners.begin(), corners.end());
        for (Vec2& corner : corners)
            corner = corner * m_Scale;
        m_Edges.AddPolygon(corners);
    }

    void AddDot(Vec2 point) {
        if (m_Stroke.cap == Cap::Butt) return;
        AddEnd(point, {1, 0});
        AddEnd(point, {-1, 0});
    }

    void AddEnd(Vec2 point, Vec2 outwards) {
        const Vec2 side = Vec2{-outwards.y, outwards.x} * m_Half;
        if (m_Stroke.cap == Cap::Round) {
            AddFan(point, side, kPi, -1);
        } else if (m_Stroke.cap == Cap::Square) {
            const Vec2 further = outwards * m_Half;
            Polygon({point + side, point + side + further, point - side + further, point - side});
        }
    }

    void AddCorner(Vec2 point, Vec2 before, Vec2 after) {
        const float turn = Cross(before, after), straight = Dot(before, after);
        if (std::abs(turn) < 1e-4f && straight > 0) return;
        // Going right and then down, before = (1, 0) and after = (0, 1), turn is 1 and outside -1:
        // `from` points up and `to` right, the side where the quads leave a gap.
        const float outside = turn > 0 ? -1.f : 1.f;
        const Vec2 from = Vec2{-before.y, before.x} * (m_Half * outside);
        const Vec2 to = Vec2{-after.y, after.x} * (m_Half * outside);
        const float angle = std::atan2(std::abs(turn), straight);
        // On the inner side of a gentle bend both stretches cover the same wedge: once is enough.
        if (angle < 0.5f) {
            // Runs against the other polygons to take away one of the two layers, so it must
            // bypass Polygon, which would turn it back, and scale its points itself.
            const Vec2 inner[] = {point * m_Scale, (point - from) * m_Scale, (point - to) * m_Scale};
            const bool forward = Cross(inner[1] - inner[0], inner[2] - inner[0]) > 0;
            const Vec2 backwards[] = {inner[0], forward ? inner[2] : inner[1], forward ? inner[1] : inner[2]};
            m_Edges.AddPolygon(backwards);
        }
        if (m_Stroke.join == Join::Round) return AddFan(point, from, angle, -outside);
        // Length of the miter over the line's width: 1 / cos(45°) = 1.41 for a right angle. A
        // limit of 4 is passed beyond a turn of about 151°, and the corner is then cut off flat.
        // The lower bound keeps a full reversal from dividing by zero.
        const float stretch = 1 / std::max(std::cos(angle / 2), 1e-4f);
        if (m_Stroke.join == Join::Miter && stretch <= m_Stroke.miterLimit) {
            const Vec2 tip = (from + to).Normalized() * (m_Half * stretch);
            Polygon({point, point + from, point + tip, point + to});
        } else {
            Polygon({point, point + from, point + to});
        }
    }

    void AddFan(Vec2 center, Vec2 from, float angle, float direction) {
        const int steps = std::max(static_cast<int>(std::ceil(angle / m_Step)), 1);
        std::vector<Vec2> corners{center, center + from};
        for (int i = 1; i <= steps; ++i) {
            const float turned = direction * angle * static_cast<float>(i) / static_cast<float>(steps);
            const float cosine = std::cos(turned), sine = std::sin(turned);
            corners.push_back(center + Vec2{from.x * cosine - from.y * sine, from.x * sine + from.y * cosine});
        }
        Polygon(std::move(corners));
    }

    const Stroke& m_Stroke;
    float m_Half, m_Step;
    Vec2 m_Scale;
    Edges& m_Edges;
};

// The pieces of a line that are drawn.
std::vector<std::vector<Vec2>> Dashes(const std::vector<Vec2>& points, const std::vector<float>& lengths) {
    // Even indices are drawn, odd ones are gaps. The index counts on without wrapping, so an odd
    // number of lengths swaps the roles each round: {5} gives 5 drawn, 5 left out. A line from 0
    // to 10 with {4, 2} becomes 0 to 4 and 6 to 10. What is left of a length carries over to the
    // next stretch.
    std::vector<std::vector<Vec2>> pieces{{points.front()}};
    size_t index = 0;
    float left = lengths[0];
    for (size_t i = 1; i < points.size(); ++i) {
        Vec2 at = points[i - 1];
        float way = (points[i] - at).Length();
        while (way > left) {
            at += (points[i] - at) * (left / way);
            way -= left;
            if (index % 2 == 0) pieces.back().push_back(at);
            left = lengths[++index % lengths.size()];
            if (index % 2 == 0) pieces.push_back({at});
        }
        left -= way;
        if (index % 2 == 0) pieces.back().push_back(points[i]);
    }
    return pieces;
}

}  // namespace

std::vector<Vec2> Flatten(const Contour& contour, float scale) {
    std::vector<Vec2> points{contour.start};
    for (const Curve& curve : contour.curves) {
        const Vec2 start = points.back();
        const float bend = std::max((start - curve.first * 2 + curve.second).Length(),
                                    (curve.first - curve.second * 2 + curve.end).Length());
        // The steps grow with the root of the bend: 1.5 units at scale 1 take 3 steps, at scale 4
        // they take 6.
        const int steps = std::clamp(static_cast<int>(std::ceil(std::sqrt(bend * scale * 6))), 1, 200);
        // By this measure a straight line bends a lot, as its control points lie on its ends, so
        // it needs its own test to add just the end point.
        const bool straight = curve.first == start && curve.second == curve.end;
        for (int i = 1; i < steps && !straight; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(steps), s = 1 - t;
            points.push_back(start * (s * s * s) + curve.first * (3 * s * s * t) + curve.second * (3 * s * t * t) +
                             curve.end * (t * t * t));
        }
        points.push_back(curve.end);
    }
    return points;
}

void AddStroke(const Stroke& stroke, const Outline& outline, Vec2 scale, Edges& edges) {
    Stroker stroker(stroke, scale, edges);
    // One length of 0.01 or less makes the whole line solid, which also keeps Dashes from stepping
    // on without getting anywhere.
    const bool dashed = !stroke.dashes.empty() && std::all_of(stroke.dashes.begin(), stroke.dashes.end(),
                                                              [](float dash) { return dash > 0.01f; });
    for (const Contour& contour : outline) {
        std::vector<Vec2> points = Flatten(contour, std::max(scale.x, scale.y) * 2);
        // Dashes needs the closing stretch among its points; for a solid line Add takes the
        // repeated start off again.
        if (contour.closed && points.back() != contour.start) points.push_back(contour.start);
        if (dashed) {
            for (auto& piece : Dashes(points, stroke.dashes))
                stroker.Add(std::move(piece), false);
        } else {
            stroker.Add(std::move(points), contour.closed);
        }
    }
}

}  // namespace eng::svg
