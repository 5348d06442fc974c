#pragma once

#include <vector>

#include "engine/programs/figures.h"

std::vector<eng::Figure> MeasureBattle();
