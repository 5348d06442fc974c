// A date and time as the calendar and the clock on the wall show them, without a time zone.
#pragma once

#include <compare>
#include <cstdint>

class DateTime {
public:
    DateTime() = default;  // the first day of the year 1
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime Now();  // where the device is

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int Millisecond() const;
    int DayOfWeek() const;  // 0 is Sunday

    DateTime AddSeconds(double seconds) const;  // to the nearest millisecond

    auto operator<=>(const DateTime&) const = default;

private:
    int64_t m_Milliseconds = 0;
};
