/*
 * Finds the level that a number of fans has reached, and scales a club task's reward by round and
 * members. ClubReward builds on FullClubReward and rounds only at the end.
 */
#include "config/fans_rules.h"

#include <algorithm>
#include <cmath>

#include "config/config_service.h"

namespace Velmark::Core::XProto {

const Model::FansAttrCfg* FansLevelRow(int fans) {
    const auto& levels = ConfigService::Instance().FansAttrCfgList;
    const Model::FansAttrCfg* reached = levels.GetOne(1);
    for (const auto& level : levels) {
        // The last match wins, so this counts on rows in rising order of LowerLimit: with 0, 100
        // and 500, 250 fans get the second.
        if (level.LowerLimit <= fans) reached = &level;
    }
    return reached;
}

float FullClubReward(const Model::FansClubActivityCfg& task, int round) {
    const auto* row = ConfigService::Instance().FansClubActivityRoundsCfgList.GetOne(round);
    const float ratio = row ? static_cast<float>(row->RewardRatio) / 1000 : 1;
    return ratio * static_cast<float>(task.AddFans);
}

// In single precision and in this order, which now and then gives one more.
int ClubReward(const Model::FansClubActivityCfg& task, int round, int members) {
    const float full = FullClubReward(task, round);
    if (members >= task.NeedFans || task.NeedFans <= 0) return static_cast<int>(std::ceil(full));
    // NeedFans is above 0 by now. One member of three on a full 50 gives 16.67, paid as 17.
    const float share = static_cast<float>(std::max(members, 0)) / static_cast<float>(task.NeedFans);
    return static_cast<int>(std::ceil(share * full));
}

}  // namespace Velmark::Core::XProto
