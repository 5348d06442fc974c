#pragma once

#include <vector>

#include "engine/programs/figures.h"

// What a frame costs without its drawing while one of the game's longest lists is flung from end to end.
std::vector<eng::Figure> MeasureLists();
