// What stands in the values of a tag.
#pragma once

#include <string_view>
#include <vector>

#include "engine/gfx/svg/shape.h"
#include "engine/gfx/svg/tag.h"

namespace eng::svg {

std::vector<float> Numbers(std::string_view text);

// Plain, or a part of `whole` when written in per cent.
float Length(std::string_view text, float whole, float otherwise);

Matrix ReadTransform(std::string_view text);
Color ReadColor(std::string_view text);

// Of a path, a rectangle and the like; none for any other tag. The box is that of the whole picture, for lengths in per
// cent.
Outline ReadOutline(const Tag& tag, Vec2 box);

}  // namespace eng::svg
