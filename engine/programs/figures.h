// What was measured, beside what is promised. Every part of the project adds its figures to the same table.
#pragma once

#include <span>
#include <string>

namespace eng {

struct Figure {
    std::string what;
    double value = 0;
    std::string unit;
    double most = 0;       // 0 promises nothing
    bool binding = false;  // holds on every machine, as a proportion does and no time
};

// Prints them as a table. False when a binding promise is broken.
bool PrintFigures(std::span<const Figure> figures);

}  // namespace eng
