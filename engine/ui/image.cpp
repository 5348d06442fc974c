/*
 * Draws a sprite or a texture as one quad over the node's rectangle, tinted with the graphic's
 * colour. Setters store the value and mark the mesh, and also the size where natural or preferred
 * size can follow from it. BuildMesh and the size methods then work from the stored fields alone,
 * so a new field that affects them needs the same marks in its setter.
 */
#include "engine/ui/image.h"

ENG_ENUM(eng::FillAxis, "none", "x", "y")
ENG_CLASS(eng::Image, eng::Graphic, FIELD_AS(sprite, m_Sprite), FIELD_AS(overrideSprite, m_Override),
          FIELD_AS(slice, m_Slice), FIELD_AS(fillAxis, m_FillAxis), FIELD_AS(fillAmount, m_FillAmount))
ENG_CLASS(eng::RawImage, eng::Graphic, FIELD_AS(texture, m_Texture))

namespace eng {
void Image::SetSprite(std::shared_ptr<Sprite> sprite) {
    if (sprite == m_Sprite) return;
    m_Sprite = std::move(sprite);
    MarkMesh();
    MarkSize();
}

void Image::SetOverrideSprite(std::shared_ptr<Sprite> sprite) {
    if (sprite == m_Override) return;
    m_Override = std::move(sprite);
    MarkMesh();
    MarkSize();
}

void Image::SetSlice(float border) {
    m_Slice = border;
    MarkMesh();
    MarkSize();
}

// Clamping comes before the comparison, so 1.5 on a full picture counts as no change. The size
// isn't marked because no size method reads the fill.
void Image::SetFillAmount(float amount) {
    amount = Clamp01(amount);
    if (amount == m_FillAmount) return;
    m_FillAmount = amount;
    MarkMesh();
}

Border Image::ShownBorder() const {
    if (m_Slice >= 0) return {m_Slice, m_Slice, m_Slice, m_Slice};
    // The plain pointer is good here: ShownSprite returns a reference to a member, which keeps
    // hold of the sprite.
    const Sprite* sprite = ShownSprite().get();
    return sprite ? sprite->border : Border();
}

Vec2 Image::NaturalSize() const {
    const Sprite* sprite = ShownSprite().get();
    return sprite ? sprite->size : Vec2{};
}

// A sliced picture can be as small as its borders.
float Image::PreferredWidth() const {
    const Border border = ShownBorder();
    return border.Any() ? border.left + border.right : Graphic::PreferredWidth();
}

float Image::PreferredHeight() const {
    const Border border = ShownBorder();
    return border.Any() ? border.top + border.bottom : Graphic::PreferredHeight();
}

void Image::BuildMesh(Mesh& mesh) {
    Rect area = node->LocalRect();
    // The mesh gets the full size before the fill cuts the area, so the borders are worked out for
    // the whole picture.
    mesh.Use(ShownSprite(), area.Size(), ShownBorder());
    const float amount = Clamp01(m_FillAmount);
    // With axis Y, amount 0.25 and a height of 80, the quad is the lowest 20 units and takes the
    // texture from 0.75 on, 0.25 high. At amount 0 the area is empty and no quad is added.
    const Vec2 part{m_FillAxis == FillAxis::X ? amount : 1, m_FillAxis == FillAxis::Y ? amount : 1};
    area.width *= part.x;
    area.height *= part.y;
    if (!area.Empty()) mesh.AddQuad(area, {0, 1 - part.y, part.x, part.y}, Rgba::From(GetColor()));
}

void RawImage::SetTexture(std::shared_ptr<Texture> texture) {
    if (texture == m_Texture) return;
    m_Texture = std::move(texture);
    MarkMesh();
    MarkSize();
}

Vec2 RawImage::NaturalSize() const {
    if (!m_Texture) return {};
    return {static_cast<float>(m_Texture->Width()), static_cast<float>(m_Texture->Height())};
}

void RawImage::BuildMesh(Mesh& mesh) {
    mesh.Use(m_Texture);
    mesh.AddQuad(node->LocalRect(), {0, 0, 1, 1}, Rgba::From(GetColor()));
}

}  // namespace eng
