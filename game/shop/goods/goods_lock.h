// What keeps goods of the basic shops from the player.
#pragma once

#include <string>

#include "proto/messages_fwd.h"

int OwnDepotLevel();  // of the player's guild; 0 without one

// The level that is still missing, as a text; empty when the goods can be bought.
std::string LockOfGoods(const Velmark::ShopItemInfo& goods, int shopId);
