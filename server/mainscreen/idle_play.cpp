// Idle play: experience, coins and things that gather while nobody plays.
#include "config/conf_value.h"
#include "config/config_service.h"
#include "config/earning_rules.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/grade/ladders.h"
#include "server/items/items.h"
#include "server/mainscreen/main_screen.pb.h"
#include "server/mainscreen/tasks.h"

using namespace Velmark;

namespace server {
namespace {

constexpr int kSpeedUp = 2 * 3600;  // seconds that a speed-up brings at once
constexpr int kDropEvery = 600;     // seconds for one draw of things

// Reckons the state anew from the stored time and the used speed-ups. Whatever its name suggests,
// waste_time carries the seconds that were just paid out, and 0 in a plain query.
IdlePlayInfo StateOf(Player& player, int collected = 0) {
    const IdlePlay& idle = player.Get<IdlePlay>();
    const uint64_t now = player.server.now;
    // A player who never collected gathers from create_time on. The min keeps now - since from
    // wrapping round to a huge unsigned number when a stored time lies ahead of the clock.
    const uint64_t since = std::min(now, std::max(idle.collected(), player.Get<PlayerInfo>().create_time()));
    IdlePlayInfo info;
    info.set_free_time(ConfValue(Conf::IdleFreeSpeedUps) - idle.used_free());
    info.set_fee_time(ConfValue(Conf::IdlePaidSpeedUps) - idle.used_fee());
    // Cut off at the longest time while still 64 bits wide, and only then narrowed to int.
    info.set_played_time(static_cast<int>(std::min<uint64_t>(now - since, ConfValue(Conf::IdleLongestSeconds))));
    info.set_waste_time(collected);
    return info;
}

void RenewSpeedUps(Player& player) {
    // Only the used ones are stored, so clearing them brings back the full numbers from ConfValue.
    player.Get<IdlePlay>().clear_used_free();
    player.Get<IdlePlay>().clear_used_fee();
}
const Schedule s_NewSpeedUps = Schedule::EachDay(&RenewSpeedUps);

// Serves gathered time and speed-ups alike. Without a row for the current stage nothing is earned;
// without one for the grade there is just no bonus.
Items EarnedIn(Player& player, int seconds) {
    const int stage = player.Get<NTF_MAIN_STAGE_LIST>().current_main_stage();
    const auto* row = ConfigService::Instance().MainStageCfgList.GetOne(stage);
    if (!row) return {};
    const auto* grade = ConfigService::Instance().GradeRewardCfgList.GetOne(GradeOf(player));
    const auto currency = [=](CurrencyID id, int perMinute, int bonus) {
        const int whole = perMinute + EarningRules::GradeBonus(perMinute, bonus);
        // Multiplied before it is divided: 12 a minute for 90 seconds give 12 * 90 / 60 = 18,
        // while 90 / 60 first would leave 12.
        return Thing(ThingType::Currency, static_cast<int>(id), whole * seconds / 60);
    };
    Items items{currency(CurrencyID::CydExp, row->IdlePlayExp, grade ? grade->IdlePlayExpCoe : 0),
                currency(CurrencyID::CySilver, row->IdlePlayCoin, grade ? grade->IdlePlayGoldCoe : 0)};
    // One draw for each full 600 seconds: 1500 seconds bring two, the last 300 none.
    for (int left = seconds; left >= kDropEvery; left -= kDropEvery)
        Add(items, Drop(player, row->IdleDropId));
    return items;
}

void TellIdle(Player& player, const CS_IDLE_PLAY_INFO&) {
    SC_IDLE_PLAY_INFO reply;
    *reply.mutable_info() = StateOf(player);
    player.Send(reply);
}

// A speed-up brings its time at once and leaves what has gathered.
void Collect(Player& player, const CS_IDLE_PLAY_GET& request) {
    IdlePlay& idle = player.Get<IdlePlay>();
    // Read before anything changes, since after set_collected the played time would be 0.
    const IdlePlayInfo before = StateOf(player);
    int seconds = before.played_time();
    if (request.is_speed() && request.is_fee()) {
        if (before.fee_time() < 1) throw Refusal{ErrorCode::EcTimesLimit};
        // Take may refuse, so it comes before the speed-up is counted: without enough diamonds
        // used_fee stays as it was.
        Take(player, CurrencyID::CyDiamond, EarningRules::IdleSpeedUpPrice(before.fee_time()));
        idle.set_used_fee(idle.used_fee() + 1);
        seconds = kSpeedUp;
    } else if (request.is_speed()) {
        if (before.free_time() < 1) throw Refusal{ErrorCode::EcTimesLimit};
        idle.set_used_free(idle.used_free() + 1);
        seconds = kSpeedUp;
    } else {
        // Only a plain collection starts the gathering again. A request with is_fee but without
        // is_speed ends up here too.
        idle.set_collected(player.server.now);
    }
    const Items items = EarnedIn(player, seconds);
    Give(player, items);
    CountForTask(player, DailyTaskConditionType::DailyTaskCondHangUp);
    SC_IDLE_PLAY_GET reply;
    *reply.mutable_info() = StateOf(player, seconds);
    reply.mutable_drop_items()->Assign(items.begin(), items.end());
    player.Send(reply);
}

const Answers s_IdlePlayAnswers{&TellIdle, &Collect};

}  // namespace
}  // namespace server
