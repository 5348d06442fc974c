// What others see of a player, real or made up. Lists keep ids, and describe them with these when they are sent.
#pragma once

#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

Player& OtherPlayer(Player& asker, uint64_t id);  // refused when nobody has the id

int LevelOf(Player& player);
int SexOf(Player& player);
uint64_t LogoutTimeOf(Player& player);  // 0 while online; those who are made up have hours of their own

Velmark::PlayerOpenInfo OpenInfoOf(Player& player);  // with the fight power of this moment
Velmark::PlayerCache CacheOf(Player& player);
Velmark::FriendInfo FriendInfoOf(Player& player);
Velmark::ChatEntity ChatEntityOf(Player& player);

}  // namespace server
