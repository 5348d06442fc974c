// Characters of UTF-8 texts, and their lengths in UTF-16 units, which is how the game counts its limits.
#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace eng {

// Reads the character at a byte position and moves on behind it; U+FFFD for a broken byte, 0 at the end.
char32_t NextCodePoint(std::string_view text, size_t& at);

bool IsUtf8(std::string_view text);

void AppendCodePoint(std::string& text, char32_t codePoint);

size_t Utf16Length(std::string_view text);

// The beginning of a text: at most n units, never half a character.
std::string Utf16Cut(std::string_view text, size_t n);

}  // namespace eng
