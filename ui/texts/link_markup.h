// What chat and mail texts know beside the usual tags:
//
//     <a href=Module=GameBeginUI|id=5>[点击前往]</a>     a link with its value
//     <quad size=26 width=1 name=3>                      an emoticon
//
// Players write such texts, too: sizes are limited, and what is unknown or broken does nothing.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace eng {
class Atlas;
}

struct LinkMarkup {
    struct Link {
        size_t from, to;  // bytes of the shown text in `text`
        std::string value;
    };

    std::string text;  // with the usual tags only
    std::vector<Link> links;
};

// Emoticons are the pictures "biaoqing_…" of the atlas. Neither they nor letters are larger than that size.
LinkMarkup ReadLinkMarkup(std::string_view text, const eng::Atlas* emoticons, float largestSize);
