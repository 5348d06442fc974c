// The nine places in a rectangle, as templates name them.
#pragma once

#include "engine/scene/field_type.h"

namespace eng {

enum class Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// 0 to 1 from the lower left corner.
constexpr Vec2 PlaceOf(Align align) {
    const int column = static_cast<int>(align) % 3;
    const int row = static_cast<int>(align) / 3;
    return {static_cast<float>(column) / 2, 1 - static_cast<float>(row) / 2};
}

}  // namespace eng

ENG_ENUM(eng::Align, "tl", "t", "tr", "l", "c", "r", "bl", "b", "br")
