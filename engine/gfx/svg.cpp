/*
 * Reads SVG text into a Texture and draws it at whatever size is asked for. ReadSvg only measures
 * the text; SvgPicture parses it when Draw or Bounds first needs the shapes. Draw turns the shapes
 * into PaintedAreas in pixels, and Crew shares the rows out in bands. In DrawBand each area passes
 * through Coverage, which answers runs of equal share, and LayRun blends them over the band.
 * Blending works on packed colours multiplied with alpha; they are divided again just before they
 * are copied out.
 */
#include "engine/gfx/svg.h"

#include <cstring>
#include <mutex>
#include <utility>

#include "engine/base/log.h"
#include "engine/gfx/crew.h"
#include "engine/gfx/known_picture.h"
#include "engine/gfx/svg/coverage.h"
#include "engine/gfx/svg/stroke.h"

namespace eng {
namespace {

// While it is drawn, colours are multiplied with their alpha.
uint32_t Multiply(uint32_t color, uint32_t by) {  // by from 0 to 255
    // Two channels are multiplied at once, each in its own 16 bits. Adding 128 and then the upper
    // byte divides by 255 with rounding: 255 * 128 = 32640 becomes 32768, then 32896, and the
    // upper byte is 128. The largest value, 65407, still fits, so nothing spills into the
    // neighbour.
    const uint32_t even = (color & 0xFF00FF) * by + 0x800080, odd = (color >> 8 & 0xFF00FF) * by + 0x800080;
    return ((even + (even >> 8 & 0xFF00FF)) >> 8 & 0xFF00FF) | ((odd + (odd >> 8 & 0xFF00FF)) & 0xFF00FF00);
}

uint32_t Pack(Rgba c) {
    // Alpha goes in as 255, so that the multiplication leaves exactly c.a there.
    return Multiply(c.r | uint32_t{c.g} << 8 | uint32_t{c.b} << 16 | 0xFF000000, c.a);
}

// Four pixels at once, and the same as two colours each.
using Pixels4 = uint32_t __attribute__((vector_size(16)));
using Colors8 = uint16_t __attribute__((vector_size(16)));

// The ground keeps 255 minus the source's alpha. The sum can't carry into the next channel,
// because no channel of a multiplied colour is greater than its alpha.
Pixels4 Over(Pixels4 source, Pixels4 ground) {
    const Pixels4 rest = ~source >> 24;
    const auto by = Colors8(rest | rest << 16);
    const Colors8 even = (Colors8(ground) & 255) * by + 128, odd = (Colors8(ground) >> 8) * by + 128;
    return source + Pixels4((even + (even >> 8)) >> 8 | ((odd + (odd >> 8)) & 0xFF00));
}

// Lays colors(x) over a run of pixels; it answers the four from there on.
template <class F>
void Lay(uint32_t* row, int from, int to, const F& colors) {
    for (Pixels4 ground; from + 4 <= to; from += 4) {
        // Copied with memcpy because a run may start at a pixel that isn't aligned to 16 bytes.
        std::memcpy(&ground, row + from, sizeof ground);
        ground = Over(colors(from), ground);
        std::memcpy(row + from, &ground, sizeof ground);
    }
    if (from == to) return;
    // One to three pixels are left. The callback still answers four, so it must cope with places
    // beyond the end of the run.
    const Pixels4 last = colors(from);
    for (int i = 0; from + i < to; ++i)
        row[from + i] = last[i] + Multiply(row[from + i], ~last[i] >> 24);
}

void LayPlain(uint32_t* row, int from, int to, uint32_t color) {
    Lay(row, from, to, [four = Pixels4{color, color, color, color}](int) { return four; });
}

// The filling or the stroke of a shape, in pixels.
struct PaintedArea {
    svg::Edges edges;
    bool evenOdd = false;
    std::vector<uint32_t> colors;  // one, or the 256 of a gradient
    bool radial = false;
    svg::Matrix toUnit;

    PaintedArea(const svg::Paint& paint, Vec2 scale) {
        const auto opacity = static_cast<uint32_t>(paint.opacity * 255 + 0.5f);
        if (paint.kind == svg::Paint::Plain) {
            // A single entry is what tells LayRun that the area is plain.
            colors = {Multiply(Pack(paint.color), opacity)};
            return;
        }
        for (const Rgba color : paint.gradient->colors)
            colors.push_back(Multiply(Pack(color), opacity));
        radial = paint.gradient->radial;
        // The gradient expects units of the drawing, so pixels are first divided by the scale.
        toUnit = paint.gradient->toUnit * svg::Matrix{1 / scale.x, 0, 0, 1 / scale.y};
    }

    void LayRun(uint32_t* row, int y, int from, int to, uint32_t share) const {
        if (colors.size() == 1) return LayPlain(row, from, to, Multiply(colors[0], share));
        // The centre of the row's first pixel, and how far one pixel to the right moves in the
        // gradient's space.
        const Vec2 start = toUnit * Vec2{0.5f, static_cast<float>(y) + 0.5f}, step{toUnit.a, toUnit.b};
        const auto colorAt = [&, table = colors.data()](int x) {
            const Vec2 place = start + step * static_cast<float>(x);
            const float way = radial ? std::sqrt(place.x * place.x + place.y * place.y) : place.x;
            // The order of the arguments matters: max(0, way) answers 0 when way is not a number,
            // so the index stays from 0 to 255.
            return table[static_cast<int>(std::min(1.f, std::max(0.f, way)) * 255 + 0.5f)];
        };
        // 0.002 of the way is about half an entry of the table (0.002 * 255 = 0.51), so one colour
        // does for the whole run. A vertical gradient has a step of 0 and gets here in every row.
        if (!radial && std::abs(step.x) * static_cast<float>(to - from) < 0.002f)
            return LayPlain(row, from, to, Multiply(colorAt(from), share));
        if (share == 255) {
            return Lay(row, from, to, [&](int x) {
                return Pixels4{colorAt(x), colorAt(x + 1), colorAt(x + 2), colorAt(x + 3)};
            });
        }
        for (int x = from; x < to; ++x)
            LayPlain(row, x, x + 1, Multiply(colorAt(x), share));
    }
};

// The order of the areas is the order of painting: shape by shape, and the stroke after the
// filling so that it lies on top.
std::vector<PaintedArea> AreasOf(const svg::Drawing& drawing, Vec2 scale) {
    std::vector<PaintedArea> areas;
    for (const svg::Shape& shape : drawing.shapes) {
        if (shape.fill.kind != svg::Paint::None) {
            PaintedArea& area = areas.emplace_back(shape.fill, scale);
            area.evenOdd = shape.evenOdd;
            for (const svg::Contour& contour : shape.outline) {
                auto points = svg::Flatten(contour, std::max(scale.x, scale.y));
                for (Vec2& point : points)
                    point = point * scale;
                area.edges.AddPolygon(points);
            }
        }
        if (shape.stroke.paint.kind != svg::Paint::None && shape.stroke.width > 0)
            svg::AddStroke(shape.stroke, shape.outline, scale, areas.emplace_back(shape.stroke.paint, scale).edges);
    }
    return areas;
}

// Undoes the multiplication with alpha, rounded: 64 at alpha 128 gives (16320 + 64) / 128 = 128.
// Alpha 0 would divide by zero and 255 changes nothing, so both return early. The limit of 255
// keeps a channel out of its neighbour's bits.
uint32_t Unpack(uint32_t color) {
    const uint32_t alpha = color >> 24;
    if (alpha == 255 || alpha == 0) return color;
    const auto part = [&](int shift) {
        return std::min(((color >> shift & 255) * 255 + alpha / 2) / alpha, 255u) << shift;
    };
    return part(0) | part(8) | part(16) | alpha << 24;
}

void DrawBand(std::span<const PaintedArea> areas, int width, int top, int bottom, Rgba* pixels) {
    static_assert(std::endian::native == std::endian::little, "a packed colour lies in memory as an Rgba does");
    // Both buffers stay with the thread, so later bands reuse their memory. The band must be
    // zeroed each time, while Take leaves the coverage empty for the next area.
    thread_local svg::Coverage coverage;
    thread_local std::vector<uint32_t> band;
    coverage.SetBand(width, top, bottom);
    band.resize(static_cast<size_t>(width * (bottom - top)));
    uint32_t* const rows = band.data();
    std::memset(rows, 0, band.size() * sizeof *rows);
    for (const PaintedArea& area : areas) {
        coverage.Add(area.edges);
        coverage.Take(area.evenOdd, [&](int y, int from, int to, int share) {
            area.LayRun(rows + (y - top) * width, y, from, to, static_cast<uint32_t>(share));
        });
    }
    // The pair 0 and 0 is a valid start, since Unpack answers 0 for 0.
    uint32_t packed = 0, plain = 0;  // most pixels are like their neighbour
    for (uint32_t& color : band) {
        if (color != packed) plain = Unpack(packed = color);
        color = plain;
    }
    std::memcpy(static_cast<void*>(pixels + ptrdiff_t{top} * width), rows, band.size() * sizeof *rows);
}

// An atlas has many pictures that a screen never shows, so the shapes are read by the thread that first draws them.
class SvgPicture final : public KnownPicture {
public:
    // The text is copied, because it is parsed later, when the caller's bytes may be gone.
    SvgPicture(std::string_view text, Vec2 size) : KnownPicture(text), m_Size(size), m_Text(text) {}

    void Draw(int width, int height, Rgba* pixels) const override {
        if (width <= 0 || height <= 0) return;
        const std::vector<PaintedArea> areas = AreasOf(Shapes(), ScaleFor(width, height));
        Crew::ShareRows(width, height, [&](int from, int to) { DrawBand(areas, width, from, to, pixels); });
    }

    std::optional<PixelRect> Bounds(int width, int height) const override {
        const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
        Vec2 low = size, high;
        for (const PaintedArea& area : AreasOf(Shapes(), ScaleFor(width, height))) {
            // An area without a visible colour doesn't widen the bounds.
            if (std::ranges::all_of(area.colors, [](uint32_t color) { return color == 0; })) continue;
            for (const auto& [from, to] : area.edges.all) {
                low = {std::min({low.x, from.x, to.x}), std::min({low.y, from.y, to.y})};
                high = {std::max({high.x, from.x, to.x}), std::max({high.y, from.y, to.y})};
            }
        }
        // Rounds outwards and stays within the picture: edges from 3.2 to 7.1 give left 3 and
        // right 8, a width of 5.
        const auto down = [](float place) { return static_cast<int>(std::max(place, 0.f)); };
        const auto up = [](float place, float most) { return static_cast<int>(std::ceil(std::min(place, most))); };
        const int left = down(low.x), top = down(low.y);
        return PixelRect{left, top, up(high.x, size.x) - left, up(high.y, size.y) - top};
    }

private:
    // m_Size comes from svg::Measure, which throws unless both sides are above 0, so this doesn't
    // divide by zero.
    Vec2 ScaleFor(int width, int height) const {
        return {static_cast<float>(width) / m_Size.x, static_cast<float>(height) / m_Size.y};
    }

    const svg::Drawing& Shapes() const {
        // Several threads may ask for the shapes at once; one parses while the others wait. The
        // text is moved out, so its memory is freed after parsing.
        std::call_once(m_IsRead, [this] { m_Drawing = svg::Read(std::exchange(m_Text, {})); });
        return m_Drawing;
    }

    Vec2 m_Size;
    mutable std::once_flag m_IsRead;
    mutable std::string m_Text;
    mutable svg::Drawing m_Drawing;
};

}  // namespace

bool LooksLikeSvg(std::string_view bytes) {
    return bytes.substr(0, 1024).find("<svg") != std::string_view::npos;
}

std::shared_ptr<Texture> ReadSvg(std::string_view text) {
    try {
        const Vec2 size = svg::Measure(text);
        // The texture's size is rounded up while the picture keeps the exact one. A width of 23.5
        // gives 24 pixels, and drawing at 24 scales by 24 / 23.5, so the picture fills them.
        return std::make_shared<Texture>(static_cast<int>(std::ceil(size.x)), static_cast<int>(std::ceil(size.y)),
                                         std::make_shared<SvgPicture>(text, size));
    } catch (const std::exception& error) {
        LogInfo("a picture can't be read: {}", error.what());
        return nullptr;
    }
}

}  // namespace eng
