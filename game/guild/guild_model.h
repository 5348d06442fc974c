// The player's guild.
#pragma once

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class GuildModel final : public BaseModel {
public:
    bool IsInGuildStage = false;  // the battle of one of its stages is being prepared

    const Velmark::GuildInfo* Status() const { return nullptr; }  // the player's guild; none without one

    // Of the player's guild, by GuildBuildingType; none without one.
    static const Velmark::GuildBuildingInfo* GetBuildingInfo(int) { return nullptr; }

    void RefreshRedtips() {}
};
