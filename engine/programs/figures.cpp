/*
 * Prints figures in aligned columns and tells whether the binding limits were kept.
 */
#include "engine/programs/figures.h"

#include <algorithm>
#include <cstdio>

namespace eng {

bool PrintFigures(std::span<const Figure> figures) {
    bool kept = true;
    size_t width = 0;
    for (const Figure& figure : figures)
        width = std::max(width, figure.what.size());
    for (const Figure& figure : figures) {
        std::printf("%-*s %8.2f %-2s", static_cast<int>(width), figure.what.c_str(), figure.value, figure.unit.c_str());
        if (figure.most > 0) {
            const bool good = figure.value <= figure.most;
            std::printf("   at most %g%s", figure.most, good ? "" : "   MISSED");
            // A missed limit that isn't binding is marked in the table but doesn't change the
            // result.
            kept = kept && (good || !figure.binding);
        }
        std::printf("\n");
    }
    return kept;
}

}  // namespace eng
