#pragma once

#include <string_view>
#include <vector>

#include "engine/programs/figures.h"

inline constexpr std::string_view kOnlyBattle = "--battle";

std::vector<eng::Figure> MeasureBattle();
