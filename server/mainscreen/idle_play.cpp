// Idle play: experience, coins and things that gather while nobody plays.
#include "config/config_service.h"
#include "server/answers.h"
#include "server/game_server.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

constexpr uint64_t kDay = 24 * 3600;
constexpr int kSpeedUp = 2 * 3600;  // seconds that a speed-up brings at once
constexpr int kDropEvery = 600;     // seconds for one draw of things

struct Idle {
    explicit Idle(Player& player) : since(player.Get<PlayerInfo>().create_time()) {}
    uint64_t since;    // the last collection
    uint64_t day = 0;  // on which the speed-ups were used
    int usedFree = 0;
    int usedFee = 0;
};

int Setting(int row) {
    const auto* found = ConfigService::Instance().ConfCfgList.GetOne(row);
    return found ? found->Value : 0;
}

IdlePlayInfo StateOf(Player& player, int collected = 0) {
    Idle& idle = player.Get<Idle>();
    const uint64_t today = player.server.now / kDay;
    if (std::exchange(idle.day, today) != today) idle.usedFree = idle.usedFee = 0;
    IdlePlayInfo info;
    info.set_free_time(Setting(2) - idle.usedFree);
    info.set_fee_time(Setting(3) - idle.usedFee);
    info.set_played_time(static_cast<int>(std::min<uint64_t>(player.server.now - idle.since, Setting(1))));
    info.set_waste_time(collected);
    return info;
}

Items EarnedIn(Player& player, int seconds) {
    const int stage = player.Get<NTF_MAIN_STAGE_LIST>().current_main_stage();
    const auto* row = ConfigService::Instance().MainStageCfgList.GetOne(stage);
    if (!row) return {};
    const auto currency = [](CurrencyID id, int count) {
        return Thing(ThingType::Currency, static_cast<int>(id), count);
    };
    Items items{currency(CurrencyID::CydExp, row->IdlePlayExp * seconds / 60),
                currency(CurrencyID::CySilver, row->IdlePlayCoin * seconds / 60)};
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
    Idle& idle = player.Get<Idle>();
    const IdlePlayInfo before = StateOf(player);
    int seconds = before.played_time();
    if (request.is_speed() && request.is_fee()) {
        if (before.fee_time() < 1) throw Refusal{ErrorCode::EcTimesLimit};
        const int left = before.fee_time();
        Take(player, CurrencyID::CyDiamond, Setting(left == 4 ? 6 : left == 3 ? 7 : left == 2 ? 8 : 9));
        ++idle.usedFee;
        seconds = kSpeedUp;
    } else if (request.is_speed()) {
        if (before.free_time() < 1) throw Refusal{ErrorCode::EcTimesLimit};
        ++idle.usedFree;
        seconds = kSpeedUp;
    } else {
        idle.since = player.server.now;
    }
    const Items items = EarnedIn(player, seconds);
    Give(player, items);
    SC_IDLE_PLAY_GET reply;
    *reply.mutable_info() = StateOf(player, seconds);
    reply.mutable_drop_items()->Assign(items.begin(), items.end());
    player.Send(reply);
}

const Answers s_IdlePlayAnswers{&TellIdle, &Collect};

}  // namespace
}  // namespace server
