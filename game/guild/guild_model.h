// The player's guild.
#pragma once

#include "net/base_model.h"

class GuildModel final : public BaseModel {
public:
    void RefreshRedtips() {}
};
