// Texts on a canvas. Each says what it does when it doesn't fit: `wrap` breaks lines at the width of the rectangle,
// `fit` then makes the text smaller or ends it with an ellipsis. Rich texts know the tags of markup.h.
#pragma once

#include "engine/text/text_layout.h"
#include "engine/ui/align.h"
#include "engine/ui/graphic.h"

namespace eng {

class Atlas;
class Canvas;
class Outline;
struct GlyphLook;

// An empty box that a text leaves for a picture: <quad size=n width=w name=…>.
struct TextQuad {
    Rect area;  // stands on the base line
    std::string name;
};

class TextBase : public Graphic {
public:
    TextBase();
    ~TextBase() override;

    const std::string& GetText() const { return m_Text; }
    virtual void SetText(std::string text);

    // Code that changes one of these calls MarkText afterwards.
    float size = 22;
    Align align = Align::Left;
    bool bold = false;
    bool rich = true;
    bool wrap = true;
    TextFit fit = TextFit::Over;

    // Lay out and draw again. MarkMesh, which runs whenever the text is to be drawn again, is the place for what
    // accompanies a text, such as pictures in its quads.
    void MarkText();

    // Known right after the text was set. The width is that of the text without wrapping, the height that at the
    // present width.
    float PreferredWidth() const override;
    float PreferredHeight() const override;
    Vec2 NaturalSize() const override { return {PreferredWidth(), PreferredHeight()}; }

    // Whether all of it is shown within the rectangle; shrunk and cut texts always are.
    bool Fits() const;

    // The boxes of a range of bytes of the shown text, tags included: one per line, in the units of the node.
    std::vector<Rect> Boxes(size_t from, size_t to) const;
    std::vector<TextQuad> Quads() const;  // in the order of the text

    // For those who edit: the place before a byte, as high as a line, and the byte that is nearest to a place. While it
    // is scrolled, a text is moved within its rectangle and letters outside are not drawn.
    Rect Cursor(size_t at) const;
    size_t ByteAt(Vec2 place) const;
    void Scroll(std::optional<Vec2> by);

    // Only when the node has a handler.
    bool CatchesTouches() const override;

    void OnEnable() override { MarkText(); }
    void OnAnimated() override { MarkText(); }

protected:
    // What is drawn and measured, for texts that translate their markup.
    virtual const std::string& ShownText() const { return m_Text; }
    virtual const Atlas* Pictures() const { return nullptr; }

    void BuildMesh(Mesh& mesh) override;
    void FinishMesh(Mesh& mesh) override;
    bool MeshIsOutdated() override;

private:
    template <class T>
    friend struct ClassMembers;

    struct Arranged;

    TextStyle Style() const;
    const TextLayout& Arrange(const TextStyle& style, Vec2 bounds) const;
    const TextLayout& ArrangePlain() const;  // without any bounds
    const TextLayout& ArrangeWithin(Vec2 bounds, TextFit fitting) const;
    const TextLayout& ArrangeHere() const;  // for the present rectangle
    Vec2 LineStart(const TextLayout& layout, const LetterLine& line) const;
    bool InSight(Vec2 pen, float width) const;
    float PixelsPerUnit();
    void AddGlyph(Mesh& mesh, char32_t character, const LetterLook& look, Vec2 pen, Rgba color);
    void AddOutline(Mesh& mesh, const Outline& outline);

    std::string m_Text;
    std::optional<Vec2> m_Scroll;
    mutable std::vector<Arranged> m_Arranged;  // the latest ones
    std::vector<GlyphLook> m_Drawn;            // for each quad of the mesh
    uint32_t m_Pages = 0;                      // those that the mesh shows, a bit for each
    uint32_t m_PageStamp = 0;
    float m_Scale = 0;
    Ref<Canvas> m_Canvas;
    uint32_t m_TreeStamp = 0;
};

class Text : public TextBase {};

// Also knows <sprite=c>, the picture of that name in its set: a digit, a number, "-".
class RichText : public TextBase {
public:
    std::shared_ptr<Atlas> sprites;

protected:
    const Atlas* Pictures() const override { return sprites.get(); }
};

// Drawn around the letters of the text on the same node, behind what other effects make of them.
class Outline : public MeshEffect {
public:
    const Color& GetColor() const { return m_Color; }
    void SetColor(const Color& color);
    float Distance() const { return m_Distance; }

    void Change(Mesh&) override {}  // the text does it

private:
    template <class T>
    friend struct ClassMembers;

    Color m_Color{0, 0, 0, 1};
    float m_Distance = 2;
};

}  // namespace eng

ENG_ENUM(eng::TextFit, "over", "shrink", "cut")
