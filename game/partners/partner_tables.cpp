/*
 * Stateless lookups in the configuration tables for the partners' forms. Where a row refers to
 * another table, the reference is followed here, so callers need only a partner's or an event's
 * id.
 */
#include "game/partners/partner_tables.h"

#include "config/config_service.h"
#include "engine/text/markup.h"
#include "proto/game_message.pb.h"

using Velmark::Core::Model::CardCfg;
using Velmark::Core::Model::PartnerPopularityCfg;
using Velmark::Core::Model::PartnerVisitCfg;
using Velmark::Core::XProto::ConfigService;

std::string PartnerTables::NameOf(int partnerId) {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(partnerId);
    return row ? row->Name : "";
}

// Goes from the partner's row to its CardID and on to the card's row; null if either is missing.
// The row still belongs to the table.
const CardCfg* PartnerTables::CardOf(int partnerId) {
    const auto* row = ConfigService::Instance().PartnerCfgList.GetOne(partnerId);
    return row ? ConfigService::Instance().CardCfgList.GetOne(row->CardID) : nullptr;
}

const PartnerVisitCfg* PartnerTables::VisitOf(int eventId) {
    const auto* event = ConfigService::Instance().PartnerEventCfgList.GetOne(eventId);
    return event ? ConfigService::Instance().PartnerVisitCfgList.GetOne(event->VisitID) : nullptr;
}

std::string PartnerTables::LevelName(int bondLevel) {
    const auto* row = ConfigService::Instance().PartnerBondageCfgList.GetOne(bondLevel);
    return row ? row->Name : "";
}

// Relies on the highest level being the table's last row. An empty table has no top level.
bool PartnerTables::IsTopLevel(int bondLevel) {
    const auto* top = ConfigService::Instance().PartnerBondageCfgList.GetLast();
    return top && top->Id == bondLevel;
}

// Only the player's own text is escaped, as the level's name comes from the configuration. Callers
// must not escape the result again.
std::string PartnerTables::BondNameOf(const Velmark::PartnerInfo& partner) {
    return partner.bondage_name().empty() ? LevelName(partner.bondage_level())
                                          : eng::RichEscape(partner.bondage_name());
}

// The values go in by position, so NextBonusOf has to list its attributes in the same order.
RoleAttrList PartnerTables::BonusOf(const PartnerPopularityCfg& row) {
    return RoleAttrList({row.HP, row.Speed, row.Attack, row.Defend, row.Hit, row.Evade, row.Crit, row.Tenacity,
                         row.StateHit, row.StateEvade});
}

RoleAttrList PartnerTables::NextBonusOf(const PartnerPopularityCfg& row) {
    return RoleAttrList({row.AddHP, row.AddSpeed, row.AddAttack, row.AddDefend, row.AddHit, row.AddEvade, row.AddCrit,
                         row.AddTenacity, row.AddStateHit, row.AddStateEvade});
}
