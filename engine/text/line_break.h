// Where a line may end.
#pragma once

namespace eng {

// Spaces and line ends: they have no ink and may hang over the end of a line.
bool IsBlank(char32_t character);

// False for closing punctuation.
bool MayBegin(char32_t character);

// Between Chinese characters and after blanks, but not before closing or after opening punctuation.
bool MayBreak(char32_t before, char32_t after);

}  // namespace eng
