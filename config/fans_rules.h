// What the client shows and the server pays have to come out alike.
#pragma once

#include "config/rows/fans.h"

namespace Velmark::Core::XProto {

// The last level that so many fans have reached, else the first. None without a table.
const Model::FansAttrCfg* FansLevelRow(int fans);

// What a task of the club brings in that round, before it is rounded up. In full in a round that the table lacks.
float FullClubReward(const Model::FansClubActivityCfg& task, int round);
int ClubReward(const Model::FansClubActivityCfg& task, int round, int members);  // less with too few members

}  // namespace Velmark::Core::XProto
