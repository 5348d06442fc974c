// How the contest follows the clock.
#include <algorithm>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "server/clock.h"
#include "server/commands.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"
#include "server/world.pb.h"

namespace server::show {
namespace {

void BeginShow(Show& show, int day) {
    // Days without a contest count too: if number 3 was held on day 10 and the next call comes on
    // day 12, that contest is number 3 + 12 - 10 = 5. Both old values must be read before Clear()
    // wipes them.
    const int number = show.day() ? show.number() + day - show.day() : 1;
    show.Clear();
    show.set_day(day);
    show.set_number(number);
    show.set_part(kAuditionPart);
    show.set_settled(TimeOn(day));
}

// What belongs to the ended part is settled while show.part() still has its old value; only then
// does the part move on and the new one get set up. Parts that are passed within a single beat go
// through all of this as well.
void EnterNextPart(GameServer& server, Show& show) {
    const int ended = show.part();
    DecideForFinalists(show, /*withRealPlayers=*/true);
    if (ended == kGrouping) FillTeams(server, show, /*withRealPlayers=*/true);
    if (IsBattle(ended) && ended != kFinalBattle) DecideMatch(show);
    for (Entrant& entrant : *show.mutable_entrants()) {
        if (entrant.has_record()) entrant.mutable_record()->clear_on_stage();
    }

    show.set_part(ended + 1);
    if (show.part() == kGrouping) BeginKnockout(server, show);
    if (show.part() == kRevival) BeginFinal(server, show);
    if (show.part() == kBandPart) FormBand(server, show);
    DecideForFinalists(show, /*withRealPlayers=*/false);
}

void Beat(GameServer& server, Show& show, uint64_t time) {
    // The beat's own time is the seed, so the draws don't depend on when the contest is asked for.
    eng::Random random(time);
    const PartTimes now = PartAt(time);
    // Duels come before the parts move on: for a beat right at the end of a battle, PartAt already
    // names the next part, while show.part() is still the battle.
    if (IsBattle(show.part())) FightDuels(server, show, random);
    while (show.part() < now.part)
        EnterNextPart(server, show);
    if (now.part == kAuditionPart) MadeUpAudition(server, show, time, random);
    // In a part of 900 seconds this holds from second 600 on, as 300 * 3 <= 900.
    const bool isLastThird = (now.end - time) * 3 <= now.end - now.start;
    if (now.part == kGrouping && isLastThird) FillTeams(server, show, /*withRealPlayers=*/false);
    if (now.part == kBandPart) return;
    MadeUpVotes(server, show, random);
    MadeUpGift(show, random);
}

// Clients hear of each new part, and of each duel that isn't jumped over.
uint64_t NextNews(GameServer& server, uint64_t after) {
    const PartTimes now = PartAt(after);
    if (!IsBattle(now.part) || now.end < EndOfJump(server)) return now.end;
    // The next beat strictly after the given time: 30 gives 45.
    return (after / kBeat + 1) * kBeat;
}

void MoveOn(GameServer& server) {
    Today(server);
}

std::string NextPart(Player& player, Words&) {
    const uint64_t end = PartAt(player.server.now).end;
    player.server.Advance(end - player.server.now);
    return eng::Format("选秀季进入第{}个环节", PartAt(end).part);
}

const Schedule s_ShowSchedule(&NextNews, &MoveOn);
const Command s_NextPart("nextpart", &NextPart);

}  // namespace

PartTimes PartAt(uint64_t time) {
    PartTimes times{kAuditionPart, TimeOn(DayOf(time)), 0};
    for (const auto& row : ConfigService::Instance().FactionShowTimeCfgsList) {
        times.part = row.PhasePart;
        times.end = times.start + row.Duration;
        if (time < times.end) return times;
        // The band part keeps its start, so once its duration is over it is still the running
        // part, now until midnight.
        if (row.PhasePart != kBandPart) times.start = times.end;
    }
    times.end = TimeOn(DayOf(time) + 1);
    return times;
}

int PhaseOf(int part) {
    return part < kGrouping ? kAudition : part < kRevival ? kKnockout : part < kBandPart ? kFinal : kAfter;
}

bool IsBattle(int part) {
    return part == kFinalBattle || (part >= kFirstBattle && part <= kLastBattle && part % 2 == 0);
}

uint64_t EndOfJump(GameServer& server) {
    const Clock& clock = server.Get<Clock>();
    return std::max(server.now, clock.settled() + clock.jump());
}

Show& Today(GameServer& server) {
    Show& show = server.Get<Show>();
    if (show.day() != DayOf(server.now)) BeginShow(show, DayOf(server.now));
    // With settled at 100 and now at 140, beats are played at 115 and 130; the last 10 seconds
    // wait for a later call.
    while (show.part() != kBandPart && show.settled() + kBeat <= server.now) {
        show.set_settled(show.settled() + kBeat);
        Beat(server, show, show.settled());
    }
    return show;
}

}  // namespace server::show
