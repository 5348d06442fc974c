#pragma once

#include <string>

#include "engine/ui/image.h"
#include "game/account/player_role_info.h"

namespace CUI::View {

// A text of a table, with the names of the player and the fans filled in.
std::string DecodedText(std::string text);

// Of two columns, the one for this player.
template <class T>
const T& OfPlayersSex(const T& forMen, const T& forOthers) {
    return PlayerRoleInfo::Sex == 1 ? forMen : forOthers;
}

// The groups of the club, from 1.
std::string GroupNameOf(int type);
void ShowGroupIcon(int type, eng::Image* image);

}  // namespace CUI::View
