// The two exhibitions of the main line: battles whose records the client writes itself.
#pragma once

#include <memory>

#include "proto/messages_fwd.h"

struct FightShowManager {
    // 0 or 1; any other gives a record without waves. Also tells the main screen's model who the boss is.
    static std::shared_ptr<Velmark::WarInfo> CreateFightData(int battleIndex);
};
