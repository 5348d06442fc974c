// The curves along which tweens and clips move.
#pragma once

#include <optional>
#include <string_view>

namespace eng {

enum class Ease {
    Linear,
    SineIn,
    SineOut,
    SineInOut,
    QuadIn,
    QuadOut,
    QuadInOut,
    CubicIn,
    CubicOut,
    CubicInOut,
    QuintIn,
    QuintOut,
    QuintInOut,
    ExpoIn,
    ExpoOut,
    ExpoInOut,
    CircIn,
    CircOut,
    CircInOut,
    BackIn,
    BackOut,
    BackInOut,
    BounceIn,
    BounceOut,
    BounceInOut
};

// From 0 at 0 to 1 at 1; "back" goes beyond both in between.
float Apply(Ease ease, float t);

std::optional<Ease> EaseByName(std::string_view name);  // "linear", "quadOut", "sineInOut"

}  // namespace eng
