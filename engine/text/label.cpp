/*
 * Draws a text straight into a pixel buffer, without the glyph pages. DrawLabel lays the text out
 * in nine tenths of the area, centres the block in height and each line in width, and lets the
 * font draw letter by letter. Draw clips each glyph to the buffer and Blend mixes it in. Nothing
 * is kept between calls.
 */
#include "engine/text/label.h"

#include "engine/text/font.h"
#include "engine/text/text_layout.h"

namespace eng {
namespace {

void Blend(Rgba& below, Rgba above, uint8_t strength) {
    // Colours aren't premultiplied, so the mix is divided by the resulting alpha. Opaque white at
    // strength 128 over opaque black: alpha 0.502, rest 0.498, sum 1, giving a grey of 128.
    const float alpha = static_cast<float>(above.a * strength) / (255 * 255);
    const float rest = static_cast<float>(below.a) / 255 * (1 - alpha);
    const float sum = alpha + rest;
    // Both are fully transparent; dividing by the sum would fail.
    if (sum <= 0) return;
    const auto mix = [&](uint8_t to, uint8_t from) {
        return static_cast<uint8_t>(
            std::lround((static_cast<float>(from) * alpha + static_cast<float>(to) * rest) / sum));
    };
    below = {mix(below.r, above.r), mix(below.g, above.g), mix(below.b, above.b),
             static_cast<uint8_t>(std::lround(sum * 255))};
}

void Draw(const GlyphImage& glyph, int left, int top, Rgba color, std::span<Rgba> pixels, int width) {
    const int height = static_cast<int>(pixels.size()) / width;
    // Only rows inside the buffer are visited: with top at -3 the loop starts at row 3 of the
    // glyph.
    for (int y = std::max(0, -top); y < std::min(glyph.height, height - top); ++y) {
        for (int x = std::max(0, -left); x < std::min(glyph.width, width - left); ++x) {
            const uint8_t strength = glyph.alpha[static_cast<size_t>(y * glyph.width + x)];
            Blend(pixels[static_cast<size_t>((top + y) * width + left + x)], color, strength);
        }
    }
}

}  // namespace

void DrawLabel(std::string_view text, float size, Rgba color, std::span<Rgba> pixels, int width) {
    auto font = OpenFont();
    if (!font) font = MakeBoxFont();
    const Vec2 area{static_cast<float>(width), static_cast<float>(pixels.size()) / static_cast<float>(width)};
    const TextStyle style{.size = size, .rich = false, .fit = TextFit::Shrink};
    const TextLayout layout = LayOut(text, style, area * 0.9f, *font);
    const float top = (area.y - layout.size.y) / 2;
    for (const LetterLine& line : layout.lines) {
        const int left = static_cast<int>((area.x - line.width) / 2);
        const int base = static_cast<int>(top + line.base);
        for (uint32_t i = line.first; i < line.end; ++i) {
            const Letter& letter = layout.letters[i];
            // Looks count in 1/64 pixels: a size of 22 becomes 1408.
            const auto pixelSize = static_cast<uint16_t>(layout.looks[letter.look].size * 64);
            const GlyphImage glyph = font->Draw({letter.character, pixelSize});
            Draw(glyph, left + static_cast<int>(letter.x) + glyph.left, base - glyph.top, color, pixels, width);
        }
    }
}

}  // namespace eng
