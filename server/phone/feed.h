// A player's feed is its PlayerWeiboInfo. Everybody else in it is a row of a table.
#pragma once

#include "proto/game_message.pb.h"
#include "server/player.h"

namespace server {

// As the newest one, which the client hears of. It takes the place of the post whose id it has; without one it gets
// one.
void PutIntoFeed(Player& player, Velmark::WeiboMessageInfo post);

void RemoveId(google::protobuf::RepeatedField<int>& ids, int id);

}  // namespace server
