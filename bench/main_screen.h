#pragma once

#include <vector>

#include "engine/programs/figures.h"

// How quickly the main screen comes, and what it costs while it is shown.
std::vector<eng::Figure> MeasureMainScreen();
