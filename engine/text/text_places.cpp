// Where things stand in a text.
#include "engine/text/glyph_pages.h"
#include "engine/text/text.h"

namespace eng {
namespace {

// The box of some letters of one line: from the first to the last, as high as the largest.
Rect BoxOf(const TextLayout& layout, const LetterLine& line, uint32_t first, uint32_t end, Vec2 start,
           const Font& font) {
    // Needs one letter at least, as it reads the one before end; Boxes skips lines without any.
    float above = 0, below = 0;
    for (uint32_t i = first; i < end; ++i) {
        const LetterLook& look = layout.looks[layout.letters[i].look];
        const float ascent = look.IsBox() ? look.size : font.Ascent(look.size);
        above = std::max(above, ascent);
        if (!look.IsBox()) below = std::max(below, font.LineHeight(look.size) - ascent);
    }
    const Letter& last = layout.letters[end - 1];
    const float left = layout.letters[first].x;
    return {start.x + left, start.y - line.base - below, last.x + last.width - left, above + below};
}

}  // namespace

Vec2 TextBase::LineStart(const TextLayout& layout, const LetterLine& line) const {
    const Rect area = node->LocalRect();
    const Vec2 place = PlaceOf(align);
    // x is the left end of this line, but y is the top of the whole text, from which callers take
    // line.base. In a height of 100, a text of 40 has its top at 100 for Top, 70 for Center and 40
    // for Bottom.
    const Vec2 start{area.x + (area.width - line.width) * place.x,
                     area.y + (area.height - layout.size.y) * place.y + layout.size.y};
    return start + m_Scroll.value_or(Vec2());
}

void TextBase::Scroll(std::optional<Vec2> by) {
    // No value and a value of zero differ: with a value, even zero, InSight leaves out letters
    // beyond the rectangle.
    if (by == m_Scroll) return;
    m_Scroll = by;
    MarkMesh();
}

bool TextBase::InSight(Vec2 pen, float width) const {
    // Height is judged by the base line alone, so the letters of a line come and go together.
    // Sideways a letter must lie inside whole, give or take one unit.
    const Rect area = node->LocalRect();
    return !m_Scroll ||
           (pen.x > area.x - 1 && pen.x + width < area.Right() + 1 && pen.y > area.y && pen.y < area.Top());
}

std::vector<Rect> TextBase::Boxes(size_t from, size_t to) const {
    const TextLayout& layout = ArrangeHere();
    std::vector<Rect> boxes;
    for (const LetterLine& line : layout.lines) {
        uint32_t first = line.first;
        // The range is half open and counts letters it touches. For bytes 1 to 3 and letters at
        // 0-1, 1-3 and 3-4, the first is passed, the second is in and the third ends the run.
        while (first < line.end && layout.letters[first].to <= from)
            ++first;
        uint32_t end = first;
        while (end < line.end && layout.letters[end].from < to)
            ++end;
        if (end == first) continue;
        const Font& font = GlyphPages::Instance().GetFont();
        boxes.push_back(BoxOf(layout, line, first, end, LineStart(layout, line), font));
    }
    return boxes;
}

std::vector<TextQuad> TextBase::Quads() const {
    const TextLayout& layout = ArrangeHere();
    std::vector<TextQuad> quads;
    for (const LetterLine& line : layout.lines) {
        const Vec2 start = LineStart(layout, line);
        for (uint32_t i = line.first; i < line.end; ++i) {
            const Letter& letter = layout.letters[i];
            const LetterLook& look = layout.looks[letter.look];
            // Boxes with a picture are drawn by BuildMesh; the others are handed out here with
            // their names.
            if (!look.IsBox() || look.picture) continue;
            quads.push_back({{start.x + letter.x, start.y - line.base, letter.width, look.size}, look.boxName});
        }
    }
    return quads;
}

Rect TextBase::Cursor(size_t at) const {
    const TextLayout& layout = ArrangeHere();
    const Font& font = GlyphPages::Instance().GetFont();
    const LetterLine* found = &layout.lines.front();
    float x = 0;
    for (const LetterLine& line : layout.lines) {
        // Stops behind the last letter that begins before the byte. Where a line was wrapped, the
        // cursor thus stays at the end of the upper line.
        for (uint32_t i = line.first; i < line.end && layout.letters[i].from < at; ++i) {
            const Letter& letter = layout.letters[i];
            found = &line;
            x = letter.x + letter.width;
            if (letter.character != '\n') continue;
            // There is a next line: Arrange adds one after every newline, and Cut takes the
            // newline off the last line it keeps.
            found = &line + 1;
            x = 0;
        }
    }
    const Vec2 start = LineStart(layout, *found);
    const float height = font.LineHeight(size);
    // Reaches from the ascent above the base line to the descent below it, by the size of the text
    // itself and not of the letter beside it.
    return {start.x + x, start.y - found->base + font.Ascent(size) - height, 0, height};
}

size_t TextBase::ByteAt(Vec2 place) const {
    const TextLayout& layout = ArrangeHere();
    const LetterLine* line = &layout.lines.front();
    // A line reaches a quarter of the size below its base line. Places above the first line or
    // below the last count as on it.
    while (line != &layout.lines.back() && place.y < LineStart(layout, *line).y - line->base - size / 4)
        ++line;
    const float x = place.x - LineStart(layout, *line).x;
    // Only an empty line at the very end has no letter to ask; its place is the end of the text.
    size_t at = line->first < layout.letters.size() ? layout.letters[line->first].from : ShownText().size();
    for (uint32_t i = line->first; i < line->end; ++i) {
        const Letter& letter = layout.letters[i];
        // The middle of a letter decides: with letters 10 wide, 14 lies before the second one and
        // 16 behind it. A newline is never passed, so the cursor stays on the line that was
        // touched.
        if (letter.character == '\n' || x < letter.x + letter.width / 2) break;
        at = letter.to;
    }
    return at;
}

}  // namespace eng
