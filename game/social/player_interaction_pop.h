// What can be done with another player.
#pragma once

#include "ui/framework/base_pop.h"

class PlayerInteractionPop : public BasePop {
public:
    void SetData(uint64_t) {}  // the player's id
};
