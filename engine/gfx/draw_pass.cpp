#include "engine/gfx/draw_pass.h"

#include "engine/loop/clock.h"

namespace eng {
namespace {

constexpr int64_t kFramesAtRest = 3;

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

// The library draws these slowly.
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
    m_Painter.SetClip(m_Area);
    m_Painter.Clear(color);
}

void DrawPass::Draw(const DrawList& list) {
    for (const eng::DrawItem& item : list.items)
        DrawItem(item);
}

void DrawPass::DrawItem(const eng::DrawItem& item) {
    const Mesh& mesh = *item.mesh;
    m_Clip = item.clip ? m_Area.Intersect(ToPixels(*item.clip, m_Height)) : m_Area;
    if (mesh.vertices.empty() || m_Clip.Empty() || item.tint.a <= 0 || !Project(item)) return;
    for (size_t i = 0; i < mesh.parts.size(); ++i) {
        const MeshPart& part = mesh.parts[i];
        const size_t next = i + 1 < mesh.parts.size() ? mesh.parts[i + 1].firstQuad : mesh.QuadCount();
        const size_t first = part.firstQuad * size_t{4}, end = DropHidden(first, next * 4);
        Source source;
        if (first == end || !FindSource(mesh, part, first, end, source)) continue;
        const PixelRect clip = ClipOf(part, first, end);
        if (clip.Empty()) continue;
        m_Painter.SetClip(clip);
        DrawQuads(first, end, source);
    }
}

// A picture that a camera has drawn is often empty but for a figure.
PixelRect DrawPass::ClipOf(const MeshPart& part, size_t first, size_t end) const {
    const ScreenVertex* v = &m_Vertices[first];
    const bool isWhole = part.texture && !part.sprite && end - first == 4 && m_Upright && IsRectangle(v);
    if (!isWhole || !part.texture->IsTarget()) return m_Clip;
    const auto& target = static_cast<const RenderTexture&>(*part.texture);
    const int left = Round(v[0].x), top = Round(v[0].y);
    const bool fits = Round(v[2].x) - left == target.Width() && Round(v[2].y) - top == target.Height();
    if (!fits || v[0].u != 0 || v[0].v != 0 || v[2].u != 1 || v[2].v != 1) return m_Clip;
    const PixelRect& drawn = m_Painter.Drawn(target);
    return m_Clip.Intersect({left + drawn.x, top + drawn.y, drawn.width, drawn.height});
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
        if (m_Painter.Software() && (!upright || IsStretched(corners) || IsMirrored(corners))) {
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

bool DrawPass::ProjectDeep(const eng::DrawItem& item, const Affine& matrix) {
    const Mesh& mesh = *item.mesh;
    const View& view = m_View;
    const float nearest = std::max(view.near, 1e-3f);
    const float unit = view.scale / std::max(matrix.origin.z, nearest);
    m_Scale = {matrix.x.Length() * unit, matrix.y.Length() * unit};
    if (m_Scale.x == 0 || m_Scale.y == 0) return false;
    m_Upright = matrix.x.z == 0 && matrix.y.z == 0 && matrix.x.y == 0 && matrix.y.x == 0;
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

bool DrawPass::FindSource(const Mesh& mesh, const MeshPart& part, size_t first, size_t end, Source& source) {
    if (!part.texture) return true;
    const Texture& texture = *part.texture;
    const Vec2 whole{static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    const auto takeAsItIs = [&](const Rect& area) {
        const uint64_t number = uint64_t{texture.Number()} << 32 | texture.Stamp();
        source = {m_Painter.DeviceOf(texture), number, area.x, area.y, area.width, area.height, whole.x, whole.y};
        return source.texture != nullptr;
    };
    const Rect area = part.sprite ? part.sprite->area : Rect{0, 0, whole.x, whole.y};
    // Glyphs and films change all the time.
    if (texture.IsTarget() || (!part.sprite && texture.Stamp())) return takeAsItIs(area);

    const Vec2 size = PixelsOf(mesh, part, first, end);
    const int width = std::min(Round(size.x), m_Painter.MaxSide()),
              height = std::min(Round(size.y), m_Painter.MaxSide());
    if (width <= 0 || height <= 0) return false;
    const bool fits =
        m_Painter.Software() ? width == Round(area.width) && height == Round(area.height) : size.x * 2 >= area.width;
    if (fits && !texture.Source() && !part.border.Any()) return takeAsItIs(area);

    const Cut cut{texture, area, part.sprite ? part.sprite->size : whole, part.border, mesh.shown.scale.y};
    const PagePlace place = m_Pages.Find(cut, width, height);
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
    const Vec2 scale = SettledScale(mesh);
    const bool settled = scale == mesh.shown.wanted;
    if (settled && end - first == 4 && m_Upright && IsRectangle(v) && shown == Vec2{1, 1}) {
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
