// The cards of players, the positions on which they stand, and their fight power.
#pragma once

#include <cstdint>

#include "config/rows/cards.h"
#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

void MakeCards(Player& player, int cid, int level);  // of a new player: the player character on the first position

Velmark::RoleInfo NewCard(const Velmark::Core::Model::CardCfg& row, uint64_t uuid);
Velmark::NTF_ROLE_POS_LIST EmptyPositions();
Velmark::NTF_EMBATTLE FirstFormation();

Velmark::RoleInfo& OwnCard(Player& player);                // the player character
Velmark::RoleInfo& CardOf(Player& player, uint64_t uuid);  // refused when there is none
bool HasCard(Player& player, int cid);
bool IsOnPosition(Player& player, uint64_t uuid);
const Velmark::Core::Model::CardCfg& RowOf(const Velmark::RoleInfo& card);

Velmark::RolePosInfo& PositionOf(Player& player, int number);          // from 1; refused when there is none
void ShowPosition(Player& player, const Velmark::RolePosInfo& place);  // before the reply, on which the client compares

Velmark::RoleInfo& AddCard(Player& player, int cid);
void ShowCard(Player& player, const Velmark::RoleInfo& card);  // pushes a changed card with its attributes
void AddExperience(Player& player, Velmark::RoleInfo& card, int experience);

const Velmark::Core::Model::CardLevelUpCfg* LevelRow(const Velmark::RoleInfo& card, int level);
Velmark::RoleAttrInfo AttributesOf(Player& player, const Velmark::RoleInfo& card);
int PowerOf(Player& player);             // of all who stand on positions
void ShowAllAttributes(Player& player);  // of those on positions, and the power: something has added to them all
void ShowPower(Player& player);          // pushes the fight power when it has changed, before a reply that shows it

}  // namespace server
