#pragma once

#include <vector>

#include "engine/programs/figures.h"

// Reading the config tables.
std::vector<eng::Figure> MeasureTables();
