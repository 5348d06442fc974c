// The player's guild.
#pragma once

#include "net/base_model.h"

class GuildModel final : public BaseModel {
public:
    bool IsInGuildStage = false;  // the battle of one of its stages is being prepared

    void RefreshRedtips() {}
};
