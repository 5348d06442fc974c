// Letters with things in them.
#pragma once

#include "proto/game_message.pb.h"
#include "server/player.h"

namespace server {

// Gives it an id and its dates, keeps it for 30 days and tells the client. It is the system's unless it has a type.
void DeliverMail(Player& player, Velmark::MailInfo mail);

}  // namespace server
