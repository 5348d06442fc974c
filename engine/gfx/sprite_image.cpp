// The pixels of a sprite at one size.
#include "engine/gfx/sprite_pages.h"

namespace eng {
namespace {

struct Pixels {
    int width = 0, height = 0;
    std::vector<Rgba> data;
};

// Mean of the texels below each pixel, or the mixture of the four nearest ones when it grows.
void Resample(const Texture& texture, const Rect& area, Pixels& to, int firstRow, int endRow) {
    // The rows are shared out among threads; a call writes only firstRow up to endRow, so the
    // calls don't meet.
    const std::span<const Rgba> from = texture.Pixels();
    const float stepX = area.width / static_cast<float>(to.width), stepY = area.height / static_cast<float>(to.height);
    const auto lines = [](float start, float step, int limit, int at) {
        // The span of texels that a pixel covers, at least one texel wide. From start 0, step 4
        // gives pixel 0 the span 0 to 4; step 0.5 gives pixel 1 the span 0.25 to 1.25, so texel 0
        // counts 0.75 and texel 1 counts 0.25. The limit is the texture, not the area, so a grown
        // part takes in a little of its neighbours.
        const float middle = start + (static_cast<float>(at) + 0.5f) * step, reach = std::max(step, 1.f) / 2;
        const auto bound = [&](float value) { return std::clamp(value, 0.f, static_cast<float>(limit)); };
        return std::pair(bound(middle - reach), bound(middle + reach));
    };
    for (int y = firstRow; y < endRow; ++y) {
        const auto [top, bottom] = lines(area.y, stepY, texture.Height(), y);
        for (int x = 0; x < to.width; ++x) {
            const auto [left, right] = lines(area.x, stepX, texture.Width(), x);
            float sum[4] = {}, weight = 0;
            for (int v = static_cast<int>(top); static_cast<float>(v) < bottom; ++v) {
                const float high = std::min(bottom, static_cast<float>(v + 1)) - std::max(top, static_cast<float>(v));
                for (int u = static_cast<int>(left); static_cast<float>(u) < right; ++u) {
                    const float share =
                        high * (std::min(right, static_cast<float>(u + 1)) - std::max(left, static_cast<float>(u)));
                    const Rgba c = from[static_cast<size_t>(v * texture.Width() + u)];
                    // Colours count by their alpha, so that invisible texels don't stain the
                    // edges. An opaque red texel and a clear black one in equal parts give red 255
                    // with alpha 128.
                    const float solid = share * c.a;
                    sum[0] += c.r * solid;
                    sum[1] += c.g * solid;
                    sum[2] += c.b * solid;
                    sum[3] += solid;
                    weight += share;
                }
            }
            const auto part = [&](int i) { return static_cast<uint8_t>(sum[3] > 0 ? sum[i] / sum[3] + 0.5f : 0); };
            to.data[static_cast<size_t>(y * to.width + x)] = {
                part(0), part(1), part(2), static_cast<uint8_t>(weight > 0 ? sum[3] / weight + 0.5f : 0)};
        }
    }
}

void DrawWhole(const Cut& cut, Pixels& to) {
    to.data.resize(static_cast<size_t>(to.width) * static_cast<size_t>(to.height));
    const Texture& texture = cut.texture;
    const Rect whole{0, 0, static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    // A whole picture with a source is drawn anew at this size; parts and plain textures are
    // scaled from their texels.
    if (texture.Source() && cut.area == whole) {
        texture.Source()->Draw(to.width, to.height, to.data.data());
    } else {
        // Called before the rows are shared out, so that the threads find the pixels there and
        // don't start that drawing side by side.
        texture.Pixels();  // shapes are drawn at the first call
        Crew::ShareRows(to.width, to.height, [&](int from, int end) { Resample(texture, cut.area, to, from, end); });
    }
}

// Where each pixel of a stretched side comes from: the borders stay as they are.
std::vector<int> Stretched(int from, int to, float first, float last) {
    const int head = static_cast<int>(first + 0.5f), tail = static_cast<int>(last + 0.5f);
    // From 30 to 50 pixels with borders of 10, pixel 5 comes from 5, pixel 25 from 10 + 15 * 10 /
    // 30 = 15 and pixel 45 from 25. Where the borders fill the whole picture, the middle still
    // counts as one pixel.
    const int middle = std::max(from - head - tail, 1);
    std::vector<int> sources(static_cast<size_t>(to));
    for (int i = 0; i < to; ++i) {
        int source = 0;
        if (i < head) {
            source = i;
        } else if (i >= to - tail) {
            source = from - to + i;
        } else {
            source = head + (i - head) * middle / std::max(to - head - tail, 1);
        }
        sources[static_cast<size_t>(i)] = std::clamp(source, 0, from - 1);
    }
    return sources;
}

// Pixels for a unit of the picture. Borders that don't fit make all of it smaller, so that round corners stay round.
float ScaleOf(const Cut& cut, int width, int height) {
    const auto fitting = [&](int side, float borders) {
        return borders > 0 ? static_cast<float>(side) / borders : cut.pixelsPerUnit;
    };
    // At one pixel per unit, borders of 20 + 20 units on a side of 30 pixels give 0.75, which then
    // holds for both directions.
    return std::min({cut.pixelsPerUnit, fitting(width, cut.border.left + cut.border.right),
                     fitting(height, cut.border.top + cut.border.bottom)});
}

}  // namespace

void DrawCut(const Cut& cut, int width, int height, std::vector<Rgba>& pixels) {
    if (!cut.border.Any()) {
        // The buffer is moved in and back out, so that memory it already has is used again.
        Pixels whole{width, height, std::move(pixels)};
        DrawWhole(cut, whole);
        pixels = std::move(whole.data);
        return;
    }
    const float scale = ScaleOf(cut, width, height);
    const auto pixelsOf = [&](float units) { return std::max(static_cast<int>(units * scale + 0.5f), 1); };
    // The picture is first drawn whole at its natural size times the scale; then its rows and
    // columns are repeated or skipped to fill the target.
    Pixels whole{pixelsOf(cut.size.x), pixelsOf(cut.size.y)};
    DrawWhole(cut, whole);
    const Border& border = cut.border;
    const auto columns = Stretched(whole.width, width, border.left * scale, border.right * scale);
    const auto rows = Stretched(whole.height, height, border.top * scale, border.bottom * scale);
    pixels.resize(static_cast<size_t>(width) * static_cast<size_t>(height));
    Rgba* to = pixels.data();
    for (size_t y = 0; y < rows.size(); ++y, to += width) {
        // Rows of a stretched middle repeat, and copying the row above saves the lookups.
        if (y > 0 && rows[y] == rows[y - 1]) {
            std::copy(to - width, to, to);
        } else {
            const Rgba* line = &whole.data[static_cast<size_t>(rows[y]) * static_cast<size_t>(whole.width)];
            std::ranges::transform(columns, to, [line](int column) { return line[column]; });
        }
    }
}

}  // namespace eng
