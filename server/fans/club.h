// The fan club: its four groups, and the tasks of the day. It stands in the player's PlayerFansInfo.
#pragma once

#include "engine/base/random.h"
#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

Velmark::FansClubActivityInfo& ClubOf(Player& player);  // founded on first use; its applicants follow the level
void PushClub(Player& player);
void BeginClubDay(Player& player);

eng::Random FansChance(Player& player);  // another one with each call

}  // namespace server
