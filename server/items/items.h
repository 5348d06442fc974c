// What players own, and how it changes. Every change is pushed to the player's client at once.
#pragma once

#include <initializer_list>
#include <utility>
#include <vector>

#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

using Items = std::vector<Velmark::ItemBaseInfo>;

Velmark::ItemBaseInfo Thing(ThingType type, int cid, int count);

int CountOf(Player& player, int cid);           // of a currency, an item or debris
void Take(Player& player, int cid, int count);  // refused when there are too few
void Take(Player& player, std::initializer_list<std::pair<int, int>> price);
void Take(Player& player, CurrencyID currency, int count);
void TakeEquip(Player& player, uint64_t uuid);  // refused when it is worn
void Give(Player& player, const Items& items);
void Reward(Player& player, FuncType reason, const Items& items);  // and shows them in a pop-up

void Add(Items& items, const Items& more);  // things of one kind are counted together
Items Drop(Player& player, int dropId);     // what a drop of DropCfg gives this time
Items Drop(Player& player, const std::vector<int>& dropIds);

}  // namespace server
