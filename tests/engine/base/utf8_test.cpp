/*
 * Writes and reads UTF-8 at the limits of its lengths, feeds it broken bytes, and counts and cuts
 * text in UTF-16 units.
 */
#include "engine/base/utf8.h"

#include <gtest/gtest.h>

using namespace eng;

static std::u32string Decode(std::string_view text) {
    std::u32string result;
    // NextCodePoint moves the position itself; it must do so even on a broken byte, or the loop
    // would not end.
    for (size_t at = 0; at < text.size();)
        result += NextCodePoint(text, at);
    return result;
}

TEST(Utf8, ReadsWhatItWrites) {
    const std::u32string all = U"a\u007F\u0080\u07FF\u0800中\uFFFF\U00010000😀\U0010FFFF";
    std::string text;
    for (char32_t codePoint : all)
        AppendCodePoint(text, codePoint);
    EXPECT_EQ(Decode(text), all);
}

TEST(Utf8, ReplacesBrokenBytesAndGoesOn) {
    // Each broken byte becomes its own U+FFFD and reading goes on at the next one.
    const struct {
        std::string_view text;
        std::u32string expected;
    } cases[] = {
        {"\x80z", U"\uFFFDz"},                             // continues nothing
        {"\xE4\xB8", U"\uFFFD\uFFFD"},                     // cut short
        {"\xE4中", U"\uFFFD中"},                           // interrupted
        {"\xC0\xAF", U"\uFFFD\uFFFD"},                     // longer than needed
        {"\xED\xA0\x80", U"\uFFFD\uFFFD\uFFFD"},           // half a character of UTF-16
        {"\xF4\x90\x80\x80", U"\uFFFD\uFFFD\uFFFD\uFFFD"}  // beyond the last character
    };
    for (const auto& c : cases)
        EXPECT_EQ(Decode(c.text), c.expected);
}

TEST(Utf8, CountsAndCutsInUtf16Units) {
    EXPECT_EQ(Utf16Length("a星😀"), 4u);
    // The smiley takes two units, so a cut at 3 falls inside its pair and drops it whole. A cut at
    // 5 is beyond the end.
    const std::string cuts[] = {"", "a", "a星", "a星", "a星😀", "a星😀"};
    for (size_t n = 0; n < std::size(cuts); ++n)
        EXPECT_EQ(Utf16Cut("a星😀", n), cuts[n]) << n;
}
