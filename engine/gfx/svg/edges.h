// The outline of an area in pixels, ready for any band of rows.
#pragma once

#include <algorithm>
#include <span>
#include <vector>

#include "engine/base/math.h"

namespace eng::svg {

struct Edges {
    struct Edge {
        Vec2 from, to;
    };

    std::vector<Edge> all;
    float top = 1e9f, bottom = -1e9f;

    void AddPolygon(std::span<const Vec2> corners) {
        for (size_t i = 0; i < corners.size(); ++i) {
            const Vec2 from = corners[i], to = corners[i + 1 < corners.size() ? i + 1 : 0];
            if (from.y != to.y) all.push_back({from, to});
            top = std::min(top, from.y);
            bottom = std::max(bottom, from.y);
        }
    }
};

}  // namespace eng::svg
