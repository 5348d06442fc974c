// What tables make their events wait for.
#pragma once

#include "server/player.h"

namespace server {

// The type is a PartnerConditionType. With none (0) it holds, with an unknown one it doesn't.
//
//     1 story part `first` or `second` was watched    4 grade `first` is reached
//     2 task `first` is done                          5 the phone's topic `first` is finished
//     3 level `first` is reached                      6 the visit of event `first` has come
bool ConditionHolds(Player& player, int type, int first, int second = 0);

}  // namespace server
