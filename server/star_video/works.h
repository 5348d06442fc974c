// The star videos of players. NTF_AVWORKS_WORKS_LIST is their state.
#pragma once

#include "config/star_video_rules.h"
#include "proto/game_message.pb.h"
#include "server/player.h"

namespace server {

void GiveWork(Player& player, int cid, int count);  // one that the player has already comes as debris

int CountActivatedWorks(Player& player);
StarVideoRules::Attributes AttributesOfWorks(Player& player);  // what they add to every card on a position

}  // namespace server
