/*
 * Turns the text of a puppet file into pictures and adds them to a mesh as quads. A picture comes
 * from a named sprite or from a plain shape drawn as SVG. When it is built, its visible part is
 * measured once and kept as fractions of the sprite, and from then on both the corners and the
 * texture coordinates are derived from these fractions.
 */
#include "engine/figures/figure_picture.h"

#include "engine/assets/field_text.h"
#include "engine/base/log.h"
#include "engine/gfx/known_picture.h"
#include "engine/gfx/svg.h"

namespace eng {
namespace {

// From the corner of the area.
PixelRect VisibleTexels(const Texture& texture, const PixelRect& area) {
    const int width = texture.Width();
    // A picture made of shapes may know its bounds, which spares the walk over the pixels. That
    // holds only when the area is the whole texture, as the bounds are those of the entire
    // picture.
    const auto* shapes = dynamic_cast<const KnownPicture*>(texture.Source().get());
    if (shapes && area == PixelRect{0, 0, width, texture.Height()}) {
        if (const auto bounds = shapes->Bounds(area.width, area.height)) return *bounds;
    }
    const std::span<const Rgba> pixels = texture.Pixels();
    // Starts inside out, so that the first visible texel sets all four sides. If there is none, a
    // 10x10 area gives {10, 10, -10, -10}, which the caller must test before it adds the margin.
    int left = area.width, right = 0, top = area.height, bottom = 0;
    for (int y = 0; y < area.height; ++y) {
        const Rgba* line = &pixels[static_cast<size_t>((area.y + y) * width + area.x)];
        for (int x = 0; x < area.width; ++x) {
            if (line[x].a == 0) continue;
            left = std::min(left, x);
            // The right and bottom ends are exclusive, so one visible texel gives a width of 1 and
            // not 0.
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = y + 1;
        }
    }
    return {left, top, right - left, bottom - top};
}

// A texel around it stays, for smooth edges.
Rect VisiblePart(const Sprite& sprite) {
    const PixelRect area{static_cast<int>(sprite.area.x), static_cast<int>(sprite.area.y),
                         static_cast<int>(sprite.area.width), static_cast<int>(sprite.area.height)};
    const PixelRect seen = VisibleTexels(*sprite.texture, area);
    if (seen.Empty()) return {};
    // For texels 10 to 39 of an area 100 wide, the part runs from 9/100 to 41/100. Clamping keeps
    // the margin within the sprite when the picture reaches its edge.
    const auto part = [](int texels, int of) { return Clamp01(static_cast<float>(texels) / static_cast<float>(of)); };
    const Vec2 from{part(seen.x - 1, area.width), part(seen.y - 1, area.height)};
    const Vec2 to{part(seen.x + seen.width + 1, area.width), part(seen.y + seen.height + 1, area.height)};
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

std::shared_ptr<Sprite> FindSprite(const TextValue& name) {
    std::shared_ptr<Sprite> sprite;
    std::vector<std::string> missing;
    ReadField(FieldTypeOf<std::shared_ptr<Sprite>>(), &sprite, name, missing);
    if (!missing.empty()) {
        const std::string text = Format("{}: there is no sprite {}", name.where.ToString(), missing[0]);
        LogOnce(LogLevel::Error, text, text);
    }
    return sprite;
}

std::shared_ptr<Sprite> DrawShape(std::span<const TextPart> parts, size_t& used) {
    const TextSize size = parts[0].value.AsSize();
    if (!size.width || !size.height) parts[0].Fail("a size such as 60x90");
    std::string color = "#FFFFFF";
    float round = 0;
    // Starts behind the size and stops at the first part that is neither a colour nor `round`,
    // which is left to the caller. `body=60x90 #FF4060 round=12` ends with `used` at 3. If a
    // colour is repeated, the last one counts.
    for (; used < parts.size() && (parts[used].IsColor() || parts[used].key == "round"); ++used) {
        if (parts[used].IsColor()) {
            color = parts[used].value.text;
        } else {
            round = parts[used].value.AsNumber();
        }
    }
    return Sprite::Whole(
        ReadSvg(Format("<svg width='{0}' height='{1}'><rect width='{0}' height='{1}' rx='{2}' "
                       "fill='{3}'/></svg>",
                       *size.width, *size.height, round, color)));
}

}  // namespace

// Needs a sprite with a texture. m_Visible is measured from m_Sprite, not from the moved argument,
// and so must stay declared after it.
FigurePicture::FigurePicture(std::shared_ptr<Sprite> sprite)
    : m_Sprite(std::move(sprite)), m_Visible(VisiblePart(*m_Sprite)) {}

std::array<Vec2, 4> FigurePicture::Corners(const FigurePlace& place) const {
    const Vec2 size = m_Sprite->size;
    // v runs downwards but y upwards, hence the opposite signs: the upper left corner of a 60x90
    // sprite is (-30, 45).
    const auto corner = [&](float u, float v) { return place * Vec2{(u - 0.5f) * size.x, (0.5f - v) * size.y}; };
    return {corner(m_Visible.x, m_Visible.y), corner(m_Visible.Right(), m_Visible.y),
            corner(m_Visible.Right(), m_Visible.Top()), corner(m_Visible.x, m_Visible.Top())};
}

void FigurePicture::AddTo(Mesh& mesh, const FigurePlace& place, Rgba color, float unitsPerTexel, float zoom) const {
    if (m_Visible.Empty()) return;
    // The zoom goes only into this size. The corners leave it out, because the place already
    // enlarges them.
    mesh.Use(m_Sprite, m_Sprite->size * (unitsPerTexel * zoom));
    const auto corners = Corners(place);
    mesh.vertices.push_back({corners[0] * unitsPerTexel, {m_Visible.x, m_Visible.y}, color});
    mesh.vertices.push_back({corners[1] * unitsPerTexel, {m_Visible.Right(), m_Visible.y}, color});
    mesh.vertices.push_back({corners[2] * unitsPerTexel, {m_Visible.Right(), m_Visible.Top()}, color});
    mesh.vertices.push_back({corners[3] * unitsPerTexel, {m_Visible.x, m_Visible.Top()}, color});
}

FigurePictureRef ReadFigurePicture(std::span<const TextPart> parts, size_t& used) {
    used = 1;
    auto sprite = parts[0].value.IsSize() ? DrawShape(parts, used) : FindSprite(parts[0].value);
    return sprite ? std::make_shared<const FigurePicture>(std::move(sprite)) : nullptr;
}

}  // namespace eng
