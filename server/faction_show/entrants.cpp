// Who takes part, and how they stand.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/cards/cards.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server::show {
namespace {

// Answers who takes part in the show and in what order they stand. Standings filters and sorts the
// show's entrants, PlaceIn turns a position in that list into a place counted from 1 (one past the
// last place for an entrant not in it), and Describe joins places, scores and profile into the
// message that the ranking and search requests send. The entrant pointers lead into the show
// itself, so the other parts of the contest use the same lookups to change entrants. Rules and
// RulesOf refuse when their table row is missing, which spares callers a check.
int PlaceIn(const std::vector<Entrant*>& standings, const Entrant* entrant) {
    return static_cast<int>(std::ranges::find(standings, entrant) - standings.begin()) + 1;
}

// Sends the places from first to last, both included, and the asker's own row wherever it stands.
// The loop therefore runs on past the last place asked for.
template <class Reply>
void SendRanking(Player& player, int phase, int first, int last) {
    Show& show = Today(player.server);
    Reply reply;
    int place = 0;
    for (const Entrant* entrant : Standings(show, phase)) {
        ++place;
        if (place >= first && place <= last) *reply.add_ranks() = Describe(player.server, show, entrant->id());
        if (entrant->id() == player.Id()) *reply.mutable_my_rank() = Describe(player.server, show, player.Id());
    }
    player.Send(reply);
}

void TellAuditionRanking(Player& player, const CS_FSHOW_AUDITION_RANK& request) {
    SendRanking<SC_FSHOW_AUDITION_RANK>(player, kAudition, request.start_rank(), request.end_rank());
}

void TellKnockoutRanking(Player& player, const CS_FSHOW_KNOCKOUT_RANK& request) {
    SendRanking<SC_FSHOW_KNOCKOUT_RANK>(player, kKnockout, request.start_rank(), request.end_rank());
}

// The request has no range, so the bounds are set wide enough to take in all finalists.
void TellFinalRanking(Player& player, const CS_FSHOW_FINAL_RANK&) {
    SendRanking<SC_FSHOW_FINAL_RANK>(player, kFinal, 1, INT32_MAX);
}

// An id that belongs to no entrant is answered with an empty description, not refused.
void TellEntrant(Player& player, const CS_FSHOW_PARTICIPANT_INFO& request) {
    SC_FSHOW_PARTICIPANT_INFO reply;
    *reply.mutable_pac_fshow_info() = Describe(player.server, Today(player.server), request.player_id());
    player.Send(reply);
}

void SearchEntrant(Player& player, const CS_FSHOW_AUDITION_SEARCH& request) {
    // A name that is not found becomes id 0, which stands for nobody, just as in a side without a
    // finalist.
    Player* found = player.server.FindPlayer(request.player_name());
    SC_FSHOW_AUDITION_SEARCH reply;
    *reply.mutable_pac_info() = Describe(player.server, Today(player.server), found ? found->Id() : 0);
    player.Send(reply);
}

const Answers s_EntrantAnswers{&TellAuditionRanking, &TellKnockoutRanking, &TellFinalRanking, &TellEntrant,
                               &SearchEntrant};

}  // namespace

const Core::Model::FactionShowParamCfg& Rules() {
    const auto* row = ConfigService::Instance().FactionShowParamCfgList.GetOne(1);
    if (!row) throw Refusal{ErrorCode::EcFshowOperNotSupport};
    return *row;
}

const Core::Model::FactionShowPhaseCfg& RulesOf(int phase) {
    const auto* row = ConfigService::Instance().FactionShowPhaseCfgList.GetOne(phase);
    if (!row) throw Refusal{ErrorCode::EcFshowOperNotSupport};
    return *row;
}

// Reads the player's profile and not an entrant, so it also works for those who take no part.
int FactionOf(Player& player) {
    return player.Get<PlayerInfo>().open_info().faction();
}

// Returns null for those who take no part; otherwise a pointer into the show, through which
// changes last.
Entrant* FindEntrant(Show& show, uint64_t id) {
    for (Entrant& entrant : *show.mutable_entrants()) {
        if (entrant.id() == id) return &entrant;
    }
    return nullptr;
}

// Entrants are raised no further than kFinal, so the cap keeps finalists in when the phase has a
// higher number.
bool IsIn(Show& show, Player& player) {
    const Entrant* entrant = FindEntrant(show, player.Id());
    return entrant && entrant->reached() >= std::min<int>(PhaseOf(show.part()), kFinal);
}

// The phase is a minimum, so those who got further are included, and a faction of 0 means both
// platforms.
std::vector<Entrant*> Standings(Show& show, int phase, int faction) {
    std::vector<Entrant*> standings;
    for (Entrant& entrant : *show.mutable_entrants()) {
        if (entrant.reached() >= phase && (!faction || entrant.faction() == faction)) standings.push_back(&entrant);
    }
    // How far someone got weighs more than points: a finalist with 100 stands before a knockout
    // entrant with 900. Challenge and vote points count alike, and on a tie the order in the show
    // is kept, so places don't change from one call to the next.
    std::ranges::stable_sort(standings, std::greater(), [](const Entrant* entrant) {
        return std::pair(entrant->reached(), entrant->challenge_score() + entrant->vote_score());
    });
    return standings;
}

FactionShowPacInfo Describe(GameServer& server, Show& show, uint64_t id) {
    FactionShowPacInfo described;
    const Entrant* entrant = FindEntrant(show, id);
    if (!entrant) return described;
    Player& player = *server.FindPlayer(id);
    const PlayerCache cache = CacheOf(player);
    described.set_player_id(id);
    described.set_name(cache.open_info().name());
    described.set_sign(cache.sign());
    described.set_guild_id(cache.guild_id());
    described.set_guild_name(cache.guild_name());
    described.set_faction(entrant->faction());
    described.set_head_id(cache.open_info().system_head_id());
    // Who wears an idol's head is pictured as that idol.
    const auto* head = ConfigService::Instance().HeadIconCfgList.GetOne(described.head_id());
    described.set_card_id(head && head->BindCardID ? head->BindCardID : OwnCard(player).cid());
    const auto* pictured = ConfigService::Instance().CardCfgList.GetOne(described.card_id());
    if (pictured) described.set_profession(pictured->Profession);
    described.set_fight_power(cache.open_info().fight_power());
    // Both places are taken among all who reached at least the audition, even late in the contest:
    // first over both platforms, then within the entrant's own.
    described.set_total_rank(PlaceIn(Standings(show, kAudition), entrant));
    described.set_faction_rank(PlaceIn(Standings(show, kAudition, entrant->faction()), entrant));
    described.set_challenge_score(entrant->challenge_score());
    described.set_vote_score(entrant->vote_score());
    described.set_team_id(entrant->team());
    described.set_dps_percent(entrant->dps_percent());
    described.set_inspire_times(entrant->record().cheers());
    // Needs the total rank set above. The row is chosen by the phase the entrant reached, not by
    // the one now running, so those who dropped out are still rated by the rows of their last
    // phase.
    const auto* rating = ConfigService::Instance().FactionShowRankingCfgList.Find(
        [&](const auto& row) { return row.Phase == entrant->reached() && described.total_rank() <= row.RankEnd; });
    if (rating) described.set_ranking(rating->Ranking);
    return described;
}

}  // namespace server::show
