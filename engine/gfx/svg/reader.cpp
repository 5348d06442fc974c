// Shapes, paths, groups and gradients. Texts, style sheets and references are not read.
#include <charconv>
#include <cmath>
#include <map>

#include "engine/base/error.h"
#include "engine/gfx/svg/shape.h"
#include "engine/gfx/svg/tag.h"

namespace eng::svg {
namespace {

struct Style {
    Matrix matrix;
    Color fill{0, 0, 0, 1}, stroke;
    std::string_view fillName = "#000", strokeName = "none";
    float opacity = 1, fillOpacity = 1, strokeOpacity = 1;
    bool evenOdd = false;
    Stroke line;
};

std::vector<float> Numbers(std::string_view text) {
    std::vector<float> numbers;
    while (!text.empty()) {
        const size_t start = text.find_first_of("+-.0123456789");
        if (start == std::string_view::npos) break;
        text.remove_prefix(start + (text[start] == '+'));
        float value = 0;
        const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
        if (error != std::errc()) break;
        numbers.push_back(value);
        text.remove_prefix(static_cast<size_t>(end - text.data()));
    }
    return numbers;
}

// Plain, or a part of `whole` when written in per cent.
float Length(std::string_view text, float whole, float otherwise) {
    const auto numbers = Numbers(text);
    if (numbers.empty()) return otherwise;
    return text.ends_with('%') ? numbers[0] * whole / 100 : numbers[0];
}

Matrix ReadTransform(std::string_view text) {
    Matrix all;
    for (size_t open = 0; (open = text.find('(')) != std::string_view::npos;) {
        std::string_view name = text.substr(0, open);
        name.remove_prefix(std::min(name.find_first_not_of(" ,\t\r\n"), name.size()));
        const size_t close = std::min(text.find(')'), text.size() - 1);
        std::vector<float> v = Numbers(text.substr(open, close - open));
        const size_t given = v.size();
        v.resize(6);
        text.remove_prefix(close + 1);
        const float cosine = std::cos(Radians(v[0])), sine = std::sin(Radians(v[0]));
        if (name == "matrix") all = all * Matrix{v[0], v[1], v[2], v[3], v[4], v[5]};
        if (name == "translate") all = all * Matrix{1, 0, 0, 1, v[0], v[1]};
        if (name == "scale") all = all * Matrix{v[0], 0, 0, given > 1 ? v[1] : v[0]};
        if (name == "skewX") all = all * Matrix{1, 0, std::tan(Radians(v[0])), 1};
        if (name == "skewY") all = all * Matrix{1, std::tan(Radians(v[0])), 0, 1};
        if (name == "rotate") {
            all = all * Matrix{1, 0, 0, 1, v[1], v[2]} * Matrix{cosine, sine, -sine, cosine} *
                  Matrix{1, 0, 0, 1, -v[1], -v[2]};
        }
    }
    return all;
}

Color ReadColor(std::string_view text) {
    static const std::map<std::string_view, Color> names{{"white", {1, 1, 1, 1}},    {"red", {1, 0, 0, 1}},
                                                         {"green", {0, 0.5f, 0, 1}}, {"blue", {0, 0, 1, 1}},
                                                         {"yellow", {1, 1, 0, 1}},   {"gray", {0.5f, 0.5f, 0.5f, 1}}};
    if (const auto color = Color::Parse(text)) return *color;
    if (const auto named = names.find(text); named != names.end()) return named->second;
    if (text.starts_with("rgb")) {
        auto v = Numbers(text);
        v.resize(3);
        const float most = text.find('%') != std::string_view::npos ? 100.f : 255.f;
        return {Clamp01(v[0] / most), Clamp01(v[1] / most), Clamp01(v[2] / most), 1};
    }
    return {0, 0, 0, 1};
}

Outline Ellipse(Vec2 center, Vec2 radius) {
    if (radius.x <= 0 || radius.y <= 0) return {};
    constexpr float kReach = 0.5522847f;  // of the control points of a quarter circle
    Contour contour{center + Vec2{radius.x, 0}, {}, true};
    const Vec2 corners[] = {{1, 0}, {0, 1}, {-1, 0}, {0, -1}, {1, 0}};
    for (int i = 0; i < 4; ++i) {
        const Vec2 a = corners[i], b = corners[i + 1];
        contour.curves.push_back(
            {center + (a + b * kReach) * radius, center + (b + a * kReach) * radius, center + b * radius});
    }
    return {contour};
}

Outline RoundRect(const Rect& area, Vec2 radius) {
    if (area.Empty()) return {};
    radius = {std::min(radius.x, area.width / 2), std::min(radius.y, area.height / 2)};
    const float left = area.x, top = area.y, right = area.Right(), bottom = area.Top();
    if (radius.x <= 0 || radius.y <= 0) {
        Contour plain{{left, top}, {}, true};
        for (const Vec2 corner : {Vec2{right, top}, Vec2{right, bottom}, Vec2{left, bottom}})
            plain.LineTo(corner);
        return {plain};
    }
    constexpr float kRest = 1 - 0.5522847f;
    const Vec2 near = radius * kRest;
    Contour contour{{left + radius.x, top}, {}, true};
    contour.LineTo({right - radius.x, top});
    contour.curves.push_back({{right - near.x, top}, {right, top + near.y}, {right, top + radius.y}});
    contour.LineTo({right, bottom - radius.y});
    contour.curves.push_back({{right, bottom - near.y}, {right - near.x, bottom}, {right - radius.x, bottom}});
    contour.LineTo({left + radius.x, bottom});
    contour.curves.push_back({{left + near.x, bottom}, {left, bottom - near.y}, {left, bottom - radius.y}});
    contour.LineTo({left, top + radius.y});
    contour.curves.push_back({{left, top + near.y}, {left + near.x, top}, {left + radius.x, top}});
    return {contour};
}

class Reader {
public:
    Drawing Read(std::string_view text) {
        const std::vector<Tag> tags = ReadTags(text);
        ReadGradients(tags);
        std::vector<Style> styles{{}};
        int hidden = 0;  // depth inside of definitions
        for (const Tag& tag : tags) {
            if (tag.closing) {
                if (tag.name == "g" || tag.name == "svg") {
                    if (styles.size() > 1) styles.pop_back();
                } else if (tag.name == "defs") {
                    --hidden;
                }
                continue;
            }
            if (tag.name == "defs" && !tag.empty) ++hidden;
            Style style = Changed(styles.back(), tag);
            if (tag.name == "svg") ReadSize(tag, style);
            if ((tag.name == "g" || tag.name == "svg") && !tag.empty) {
                styles.push_back(style);
            } else if (hidden <= 0) {
                AddShape(tag, style);
            }
        }
        if (m_Drawing.size.x <= 0 || m_Drawing.size.y <= 0) throw Error("a picture without a size");
        return std::move(m_Drawing);
    }

private:
    struct Stops {
        const Tag* tag;
        std::vector<Rgba> colors;
    };

    void ReadSize(const Tag& tag, Style& style) {
        if (m_Drawing.size.x > 0) return;
        auto box = Numbers(tag.Get("viewBox"));
        if (box.size() < 4) box = {0, 0, Length(tag.Get("width"), 0, 0), Length(tag.Get("height"), 0, 0)};
        m_Box = {box[2], box[3]};
        m_Drawing.size = {Length(tag.Get("width"), box[2], box[2]), Length(tag.Get("height"), box[3], box[3])};
        if (m_Box.x <= 0 || m_Box.y <= 0) return;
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
                open->colors = Ramp(stops);
                open = nullptr;
            } else if (tag.name == "stop" && !tag.closing) {
                Color color = ReadColor(tag.Get("stop-color"));
                color.a *= Length(tag.Get("stop-opacity"), 1, 1);
                stops.emplace_back(Length(tag.Get("offset"), 1, 0), color);
            }
        }
    }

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

    static Style Changed(Style style, const Tag& tag) {
        const auto number = [&](const char* name, float& value) { value = Length(tag.Get(name), 1, value); };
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

    Outline ReadOutline(const Tag& tag) const {
        const auto x = [&](const char* name) { return Length(tag.Get(name), m_Box.x, 0); };
        const auto y = [&](const char* name) { return Length(tag.Get(name), m_Box.y, 0); };
        if (tag.name == "path") return ReadPath(tag.Get("d"));
        if (tag.name == "circle") return Ellipse({x("cx"), y("cy")}, {x("r"), x("r")});
        if (tag.name == "ellipse") return Ellipse({x("cx"), y("cy")}, {x("rx"), y("ry")});
        if (tag.name == "rect") {
            const Vec2 radius{x(tag.Has("rx") ? "rx" : "ry"), y(tag.Has("ry") ? "ry" : "rx")};
            return RoundRect({x("x"), y("y"), x("width"), y("height")}, radius);
        }
        if (tag.name == "line") {
            Contour line{{x("x1"), y("y1")}};
            line.LineTo({x("x2"), y("y2")});
            return {line};
        }
        if (tag.name == "polygon" || tag.name == "polyline") {
            const auto v = Numbers(tag.Get("points"));
            if (v.size() < 4) return {};
            Contour contour{{v[0], v[1]}, {}, tag.name == "polygon"};
            for (size_t i = 2; i + 1 < v.size(); i += 2)
                contour.LineTo({v[i], v[i + 1]});
            return {contour};
        }
        return {};
    }

    Paint ReadPaint(std::string_view name, float opacity, const Outline& outline, const Matrix& matrix) const {
        Paint paint;
        paint.opacity = Clamp01(opacity);
        if (name == "none" || name.empty() || paint.opacity <= 0) return paint;
        if (!name.starts_with("url(")) {
            paint.kind = Paint::Plain;
            paint.color = Rgba::From(ReadColor(name));
            return paint;
        }
        name = name.substr(name.find('#') + 1);
        const auto found = m_Gradients.find(name.substr(0, name.find_first_of("'\")")));
        if (found == m_Gradients.end()) return paint;
        paint.kind = Paint::Shaded;
        paint.gradient = Place(found->second, outline, matrix);
        return paint;
    }

    // Coordinates are those of the shape, or parts of the box around it.
    std::shared_ptr<Gradient> Place(const Stops& stops, const Outline& outline, const Matrix& matrix) const {
        const Tag& tag = *stops.tag;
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
            if (way == Vec2{}) way = {1e-3f, 0};
            unit = {way.x, way.y, -way.y, way.x, from.x, from.y};
        }
        const Matrix all = space * unit;
        if (std::abs(all.Determinant()) > 1e-12f) gradient->toUnit = all.Inverse();
        return gradient;
    }

    static std::vector<Vec2> Corners(const Contour& contour) {
        std::vector<Vec2> corners{contour.start};
        for (const Curve& curve : contour.curves)
            corners.insert(corners.end(), {curve.first, curve.second, curve.end});
        return corners;
    }

    void AddShape(const Tag& tag, const Style& style) {
        Shape shape;
        shape.outline = ReadOutline(tag);
        if (shape.outline.empty()) return;
        shape.fill = ReadPaint(style.fillName, style.opacity * style.fillOpacity, shape.outline, style.matrix);
        shape.stroke = style.line;
        shape.stroke.paint =
            ReadPaint(style.strokeName, style.opacity * style.strokeOpacity, shape.outline, style.matrix);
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
    std::map<std::string_view, Stops> m_Gradients;
};

}  // namespace

Drawing Read(std::string_view text) {
    return Reader().Read(text);
}

}  // namespace eng::svg
