/*
 * Checks how dates and numbers are written, read and limited, along with the small text helpers.
 * Parsing gives an empty result for wrong input instead of an error.
 */
#include "core/date_time.h"

#include <gtest/gtest.h>

#include "core/texts.h"

TEST(DateTime, IsWrittenAndRead) {
    const DateTime time(2024, 3, 5, 8, 5, 9);
    EXPECT_EQ(time.ToString(), "2024/3/5 8:05:09");
    EXPECT_EQ(time.ToString("yyyy年MM月dd日"), "2024年03月05日");
    EXPECT_EQ(DateTime::Parse(time.ToString()), time);
    EXPECT_EQ(DateTime::Parse(" 2024-03-05T08:05:09"), time);
    // Missing seconds count as 0, hence the 9 taken off. An hour without minutes is refused below.
    EXPECT_EQ(DateTime::Parse("2024/03/05 8:05"), time.AddSeconds(-9));
    EXPECT_EQ(DateTime::Parse("2024.3.5"), time.Date());
    for (const char* wrong :
         {"", "8:05", "2023/2/29", "2024/13/1", "2024/3/5 24:00", "2024/3/5 8", "0/1/1", "2024/3/x"})
        EXPECT_FALSE(DateTime::Parse(wrong)) << wrong;
}

TEST(DateTime, CountsAndStaysInTheCalendar) {
    // 2024 is a leap year, so 29 February lies between and makes it 2 days.
    const TimeSpan span = DateTime(2024, 3, 1, 2, 3, 4) - DateTime(2024, 2, 28);
    EXPECT_EQ(std::tuple(span.Days(), span.Hours(), span.Minutes(), span.Seconds()), std::tuple(2, 2, 3, 4));
    EXPECT_EQ(DateTime(1970, 1, 1).Ticks(), 621'355'968'000'000'000);
    // Far too large for a 64-bit count of ticks; the result stops at the last or first moment of
    // the calendar.
    EXPECT_EQ(DateTime(1970, 1, 1).AddSeconds(1.8e19).ToString(), "9999/12/31 23:59:59");
    EXPECT_EQ(DateTime(1970, 1, 1).AddSeconds(-1e300), DateTime());
}

TEST(Texts, AreReadTrimmedAndFilled) {
    EXPECT_EQ(ParseNumber<int>("-12"), -12);
    for (const char* wrong : {"", "12a", " 1", "-1", "65536"})
        EXPECT_FALSE(ParseNumber<uint16_t>(wrong)) << wrong;
    EXPECT_EQ(TrimBlanks("\u3000 温 晴\r\n\u3000"), "温 晴");
    EXPECT_EQ(TrimBlanks(" \t "), "");
    // The inserted text contains the key again but is not filled a second time.
    EXPECT_EQ(FillKey("{a}{b}{a}", "a", "{a}!"), "{a}!{b}{a}!");
}
