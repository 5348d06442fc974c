/*
 * Pins the exact wording of times, dates and item names, and what the parsers do with input that
 * doesn't fit. A time format that the given overload doesn't serve gives an empty text.
 */
#include <gtest/gtest.h>

#include "core/string_tools.h"
#include "core/text_decoder.h"
#include "core/time_converter.h"
#include "engine/base/error.h"

TEST(TimeConverter, WritesSecondsInEveryFormat) {
    struct Case {
        TimeFormat format;
        int32_t seconds;
        const char* text;
    };
    // Division goes toward zero and both parts keep the sign, so -65 s becomes -01:-05.
    // HHMM_Chinese drops whole days: 90000 s is a day and an hour and reads 1时00分. The leading
    // unit of HHMMSS and MMSS may pass two digits, as with 6000 s.
    const Case cases[] = {
        {TimeFormat::DHHMM_Chinese, 59, "0分"},
        {TimeFormat::DHHMM_Chinese, 600, "10分"},
        {TimeFormat::DHHMM_Chinese, 3660, "1时01分"},
        {TimeFormat::DHHMM_Chinese, 86400, "1天00时00分"},
        {TimeFormat::DHHMM_Chinese, 90061, "1天01时01分"},
        {TimeFormat::DHHMM_Chinese, -90, "-1分"},
        {TimeFormat::HHMMSS, 3725, "01:02:05"},
        {TimeFormat::HHMMSS, 360000, "100:00:00"},
        {TimeFormat::MMSS, 59, "00:59"},
        {TimeFormat::MMSS, 6000, "100:00"},
        {TimeFormat::MMSS, -65, "-01:-05"},
        {TimeFormat::MMSS_Chinese, 125, "02分05秒"},
        {TimeFormat::SECOND, 125, "125"},
        {TimeFormat::MDHHMM, 125, ""},
        {TimeFormat::HHMM_Chinese, 59, "0分"},
        {TimeFormat::HHMM_Chinese, 90000, "1时00分"},
        {TimeFormat::HHMM_Chinese_MNoZero, 3600, "1时"},
        {TimeFormat::HHMM_Chinese_MNoZero, 3660, "1时01分"},
        {TimeFormat(8), 125, ""},
    };
    for (const Case& each : cases)
        EXPECT_EQ(TimeConverter::GetTime(each.seconds, each.format), each.text);
    // Unlike GetTime, this stops at zero for a negative value.
    EXPECT_EQ(TimeConverter::ChangeSecsToString(-5), "00:00");
    EXPECT_EQ(TimeConverter::ShowTime4Second(7300), "2小时前");
}

TEST(TimeConverter, WritesDates) {
    EXPECT_EQ(TimeConverter::GetTime(DateTime(2019, 3, 7, 9, 5), TimeFormat::MDHHMM), "3月7日9:05");
    EXPECT_EQ(TimeConverter::GetTime(DateTime(2019, 3, 7, 9, 5), TimeFormat::MMSS), "");
}

TEST(DateTime, CountsOnOverDaysAndLeapYears) {
    // The base stands at 8:00, so the whole seconds lead to 8:00 on the leap day, and 16 more
    // hours to the first of March.
    const DateTime date = DateTime(1970, 1, 1, 8).AddSeconds(951782400.5);  // 2000-02-29, a Tuesday
    EXPECT_EQ(date.AddSeconds(-0.5), DateTime(2000, 2, 29, 8));
    EXPECT_EQ(date.Month() * 100 + date.Day(), 229);
    EXPECT_EQ(date.Millisecond(), 500);
    EXPECT_EQ(date.DayOfWeek(), 2);
    EXPECT_EQ(date.AddSeconds(16 * 3600).Day(), 1);
}

TEST(StringTools, SplitsAndParses) {
    EXPECT_EQ(StringTools::toIntArray("3|-4", '|'), (std::vector{3, -4}));
    EXPECT_TRUE(StringTools::toIntArray("0", '|').empty());
    // An empty part is an error, and so is a number too large for an int.
    for (const char* wrong : {"3|", "99999999999"})
        EXPECT_THROW(StringTools::toIntArray(wrong, '|'), eng::Error) << wrong;
    // A part without two numbers becomes {0, 0} and keeps its place.
    EXPECT_EQ(StringTools::toVector2Array("1,2.5|3", '|', ','), (std::vector<std::array<float, 2>>{{1, 2.5f}, {0, 0}}));
}

TEST(TextDecoder, NamesItems) {
    EXPECT_EQ(TextDecoder::Instance().Analyze("a %Rose% b%", LabelType::Item), "RoseName");
    EXPECT_EQ(TextDecoder::Instance().Analyze("a %Rose", LabelType::Item), "Name");
}
