/*
 * Reads, checks, writes and measures UTF-8 one character at a time. Checking, measuring and
 * cutting go through NextCodePoint, so they agree on a broken byte: one U+FFFD, one UTF-16 unit.
 * Before the end of the text it moves on by at least one byte, which lets the loops here finish.
 */
#include "engine/base/utf8.h"

namespace eng {

constexpr char32_t kBroken = 0xFFFD;

static bool IsCharacter(char32_t codePoint) {
    return codePoint <= 0x10FFFF && (codePoint < 0xD800 || codePoint > 0xDFFF);
}

static size_t Units(char32_t codePoint) {
    return codePoint > 0xFFFF ? 2 : 1;
}

// A broken sequence uses up its first byte only, so reading resumes with the very next byte and an
// intact character there isn't lost.
char32_t NextCodePoint(std::string_view text, size_t& at) {
    if (at >= text.size()) return 0;
    const auto first = static_cast<unsigned char>(text[at++]);
    if (first < 0x80) return first;
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
    if (first < 0xC0 || first > 0xF7 || text.size() - at < static_cast<size_t>(more)) return kBroken;
    char32_t codePoint = first & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        const auto next = static_cast<unsigned char>(text[at + i]);
        if ((next & 0xC0) != 0x80) return kBroken;
        codePoint = codePoint << 6 | (next & 0x3F);
    }
    // A character written longer than necessary is refused: C0 80 decodes to 0, below the 0x80
    // that two bytes must reach.
    constexpr char32_t kSmallest[] = {0, 0x80, 0x800, 0x10000};
    if (codePoint < kSmallest[more] || !IsCharacter(codePoint)) return kBroken;
    at += more;
    return codePoint;
}

bool IsUtf8(std::string_view text) {
    for (size_t at = 0; at < text.size();) {
        const size_t before = at;
        // Written out, the same character takes three bytes.
        if (NextCodePoint(text, at) == kBroken && at == before + 1) return false;
    }
    return true;
}

void AppendCodePoint(std::string& text, char32_t codePoint) {
    if (!IsCharacter(codePoint)) codePoint = kBroken;
    const auto tail = [&](int shift) { text += static_cast<char>(0x80 | (codePoint >> shift & 0x3F)); };
    if (codePoint < 0x80) {
        text += static_cast<char>(codePoint);
    } else if (codePoint < 0x800) {
        text += static_cast<char>(0xC0 | codePoint >> 6);
        tail(0);
    } else if (codePoint < 0x10000) {
        text += static_cast<char>(0xE0 | codePoint >> 12);
        tail(6);
        tail(0);
    } else {
        text += static_cast<char>(0xF0 | codePoint >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

size_t Utf16Length(std::string_view text) {
    size_t units = 0;
    for (size_t at = 0; at < text.size();)
        units += Units(NextCodePoint(text, at));
    return units;
}

// The end moves in the loop's step, which the break skips, so it stays before the character that
// went over. One that needs two units is dropped whole: cut at 1, it leaves an empty text.
std::string Utf16Cut(std::string_view text, size_t n) {
    size_t end = 0;
    for (size_t at = 0, units = 0; at < text.size(); end = at) {
        units += Units(NextCodePoint(text, at));
        if (units > n) break;
    }
    return std::string(text.substr(0, end));
}

}  // namespace eng
