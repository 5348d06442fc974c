// Battles.
#pragma once

#include "net/base_model.h"

class FightModel final : public BaseModel {
public:
    bool IsFightingStatus = false;  // a battle runs
};
