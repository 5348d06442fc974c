/*
 * Keeps a player's bonds with partners and between pairs of partners, and the popularity that
 * grows with them. Both kinds of bond climb through GrowBond, and the same amount then goes to
 * AddPopularity. The popularity level isn't stored: it is worked out from the total whenever a
 * push or PopularityBonus needs it. The state lies in the player's Partners record, whose daily
 * counters are cleared by a schedule.
 */
#include "server/partners/partners.h"

#include <algorithm>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/partners/partners.pb.h"

using namespace Velmark;
using Velmark::Core::XProto::ConfigService;

namespace server {
namespace {

// Each row's UpgradeDegree is the cost of leaving it, so `begin` is the total at which the row
// starts. With costs 100, 200 and 0 the rows start at 0, 100 and 300, and a popularity of 150
// gives the second. The last row that fits wins, so the table must be in rising order; an empty
// one gives 0.
int PopularityLevelOf(Player& player) {
    int level = 0, begin = 0;
    for (const auto& row : ConfigService::Instance().PartnerPopularityList) {
        if (player.Get<Partners>().popularity() >= begin) level = row.Id;
        begin += row.UpgradeDegree;
    }
    return level;
}

void AddPopularity(Player& player, int amount) {
    // The sum of all costs is the start of the level after the last paid one, so popularity stops
    // there.
    int most = 0;
    for (const auto& row : ConfigService::Instance().PartnerPopularityList)
        most += row.UpgradeDegree;
    Partners& partners = player.Get<Partners>();
    // Must be read before the total changes, or is_level_chg could never be true.
    const int before = PopularityLevelOf(player);
    partners.set_popularity(std::min(partners.popularity() + amount, most));

    NTF_POPULARITY_LEVEL_CHG push;
    push.set_popularity(partners.popularity());
    push.set_popularity_level(PopularityLevelOf(player));
    push.set_is_level_chg(push.popularity_level() != before);
    push.set_today_send_gift_times(partners.gifts_today());
    // PopularityBonus depends on the level alone, so growth within a level needs no new
    // attributes.
    if (push.is_level_chg()) ShowAllAttributes(player);
    player.Send(push);
}

// Tells whether a new level was reached. At the top nothing is counted.
template <class Bond>
bool GrowBond(Bond& bond, int amount) {
    const int before = bond.bondage_level();
    // Looks at the bond's current level on each call, so the loop below goes on with the cost of
    // the level just reached. A level without a row costs 0, like the top one.
    const auto needed = [&] {
        const auto* row = ConfigService::Instance().PartnerBondageCfgList.GetOne(bond.bondage_level());
        return row ? row->UpgradeBondage : 0;
    };
    bond.set_bondage(bond.bondage() + amount);
    // With costs 100 and 150, a bond of level 1 holding 30 that gets 200 has 230, pays 100, and
    // stays at level 2 with 130. The test for a cost above 0 ends the loop at the top, where it
    // would otherwise run on without end.
    while (needed() > 0 && bond.bondage() >= needed()) {
        bond.set_bondage(bond.bondage() - needed());
        bond.set_bondage_level(bond.bondage_level() + 1);
    }
    if (needed() == 0) bond.clear_bondage();
    return bond.bondage_level() != before;
}

// Makes the pair's record the first time it is asked for. InitBondage passes through GrowBond, so
// a large one can start the pair above level 1; it adds no popularity.
PartnerRelationship& PairOf(Player& player, const Core::Model::PartnerRelationshipCfg& row) {
    auto& pairs = *player.Get<Partners>().mutable_pairs();
    for (PartnerRelationship& pair : pairs) {
        if (pair.partner_a_id() == row.PartnerAID && pair.partner_b_id() == row.PartnerBID) return pair;
    }
    PartnerRelationship& pair = *pairs.Add();
    pair.set_partner_a_id(row.PartnerAID);
    pair.set_partner_b_id(row.PartnerBID);
    pair.set_bondage_level(1);
    GrowBond(pair, row.InitBondage);
    return pair;
}

void ListPairs(Player& player, const CS_GET_PARTNER_RELATIONSHIP&) {
    // IsEventDue holds back events with a visit until this is set.
    player.Get<PartnerEvents>().set_has_seen_map(true);
    SC_GET_PARTNER_RELATIONSHIP reply;
    for (const auto& row : ConfigService::Instance().PartnerRelationshipCfgList) {
        if (FindPartner(player, row.PartnerAID) && FindPartner(player, row.PartnerBID))
            *reply.add_info() = PairOf(player, row);
    }
    player.Send(reply);
}
const Answers s_PairAnswers{&ListPairs};

void PushPartners(Player& player) {
    const Partners& partners = player.Get<Partners>();
    NTF_ALL_PARTNER_INFO push;
    *push.mutable_partner_info() = partners.known();
    push.set_popularity(partners.popularity());
    push.set_popularity_level(PopularityLevelOf(player));
    push.set_today_send_gift_times(partners.gifts_today());
    player.Send(push);
}
const Greeting s_PartnerGreeting(84, &PushPartners);

// The counters are cleared for players who aren't playing too; they get no push now, and
// PushPartners as a greeting sends the new values later.
void BeginPartnersDay(Player& player) {
    Partners& partners = player.Get<Partners>();
    partners.clear_gifts_today();
    for (PartnerInfo& partner : *partners.mutable_known())
        partner.clear_interact_times();
    if (player.playing) PushPartners(player);
}
const Schedule s_PartnersDay = Schedule::EachDay(&BeginPartnersDay);

std::string AddBondByCommand(Player& player, Words& words) {
    const int id = words.Number(1, 999'999);
    // An id without a row of PartnerCfg stays unknown, and PartnerOf below then refuses the
    // command. An amount of 0 just introduces the partner.
    MeetPartner(player, id);
    AddBond(player, id, words.Number(0, 99'999));
    return eng::Format("羁绊等级：{0}", PartnerOf(player, id).bondage_level());
}
const Command s_AddBond("addbond [伙伴ID] [羁绊值]", &AddBondByCommand);

}  // namespace

// The pointer leads into the player's own record, so what callers change through it is kept.
PartnerInfo* FindPartner(Player& player, int partnerId) {
    auto& known = *player.Get<Partners>().mutable_known();
    const auto found = std::ranges::find(known, partnerId, &PartnerInfo::cid);
    return found == known.end() ? nullptr : &*found;
}

PartnerInfo& PartnerOf(Player& player, int partnerId) {
    PartnerInfo* partner = FindPartner(player, partnerId);
    if (!partner) throw Refusal{ErrorCode::EcPartnerDontExist};
    return *partner;
}

void MeetPartner(Player& player, int partnerId) {
    if (FindPartner(player, partnerId) || !ConfigService::Instance().PartnerCfgList.GetOne(partnerId)) return;
    PartnerInfo& partner = *player.Get<Partners>().add_known();
    partner.set_cid(partnerId);
    partner.set_bondage_level(1);
    // Every date of this partner is entered at the first meeting, before the client is shown the
    // partner.
    for (const auto& date : ConfigService::Instance().PartnerDateCfgList) {
        if (date.PartnerID == partnerId) partner.add_date_info()->set_date_id(date.Id);
    }
    ShowPartner(player, partner);
}

void ShowPartner(Player& player, const PartnerInfo& partner) {
    NTF_PARTNER_INFO push;
    *push.mutable_partner_info() = partner;
    player.Send(push);
}

void AddBond(Player& player, int partnerId, int amount, BondNews news) {
    PartnerInfo* partner = FindPartner(player, partnerId);
    if (!partner || amount <= 0) return;
    NTF_BONDAGE_LEVEL_CHG push;
    // Grows the bond first, as the lines below read the level and the rest that remain after it.
    push.set_is_level_chg(GrowBond(*partner, amount));
    push.set_cid(partnerId);
    push.set_bondage(partner->bondage());
    push.set_bondage_level(partner->bondage_level());
    push.set_add_bondage(amount);
    // OfNewLevel silences this push alone; AddPopularity still sends its own.
    if (news == BondNews::Always || push.is_level_chg()) player.Send(push);
    AddPopularity(player, amount);
}

void AddPairBond(Player& player, int relationshipId, int amount) {
    const auto* row = ConfigService::Instance().PartnerRelationshipCfgList.Find(
        [&](const auto& pair) { return pair.RelationshipID == relationshipId; });
    if (!row) return;
    PartnerRelationship& pair = PairOf(player, *row);
    NTF_PARTNER_RELATIONSHIP_CHG push;
    // Has to come before the pair is copied into the push, which would otherwise carry the old
    // level.
    push.set_is_bondage_level_chg(GrowBond(pair, amount));
    *push.mutable_info() = pair;
    push.set_add_bondage(amount);
    push.set_popularity(amount);
    player.Send(push);
    AddPopularity(player, amount);
}

// Takes the row of the present level alone, without adding up those below it. Without a row all
// ten values are 0.
std::array<int, 10> PopularityBonus(Player& player) {
    const auto* row = ConfigService::Instance().PartnerPopularityList.GetOne(PopularityLevelOf(player));
    if (!row) return {};
    return {row->HP,    row->Speed, row->Attack,   row->Defend,   row->Hit,
            row->Evade, row->Crit,  row->Tenacity, row->StateHit, row->StateEvade};
}

}  // namespace server
