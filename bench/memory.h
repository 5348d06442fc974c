#pragma once

#include <string_view>
#include <vector>

#include "engine/programs/figures.h"

double ResidentMegabytes();  // of this process

// What one client holds after it has played all tours in a row, each against a new server, and whether that grows when
// it goes on playing. A second process of the benchmark does that, which holds nothing else.
std::vector<eng::Figure> MeasureMemory();

// What that process is called with, and what it does.
constexpr std::string_view kPlayInARow = "--in-a-row";
void PlayInARow();
