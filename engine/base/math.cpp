/*
 * The arithmetic behind vectors, rectangles, colours, rotations and transforms. Angles come in and
 * go out in degrees. In a product of rotations the right one acts first, an order on which
 * FromEuler and ToEuler both depend, and turning a vector or reading angles takes a quaternion of
 * length 1 for granted.
 */
#include "engine/base/math.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace eng {

float Vec2::Length() const {
    return std::hypot(x, y);
}

float Vec3::Length() const {
    return std::hypot(x, y, z);
}

Vec2 Vec2::Normalized() const {
    const float length = Length();
    // A vector of length 0 stays zero instead of turning into NaN.
    return length > 0 ? *this / length : Vec2{};
}

Vec3 Vec3::Normalized() const {
    const float length = Length();
    return length > 0 ? *this / length : Vec3{};
}

Rect Rect::Intersect(const Rect& other) const {
    const float left = std::max(x, other.x), bottom = std::max(y, other.y);
    // Rectangles that don't meet give a size of 0, not a negative one: spans 0 to 10 and 20 to 30
    // start at 20 with width max(0, 10 - 20) = 0.
    return {left, bottom, std::max(0.f, std::min(Right(), other.Right()) - left),
            std::max(0.f, std::min(Top(), other.Top()) - bottom)};
}

std::optional<Color> Color::Parse(std::string_view text) {
    if (!text.starts_with('#')) return {};
    text.remove_prefix(1);
    uint32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    // All characters have to be hexadecimal digits. How many there were can't be told from the
    // value, so the length of the text picks the layout below.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    const auto part = [value](int shift) { return static_cast<uint8_t>(value >> shift); };
    // Times 17 doubles a hexadecimal digit: in "#f80" the f becomes 255 and the 8 becomes 136, as
    // in "#ff8800".
    const auto digit = [value](int shift) { return static_cast<uint8_t>((value >> shift & 15) * 17); };
    switch (text.size()) {
        case 3:
            return FromBytes(digit(8), digit(4), digit(0));
        case 6:
            return FromBytes(part(16), part(8), part(0));
        case 8:
            return FromBytes(part(24), part(16), part(8), part(0));
        default:
            return {};
    }
}

Quat Quat::AxisAngle(const Vec3& axis, float degrees) {
    const float half = Radians(degrees) / 2;
    const Vec3 v = axis.Normalized() * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quat Quat::FromEuler(const Vec3& degrees) {
    // Turns about z first, then x, then y. ToEuler takes rotations apart in the same order, so a
    // change here needs one there.
    return AxisAngle({0, 1, 0}, degrees.y) * AxisAngle({1, 0, 0}, degrees.x) * AxisAngle({0, 0, 1}, degrees.z);
}

Vec3 Quat::ToEuler() const {
    const float sinX = 2 * (w * x - y * z);
    // Looking straight up or down, z and y turn about the same line: all of it is told as y.
    if (std::abs(sinX) > 0.99999f) return {std::copysign(90.f, sinX), Degrees(2 * std::atan2(y, w)), 0};
    return {Degrees(std::asin(sinX)), Degrees(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            Degrees(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

Quat operator*(const Quat& a, const Quat& b) {
    return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
            a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vec3 operator*(const Quat& q, const Vec3& v) {
    const Vec3 axis{q.x, q.y, q.z};
    // A shorter way to q * v * inverse(q), with two cross products in place of two quaternion
    // products. It holds only for length 1.
    const Vec3 turned = 2 * Cross(axis, v);
    return v + turned * q.w + Cross(axis, turned);
}

Quat Slerp(const Quat& a, const Quat& b, float t) {
    const float dot = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // A quaternion and its negative are the same rotation, so the absolute value measures the
    // shorter way, and b is negated below when dot is negative. The min guards acos against
    // rounding above 1.
    const float angle = std::acos(std::min(1.f, std::abs(dot)));
    float fromA = 1 - t, fromB = t;
    // For nearly equal rotations the sines would come close to 0 / 0, so the plain weights stay.
    // Otherwise, halfway between rotations 90 degrees apart, the angle is 45 degrees and both
    // weights are 0.383 / 0.707, about 0.541.
    if (angle > 0.001f) {
        fromA = std::sin(fromA * angle) / std::sin(angle);
        fromB = std::sin(fromB * angle) / std::sin(angle);
    }
    if (dot < 0) fromB = -fromB;
    return {a.x * fromA + b.x * fromB, a.y * fromA + b.y * fromB, a.z * fromA + b.z * fromB, a.w * fromA + b.w * fromB};
}

Affine Affine::Trs(const Vec3& position, const Quat& rotation, const Vec3& scale) {
    // A point is scaled first, then turned, then moved, since each axis is a scaled unit vector
    // after its rotation.
    return {rotation * Vec3{scale.x, 0, 0}, rotation * Vec3{0, scale.y, 0}, rotation * Vec3{0, 0, scale.z}, position};
}

std::optional<Affine> Affine::Inverse() const {
    // Measured with axes of length 1, so that tiny scales can be inverted and rounding doesn't hide a lost axis.
    const float lengthX = x.Length(), lengthY = y.Length(), lengthZ = z.Length();
    const Vec3 unitX = x.Normalized(), unitY = y.Normalized(), unitZ = z.Normalized();
    const Vec3 yz = Cross(unitY, unitZ), zx = Cross(unitZ, unitX), xy = Cross(unitX, unitY);
    const float volume = Dot(unitX, yz);
    // Written as a negated comparison so that a NaN volume is refused together with axes that lie
    // in one plane.
    if (!(std::abs(volume) > 1e-6f)) return {};
    // Each row is at right angles to the two other axes. Dividing by the length undoes the scale:
    // an x axis of length 2 gives a row of length 1/2 when the axes are perpendicular.
    const Vec3 rowX = yz / (volume * lengthX), rowY = zx / (volume * lengthY), rowZ = xy / (volume * lengthZ);
    const Vec3 back{-Dot(rowX, origin), -Dot(rowY, origin), -Dot(rowZ, origin)};
    // An infinity or NaN in any part makes the sum non-finite, so one test covers all three.
    if (!std::isfinite(back.x + back.y + back.z)) return {};
    // The rows are laid out as columns here, because an Affine stores its axes.
    return Affine{{rowX.x, rowY.x, rowZ.x}, {rowX.y, rowY.y, rowZ.y}, {rowX.z, rowY.z, rowZ.z}, back};
}

}  // namespace eng
