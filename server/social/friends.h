#pragma once

#include "server/player.h"

namespace server {

bool HasBlocked(Player& player, uint64_t id);
void NoteRecentContact(Player& player, uint64_t id);  // the client hears of a new one

}  // namespace server
