// The talent contest.
#pragma once

#include <cstdint>

#include "net/base_model.h"

class AllianceBattleModel final : public BaseModel {
public:
    bool IsFactionBattleStage = false;  // the battle of an audition is being prepared

    void SendPlayerMatchInfoReq(uint64_t playerId);  // shows that participant, to be voted for
    void RefreshRedTips() {}
};
