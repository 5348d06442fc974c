// Pictures on a canvas.
#pragma once

#include "engine/gfx/sprite.h"
#include "engine/ui/graphic.h"

namespace eng {

enum class FillAxis { None, X, Y };

// Without a sprite it is a plain rectangle in its colour.
class Image : public Graphic {
public:
    const std::shared_ptr<Sprite>& GetSprite() const { return m_Sprite; }
    void SetSprite(std::shared_ptr<Sprite> sprite);

    // Shown instead of the sprite while there is one.
    void SetOverrideSprite(std::shared_ptr<Sprite> sprite);
    const std::shared_ptr<Sprite>& ShownSprite() const { return m_Override ? m_Override : m_Sprite; }

    // A sprite with borders is sliced: its corners keep their size. A border of 0 or more replaces the sprite's own,
    // the same on all sides; 0 stretches the whole picture.
    void SetSlice(float border);

    // With an axis only a part of the picture is shown, from the left or from below.
    float FillAmount() const { return m_FillAmount; }
    void SetFillAmount(float amount);  // kept within 0 to 1

    Vec2 NaturalSize() const override;
    float PreferredWidth() const override;
    float PreferredHeight() const override;

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    template <class T>
    friend struct ClassMembers;

    Border ShownBorder() const;

    std::shared_ptr<Sprite> m_Sprite;
    std::shared_ptr<Sprite> m_Override;
    float m_Slice = -1;
    FillAxis m_FillAxis = FillAxis::None;
    float m_FillAmount = 1;
};

// Any texture, those that cameras draw into included; without one a plain rectangle in its colour.
class RawImage : public Graphic {
public:
    const std::shared_ptr<Texture>& GetTexture() const { return m_Texture; }
    void SetTexture(std::shared_ptr<Texture> texture);

    Vec2 NaturalSize() const override;

protected:
    void BuildMesh(Mesh& mesh) override;

private:
    template <class T>
    friend struct ClassMembers;

    std::shared_ptr<Texture> m_Texture;
};

}  // namespace eng
