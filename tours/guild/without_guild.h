// For tours of a player without a guild.
#pragma once

#include "server/guild/guilds.pb.h"
#include "tours/tour.h"

namespace tours {

// Before Begin: account 32 doesn't become a chairman.
inline Tour& WithoutGuild(Tour& tour) {
    tour.Me().Get<server::GuildLife>().clear_takes_over();
    return tour;
}

}  // namespace tours
