#pragma once

#include <functional>
#include <vector>

#include "engine/programs/figures.h"

std::vector<eng::Figure> MeasureBattle();

// Ten ultimates each, from the entry until the stage is gone.
void PlayBattles(int count, const std::function<void()>& frame);
