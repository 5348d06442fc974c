/*
 * Cuts an XML text into a flat list of tags, without checking how they nest. ReadTags looks for
 * each '<' and hands the text behind it to ReadTag, which reads on past the closing '>'. The
 * helpers shorten the view they are given, so the view itself is the reading position. A tag that
 * breaks off raises an error.
 */
#include "engine/gfx/svg/tag.h"

#include <algorithm>

#include "engine/base/error.h"

namespace eng::svg {
namespace {

bool IsBlankInTag(char c) {
    return c == ' ' || c == '\t' || c == '\r' || c == '\n';
}

// Cuts off and gives what stands before the first such character.
template <class F>
std::string_view Until(std::string_view& text, const F& ends) {
    const std::string_view part(text.begin(), std::ranges::find_if(text, ends));
    text.remove_prefix(part.size());
    return part;
}

void SkipBlanks(std::string_view& text) {
    Until(text, [](char c) { return !IsBlankInTag(c); });
}

void SkipBehind(std::string_view& text, std::string_view end) {
    const size_t at = text.find(end);
    if (at == std::string_view::npos) throw Error("a picture breaks off");
    text.remove_prefix(at + end.size());
}

Tag ReadTag(std::string_view& text) {
    constexpr size_t kUsualValues = 8;
    Tag tag;
    if (text.starts_with('/')) {
        tag.closing = true;
        text.remove_prefix(1);
    }
    tag.name = Until(text, [](char c) { return IsBlankInTag(c) || c == '/' || c == '>'; });
    // Blanks are skipped before each test, so the loop ends at '>' or at the end of the text; in
    // the latter case SkipBehind raises the error.
    while (SkipBlanks(text), !text.empty() && text.front() != '>') {
        if (text.front() == '/') {
            tag.empty = true;
            text.remove_prefix(1);
            continue;
        }
        tag.values.reserve(kUsualValues);
        const std::string_view key =
            Until(text, [](char c) { return IsBlankInTag(c) || c == '=' || c == '/' || c == '>'; });
        SkipBlanks(text);
        if (!text.starts_with('=')) throw Error("a picture has a value without a name");
        text.remove_prefix(1);
        SkipBlanks(text);
        if (!text.starts_with('"') && !text.starts_with('\'')) throw Error("a picture has a value without quotes");
        const std::string_view quote = text.substr(0, 1);
        text.remove_prefix(1);
        // Without a second quote the value takes all the rest, and SkipBehind then finds nothing
        // and raises the error. A '>' or the other kind of quote may stand inside.
        tag.values.emplace_back(key, text.substr(0, text.find(quote[0])));
        text.remove_prefix(tag.values.back().second.size());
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
        // Comes before the test for '!', since a comment may contain '>' and ends only at its own
        // mark.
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
