// What tweens and clips move: up to four numbers that stand for a place, a size, a colour or a rotation.
#pragma once

#include <array>

#include "engine/base/math.h"

namespace eng {

struct AnimatedValue : std::array<float, 4> {
    constexpr AnimatedValue() : array{} {}
    constexpr AnimatedValue(float x, float y = 0, float z = 0, float w = 0) : array{x, y, z, w} {}
    constexpr AnimatedValue(Vec2 v) : AnimatedValue(v.x, v.y) {}
    constexpr AnimatedValue(const Vec3& v) : AnimatedValue(v.x, v.y, v.z) {}
    constexpr AnimatedValue(const Quat& q) : AnimatedValue(q.x, q.y, q.z, q.w) {}
    constexpr AnimatedValue(const Color& c) : AnimatedValue(c.r, c.g, c.b, c.a) {}

    constexpr operator float() const { return at(0); }
    constexpr operator Vec2() const { return {at(0), at(1)}; }
    constexpr operator Vec3() const { return {at(0), at(1), at(2)}; }
    constexpr operator Quat() const { return {at(0), at(1), at(2), at(3)}; }
    constexpr operator Color() const { return {at(0), at(1), at(2), at(3)}; }
};

constexpr AnimatedValue Lerp(const AnimatedValue& a, const AnimatedValue& b, float t) {
    return {Lerp(a[0], b[0], t), Lerp(a[1], b[1], t), Lerp(a[2], b[2], t), Lerp(a[3], b[3], t)};
}

}  // namespace eng
