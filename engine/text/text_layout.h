// Where the letters of a text stand: lines, wrapping, shrinking and cutting. Lengths are in canvas units.
#pragma once

#include "engine/text/markup.h"

namespace eng {

class Font;

// What a text does that is too large for its rectangle, after wrapping if it wraps.
enum class TextFit { Over, Shrink, Cut };

struct TextStyle {
    float size = 22;
    bool bold = false;
    bool rich = true;
    bool wrap = true;
    TextFit fit = TextFit::Over;
    const Atlas* pictures = nullptr;

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

struct LetterLine {
    uint32_t first = 0, end = 0;  // letters
    float width = 0;
    float height = 0;
    float base = 0;  // of the base line, from the top of the whole text
};

struct TextLayout {
    std::vector<Letter> letters;
    std::vector<LetterLook> looks;
    std::vector<LetterLine> lines;  // one at least
    Vec2 size;
};

// A side of 0 has no bounds.
TextLayout LayOut(std::string_view text, const TextStyle& style, Vec2 bounds, const Font& font);

}  // namespace eng
