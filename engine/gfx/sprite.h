// A part of a texture, and the collections that name them.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/gfx/texture.h"

namespace eng {

// The parts of a picture at its sides that keep their size when it is sliced, in units.
struct Border {
    float left = 0, top = 0, right = 0, bottom = 0;

    constexpr bool Any() const { return left > 0 || top > 0 || right > 0 || bottom > 0; }
    friend constexpr bool operator==(const Border&, const Border&) = default;
};

// Meshes show it with Mesh::Use, which keeps it sharp at any size.
class Sprite final : public Asset {
public:
    // The whole texture.
    static std::shared_ptr<Sprite> Whole(std::shared_ptr<Texture> texture, Vec2 pivot = {0.5f, 0.5f});

    std::shared_ptr<Texture> texture;
    Rect area;  // in texels from the upper left corner, y downwards
    Vec2 size;  // natural size in units
    Border border;
    Vec2 pivot{0.5f, 0.5f};
};

constexpr float kTexelsPerUnit = 100;  // on a stage

class Atlas final : public Asset {
public:
    std::shared_ptr<Sprite> Find(std::string_view name) const;  // the first exact match, or none

    std::shared_ptr<Texture> texture;  // carries the name of the atlas
    std::vector<std::shared_ptr<Sprite>> sprites;

    // Serves all names of a form, such as Item_*, that no sprite has.
    struct Pattern {
        std::string before, after;
        std::function<std::shared_ptr<Sprite>(const std::string& name)> make;
    };
    std::vector<Pattern> patterns;

    bool PartsInUse() const override;

private:
    mutable std::map<std::string, std::shared_ptr<Sprite>, std::less<>> m_Made;
};

}  // namespace eng
