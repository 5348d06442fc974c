// Splits texts at a delimiter. Empty pieces count; the text "0" has none. A piece that is no number where one is wanted
// raises an error.
#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <string>
#include <string_view>
#include <vector>

class StringTools {
public:
    static std::vector<std::string> toStringArray(std::string_view text, char delimiter);
    static std::vector<float> toFloatArray(std::string_view text, char delimiter);
    static std::vector<int32_t> toIntArray(std::string_view text, char delimiter);
    static std::vector<uint32_t> toUintArray(std::string_view text, char delimiter);

    static std::deque<std::string> toStringQueue(std::string_view text, char delimiter);
    static std::deque<float> toFloatQueue(std::string_view text, char delimiter);
    static std::deque<int32_t> toIntQueue(std::string_view text, char delimiter);
    static std::deque<uint32_t> toUintQueue(std::string_view text, char delimiter);

    // Zero when the count of numbers is another one.
    static std::array<float, 2> toVector2(std::string_view text, char delimiter);
    static std::array<float, 3> toVector3(std::string_view text, char delimiter);
    static std::array<float, 4> toVector4(std::string_view text, char delimiter);
    static std::vector<std::array<float, 2>> toVector2Array(std::string_view text, char delimiter, char inner);
    static std::vector<std::array<float, 3>> toVector3Array(std::string_view text, char delimiter, char inner);
    static std::vector<std::array<float, 4>> toVector4Array(std::string_view text, char delimiter, char inner);
};
