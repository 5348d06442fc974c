// How much of each pixel lies inside an outline. Polygons are added one after another; their edges may cross.
#pragma once

#include <algorithm>
#include <cmath>
#include <span>
#include <vector>

#include "engine/base/math.h"

namespace eng::svg {

class Coverage {
public:
    Coverage(int width, int height);

    void AddEdge(Vec2 from, Vec2 to);
    void AddPolygon(std::span<const Vec2> corners);

    // Calls use(y, from, to, share) for every run of pixels with the same share, from 1 to 255, and forgets the
    // outline.
    template <class F>
    void Take(bool evenOdd, const F& use) {
        for (int y = m_Top; y < m_Bottom; ++y) {
            Row& row = m_Rows[static_cast<size_t>(y)];
            float* changes = &m_Changes[static_cast<size_t>(y) * static_cast<size_t>(m_Width + 2)];
            float sum = 0;
            for (int x = row.from; x < row.to;) {
                sum += changes[x];
                changes[x] = 0;
                int end = x + 1;
                while (end < row.to && changes[end] == 0)
                    ++end;
                const int share = Share(sum, evenOdd);
                if (share > 0 && x < m_Width) use(y, x, std::min(end, m_Width), share);
                x = end;
            }
            row = {};
        }
        m_Top = m_Height;
        m_Bottom = 0;
    }

private:
    struct Row {
        int from = 1 << 30, to = 0;
    };

    static int Share(float sum, bool evenOdd) {
        sum = std::abs(sum);
        if (evenOdd) {
            sum = std::fmod(sum, 2.f);
            if (sum > 1) sum = 2 - sum;
        }
        return static_cast<int>(std::min(sum, 1.f) * 255 + 0.5f);
    }
    void AddInside(Vec2 from, Vec2 to);
    void AddToRow(int y, float height, float fromX, float toX);

    int m_Width, m_Height;
    int m_Top, m_Bottom = 0;  // rows that were touched
    std::vector<float> m_Changes;
    std::vector<Row> m_Rows;
};

}  // namespace eng::svg
