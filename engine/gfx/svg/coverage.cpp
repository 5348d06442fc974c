#include "engine/gfx/svg/coverage.h"

#include <algorithm>
#include <cmath>

namespace eng::svg {

Coverage::Coverage(int width, int height)
    : m_Width(width),
      m_Height(height),
      m_Top(height),
      m_Changes(static_cast<size_t>(width + 2) * static_cast<size_t>(height)),
      m_Rows(static_cast<size_t>(height)) {}

void Coverage::AddPolygon(std::span<const Vec2> corners) {
    for (size_t i = 0; i < corners.size(); ++i)
        AddEdge(corners[i], corners[i + 1 < corners.size() ? i + 1 : 0]);
}

// What lies beside the picture counts at its border.
void Coverage::AddEdge(Vec2 from, Vec2 to) {
    constexpr float kFar = 1e7f;
    if (!(std::abs(from.x) < kFar && std::abs(from.y) < kFar && std::abs(to.x) < kFar && std::abs(to.y) < kFar)) return;
    const auto width = static_cast<float>(m_Width);
    const auto atX = [&](float x) { return Vec2{x, from.y + (to.y - from.y) * (x - from.x) / (to.x - from.x)}; };
    for (const float border : {0.f, width}) {
        if ((from.x < border && to.x > border) || (from.x > border && to.x < border)) {
            const Vec2 middle = atX(border);
            AddEdge(from, middle);
            AddEdge(middle, to);
            return;
        }
    }
    AddInside({std::clamp(from.x, 0.f, width), from.y}, {std::clamp(to.x, 0.f, width), to.y});
}

void Coverage::AddInside(Vec2 from, Vec2 to) {
    const float direction = from.y < to.y ? 1.f : -1.f;
    if (direction < 0) std::swap(from, to);
    if (to.y - from.y < 1e-6f) return;
    const float slope = (to.x - from.x) / (to.y - from.y);
    const auto height = static_cast<float>(m_Height);
    const float top = std::max(from.y, 0.f), bottom = std::min(to.y, height);
    if (!(top < bottom)) return;
    const int first = static_cast<int>(top), last = std::min(static_cast<int>(std::ceil(bottom)), m_Height);
    m_Top = std::min(m_Top, first);
    m_Bottom = std::max(m_Bottom, last);
    const auto limit = [low = std::min(from.x, to.x), high = std::max(from.x, to.x)](float x) {
        return std::clamp(x, low, high);
    };
    float x = limit(from.x + (top - from.y) * slope);
    for (int y = first; y < last; ++y) {
        const float end = std::min(static_cast<float>(y + 1), bottom);
        const float part = end - std::max(static_cast<float>(y), top);
        const float next = limit(x + part * slope);
        AddToRow(y, part * direction, x, next);
        x = next;
    }
}

// An edge through a part of one row changes the share of all pixels to its right; those that it crosses get less.
void Coverage::AddToRow(int y, float height, float fromX, float toX) {
    if (fromX > toX) std::swap(fromX, toX);
    float* changes = &m_Changes[static_cast<size_t>(y) * static_cast<size_t>(m_Width + 2)];
    const int first = static_cast<int>(fromX), last = static_cast<int>(toX);
    Row& row = m_Rows[static_cast<size_t>(y)];
    row.from = std::min(row.from, first);
    row.to = std::max(row.to, last + 2);
    if (first == last) {
        const float right = (fromX + toX) / 2 - static_cast<float>(first);
        changes[first] += height * (1 - right);
        changes[first + 1] += height * right;
        return;
    }
    const float perPixel = height / (toX - fromX);
    const float head = static_cast<float>(first + 1) - fromX;
    float covered = perPixel * head * head / 2;  // of the pixel at hand
    changes[first] += covered;
    for (int x = first + 1; x < last; ++x) {
        const float share = perPixel * (static_cast<float>(x) + 0.5f - fromX);
        changes[x] += share - covered;
        covered = share;
    }
    const float tail = toX - static_cast<float>(last);
    const float share = height - perPixel * tail * tail / 2;
    changes[last] += share - covered;
    changes[last + 1] += height - share;
}

}  // namespace eng::svg
