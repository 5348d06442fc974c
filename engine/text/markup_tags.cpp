/*
 * Finds whatever reads as a complete tag and turns its value into a LetterLook. FindTags cuts out
 * the pieces between angle brackets and ReadTag recognises the kind, leaving values to the small
 * readers above it. Any value that can't be read rejects the whole tag, which then stays in the
 * text as typed. Whether opening and closing tags match is not decided here.
 */
#include "engine/text/markup_tags.h"

#include <charconv>

#include "engine/gfx/sprite.h"

namespace eng {
namespace {

constexpr std::pair<std::string_view, uint32_t> kColors[] = {
    {"aqua", 0x00FFFF},  {"black", 0x000000},     {"blue", 0x0000FF},    {"brown", 0xA52A2A},  {"cyan", 0x00FFFF},
    {"gray", 0x808080},  {"darkblue", 0x0000A0},  {"fuchsia", 0xFF00FF}, {"green", 0x008000},  {"grey", 0x808080},
    {"lime", 0x00FF00},  {"lightblue", 0xADD8E6}, {"magenta", 0xFF00FF}, {"maroon", 0x800000}, {"navy", 0x000080},
    {"olive", 0x808000}, {"orange", 0xFFA500},    {"purple", 0x800080},  {"red", 0xFF0000},    {"silver", 0xC0C0C0},
    {"teal", 0x008080},  {"white", 0xFFFFFF},     {"yellow", 0xFFFF00},
};

std::string_view Unquoted(std::string_view value) {
    // Both ends must carry the same quote mark; a single mark alone is left as it is.
    const bool quoted = value.size() >= 2 && (value[0] == '"' || value[0] == '\'') && value.back() == value[0];
    return quoted ? value.substr(1, value.size() - 2) : value;
}

std::optional<Rgba> ReadColor(std::string_view value) {
    if (value.starts_with('#')) {
        const auto color = Color::Parse(value);
        return color ? std::optional(Rgba::From(*color)) : std::nullopt;
    }
    std::string name(value);
    // The names in the table are lower case, so this makes the match independent of case.
    for (char& c : name)
        c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    for (const auto& [known, rgb] : kColors) {
        // Each cast keeps the lowest 8 bits: orange, 0xFFA500, gives 255, 165, 0.
        if (name == known) return Rgba{uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)};
    }
    return std::nullopt;
}

// 0 for what is no number or out of bounds.
float ReadSize(std::string_view value) {
    float number = 0;
    const char* end = value.data() + value.size();
    const auto [stop, error] = std::from_chars(value.data(), end, number);
    // The number must use up the whole value, so "12px" gives 0, as do an empty value, a negative
    // one and nan.
    return error == std::errc() && stop == end && number > 0 && number <= kLargestSize ? number : 0;
}

// Takes "key=value" off the front, up to the next blank.
std::string_view Take(std::string_view& rest, std::string_view key) {
    // Without the key the rest stays untouched and the value is empty, which ReadSize turns into
    // 0.
    if (!rest.starts_with(key)) return {};
    // Without a blank find gives npos, and the value reaches to the end.
    const size_t end = std::min(rest.find(' '), rest.size());
    const std::string_view value = rest.substr(key.size(), end - key.size());
    rest.remove_prefix(std::min(end + 1, rest.size()));
    return Unquoted(value);
}

bool ReadQuad(std::string_view rest, LetterLook& look) {
    // The order size, width, name is fixed, as each Take looks only at the front. "size=20
    // width=1.5 name=coin" makes a box 30 wide. The name takes all that remains, blanks included.
    look.size = ReadSize(Take(rest, "size="));
    look.boxWidth = ReadSize(Take(rest, "width="));
    if (!rest.starts_with("name=")) return false;
    look.boxName = Unquoted(rest.substr(5));
    return look.size > 0 && look.boxWidth > 0 && look.size * look.boxWidth <= kLargestSize;
}

bool ReadPicture(std::string_view name, const Atlas* pictures, LetterLook& look) {
    look.picture = pictures ? pictures->Find(name) : nullptr;
    // The height is a divisor below, so pictures without height are refused.
    if (!look.picture || look.picture->size.y <= 0) return false;
    look.boxName = name;
    // Width relative to height: a picture of 64 by 32 gives 2, and is drawn twice as wide as its
    // letter size.
    look.boxWidth = look.picture->size.x / look.picture->size.y;
    return look.IsBox();
}

// What stands between < and >.
std::optional<MarkupTag> ReadTag(std::string_view inner, const Atlas* pictures) {
    MarkupTag tag{};
    tag.applies = true;
    if (inner == "b" || inner == "/b") {
        tag.kind = TagKind::Bold;
        tag.value.bold = true;
    } else if (inner == "/color" || inner.starts_with("color=")) {
        tag.kind = TagKind::Color;
        if (inner[0] != '/' && !(tag.value.color = ReadColor(Unquoted(inner.substr(6))))) return {};
    } else if (inner == "/size" || inner.starts_with("size=")) {
        tag.kind = TagKind::Size;
        // ReadSize answers 0 for an unusable value, which counts as false here and rejects the
        // tag.
        if (inner[0] != '/' && !(tag.value.size = ReadSize(Unquoted(inner.substr(5))))) return {};
    } else if (inner.starts_with("quad ")) {
        tag.kind = TagKind::Quad;
        if (!ReadQuad(inner.substr(5), tag.value)) return {};
    } else if (inner.starts_with("sprite=")) {
        tag.kind = TagKind::Picture;
        if (!ReadPicture(Unquoted(inner.substr(7)), pictures, tag.value)) return {};
    } else {
        return {};
    }
    // An empty piece has already returned above, so there is a first character.
    tag.closes = inner[0] == '/';
    return tag;
}

}  // namespace

std::vector<MarkupTag> FindTags(std::string_view text, const Atlas* pictures) {
    std::vector<MarkupTag> tags;
    for (size_t at = text.find('<'); at != std::string_view::npos;) {
        const size_t end = text.find_first_of("<>\n", at + 1);
        // No further bracket of either kind follows on this or a later line, so the search is
        // over.
        if (end == std::string_view::npos) break;
        if (text[end] == '>') {
            if (auto tag = ReadTag(text.substr(at + 1, end - at - 1), pictures)) {
                tag->from = static_cast<uint32_t>(at);
                tag->to = static_cast<uint32_t>(end + 1);
                tags.push_back(std::move(*tag));
            }
        }
        // A second opening bracket starts afresh: in "1 < 2 <b>" the first one is given up and the
        // tag is still found.
        at = text[end] == '<' ? end : text.find('<', end);
    }
    return tags;
}

}  // namespace eng
