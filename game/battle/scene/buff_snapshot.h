// Who carries which buffs. A list of states names everybody who has some; the others have lost theirs.
#pragma once

#include <span>
#include <utility>
#include <vector>

#include "proto/messages_fwd.h"

struct BuffSnapshot {
    using Buffs = std::vector<std::pair<int, std::vector<int>>>;  // ids by fighter, in the order of the record

    Buffs CurRoleBuffDic;
    Buffs addDic, reduceDic;  // what the last list changed

    void Take(std::span<const Velmark::WarFighterStatus* const> statuses);
};
