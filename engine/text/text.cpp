/*
 * Holds a text with its style and answers questions about its measures from a few remembered
 * layouts. ArrangeHere hands the present rectangle to ArrangeWithin, which first asks ArrangePlain
 * for the unbounded layout and lays out again only if that doesn't fit. All of them end in
 * Arrange, which owns the layouts. Changes to the text go through MarkText, so that mesh and size
 * are both renewed.
 */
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

// The reference points into m_Arranged and holds only until a call adds another layout. The text
// is compared as well, so a changed one needs no clearing.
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

const TextLayout& TextBase::ArrangePlain() const {
    TextStyle style = Style();
    style.wrap = false;
    style.fit = TextFit::Over;
    return Arrange(style, {});
}

const TextLayout& TextBase::ArrangeWithin(Vec2 bounds, TextFit fitting) const {
    const TextLayout& plain = ArrangePlain();
    // A bound of 0 or less means no limit in that direction.
    const bool fits = (bounds.x <= 0 || plain.size.x <= bounds.x) && (bounds.y <= 0 || plain.size.y <= bounds.y);
    // Without wrapping, shrinking or cutting, bounds would change nothing. From the next Arrange
    // on, plain must not be used.
    if (fits || (!wrap && fitting == TextFit::Over)) return plain;
    TextStyle style = Style();
    style.fit = fitting;
    return Arrange(style, bounds);
}

const TextLayout& TextBase::ArrangeHere() const {
    // A text that may run over isn't limited in height; only the width matters, for breaking
    // lines.
    return ArrangeWithin({node->Width(), fit == TextFit::Over ? 0 : node->Height()}, fit);
}

float TextBase::PreferredWidth() const {
    // Whole units, with tolerance for rounding errors: 100.004 gives 100, while 100.3 gives 101.
    return std::ceil(ArrangePlain().size.x - 0.01f);
}

float TextBase::PreferredHeight() const {
    // Asks with Over and no height, so that shrinking or cutting to the present rectangle doesn't
    // affect the answer.
    return ArrangeWithin({node->Width(), 0}, TextFit::Over).size.y;
}

bool TextBase::Fits() const {
    const Vec2 needed = ArrangeHere().size;
    // Half a unit of tolerance covers small differences from rounding.
    return needed.x <= node->Width() + 0.5f && needed.y <= node->Height() + 0.5f;
}

bool TextBase::CatchesTouches() const {
    return catchesTouches && HandlesPointer(node);
}

void Outline::SetColor(const Color& color) {
    m_Color = color;
    Mark();
}

}  // namespace eng
