// Pictures of figures. Parts of a body have wide margins, since their joint is in the middle: only what can be seen is
// drawn.
#pragma once

#include <array>
#include <memory>
#include <span>

#include "engine/base/text_file.h"
#include "engine/gfx/mesh.h"

namespace eng {

// Where a picture lies: its middle, and the ways of one texel to the right and upwards.
struct FigurePlace {
    Vec2 middle, right{1, 0}, up{0, 1};

    constexpr Vec2 operator*(Vec2 point) const { return middle + right * point.x + up * point.y; }
    // `inner` first.
    constexpr FigurePlace operator*(const FigurePlace& inner) const {
        return {*this * inner.middle, right * inner.right.x + up * inner.right.y, right * inner.up.x + up * inner.up.y};
    }
};

class FigurePicture {
public:
    explicit FigurePicture(std::shared_ptr<Sprite> sprite);

    const std::shared_ptr<Sprite>& GetSprite() const { return m_Sprite; }

    // The middle of what can be seen, in texels from that of the picture.
    Vec2 VisibleMiddle() const {
        return {(m_Visible.Center().x - 0.5f) * m_Sprite->size.x, (0.5f - m_Visible.Center().y) * m_Sprite->size.y};
    }

    // Of what can be seen: top left, top right, bottom right, bottom left.
    std::array<Vec2, 4> Corners(const FigurePlace& place) const;
    // The zoom is how much the place enlarges it at rest: shapes are drawn that much finer.
    void AddTo(Mesh& mesh, const FigurePlace& place, Rgba color, float unitsPerTexel, float zoom = 1) const;

private:
    std::shared_ptr<Sprite> m_Sprite;
    Rect m_Visible;  // in parts of the sprite, from the upper left corner, y downwards
};

using FigurePictureRef = std::shared_ptr<const FigurePicture>;

// From the parts of a line, the first of which names the sprite, `body=roles_Atlas/singer_body`, or gives the size of a
// plain shape, whose colour and corners follow: `body=60x90 #FF4060 round=12`. `used` tells how many parts belong to
// it. None when no atlas has such a sprite, which is logged once.
FigurePictureRef ReadFigurePicture(std::span<const TextPart> parts, size_t& used);

}  // namespace eng
