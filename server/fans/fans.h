// How many fans a player has, and the one way in which that changes:
//
//     ChangeFans(player, FansNotificationType::FntPost, post.Id, {.fans = 120});
//
// The count, the share of anti-fans and the contract stand in player.Get<PlayerFansInfo>(), of made-up players too.
#pragma once

#include "config/rows/fans.h"
#include "server/player.h"

namespace server {

struct FansChange {
    int fans = 0;        // below 0 a loss
    int blackRatio = 0;  // points of the anti-fans' share
};

// Keeps both within their limits, and tells the player what has really changed; nothing, when nothing has. `source` is
// the row that the reason names. Cards and power are pushed first when the fan level changes.
void ChangeFans(Player& player, FansNotificationType reason, int source, FansChange change);

int FansOf(Player& player);
const Velmark::Core::Model::FansAttrCfg* FansLevelOf(Player& player);  // what every card on a position gains

}  // namespace server
