// Pictures made of shapes.
#pragma once

#include <memory>
#include <string_view>

namespace eng {

class Texture;

constexpr int kLongestSide = 4096;  // of any picture that is read, in pixels

bool LooksLikeSvg(std::string_view bytes);

// None when it can't be read. It stays sharp at any size.
std::shared_ptr<Texture> ReadSvg(std::string_view text);

}  // namespace eng
