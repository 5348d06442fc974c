// Shapes, paths, groups and gradients. Texts, style sheets and references are not read.
#include <cmath>
#include <map>

#include "engine/base/error.h"
#include "engine/gfx/svg.h"
#include "engine/gfx/svg/shape.h"
#include "engine/gfx/svg/tag.h"
#include "engine/gfx/svg/values.h"

namespace eng::svg {
namespace {

// What a tag takes over from those around it. The names are views into the text that is read, so
// the text must outlive the style.
struct Style {
    Matrix matrix;
    Color fill{0, 0, 0, 1}, stroke;
    std::string_view fillName = "#000", strokeName = "none";
    float opacity = 1, fillOpacity = 1, strokeOpacity = 1;
    bool evenOdd = false;
    Stroke line;
};

// Read gathers the gradients, then walks the tags with a stack of styles and adds a shape for each
// tag that has an outline. A reader serves one text, since its members are filled and not reset.
class Reader {
public:
    Drawing Read(std::string_view text) {
        const std::vector<Tag> tags = ReadTags(text);
        // Comes first because a shape may name a gradient that is defined further down. The
        // gradients point into tags, which therefore stays unchanged until the end.
        ReadGradients(tags);
        std::vector<Style> styles{{}};
        int hidden = 0;  // depth inside of definitions
        for (const Tag& tag : tags) {
            if (tag.closing) {
                if (tag.name == "g" || tag.name == "svg") {
                    // The lowest style stays even if there are too many closing tags, so
                    // styles.back() is valid throughout.
                    if (styles.size() > 1) styles.pop_back();
                } else if (tag.name == "defs") {
                    --hidden;
                }
                continue;
            }
            if (tag.name == "defs" && !tag.empty) ++hidden;
            Style style = Changed(styles.back(), tag);
            // Puts the matrix of the picture into the style, so it must run before the style is
            // pushed for the tags inside.
            if (tag.name == "svg") ReadSize(tag, style);
            // Groups inside of definitions are pushed too, because their closing tags pop a style
            // in any case.
            if ((tag.name == "g" || tag.name == "svg") && !tag.empty) {
                styles.push_back(style);
            } else if (hidden <= 0) {
                AddShape(tag, style);
            }
        }
        CheckedSize();
        return std::move(m_Drawing);
    }

    // Uses the same ReadSize as Read, so both come to the same size, but parses no shapes.
    Vec2 Measure(std::string_view text) {
        for (Style unused; const Tag& tag : ReadTags(text)) {
            if (tag.name == "svg" && !tag.closing) ReadSize(tag, unused);
        }
        return CheckedSize();
    }

private:
    struct Stops {
        const Tag* tag;
        std::vector<Rgba> colors;
    };

    Vec2 CheckedSize() const {
        const Vec2 size = m_Drawing.size;
        // Negated, so that a size that is not a number fails as well.
        if (!(size.x > 0 && size.y > 0 && size.x <= kLongestSide && size.y <= kLongestSide))
            throw Error("a picture without a sensible size");
        return size;
    }

    void ReadSize(const Tag& tag, Style& style) {
        // The outermost picture sets the size; those nested in it leave it alone.
        if (m_Drawing.size.x > 0) return;
        auto box = Numbers(tag.Get("viewBox"));
        if (box.size() < 4) box = {0, 0, Length(tag.Get("width"), 0, 0), Length(tag.Get("height"), 0, 0)};
        m_Box = {box[2], box[3]};
        m_Drawing.size = {Length(tag.Get("width"), box[2], box[2]), Length(tag.Get("height"), box[3], box[3])};
        if (m_Box.x <= 0 || m_Box.y <= 0) return;
        // The smaller ratio lets the whole box fit, and the rest is split evenly. A box of 20 by
        // 10 in a picture of 40 by 40 gets min(2, 4) = 2 and is moved down by (40 - 20) / 2 = 10.
        const float scale = std::min(m_Drawing.size.x / m_Box.x, m_Drawing.size.y / m_Box.y);
        style.matrix = Matrix{scale,
                              0,
                              0,
                              scale,
                              (m_Drawing.size.x - m_Box.x * scale) / 2 - box[0] * scale,
                              (m_Drawing.size.y - m_Box.y * scale) / 2 - box[1] * scale};
    }

    void ReadGradients(const std::vector<Tag>& tags) {
        Stops* open = nullptr;
        std::vector<std::pair<float, Color>> stops;
        for (const Tag& tag : tags) {
            const bool gradient = tag.name == "linearGradient" || tag.name == "radialGradient";
            if (gradient && !tag.closing) {
                open = &m_Gradients[tag.Get("id")];
                open->tag = &tag;
                stops.clear();
            } else if (gradient && open) {
                // The colours are made at the closing tag. A gradient that isn't closed keeps
                // none, and ReadPaint then paints nothing.
                open->colors = Ramp(stops);
                open = nullptr;
            } else if (tag.name == "stop" && !tag.closing) {
                Color color = ReadColor(tag.Get("stop-color"));
                color.a *= Length(tag.Get("stop-opacity"), 1, 1);
                stops.emplace_back(Length(tag.Get("offset"), 1, 0), color);
            }
        }
    }

    // Entry i is the colour at i / 255. The search moves only forwards, to the first stop beyond
    // that place. With stops at 0 and 0.5, entry 51 is at 0.2 and mixes them by 0.4. Before the
    // first stop and behind the last, both ends are the same stop, so its colour goes on.
    static std::vector<Rgba> Ramp(const std::vector<std::pair<float, Color>>& stops) {
        std::vector<Rgba> colors(256, Rgba{0, 0, 0, 0});
        if (stops.empty()) return colors;
        size_t next = 0;
        for (size_t i = 0; i < 256; ++i) {
            const float at = static_cast<float>(i) / 255;
            while (next < stops.size() && stops[next].first <= at)
                ++next;
            const auto& [from, first] = stops[next ? next - 1 : 0];
            const auto& [to, second] = stops[std::min(next, stops.size() - 1)];
            colors[i] = Rgba::From(Lerp(first, second, to > from ? Clamp01((at - from) / (to - from)) : 0));
        }
        return colors;
    }

    // The style comes as a copy of the one around the tag. Most values replace the inherited one
    // if the tag has them, while opacity multiplies: 0.5 inside of 0.5 gives 0.25.
    static Style Changed(Style style, const Tag& tag) {
        const auto number = [&](const char* name, float& value) { value = Length(tag.Get(name), 1, value); };
        // The tag's own transform stands on the right, so it is applied before those around it.
        if (tag.Has("transform")) style.matrix = style.matrix * ReadTransform(tag.Get("transform"));
        if (tag.Has("fill")) style.fillName = tag.Get("fill");
        if (tag.Has("stroke")) style.strokeName = tag.Get("stroke");
        style.opacity *= Length(tag.Get("opacity"), 1, 1);
        number("fill-opacity", style.fillOpacity);
        number("stroke-opacity", style.strokeOpacity);
        number("stroke-width", style.line.width);
        number("stroke-miterlimit", style.line.miterLimit);
        if (tag.Has("fill-rule")) style.evenOdd = tag.Get("fill-rule") == "evenodd";
        if (tag.Has("stroke-dasharray")) style.line.dashes = Numbers(tag.Get("stroke-dasharray"));
        const std::string_view cap = tag.Get("stroke-linecap"), join = tag.Get("stroke-linejoin");
        if (!cap.empty()) style.line.cap = cap == "round" ? Cap::Round : cap == "square" ? Cap::Square : Cap::Butt;
        if (!join.empty())
            style.line.join = join == "round" ? Join::Round : join == "bevel" ? Join::Bevel : Join::Miter;
        return style;
    }

    Paint ReadPaint(std::string_view name, float opacity, const Outline& outline, const Matrix& matrix) const {
        Paint paint;
        paint.opacity = Clamp01(opacity);
        // The paint is left as None here and for unknown gradients; AddShape drops a shape if both
        // its paints are None.
        if (name == "none" || name.empty() || paint.opacity <= 0) return paint;
        if (!name.starts_with("url(")) {
            paint.kind = Paint::Plain;
            paint.color = Rgba::From(ReadColor(name));
            return paint;
        }
        // Takes the name between '#' and the quote or bracket: "url('#sky')" gives "sky".
        name = name.substr(name.find('#') + 1);
        const auto found = m_Gradients.find(name.substr(0, name.find_first_of("'\")")));
        if (found == m_Gradients.end() || found->second.colors.empty()) return paint;
        paint.kind = Paint::Shaded;
        paint.gradient = Place(found->second, outline, matrix);
        return paint;
    }

    // Coordinates are those of the shape, or parts of the box around it.
    std::shared_ptr<Gradient> Place(const Stops& stops, const Outline& outline, const Matrix& matrix) const {
        const Tag& tag = *stops.tag;
        // Leads from the gradient's coordinates to those of the picture.
        Matrix space = matrix;
        Vec2 whole{1, 1};
        if (tag.Get("gradientUnits") == "userSpaceOnUse") {
            whole = m_Box;
        } else {
            Vec2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
            for (const Contour& contour : outline) {
                for (const Vec2 p : Corners(contour)) {
                    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
                    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
                }
            }
            const Vec2 size = high - low;
            // Parts from 0 to 1 are spread over the box. The least size keeps a flat shape, such
            // as a level line, from giving a matrix without an inverse.
            space = matrix * Matrix{std::max(size.x, 1e-3f), 0, 0, std::max(size.y, 1e-3f), low.x, low.y};
        }
        space = space * ReadTransform(tag.Get("gradientTransform"));

        auto gradient = std::make_shared<Gradient>();
        gradient->colors = stops.colors;
        gradient->radial = tag.name == "radialGradient";
        Matrix unit;
        if (gradient->radial) {
            const float radius = std::max(Length(tag.Get("r"), whole.x, whole.x / 2), 1e-3f);
            unit = {radius,
                    0,
                    0,
                    radius,
                    Length(tag.Get("cx"), whole.x, whole.x / 2),
                    Length(tag.Get("cy"), whole.y, whole.y / 2)};
        } else {
            const Vec2 from{Length(tag.Get("x1"), whole.x, 0), Length(tag.Get("y1"), whole.y, 0)};
            const Vec2 to{Length(tag.Get("x2"), whole.x, whole.x), Length(tag.Get("y2"), whole.y, 0)};
            Vec2 way = to - from;
            // Two equal points have no direction, so a tiny one takes its place and the matrix
            // keeps an inverse.
            if (way == Vec2{}) way = {1e-3f, 0};
            // The first axis leads from the start to the end, the second stands at right angles to
            // it.
            unit = {way.x, way.y, -way.y, way.x, from.x, from.y};
        }
        const Matrix all = space * unit;
        // Turned round, it tells how far along the gradient a point of the picture lies: for a box
        // from 10 to 30 and a gradient across it, 15 gives 0.25. If there is no inverse, toUnit
        // keeps its default.
        if (std::abs(all.Determinant()) > 1e-12f) gradient->toUnit = all.Inverse();
        return gradient;
    }

    // A curve stays within the hull of its control points, so a box around these may be too large
    // but not too small.
    static std::vector<Vec2> Corners(const Contour& contour) {
        std::vector<Vec2> corners{contour.start};
        for (const Curve& curve : contour.curves)
            corners.insert(corners.end(), {curve.first, curve.second, curve.end});
        return corners;
    }

    void AddShape(const Tag& tag, const Style& style) {
        Shape shape;
        shape.outline = ReadOutline(tag, m_Box);
        if (shape.outline.empty()) return;
        // Both paints must be read before the outline is transformed below, because Place measures
        // the box in the shape's own coordinates and applies the matrix itself.
        shape.fill = ReadPaint(style.fillName, style.opacity * style.fillOpacity, shape.outline, style.matrix);
        shape.stroke = style.line;
        shape.stroke.paint =
            ReadPaint(style.strokeName, style.opacity * style.strokeOpacity, shape.outline, style.matrix);
        // One width has to do for both directions, so it grows by the mean scale: with 2 across
        // and 8 down that is the root of 16, so 4.
        shape.stroke.width *= std::sqrt(std::abs(style.matrix.Determinant()));
        shape.evenOdd = style.evenOdd;
        if (shape.fill.kind == Paint::None && shape.stroke.paint.kind == Paint::None) return;
        for (Contour& contour : shape.outline) {
            contour.start = style.matrix * contour.start;
            for (Curve& curve : contour.curves)
                curve = {style.matrix * curve.first, style.matrix * curve.second, style.matrix * curve.end};
        }
        m_Drawing.shapes.push_back(std::move(shape));
    }

    Drawing m_Drawing;
    Vec2 m_Box;
    // The keys are views into the text, and the tags belong to Read, so the map is of use only
    // while Read runs.
    std::map<std::string_view, Stops> m_Gradients;
};

}  // namespace

Vec2 Measure(std::string_view text) {
    return Reader().Measure(text);
}

Drawing Read(std::string_view text) {
    return Reader().Read(text);
}

}  // namespace eng::svg
