#include "engine/gfx/turned_quads.h"

#include <cmath>

namespace eng {
namespace {

// Two colours of 8 bits at once, mixed in 256 steps.
uint32_t Mix(uint32_t a, uint32_t b, uint32_t part) {
    const uint32_t even = (a & 0xFF00FF) * (256 - part) + (b & 0xFF00FF) * part;
    const uint32_t odd = (a >> 8 & 0xFF00FF) * (256 - part) + (b >> 8 & 0xFF00FF) * part;
    return (even >> 8 & 0xFF00FF) | (odd & 0xFF00FF00);
}

uint32_t MultiplyByAlpha(uint32_t color) {
    const uint32_t alpha = color >> 24;
    if (alpha == 255) return color;
    const uint32_t even = (color & 0xFF00FF) * alpha + 0x800080, green = (color >> 8 & 0xFF) * alpha + 0x80;
    return ((even + (even >> 8 & 0xFF00FF)) >> 8 & 0xFF00FF) | ((green + (green >> 8)) & 0xFF00) | alpha << 24;
}

uint32_t DivideByAlpha(uint32_t color) {
    const uint32_t alpha = color >> 24;
    if (alpha == 255 || alpha == 0) return color;
    const auto part = [&](int shift) {
        return std::min(((color >> shift & 255) * 255 + alpha / 2) / alpha, 255u) << shift;
    };
    return alpha << 24 | part(16) | part(8) | part(0);
}

}  // namespace

size_t TurnedQuads::Hash::operator()(const Look& look) const {
    size_t sum = reinterpret_cast<size_t>(look.texture) ^ look.number;
    for (const float value : {look.u0, look.v0, look.origin.x, look.origin.y, look.along.x, look.along.y})
        sum = (sum ^ std::hash<float>()(value)) * 0x9E3779B97F4A7C15u;
    return sum ^ sum >> 32;
}

SDL_Texture* TurnedQuads::Draw(SDL_Texture* texture, uint64_t number, const PixelRect& clip, ScreenVertex* corners) {
    const ScreenVertex *v = corners, &last = corners[2];
    const Vec2 origin{v[0].x, v[0].y}, along{v[1].x - v[0].x, v[1].y - v[0].y}, down{v[3].x - v[0].x, v[3].y - v[0].y};
    const Vec2 skew = Vec2{last.x, last.y} - origin - along - down;
    const bool oneColor = v[0].color == v[1].color && v[0].color == v[2].color && v[0].color == v[3].color;
    if (!oneColor || skew.Length() > 0.5f || v[0].u == last.u || v[0].v == last.v) return nullptr;
    if (std::abs(along.x * down.y - along.y * down.x) < 0.01f) return nullptr;

    const auto [left, right] = std::minmax({v[0].x, v[1].x, v[2].x, v[3].x});
    const auto [top, bottom] = std::minmax({v[0].y, v[1].y, v[2].y, v[3].y});
    const auto low = [](float value) { return static_cast<int>(std::floor(std::max(value, -1e6f) - 0.5f)); };
    const auto high = [](float value) { return static_cast<int>(std::ceil(std::min(value, 1e6f) + 0.5f)); };
    const PixelRect box{low(left), low(top), high(right) - low(left), high(bottom) - low(top)};
    const Look look{texture, number, v[0].u, v[0].v, last.u, last.v, origin, along, down, box.Intersect(clip)};
    if (look.area.Empty()) return nullptr;

    const PagePlace* place = m_Pages.Find(look);
    if (!place) {
        const Painter::Memory from = Painter::Instance().MemoryOf(texture);
        if (!from.pixels) return nullptr;
        place = &m_Pages.Add(look, look.area.width, look.area.height);
        Sample(look, from, Painter::Instance().MemoryOf(place->texture), place->area);
    }
    const auto x = static_cast<float>(look.area.x), y = static_cast<float>(look.area.y);
    const auto width = static_cast<float>(look.area.width), height = static_cast<float>(look.area.height);
    const float u = (static_cast<float>(place->area.x) + 0.01f) / static_cast<float>(place->pageWidth);
    const float w = (static_cast<float>(place->area.y) + 0.01f) / static_cast<float>(place->pageHeight);
    const float u2 = u + width / static_cast<float>(place->pageWidth),
                w2 = w + height / static_cast<float>(place->pageHeight);
    const Rgba color = v[0].color;
    corners[0] = {x, y, color, u, w};
    corners[1] = {x + width, y, color, u2, w};
    corners[2] = {x + width, y + height, color, u2, w2};
    corners[3] = {x, y + height, color, u, w2};
    return place->texture;
}

// Mixes the four texels around each pixel's middle. Around the picture everything is transparent.
void TurnedQuads::Sample(const Look& look, const Painter::Memory& from, const Painter::Memory& to,
                         const PixelRect& place) const {
    const float size = look.along.x * look.down.y - look.along.y * look.down.x;
    const Vec2 texels{look.u1 - look.u0, look.v1 - look.v0};
    const Vec2 stepX{look.down.y / size * texels.x, -look.along.y / size * texels.y};
    const Vec2 stepY{-look.down.x / size * texels.x, look.along.x / size * texels.y};
    const int left = static_cast<int>(std::min(look.u0, look.u1) + 0.5f),
              right = static_cast<int>(std::max(look.u0, look.u1) + 0.5f);
    const int top = static_cast<int>(std::min(look.v0, look.v1) + 0.5f),
              bottom = static_cast<int>(std::max(look.v0, look.v1) + 0.5f);
    const auto texel = [&](int x, int y) {
        if (x < left || x >= right || y < top || y >= bottom) return 0u;
        return MultiplyByAlpha(from.pixels[y * from.pitch + x]);
    };
    for (int y = 0; y < place.height; ++y) {
        uint32_t* line = to.pixels + (place.y + y) * to.pitch + place.x;
        const float offX = static_cast<float>(look.area.x) + 0.5f - look.origin.x;
        const float offY = static_cast<float>(look.area.y + y) + 0.5f - look.origin.y;
        Vec2 at = Vec2{look.u0, look.v0} + stepX * offX + stepY * offY - Vec2{0.5f, 0.5f};
        for (int x = 0; x < place.width; ++x, at += stepX) {
            const float floorX = std::floor(at.x), floorY = std::floor(at.y);
            const int column = static_cast<int>(floorX), row = static_cast<int>(floorY);
            if (column < left - 1 || column >= right || row < top - 1 || row >= bottom) {
                line[x] = 0;
                continue;
            }
            const auto partX = static_cast<uint32_t>((at.x - floorX) * 256),
                       partY = static_cast<uint32_t>((at.y - floorY) * 256);
            const uint32_t above = Mix(texel(column, row), texel(column + 1, row), partX);
            const uint32_t below = Mix(texel(column, row + 1), texel(column + 1, row + 1), partX);
            line[x] = DivideByAlpha(Mix(above, below, partY));
        }
    }
}

}  // namespace eng
