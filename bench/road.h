#pragma once

#include <string_view>
#include <vector>

#include "engine/programs/figures.h"

// The way from the start of the program to the main screen, and what that costs while it is shown. It is walked by a
// second process of the benchmark, which has loaded nothing yet and holds nothing else.
std::vector<eng::Figure> MeasureRoad();

// What that process is called with, and what it does.
constexpr std::string_view kWalkRoad = "--road";
void WalkRoad();
