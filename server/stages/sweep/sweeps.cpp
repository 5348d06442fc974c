// Sweeps: stages that are won once in their order, and then give their drops for a free time, a ticket or money.
#include "server/stages/sweep/sweeps.pb.h"

#include "config/config_service.h"
#include "core/texts.h"
#include "server/answers.h"
#include "server/battle/simulator.h"
#include "server/cards/cards.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/greeting.h"
#include "server/items/items.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

using Core::Model::SweepStageCfg;

const SweepStageCfg& SweepStage(int id) {
    const auto* row = ConfigService::Instance().SweepStageCfgList.GetOne(id);
    if (!row) throw Refusal{ErrorCode::EcStageNotFound};
    return *row;
}

void RecoverFreeTimes(Player& player, PlayerSweepInfo& info) {
    const ConfigService& tables = ConfigService::Instance();
    int most = 0;
    for (const auto& row : tables.SweepChallengeCfgList) {
        // The last row that fits wins, so the rows have to rise by level. With rows for levels 1,
        // 10 and 20, a player of level 12 gets the one for 10.
        if (row.Level <= OwnCard(player).level()) most = row.MaxChallengeTimes;
    }
    // Until the first chapter opens, the free times are kept full. RefreshSweeps calls this before
    // OpenChapter, so the player starts that chapter with all of them.
    if (info.cur_sweep_main_stage_id() == 0) info.set_free_challenge_times(most);
    if (info.recovery_ts() > player.server.now) return;

    // A recovery_ts of 0 means that nothing is recovering, so nothing is added. If the most is 5,
    // a wait that has run out turns 3 into 4 and starts the next; that one makes it 5 and leaves
    // 0.
    if (info.recovery_ts()) info.set_free_challenge_times(info.free_challenge_times() + 1);
    const auto* rules = tables.SweepConfCfgList.GetOne(1);
    // Without rules the count is taken as full, which stops the recovery and keeps the lines below
    // from reading a null row.
    const bool isFull = !rules || info.free_challenge_times() >= most;
    info.set_recovery_ts(isFull ? 0 : player.server.now + static_cast<uint64_t>(rules->Recovery));
    // The message comes back to RecoverSweep, whose push refreshes the times and starts the next
    // wait if one is needed.
    if (!isFull) player.At(info.recovery_ts(), SweepRecovery());
}

// The chapter of the next stage opens with its level.
void OpenChapter(Player& player, PlayerSweepInfo& info) {
    const ConfigService& tables = ConfigService::Instance();
    // Stage ids have to follow one another from 1 without gaps. After the last stage there is no
    // next row and the chapter stays as it is.
    const auto* next = tables.SweepStageCfgList.GetOne(info.finish_sweep_stage_id() + 1);
    const auto* chapter = next ? tables.SweepMainCfgList.GetOne(next->SweepMainStage) : nullptr;
    if (chapter && (next->Id == 1 || OwnCard(player).level() >= chapter->RequireLevel))
        info.set_cur_sweep_main_stage_id(chapter->Id);
}

// Whether anything has changed.
bool RefreshSweeps(Player& player) {
    PlayerSweepInfo& info = player.Get<PlayerSweepInfo>();
    // Comparing the serialized state before and after spares both steps from reporting their own
    // changes.
    const std::string before = info.SerializeAsString();
    RecoverFreeTimes(player, info);
    OpenChapter(player, info);
    return info.SerializeAsString() != before;
}

void PushSweeps(Player& player) {
    RefreshSweeps(player);
    NTF_SWEEP_INFO push;
    *push.mutable_sweep_info() = player.Get<PlayerSweepInfo>();
    player.Send(push);
}

const Greeting s_SweepGreeting(71, &PushSweeps);
const AfterChanges s_SweepWatch([](Player& player) {
    if (RefreshSweeps(player)) PushSweeps(player);
});
// The plus turns the lambda into a plain function pointer. Clearing the counts gives every stage
// its full number of special drops again.
const Schedule s_SpecialDropsAnew = Schedule::EachDay(+[](Player& player) { player.Get<SpecialDropsToday>().Clear(); });

void RecoverSweep(Player& player, const SweepRecovery&) {
    PushSweeps(player);
}

int SpecialDropsLeft(Player& player, const SweepStageCfg& stage) {
    const auto& given = player.Get<SpecialDropsToday>().by_stage();
    const auto found = given.find(stage.Id);
    return stage.MaxSpecailDropCnt - (found == given.end() ? 0 : found->second);
}

bool IsSpecialOpen(Player& player, const SweepStageCfg& stage) {
    const std::string time = stage.SpecialTime.Get(0);  // "18:30"
    const size_t colon = time.find(':');
    // A time without a colon means that the stage has no special drops to open.
    if (colon == std::string::npos || SpecialDropsLeft(player, stage) <= 0) return false;
    const uint64_t now = player.server.now;
    const uint64_t start = TimeOn(DayOf(now), ParseNumber<int>(time.substr(0, colon)).value_or(0),
                                  ParseNumber<int>(time.substr(colon + 1, 2)).value_or(0));
    // Both ends belong to the window: "18:30" with a SpecialDuration of 60 is open from 18:30 up
    // to and including 19:30.
    return start <= now && now <= start + static_cast<uint64_t>(stage.SpecialDuration) * kMinute;
}

void TellSweepStages(Player& player, const CS_GET_SWEEP_STAGE_INFO& request) {
    const int finished = player.Get<PlayerSweepInfo>().finish_sweep_stage_id();
    SC_GET_SWEEP_STAGE_INFO reply;
    // One unknown id refuses the whole request, as SweepStage throws.
    for (const int id : request.sweep_id()) {
        SweepStageInfo& info = *reply.add_stage_info();
        info.set_sweep_id(id);
        info.set_is_challengeable(id == finished + 1);
        info.set_is_sweepable(id <= finished);
        info.set_is_special_open(IsSpecialOpen(player, SweepStage(id)));
        info.set_special_drop_times(SpecialDropsLeft(player, SweepStage(id)));
    }
    player.Send(reply);
}

void ChallengeSweepStage(Player& player, const CS_SWEEP_CHALLENGE_STAGE& request) {
    const SweepStageCfg& stage = SweepStage(request.sweep_id());
    PlayerSweepInfo& info = player.Get<PlayerSweepInfo>();
    // Just the stage after the last finished one can be fought: with 7 finished, 7 is refused as
    // done and 9 as too early.
    if (stage.Id <= info.finish_sweep_stage_id()) throw Refusal{ErrorCode::EcStageFinish};
    if (stage.Id > info.finish_sweep_stage_id() + 1) throw Refusal{ErrorCode::EcMainStageNeedPrevStage};
    const auto* chapter = ConfigService::Instance().SweepMainCfgList.GetOne(stage.SweepMainStage);
    if (!chapter || OwnCard(player).level() < chapter->RequireLevel) throw Refusal{ErrorCode::EcLevelLimit};

    Outcome outcome = FightStage(player, stage.StageID);
    if (outcome.won) {
        CountForTask(player, DailyTaskConditionType::DailyTaskCondFinishSweep);
        // Has to be set before PushSweeps, whose OpenChapter looks for the stage after this one.
        // It also makes the first drop a single one, since the stage can't be challenged again.
        info.set_finish_sweep_stage_id(stage.Id);
        Items drops = Drop(player, stage.FirstDropID);
        drops.push_back(Thing(ThingType::Currency, static_cast<int>(CurrencyID::CydExp), stage.Exp));
        Give(player, drops);
        outcome.List(drops);
        PushSweeps(player);
    }
    SC_SWEEP_CHALLENGE_STAGE reply;
    *reply.mutable_stage_result() = std::move(outcome.result);
    player.Send(reply);
}

void Sweep(Player& player, const CS_SWEEP_STAGE& request) {
    const SweepStageCfg& stage = SweepStage(request.sweep_id());
    PlayerSweepInfo& info = player.Get<PlayerSweepInfo>();
    if (stage.Id > info.finish_sweep_stage_id()) throw Refusal{ErrorCode::EcMainStageNeedPrevStage};
    // Free times go first, then tickets, and money just when the player has agreed to it by
    // is_auto_fill.
    if (info.free_challenge_times() > 0) {
        info.set_free_challenge_times(info.free_challenge_times() - 1);
    } else if (CountOf(player, stage.ConsumeID) >= stage.ConsumeCnt) {
        Take(player, stage.ConsumeID, stage.ConsumeCnt);
    } else if (request.is_auto_fill()) {
        Take(player, stage.CurrencyType, stage.Price);
    } else {
        throw Refusal{ErrorCode::EcSweepTimesNotEnough};
    }

    Items drops = Drop(player, stage.DropID);
    // Asked before the count goes up, so the last special drop that is left is still given.
    if (IsSpecialOpen(player, stage)) {
        Add(drops, Drop(player, stage.SpecialDropID));
        ++(*player.Get<SpecialDropsToday>().mutable_by_stage())[stage.Id];
    }
    Give(player, drops);
    // Spending a free time may have taken the count below its most; the refresh in here then
    // starts the recovery.
    PushSweeps(player);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondFinishSweep);
    SC_SWEEP_STAGE reply;
    reply.set_sweep_id(stage.Id);
    reply.add_drop_items()->mutable_items()->Assign(drops.begin(), drops.end());
    player.Send(reply);
}

const Answers s_SweepAnswers{&TellSweepStages, &ChallengeSweepStage, &Sweep, &RecoverSweep};

}  // namespace
}  // namespace server
