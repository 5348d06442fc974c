#pragma once

#include <vector>

#include "engine/programs/figures.h"

// The longest frame of all tours on a small and a large screen, and the stops before which the longest ones came. Each
// tour is a process of its own, which has drawn nothing yet.
std::vector<eng::Figure> MeasureHitches();
