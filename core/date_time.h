// A date and time as the calendar and the clock on the wall show them, without a time zone. It stays within
// the years 1 to 9999: what would lie beyond is the first or the last moment.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// The difference of two times; negative in all its parts when the first is the earlier one.
struct TimeSpan {
    int64_t milliseconds = 0;

    double TotalSeconds() const { return static_cast<double>(milliseconds) / 1000; }
    int Days() const { return static_cast<int>(milliseconds / 86'400'000); }
    int Hours() const { return static_cast<int>(milliseconds / 3'600'000 % 24); }
    int Minutes() const { return static_cast<int>(milliseconds / 60'000 % 60); }
    int Seconds() const { return static_cast<int>(milliseconds / 1000 % 60); }

    auto operator<=>(const TimeSpan&) const = default;
};

class DateTime {
public:
    DateTime() = default;  // the first day of the year 1
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime Now();  // where the device is
    static DateTime FromTicks(int64_t ticks);
    // A date, with or without a time: "2024/3/5", "2024-03-05 8:05", "2024-03-05T08:05:09".
    static std::optional<DateTime> Parse(std::string_view text);

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int Millisecond() const;
    int DayOfWeek() const;  // 0 is Sunday
    int64_t Ticks() const;  // of 100 ns, since the year 1
    DateTime Date() const;  // the day's midnight

    // "2024/3/5 8:05:09", or by a pattern such as "yyyy年MM月dd日": y, M, d, H, m and s stand for at least as many
    // digits.
    std::string ToString(std::string_view pattern = "yyyy/M/d H:mm:ss") const;

    DateTime AddSeconds(double seconds) const;  // to the nearest millisecond
    TimeSpan operator-(const DateTime& other) const { return {m_Milliseconds - other.m_Milliseconds}; }

    auto operator<=>(const DateTime&) const = default;

private:
    static DateTime At(int64_t milliseconds);

    int64_t m_Milliseconds = 0;
};
