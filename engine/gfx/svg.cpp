#include "engine/gfx/svg.h"

#include "engine/base/log.h"
#include "engine/gfx/svg/coverage.h"
#include "engine/gfx/svg/stroke.h"

namespace eng {
namespace {

// While it is drawn, colours are multiplied with their alpha.
uint32_t Multiply(uint32_t color, uint32_t by) {  // by from 0 to 255
    const uint32_t even = (color & 0xFF00FF) * by + 0x800080, odd = (color >> 8 & 0xFF00FF) * by + 0x800080;
    return ((even + (even >> 8 & 0xFF00FF)) >> 8 & 0xFF00FF) | ((odd + (odd >> 8 & 0xFF00FF)) & 0xFF00FF00);
}

uint32_t Pack(Rgba c) {
    return Multiply(c.r | uint32_t{c.g} << 8 | uint32_t{c.b} << 16 | 0xFF000000, c.a);
}

class Canvas {
public:
    Canvas(const svg::Drawing& drawing, int width, int height)
        : m_Width(width),
          m_Scale{static_cast<float>(width) / drawing.size.x, static_cast<float>(height) / drawing.size.y},
          m_Coverage(width, height),
          m_Pixels(static_cast<size_t>(width) * static_cast<size_t>(height)) {}

    void Draw(const svg::Shape& shape) {
        if (shape.fill.kind != svg::Paint::None) {
            for (const svg::Contour& contour : shape.outline) {
                auto points = svg::Flatten(contour, std::max(m_Scale.x, m_Scale.y));
                for (Vec2& point : points)
                    point = point * m_Scale;
                m_Coverage.AddPolygon(points);
            }
            Fill(shape.fill, shape.evenOdd);
        }
        if (shape.stroke.paint.kind != svg::Paint::None && shape.stroke.width > 0) {
            svg::AddStroke(shape.stroke, shape.outline, m_Scale, m_Coverage);
            Fill(shape.stroke.paint, false);
        }
    }

    void Finish(Rgba* pixels) const {
        for (const uint32_t color : m_Pixels) {
            const uint32_t alpha = color >> 24;
            const auto part = [&](int shift) {
                const uint32_t value = color >> shift & 255;
                return static_cast<uint8_t>(alpha == 255 || !alpha ? value
                                                                   : std::min((value * 255 + alpha / 2) / alpha, 255u));
            };
            *pixels++ = {part(0), part(8), part(16), static_cast<uint8_t>(alpha)};
        }
    }

private:
    void Fill(const svg::Paint& paint, bool evenOdd) {
        const auto opacity = static_cast<uint32_t>(paint.opacity * 255 + 0.5f);
        if (paint.kind == svg::Paint::Plain) {
            const uint32_t color = Multiply(Pack(paint.color), opacity);
            m_Coverage.Take(evenOdd, [&](int y, int from, int to, int share) {
                Blend(Row(y) + from, Row(y) + to, Multiply(color, static_cast<uint32_t>(share)));
            });
            return;
        }
        const svg::Gradient& gradient = *paint.gradient;
        uint32_t colors[256];
        std::transform(gradient.colors.begin(), gradient.colors.end(), colors,
                       [&](Rgba c) { return Multiply(Pack(c), opacity); });
        const auto colorAt = [&](float way) { return colors[static_cast<int>(Clamp01(way) * 255 + 0.5f)]; };
        const svg::Matrix toUnit = gradient.toUnit * svg::Matrix{1 / m_Scale.x, 0, 0, 1 / m_Scale.y};
        const bool alike = !gradient.radial && std::abs(toUnit.a) * static_cast<float>(m_Width) < 0.002f;
        m_Coverage.Take(evenOdd, [&](int y, int from, int to, int share) {
            uint32_t* row = Row(y);
            Vec2 place = toUnit * Vec2{static_cast<float>(from) + 0.5f, static_cast<float>(y) + 0.5f};
            if (alike) return Blend(row + from, row + to, Multiply(colorAt(place.x), static_cast<uint32_t>(share)));
            for (int x = from; x < to; ++x, place += {toUnit.a, toUnit.b}) {
                const float way = gradient.radial ? std::sqrt(place.x * place.x + place.y * place.y) : place.x;
                const uint32_t source = Multiply(colorAt(way), static_cast<uint32_t>(share));
                row[x] = source + Multiply(row[x], 255 - (source >> 24));
            }
        });
    }

    static void Blend(uint32_t* from, uint32_t* to, uint32_t source) {
        const uint32_t rest = 255 - (source >> 24);
        if (rest == 0) return std::fill(from, to, source);
        for (; from != to; ++from)
            *from = source + Multiply(*from, rest);
    }

    uint32_t* Row(int y) { return &m_Pixels[static_cast<size_t>(y) * static_cast<size_t>(m_Width)]; }

    int m_Width;
    Vec2 m_Scale;
    svg::Coverage m_Coverage;
    std::vector<uint32_t> m_Pixels;
};

class SvgPicture final : public Picture {
public:
    explicit SvgPicture(svg::Drawing drawing) : m_Drawing(std::move(drawing)) {}

    void Draw(int width, int height, Rgba* pixels) const override {
        Canvas canvas(m_Drawing, width, height);
        for (const svg::Shape& shape : m_Drawing.shapes)
            canvas.Draw(shape);
        canvas.Finish(pixels);
    }

private:
    svg::Drawing m_Drawing;
};

}  // namespace

bool LooksLikeSvg(std::string_view bytes) {
    return bytes.substr(0, 1024).find("<svg") != std::string_view::npos;
}

std::shared_ptr<Texture> ReadSvg(std::string_view text) {
    try {
        svg::Drawing drawing = svg::Read(text);
        const Vec2 size = drawing.size;
        return std::make_shared<Texture>(static_cast<int>(std::ceil(size.x)), static_cast<int>(std::ceil(size.y)),
                                         std::make_shared<SvgPicture>(std::move(drawing)));
    } catch (const std::exception& error) {
        LogInfo("a picture can't be read: {}", error.what());
        return nullptr;
    }
}

}  // namespace eng
