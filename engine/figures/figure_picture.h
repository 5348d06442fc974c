// Pictures in the files of figures: `body=60x90 #FF4060 round=12` or `head=roles_Atlas/singer_head`.
#pragma once

#include <memory>
#include <span>

#include "engine/base/text_file.h"
#include "engine/gfx/sprite.h"

namespace eng {

// The first part names the sprite or gives the size of a plain shape, whose colour and corners follow. `used` tells how
// many parts belong to it. None when no atlas has such a sprite, which is logged once.
std::shared_ptr<Sprite> ReadFigurePicture(std::span<const TextPart> parts, size_t& used);

}  // namespace eng
