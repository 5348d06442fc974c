// The player's profile, the server's clock and the heartbeat.
#pragma once

#include "net/base_model.h"

class PlayerInfoModel final : public BaseModel {};
