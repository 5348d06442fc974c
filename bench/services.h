#pragma once

#include <vector>

#include "engine/programs/figures.h"

// What timers and events cost.
std::vector<eng::Figure> MeasureServices();
