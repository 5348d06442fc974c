#include "core/date_time.h"

#include <chrono>
#include <cmath>

#include "engine/loop/clock.h"

using namespace std::chrono;

static constexpr int64_t kTicksPerMillisecond = 10'000;
static constexpr int64_t kMillisecondsPerDay = 86'400'000;
static constexpr sys_days kFirstDay = year(1) / January / 1;

static sys_days DateOf(int64_t milliseconds) {
    return kFirstDay + days(milliseconds / kMillisecondsPerDay);
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    const sys_days date = std::chrono::year(year) / month / day;
    m_Milliseconds = milliseconds(date - kFirstDay + hours(hour) + minutes(minute) + seconds(second)).count();
}

DateTime DateTime::Now() {
    DateTime now;
    now.m_Milliseconds = eng::Clock::Wall() / kTicksPerMillisecond;
    return now;
}

int DateTime::Year() const {
    return static_cast<int>(year_month_day(DateOf(m_Milliseconds)).year());
}
int DateTime::Month() const {
    return static_cast<int>(static_cast<unsigned>(year_month_day(DateOf(m_Milliseconds)).month()));
}
int DateTime::Day() const {
    return static_cast<int>(static_cast<unsigned>(year_month_day(DateOf(m_Milliseconds)).day()));
}
int DateTime::Hour() const {
    return static_cast<int>(m_Milliseconds / 3'600'000 % 24);
}
int DateTime::Minute() const {
    return static_cast<int>(m_Milliseconds / 60'000 % 60);
}
int DateTime::Second() const {
    return static_cast<int>(m_Milliseconds / 1000 % 60);
}
int DateTime::Millisecond() const {
    return static_cast<int>(m_Milliseconds % 1000);
}
int DateTime::DayOfWeek() const {
    return static_cast<int>(weekday(DateOf(m_Milliseconds)).c_encoding());
}

DateTime DateTime::AddSeconds(double seconds) const {
    DateTime later;
    later.m_Milliseconds = m_Milliseconds + std::llround(seconds * 1000);
    return later;
}
