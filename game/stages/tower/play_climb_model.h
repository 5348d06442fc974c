// The climbing tower.
#pragma once

#include "net/base_model.h"

class PlayClimbModel final : public BaseModel {
public:
    bool IsPlayClimb = false, IsPlayClimbBoss = false;  // the battle of an event or of a boss is being prepared
    bool IsPassFirstChallenge = false;

    void CS_TOWER_INFO() {}  // asks how the tower stands
};
