/*
 * Rewrites raw text in one pass into text with the usual tags, and notes which bytes of the result
 * belong to which link. At each '<' it tries the beginning of a link, its end, an emoticon and a
 * letter tag, in this order; if none fits, the '<' is escaped and reading goes on behind it.
 */
#include "ui/texts/link_markup.h"

#include <charconv>

#include "engine/base/format.h"
#include "engine/gfx/sprite.h"
#include "engine/text/markup_tags.h"
#include "game/items/items_tool.h"

namespace {

constexpr std::string_view kHref = "<a href=", kHrefEnd = "</a>", kQuad = "<quad size=";

// Up to the end of the tag; empty when it isn't one.
std::string_view LinkValue(std::string_view rest) {
    if (!rest.starts_with(kHref)) return {};
    // A blank before the '>' spoils the link: "<a href=id=5>" gives "id=5", but "<a href=id 5>"
    // gives nothing.
    const size_t end = rest.find_first_of("> \t\r\n", kHref.size());
    return end != rest.npos && rest[end] == '>' ? rest.substr(kHref.size(), end - kHref.size()) : std::string_view();
}

std::string Emoticon(std::string_view tag, const eng::Atlas* emoticons, float largest) {
    constexpr std::string_view kName = " name=";
    float size = 0;
    // Reads up to the first character that isn't part of the number, so "<quad size=26 width=1"
    // gives 26. On failure the size stays 0, which the check below refuses, as it does NaN.
    std::from_chars(tag.data() + kQuad.size(), tag.data() + tag.size(), size);
    const size_t name = tag.find(kName);
    if (!(size > 0) || name == tag.npos) return "";
    // The name is all that follows " name=", so nothing else may stand behind it in the tag.
    const std::string sprite = "biaoqing_" + std::string(tag.substr(name + kName.size()));
    if (!emoticons || !emoticons->Find(sprite)) return "";
    return eng::Format("<size={0}><sprite={1}></size>", std::min(size, largest), sprite);
}

// The tag for colour, size or bold letters that this begins with. Only emoticons become pictures.
std::optional<eng::MarkupTag> LetterTag(std::string_view rest) {
    // The search begins behind the first '<' and stops at a second one, too, so that FindTags sees
    // one tag at most.
    const size_t end = rest.find_first_of("<>", 1);
    if (end == rest.npos) return {};
    const auto tags = eng::FindTags(rest.substr(0, end + 1), nullptr);
    if (tags.empty() || static_cast<size_t>(tags.front().kind) >= eng::kTagPairs) return {};
    return tags.front();
}

}  // namespace

LinkMarkup ReadLinkMarkup(std::string_view text, const eng::Atlas* emoticons, float largestSize) {
    LinkMarkup read;
    // Found once for the whole text. A link begins only if an end tag stands somewhere behind it;
    // otherwise its '<' is escaped.
    const size_t lastEnd = text.rfind(kHrefEnd);
    bool isInLink = false;
    for (size_t at = 0; at < text.size();) {
        // Without another '<' this is the end of the text: the remainder is copied, and `rest` is
        // empty.
        const size_t tag = std::min(text.find('<', at), text.size());
        read.text += text.substr(at, tag - at);
        at = tag;
        const std::string_view rest = text.substr(tag);
        const std::string_view value = LinkValue(rest);
        if (!isInLink && !value.empty() && lastEnd != text.npos && lastEnd > tag) {
            read.text += eng::Format("<color={0}>", ItemsTool::GetColorByQuality(value));
            // The range counts in the output and begins behind the colour tag. For "<a
            // href=id=5>ab</a>" it covers "ab" alone, as `to` is taken before "</color>" is added.
            read.links.push_back({read.text.size(), 0, std::string(value)});
            isInLink = true;
            at += kHref.size() + value.size() + 1;
        } else if (isInLink && rest.starts_with(kHrefEnd)) {
            read.links.back().to = read.text.size();
            read.text += "</color>";
            isInLink = false;
            at += kHrefEnd.size();
        } else if (rest.starts_with(kQuad) && rest.find('>') != rest.npos) {
            const size_t end = rest.find('>');
            read.text += Emoticon(rest.substr(0, end), emoticons, largestSize);
            // The tag is passed over even if Emoticon refuses it, and then leaves nothing in the
            // text.
            at += end + 1;
        } else if (const auto known = LetterTag(rest)) {
            // With a limit of 80, "<size=100>" becomes "<size=80>"; smaller sizes and other letter
            // tags are copied as they are.
            read.text += known->value.size > largestSize ? eng::Format("<size={0}>", largestSize)
                                                         : std::string(rest.substr(0, known->to));
            at += known->to;
        } else if (!rest.empty()) {
            read.text += eng::RichEscape("<");  // or it could form a tag with what follows one that is left out
            ++at;
        }
    }
    return read;
}
