// What the tables say about a star video. The client shows it and the server counts with it, so it stands here once.
#pragma once

#include <array>

#include "config/rows/star_videos.h"

namespace StarVideoRules {

using BaseRow = Velmark::Core::Model::AVWorksBaseCfg;
using StarRow = Velmark::Core::Model::AVWorksUpgradeStarLevelCfg;
using CostRow = Velmark::Core::Model::AVWorksDebrisCostCfg;
using Attributes = std::array<int, 10>;  // in the order of FightAttrCfg

inline constexpr int kDiscussionLevels = 5;  // on the way to each star
inline constexpr int kDebrisSlots = 4;       // the work's own debris, then that of full N, R and SR works

// Each answers nothing when there is no such row.
const BaseRow* BaseRowOf(int cid);
const StarRow* StarRowOf(const BaseRow& work, int star);
const CostRow* CostRowOf(const BaseRow& work, int targetStar);

std::array<int, kDebrisSlots> CostsOf(const CostRow& row);
// The work that must have all its stars before this item pays for that slot. None when it never does.
const BaseRow* DonorOf(int itemId, int slot);

Attributes AttributesOf(const BaseRow& work);
Attributes AttributesOf(const StarRow& star);
int DiscussionRowsReached(const BaseRow& work, int star, int degree);  // of its line, from the first on
// All that a work adds. The type of the advertising attribute counts from 1; 0 is none.
Attributes WholeAttributes(const BaseRow& work, int star, int degree, int extraType, int extraValue);

}  // namespace StarVideoRules
