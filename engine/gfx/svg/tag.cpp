#include "engine/gfx/svg/tag.h"

#include "engine/base/error.h"

namespace eng::svg {
namespace {

constexpr std::string_view kBlanks = " \t\r\n";

void SkipBlanks(std::string_view& text) {
    text.remove_prefix(std::min(text.find_first_not_of(kBlanks), text.size()));
}

// Cuts off and gives what stands before any of the characters.
std::string_view Until(std::string_view& text, std::string_view ends) {
    const std::string_view part = text.substr(0, text.find_first_of(ends));
    text.remove_prefix(part.size());
    return part;
}

void SkipBehind(std::string_view& text, std::string_view end) {
    const size_t at = text.find(end);
    if (at == std::string_view::npos) throw Error("a picture breaks off");
    text.remove_prefix(at + end.size());
}

Tag ReadTag(std::string_view& text) {
    Tag tag;
    if (text.starts_with('/')) {
        tag.closing = true;
        text.remove_prefix(1);
    }
    tag.name = Until(text, " \t\r\n/>");
    while (SkipBlanks(text), !text.empty() && text.front() != '>') {
        if (text.front() == '/') {
            tag.empty = true;
            text.remove_prefix(1);
            continue;
        }
        const std::string_view key = Until(text, " \t\r\n=/>");
        SkipBlanks(text);
        if (!text.starts_with('=')) throw Error("a picture has a value without a name");
        text.remove_prefix(1);
        SkipBlanks(text);
        if (!text.starts_with('"') && !text.starts_with('\'')) throw Error("a picture has a value without quotes");
        const std::string_view quote = text.substr(0, 1);
        text.remove_prefix(1);
        tag.values.emplace_back(key, Until(text, quote));
        SkipBehind(text, quote);
    }
    SkipBehind(text, ">");
    return tag;
}

}  // namespace

std::vector<Tag> ReadTags(std::string_view text) {
    std::vector<Tag> tags;
    for (size_t open = 0; (open = text.find('<')) != std::string_view::npos;) {
        text.remove_prefix(open + 1);
        if (text.starts_with("!--")) {
            SkipBehind(text, "-->");
        } else if (text.starts_with('?') || text.starts_with('!')) {
            SkipBehind(text, ">");
        } else {
            tags.push_back(ReadTag(text));
        }
    }
    return tags;
}

}  // namespace eng::svg
