#pragma once

#include <vector>

#include "engine/programs/figures.h"

// What players see of the interface when much happens at once.
std::vector<eng::Figure> MeasureInterface();
