// How much of each pixel of a band of rows lies inside an outline. Its edges may cross.
#pragma once

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstdint>
#include <vector>

#include "engine/gfx/svg/edges.h"

namespace eng::svg {

class Coverage {
public:
    void SetBand(int width, int from, int to);  // keeps its memory
    void Add(const Edges& edges);

    // Calls use(y, from, to, share) for every run of pixels with the same share, from 1 to 255, and forgets the
    // outline.
    template <class F>
    void Take(bool evenOdd, const F& use) {
        for (int y = m_Top; y < m_Bottom; ++y) {
            float* changes = Changes(y);
            uint64_t* marks = Marks(y);
            float sum = 0;
            int from = 0, share = 0;
            for (int word = 0; word < m_Words; ++word) {
                for (; marks[word]; marks[word] &= marks[word] - 1) {
                    const int x = word * 64 + std::countr_zero(marks[word]);
                    sum += changes[x];
                    changes[x] = 0;
                    const int next = Share(sum, evenOdd);
                    if (next == share) continue;
                    if (share > 0 && from < m_Width) use(y, from, std::min(x, m_Width), share);
                    from = x;
                    share = next;
                }
            }
        }
        m_Top = m_To;
        m_Bottom = m_From;
    }

private:
    static int Share(float sum, bool evenOdd) {
        sum = std::abs(sum);
        if (evenOdd) {
            sum = std::fmod(sum, 2.f);
            if (sum > 1) sum = 2 - sum;
        }
        return static_cast<int>(std::min(sum, 1.f) * 255 + 0.5f);
    }
    float* Changes(int y) { return &m_Changes[static_cast<size_t>((y - m_From) * (m_Width + 2))]; }
    uint64_t* Marks(int y) { return &m_Marks[static_cast<size_t>((y - m_From) * m_Words)]; }
    void AddEdge(Vec2 from, Vec2 to);
    void AddInside(Vec2 from, Vec2 to);
    void AddToRow(int y, float height, float fromX, float toX);

    int m_Width = 0, m_Words = 0;
    int m_From = 0, m_To = 0;
    int m_Top = 0, m_Bottom = 0;    // rows that were touched
    std::vector<float> m_Changes;   // of the share, from each pixel's left neighbour; all 0 between outlines
    std::vector<uint64_t> m_Marks;  // a bit for each that was touched
};

}  // namespace eng::svg
