// How texts are drawn: one upright rectangle per glyph, in whole pixels, from the glyph pages.
#include "engine/gfx/sprite.h"
#include "engine/loop/clock.h"
#include "engine/scene/world.h"
#include "engine/text/glyph_pages.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"

namespace eng {
namespace {

constexpr float kLargestPixels = 500;  // what is larger is drawn from a smaller glyph

// The middle of a screen often lies between two pixels. All letters are to go to the same side then.
constexpr float kNudge = 0.01f;

// Whole numbers make sizes exact to compare: 22.5 becomes 1440. The type ends just below 1024
// pixels, so sizes and outlines are capped before; 500 gives 32000.
uint16_t In64ths(float pixels) {
    return static_cast<uint16_t>(std::lround(pixels * 64));
}

Rect PartOfPage(const Glyph& glyph) {
    constexpr float kTexel = 1.f / GlyphPages::kSide;
    return {static_cast<float>(glyph.x) * kTexel, static_cast<float>(glyph.y) * kTexel,
            static_cast<float>(glyph.width) * kTexel, static_cast<float>(glyph.height) * kTexel};
}

// All texts of a canvas ask for it in every frame.
float ScaleOf(const Canvas& canvas) {
    // One result is kept, for the canvas asked last. A new frame, another canvas or another screen
    // size has it worked out again.
    struct Known {
        ObjectId canvas = 0;
        int64_t frame = 0;
        int width = 0, height = 0;
        bool operator==(const Known&) const = default;
    };
    static Known s_Known;
    static float s_Scale = 1;
    const Known wanted{canvas.Id(), Clock::Frame(), Screen::Width(), Screen::Height()};
    if (s_Known != wanted) s_Scale = canvas.Scale();
    s_Known = wanted;
    return s_Scale;
}

Rgba Faded(Rgba color, float alpha) {
    color.a = static_cast<uint8_t>(std::lround(static_cast<float>(color.a) * Clamp01(alpha)));
    return color;
}

}  // namespace

float TextBase::PixelsPerUnit() {
    const uint32_t tree = World::Instance().TreeStamp();
    // The way up to the canvas is walked again only after the tree has changed.
    if (tree != m_TreeStamp) {
        m_TreeStamp = tree;
        m_Canvas = Canvas::Of(node);
    }
    return m_Canvas ? ScaleOf(*m_Canvas) : 1;
}

bool TextBase::MeshIsOutdated() {
    GlyphPages& pages = GlyphPages::Instance();
    // Tells the pages at each check which of them this mesh draws from, even if nothing is
    // rebuilt.
    pages.Keep(m_Pages);
    // The quads hold places in the pages and sizes in pixels, so a change of either makes them
    // wrong.
    return m_PageStamp != pages.Stamp() || m_Scale != PixelsPerUnit();
}

void TextBase::BuildMesh(Mesh& mesh) {
    const TextLayout& layout = ArrangeHere();
    GlyphPages& pages = GlyphPages::Instance();
    // Taken before any glyph is looked up: if a lookup changes the stamp, the mesh counts as
    // outdated at the next check.
    m_PageStamp = pages.Stamp();
    m_Pages = 0;
    m_Scale = PixelsPerUnit();
    m_Drawn.clear();
    const Rgba plain = Rgba::From(GetColor());
    for (const LetterLine& line : layout.lines) {
        const Vec2 start = LineStart(layout, line);
        // In whole pixels, so that equal letters look the same everywhere.
        const float left = std::floor(start.x * m_Scale + 0.5f) + kNudge;
        // Rounds to the nearest pixel with halves going down: 10.5 gives 10, and 10.6 gives 11.
        const float base = std::ceil((start.y - line.base) * m_Scale - 0.5f) + kNudge;
        for (uint32_t i = line.first; i < line.end; ++i) {
            const Letter& letter = layout.letters[i];
            const LetterLook& look = layout.looks[letter.look];
            if (!InSight({start.x + letter.x, start.y - line.base}, letter.width)) continue;
            // The 0.01 keeps a place of 12 that came out as 11.9999 from falling to 11.
            const Vec2 pen{left + std::floor(letter.x * m_Scale + 0.01f), base};
            if (look.picture) {
                const Vec2 area{letter.width, look.size};
                mesh.Use(look.picture, area);
                // A picture takes the opacity of the text but not its color.
                mesh.AddQuad({pen.x / m_Scale, pen.y / m_Scale, area.x, area.y}, {0, 0, 1, 1}, Faded({}, GetColor().a));
                // m_Drawn has one entry per quad, in the same order. This empty one stands for the
                // picture, and AddOutline skips it by its zero character.
                m_Drawn.emplace_back();
            } else if (!look.IsBox()) {
                AddGlyph(mesh, letter.character, look, pen, look.color ? Faded(*look.color, GetColor().a) : plain);
            }
        }
    }
}

// The pen is in pixels.
void TextBase::AddGlyph(Mesh& mesh, char32_t character, const LetterLook& look, Vec2 pen, Rgba color) {
    GlyphPages& pages = GlyphPages::Instance();
    const float pixels = std::min(look.size * m_Scale, kLargestPixels);
    // Bold is a stroke of one unit, as the layout reckons. At scale 1.5, size 22 is 33 pixels or
    // 2112, and the stroke is 1.5 pixels or 96.
    const GlyphLook wanted{character, In64ths(pixels), look.bold ? In64ths(pixels / look.size) : uint16_t{0}, 0};
    const Glyph& glyph = pages.Find(wanted);
    // Returns before m_Drawn grows, since no quad is added either.
    if (!glyph.width) return;
    // Units per glyph pixel, which makes up for the cap: size 400 at scale 2 wants 800 pixels,
    // gets 500, and each then covers 0.8 units.
    const float unit = look.size / pixels;
    const Vec2 corner = pen / m_Scale + Vec2{static_cast<float>(glyph.left), static_cast<float>(glyph.top)} * unit;
    const float width = static_cast<float>(glyph.width) * unit;
    const float height = static_cast<float>(glyph.height) * unit;
    mesh.Use(pages.Page(glyph.page));
    mesh.AddQuad({corner.x, corner.y - height, width, height}, PartOfPage(glyph), color);
    // One bit per page, so page numbers must stay below 32.
    m_Pages |= 1u << glyph.page;
    m_Drawn.push_back(wanted);
}

void TextBase::FinishMesh(Mesh& mesh) {
    // Goes first, because the outline is placed by the finished corners and takes their opacity.
    Graphic::FinishMesh(mesh);
    const Outline* outline = node->Get<Outline>();
    if (outline && outline->Enabled()) AddOutline(mesh, *outline);
}

// Behind each glyph its stroked form, wherever an effect has put it.
void TextBase::AddOutline(Mesh& mesh, const Outline& outline) {
    GlyphPages& pages = GlyphPages::Instance();
    Mesh both;
    // Quads and looks are matched by index; quads beyond the looks get no outline.
    const size_t count = std::min<size_t>(mesh.QuadCount(), m_Drawn.size());
    for (size_t i = 0; i < count; ++i) {
        GlyphLook look = m_Drawn[i];
        if (!look.character) continue;
        // A copy, so that it holds whatever the second Find does to the glyphs stored there.
        const Glyph inner = pages.Find(look);
        look.outline = In64ths(std::min(outline.Distance() * m_Scale, kLargestPixels / 10));
        const Glyph& outer = pages.Find(look);
        // The first of the quad's four vertices serves as its upper left corner. If left is 2 for
        // the letter and -1 for its outline, the outline starts 3 pixels further left, which is 2
        // units at scale 1.5.
        const Vertex& corner = mesh.vertices[i * 4];
        const float unit = 1 / m_Scale;  // letters too large for the pages have no room for an outline either
        const float width = static_cast<float>(outer.width) * unit;
        const float height = static_cast<float>(outer.height) * unit;
        const Vec2 at{corner.at.x + static_cast<float>(outer.left - inner.left) * unit,
                      corner.at.y + static_cast<float>(outer.top - inner.top) * unit};
        both.Use(pages.Page(outer.page));
        both.AddQuad({at.x, at.y - height, width, height}, PartOfPage(outer),
                     Faded(Rgba::From(outline.GetColor()), static_cast<float>(corner.color.a) / 255));
        m_Pages |= 1u << outer.page;
    }
    const uint32_t behind = both.QuadCount();
    // All outlines come before all letters, so no outline covers a neighboring letter.
    both.vertices.insert(both.vertices.end(), mesh.vertices.begin(), mesh.vertices.end());
    for (MeshPart part : mesh.parts) {
        // Parts count quads from the start of the mesh: behind 10 outlines, a part that began at
        // quad 0 begins at 10.
        part.firstQuad += behind;
        both.parts.push_back(std::move(part));
    }
    mesh.vertices = std::move(both.vertices);
    mesh.parts = std::move(both.parts);
}

}  // namespace eng
