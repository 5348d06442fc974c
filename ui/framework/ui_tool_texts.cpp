// Short numbers, and texts that hold several values.
#include "core/string_tools.h"
#include "engine/base/utf8.h"
#include "ui/framework/ui_tool.h"

std::string UiTool::NumberToSimpleStr(int num) {
    // Division drops the rest, so 129'999 becomes "12万". Negative numbers end here and are written
    // in full.
    if (num < 100'000) return std::to_string(num);
    if (num < 100'000'000) return std::to_string(num / 10'000) + "万";
    return std::to_string(num / 100'000'000) + "亿";
}

std::string UiTool::ToSimpleStr(int maxNum, std::string_view content) {
    // A negative limit would turn into a huge one in the cast, so it becomes 0 first.
    const auto most = static_cast<size_t>(std::max(maxNum, 0));
    // A text of exactly maxNum units gets the dots as well: with 5, "abcd" stays and "abcde"
    // becomes "abcde...".
    if (eng::Utf16Length(content) < most) return std::string(content);
    return eng::Utf16Cut(content, most) + "...";
}

eng::Vec3 UiTool::StrToVec3(std::string_view str) {
    if (str.find(',') == str.npos) return {};
    const std::vector<float> numbers = StringTools::toFloatArray(str, ',');
    return {numbers[0], numbers[1], numbers.size() > 2 ? numbers[2] : 0};
}

bool UiTool::StrToIntArr(std::string_view str, std::vector<int>& intArr, char separation) {
    // An empty text leaves intArr as it was; otherwise its old content is replaced, not added to.
    if (str.empty()) return false;
    intArr = str == "0" ? std::vector{0} : StringTools::toIntArray(str, separation);
    return true;
}

std::string UiTool::StrClip(std::string_view str, std::string_view s, std::string_view e) {
    const size_t start = str.find(s);
    if (start == str.npos) return "";
    // The search goes on behind s, so both marks may be alike: "a|b|c" between "|" and "|" gives
    // "b".
    const size_t end = str.find(e, start + s.size());
    return end == str.npos ? "" : std::string(str.substr(start + s.size(), end - start - s.size()));
}
