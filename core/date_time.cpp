/*
 * Keeps a moment as one count of milliseconds since the start of the year 1 and works out the
 * parts of date and clock from it on demand. Times built from parts, ticks or sums all pass
 * through At, which holds the count between zero and the last millisecond of the year 9999. That
 * is why the getters can divide without testing for negative or too large values.
 */
#include "core/date_time.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "engine/loop/clock.h"

using namespace std::chrono;

static constexpr int64_t kTicksPerMillisecond = 10'000;
static constexpr int64_t kMillisecondsPerDay = 86'400'000;
static constexpr sys_days kFirstDay = year(1) / January / 1;
// One less than the start of the year 10000, which makes it 9999-12-31 23:59:59.999.
static constexpr int64_t kLastMillisecond = milliseconds(sys_days(year(10000) / January / 1) - kFirstDay).count() - 1;

static sys_days DateOf(int64_t milliseconds) {
    // The division drops the time of day. It rounds towards zero, which is right only because the
    // count is never negative.
    return kFirstDay + days(milliseconds / kMillisecondsPerDay);
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    // The year may go one step past the range on either side: 0 and 10000 give counts beyond the
    // ends, which At then pulls to the first or last moment. The month is forced into 1 to 12 and
    // doesn't carry into the year.
    const sys_days date = std::chrono::year(std::clamp(year, 0, 10000)) / std::clamp(month, 1, 12) / 1;
    // Day and time are added as durations, so what is too large carries over: 30 February 2024
    // becomes 1 March, and hour 25 becomes 1 o'clock on the next day. Parse relies on this to find
    // dates that don't exist.
    const auto inMonth = days(int64_t{day} - 1) + hours(hour) + minutes(minute) + seconds(second);
    *this = At(milliseconds(date - kFirstDay + inMonth).count());
}

DateTime DateTime::At(int64_t milliseconds) {
    DateTime time;
    time.m_Milliseconds = std::clamp<int64_t>(milliseconds, 0, kLastMillisecond);
    return time;
}

DateTime DateTime::Now() {
    return FromTicks(eng::Clock::Wall());
}

DateTime DateTime::FromTicks(int64_t ticks) {
    // Cuts off what is finer than a millisecond: 15,000 ticks become 1 ms, and Ticks gives back
    // 10,000.
    return At(ticks / kTicksPerMillisecond);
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

int64_t DateTime::Ticks() const {
    return m_Milliseconds * kTicksPerMillisecond;
}

DateTime DateTime::Date() const {
    return At(m_Milliseconds - m_Milliseconds % kMillisecondsPerDay);
}

DateTime DateTime::AddSeconds(double seconds) const {
    // Not a number would pass the clamp below unchanged, and rounding it has no defined result.
    if (std::isnan(seconds)) return *this;
    constexpr double kLongest = kLastMillisecond;
    // The step is limited to the length of the whole range before it is rounded, so neither the
    // rounding nor the sum can overflow. At then limits the sum.
    return At(m_Milliseconds + std::llround(std::clamp(seconds * 1000, -kLongest, kLongest)));
}
