// How time passes. Whether the clock has run, jumped or stood while the server was off, it is walked from one due time
// to the next.
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/clock.h"
#include "server/game_server.h"
#include "server/world.pb.h"

namespace server {

void GameServer::FollowWall(uint64_t time) {
    const Clock& clock = Get<Clock>();
    now = std::max(now, time + clock.ahead() - clock.jump());
}

void GameServer::Advance(uint64_t seconds) {
    Clock& clock = Get<Clock>();
    clock.set_ahead(clock.ahead() + seconds);
    clock.set_jump(clock.jump() + seconds);
    if (!m_InWhole) CatchUp();
}

void GameServer::AdvanceTo(int hour, int minute) {
    Advance(NextTime(now, hour, minute) - now);
}

void GameServer::CatchUp() {
    Clock& clock = Get<Clock>();
    const uint64_t jump = clock.jump();
    const uint64_t goal = now + jump;
    uint64_t settled = clock.settled();
    if (goal == settled) return Save();

    if (jump || DayOf(goal) != DayOf(settled)) {
        Velmark::NTF_SYNC_TIME time;
        time.set_timestamp(goal);
        for (Player* player : RealPlayers())
            player->Send(time);
    }
    now = settled;
    for (uint64_t due = NextDue(settled); due <= goal; due = NextDue(settled)) {
        now = due;
        RunDue(std::exchange(settled, due));
    }
    now = goal;
    Get<Clock>().set_settled(goal);
    Get<Clock>().clear_jump();
    Save();
}

uint64_t GameServer::NextDue(uint64_t after) {
    uint64_t next = kNever;
    for (const Schedule* schedule : Schedule::All())
        next = std::min(next, schedule->Next(*this, after));
    const auto& alarms = Get<Alarms>().waiting();
    return alarms.empty() ? next : std::min(next, std::max(alarms[0].time(), after + 1));
}

void GameServer::RunDue(uint64_t after) {
    std::vector<const Schedule*> due = Schedule::All();
    std::erase_if(due, [&](const Schedule* schedule) { return schedule->Next(*this, after) != now; });
    for (const Schedule* schedule : due)
        schedule->Run(*this);

    while (!Get<Alarms>().waiting().empty() && Get<Alarms>().waiting(0).time() <= now) {
        const Alarm alarm = Get<Alarms>().waiting(0);
        Get<Alarms>().mutable_waiting()->DeleteSubrange(0, 1);
        Player* player = FindPlayer(alarm.player_id());
        const auto message = NewMessage(alarm.type());
        if (player && message && message->ParseFromString(alarm.message()))
            Whole([&] { Answers::Answer(*player, *message); });
    }
    for (Player* player : RealPlayers())
        Whole([&] { AfterChanges::Run(*player); });
}

}  // namespace server
