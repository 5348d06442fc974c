// The contest between the two platforms: one each day, from midnight, in the parts of FactionShowTimeCfg. It moves in
// beats, at which the made-up players audition, vote, give gifts and fight. Beats that nobody watches are made up for
// when the contest is next asked for.
#pragma once

#include <string>
#include <vector>

#include "config/rows/faction_show.h"
#include "engine/base/random.h"
#include "server/faction_show/show.pb.h"
#include "server/player.h"

namespace server::show {

enum Phase { kAudition = 1, kKnockout, kFinal, kAfter };
enum Part {
    kAuditionPart = 1,
    kGrouping,
    kFirstBattle = 4,
    kLastBattle = 8,
    kRevival,
    kWinnersAdvisor,
    kLosersAdvisor,
    kFinalBattle = 13,
    kBandPart
};
inline constexpr int kFactions[] = {1, 2};
inline constexpr int kTeams = 3;
inline constexpr uint64_t kBeat = 15;  // seconds

// show_clock.cpp
struct PartTimes {
    int part;
    uint64_t start, end;
};
PartTimes PartAt(uint64_t time);
int PhaseOf(int part);
bool IsBattle(int part);
uint64_t EndOfJump(GameServer& server);  // where the clock is going; now, when it just runs
Show& Today(GameServer& server);         // with all that has happened until now

// entrants.cpp
const Velmark::Core::Model::FactionShowParamCfg& Rules();
const Velmark::Core::Model::FactionShowPhaseCfg& RulesOf(int phase);
int FactionOf(Player& player);
Entrant* FindEntrant(Show& show, uint64_t id);
bool IsIn(Show& show, Player& player);  // in the phase that runs
// Who has reached the phase, best first; of both platforms unless one is named.
std::vector<Entrant*> Standings(Show& show, int phase, int faction = 0);
Velmark::FactionShowPacInfo Describe(GameServer& server, Show& show, uint64_t id);  // empty for who hasn't entered

// audition.cpp
void MadeUpAudition(GameServer& server, Show& show, uint64_t time, eng::Random& random);
Velmark::SC_FSHOW_AUDITION_INFO AuditionState(Player& player);

// audience.cpp
ShowViewer& ViewerOf(Player& player);
int AtmosphereOf(const Show& show);
void MadeUpVotes(GameServer& server, Show& show, eng::Random& random);
void MadeUpGift(Show& show, eng::Random& random);

// knockout.cpp
void CheckGroupName(const std::string& name, int mostLetters);  // of a team or the band; refuses blank ones, too
void BeginKnockout(GameServer& server, Show& show);
void FillTeams(GameServer& server, Show& show, bool withRealPlayers);
void DecideMatch(Show& show);
int MatchOf(int part);  // that is fought or comes next, from 1
Velmark::SC_FSHOW_KNOCKOUT_INFO KnockoutState(Player& player);

// battles.cpp
void FightDuels(GameServer& server, Show& show, eng::Random& random);

// final.cpp
void BeginFinal(GameServer& server, Show& show);
void DecideForFinalists(Show& show, bool withRealPlayers);  // what the part asks of them
Velmark::SC_FSHOW_FINAL_INFO FinalState(Player& player);

// band.cpp
void FormBand(GameServer& server, Show& show);

// show_news.cpp
bool Follows(Player& player);  // is playing, and has the level to hear of the contest

// prizes.cpp
void MailPrizes(GameServer& server, Show& show, int phase, int winner = 0);

}  // namespace server::show
