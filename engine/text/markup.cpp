/*
 * Turns a text into letters, each with an index into a list of looks. FindTags lists the possible
 * tags, Pair settles which of them apply, and Reader goes through the text once, adding the
 * letters up to each applied tag before applying it. Tags that don't apply are passed over there,
 * so their bytes come out as ordinary letters.
 */
#include "engine/text/markup.h"

#include "engine/base/utf8.h"
#include "engine/text/markup_tags.h"

namespace eng {
namespace {

constexpr char32_t kBox = 0xFFFC;

// A closing tag belongs to the nearest open one of its kind. Those opened in between and those without a partner don't
// apply.
void Pair(std::vector<MarkupTag>& tags) {
    // Pointers into tags hold because the vector doesn't grow here.
    std::vector<MarkupTag*> open;
    size_t waiting[kTagPairs] = {};
    const auto drop = [&] {
        --waiting[static_cast<size_t>(open.back()->kind)];
        open.pop_back();
    };
    for (MarkupTag& tag : tags) {
        const auto kind = static_cast<size_t>(tag.kind);
        // Kinds without a closing tag keep applies as it is, true from FindTags.
        if (kind >= kTagPairs) continue;
        tag.applies = false;
        if (!tag.closes) {
            open.push_back(&tag);
            ++waiting[kind];
        } else if (waiting[kind]) {
            // The count above guarantees a partner, so the stack can't run empty. For b, size, /b,
            // /size in this order, /b drops the open size, and /size then finds none waiting: both
            // size tags show as typed.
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

    void Apply(const MarkupTag& tag) {
        if (tag.closes) {
            m_Open.pop_back();
        } else {
            // Starts from a copy of the enclosing look, so a tag changes just what it sets. A
            // picture brings no size and takes the one around it.
            LetterLook look = m_Result.looks[m_Open.back()];
            if (tag.value.size > 0) look.size = tag.value.size;
            if (tag.value.color) look.color = tag.value.color;
            look.bold |= tag.value.bold;
            look.boxWidth = tag.value.boxWidth;
            look.boxName = tag.value.boxName;
            look.picture = tag.value.picture;
            const auto index = static_cast<uint32_t>(m_Result.looks.size());
            // A box is a single letter with nothing inside, so its look isn't opened. The index is
            // that of the look appended below.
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
    // Starts with the look of the whole text. It is never popped, because Pair lets a closing tag
    // apply only together with its opening one.
    std::vector<uint32_t> m_Open{0};
    MarkedText m_Result;
};

}  // namespace

MarkedText ReadMarkup(std::string_view text, const LetterLook& look, bool rich, const Atlas* pictures) {
    Reader reader(text, look);
    if (rich) {
        auto tags = FindTags(text, pictures);
        Pair(tags);
        for (const MarkupTag& tag : tags) {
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
