// Before the final: each platform's finalist revives teammates and invites an advisor.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server::show {
namespace {

// Prepares and runs the choices made before the final battle. BeginFinal settles the knockout,
// opens one side for each platform and names its best entrant as finalist; after that the
// finalist's requests, or DecideForFinalists in their place, fill in the revived teammates and the
// advisor. Both ways go through Revive, IsTurnToInvite and IsInvited, so the same limits hold for
// them. Revivable lists, best first, those of a platform who stopped at the knockout, and shrinks
// as Revive raises them. A side is found by faction less one.
std::vector<Entrant*> Revivable(Show& show, int faction) {
    auto entrants = Standings(show, kKnockout, faction);
    std::erase_if(entrants, [](const Entrant* entrant) { return entrant->reached() != kKnockout; });
    return entrants;
}

int RevivalsOf(const Show& show, int faction) {
    return faction == show.knockout_winner() ? Rules().WinFactionRevive : Rules().LoseFactionRevive;
}

// Raising the entrant both calls them up for the final battle and takes them off the Revivable
// list.
void Revive(Show& show, Entrant& entrant) {
    entrant.set_reached(kFinal);
    show.mutable_sides(entrant.faction() - 1)->add_revived(entrant.id());
}

// Each platform invites in a part of its own, which depends on who won the knockout.
bool IsTurnToInvite(const Show& show, int faction) {
    return show.part() == (faction == show.knockout_winner() ? kWinnersAdvisor : kLosersAdvisor);
}

// Looks through both sides, since an advisor can serve only one of them.
bool IsInvited(const Show& show, int advisor) {
    return std::ranges::count(show.sides(), advisor, &FinalSide::advisor) > 0;
}

// Refuses all but the two finalists, and refuses them too outside the final phase.
FinalSide& SideLedBy(Show& show, Player& player) {
    if (PhaseOf(show.part()) != kFinal) throw Refusal{ErrorCode::EcFshowNotFinal};
    for (FinalSide& side : *show.mutable_sides()) {
        if (side.finalist() == player.Id()) return side;
    }
    throw Refusal{ErrorCode::EcFshowNotQulified};
}

void TellFinal(Player& player, const CS_FSHOW_FINAL_INFO&) {
    player.Send(FinalState(player));
}

void TellRevivable(Player& player, const CS_FSHOW_FINAL_REVIVE_LIST&) {
    Show& show = Today(player.server);
    // Called only for its refusal; the side itself isn't needed.
    SideLedBy(show, player);
    SC_FSHOW_FINAL_REVIVE_LIST reply;
    for (const Entrant* entrant : Revivable(show, FactionOf(player)))
        *reply.add_revives() = Describe(player.server, show, entrant->id());
    player.Send(reply);
}

void ReviveTeammates(Player& player, const CS_FSHOW_FINAL_REVIVE& request) {
    Show& show = Today(player.server);
    const FinalSide& side = SideLedBy(show, player);
    // Teammates are revived in a single request: once the side has one, a further request is
    // refused, even if the first named fewer than allowed.
    if (show.part() != kRevival || !side.revived().empty()) throw Refusal{ErrorCode::FcFshowReviveLimit};
    if (request.player_id_size() > RevivalsOf(show, FactionOf(player))) throw Refusal{ErrorCode::FcFshowReviveMore};
    SC_FSHOW_FINAL_REVIVE reply;
    // An unknown id gives a null entrant, which is not in the list and so is refused before it is
    // dereferenced. The list is taken anew for each id because Revive has just changed it.
    for (const uint64_t id : request.player_id()) {
        Entrant* entrant = FindEntrant(show, id);
        if (!std::ranges::count(Revivable(show, FactionOf(player)), entrant))
            throw Refusal{ErrorCode::EcFshowNotQulified};
        Revive(show, *entrant);
        *reply.add_revives() = Describe(player.server, show, id);
    }
    player.Send(reply);
}

void InviteAdvisor(Player& player, const CS_FSHOW_FINAL_CHOOSE_ADVISOR& request) {
    Show& show = Today(player.server);
    FinalSide& side = SideLedBy(show, player);
    // An advisor of 0 means none yet; a choice once made can't be changed.
    if (side.advisor()) throw Refusal{ErrorCode::EcFshowAlreadyAdvisor};
    if (!IsTurnToInvite(show, FactionOf(player))) throw Refusal{ErrorCode::EcFshowAdvisorNotNow};
    if (!ConfigService::Instance().FactionShowAdvisorCfgList.GetOne(request.advisor_id()))
        throw Refusal{ErrorCode::EcParamError};
    if (IsInvited(show, request.advisor_id())) throw Refusal{ErrorCode::EcFshowAdvisorPicked};
    side.set_advisor(request.advisor_id());
    SC_FSHOW_FINAL_CHOOSE_ADVISOR reply;
    reply.set_advisor_id(side.advisor());
    player.Send(reply);
}

const Answers s_FinalAnswers{&TellFinal, &TellRevivable, &ReviveTeammates, &InviteAdvisor};

}  // namespace

// More matches win the knockout, and else more points.
void BeginFinal(GameServer& server, Show& show) {
    std::pair<int, int> lead;
    for (const FShowMatchInfo& match : show.matches()) {
        // Adds 1 for a match won by the first platform, takes 1 off for the second, and leaves the
        // lead alone on a draw.
        lead.first += (match.win_faction() == 1) - (match.win_faction() == 2);
        lead.second += match.team(0).score() - match.team(1).score();
    }
    // Pairs compare by matches first. One win each and a draw, with points of +40, -55 and 0, give
    // (0, -15), so the second platform wins; a full tie goes to the first.
    show.set_knockout_winner(lead >= std::pair(0, 0) ? 1 : 2);
    // Must come before finalists are raised: Standings puts those who got further in front, which
    // would change the places the prizes go by.
    MailPrizes(server, show, kKnockout, show.knockout_winner());

    for (const int faction : kFactions) {
        auto best = Standings(show, kKnockout, faction);
        best.resize(std::min<size_t>(best.size(), RulesOf(kFinal).Group1Num));
        // Sides are added in the order of kFactions, on which the index by faction less one
        // relies. A platform without entrants gets finalist 0.
        show.add_sides()->set_finalist(best.empty() ? 0 : best[0]->id());
        for (Entrant* entrant : best)
            entrant->set_reached(kFinal);
    }
    // Runs, cheers and the stage flag of the knockout don't carry over into the final; the
    // challenge score lies outside the record and stays.
    for (Entrant& entrant : *show.mutable_entrants())
        entrant.clear_record();
}

// Chooses for made-up finalists, and for real ones too if withRealPlayers is set. Choices already
// made are left alone, so it may be called repeatedly in the same part.
void DecideForFinalists(Show& show, bool withRealPlayers) {
    if (PhaseOf(show.part()) != kFinal) return;
    for (const int faction : kFactions) {
        FinalSide& side = *show.mutable_sides(faction - 1);
        const Entrant* finalist = FindEntrant(show, side.finalist());
        if (!finalist || (finalist->is_real() && !withRealPlayers)) continue;
        if (show.part() == kRevival && side.revived().empty()) {
            // The list is best first and was taken before the loop, so with 2 revivals allowed and
            // 5 on it, the first two return.
            for (Entrant* entrant : Revivable(show, faction)) {
                if (side.revived_size() < RevivalsOf(show, faction)) Revive(show, *entrant);
            }
        }
        if (!IsTurnToInvite(show, faction) || side.advisor()) continue;
        const auto free = ConfigService::Instance().FactionShowAdvisorCfgList.FindAll(
            [&](const auto& row) { return !IsInvited(show, row.Advisor); });
        // The finalist's id picks the advisor without chance: id 10007 with 4 free gives 10007 % 4
        // = 3, the fourth of them.
        if (!free.empty()) side.set_advisor(free[side.finalist() % free.size()]->Advisor);
    }
}

SC_FSHOW_FINAL_INFO FinalState(Player& player) {
    Show& show = Today(player.server);
    SC_FSHOW_FINAL_INFO state;
    state.set_winner_faction(show.knockout_winner());
    if (const Entrant* entrant = FindEntrant(show, player.Id())) {
        state.set_can_join(entrant->reached() == kFinal);
        state.set_is_matching(entrant->record().on_stage());
    }
    state.set_atmos(show.final_atmosphere());
    state.set_atmos_rewarded(ViewerOf(player).final_boxes());
    for (const FinalSide& side : show.sides()) {
        FinalFactionInfo& described = *state.add_faction_final();
        // The size already counts the entry just added, so the sides get the numbers 1 and 2.
        described.set_faction(state.faction_final_size());
        described.set_faction_advisor(side.advisor());
        *described.mutable_faction_pc() = Describe(player.server, show, side.finalist());
        for (const uint64_t id : side.revived())
            *described.add_faction_revives() = Describe(player.server, show, id);
        // The number of those who can be revived is told only while the revival is on.
        if (show.part() == kRevival)
            described.set_revivable_num(static_cast<int>(Revivable(show, described.faction()).size()));
    }
    return state;
}

}  // namespace server::show
