// The cat of the house, which is awake at noon and in the evening, and lets itself be petted once each time.
#include <algorithm>

#include "config/opening_hours.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/bar/midnight.pb.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/items/items.h"

using namespace Velmark;

namespace server {
namespace {

// When the cat woke, if it is awake at that time and hasn't been petted since; else 0.
uint64_t UnusedWaking(Player& player, uint64_t time) {
    const auto hours = OpeningHours::At(OpeningHours::kCat, HourOf(time));
    const uint64_t woke = hours ? TimeOn(DayOf(time), hours->start) : 0;
    return woke == player.Get<CatPetting>().last_played() ? 0 : woke;
}

// Clients ask by themselves when it wakes, by clocks that may be a little ahead. So a "no" is no refusal that players
// are told.
void TellIfAwake(Player& player, const CS_CAN_TOUCH_CAT&) {
    constexpr uint64_t kAhead = 2;  // seconds
    SC_CAN_TOUCH_CAT reply;
    if (!UnusedWaking(player, player.server.now + kAhead))
        reply.set_result(static_cast<int>(ErrorCode::EcTouchcatNotOpen));
    player.Send(reply);
}

void Pet(Player& player, const CS_TOUCH_CAT& request) {
    constexpr int kFish = 7, kCheeseFish = 8;
    constexpr int kMostTouches = 40, kTouchesPerFish = 5, kTouchesPerCheese = 20;
    constexpr uint64_t kGrace = 5 * kMinute;  // for a game that began in time
    const uint64_t now = player.server.now;
    const uint64_t woke = std::max(UnusedWaking(player, now), UnusedWaking(player, now - kGrace));
    if (!woke) throw Refusal{ErrorCode::EcTouchcatNotOpen};
    player.Get<CatPetting>().set_last_played(woke);

    const int touches = std::clamp(request.touch_time(), 0, kMostTouches);
    Items snacks{Thing(ThingType::Currency, kFish, 1 + touches / kTouchesPerFish)};
    if (touches >= kTouchesPerCheese) snacks.push_back(Thing(ThingType::Currency, kCheeseFish, 1));
    Give(player, snacks);
    SC_TOUCH_CAT reply;
    reply.mutable_items()->Add(snacks.begin(), snacks.end());
    player.Send(reply);
}

void Touch(Player& player, const CS_TOUCH_HOME_CAT&) {
    player.Send(SC_TOUCH_HOME_CAT());
}

const Answers s_CatAnswers{&TellIfAwake, &Pet, &Touch};

}  // namespace
}  // namespace server
