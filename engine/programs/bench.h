// How fast the engine is on this machine, without a graphics card. Times are those of the quickest of several rounds,
// since other programs get in the way; a longest frame is that of a single round in which nothing was drawn before.
#pragma once

#include <vector>

#include "engine/programs/figures.h"

namespace eng {

// Starts applications of its own, one after another.
std::vector<Figure> MeasureEngine();

}  // namespace eng
