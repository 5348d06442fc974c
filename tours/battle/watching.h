// Steps for all tours that lead through a battle.
#pragma once

#include "tours/tour.h"

namespace tours {

Tour& WatchBattle(Tour& tour);  // at double speed, until the buttons of the result can be used
Tour& SkipBattle(Tour& tour);   // the same by the skip button

// The player has done the main line up to this task, and won the main stages up to this one.
void ComeTo(Tour& tour, int task, int stage);

}  // namespace tours
