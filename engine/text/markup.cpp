#include "engine/text/markup.h"

#include <charconv>

#include "engine/base/utf8.h"
#include "engine/gfx/sprite.h"

namespace eng {
namespace {

constexpr char32_t kBox = 0xFFFC;

enum class TagKind { Color, Size, Bold, Quad, Picture };
constexpr size_t kPairs = 3;  // the first kinds have a closing tag

struct Tag {
    uint32_t from, to;  // bytes in the text
    TagKind kind;
    bool closes = false;
    bool applies = true;
    LetterLook value;  // only what the tag sets
};

constexpr std::pair<std::string_view, uint32_t> kColors[] = {
    {"aqua", 0x00FFFF},  {"black", 0x000000},     {"blue", 0x0000FF},    {"brown", 0xA52A2A},  {"cyan", 0x00FFFF},
    {"gray", 0x808080},  {"darkblue", 0x0000A0},  {"fuchsia", 0xFF00FF}, {"green", 0x008000},  {"grey", 0x808080},
    {"lime", 0x00FF00},  {"lightblue", 0xADD8E6}, {"magenta", 0xFF00FF}, {"maroon", 0x800000}, {"navy", 0x000080},
    {"olive", 0x808000}, {"orange", 0xFFA500},    {"purple", 0x800080},  {"red", 0xFF0000},    {"silver", 0xC0C0C0},
    {"teal", 0x008080},  {"white", 0xFFFFFF},     {"yellow", 0xFFFF00},
};

std::string_view Unquoted(std::string_view value) {
    const bool quoted = value.size() >= 2 && (value[0] == '"' || value[0] == '\'') && value.back() == value[0];
    return quoted ? value.substr(1, value.size() - 2) : value;
}

std::optional<Rgba> ReadColor(std::string_view value) {
    if (value.starts_with('#')) {
        const auto color = Color::Parse(value);
        return color ? std::optional(Rgba::From(*color)) : std::nullopt;
    }
    std::string name(value);
    for (char& c : name)
        c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    for (const auto& [known, rgb] : kColors) {
        if (name == known) return Rgba{uint8_t(rgb >> 16), uint8_t(rgb >> 8), uint8_t(rgb)};
    }
    return std::nullopt;
}

// 0 for what is no number or out of bounds.
float ReadSize(std::string_view value) {
    float number = 0;
    const char* end = value.data() + value.size();
    const auto [stop, error] = std::from_chars(value.data(), end, number);
    return error == std::errc() && stop == end && number > 0 && number <= kLargestSize ? number : 0;
}

// Takes "key=value" off the front, up to the next blank.
std::string_view Take(std::string_view& rest, std::string_view key) {
    if (!rest.starts_with(key)) return {};
    const size_t end = std::min(rest.find(' '), rest.size());
    const std::string_view value = rest.substr(key.size(), end - key.size());
    rest.remove_prefix(std::min(end + 1, rest.size()));
    return Unquoted(value);
}

bool ReadQuad(std::string_view rest, LetterLook& look) {
    look.size = ReadSize(Take(rest, "size="));
    look.boxWidth = ReadSize(Take(rest, "width="));
    if (!rest.starts_with("name=")) return false;
    look.boxName = Unquoted(rest.substr(5));
    return look.size > 0 && look.boxWidth > 0 && look.size * look.boxWidth <= kLargestSize;
}

bool ReadPicture(std::string_view name, const Atlas* pictures, LetterLook& look) {
    look.picture = pictures ? pictures->Find(name) : nullptr;
    if (!look.picture || look.picture->size.y <= 0) return false;
    look.boxName = name;
    look.boxWidth = look.picture->size.x / look.picture->size.y;
    return look.IsBox();
}

// What stands between < and >.
std::optional<Tag> ReadTag(std::string_view inner, const Atlas* pictures) {
    Tag tag{};
    tag.applies = true;
    if (inner == "b" || inner == "/b") {
        tag.kind = TagKind::Bold;
        tag.value.bold = true;
    } else if (inner == "/color" || inner.starts_with("color=")) {
        tag.kind = TagKind::Color;
        if (inner[0] != '/' && !(tag.value.color = ReadColor(Unquoted(inner.substr(6))))) return {};
    } else if (inner == "/size" || inner.starts_with("size=")) {
        tag.kind = TagKind::Size;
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
    tag.closes = inner[0] == '/';
    return tag;
}

std::vector<Tag> FindTags(std::string_view text, const Atlas* pictures) {
    std::vector<Tag> tags;
    for (size_t at = text.find('<'); at != std::string_view::npos;) {
        const size_t end = text.find_first_of("<>\n", at + 1);
        if (end == std::string_view::npos) break;
        if (text[end] == '>') {
            if (auto tag = ReadTag(text.substr(at + 1, end - at - 1), pictures)) {
                tag->from = static_cast<uint32_t>(at);
                tag->to = static_cast<uint32_t>(end + 1);
                tags.push_back(std::move(*tag));
            }
        }
        at = text[end] == '<' ? end : text.find('<', end);
    }
    return tags;
}

// A closing tag belongs to the nearest open one of its kind. Those opened in between and those without a partner don't
// apply.
void Pair(std::vector<Tag>& tags) {
    std::vector<Tag*> open;
    size_t waiting[kPairs] = {};
    const auto drop = [&] {
        --waiting[static_cast<size_t>(open.back()->kind)];
        open.pop_back();
    };
    for (Tag& tag : tags) {
        const auto kind = static_cast<size_t>(tag.kind);
        if (kind >= kPairs) continue;
        tag.applies = false;
        if (!tag.closes) {
            open.push_back(&tag);
            ++waiting[kind];
        } else if (waiting[kind]) {
            while (open.back()->kind != tag.kind)
                drop();
            open.back()->applies = tag.applies = true;
            drop();
        }
    }
}

class Reader {
public:
    Reader(std::string_view text, const LetterLook& look) : m_Text(text) {
        m_Result.letters.reserve(text.size() / 2);
        m_Result.looks.push_back(look);
    }

    void AddLetters(size_t end) {
        while (m_At < end) {
            const auto from = static_cast<uint32_t>(m_At);
            const char32_t character = NextCodePoint(m_Text, m_At);
            m_Result.letters.push_back({character, from, static_cast<uint32_t>(m_At), m_Open.back()});
        }
    }

    void Apply(const Tag& tag) {
        if (tag.closes) {
            m_Open.pop_back();
        } else {
            LetterLook look = m_Result.looks[m_Open.back()];
            if (tag.value.size > 0) look.size = tag.value.size;
            if (tag.value.color) look.color = tag.value.color;
            look.bold |= tag.value.bold;
            look.boxWidth = tag.value.boxWidth;
            look.boxName = tag.value.boxName;
            look.picture = tag.value.picture;
            const auto index = static_cast<uint32_t>(m_Result.looks.size());
            if (look.IsBox()) {
                m_Result.letters.push_back({kBox, tag.from, tag.to, index});
            } else {
                m_Open.push_back(index);
            }
            m_Result.looks.push_back(std::move(look));
        }
        m_At = tag.to;
    }

    MarkedText Finish() {
        AddLetters(m_Text.size());
        return std::move(m_Result);
    }

private:
    std::string_view m_Text;
    size_t m_At = 0;
    std::vector<uint32_t> m_Open{0};
    MarkedText m_Result;
};

}  // namespace

MarkedText ReadMarkup(std::string_view text, const LetterLook& look, bool rich, const Atlas* pictures) {
    Reader reader(text, look);
    if (rich) {
        auto tags = FindTags(text, pictures);
        Pair(tags);
        for (const Tag& tag : tags) {
            if (!tag.applies) continue;
            reader.AddLetters(tag.from);
            reader.Apply(tag);
        }
    }
    return reader.Finish();
}

std::string RichEscape(std::string_view text) {
    std::string escaped;
    for (const char c : text) {
        escaped += c;
        if (c == '<') escaped += "\u2060";  // has no width, and no tag begins with it
    }
    return escaped;
}

}  // namespace eng
