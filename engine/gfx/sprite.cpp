/*
 * Makes sprites out of whole textures and looks up the sprites of an atlas by name: first the
 * listed ones, then those made earlier, then the first pattern that fits, whose result is kept for
 * the next search.
 */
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

bool Atlas::PartsInUse() const {
    // The atlas holds one reference itself, so a second one means that the sprite is held
    // elsewhere.
    const auto isUsed = [](const std::shared_ptr<Sprite>& sprite) { return sprite.use_count() > 1; };
    return std::any_of(sprites.begin(), sprites.end(), isUsed) ||
           std::any_of(m_Made.begin(), m_Made.end(), [&](const auto& made) { return isUsed(made.second); });
}

std::shared_ptr<Sprite> Atlas::Find(std::string_view wanted) const {
    for (const auto& sprite : sprites) {
        if (sprite->name == wanted) return sprite;
    }
    if (const auto made = m_Made.find(wanted); made != m_Made.end()) return made->second;
    for (const Pattern& pattern : patterns) {
        // The length test keeps both ends from sharing letters: ab*ba must not match aba.
        if (wanted.size() < pattern.before.size() + pattern.after.size() || !wanted.starts_with(pattern.before) ||
            !wanted.ends_with(pattern.after))
            continue;
        const std::string spriteName(wanted);
        return m_Made[spriteName] = pattern.make(spriteName);
    }
    return nullptr;
}

}  // namespace eng
