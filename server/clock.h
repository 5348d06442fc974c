// The server's calendar, which is China's (UTC+8), and what features have run at its times:
//
//     static const Schedule s_Fights = Schedule::EachDay(&RefillFights);  // at midnight
//     static const Schedule s_Chatter = Schedule::Every(5 * kMinute, &SayALine);
//     static const Schedule s_Review(&NextReview, &Review);
//
// What happens once, to one player, is Player::At. While any of these runs, `server.now` is the time at which it was
// due, so a jump of the clock, a restart and waiting give the same result. Each runs whole or not at all.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

namespace server {

class GameServer;
class Player;

inline constexpr uint64_t kMinute = 60;
inline constexpr uint64_t kHour = 60 * kMinute;
inline constexpr uint64_t kDay = 24 * kHour;
inline constexpr uint64_t kNever = UINT64_MAX;

int DayOf(uint64_t time);      // days since 1970
int WeekdayOf(uint64_t time);  // Monday is 1, Sunday 7
int HourOf(uint64_t time);
uint64_t TimeOn(int day, int hour = 0, int minute = 0);
uint64_t NextTime(uint64_t after, int hour, int minute = 0);

class Schedule {
public:
    using Times = std::function<uint64_t(GameServer&, uint64_t after)>;  // the first one after that, or kNever

    // Of those that are due together, all for the world run first. Then those for a player run for each real one, also
    // for those who are away. Where two steps depend on each other, one function takes both.
    Schedule(Times times, void (*run)(GameServer&));
    Schedule(Times times, void (*run)(Player&));
    Schedule(const Schedule&) = delete;

    template <class Whom>
    static Schedule EachDay(void (*run)(Whom&), int hour = 0, int minute = 0) {
        return {[=](GameServer&, uint64_t after) { return NextTime(after, hour, minute); }, run};
    }
    template <class Whom>
    static Schedule Every(uint64_t seconds, void (*run)(Whom&)) {
        return {[=](GameServer&, uint64_t after) { return (after / seconds + 1) * seconds; }, run};
    }

private:
    friend class GameServer;

    static std::vector<const Schedule*>& All();
    uint64_t Next(GameServer& server, uint64_t after) const;
    void Run(GameServer& server) const;

    Times m_Times;
    void (*m_ForWorld)(GameServer&) = nullptr;
    void (*m_ForPlayer)(Player&) = nullptr;
};

}  // namespace server
