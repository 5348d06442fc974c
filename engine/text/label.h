// Texts in pictures that are made of shapes: the rank on a badge, the name on a stand-in.
#pragma once

#include <span>
#include <string_view>

#include "engine/gfx/texture.h"

namespace eng {

// Draws a short text into the middle of pixels that lie row by row from the top; smaller when it doesn't fit. From any
// thread.
void DrawLabel(std::string_view text, float size, Rgba color, std::span<Rgba> pixels, int width);

}  // namespace eng
