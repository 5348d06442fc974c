// Votes, gifts, and the boxes that the atmosphere opens.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"
#include "server/items/items.h"
#include "server/population.h"
#include "server/shop/activity/activity.h"

using namespace Velmark;

namespace server::show {
namespace {

void Support(Entrant& entrant, uint64_t supporter, int score) {
    entrant.set_vote_score(entrant.vote_score() + score);
    for (ShowSupport& support : *entrant.mutable_supporters()) {
        if (support.player_id() == supporter) return support.set_score(support.score() + score);
    }
    ShowSupport& support = *entrant.add_supporters();
    support.set_player_id(supporter);
    support.set_score(score);
}

void WarmUp(Show& show, int atmosphere) {
    if (PhaseOf(show.part()) == kKnockout) show.set_knockout_atmosphere(show.knockout_atmosphere() + atmosphere);
    if (PhaseOf(show.part()) == kFinal) show.set_final_atmosphere(show.final_atmosphere() + atmosphere);
}

Entrant& Supportable(Show& show, uint64_t id) {
    if (show.part() == kBandPart) throw Refusal{ErrorCode::EcFshowNotVote};
    Entrant* entrant = FindEntrant(show, id);
    if (!entrant || entrant->reached() < PhaseOf(show.part())) throw Refusal{ErrorCode::EcFshowNotQulified};
    return *entrant;
}

// It counts by the voter's grade, and once for each entrant.
void CastMadeUpVote(Entrant& entrant, Player& voter) {
    const auto* grade = ConfigService::Instance().FactionShowGradeCfgList.GetOne(PersonaOf(voter).grade);
    if (!grade || voter.Id() == entrant.id()) return;
    if (std::ranges::count(entrant.supporters(), voter.Id(), &ShowSupport::player_id)) return;
    Support(entrant, voter.Id(), grade->Score);
}

void Vote(Player& player, const CS_FSHOW_VOTE& request) {
    Show& show = Today(player.server);
    Entrant& entrant = Supportable(show, request.player_id());
    PlayerFactionShowInfo& votes = *ViewerOf(player).mutable_votes();
    const auto* grade =
        ConfigService::Instance().FactionShowGradeCfgList.GetOne(player.Get<PlayerInfo>().open_info().grade());
    if (std::ranges::count(votes.vote_players(), entrant.id())) throw Refusal{ErrorCode::EcFshowVoted};
    if (!grade || votes.vote_times() >= grade->TicketCount) throw Refusal{ErrorCode::EcFshowVoteLimit};
    if (ActivityOf(player) < Rules().VoteCondition) throw Refusal{ErrorCode::EcFshowLivenessLimit};
    votes.set_vote_times(votes.vote_times() + 1);
    votes.add_vote_players(entrant.id());
    Support(entrant, player.Id(), grade->Score);
    player.Get<ShowNews>().set_took_part(true);
    const Items thanks = Drop(player, grade->Reward);
    Give(player, thanks);

    SC_FSHOW_VOTE reply;
    reply.mutable_items()->Add(thanks.begin(), thanks.end());
    reply.set_score(grade->Score);
    reply.set_vote_times(votes.vote_times());
    *reply.mutable_pac_info() = Describe(player.server, show, entrant.id());
    player.Send(reply);
}

void GiveGift(Player& player, const CS_FSHOW_GIFT& request) {
    Show& show = Today(player.server);
    Entrant& entrant = Supportable(show, request.player_id());
    PlayerFactionShowInfo& own = *ViewerOf(player).mutable_votes();
    const auto* gift = ConfigService::Instance().FactionShowGiftCfgList.GetOne(request.gift_id());
    if (!gift) throw Refusal{ErrorCode::EcParamError};
    if (!gift->ItemID) {
        if (own.gift_times() <= 0) throw Refusal{ErrorCode::EcFshowFreeGiftLimit};
        own.set_gift_times(own.gift_times() - 1);
        if (!own.gift_recover_ts()) own.set_gift_recover_ts(player.server.now + Rules().GiftFreeRecover);
    } else if (request.use_diamond()) {
        Take(player, CurrencyID::CyDiamond, gift->Diamond);
    } else {
        Take(player, gift->ItemID, 1);
    }
    Support(entrant, player.Id(), gift->Score);
    WarmUp(show, gift->Atmosphere);

    SC_FSHOW_GIFT reply;
    reply.set_gift_id(gift->GiftID);
    reply.set_free_gift_times(own.gift_times());
    reply.set_free_gift_recover_ts(own.gift_recover_ts());
    reply.set_atmos(AtmosphereOf(show));
    *reply.mutable_pac_info() = Describe(player.server, show, entrant.id());
    player.Send(reply);
    if (!gift->ItemID) player.At(own.gift_recover_ts(), CS_FSHOW_PLAYER_INFO());
}

void TellOwnVotes(Player& player, const CS_FSHOW_PLAYER_INFO&) {
    SC_FSHOW_PLAYER_INFO reply;
    *reply.mutable_player_fshow_info() = ViewerOf(player).votes();
    player.Send(reply);
    if (const uint64_t next = reply.player_fshow_info().gift_recover_ts()) player.At(next, CS_FSHOW_PLAYER_INFO());
}

void TellSupporters(Player& player, const CS_FSHOW_VOTEGIFT_LIST& request) {
    SC_FSHOW_VOTEGIFT_LIST reply;
    reply.set_player_id(request.player_id());
    const Entrant* entrant = FindEntrant(Today(player.server), request.player_id());
    if (!entrant) return player.Send(reply);
    std::vector<ShowSupport> supporters(entrant->supporters().begin(), entrant->supporters().end());
    std::ranges::stable_sort(supporters, std::greater(), &ShowSupport::score);
    for (const ShowSupport& support : supporters) {
        const PlayerOpenInfo& profile = player.server.FindPlayer(support.player_id())->Get<PlayerInfo>().open_info();
        VoteGiftInfo& listed = *reply.add_vg_info();
        listed.set_reciever(entrant->id());
        listed.set_player_id(support.player_id());
        listed.set_name(profile.name());
        listed.set_faction(profile.faction());
        listed.set_grade(profile.grade());
        listed.set_vg_score(support.score());
    }
    player.Send(reply);
}

void OpenAtmosphereBox(Player& player, const CS_FSHOW_ATMOSPHERE_REWARD& request) {
    const Show& show = Today(player.server);
    const int phase = PhaseOf(show.part());
    const auto& rules = RulesOf(phase);
    const size_t box = static_cast<size_t>(request.reward_index()) - 1;
    if (box >= rules.CheerVal.size() || box >= rules.CheerRewards.size() || AtmosphereOf(show) < rules.CheerVal[box])
        throw Refusal{ErrorCode::EcFshowCantRewarded};
    ShowViewer& viewer = ViewerOf(player);
    const int before = phase == kKnockout ? viewer.knockout_boxes() : viewer.final_boxes();
    const int opened = before | 1 << box;
    if (opened == before) throw Refusal{ErrorCode::EcFshowRewarded};
    phase == kKnockout ? viewer.set_knockout_boxes(opened) : viewer.set_final_boxes(opened);
    Reward(player, FuncType::Fshow, Drop(player, rules.CheerRewards[box]));

    SC_FSHOW_ATMOSPHERE_REWARD reply;
    reply.set_atoms_status(opened);
    player.Send(reply);
}

const Answers s_AudienceAnswers{&Vote, &GiveGift, &TellOwnVotes, &TellSupporters, &OpenAtmosphereBox};

}  // namespace

ShowViewer& ViewerOf(Player& player) {
    ShowViewer& viewer = player.Get<ShowViewer>();
    if (viewer.day() != DayOf(player.server.now)) {
        viewer.Clear();
        viewer.set_day(DayOf(player.server.now));
        viewer.mutable_votes()->set_gift_times(Rules().GiftFreeLimit);
    }
    PlayerFactionShowInfo& own = *viewer.mutable_votes();
    while (own.gift_recover_ts() && own.gift_recover_ts() <= player.server.now) {
        own.set_gift_times(own.gift_times() + 1);
        const bool isFull = own.gift_times() >= Rules().GiftFreeLimit;
        own.set_gift_recover_ts(isFull ? 0 : own.gift_recover_ts() + Rules().GiftFreeRecover);
    }
    return viewer;
}

int AtmosphereOf(const Show& show) {
    return PhaseOf(show.part()) == kKnockout ? show.knockout_atmosphere() : show.final_atmosphere();
}

// A real player's first votes come one a beat, so that nobody waits long for supporters.
void MadeUpVotes(GameServer& server, Show& show, eng::Random& random) {
    constexpr int kFirstVotes = 5, kBeatsBetweenVotes = 600;  // for one entrant
    for (Entrant& entrant : *show.mutable_entrants()) {
        if (entrant.reached() < PhaseOf(show.part())) continue;
        const bool isNewcomer = entrant.is_real() && entrant.supporters_size() < kFirstVotes;
        if (!isNewcomer && random.Range(0, kBeatsBetweenVotes) != 0) continue;
        CastMadeUpVote(entrant, *server.FindPlayer(kFirstMadeUp + random.Range(0, static_cast<int>(kMadeUpCount))));
    }
}

// Each entrant has a few faithful supporters.
void MadeUpGift(Show& show, eng::Random& random) {
    constexpr int kFaithful = 8, kStride = 29;
    WarmUp(show, random.Range(10, 50));
    if (show.entrants().empty()) return;
    Entrant& entrant = *show.mutable_entrants(random.Range(0, show.entrants_size()));
    if (entrant.reached() < PhaseOf(show.part())) return;
    const uint64_t supporter = kFirstMadeUp + (entrant.id() + random.Range(0, kFaithful) * kStride) % kMadeUpCount;
    Support(entrant, supporter, random.Range(2, 10));
}

}  // namespace server::show
