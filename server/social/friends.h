#pragma once

#include <cstdint>
#include <optional>

#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

// Another player as friends see one, whether there is an account behind the id or only a data file that mentions it.
std::optional<Velmark::FriendInfo> FindPerson(Player& player, uint64_t id);

}  // namespace server
