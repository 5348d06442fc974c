#include "engine/text/text.h"

#include "engine/gfx/sprite.h"
#include "engine/input/pointer.h"
#include "engine/text/glyph_pages.h"

ENG_CLASS(eng::TextBase, eng::Graphic, FIELD_AS(text, m_Text), FIELD(size), FIELD(align), FIELD(bold), FIELD(rich),
          FIELD(wrap), FIELD(fit))
ENG_CLASS(eng::Text, eng::TextBase)
ENG_CLASS(eng::RichText, eng::TextBase, FIELD(sprites))
ENG_CLASS(eng::Outline, eng::MeshEffect, FIELD_AS(outline, m_Color), FIELD_AS(outlineWidth, m_Distance))

namespace eng {
namespace {

// The box of some letters of one line: from the first to the last, as high as the largest.
Rect BoxOf(const TextLayout& layout, const LetterLine& line, uint32_t first, uint32_t end, Vec2 start,
           const Font& font) {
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

struct TextBase::Arranged {
    std::string text;
    TextStyle style;
    Vec2 bounds;
    const Font* font;
    TextLayout layout;
};

TextBase::TextBase() = default;
TextBase::~TextBase() = default;

void TextBase::SetText(std::string text) {
    if (text == m_Text) return;
    m_Text = std::move(text);
    MarkText();
}

void TextBase::MarkText() {
    MarkMesh();
    MarkSize();
}

TextStyle TextBase::Style() const {
    return {std::clamp(size, 1.f, kLargestSize), bold, rich, wrap, fit, Pictures()};
}

const TextLayout& TextBase::Arrange(const TextStyle& style, Vec2 bounds) const {
    const std::string& text = ShownText();
    const Font& font = GlyphPages::Instance().GetFont();
    for (const Arranged& known : m_Arranged) {
        if (known.style == style && known.bounds == bounds && known.font == &font && known.text == text)
            return known.layout;
    }
    // One for the preferred width, one for the preferred height, one for the rectangle.
    if (m_Arranged.size() == 3) m_Arranged.erase(m_Arranged.begin());
    m_Arranged.push_back({text, style, bounds, &font, LayOut(text, style, bounds, font)});
    return m_Arranged.back().layout;
}

const TextLayout& TextBase::ArrangeHere() const {
    const bool bounded = fit != TextFit::Over;
    return Arrange(Style(), {wrap || bounded ? node->Width() : 0, bounded ? node->Height() : 0});
}

float TextBase::PreferredWidth() const {
    TextStyle style = Style();
    style.wrap = false;
    style.fit = TextFit::Over;
    return Arrange(style, {}).size.x;
}

float TextBase::PreferredHeight() const {
    TextStyle style = Style();
    style.fit = TextFit::Over;
    return Arrange(style, {wrap ? node->Width() : 0, 0}).size.y;
}

bool TextBase::Fits() const {
    const Vec2 needed = ArrangeHere().size;
    return needed.x <= node->Width() + 0.5f && needed.y <= node->Height() + 0.5f;
}

Vec2 TextBase::LineStart(const TextLayout& layout, const LetterLine& line) const {
    const Rect area = node->LocalRect();
    const Vec2 place = PlaceOf(align);
    return {area.x + (area.width - line.width) * place.x,
            area.y + (area.height - layout.size.y) * place.y + layout.size.y};
}

std::vector<Rect> TextBase::Boxes(size_t from, size_t to) const {
    const TextLayout& layout = ArrangeHere();
    std::vector<Rect> boxes;
    for (const LetterLine& line : layout.lines) {
        uint32_t first = line.first;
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
            if (!look.IsBox() || look.picture) continue;
            quads.push_back({{start.x + letter.x, start.y - line.base, letter.width, look.size}, look.boxName});
        }
    }
    return quads;
}

bool TextBase::CatchesTouches() const {
    return catchesTouches && HandlesPointer(node);
}

void Outline::SetColor(const Color& color) {
    m_Color = color;
    Mark();
}
void Outline::SetDistance(float distance) {
    m_Distance = distance;
    Mark();
}

}  // namespace eng
