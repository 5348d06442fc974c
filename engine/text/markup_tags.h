// The tags in a text, before it is known which of them apply.
#pragma once

#include "engine/text/markup.h"

namespace eng {

enum class TagKind { Color, Size, Bold, Quad, Picture };
constexpr size_t kTagPairs = 3;  // the first kinds have a closing tag

struct MarkupTag {
    uint32_t from, to;  // bytes in the text
    TagKind kind;
    bool closes = false;
    bool applies = true;
    LetterLook value;  // only what the tag sets
};

std::vector<MarkupTag> FindTags(std::string_view text, const Atlas* pictures);

}  // namespace eng
