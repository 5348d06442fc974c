// The commands that move the clock, which goes only forward.
#include <ctime>

#include "server/clock.h"
#include "server/commands.h"
#include "server/game_server.h"

namespace server {
namespace {

std::string MoveClock(GameServer& server, uint64_t seconds) {
    const uint64_t goal = server.now + seconds;
    server.Advance(seconds);
    const std::time_t shown = static_cast<std::time_t>(DayOf(goal) * kDay + goal - TimeOn(DayOf(goal)));
    std::tm parts{};
    char text[32];
    std::strftime(text, sizeof text, "%F %T", gmtime_r(&shown, &parts));
    return std::string("服务器时间: ") + text;
}

std::string AddTime(Player& player, Words& words) {
    constexpr uint64_t kLongest = 366 * kDay;
    const std::string span = words.Text();
    const char unit = span.back();
    const uint64_t size = unit == 'd' ? kDay : unit == 'h' ? kHour : unit == 'm' ? kMinute : unit == 's' ? 1 : 0;
    if (!size) throw BadWords{};
    const int count = Words(span.substr(0, span.size() - 1)).Number(1, static_cast<int>(kLongest / size));
    return MoveClock(player.server, count * size);
}

std::string SetTime(Player& player, Words& words) {
    const std::string time = words.Text();
    const size_t colon = time.find(':');
    const int hour = Words(time.substr(0, colon)).Number(0, 23);
    const int minute = colon == std::string::npos ? 0 : Words(time.substr(colon + 1)).Number(0, 59);
    return MoveClock(player.server, NextTime(player.server.now, hour, minute) - player.server.now);
}

const Command s_AddTime("addtime [时长，如 30s、10m、2h、1d]", &AddTime);
const Command s_SetTime("settime [时:分]", &SetTime);

}  // namespace
}  // namespace server
