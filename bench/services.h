#pragma once

#include <vector>

#include "engine/programs/figures.h"

// From the start to the begin screen, and what timers and events cost.
std::vector<eng::Figure> MeasureServices();
