/*
 * Turns seconds or a DateTime into text for display. GetTime picks the function for a format, and
 * those build on each other: the form with days falls back to the one with hours, and HHMMSS ends
 * with MMSS. Divisions drop the remainder, so no unit is rounded up.
 */
#include "core/time_converter.h"

#include "core/digits.h"
#include "engine/base/format.h"

static constexpr int kMinute = ToSeconds::MINUTE_2_SECOND;
static constexpr int kHour = ToSeconds::HOUR_2_SECOND;
static constexpr int kDay = ToSeconds::DAY_2_SECOND;

std::string TimeConverter::GetTime(int32_t totalSeconds, TimeFormat timeFormat) {
    switch (timeFormat) {
        case TimeFormat::DHHMM_Chinese:
            return GetDHHMM_Chinese(totalSeconds);
        case TimeFormat::HHMMSS:
            return GetHHMMSS(totalSeconds);
        case TimeFormat::MMSS:
            return GetMMSS(totalSeconds);
        case TimeFormat::MMSS_Chinese:
            return GetMMSS_Chinese(totalSeconds);
        case TimeFormat::SECOND:
            return GetSECOND(totalSeconds);
        case TimeFormat::HHMM_Chinese:
        case TimeFormat::HHMM_Chinese_MNoZero:
            return GetHHMM_Chinese(totalSeconds, timeFormat == TimeFormat::HHMM_Chinese_MNoZero);
        // This format needs a calendar date, so only the DateTime overload fills it; here it gives
        // "". That overload in turn gives "" for all other formats.
        case TimeFormat::MDHHMM:
            break;
    }
    return "";
}

std::string TimeConverter::GetTime(const DateTime& dateTime, TimeFormat timeFormat) {
    return timeFormat == TimeFormat::MDHHMM ? GetMDHHMM(dateTime) : "";
}

std::string TimeConverter::GetDHHMM_Chinese(int32_t totalSeconds) {
    // Less than a day shows no day part, and the hours then come without Digits.
    if (totalSeconds < kDay) return GetHHMM_Chinese(totalSeconds, false);
    // With 86400 seconds in a day, 93784 gives 1 day, 7384 seconds left and so 2 hours; the
    // minutes are 3, and the last 4 seconds aren't shown.
    const int hours = totalSeconds % kDay / kHour;
    const int minutes = totalSeconds % kHour / kMinute;
    return std::to_string(totalSeconds / kDay) + ID_DAY + Digits(hours, 2) + ID_HOUR + Digits(minutes, 2) + ID_MINUTE;
}

std::string TimeConverter::GetHHMMSS(int32_t totalSeconds) {
    // Hours aren't limited to a day: 90061 seconds give 25 hours. Only the remainder of 61 goes to
    // GetMMSS, which makes 1 and 1 of it.
    return Digits(totalSeconds / kHour, 2) + HHMMSS_SIGN + GetMMSS(totalSeconds % kHour);
}

std::string TimeConverter::GetMMSS(int32_t totalSeconds) {
    // Called directly, this lets the minutes pass 59: 3725 seconds give 62 and 5.
    return Digits(totalSeconds / kMinute, 2) + HHMMSS_SIGN + Digits(totalSeconds % kMinute, 2);
}

std::string TimeConverter::GetMMSS_Chinese(int32_t totalSeconds) {
    return Digits(totalSeconds / kMinute, 2) + ID_MINUTE + Digits(totalSeconds % kMinute, 2) + ID_SECOND;
}

std::string TimeConverter::GetSECOND(int32_t totalSeconds) {
    return std::to_string(totalSeconds);
}

std::string TimeConverter::GetMDHHMM(const DateTime& dateTime) {
    // Only the minute is brought to two digits; month, day and hour stay as they are.
    return eng::Format("{0}月{1}日{2}:{3}", dateTime.Month(), dateTime.Day(), dateTime.Hour(),
                       Digits(dateTime.Minute(), 2));
}

std::string TimeConverter::GetHHMM_Chinese(int32_t totalSeconds, bool isMNoZero) {
    // Whole days are left out here; GetDHHMM_Chinese puts them in front itself.
    const int hours = totalSeconds % kDay / kHour;
    const int minutes = totalSeconds % kHour / kMinute;
    // Below an hour the minutes always show, so 30 seconds give a 0 even with isMNoZero.
    if (hours < 1) return std::to_string(minutes) + ID_MINUTE;
    const std::string text = std::to_string(hours) + ID_HOUR;
    // For 7200 seconds isMNoZero leaves just the 2 hours; without it the zero minutes follow.
    return isMNoZero && minutes == 0 ? text : text + Digits(minutes, 2) + ID_MINUTE;
}

std::string TimeConverter::ChangeSecsToString(int32_t secs) {
    // A countdown that has run past its end stays at zero instead of showing negative parts.
    return GetMMSS(std::max(secs, 0));
}

// Shows only the largest unit that fits: 3599 seconds are 59 minutes, 7199 are 1 hour. Below a
// minute, and for negative values, a fixed text without a number comes back.
std::string TimeConverter::ShowTime4Second(int32_t second) {
    if (second < kMinute) return ID2SHOW_SECOND;
    if (second < kHour) return eng::Format(ID2SHOW_MINUTE, second / kMinute);
    if (second < kDay) return eng::Format(ID2SHOW_HOUR, second / kHour);
    return eng::Format(ID2SHOW_DAY, second / kDay);
}
