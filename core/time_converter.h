// Short texts for counts of seconds and for dates.
#pragma once

#include <cstdint>
#include <string>

#include "core/date_time.h"

enum class TimeFormat : int32_t {
    DHHMM_Chinese,         // 1天01时01分, without leading units that are 0
    HHMMSS,                // 01:02:05
    MMSS,                  // 02:05
    MMSS_Chinese,          // 02分05秒
    SECOND,                // 125
    MDHHMM,                // 3月7日9:05, for dates only
    HHMM_Chinese,          // 1时00分, whole days dropped
    HHMM_Chinese_MNoZero,  // 1时, or 1时01分
};

struct ToSeconds {
    static constexpr int MINUTE_2_SECOND = 60;
    static constexpr int HOUR_2_SECOND = 3600;
    static constexpr int DAY_2_SECOND = 86400;
};

class TimeConverter {
public:
    static constexpr const char* ID_DAY = "天";
    static constexpr const char* ID_HOUR = "时";
    static constexpr const char* ID_MINUTE = "分";
    static constexpr const char* ID_SECOND = "秒";
    static constexpr const char* HHMMSS_SIGN = ":";
    static constexpr const char* ID2SHOW_SECOND = "刚刚";
    static constexpr const char* ID2SHOW_MINUTE = "{0}分钟前";
    static constexpr const char* ID2SHOW_HOUR = "{0}小时前";
    static constexpr const char* ID2SHOW_DAY = "{0}天前";

    // Empty when the format isn't one for seconds, or for dates.
    static std::string GetTime(int32_t totalSeconds, TimeFormat timeFormat);
    static std::string GetTime(const DateTime& dateTime, TimeFormat timeFormat);

    static std::string GetDHHMM_Chinese(int32_t totalSeconds);
    static std::string GetHHMMSS(int32_t totalSeconds);
    static std::string GetMMSS(int32_t totalSeconds);
    static std::string GetMMSS_Chinese(int32_t totalSeconds);
    static std::string GetSECOND(int32_t totalSeconds);
    static std::string GetMDHHMM(const DateTime& dateTime);
    static std::string GetHHMM_Chinese(int32_t totalSeconds, bool isMNoZero);

    static std::string ChangeSecsToString(int32_t secs);  // as MMSS, but never below 00:00
    static std::string ShowTime4Second(int32_t second);   // how long ago
};
