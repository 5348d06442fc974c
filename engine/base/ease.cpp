/*
 * Shapes a progress from 0 to 1 by a named curve. Only the "in" half of each family is written
 * out; Apply makes "out" and "inOut" by mirroring it. The order of Ease, of the curve table and of
 * the name list has to stay the same, as both are indexed by the enum's value.
 */
#include "engine/base/ease.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/base/math.h"

namespace eng {

static float Sine(float t) {
    return 1 - std::cos(t * kPi / 2);
}
static float Quad(float t) {
    return t * t;
}
static float Cubic(float t) {
    return t * t * t;
}
static float Quint(float t) {
    return t * t * t * t * t;
}
// At 0 the power would still be 2^-10, about 0.001, so 0 is answered outright.
static float Expo(float t) {
    return t > 0 ? std::exp2(10 * (t - 1)) : 0;
}
static float Circ(float t) {
    return 1 - std::sqrt(1 - t * t);
}

// Dips below 0 before it rises: at 0.5 it is 0.25 * (1.35079 - 1.70158), about -0.088.
static float Back(float t) {
    constexpr float kOvershoot = 1.70158f;  // a tenth of the way
    return t * t * ((kOvershoot + 1) * t - kOvershoot);
}

static float Bounce(float t) {
    // Parabolas of which each is half as long as the one before.
    constexpr float kSteepness = 7.5625f, kLength = 2.75f;
    struct Arc {
        float end, middle, height;
    };
    constexpr Arc kArcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    // Time runs backwards here, since the arcs describe the "out" form. For t = 0.5 the place is
    // 1.375, in the second arc: 1 - (0.015625 + 0.75) = 0.234375.
    const float place = (1 - t) * kLength;
    // The search leaves out the last arc, which is thus the answer when no other fits, even for a
    // place of exactly 2.75.
    const Arc& arc = *std::find_if(kArcs, std::end(kArcs) - 1, [place](const Arc& a) { return place < a.end; });
    const float fromMiddle = (place - arc.middle) / kLength;
    return 1 - (kSteepness * fromMiddle * fromMiddle + arc.height);
}

float Apply(Ease ease, float t) {
    t = Clamp01(t);
    if (ease == Ease::Linear || t == 0 || t == 1) return t;
    constexpr float (*kCurves[])(float) = {Sine, Quad, Cubic, Quint, Expo, Circ, Back, Bounce};
    // Three variants follow each other per family: QuadOut is 5, so index 4 gives curve 1 (Quad)
    // and variant 1 (out).
    const int index = static_cast<int>(ease) - 1;
    const auto curve = kCurves[index / 3];
    switch (index % 3) {
        case 0:
            return curve(t);
        case 1:
            return 1 - curve(1 - t);
        default:
            // Each half is the curve at half size, the second one turned round: Quad at 0.75 gives
            // 1 - 0.25 / 2 = 0.875.
            return t < 0.5f ? curve(2 * t) / 2 : 1 - curve(2 - 2 * t) / 2;
    }
}

std::optional<Ease> EaseByName(std::string_view name) {
    static constexpr std::string_view kNames[] = {
        "linear",     "sineIn",  "sineOut",  "sineInOut",  "quadIn",   "quadOut",   "quadInOut",  "cubicIn", "cubicOut",
        "cubicInOut", "quintIn", "quintOut", "quintInOut", "expoIn",   "expoOut",   "expoInOut",  "circIn",  "circOut",
        "circInOut",  "backIn",  "backOut",  "backInOut",  "bounceIn", "bounceOut", "bounceInOut"};
    const auto found = std::find(std::begin(kNames), std::end(kNames), name);
    if (found == std::end(kNames)) return {};
    return static_cast<Ease>(found - kNames);
}

}  // namespace eng
