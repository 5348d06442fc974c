// The helpers for texts, numbers and times.
#include "core/tool_kit.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/random.h"
#include "engine/base/utf8.h"
#include "engine/host/files.h"

// In UTF-16 units, of which a character outside the basic plane has two.
static int WideUnits(std::string_view text) {
    int units = 0;
    for (size_t at = 0; at < text.size();) {
        const char32_t character = eng::NextCodePoint(text, at);
        // Characters up to 0xFF, accented Latin letters among them, add nothing; all others add as
        // many units as they take in UTF-16.
        units += character > 0xFFFF ? 2 : character > 0xFF ? 1 : 0;
    }
    return units;
}

int ToolKit::GetStringLength(std::string_view text) {
    // Wide characters count once in the length and once more here: "ab中" is 3 + 1 = 4.
    return static_cast<int>(eng::Utf16Length(text)) + WideUnits(text);
}

int ToolKit::GetNoSymbolCharactersLength(std::string_view text) {
    // Anything above 0xFF counts, full-width punctuation included: "ab中" gives 2.
    return 2 * WideUnits(text);
}

std::string ToolKit::GetStringLastOneCharacters(std::string_view text) {
    std::string last;
    for (size_t at = 0; at < text.size();) {
        const size_t begin = at;
        const char32_t character = eng::NextCodePoint(text, at);
        // Later matches overwrite earlier ones, so "月光ab" gives "光", and a text without a
        // character in this range gives an empty string.
        if (character >= 0x4E00 && character <= 0x9FA5) last = text.substr(begin, at - begin);
    }
    return last;
}

std::string ToolKit::GetChineseDigit(int32_t digit) {
    static constexpr const char* kDigits[] = {"零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十"};
    return digit >= 0 && digit <= 10 ? kDigits[digit] : std::to_string(digit);
}

std::vector<int> ToolKit::GetTotalIndices(int num) {
    std::vector<int> indices;
    for (int i = 0; i < num; ++i)
        indices.push_back(i);
    return indices;
}

// Puts each value at a random place among those already taken, the end included, which is why the
// range reaches to size + 1. The input stays as it is, and duplicates are kept.
std::vector<int> ToolKit::GetRandomIndices(const std::vector<int>& arr) {
    std::vector<int> mixed;
    for (const int value : arr)
        mixed.insert(mixed.begin() + eng::Random::Shared().Range(0, static_cast<int>(mixed.size()) + 1), value);
    return mixed;
}

// The indices are distinct because a full shuffle is cut short. A num of total or more gives all
// of them, so the result can be shorter than num.
std::vector<int> ToolKit::GetRandomIndicesOfNum(int total, int num) {
    if (num < 1) return {};
    std::vector<int> indices = GetRandomIndices(GetTotalIndices(total));
    if (num < total) indices.resize(num);
    return indices;
}

int64_t ToolKit::GetRandomValueBySeed(int64_t seed) {
    // Unsigned arithmetic lets the product wrap without undefined behaviour, and the mask keeps
    // the result from 0 to 2147483647. Seed 0 gives 12345.
    return static_cast<int64_t>((static_cast<uint64_t>(seed) * 1103515245 + 12345) & 0x7FFFFFFF);
}

DateTime ToolKit::GetTimestampTime(double Timestamp) {
    // The epoch is midnight in UTC and thus 8 o'clock in China: 57600 seconds, or 16 hours, give
    // midnight on 2 January 1970.
    return DateTime(1970, 1, 1, 8).AddSeconds(Timestamp);
}

static std::string TwoDigits(int32_t value) {
    return (value < 10 ? "0" : "") + std::to_string(value);
}

// Hours aren't limited to two digits: 3725 gives 01:02:05, and 360000 gives 100:00:00.
std::string ToolKit::GetTimeString(int32_t second) {
    return TwoDigits(second / 3600) + ":" + GetTimeMSString(second);
}

std::string ToolKit::GetTimeMSString(int32_t second) {
    return TwoDigits(second % 3600 / 60) + ":" + TwoDigits(second % 60);
}

std::string ToolKit::SecondToSF(uint64_t second) {
    // Seconds are cut off and nothing is padded, so 59 gives 0时0分.
    return eng::Format("{0}时{1}分", second / 3600, second % 3600 / 60);
}

bool ToolKit::IsSameWeek(const DateTime& a, const DateTime& b) {
    // Goes back to midnight on the Monday of that week: a Wednesday is day 3, chain day 2, so two
    // days back. Comparing these dates also works for weeks that span two years.
    const auto monday = [](const DateTime& time) {
        return DateTime(time.Year(), time.Month(), time.Day())
            .AddSeconds(-86400.0 * GetChainDayOfWeek(time.DayOfWeek()));
    };
    return monday(a) == monday(b);
}

void ToolKit::WriteFileToPhone(const std::string& str, const std::string& fileName, bool isOverride) {
    const std::string path = eng::Files::WritableFolder() + "/" + fileName + ".txt";
    try {
        isOverride ? eng::Files::Write(path, str + "\n") : eng::Files::Append(path, str + "\n");
    } catch (const eng::Error&) {  // what is written here is never needed
    }
}
