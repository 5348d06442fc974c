/*
 * Turns marked-up text into letters with places, grouped into lines. LayOut reads the markup, then
 * an Arranger works on the layout in place: Arrange sets the x of letters and splits lines,
 * PlaceLines derives heights, base lines and the total size, and Fits compares that size with the
 * bounds. Shrink repeats Arrange with smaller looks, while Cut rebuilds the letters of lines that
 * already stand. looks[0] is the measure for the whole text, so there must be one look at least.
 */
#include "engine/text/text_layout.h"

#include "engine/text/font.h"
#include "engine/text/line_break.h"

namespace eng {
namespace {

constexpr char32_t kEllipsis = 0x2026;
// Widths are sums of floats; without this, rounding could wrap or cut a text that fits exactly.
constexpr float kTolerance = 0.01f;
constexpr float kBoldWidth = 1;  // what the second copy adds to a run of letters

class Arranger {
public:
    Arranger(TextLayout& layout, const Font& font) : m_Layout(layout), m_Font(font) {}

    // Letters into lines; 0 wraps only where the text says so.
    void Arrange(float wrapAt) {
        m_Layout.lines.clear();
        const auto count = static_cast<uint32_t>(m_Layout.letters.size());
        uint32_t first = 0;
        uint32_t lastBreak = 0;  // a line may end before this letter
        float x = 0;
        for (uint32_t i = 0; i < count; ++i) {
            Letter& letter = m_Layout.letters[i];
            if (i > first && MayBreak(m_Layout.letters[i - 1].character, letter.character)) lastBreak = i;
            letter.width = Width(letter);
            // i > first leaves each line one letter at least, however narrow the bounds, so the
            // loop gets on. A blank never starts a new line; it hangs over the end.
            if (wrapAt > 0 && i > first && x + letter.width + BoldEnd(i) > wrapAt + kTolerance &&
                !IsBlank(letter.character)) {
                // Without a break inside this line the word itself is split. If the next letter
                // may not begin a line, the one before it goes along, unless the line would be
                // left empty.
                uint32_t end = lastBreak > first ? lastBreak : i;
                if (end == i && end - first > 1 && !MayBegin(letter.character)) --end;
                AddLine(first, end, true);
                first = end;
                x = 0;
                // After ++i the loop is at end again, so letters already measured get a new x.
                // With letters 10 wide, wrapAt 50 and a break before letter 4, letter 5 would
                // reach 60: the line is 0 to 4 and letter 4 starts the next at 0.
                i = end - 1;
                continue;
            }
            // A bold run is wider by one unit as a whole, not by one for each letter.
            if (i > first && BoldEnd(i - 1) && !BoldEnd(i)) x += kBoldWidth;
            letter.x = x;
            x += letter.width;
            if (letter.character == '\n') {
                AddLine(first, i + 1, false);
                first = i + 1;
                x = 0;
            }
        }
        // Runs for an empty rest too: "" gives one empty line, and "a\n" gives a second, empty one
        // where the cursor can stand.
        AddLine(first, count, false);
        PlaceLines();
    }

    bool Fits(Vec2 bounds) const {
        return (bounds.x <= 0 || m_Layout.size.x <= bounds.x + kTolerance) &&
               (bounds.y <= 0 || m_Layout.size.y <= bounds.y + kTolerance);
    }

    // Smaller by whole units, down to half the size.
    void Shrink(float wrapAt, Vec2 bounds) {
        // Each step scales from the full sizes, so rounding doesn't add up. From 22 it tries 21,
        // 20 and so on to 11; a look of 44 is 42 at the first step.
        const std::vector<LetterLook> full = m_Layout.looks;
        for (float size = full[0].size - 1; size >= full[0].size / 2 && !Fits(bounds); --size) {
            for (size_t i = 0; i < full.size(); ++i)
                m_Layout.looks[i].size = full[i].size * size / full[0].size;
            Arrange(wrapAt);
        }
    }

    // Lines that are too long, and the last one that has room below the others, end in an ellipsis.
    void Cut(Vec2 bounds) {
        // The lines still index the old letters, while the kept ones are appended to an empty
        // list. So the line at work is always at the end of it, where EndInEllipsis can pop
        // letters.
        const std::vector<Letter> letters = std::move(m_Layout.letters);
        m_Layout.letters.clear();
        size_t count = 1;
        float height = m_Layout.lines[0].height;
        while (count < m_Layout.lines.size()) {
            height += m_Layout.lines[count].height;
            if (bounds.y > 0 && height > bounds.y + kTolerance) break;
            ++count;
        }
        const bool goesOn = count < m_Layout.lines.size();
        m_Layout.lines.resize(count);
        for (LetterLine& line : m_Layout.lines) {
            const bool last = goesOn && &line == &m_Layout.lines.back();
            const auto first = static_cast<uint32_t>(m_Layout.letters.size());
            m_Layout.letters.insert(m_Layout.letters.end(), letters.begin() + line.first, letters.begin() + line.end);
            line.first = first;
            if (last || (bounds.x > 0 && line.width > bounds.x + kTolerance)) EndInEllipsis(line, bounds.x);
            line.end = static_cast<uint32_t>(m_Layout.letters.size());
        }
        PlaceLines();
    }

private:
    const LetterLook& LookOf(const Letter& letter) const { return m_Layout.looks[letter.look]; }

    float Width(const Letter& letter) const {
        const LetterLook& look = LookOf(letter);
        return look.IsBox() ? look.size * look.boxWidth : m_Font.Advance(letter.character, look.size);
    }

    float BoldEnd(uint32_t letter) const {
        const LetterLook& look = LookOf(m_Layout.letters[letter]);
        return look.bold && !look.IsBox() ? kBoldWidth : 0;
    }

    void AddLine(uint32_t first, uint32_t end, bool wrapped) {
        LetterLine line{first, end};
        // The blanks remain letters of the line and only its width leaves them out, which matters
        // for centered and right-aligned text.
        uint32_t last = end;  // blanks where a line was wrapped hang over its end
        while (wrapped && last > first && IsBlank(m_Layout.letters[last - 1].character))
            --last;
        if (last > first)
            line.width = m_Layout.letters[last - 1].x + m_Layout.letters[last - 1].width + BoldEnd(last - 1);
        m_Layout.lines.push_back(line);
    }

    void PlaceLines() {
        m_Layout.size = {};
        for (LetterLine& line : m_Layout.lines) {
            float above = 0, below = 0;
            const auto reach = [&](const LetterLook& look) {
                above = std::max(above, m_Font.Ascent(look.size));
                below = std::max(below, m_Font.LineHeight(look.size) - m_Font.Ascent(look.size));
            };
            for (uint32_t i = line.first; i < line.end; ++i) {
                const LetterLook& look = LookOf(m_Layout.letters[i]);
                reach(look.IsBox() ? m_Layout.looks[0] : look);
                // A box stands on the base line and has nothing below it; the plain look keeps its
                // line at least as high as one of text.
                if (look.IsBox()) above = std::max(above, look.size);
            }
            if (line.first == line.end) reach(m_Layout.looks[0]);
            // Base lines count downwards: with an ascent of 20 and a line height of 26 they are at
            // 20, 46 and so on.
            line.base = m_Layout.size.y + above;
            line.height = above + below;
            m_Layout.size = {std::max(m_Layout.size.x, line.width), m_Layout.size.y + line.height};
        }
    }

    void EndInEllipsis(LetterLine& line, float width) {
        auto& letters = m_Layout.letters;
        Letter dots{kEllipsis};
        dots.to = letters.size() > line.first ? letters.back().to : 0;
        dots.from = dots.to;
        // The ellipsis takes over the bytes of the letters it replaces, so places in the text
        // still find it. With width 100, eleven letters of 10 and dots of 12, the ends 122, 112
        // and 102 are too far and 92 fits: eight letters stay.
        while (letters.size() > line.first) {
            const Letter& last = letters.back();
            dots.look = LookOf(last).IsBox() ? 0 : last.look;
            dots.width = Width(dots);
            dots.x = last.x + last.width;
            const bool fits = width <= 0 || dots.x + dots.width <= width + kTolerance;
            if (fits && last.character != '\n' && !IsBlank(last.character)) break;
            dots.from = last.from;
            dots.x = last.x;
            letters.pop_back();
        }
        letters.push_back(dots);
        line.width = dots.x + dots.width + BoldEnd(static_cast<uint32_t>(letters.size() - 1));
    }

    TextLayout& m_Layout;
    const Font& m_Font;
};

}  // namespace

TextLayout LayOut(std::string_view text, const TextStyle& style, Vec2 bounds, const Font& font) {
    LetterLook look;
    look.size = style.size;
    look.bold = style.bold;
    MarkedText marked = ReadMarkup(text, look, style.rich, style.pictures);
    TextLayout layout{std::move(marked.letters), std::move(marked.looks), {}, {}};
    Arranger arranger(layout, font);
    const float wrapAt = style.wrap ? bounds.x : 0;
    arranger.Arrange(wrapAt);
    if (style.fit == TextFit::Shrink) arranger.Shrink(wrapAt, bounds);
    // Also catches a text that is too large even at half its size.
    if (style.fit != TextFit::Over && !arranger.Fits(bounds)) arranger.Cut(bounds);
    return layout;
}

}  // namespace eng
