#include "engine/gfx/draw_pass.h"

#include "engine/loop/clock.h"

namespace eng {
namespace {

constexpr int64_t kFramesAtRest = 3;

// Under a perspective: the least part of the wanted size at which a raster is still shown, and at which one that is
// drawn ahead isn't needed.
constexpr float kLeastShown = 0.5f, kLeastSharp = 0.98f;

// Glyphs and films change all the time.
bool IsShownAsItIs(const MeshPart& part) {
    return !part.texture || part.texture->IsTarget() || (!part.sprite && part.texture->Stamp());
}

Rect AreaOf(const MeshPart& part) {
    if (part.sprite) return part.sprite->area;
    return {0, 0, static_cast<float>(part.texture->Width()), static_cast<float>(part.texture->Height())};
}

size_t EndOfPart(const Mesh& mesh, size_t part) {
    return size_t{4} * (part + 1 < mesh.parts.size() ? mesh.parts[part + 1].firstQuad : mesh.QuadCount());
}

int Round(float value) {
    return static_cast<int>(std::floor(value + 0.5f));
}

// Places from the lower left corner, rounded to whole pixels from the upper left one.
PixelRect ToPixels(const Rect& area, float targetHeight) {
    const int left = Round(area.x), top = Round(targetHeight - area.Top());
    return {left, top, Round(area.Right()) - left, Round(targetHeight - area.y) - top};
}

Rgba Mix(Rgba a, Rgba b) {
    const auto part = [](int x, int y) { return static_cast<uint8_t>((x * y + 127) / 255); };
    return {part(a.r, b.r), part(a.g, b.g), part(a.b, b.b), part(a.a, b.a)};
}

bool IsRectangle(const ScreenVertex* v) {
    return v[0].x == v[3].x && v[1].x == v[2].x && v[0].y == v[1].y && v[2].y == v[3].y;
}

// Both ends of a side on whole pixels. What is a whole number of pixels long stays so wherever it lies.
void Snap(float& from, float& to) {
    const float length = to - from, whole = std::floor(length + 0.5f);
    from = std::floor(from + 0.5f);
    to = std::abs(length - whole) < 0.02f ? from + whole : std::floor(to + 0.5f);
}

bool IsMirrored(const ScreenVertex* v) {
    return v[0].x > v[2].x || v[0].y > v[2].y;
}

// With u and v in texels.
bool IsStretched(const ScreenVertex* v) {
    return std::abs(std::abs(v[2].x - v[0].x) - std::abs(v[2].u - v[0].u)) > 1 ||
           std::abs(std::abs(v[2].y - v[0].y) - std::abs(v[2].v - v[0].v)) > 1;
}

void SnapCorners(ScreenVertex* v) {
    Snap(v[0].x, v[1].x);
    Snap(v[0].y, v[3].y);
    v[3].x = v[0].x;
    v[2].x = v[1].x;
    v[1].y = v[0].y;
    v[2].y = v[3].y;
}

// Texels on whole numbers, one for each pixel where they are nearly as many. The library cuts off what is behind the
// point, so they end a little further.
void SnapTexels(float& from, float& to, float pixels) {
    const float length = to - from;
    if (std::abs(std::abs(length) - pixels) <= 1) {
        from = std::floor(from + 0.5f);
        to = from + std::copysign(pixels, length);
    }
    from += 0.01f;
    to += std::copysign(0.01f, length);
}

}  // namespace

void DrawPass::Begin(const View& view, int targetWidth, int targetHeight) {
    m_View = view;
    m_Height = static_cast<float>(targetHeight);
    m_Area = ToPixels(view.area, m_Height).Intersect({0, 0, targetWidth, targetHeight});
}

void DrawPass::Clear(Rgba color) {
    if (onlyPrepares) return;
    m_Painter.SetClip(m_Area);
    m_Painter.Clear(color);
}

// All that is missing is ordered first, so that it is drawn side by side.
void DrawPass::Draw(const DrawList& list) {
    for (const eng::DrawItem& item : list.items)
        OrderItem(item);
    for (const eng::DrawItem& item : list.items)
        DrawItem(item);
}

// Calls use(part, first, end) with the corners of each part that can be seen.
template <class F>
void DrawPass::ForShownParts(const eng::DrawItem& item, const F& use) {
    const Mesh& mesh = *item.mesh;
    m_Clip = item.clip ? m_Area.Intersect(ToPixels(*item.clip, m_Height)) : m_Area;
    if (mesh.vertices.empty() || m_Clip.Empty() || item.tint.a <= 0 || !Project(item)) return;
    for (size_t i = 0; i < mesh.parts.size(); ++i) {
        const size_t first = mesh.parts[i].firstQuad * size_t{4}, end = DropHidden(first, EndOfPart(mesh, i));
        if (first != end) use(mesh.parts[i], first, end);
    }
}

void DrawPass::OrderItem(const eng::DrawItem& item) {
    if (std::ranges::all_of(item.mesh->parts, IsShownAsItIs)) return;
    ForShownParts(item, [&](const MeshPart& part, size_t first, size_t end) {
        if (const auto raster = RasterOf(*item.mesh, part, first, end, kLeastShown))
            m_Pages.Order(raster->cut, raster->size, SpritePages::Needed::Now);
    });
}

void DrawPass::OrderAhead(const eng::DrawItem& item, float zoom) {
    Mesh mesh = *item.mesh;
    mesh.shown = {};
    eng::DrawItem zoomed = item;
    zoomed.matrix.x = item.matrix.x * zoom;
    zoomed.matrix.y = item.matrix.y * zoom;
    if (mesh.vertices.empty() || !Project(zoomed)) return;
    for (size_t i = 0; i < mesh.parts.size(); ++i) {
        const size_t first = mesh.parts[i].firstQuad * size_t{4}, end = EndOfPart(mesh, i);
        if (first == end) continue;
        if (const auto raster = RasterOf(mesh, mesh.parts[i], first, end, kLeastSharp))
            m_Pages.Order(raster->cut, raster->size, SpritePages::Needed::Later);
    }
}

void DrawPass::DrawItem(const eng::DrawItem& item) {
    ForShownParts(item, [&](const MeshPart& part, size_t first, size_t end) {
        Source source;
        if (!FindSource(*item.mesh, part, first, end, source) || onlyPrepares) return;
        const PixelRect clip = ClipOf(part, first, end);
        if (clip.Empty()) return;
        m_Painter.SetClip(clip);
        DrawQuads(first, end, source);
    });
}

// A single upright rectangle that shows all of its picture.
bool DrawPass::IsWhole(size_t first, size_t end) const {
    const ScreenVertex* v = &m_Vertices[first];
    return end - first == 4 && m_Upright && IsRectangle(v) && std::abs(v[0].u - v[2].u) == 1 &&
           std::abs(v[0].v - v[2].v) == 1;
}

// A picture that a camera has drawn is often empty but for a figure.
PixelRect DrawPass::ClipOf(const MeshPart& part, size_t first, size_t end) const {
    if (!part.texture || part.sprite || !part.texture->IsTarget() || !IsWhole(first, end)) return m_Clip;
    const ScreenVertex* v = &m_Vertices[first];
    if (v[0].u != 0 || v[0].v != 0 || IsMirrored(v)) return m_Clip;
    const auto& target = static_cast<const RenderTexture&>(*part.texture);
    const PixelRect& drawn = m_Painter.Drawn(target);
    if (drawn.Empty()) return {};
    // With a texel more on each side, for smooth edges.
    const auto x = [&](int texel) {
        return Round(Lerp(v[0].x, v[2].x, static_cast<float>(texel) / static_cast<float>(target.Width())));
    };
    const auto y = [&](int texel) {
        return Round(Lerp(v[0].y, v[2].y, static_cast<float>(texel) / static_cast<float>(target.Height())));
    };
    const int left = x(drawn.x - 1), top = y(drawn.y - 1);
    return m_Clip.Intersect({left, top, x(drawn.x + drawn.width + 1) - left, y(drawn.y + drawn.height + 1) - top});
}

void DrawPass::DrawQuads(size_t first, size_t end, const Source& source) {
    const auto draw = [&](size_t from, size_t to) {
        if (from < to) m_Painter.Draw(source.texture, &m_Vertices[from], (to - from) / 4);
    };
    for (size_t at = first; at < end; at += 4) {
        ScreenVertex* corners = &m_Vertices[at];
        const bool upright = m_Upright && IsRectangle(corners);
        if (upright) SnapCorners(corners);
        if (!source.texture) continue;
        for (ScreenVertex* v = corners; v < corners + 4; ++v) {
            v->u = source.x + v->u * source.width;
            v->v = source.y + v->v * source.height;
        }
        if (m_Painter.Software() && (!upright || IsStretched(corners))) {
            if (SDL_Texture* turned = m_Turned.Draw(source.texture, source.number, m_Clip, corners)) {
                draw(first, at);
                m_Painter.Draw(turned, corners, 1);
                first = at + 4;
                continue;
            }
        }
        float left = corners[0].u, top = corners[0].v, right = corners[2].u, bottom = corners[2].v;
        if (upright) {
            SnapTexels(left, right, std::abs(corners[2].x - corners[0].x));
            SnapTexels(top, bottom, std::abs(corners[2].y - corners[0].y));
            corners[0].u = corners[3].u = left;
            corners[1].u = corners[2].u = right;
            corners[0].v = corners[1].v = top;
            corners[2].v = corners[3].v = bottom;
        }
        for (ScreenVertex* v = corners; v < corners + 4; ++v) {
            v->u = Clamp01(v->u / source.pageWidth);  // the library refuses anything beyond
            v->v = Clamp01(v->v / source.pageHeight);
        }
    }
    draw(first, end);
}

// Places every corner on the screen. False when nothing of it lies between the near and the far plane.
bool DrawPass::Project(const eng::DrawItem& item) {
    const Mesh& mesh = *item.mesh;
    const View& view = m_View;
    const Affine matrix = view.inverse * item.matrix;
    m_Vertices.resize(mesh.vertices.size());
    const Rgba tint = Rgba::From(item.tint);
    const bool plain = tint == Rgba{};
    for (size_t i = 0; i < mesh.vertices.size(); ++i) {
        const Vertex& from = mesh.vertices[i];
        m_Vertices[i] = {0, 0, plain ? from.color : Mix(from.color, tint), from.uv.x, from.uv.y};
    }
    if (!view.orthographic) return ProjectDeep(item, matrix);

    if (matrix.origin.z < view.near || matrix.origin.z > view.far) return false;
    const float scale = view.scale;
    Vec2 x = matrix.x.Xy() * scale, y = matrix.y.Xy() * scale;
    m_Scale = {x.Length(), y.Length()};
    if (m_Scale.x == 0 || m_Scale.y == 0) return false;
    m_Upright = std::abs(x.y) <= 1e-4f * m_Scale.x && std::abs(y.x) <= 1e-4f * m_Scale.y;
    if (m_Upright) x.y = y.x = 0;
    const Vec2 origin{view.area.x + view.area.width / 2 + matrix.origin.x * scale,
                      m_Height - view.area.y - view.area.height / 2 - matrix.origin.y * scale};
    for (size_t i = 0; i < mesh.vertices.size(); ++i) {
        const Vec2 at = mesh.vertices[i].at;
        m_Vertices[i].x = origin.x + x.x * at.x + y.x * at.y;
        m_Vertices[i].y = origin.y - x.y * at.x - y.y * at.y;
    }
    return true;
}

bool DrawPass::ProjectDeep(const eng::DrawItem& item, Affine matrix) {
    const Mesh& mesh = *item.mesh;
    const View& view = m_View;
    const float nearest = std::max(view.near, 1e-3f);
    const float unit = view.scale / std::max(matrix.origin.z, nearest);
    m_Scale = {matrix.x.Length() * unit, matrix.y.Length() * unit};
    if (m_Scale.x == 0 || m_Scale.y == 0) return false;
    // A half turn leaves a trace of rounding.
    const auto isAlong = [](float axis, float a, float b) {
        return std::abs(a) + std::abs(b) <= 1e-4f * std::abs(axis);
    };
    m_Upright = isAlong(matrix.x.x, matrix.x.y, matrix.x.z) && isAlong(matrix.y.y, matrix.y.x, matrix.y.z);
    if (m_Upright) matrix.x.y = matrix.x.z = matrix.y.x = matrix.y.z = 0;
    bool visible = false;
    for (size_t i = 0; i < mesh.vertices.size(); ++i) {
        const Vec3 at = matrix * Vec3(mesh.vertices[i].at);
        visible |= at.z >= nearest && at.z <= view.far;
        const float scale = view.scale / std::max(at.z, nearest);
        m_Vertices[i].x = view.area.x + view.area.width / 2 + at.x * scale;
        m_Vertices[i].y = m_Height - view.area.y - view.area.height / 2 - at.y * scale;
    }
    return visible;
}

// Moves the quads that can be seen to the front and answers where they end.
size_t DrawPass::DropHidden(size_t first, size_t end) {
    const auto left = static_cast<float>(m_Clip.x), top = static_cast<float>(m_Clip.y);
    const auto right = static_cast<float>(m_Clip.x + m_Clip.width),
               bottom = static_cast<float>(m_Clip.y + m_Clip.height);
    size_t kept = first;
    for (size_t at = first; at < end; at += 4) {
        const ScreenVertex* v = &m_Vertices[at];
        const auto [minX, maxX] = std::minmax({v[0].x, v[1].x, v[2].x, v[3].x});
        const auto [minY, maxY] = std::minmax({v[0].y, v[1].y, v[2].y, v[3].y});
        if (maxX <= left || minX >= right || maxY <= top || minY >= bottom) continue;
        if ((v[0].color.a | v[1].color.a | v[2].color.a | v[3].color.a) == 0) continue;
        if (kept != at) std::copy(v, v + 4, &m_Vertices[kept]);
        kept += 4;
    }
    return kept;
}

// While something grows or comes nearer, its sprites are stretched. They are drawn anew when it rests.
Vec2 DrawPass::SettledScale(const Mesh& mesh) const {
    Mesh::Shown& shown = mesh.shown;
    const int64_t frame = Clock::Frame();
    const auto close = [](Vec2 a, Vec2 b, float factor) {
        return a.x <= b.x * factor && b.x <= a.x * factor && a.y <= b.y * factor && b.y <= a.y * factor;
    };
    if (!close(shown.wanted, m_Scale, 1.002f)) {
        shown.wanted = m_Scale;
        shown.since = frame;
    }
    const bool goesOn = shown.frame == frame || shown.frame == frame - 1;
    shown.frame = frame;
    if (!goesOn || frame - shown.since >= kFramesAtRest || !close(shown.scale, m_Scale, 2)) shown.scale = shown.wanted;
    return shown.scale;
}

// None when the texture itself is shown.
std::optional<DrawPass::Raster> DrawPass::RasterOf(const Mesh& mesh, const MeshPart& part, size_t first, size_t end,
                                                   float least) {
    if (IsShownAsItIs(part)) return {};
    const Texture& texture = *part.texture;
    const Rect area = AreaOf(part);
    const Vec2 size = PixelsOf(mesh, part, first, end);
    const auto most = static_cast<float>(m_Painter.MaxSide() - 2);  // within its frame
    const PixelSize pixels{Round(std::clamp(size.x, 1.f, most)), Round(std::clamp(size.y, 1.f, most))};
    const bool inDepth = !m_View.orthographic && !part.border.Any();
    const bool fits = m_Painter.Software() && !inDepth ? pixels == PixelSize{Round(area.width), Round(area.height)}
                                                       : size.x * 2 >= area.width;
    if (fits && !texture.Source() && !part.border.Any()) return {};
    const Cut cut{texture, area, part.sprite ? part.sprite->size : area.Size(), part.border, mesh.shown.scale.y};
    if (!inDepth) return Raster{cut, pixels};
    const Vec2 wanted{static_cast<float>(pixels.width), static_cast<float>(pixels.height)};
    return Raster{cut, SizeInDepth(cut, wanted, IsWhole(first, end), least)};
}

// A camera that moves changes all sizes at once, so a raster serves for all that are near its own. A new one has the
// next of some steps of size, unless it can be copied pixel for pixel while the camera rests.
PixelSize DrawPass::SizeInDepth(const Cut& cut, Vec2 wanted, bool exact, float least) {
    constexpr float kMostScreens = 3, kStepsToDouble = 4;
    const float mostPixels = kMostScreens * m_View.area.width * m_View.area.height;
    wanted = wanted * std::min(std::sqrt(mostPixels / (wanted.x * wanted.y)), 1.f);
    const auto times = [&](float factor) {
        const auto side = [&](float pixels) { return std::clamp(Round(pixels * factor), 1, m_Painter.MaxSide() - 2); };
        return PixelSize{side(wanted.x), side(wanted.y)};
    };
    if (const auto known = m_Pages.SizeNear(cut, times(1), least)) return *known;
    const float longer = std::max({wanted.x, wanted.y, 1.f});
    return times(exact ? 1 : std::exp2(std::ceil(std::log2(longer) * kStepsToDouble) / kStepsToDouble) / longer);
}

bool DrawPass::FindSource(const Mesh& mesh, const MeshPart& part, size_t first, size_t end, Source& source) {
    if (!part.texture) return true;
    const auto raster = RasterOf(mesh, part, first, end, kLeastShown);
    if (!raster) {
        const Texture& texture = *part.texture;
        const Rect area = AreaOf(part);
        const Vec2 whole{static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
        const uint64_t number = uint64_t{texture.Number()} << 32 | texture.Stamp();
        source = {m_Painter.DeviceOf(texture), number, area.x, area.y, area.width, area.height, whole.x, whole.y};
        return source.texture != nullptr;
    }
    const PagePlace place = m_Pages.Find(raster->cut, raster->size);
    const Rect drawn{static_cast<float>(place.area.x), static_cast<float>(place.area.y),
                     static_cast<float>(place.area.width), static_cast<float>(place.area.height)};
    source = {place.texture,
              place.number,
              drawn.x,
              drawn.y,
              drawn.width,
              drawn.height,
              static_cast<float>(place.pageWidth),
              static_cast<float>(place.pageHeight)};
    return true;
}

// How large the whole picture is on the screen.
Vec2 DrawPass::PixelsOf(const Mesh& mesh, const MeshPart& part, size_t first, size_t end) {
    const ScreenVertex* v = &m_Vertices[first];
    const Vec2 shown{std::abs(v[0].u - v[2].u), std::abs(v[0].v - v[2].v)};
    const Vec2 settledScale = SettledScale(mesh);
    const Vec2 scale = m_View.orthographic || part.border.Any() ? settledScale : m_Scale;
    const bool settled = scale == mesh.shown.wanted || scale == m_Scale;
    // A particle is smaller than its sprite for most of its life.
    const bool fills = !part.sprite || std::abs(std::abs(v[2].x - v[0].x) - part.size.x * m_Scale.x) < 0.5f;
    if (settled && fills && IsWhole(first, end)) {
        // Exactly as many as it will cover there.
        ScreenVertex corners[4] = {v[0], v[1], v[2], v[3]};
        SnapCorners(corners);
        return {std::abs(corners[1].x - corners[0].x), std::abs(corners[3].y - corners[0].y)};
    }
    if (part.sprite) return part.size * scale;
    if (shown.x <= 0 || shown.y <= 0) return {};
    const Vec2 along{v[1].x - v[0].x, v[1].y - v[0].y}, down{v[3].x - v[0].x, v[3].y - v[0].y};
    const Vec2 stretch{scale.x / m_Scale.x, scale.y / m_Scale.y};
    return Vec2{along.Length() / shown.x, down.Length() / shown.y} * stretch;
}

}  // namespace eng
