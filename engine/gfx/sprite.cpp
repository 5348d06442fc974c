#include "engine/gfx/sprite.h"

namespace eng {

std::shared_ptr<Sprite> Sprite::Whole(std::shared_ptr<Texture> texture, Vec2 pivot) {
    auto sprite = std::make_shared<Sprite>();
    sprite->name = texture->name;
    sprite->size = {static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
    sprite->area = {0, 0, sprite->size.x, sprite->size.y};
    sprite->pivot = pivot;
    sprite->texture = std::move(texture);
    return sprite;
}

std::shared_ptr<Sprite> Atlas::Find(std::string_view wanted) const {
    for (const auto& sprite : sprites) {
        if (sprite->name == wanted) return sprite;
    }
    return nullptr;
}

}  // namespace eng
