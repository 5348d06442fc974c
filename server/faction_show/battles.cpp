// The live battles: at each beat all who are on stage meet in duels, whose points go to their side.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/clock.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server::show {
namespace {

// Rows of FactionShowReportCfg.
enum Report { kWin = 1, kWinKinds = 3, kRun = 4, kRunEnded, kOwnWin, kOwnLoss, kOwnRun, kOwnEntrance, kCheer };
// A run of three straight wins counts as long; ReportDuel picks other reports from there on, both
// for a run that goes on and for one that has just been broken.
constexpr int kLongRun = 3;

// In the final battle all who reached exactly kFinal are called. In the other battles only the
// team whose number MatchOf gives is called, and since that is at least 1, an entrant without a
// team (0) stays out.
bool IsCalledUp(const Show& show, const Entrant& entrant) {
    if (show.part() == kFinalBattle) return entrant.reached() == kFinal;
    return IsBattle(show.part()) && entrant.team() == MatchOf(show.part());
}

// A second id of 0 means that nobody else is concerned, and the parameter is then left out. The
// first id must belong to a player that can be found, for the result is dereferenced at once.
void SendReport(Player& viewer, int report, uint64_t first, uint64_t second = 0, int count = 0) {
    NTF_FSHOW_REPORT push;
    push.set_report_id(report);
    const auto add = [&](const char* key, const std::string& value) {
        KeyParam& parameter = *push.add_params();
        parameter.set_key(key);
        parameter.set_value(value);
    };
    add("count", std::to_string(count));
    add("first", viewer.server.FindPlayer(first)->Get<PlayerInfo>().open_info().name());
    if (second) add("second", viewer.server.FindPlayer(second)->Get<PlayerInfo>().open_info().name());
    viewer.Send(push);
}

void SendRecord(Player& player, const ShowRecord& record) {
    NTF_FSHOW_BATTLE_SCORE push;
    push.set_total_win(record.wins());
    push.set_total_lose(record.losses());
    push.set_top_co_win(record.longest_run());
    push.set_co_win(record.winning_run());
    push.set_co_lose(record.losing_run());
    push.set_score(record.score());
    player.Send(push);
}

// Collects the ids of the buffs first and then raises the fighters of a local Side, so cheers,
// losing runs and advisors are looked up afresh for each duel.
Side SideOnStage(GameServer& server, const Show& show, const Entrant& entrant) {
    const auto& tables = ConfigService::Instance();
    std::vector<int> buffs;
    if (const auto* cheer = tables.FactionShowInspireCfgList.GetOne(entrant.record().cheers()))
        buffs.push_back(cheer->BuffID);
    // Of all rows whose CoLose the losing run has reached, only the last one counts. With rows for
    // 2 and 4 in that order, a run of 5 matches both and takes the buff of 4.
    const auto comforts = tables.FactionShowCoLoseCfgList.FindAll(
        [&](const auto& row) { return row.CoLose <= entrant.record().losing_run(); });
    if (!comforts.empty()) buffs.push_back(comforts.back()->Buff1ID);
    if (show.part() == kFinalBattle) {
        if (const auto* advisor = tables.FactionShowAdvisorCfgList.GetOne(show.sides(entrant.faction() - 1).advisor()))
            buffs.push_back(advisor->BuffID);
    }
    Side side = SideOf(*server.FindPlayer(entrant.id()));
    for (const auto* buff : tables.GameBuffCfgList.GetList(buffs)) {
        // Types and values are parallel lists; stopping at the shorter one keeps a row of uneven
        // lengths from being read past its end.
        for (size_t index = 0; index < std::min(buff->AttrType.size(), buff->AttrVal.size()); ++index) {
            for (Fighter& fighter : side)
                fighter.Raise(static_cast<Attribute>(buff->AttrType[index]), buff->AttrVal[index]);
        }
    }
    return side;
}

// Made-up players draw lots among themselves, and do better on a platform that has a real player in the phase.
bool FirstWins(GameServer& server, Show& show, const Entrant& first, const Entrant& second, eng::Random& random) {
    // One real player is enough for a full fight with buffs; lots are drawn only when both are
    // made up.
    if (first.is_real() || second.is_real())
        return Fight(SideOnStage(server, show, first), {SideOnStage(server, show, second)}, random.Range(1, INT32_MAX))
            .won;
    constexpr int kLift = 15;  // per cent
    int chance = 50;
    // Each real player still in the phase moves the chance, whether on stage or not. Two on the
    // first entrant's platform and one on the other make 50 + 30 - 15 = 65.
    for (const Entrant& entrant : show.entrants()) {
        if (entrant.is_real() && entrant.reached() >= PhaseOf(show.part()))
            chance += entrant.faction() == first.faction() ? kLift : -kLift;
    }
    return random.Range(0, 100) < chance;
}

// The same points go to three places: the record of the current battles, the challenge score that
// Standings sorts by, and the side or team. BeginFinal clears the record but not the challenge
// score. Outside the final battle the entrant must have a team, as the team number less one is the
// index.
void AddPoints(Show& show, Entrant& entrant, int points) {
    entrant.mutable_record()->set_score(entrant.record().score() + points);
    entrant.set_challenge_score(entrant.challenge_score() + points);
    const auto add = [&](auto* side) { side->set_score(side->score() + points); };
    if (show.part() == kFinalBattle) return add(show.mutable_sides(entrant.faction() - 1));
    add(show.mutable_matches(entrant.team() - 1)->mutable_team(entrant.faction() - 1));
}

// Settles one duel in both records and on both sides. The winner's run is broken off by nothing
// here, while the loser's winning run is lost, so whoever needs that must read it beforehand.
void CountDuel(Show& show, Entrant& winner, Entrant& loser) {
    constexpr int kForWin = 10, kForLoss = 3, kMostForRun = 5;
    ShowRecord& won = *winner.mutable_record();
    // The bonus uses the run as it stood before this win: a first win brings 10, the fourth in a
    // row 10 + 3 = 13, and the sixth and later ones 10 + 5 = 15.
    AddPoints(show, winner, kForWin + std::min(won.winning_run(), kMostForRun));
    won.set_wins(won.wins() + 1);
    won.set_winning_run(won.winning_run() + 1);
    won.set_longest_run(std::max(won.longest_run(), won.winning_run()));
    won.clear_losing_run();
    ShowRecord& lost = *loser.mutable_record();
    AddPoints(show, loser, kForLoss);
    lost.set_losses(lost.losses() + 1);
    lost.set_losing_run(lost.losing_run() + 1);
    lost.clear_winning_run();
}

// Must come after CountDuel, so that the run and the records sent include this duel. The two
// duellists get their own report and record; other viewers get a single report, where the end of a
// long run goes before the winner's own run.
void ReportDuel(GameServer& server, const Entrant& winner, const Entrant& loser, int endedRun) {
    const int run = winner.record().winning_run();
    for (Player* viewer : server.RealPlayers()) {
        if (!Follows(*viewer)) continue;
        const auto send = [&](int report, int count) { SendReport(*viewer, report, winner.id(), loser.id(), count); };
        if (viewer->Id() == winner.id()) {
            send(run >= kLongRun ? kOwnRun : kOwnWin, run);
            SendRecord(*viewer, winner.record());
        } else if (viewer->Id() == loser.id()) {
            send(kOwnLoss, 0);
            SendRecord(*viewer, loser.record());
        } else if (endedRun >= kLongRun) {
            send(kRunEnded, endedRun);
        } else {
            // Ordinary wins take turns through rows 1 to 3: with 7 wins, 7 % 3 = 1 gives row 2.
            send(run >= kLongRun ? kRun : kWin + winner.record().wins() % kWinKinds, run);
        }
    }
}

// Shared gate of the requests that change a record: it refuses outside a battle and refuses those
// not called up. The reference leads into the show, so what is set on it stays.
Entrant& CalledUp(Show& show, Player& player) {
    if (!IsBattle(show.part())) throw Refusal{ErrorCode::EcFshowNoBattle};
    Entrant* entrant = FindEntrant(show, player.Id());
    if (!entrant || !IsCalledUp(show, *entrant)) throw Refusal{ErrorCode::EcFshowNotQulified};
    return *entrant;
}

// FightDuels takes real players only with this flag set. BeginFinal drops it along with the
// record, so finalists have to go on stage again.
void GoOnStage(Player& player, const CS_FSHOW_MATCH&) {
    ShowRecord& record = *CalledUp(Today(player.server), player).mutable_record();
    if (record.on_stage()) throw Refusal{ErrorCode::EcFshowRepeatMatch};
    record.set_on_stage(true);
    SendReport(player, kOwnEntrance, player.Id());
    SC_FSHOW_MATCH reply;
    reply.set_is_matching(1);
    player.Send(reply);
}

// Payment is taken before the count rises, so if Take throws, the cheers stay as they were. The
// new count is also the key of the buff row in SideOnStage.
void Cheer(Player& player, const CS_FSHOW_BUY_BUFF&) {
    ShowRecord& record = *CalledUp(Today(player.server), player).mutable_record();
    if (record.cheers() >= Rules().InspireLimit) throw Refusal{ErrorCode::EcFshowInspireLimit};
    Take(player, CurrencyID::CyDiamond, Rules().InspireDiamond);
    record.set_cheers(record.cheers() + 1);
    SendReport(player, kCheer, player.Id(), 0, record.cheers());
    SC_FSHOW_BUY_BUFF reply;
    reply.set_inspire_times(record.cheers());
    player.Send(reply);
}

// Somebody who takes no part gets an empty record, which is all zeros.
void TellRecord(Player& player, const CS_FSHOW_BATTLE_SCORE&) {
    const Entrant* entrant = FindEntrant(Today(player.server), player.Id());
    SendRecord(player, entrant ? entrant->record() : ShowRecord());
}

void TellScores(Player& player, const CS_FSHOW_MATCH_INFO&) {
    const Show& show = Today(player.server);
    SC_FSHOW_MATCH_INFO reply;
    // The sides exist from BeginFinal on, while the matches of the knockout remain, so the sides
    // have to be asked for first. Before the knockout there are neither, and only the times are
    // filled in.
    if (!show.sides().empty()) {
        reply.set_faction_1_score(show.sides(0).score());
        reply.set_faction_2_score(show.sides(1).score());
    } else if (!show.matches().empty()) {
        reply.set_faction_1_score(show.matches(MatchOf(show.part()) - 1).team(0).score());
        reply.set_faction_2_score(show.matches(MatchOf(show.part()) - 1).team(1).score());
    }
    reply.set_start_time(PartAt(player.server.now).start);
    reply.set_end_time(PartAt(player.server.now).end);
    player.Send(reply);
}

const Answers s_BattleAnswers{&GoOnStage, &Cheer, &TellRecord, &TellScores};

}  // namespace

// Some of the smaller side fight twice.
void FightDuels(GameServer& server, Show& show, eng::Random& random) {
    std::vector<Entrant*> sides[2];
    for (Entrant& entrant : *show.mutable_entrants()) {
        if (IsCalledUp(show, entrant) && (!entrant.is_real() || entrant.record().on_stage()))
            sides[entrant.faction() - 1].push_back(&entrant);
    }
    // Without an opponent no points are given; the check also keeps the remainders below from
    // dividing by zero.
    if (sides[0].empty() || sides[1].empty()) return;
    // Beats that lie a minute or more before EndOfJump are still counted, but nobody is sent a
    // report of them.
    const bool isWatched = show.settled() + kMinute > EndOfJump(server);
    const size_t shift = random.Range(0, static_cast<int>(sides[1].size()));
    // With 3 against 5 and a shift of 2 the pairs are 0-2, 1-3, 2-4, 0-0 and 1-1: all five of the
    // larger side fight once, and two of the smaller fight again.
    for (size_t index = 0; index < std::max(sides[0].size(), sides[1].size()); ++index) {
        Entrant* winner = sides[0][index % sides[0].size()];
        Entrant* loser = sides[1][(index + shift) % sides[1].size()];
        if (!FirstWins(server, show, *winner, *loser, random)) std::swap(winner, loser);
        // Has to be read before CountDuel, which clears the loser's winning run.
        const int endedRun = loser->record().winning_run();
        CountDuel(show, *winner, *loser);
        if (isWatched) ReportDuel(server, *winner, *loser, endedRun);
    }
}

}  // namespace server::show
