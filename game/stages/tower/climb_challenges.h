// The events of the tower that wait for the player. They begin when the figure lands on their grid, and again by the
// grid's button.
#pragma once

#include "config/rows/tower.h"

namespace ClimbChallenges {

enum Entrance { kByButton, kByLanding };  // as the mini-games number them

void FightHandle(const Velmark::Core::Model::TowerEventCfg& event);
void FightHandleBoss();
void PlayMiniGame(const Velmark::Core::Model::TowerEventCfg& event, Entrance entrance);  // or the lot

}  // namespace ClimbChallenges
