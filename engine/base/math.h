// Vectors, rectangles, colours, rotations and transforms. Angles are degrees, y points upwards.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>

namespace eng {

constexpr float kPi = 3.14159265358979f;

constexpr float Radians(float degrees) {
    return degrees * (kPi / 180);
}
constexpr float Degrees(float radians) {
    return radians * (180 / kPi);
}

// What is not a number counts as 0.
constexpr float Clamp01(float value) {
    return value > 0 ? (value < 1 ? value : 1) : 0;
}

struct Vec2 {
    float x = 0, y = 0;

    float Length() const;
    Vec2 Normalized() const;  // zero stays zero

    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2& operator+=(Vec2 v) { return *this = {x + v.x, y + v.y}; }
    constexpr Vec2& operator-=(Vec2 v) { return *this = {x - v.x, y - v.y}; }
    constexpr Vec2& operator*=(float f) { return *this = {x * f, y * f}; }
    friend constexpr Vec2 operator+(Vec2 a, Vec2 b) { return a += b; }
    friend constexpr Vec2 operator-(Vec2 a, Vec2 b) { return a -= b; }
    friend constexpr Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vec2 operator*(Vec2 a, float f) { return a *= f; }
    friend constexpr Vec2 operator*(float f, Vec2 a) { return a *= f; }
    friend constexpr Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }
    friend constexpr bool operator==(Vec2, Vec2) = default;
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    constexpr Vec3() = default;
    constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr explicit Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vec2 Xy() const { return {x, y}; }
    float Length() const;
    Vec3 Normalized() const;  // zero stays zero

    constexpr Vec3 operator-() const { return {-x, -y, -z}; }
    constexpr Vec3& operator+=(const Vec3& v) { return *this = {x + v.x, y + v.y, z + v.z}; }
    constexpr Vec3& operator-=(const Vec3& v) { return *this = {x - v.x, y - v.y, z - v.z}; }
    constexpr Vec3& operator*=(float f) { return *this = {x * f, y * f, z * f}; }
    friend constexpr Vec3 operator+(Vec3 a, const Vec3& b) { return a += b; }
    friend constexpr Vec3 operator-(Vec3 a, const Vec3& b) { return a -= b; }
    friend constexpr Vec3 operator*(const Vec3& a, const Vec3& b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vec3 operator*(Vec3 a, float f) { return a *= f; }
    friend constexpr Vec3 operator*(float f, Vec3 a) { return a *= f; }
    friend constexpr Vec3 operator/(const Vec3& a, float f) { return {a.x / f, a.y / f, a.z / f}; }
    friend constexpr bool operator==(const Vec3&, const Vec3&) = default;
};

constexpr float Dot(Vec2 a, Vec2 b) {
    return a.x * b.x + a.y * b.y;
}
constexpr float Dot(const Vec3& a, const Vec3& b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vec3 Cross(const Vec3& a, const Vec3& b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// x and y are the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr bool Empty() const { return !(width > 0 && height > 0); }

    // The right and the upper edge belong to the neighbours.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    Rect Intersect(const Rect& other) const;  // empty when they don't meet

    friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

// Parts from 0 to 1, white unless set.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color FromBytes(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) {
        return {r / 255.f, g / 255.f, b / 255.f, a / 255.f};
    }
    static std::optional<Color> Parse(std::string_view text);  // "#RRGGBB", "#RRGGBBAA" or "#RGB"

    friend constexpr Color operator*(const Color& c, const Color& d) {
        return {c.r * d.r, c.g * d.g, c.b * d.b, c.a * d.a};
    }
    friend constexpr bool operator==(const Color&, const Color&) = default;
};

// A rotation.
struct Quat {
    float x = 0, y = 0, z = 0, w = 1;

    static Quat FromEuler(const Vec3& degrees);  // about z, then x, then y
    static Quat AxisAngle(const Vec3& axis, float degrees);

    Vec3 ToEuler() const;  // from -180 to 180 each, x from -90 to 90
    constexpr Quat Inverse() const { return {-x, -y, -z, w}; }

    friend Quat operator*(const Quat& a, const Quat& b);  // b first, then a
    friend Vec3 operator*(const Quat& q, const Vec3& v);
    friend constexpr bool operator==(const Quat&, const Quat&) = default;
};

// The short way from a to b.
Quat Slerp(const Quat& a, const Quat& b, float t);

// A transform: where the three axes and the origin go to.
struct Affine {
    Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

    static Affine Trs(const Vec3& position, const Quat& rotation, const Vec3& scale);

    constexpr Vec3 Direction(const Vec3& v) const { return x * v.x + y * v.y + z * v.z; }
    std::optional<Affine> Inverse() const;  // none when an axis is scaled to 0

    friend constexpr Vec3 operator*(const Affine& a, const Vec3& point) { return a.Direction(point) + a.origin; }
    friend constexpr Affine operator*(const Affine& a, const Affine& b) {  // b first, then a
        return {a.Direction(b.x), a.Direction(b.y), a.Direction(b.z), a * b.origin};
    }
    friend constexpr bool operator==(const Affine&, const Affine&) = default;
};

// Exactly a at 0 and b at 1; goes on beyond both.
constexpr float Lerp(float a, float b, float t) {
    return t == 1 ? b : a + (b - a) * t;
}
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) {
    return {Lerp(a.x, b.x, t), Lerp(a.y, b.y, t)};
}
constexpr Vec3 Lerp(const Vec3& a, const Vec3& b, float t) {
    return {Lerp(a.x, b.x, t), Lerp(a.y, b.y, t), Lerp(a.z, b.z, t)};
}
constexpr Color Lerp(const Color& a, const Color& b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

}  // namespace eng
