#pragma once

#include <array>

#include "config/rows/tasks.h"

// The rewards of a ranking's places, from the first on.
inline std::array<int, 10> RankDropsOf(const Velmark::Core::Model::RankItemCfg& row) {
    return {row.DropID1, row.DropID2, row.DropID3, row.DropID4, row.DropID5,
            row.DropID6, row.DropID7, row.DropID8, row.DropID9, row.DropID10};
}
