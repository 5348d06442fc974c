/*
 * Replaces a turned quad by an upright rectangle that already holds the smoothly turned picture.
 * Draw turns away what isn't a parallelogram of one colour, then looks for the same Look in the
 * page cache. Only when it is missing does Sample fill a new place there, its rows shared out by
 * Crew. Sample goes backwards, from each pixel to its place in the texture; Narrow first limits
 * each line to the pixels the picture can touch. Finally the corners are overwritten to show the
 * cached place.
 */
#include "engine/gfx/turned_quads.h"

#include <cmath>
#include <cstring>

namespace eng {
namespace {

// Two colours of 8 bits at once, mixed in 256 steps.
uint32_t Mix(uint32_t a, uint32_t b, uint32_t part) {
    // Each colour gets 16 bits of room, and 255 * 256 still fits, so nothing spills into its
    // neighbour. With part 64, 100 and 200 give (100 * 192 + 200 * 64) / 256 = 125.
    const uint32_t even = (a & 0xFF00FF) * (256 - part) + (b & 0xFF00FF) * part;
    const uint32_t odd = (a >> 8 & 0xFF00FF) * (256 - part) + (b >> 8 & 0xFF00FF) * part;
    return (even >> 8 & 0xFF00FF) | (odd & 0xFF00FF00);
}

using FourTexels = uint32_t __attribute__((vector_size(16)));

// Weighs colours by their alpha before mixing, so that the hidden colour of a transparent texel
// doesn't tint its neighbours.
FourTexels MultiplyByAlpha(FourTexels colors) {
    using Parts = uint16_t __attribute__((vector_size(16)));
    const FourTexels alpha = colors >> 24;
    // Alpha is put into both 16 bit halves of a texel. The alpha byte itself becomes 255 first, so
    // that multiplying gives back alpha unchanged.
    const auto by = Parts(alpha | alpha << 16), solid = Parts(colors | 0xFF000000);
    // Adding 128, then a 256th of the sum, divides by 255 with rounding and stays within 16 bits:
    // 200 * 128 gives 25728, then 25828, and 100 in the high byte.
    const Parts even = (solid & 255) * by + 128, odd = (solid >> 8) * by + 128;
    return FourTexels((even + (even >> 8)) >> 8 | ((odd + (odd >> 8)) & 0xFF00));
}

// 255 / alpha in steps of 1/65536.
constexpr std::array<uint32_t, 256> kWithoutAlpha = [] {
    // The factor for alpha 0 stays 0, which makes a fully transparent pixel black without a
    // division by zero.
    std::array<uint32_t, 256> factors{};
    for (uint32_t alpha = 1; alpha < 256; ++alpha)
        factors[alpha] = (255 * 65536 + alpha / 2) / alpha;
    return factors;
}();

// Undoes MultiplyByAlpha. No colour may be larger than alpha, or the product could exceed 32 bits;
// mixing weighted texels keeps to that. Alpha 128 has the factor 130560, so 100 becomes 199.
uint32_t DivideByAlpha(uint32_t color) {
    const uint32_t alpha = color >> 24, factor = kWithoutAlpha[alpha];
    const auto part = [&](int shift) {
        return std::min(((color >> shift & 255) * factor + 0x8000) >> 16, 255u) << shift;
    };
    return alpha << 24 | part(16) | part(8) | part(0);
}

// Texel places in steps of 1/65536. A picture that is seen edge on has all its texels in less than a pixel.
int Fixed(float value) {
    constexpr float kFarthest = 16000;  // beyond every texture, and two can be added
    // Rounds down below zero too, so that the low 16 bits are always the way from one texel to the
    // next: 2.75 becomes 180224, which is texel 2 and 192 of 256 steps.
    return static_cast<int>(std::floor(std::clamp(value, -kFarthest, kFarthest) * 65536));
}

// Keeps the pixels of a line whose texel place, which grows by the same step each, lies from `low` up to `high`.
void Narrow(float start, float step, int low, int high, int& begin, int& end) {
    const float toLow = static_cast<float>(low) - start, toHigh = static_cast<float>(high) - start;
    // The place hardly moves along the line, so all of it is in or out, and dividing by the step
    // would be useless.
    if (std::abs(step) < 1e-6f) {
        if (toLow > 0 || toHigh <= 0) end = begin;
        return;
    }
    // With a negative step the line enters at the high end, hence the sorting. Start 2, step 0.5,
    // low 4 and high 10 give 4 and 16, so pixels 4 up to but not including 17 are kept.
    const auto [enter, leave] = std::minmax({toLow / step, toHigh / step});
    begin = std::max(begin, static_cast<int>(std::ceil(std::clamp(enter, -1e6f, 1e6f))));
    end = std::min(end, static_cast<int>(std::floor(std::clamp(leave, -1e6f, 1e6f))) + 1);
    // The end can be negative here; begin stays between 0 and the width, which Sample needs for
    // its filling.
    begin = std::min(begin, std::max(end, 0));
}

}  // namespace

size_t TurnedQuads::Hash::operator()(const Look& look) const {
    // The far corner, `down` and the area are left out. Looks that differ only there share a hash
    // and are told apart by ==.
    size_t sum = reinterpret_cast<size_t>(look.texture) ^ look.number;
    for (const float value : {look.u0, look.v0, look.origin.x, look.origin.y, look.along.x, look.along.y})
        sum = (sum ^ std::hash<float>()(value)) * 0x9E3779B97F4A7C15u;
    return sum ^ sum >> 32;
}

SDL_Texture* TurnedQuads::Draw(SDL_Texture* texture, uint64_t number, const PixelRect& clip, ScreenVertex* corners) {
    const ScreenVertex *v = corners, &last = corners[2];
    const Vec2 origin{v[0].x, v[0].y}, along{v[1].x - v[0].x, v[1].y - v[0].y}, down{v[3].x - v[0].x, v[3].y - v[0].y};
    // In a parallelogram the third corner is origin + along + down; this is how far it is off, in
    // pixels.
    const Vec2 skew = Vec2{last.x, last.y} - origin - along - down;
    const bool oneColor = v[0].color == v[1].color && v[0].color == v[2].color && v[0].color == v[3].color;
    // Written with a negation so that a NaN is turned away as well.
    if (!oneColor || !(skew.Length() <= 0.5f) || v[0].u == last.u || v[0].v == last.v) return nullptr;
    // The quad's area in pixels, by which Sample divides.
    if (std::abs(along.x * down.y - along.y * down.x) < 0.01f) return nullptr;

    const auto [left, right] = std::minmax({v[0].x, v[1].x, v[2].x, v[3].x});
    const auto [top, bottom] = std::minmax({v[0].y, v[1].y, v[2].y, v[3].y});
    // Half a pixel more on each side leaves room for the soft edge: 10.2 to 20.2 becomes 9 to 21.
    // The limits keep the conversion to int defined.
    const auto low = [](float value) { return static_cast<int>(std::floor(std::max(value, -1e6f) - 0.5f)); };
    const auto high = [](float value) { return static_cast<int>(std::ceil(std::min(value, 1e6f) + 0.5f)); };
    const PixelRect box{low(left), low(top), high(right) - low(left), high(bottom) - low(top)};
    // Copied, since `v` points at the corners that are overwritten below.
    const Rgba color = v[0].color;
    const Look look{texture, number, v[0].u, v[0].v, last.u, last.v, origin, along, down, box.Intersect(clip)};
    if (look.area.Empty()) return nullptr;

    const PagePlace* place = m_Pages.Find(look);
    if (!place) {
        const Painter::Memory from = Painter::Instance().MemoryOf(texture);
        if (!from.pixels) return nullptr;
        place = &m_Pages.Add(look, look.area.width, look.area.height);
        const Painter::Memory to = Painter::Instance().MemoryOf(place->texture);
        // Each call writes only its own rows, so they can be done in any order.
        Crew::ShareRows(look.area.width, look.area.height,
                        [&](int first, int end) { Sample(look, from, to, place->area, first, end); });
    }
    const auto x = static_cast<float>(look.area.x), y = static_cast<float>(look.area.y);
    const auto width = static_cast<float>(look.area.width), height = static_cast<float>(look.area.height);
    // A hundredth of a texel inwards, so that rounding doesn't land on the texel before.
    const float u = (static_cast<float>(place->area.x) + 0.01f) / static_cast<float>(place->pageWidth);
    const float w = (static_cast<float>(place->area.y) + 0.01f) / static_cast<float>(place->pageHeight);
    const float u2 = u + width / static_cast<float>(place->pageWidth),
                w2 = w + height / static_cast<float>(place->pageHeight);
    corners[0] = {x, y, color, u, w};
    corners[1] = {x + width, y, color, u2, w};
    corners[2] = {x + width, y + height, color, u2, w2};
    corners[3] = {x, y + height, color, u, w2};
    return place->texture;
}

// Mixes the four texels around each pixel's middle. Around the picture everything is transparent.
void TurnedQuads::Sample(const Look& look, const Painter::Memory& from, const Painter::Memory& to,
                         const PixelRect& place, int firstRow, int endRow) const {
    const float size = look.along.x * look.down.y - look.along.y * look.down.x;
    const Vec2 texels{look.u1 - look.u0, look.v1 - look.v0};
    // The inverse of along and down: how far the texel place moves for one pixel to the right, and
    // below for one down. For 100 texels on along (0, 100) and down (-100, 0), a pixel to the
    // right is one texel back in v.
    const Vec2 stepX{look.down.y / size * texels.x, -look.along.y / size * texels.y};
    const Vec2 stepY{-look.down.x / size * texels.x, look.along.x / size * texels.y};
    const int stepU = Fixed(stepX.x), stepV = Fixed(stepX.y);
    // The lower limit is taken by size, as a mirrored picture has u0 above u1.
    const int left = static_cast<int>(std::min(look.u0, look.u1) + 0.5f),
              right = static_cast<int>(std::max(look.u0, look.u1) + 0.5f);
    const int top = static_cast<int>(std::min(look.v0, look.v1) + 0.5f),
              bottom = static_cast<int>(std::max(look.v0, look.v1) + 0.5f);
    const auto texel = [&](int x, int y) {
        return x < left || x >= right || y < top || y >= bottom ? 0u : from.pixels[y * from.pitch + x];
    };
    const uint32_t* const pixels = from.pixels;  // or each pixel that is written could have changed these
    const ptrdiff_t pitch = from.pitch;
    for (int y = firstRow; y < endRow; ++y) {
        uint32_t* line = to.pixels + (place.y + y) * to.pitch + place.x;
        const float offX = static_cast<float>(look.area.x) + 0.5f - look.origin.x;
        const float offY = static_cast<float>(look.area.y + y) + 0.5f - look.origin.y;
        // Places are measured at the pixel's middle. Taking off half a texel makes whole numbers
        // fall on texel middles: 3.5 becomes 3.0, texel 3 alone.
        const Vec2 at = Vec2{look.u0, look.v0} + stepX * offX + stepY * offY - Vec2{0.5f, 0.5f};

        int begin = 0, end = place.width;
        // One texel more at the low side, where the right or lower neighbour is already in the
        // picture.
        Narrow(at.x, stepX.x, left - 1, right, begin, end);
        Narrow(at.y, stepX.y, top - 1, bottom, begin, end);
        std::fill(line, line + begin, 0u);
        // The end can lie before begin when nothing is left of the line.
        std::fill(line + std::max(begin, end), line + place.width, 0u);

        // Starting each line anew keeps the rounding of the fixed steps from adding up over the
        // rows.
        const Vec2 first = at + stepX * static_cast<float>(begin);
        int u = Fixed(first.x), v = Fixed(first.y);
        for (int x = begin; x < end; ++x, u += stepU, v += stepV) {
            const int column = u >> 16, row = v >> 16;
            uint32_t a, b, c, d;
            // All four texels are inside, so they are read without a check each.
            if (column >= left && column + 1 < right && row >= top && row + 1 < bottom) {
                const uint32_t* source = pixels + row * pitch + column;
                a = source[0], b = source[1], c = source[pitch], d = source[pitch + 1];
            } else {
                a = texel(column, row), b = texel(column + 1, row);
                c = texel(column, row + 1), d = texel(column + 1, row + 1);
            }
            const uint32_t partX = u >> 8 & 255, partY = v >> 8 & 255;
            if ((a == b && a == c && a == d) || (partX | partY) == 0) {  // most of a drawn picture is flat
                line[x] = a;
            } else if ((a & b & c & d) >> 24 == 255) {
                // Solid texels need no weighing by alpha.
                line[x] = Mix(Mix(a, b, partX), Mix(c, d, partX), partY);
            } else {
                const FourTexels four = MultiplyByAlpha(FourTexels{a, b, c, d});
                line[x] = DivideByAlpha(Mix(Mix(four[0], four[1], partX), Mix(four[2], four[3], partX), partY));
            }
        }
    }
}

}  // namespace eng
