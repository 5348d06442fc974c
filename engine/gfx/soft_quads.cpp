/*
 * Draws textured or white quads straight into 32-bit pixel memory, four pixels at a time.
 * DrawSoftQuad limits the clip to the target, then sends an upright quad of one colour to
 * DrawSoftRectangle and any other as two triangles to DrawSoftTriangle. Both find the pixels whose
 * middles are covered, row by row, and pass each row to BlendRun, which tints it and blends it
 * through BlendFour. Rows are mostly gathered in the one buffer of RunOf, so only one thread may
 * draw at a time and no row outlives the next call.
 */
#include "engine/gfx/soft_quads.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstring>

namespace eng {
namespace {

// Four pixels at once, and the same as two colours each.
using Quartet = uint32_t __attribute__((vector_size(16)));
using Channels = uint16_t __attribute__((vector_size(16)));
using Halves = uint64_t __attribute__((vector_size(16)));

constexpr uint32_t kSoftWhite = 0xFFFFFFFF;

// Both hold products of two bytes.
Quartet Joined(Channels even, Channels odd) {
    // Adding 128 and then the sum's own upper byte divides by 255 with rounding and stays within
    // 16 bits: 255 * 255 = 65025 becomes 65153, then 65407, whose upper byte is 255. Even results
    // move down to the low byte, odd ones stay in the high byte.
    even += 128;
    odd += 128;
    return Quartet((even + (even >> 8)) >> 8 | ((odd + (odd >> 8)) & 0xFF00));
}

Quartet Tinted(Quartet colors, Quartet tints) {
    return Joined((Channels(colors) & 255) * (Channels(tints) & 255), (Channels(colors) >> 8) * (Channels(tints) >> 8));
}

[[gnu::always_inline]] inline void BlendFour(uint32_t* to, Quartet colors) {
    constexpr uint64_t kAlphas = 0xFF000000FF000000;
    const auto halves = Halves(colors);
    // Four clear pixels change nothing and four solid ones replace the ground; only a mixture has
    // to read it.
    if (((halves[0] | halves[1]) & kAlphas) == 0) return;
    if ((halves[0] & halves[1] & kAlphas) != kAlphas) {
        Channels ground;
        std::memcpy(&ground, to, sizeof ground);
        const Quartet alpha = colors >> 24;
        // The colour's own alpha counts as 255 here, so that the target's alpha grows towards
        // solid. Colour 200 with alpha 128 over 100 gives (200 * 128 + 100 * 127) / 255 = 150.
        // Both weights add up to 255, so the sum fits 16 bits.
        const auto by = Channels(alpha | alpha << 16), solid = Channels(colors | 0xFF000000);
        const Channels rest = 255 - by;
        colors = Joined((solid & 255) * by + (ground & 255) * rest, (solid >> 8) * by + (ground >> 8) * rest);
    }
    std::memcpy(to, &colors, sizeof colors);
}

void BlendRun(uint32_t* to, const uint32_t* from, int count, uint32_t tint) {
    const Quartet tints{tint, tint, tint, tint};
    for (Quartet four; count >= 4; count -= 4, from += 4, to += 4) {
        std::memcpy(&four, from, sizeof four);
        BlendFour(to, tint == kSoftWhite ? four : Tinted(four, tints));
    }
    if (count == 0) return;
    // The last one to three pixels go through copies padded with clear ones, so nothing behind the
    // run is read or written.
    Quartet last{};
    uint32_t ground[4] = {};
    for (int i = 0; i < count; ++i) {
        last[i] = from[i];
        ground[i] = to[i];
    }
    BlendFour(ground, Tinted(last, tints));
    for (int i = 0; i < count; ++i)
        to[i] = ground[i];
}

uint32_t* RunOf(int count) {
    static std::vector<uint32_t> s_Run;
    if (std::ssize(s_Run) < count) s_Run.resize(static_cast<size_t>(count));
    return s_Run.data();
}

// The first pixel whose middle lies at or behind the place, within the bounds.
int PixelFrom(float place, int low, int count) {
    // Also catches NaN. Below, the place is limited before the cast so that it fits an int. Pixel
    // 10 has its middle at 10.5, so place 10.5 gives 10 and 10.6 gives 11.
    if (!(place > static_cast<float>(low))) return low;
    return static_cast<int>(std::ceil(std::min(place, static_cast<float>(low + count)) - 0.5f));
}

int TexelAt(float place, int count) {
    return place > 0 ? std::min(static_cast<int>(std::min(place, 1.f) * static_cast<float>(count)), count - 1) : 0;
}

bool IsPlainRectangle(const ScreenVertex* v) {
    // Corners run around the quad, so 0 and 2 lie opposite each other and describe all of it.
    // Mirrored ones pass too.
    return v[0].x == v[3].x && v[1].x == v[2].x && v[0].y == v[1].y && v[2].y == v[3].y && v[0].u == v[3].u &&
           v[1].u == v[2].u && v[0].v == v[1].v && v[2].v == v[3].v && v[0].color == v[1].color &&
           v[0].color == v[2].color && v[0].color == v[3].color;
}

void DrawSoftRectangle(const SoftPicture& target, const PixelRect& clip, const SoftPicture& texture,
                       const ScreenVertex& a, const ScreenVertex& b) {
    const int left = PixelFrom(std::min(a.x, b.x), clip.x, clip.width);
    const int top = PixelFrom(std::min(a.y, b.y), clip.y, clip.height);
    const int width = PixelFrom(std::max(a.x, b.x), clip.x, clip.width) - left;
    const int bottom = PixelFrom(std::max(a.y, b.y), clip.y, clip.height);
    // Equal x ends here and equal y leaves no rows, so way never divides by zero.
    if (width <= 0) return;
    const uint32_t color = SoftColor(a.color);
    // One call for both halves, pixels first and texel columns behind them, as a second call would
    // return the same memory.
    uint32_t* const run = RunOf(2 * width);
    if (!texture.pixels) {
        std::fill_n(run, width, color);
        for (int y = top; y < bottom; ++y)
            BlendRun(target.Row(y) + left, run, width, kSoftWhite);
        return;
    }
    const auto way = [](int pixel, float from, float to) {
        return (static_cast<float>(pixel) + 0.5f - from) / (to - from);
    };
    uint32_t* const columns = run + width;
    bool isStretched = false;
    for (int x = 0; x < width; ++x) {
        columns[x] = static_cast<uint32_t>(TexelAt(a.u + (b.u - a.u) * way(left + x, a.x, b.x), texture.width));
        // Columns that rise by one are read straight from the texture's row; stretched or mirrored
        // ones are gathered first.
        isStretched |= columns[x] != columns[0] + static_cast<uint32_t>(x);
    }
    for (int y = top; y < bottom; ++y) {
        const uint32_t* texels = texture.Row(TexelAt(a.v + (b.v - a.v) * way(y, a.y, b.y), texture.height));
        if (isStretched) std::transform(columns, columns + width, run, [texels](uint32_t x) { return texels[x]; });
        BlendRun(target.Row(y) + left, isStretched ? run : texels + columns[0], width, color);
    }
}

// What changes evenly across a triangle: blue, green, red and alpha, or u and v.
using Shades = float __attribute__((vector_size(16)));

struct Slope {
    Shades start, perX, perY;

    // The sign of area cancels out, so the corners may run in either direction. With 0 at a (0,
    // 0), 50 at b (10, 0) and 0 at c (0, 10), area is 100 and perX is 50 * 10 / 100 = 5.
    template <class F>
    Slope(const ScreenVertex& a, const ScreenVertex& b, const ScreenVertex& c, float area, const F& of)
        : start(of(a)),
          perX(((of(b) - start) * (c.y - a.y) - (of(c) - start) * (b.y - a.y)) / area),
          perY(((of(c) - start) * (b.x - a.x) - (of(b) - start) * (c.x - a.x)) / area) {}

    Shades At(float x, float y) const { return start + perX * x + perY * y; }  // from the first corner
};

uint32_t ColorOfShades(Shades shades) {
    using Whole = int32_t __attribute__((vector_size(16)));
    const Shades above = shades > 0 ? shades : 0;
    const Whole c = __builtin_convertvector(above < 255 ? above + 0.5f : 255, Whole);
    return static_cast<uint32_t>(c[0] | c[1] << 8 | c[2] << 16) | static_cast<uint32_t>(c[3]) << 24;
}

// Two that share an edge compute it alike, so no pixel is left out or drawn twice.
void DrawSoftTriangle(const SoftPicture& target, const PixelRect& clip, const SoftPicture& texture,
                      std::array<ScreenVertex, 3> corners) {
    std::ranges::sort(corners, {}, &ScreenVertex::y);
    const ScreenVertex &a = corners[0], &b = corners[1], &c = corners[2];
    const float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
    // Leaves out flat triangles and NaN, since Slope divides by the area.
    if (!std::isnormal(area)) return;
    const Slope colors(a, b, c, area, [](const ScreenVertex& v) {
        return Shades{1.f * v.color.b, 1.f * v.color.g, 1.f * v.color.r, 1.f * v.color.a};
    });
    const Slope places(a, b, c, area, [](const ScreenVertex& v) { return Shades{v.u, v.v}; });
    const bool isEven = !colors.perX[0] && !colors.perX[1] && !colors.perX[2] && !colors.perX[3];  // along a row
    uint32_t* const run = RunOf(clip.width);
    const int bottom = PixelFrom(c.y, clip.y, clip.height);
    for (int y = PixelFrom(a.y, clip.y, clip.height); y < bottom; ++y) {
        const float middle = static_cast<float>(y) + 0.5f;
        const auto edge = [&](const ScreenVertex& from, const ScreenVertex& to) {
            return PixelFrom(from.x + (to.x - from.x) * (middle - from.y) / (to.y - from.y), clip.x, clip.width);
        };
        // One side follows the long edge, the other changes edges at the height of b. The chosen
        // edge spans this row's middle, so its height isn't zero. The braces pick the form of
        // minmax that returns values, not references to temporaries.
        const auto [left, right] = std::minmax({edge(a, c), middle < b.y ? edge(a, b) : edge(b, c)});
        const float offX = static_cast<float>(left) + 0.5f - a.x, offY = middle - a.y;
        Shades color = colors.At(offX, offY), place = places.At(offX, offY);
        // A colour that is even along the row is worked out once; otherwise the loop tints each
        // pixel and BlendRun gets white.
        const uint32_t tint = isEven ? ColorOfShades(color) : kSoftWhite;
        for (int x = 0; x < right - left; ++x, color += colors.perX, place += places.perX) {
            run[x] = texture.pixels ? texture.Row(TexelAt(place[1], texture.height))[TexelAt(place[0], texture.width)]
                                    : kSoftWhite;
            if (!isEven) run[x] = Tinted(Quartet{run[x]}, Quartet{ColorOfShades(color)})[0];
        }
        BlendRun(target.Row(y) + left, run, right - left, tint);
    }
}

}  // namespace

// The library's own renderer hands out the memory that it draws from.
SoftPicture SoftPicture::Of(SDL_Texture* texture) {
    int access = 0, pitch = 0, width = 0, height = 0;
    void* pixels = nullptr;
    if (!texture || SDL_QueryTexture(texture, nullptr, &access, &width, &height) != 0 ||
        access != SDL_TEXTUREACCESS_STREAMING || SDL_LockTexture(texture, nullptr, &pixels, &pitch) != 0)
        return {};
    // Only the address is kept, and it must not be used once the texture is destroyed.
    SDL_UnlockTexture(texture);
    return {static_cast<uint32_t*>(pixels), pitch / 4, width, height};
}

void DrawSoftQuad(const SoftPicture& target, const PixelRect& clip, const SoftPicture& texture,
                  const ScreenVertex* corners) {
    // The row loops don't check the target's bounds again, so the clip has to lie within them.
    const PixelRect within = clip.Intersect(target.Whole());
    if (within.Empty()) return;
    if (IsPlainRectangle(corners)) return DrawSoftRectangle(target, within, texture, corners[0], corners[2]);
    DrawSoftTriangle(target, within, texture, {corners[0], corners[1], corners[2]});
    DrawSoftTriangle(target, within, texture, {corners[0], corners[2], corners[3]});
}

}  // namespace eng
