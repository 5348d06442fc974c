// Small things to do with texts. All stands in this header, so that the server can use it too.
#pragma once

#include <charconv>
#include <optional>
#include <string>
#include <string_view>

// Nothing unless the whole text is a number that fits: ParseNumber<int>(text).value_or(0).
template <class Number>
std::optional<Number> ParseNumber(std::string_view text) {
    Number number{};
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end) return std::nullopt;
    return number;
}

// Without blanks, tabs, line ends and the wide blanks of Chinese texts at either end.
inline std::string TrimBlanks(std::string_view text) {
    for (size_t before = 0; before != text.size();) {
        before = text.size();
        for (const std::string_view blank : {" ", "\t", "\r", "\n", "\u3000"}) {
            if (text.starts_with(blank)) text.remove_prefix(blank.size());
            if (text.ends_with(blank)) text.remove_suffix(blank.size());
        }
    }
    return std::string(text);
}

// Puts the value wherever the key stands in braces: FillKey("你好，{name}", "name", "温晴").
inline std::string FillKey(std::string text, std::string_view key, std::string_view value) {
    const std::string place = "{" + std::string(key) + "}";
    for (size_t at = 0; (at = text.find(place, at)) != std::string::npos; at += value.size())
        text.replace(at, place.size(), value);
    return text;
}

// Texts from servers write a new line as a backslash and an n.
inline std::string WithLineBreaks(std::string text) {
    for (size_t at = 0; (at = text.find("\\n", at)) != std::string::npos; ++at)
        text.replace(at, 2, "\n");
    return text;
}
