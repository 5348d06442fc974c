/*
 * Converts between seconds since 1970 and the calendar of a fixed UTC+8, and runs the schedules,
 * which enter one shared list when they are constructed. Next tells when a schedule is due, and
 * Run carries it out.
 */
#include "server/clock.h"

#include "server/game_server.h"

namespace server {

constexpr uint64_t kChina = 8 * kHour;

int DayOf(uint64_t time) {
    return static_cast<int>((time + kChina) / kDay);
}

int WeekdayOf(uint64_t time) {
    // Day 0 gives 3 % 7 + 1 = 4, and day 4, the first Monday, gives 7 % 7 + 1 = 1.
    return (DayOf(time) + 3) % 7 + 1;  // 1970 began on a Thursday
}

int HourOf(uint64_t time) {
    return static_cast<int>((time + kChina) % kDay / kHour);
}

uint64_t TimeOn(int day, int hour, int minute) {
    return day * kDay + hour * kHour + minute * kMinute - kChina;
}

uint64_t NextTime(uint64_t after, int hour, int minute) {
    const uint64_t today = TimeOn(DayOf(after), hour, minute);
    // A time equal to `after` counts as past and gives tomorrow's.
    return today > after ? today : today + kDay;
}

Schedule::Schedule(Times times, void (*run)(GameServer&)) : m_Times(std::move(times)), m_ForWorld(run) {
    // Put at the front, ahead of all for players, which are added at the back.
    All().insert(All().begin(), this);
}

Schedule::Schedule(Times times, void (*run)(Player&)) : m_Times(std::move(times)), m_ForPlayer(run) {
    All().push_back(this);
}

std::vector<const Schedule*>& Schedule::All() {
    // Created at the first call, so it exists for static schedules in whichever file is
    // initialised first.
    static std::vector<const Schedule*> all;
    return all;
}

uint64_t Schedule::Next(GameServer& server, uint64_t after) const {
    // At least one second later, so the same time can't come up again.
    return std::max(m_Times(server, after), after + 1);
}

void Schedule::Run(GameServer& server) const {
    if (m_ForWorld) {
        server.Whole([&] { m_ForWorld(server); });
        return;
    }
    for (Player* player : server.RealPlayers())
        server.Whole([&] { m_ForPlayer(*player); });
}

}  // namespace server
