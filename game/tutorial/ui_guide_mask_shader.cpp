// The shader "Unlit/Transparent Rect": a surface with a hole. See UI_GuideMask for its values.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/gfx/material.h"
#include "engine/gfx/mesh.h"

using namespace eng;

namespace {

constexpr float kCorner = 14;  // radius of a rectangular hole's corners
constexpr int kCornerQuads = 4;

// Edges that run through the middle of pixels would fray, and most places are whole or half units.
constexpr float kOffMiddle = 0.03f;

struct Hole {
    Vec2 center;
    Vec2 half;
    float radius;
    float angle;  // counterclockwise

    Vec2 ToArea(Vec2 p) const {
        const float c = std::cos(angle), s = std::sin(angle);
        return center + Vec2{c * p.x - s * p.y, s * p.x + c * p.y};
    }
};

Hole ReadHole(const Material& material, const Rect& area) {
    const Vec4 edges = material.GetVector("_Rect"), center = material.GetVector("_CenterPoint");
    const float aspect = material.GetFloat("_Aspect");
    const float zoom = center.z > 0 ? 1 / center.z : 0;
    Vec2 half{(edges.z - edges.x) / 2 * area.width, aspect > 0 ? (edges.w - edges.y) / 2 / aspect * area.height : 0};
    float radius = std::min({kCorner, half.x, half.y});
    if (!material.Has("Rect")) {
        radius = center.w * std::max(half.x, half.y);
        half = {radius, radius};
    }
    return {{area.x + center.x * area.width + kOffMiddle, area.y + center.y * area.height + kOffMiddle},
            half * zoom,
            radius * zoom,
            -material.GetFloat("_Angle")};
}

class HoleDrawer {
public:
    HoleDrawer(Mesh& mesh, const Hole& hole) : m_Mesh(mesh), m_Hole(hole), m_Color(mesh.vertices.front().color) {
        mesh.Clear();
        mesh.Use(std::shared_ptr<const Texture>());
    }

    // What lies around the rectangle of the hole, up to `far` from its middle: a frame with mitred corners, since
    // upright rectangles would be moved to whole pixels one by one and leave gaps.
    void DrawSurroundings(float far) {
        const Vec2 half{std::min(m_Hole.half.x, far), std::min(m_Hole.half.y, far)};
        constexpr Vec2 kCorners[] = {{-1, 1}, {1, 1}, {1, -1}, {-1, -1}};
        for (int i = 0; i < 4; ++i) {
            const Vec2 from = kCorners[i], to = kCorners[(i + 1) % 4];
            AddQuad(from * far, to * far, to * half, from * half);
        }
    }

    void DrawCorner(Vec2 side) {
        const Vec2 corner = m_Hole.half * side;
        const auto at = [&](int step) {
            const float turn = std::numbers::pi_v<float> / 2 * static_cast<float>(step) / (2 * kCornerQuads);
            return corner - side * m_Hole.radius * Vec2{1 - std::cos(turn), 1 - std::sin(turn)};
        };
        for (int i = 0; i < 2 * kCornerQuads; i += 2)
            AddQuad(corner, at(i), at(i + 1), at(i + 2));
    }

private:
    void AddQuad(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
        for (const Vec2 corner : {a, b, c, d})
            m_Mesh.vertices.push_back({m_Hole.ToArea(corner), {}, m_Color});
    }

    Mesh& m_Mesh;
    Hole m_Hole;
    Rgba m_Color;
};

void DrawAroundHole(Mesh& mesh, const Material& material, const Rect& area) {
    if (mesh.vertices.empty()) return;
    HoleDrawer drawer(mesh, ReadHole(material, area));
    drawer.DrawSurroundings(2 * (area.width + area.height));
    for (const Vec2 side : {Vec2{-1, -1}, {-1, 1}, {1, 1}, {1, -1}})
        drawer.DrawCorner(side);
}

[[maybe_unused]] const bool s_Defined = (Shaders::Define("Unlit/Transparent Rect", DrawAroundHole), true);

}  // namespace
