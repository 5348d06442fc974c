// What the partners' forms look up alike. Without a row, texts are empty and rows are none.
#pragma once

#include <string>

#include "config/rows/cards.h"
#include "config/rows/partners.h"
#include "game/cards/role_attr.h"
#include "proto/messages_fwd.h"

namespace PartnerTables {

std::string NameOf(int partnerId);
const Velmark::Core::Model::CardCfg* CardOf(int partnerId);  // which has its pictures
const Velmark::Core::Model::PartnerVisitCfg* VisitOf(int eventId);

std::string LevelName(int bondLevel);
bool IsTopLevel(int bondLevel);
std::string BondNameOf(const Velmark::PartnerInfo& partner);  // the player's own, or that of the level; to be shown

RoleAttrList BonusOf(const Velmark::Core::Model::PartnerPopularityCfg& row);
RoleAttrList NextBonusOf(const Velmark::Core::Model::PartnerPopularityCfg& row);  // what the next level adds

}  // namespace PartnerTables
