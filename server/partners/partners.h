// The partners whom players know, their bonds, and the popularity that these add up to.
#pragma once

#include <array>

#include "proto/messages_fwd.h"
#include "server/player.h"

namespace server {

// A partner's id is that of its row of PartnerCfg.
Velmark::PartnerInfo* FindPartner(Player& player, int partnerId);
Velmark::PartnerInfo& PartnerOf(Player& player, int partnerId);  // refused when the player doesn't know it
void MeetPartner(Player& player, int partnerId);                 // nothing when it is known already
void ShowPartner(Player& player, const Velmark::PartnerInfo& partner);

// Popularity grows by as much, and the client hears of both. Nothing happens for a partner whom the player doesn't
// know.
enum class BondNews { Always, OfNewLevel };
void AddBond(Player& player, int partnerId, int amount, BondNews news = BondNews::Always);

void AddPairBond(Player& player, int relationshipId, int amount);  // of a row of PartnerRelationshipCfg

std::array<int, 10> PopularityBonus(Player& player);  // for each card on a position, in the order of FightAttrCfg

}  // namespace server
