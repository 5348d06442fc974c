/*
 * Works out how much of each pixel an outline covers, by noting in each row how the share changes
 * from one pixel to the next. SetBand comes first; then Add notes an outline's edges and Take sums
 * them up and clears them. AddEdge cuts an edge at the left and right borders, AddInside cuts it
 * to the band and walks its rows, and AddToRow writes the changes. Each change that is written
 * needs its mark, since Take visits and zeroes marked places only.
 */
#include "engine/gfx/svg/coverage.h"

#include <algorithm>
#include <cmath>

namespace eng::svg {

void Coverage::SetBand(int width, int from, int to) {
    m_Width = width;
    // Two columns more than the picture, because an edge at x = width writes to width and width +
    // 1. The words are rounded up: 100 pixels need 102 bits, so (102 + 63) / 64 = 2.
    m_Words = (width + 2 + 63) / 64;
    // The touched rows start as an empty range, upside down, so that min and max in AddInside can
    // widen it.
    m_Bottom = m_From = from;
    m_Top = m_To = to;
    m_Changes.resize(std::max(m_Changes.size(), static_cast<size_t>((width + 2) * (to - from))));
    m_Marks.resize(std::max(m_Marks.size(), static_cast<size_t>(m_Words * (to - from))));
}

void Coverage::Add(const Edges& edges) {
    const auto top = static_cast<float>(m_From), bottom = static_cast<float>(m_To);
    if (edges.bottom <= top || edges.top >= bottom) return;
    for (const auto& [from, to] : edges.all) {
        if (std::max(from.y, to.y) > top && std::min(from.y, to.y) < bottom) AddEdge(from, to);
    }
}

// What lies beside the picture counts at its border.
void Coverage::AddEdge(Vec2 from, Vec2 to) {
    constexpr float kFar = 1e7f;
    // Written as a negated test so that coordinates that are not a number are dropped too.
    if (!(std::abs(from.x) < kFar && std::abs(from.y) < kFar && std::abs(to.x) < kFar && std::abs(to.y) < kFar)) return;
    const auto width = static_cast<float>(m_Width);
    const auto atX = [&](float x) { return Vec2{x, from.y + (to.y - from.y) * (x - from.x) / (to.x - from.x)}; };
    for (const float border : {0.f, width}) {
        if ((from.x < border && to.x > border) || (from.x > border && to.x < border)) {
            // The middle lies exactly on the border and the tests are strict, so neither piece is
            // cut there again. A piece may still cross the other border.
            const Vec2 middle = atX(border);
            AddEdge(from, middle);
            AddEdge(middle, to);
            return;
        }
    }
    // A piece outside becomes upright on the border. It keeps its height, so the pixels to its
    // right still count it.
    AddInside({std::clamp(from.x, 0.f, width), from.y}, {std::clamp(to.x, 0.f, width), to.y});
}

void Coverage::AddInside(Vec2 from, Vec2 to) {
    const float direction = from.y < to.y ? 1.f : -1.f;
    if (direction < 0) std::swap(from, to);
    // A flat edge changes no share, and its slope would divide by almost nothing.
    if (to.y - from.y < 1e-6f) return;
    const float slope = (to.x - from.x) / (to.y - from.y);
    const float top = std::max(from.y, static_cast<float>(m_From)), bottom = std::min(to.y, static_cast<float>(m_To));
    if (!(top < bottom)) return;
    const int first = static_cast<int>(top), last = std::min(static_cast<int>(std::ceil(bottom)), m_To);
    m_Top = std::min(m_Top, first);
    m_Bottom = std::max(m_Bottom, last);
    // Rounding adds up from row to row. Without this limit, x could leave the edge's ends and so
    // the columns of the row.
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
    float* changes = Changes(y);
    uint64_t* marks = Marks(y);
    const int first = static_cast<int>(fromX), last = static_cast<int>(toX);
    for (int x = first; x <= last + 1; ++x)
        marks[x >> 6] |= uint64_t{1} << (x & 63);
    if (first == last) {
        // Within one pixel the mean x decides: from 2.25 to 2.75 at height 1, pixels 2 and 3 both
        // get 0.5, and the sum is 1 from pixel 3 on.
        const float right = (fromX + toX) / 2 - static_cast<float>(first);
        changes[first] += height * (1 - right);
        changes[first + 1] += height * right;
        return;
    }
    // From 0.5 to 2.5 at height 1, the pixels are covered by 0.0625, 0.5 and 0.9375, then by 1.
    // Written as changes that is 0.0625, 0.4375, 0.4375 and 0.0625, which add up to the height.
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
