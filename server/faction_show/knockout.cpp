// Three teams of each platform, and the matches between them.
#include <algorithm>

#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"

using namespace Velmark;

namespace server::show {
namespace {

// Sets up and runs the team stage between audition and final. BeginKnockout creates the matches
// with two teams each, raises the best of each platform and gives teams their first captains;
// players then join, leave or rename through requests, and FillTeams places those still without a
// team. DecideMatch later turns the points gathered in battle into a result. Membership is kept
// twice, as the team number on the entrant and as the id in the team, and both must change
// together. The names here are the first ones, by team and then by platform.
constexpr const char* kTeamNames[kTeams][2] = {
    {"追光少年", "午夜电台"}, {"盛夏合唱团", "霓虹舞步"}, {"压轴登场", "安可不停"}};

// Both numbers count from 1, and BeginKnockout must have created the matches.
FShowTeamInfo& TeamOf(Show& show, int team, int faction) {
    return *show.mutable_matches(team - 1)->mutable_team(faction - 1);
}

int RoomIn(const FShowTeamInfo& team) {
    return team.max() - team.teammates_size();
}

// Checks neither for room nor for an earlier team; callers have to. The first to join becomes
// captain.
void JoinTeam(GameServer& server, Show& show, Entrant& entrant, int number) {
    FShowTeamInfo& team = TeamOf(show, number, entrant.faction());
    entrant.set_team(number);
    team.add_teammates(entrant.id());
    if (team.captain_id()) return;
    team.set_captain_id(entrant.id());
    team.set_captain_head_id(server.FindPlayer(entrant.id())->Get<PlayerInfo>().open_info().system_head_id());
}

// IsIn is true only for somebody with an entrant, so the second lookup can be dereferenced.
Entrant& QualifiedEntrant(Show& show, Player& player) {
    if (PhaseOf(show.part()) != kKnockout) throw Refusal{ErrorCode::EcFshowNotKnockout};
    if (!IsIn(show, player)) throw Refusal{ErrorCode::EcFshowNotQulified};
    return *FindEntrant(show, player.Id());
}

template <class Reply>
void AddMatches(const Show& show, Reply& reply) {
    // Before BeginKnockout there are no matches, and the reply goes out without them.
    if (show.matches_size() != kTeams) return;
    *reply.mutable_match1() = show.matches(0);
    *reply.mutable_match2() = show.matches(1);
    *reply.mutable_match3() = show.matches(2);
}

void TellKnockout(Player& player, const CS_FSHOW_KNOCKOUT_INFO&) {
    player.Send(KnockoutState(player));
}

void ChangeTeam(Player& player, const CS_FSHOW_KNOCKOUT_TEAM& request) {
    Show& show = Today(player.server);
    Entrant& entrant = QualifiedEntrant(show, player);
    if (show.part() != kGrouping) throw Refusal{ErrorCode::EcFshowOperNotSupport};
    // Has to stand before TeamOf, which uses the number as an index.
    if (request.which_team() < 1 || request.which_team() > kTeams) throw Refusal{ErrorCode::EcParamError};
    FShowTeamInfo& team = TeamOf(show, request.which_team(), entrant.faction());
    if (request.is_exit()) {
        if (entrant.team() != request.which_team()) throw Refusal{ErrorCode::EcFshowNotJoinTeam};
        // A captain can't leave, so a team that has had a member keeps its captain.
        if (team.captain_id() == entrant.id()) throw Refusal{ErrorCode::EcFshowCaptain};
        // The team number was compared above, and JoinTeam sets it together with the id, so the id
        // is there to be found.
        team.mutable_teammates()->erase(std::ranges::find(team.teammates(), entrant.id()));
        entrant.clear_team();
    } else {
        // Changing takes two requests: leave the old team, then join the new one.
        if (entrant.team()) throw Refusal{ErrorCode::EcFshowAlreadyJoinTeam};
        if (RoomIn(team) <= 0) throw Refusal{ErrorCode::EcFshowTeamFull};
        JoinTeam(player.server, show, entrant, request.which_team());
    }
    SC_FSHOW_KNOCKOUT_TEAM reply;
    reply.set_which_team(request.which_team());
    reply.set_is_exit(request.is_exit());
    AddMatches(show, reply);
    player.Send(reply);
}

// Only the captain may rename, but throughout the knockout phase and not just while teams are
// being formed.
void RenameTeam(Player& player, const CS_FSHOW_KNOCKOUT_RENAME& request) {
    Show& show = Today(player.server);
    const Entrant& entrant = QualifiedEntrant(show, player);
    if (!entrant.team()) throw Refusal{ErrorCode::EcFshowNotJoinTeam};
    FShowTeamInfo& team = TeamOf(show, entrant.team(), entrant.faction());
    if (team.captain_id() != entrant.id()) throw Refusal{ErrorCode::EcFshowNoCaptain};
    constexpr int kMostLetters = 7;
    CheckGroupName(request.name(), kMostLetters);
    team.set_team_name(request.name());
    SC_FSHOW_KNOCKOUT_RENAME reply;
    reply.set_team(entrant.team());
    reply.set_name(request.name());
    player.Send(reply);
}

const Answers s_KnockoutAnswers{&TellKnockout, &ChangeTeam, &RenameTeam};

}  // namespace

void CheckGroupName(const std::string& name, int mostLetters) {
    // Counts letters and not bytes: in UTF-8 the bytes that continue a letter begin with the bits
    // 10 and are passed over. A name of four Chinese characters has 12 bytes but counts as 4.
    // Names that are empty or only spaces are refused.
    const auto beginsLetter = [](char byte) { return (byte & 0xC0) != 0x80; };
    if (name.find_first_not_of(' ') == std::string::npos || std::ranges::count_if(name, beginsLetter) > mostLetters)
        throw Refusal{ErrorCode::EcParamError};
}

void BeginKnockout(GameServer& server, Show& show) {
    const auto& rules = RulesOf(kKnockout);
    const int sizes[kTeams] = {rules.Group1Num, rules.Group2Num, rules.Group3Num};
    for (int number = 1; number <= kTeams; ++number) {
        FShowMatchInfo& match = *show.add_matches();
        match.set_team_id(number);
        for (const int faction : kFactions) {
            FShowTeamInfo& team = *match.add_team();
            team.set_faction(faction);
            team.set_max(sizes[number - 1]);
            team.set_team_name(kTeamNames[number - 1][faction - 1]);
        }
    }
    for (const int faction : kFactions) {
        auto best = Standings(show, kAudition, faction);
        // Admits no more than the three teams of a platform hold together; FillTeams relies on
        // that.
        best.resize(std::min<size_t>(best.size(), sizes[0] + sizes[1] + sizes[2]));
        // The last team is left for a real player to lead.
        const int captains = std::ranges::any_of(best, &Entrant::is_real) ? kTeams - 1 : kTeams;
        int led = 0;
        for (Entrant* entrant : best) {
            entrant->set_reached(kKnockout);
            // Goes from the best down, so the strongest made-up entrants lead teams 1, 2 and,
            // without a real player, 3. The rest wait for FillTeams.
            if (!entrant->is_real() && led < captains) JoinTeam(server, show, *entrant, ++led);
        }
    }
    // Mailed after the raise, so those who qualified take places ahead of those who didn't.
    MailPrizes(server, show, kAudition);
}

// Places the teamless from the best down; real players are passed over unless withRealPlayers is
// set, which leaves them time to choose.
void FillTeams(GameServer& server, Show& show, bool withRealPlayers) {
    for (Entrant* entrant : Standings(show, kKnockout)) {
        if (entrant->team() || (entrant->is_real() && !withRealPlayers)) continue;
        int emptiest = 1;
        for (int number = 2; number <= kTeams; ++number) {
            // Only more room wins, so a tie goes to the lower number: rooms of 2, 4 and 4 give
            // team 2, and the next entrant of that platform goes to team 3. As long as someone is
            // teamless, the emptiest team has room.
            if (RoomIn(TeamOf(show, number, entrant->faction())) > RoomIn(TeamOf(show, emptiest, entrant->faction())))
                emptiest = number;
        }
        JoinTeam(server, show, *entrant, emptiest);
    }
}

// Must run while the show is still in a part of that match, as the part selects it. A draw is
// stored as 3, which BeginFinal counts for neither platform.
void DecideMatch(Show& show) {
    constexpr int kDraw = 3;
    FShowMatchInfo& match = *show.mutable_matches(MatchOf(show.part()) - 1);
    const int lead = match.team(0).score() - match.team(1).score();
    match.set_win_faction(lead > 0 ? 1 : lead < 0 ? 2 : kDraw);
}

int MatchOf(int part) {
    // Two parts in a row share a match: 3 and 4 give 1, 5 and 6 give 2, 7 and 8 give 3. Parts
    // outside are held to the nearest match, so the result less one is a valid index.
    return std::clamp((part - 1) / 2, 1, kTeams);
}

SC_FSHOW_KNOCKOUT_INFO KnockoutState(Player& player) {
    Show& show = Today(player.server);
    SC_FSHOW_KNOCKOUT_INFO state;
    if (const Entrant* entrant = FindEntrant(show, player.Id())) {
        state.set_cur_team(entrant->team());
        state.set_can_join(entrant->reached() >= kKnockout);
        state.set_is_matching(entrant->record().on_stage());
    }
    state.set_atmos(show.knockout_atmosphere());
    state.set_atmos_rewarded(ViewerOf(player).knockout_boxes());
    AddMatches(show, state);
    return state;
}

}  // namespace server::show
