// One fight for each who wants to enter, scored by the share of the damage.
#include <algorithm>

#include "config/config_service.h"
#include "proto/game_message.pb.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/clock.h"
#include "server/faction_show/show.h"
#include "server/game_server.h"
#include "server/population.h"

using namespace Velmark;

namespace server::show {
namespace {

const Core::Model::FactionShowStageCfg& AuditionStage(int level) {
    const auto* row = ConfigService::Instance().FactionShowStageCfgList.Find(
        [&](const auto& stage) { return level <= stage.UpperLevel; });
    if (!row) throw Refusal{ErrorCode::EcStageNotFound};
    return *row;
}

Entrant& Enter(Show& show, Player& player, int percent, int score) {
    Entrant& entrant = *show.add_entrants();
    entrant.set_id(player.Id());
    entrant.set_faction(FactionOf(player));
    entrant.set_is_real(!player.IsMadeUp());
    entrant.set_reached(kAudition);
    entrant.set_dps_percent(percent);
    entrant.set_challenge_score(score);
    return entrant;
}

void TellAudition(Player& player, const CS_FSHOW_AUDITION_INFO&) {
    player.Send(AuditionState(player));
}

void Audition(Player& player, const CS_FSHOW_AUDITION_CHALLENGE&) {
    Show& show = Today(player.server);
    if (show.part() != kAuditionPart) throw Refusal{ErrorCode::EcFshowNotAudition};
    if (!FactionOf(player)) throw Refusal{ErrorCode::EcFshowNotQulified};
    if (player.Get<PlayerInfo>().open_info().grade() < Rules().AuditionGradeLimit)
        throw Refusal{ErrorCode::EcFshowGradeLimit};
    if (FindEntrant(show, player.Id())) throw Refusal{ErrorCode::EcFshowRepeatMatch};

    const auto& stage = AuditionStage(LevelOf(player));
    int64_t hitPoints = 0;
    for (const Side& wave : WavesOf(stage.StageID)) {
        for (const Fighter& monster : wave)
            hitPoints += monster[Attribute::Hp];
    }
    const Outcome outcome = FightStage(player, stage.StageID);
    const auto shareOf = [&](int whole) {
        return static_cast<int>(std::min<int64_t>(outcome.damage, hitPoints) * whole / std::max<int64_t>(hitPoints, 1));
    };
    Enter(show, player, shareOf(100), shareOf(stage.Score));
    player.Get<ShowNews>().set_took_part(true);

    SC_FSHOW_AUDITION_CHALLENGE reply;
    *reply.mutable_stage_result() = outcome.result;
    reply.set_damage(outcome.damage);
    reply.set_challenge_score(shareOf(stage.Score));
    player.Send(reply);
}

const Answers s_AuditionAnswers{&TellAudition, &Audition};

}  // namespace

// The first of each platform come right after midnight, the others through the day. The highest grades and levels stay
// away.
void MadeUpAudition(GameServer& server, Show& show, uint64_t time, eng::Random& random) {
    constexpr int kEarly = 6, kEachPlatform = 24, kGrades = 4, kHighestLevel = 46;
    constexpr uint64_t kPause = 50 * kMinute;
    const uint64_t passed = time - TimeOn(show.day());
    if (passed != kBeat && passed % kPause != 0) return;
    const int due = std::min(kEarly + static_cast<int>(passed / kPause), kEachPlatform);
    const auto people = server.MadeUpPlayers();
    const size_t first = random.Range(0, static_cast<int>(people.size()));
    for (const int faction : kFactions) {
        auto missing = due - std::ranges::count(Standings(show, kAudition, faction), false, &Entrant::is_real);
        for (size_t index = 0; index < people.size() && missing > 0; ++index) {
            Player& player = *people[(first + index) % people.size()];
            const Persona persona = PersonaOf(player);
            const int aboveLimit = persona.grade - Rules().AuditionGradeLimit;
            if (persona.faction != faction || aboveLimit < 0 || aboveLimit >= kGrades) continue;
            if (persona.level > kHighestLevel || FindEntrant(show, player.Id())) continue;
            const int perMille = random.Range(250, 650);
            Enter(show, player, perMille / 10, AuditionStage(persona.level).Score * perMille / 1000);
            --missing;
        }
    }
}

SC_FSHOW_AUDITION_INFO AuditionState(Player& player) {
    Show& show = Today(player.server);
    const PartTimes times = PartAt(TimeOn(show.day()));
    SC_FSHOW_AUDITION_INFO state;
    state.set_stage_id(AuditionStage(LevelOf(player)).StageID);
    state.set_is_join(FindEntrant(show, player.Id()) != nullptr);
    state.set_start_time(times.start);
    state.set_end_time(times.end);
    if (state.is_join()) *state.mutable_self_pac_info() = Describe(player.server, show, player.Id());
    return state;
}

}  // namespace server::show
