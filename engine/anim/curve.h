// A value over time, as clips and figures give it: `0:0 0.4:1 ease=quadOut`.
#pragma once

#include <span>
#include <vector>

#include "engine/anim/animated_value.h"
#include "engine/base/ease.h"
#include "engine/base/text_file.h"

namespace eng {

class Curve {
public:
    struct Key {
        float time;
        AnimatedValue value;
    };
    std::vector<Key> keys;     // at least one, by time
    Ease ease = Ease::Linear;  // between two keys
    bool steps = false;        // each value holds until the next key

    // The first and the last value go on beyond their ends.
    AnimatedValue At(float time) const;
};

// A single number counts for all four, so that `scale 0:1 1:2` grows to all sides.
AnimatedValue ReadAnimatedValue(const TextValue& value);

// From the frames, `ease=` and `step` of a line. With `words`, values that are no numbers are kept there, and the curve
// counts them.
Curve ReadCurve(std::span<const TextPart> parts, std::vector<TextValue>* words = nullptr);

}  // namespace eng
