/*
 * Builds a battle of ten fighters as a stage result message, plays it through the fight model and
 * measures the time of its drawn frames and the growth of the heap over many battles. Gala makes
 * the message, PlayGala drives one battle through to its unloading, and its callers decide what a
 * frame is. The first battle is drawn and timed; the later ones run without drawing, as only
 * memory counts there.
 */
#include "bench/battle.h"

#include <malloc.h>

#include <numeric>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/gfx/drawing.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "engine/scene/node.h"
#include "game/battle/fight_model.h"
#include "proto/common_types.pb.h"
#include "proto/enums.h"
#include "tools/packaged_game.h"

namespace {

constexpr double kBattleFrame = 1.0 / 30;
constexpr int kSide = 5, kEnoughHp = 100'000;

void AddStep(Velmark::WarBattleInfo& wave, ::FIGHTEVENT event) {
    wave.add_instructions()->set_fight_event(static_cast<int>(event));
}

// Appends one action. It is written into the instruction that AddStep has just added, so nothing
// may be appended between the two. Each fighter of the other camp gets a show for the hit and a
// status with the hp left after it.
void AddUltimate(Velmark::WarBattleInfo& wave, const Velmark::WarFighterInfo& actor) {
    AddStep(wave, ::FIGHTEVENT::FeAction);
    Velmark::WarAction& action = *wave.mutable_instructions()->rbegin()->mutable_action();
    action.set_actor(actor.wid());
    action.set_skill_id(actor.ultimate_skill_id());
    for (const Velmark::WarFighterInfo& target : wave.fighters()) {
        if (target.camp() == actor.camp()) continue;
        Velmark::WarShow& show = *action.add_shows();
        show.set_target(target.wid());
        show.set_source(2);
        show.set_show_type(static_cast<int>(target.pos() == 1 ? ::DamageType::DamageCrit : ::DamageType::DamageHit));
        show.set_hp(1234);
        Velmark::WarFighterStatus& status = *action.add_status();
        status.set_who(target.wid());
        // Derived from the actor's number, not summed up: 98,766 after fighter 1 and 87,660 after
        // fighter 10, so nobody runs out of hp.
        status.set_hp(kEnoughHp - 1234 * actor.wid());
    }
}

// Ten stars, of whom each plays the ultimate at all of the other side.
Velmark::StageResult Gala() {
    Velmark::StageResult result;
    result.set_war_result(1);
    Velmark::WarBattleInfo& wave = *result.mutable_war_info()->add_battles();
    for (const int card : {1001, 4001, 5001, 5201, 6001, 2001, 5301, 6102, 7002, 7101}) {
        const auto& row = *Velmark::Core::XProto::ConfigService::Instance().CardCfgList.GetOne(card);
        // Taken before the fighter is added, so it counts from 0. Indices 0 to 4 fill camp 1 and 5
        // to 9 fill camp 2; index 7 becomes wid 8, camp 2, position 3.
        const int index = wave.fighters_size();
        Velmark::WarFighterInfo& fighter = *wave.add_fighters();
        fighter.set_wid(index + 1);
        fighter.set_camp(index / kSide + 1);
        fighter.set_pos(index % kSide + 1);
        fighter.set_card_id(card);
        fighter.set_base_skill_id(row.SkillNormal);
        fighter.set_ultimate_skill_id(row.SkillUltilate[0]);
        fighter.set_hp(kEnoughHp);
        fighter.set_max_hp(kEnoughHp);
    }
    AddStep(wave, ::FIGHTEVENT::FeBattleBegin);
    for (const Velmark::WarFighterInfo& fighter : wave.fighters())
        AddUltimate(wave, fighter);
    AddStep(wave, ::FIGHTEVENT::FeBattleEnd);
    return result;
}

// From the entry until the stage is gone. The frames from the first instruction to the last are of the second kind.
void PlayGala(const std::function<void()>& frame, const std::function<void()>& battleFrame) {
    FightModel& fights = *DataAccess::fightModel;
    const auto runUntil = [](const std::function<void()>& run, const std::function<bool()>& isSo) {
        // The condition is tested before each run, so nothing runs if it holds already. A battle
        // that hangs ends in an error after 99,999 frames instead of blocking the benchmark.
        for (int left = 100'000; !isSo(); run()) {
            if (!--left) throw eng::Error("the battle doesn't get on");
        }
    };
    fights.IsNormalSpeed = false;
    fights.PlayClimbFight(Gala());
    runUntil(frame, [&] { return fights.instructionNum > 0; });
    runUntil(battleFrame, [&] { return fights.battleIndex > 0; });
    runUntil(frame, [] { return eng::Node::FindAnywhere("FightResultUI"); });
    fights.IsFightingStatus = false;
    EventManager::Send(EventConstants::Fight_Unload_Scene);
    runUntil(frame, [&] { return fights.LoadedScene().empty(); });
    for (int i = 0; i < 60; ++i)
        frame();  // what is unused is freed a little later
}

double UsedKilobytes() {
    // Bytes in use in the heap plus those in blocks that are mapped on their own. What malloc
    // keeps after a free isn't counted, unlike in resident memory.
    const auto heap = mallinfo2();
    return static_cast<double>(heap.uordblks + heap.hblkhd) / 1024;
}

}  // namespace

void PlayBattles(int count, const std::function<void()>& frame) {
    for (int i = 0; i < count; ++i)
        PlayGala(frame, frame);
}

std::vector<eng::Figure> MeasureBattle() {
    eng::LogToConsole(false);
    eng::App app({.dataFolder = PACKAGED_DATA, .builtFolder = BUILT_DATA, .headless = true, .byHand = true});
    StartPackagedGame();
    eng::ExpectEveryFrame();
    const auto step = [&] { app.RunFrame(kBattleFrame); };
    const auto draw = [&] {
        step();
        eng::PaintScreen();
    };
    std::vector<double> times;
    // Only the frames between the first instruction and the end of the battle are timed; loading,
    // the result and the unloading are drawn but left out.
    PlayGala(draw, [&] { times.push_back(eng::Quickest(1, draw)); });

    constexpr int kWarmUp = 5, kBattles = 100;
    // What the first battles leave in caches for good must not count as growth, so the reading
    // that is subtracted comes after them.
    PlayBattles(kWarmUp, step);
    const double before = UsedKilobytes();
    PlayBattles(kBattles, step);
    const double grown = UsedKilobytes() - before;
    eng::LogToConsole(true);
    const double mean = std::accumulate(times.begin(), times.end(), 0.0) / static_cast<double>(times.size());
    return {{"battle of ten ultimates at double speed, a frame on average", mean, "ms", 16},
            {"battle of ten ultimates at double speed, the longest frame", std::ranges::max(times), "ms", 33},
            {"memory after 100 more battles, growth", grown, "KB", 512}};
}
