// Tags in texts: <color=#RRGGBB>, <color=#RRGGBBAA>, <color=red>, <size=n> and <b>, each up to its closing tag, and
// <quad size=n width=w name=…>, which leaves an empty box. They nest. Whatever is unknown, broken or never closed shows
// as typed: players' names stand in such texts.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/gfx/texture.h"

namespace eng {

class Atlas;
class Sprite;

constexpr float kLargestSize = 500;  // what is larger is somebody's joke

// How the letters between two tags look.
struct LetterLook {
    float size = 0;
    bool bold = false;
    std::optional<Rgba> color;

    // In place of a letter: an empty box or a picture, as wide as that times its size.
    float boxWidth = 0;
    std::string boxName;
    std::shared_ptr<Sprite> picture;

    bool IsBox() const { return boxWidth > 0; }
};

struct Letter {
    char32_t character = 0;
    uint32_t from = 0, to = 0;  // bytes in the text as given
    uint32_t look = 0;
    float x = 0, width = 0;  // in its line; see text_layout.h
};

struct MarkedText {
    std::vector<Letter> letters;
    std::vector<LetterLook> looks;  // the first is that of the whole text
};

// Without `rich` all tags show as typed. <sprite=name> stands for a picture of that atlas, if there is one.
MarkedText ReadMarkup(std::string_view text, const LetterLook& look, bool rich, const Atlas* pictures = nullptr);

// The text with its tags disarmed: in a rich text it shows as typed.
std::string RichEscape(std::string_view text);

}  // namespace eng
