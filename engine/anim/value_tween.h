// Tweens of one value: along a straight line, a path, or out and back. For the engine's own use.
#pragma once

#include <array>

#include "engine/anim/tween_body.h"
#include "engine/base/ref.h"

namespace eng {

// Up to four numbers: a place, a colour, a rotation.
struct TweenValue : std::array<float, 4> {
    constexpr TweenValue() : array{} {}
    constexpr TweenValue(float x, float y = 0, float z = 0, float w = 0) : array{x, y, z, w} {}
    constexpr TweenValue(Vec2 v) : TweenValue(v.x, v.y) {}
    constexpr TweenValue(const Vec3& v) : TweenValue(v.x, v.y, v.z) {}
    constexpr TweenValue(const Quat& q) : TweenValue(q.x, q.y, q.z, q.w) {}
    constexpr TweenValue(const Color& c) : TweenValue(c.r, c.g, c.b, c.a) {}

    constexpr operator float() const { return at(0); }
    constexpr operator Vec2() const { return {at(0), at(1)}; }
    constexpr operator Vec3() const { return {at(0), at(1), at(2)}; }
    constexpr operator Quat() const { return {at(0), at(1), at(2), at(3)}; }
    constexpr operator Color() const { return {at(0), at(1), at(2), at(3)}; }
};

// How a value of an object is read and written.
struct TweenChannel {
    TweenValue (*read)(const Object* object);
    void (*write)(Object* object, const TweenValue& value);
    bool isRotation = false;
};

// Which of the numbers a tween moves; the others stay free.
enum TweenAxes { kX = 1, kY = 2, kZ = 4, kW = 8, kAllAxes = 15 };

class ValueTween : public TweenBody {
public:
    ValueTween(const TweenChannel& channel, Object* target, ObjectId node, TweenValue to, float seconds);

    bool isOffset = false;  // the end value counts from the start value
    int axes = kAllAxes;

    float Length() const override { return m_Seconds; }
    void Show(float time) override;
    void StartBackwards() override;
    bool Gone() const override { return TweenBody::Gone() || !m_Target; }
    bool IsOn(ObjectId node) const override { return m_Node == node; }

protected:
    virtual void Begin() {}  // the start value is known
    virtual TweenValue At(float progress) const;

    TweenValue m_From{};
    TweenValue m_To;

private:
    const TweenChannel& m_Channel;
    Ref<Object> m_Target;
    ObjectId m_Node;
    float m_Seconds;
    bool m_Begun = false;
    bool m_Backwards = false;
};

// Along a smooth line through points of the world, at an even speed.
class PathTween final : public ValueTween {
public:
    PathTween(const TweenChannel& channel, Node* node, std::vector<Vec3> points, float seconds);

private:
    void Begin() override;
    TweenValue At(float progress) const override;

    struct Mark {
        Vec3 place;
        float way;  // from the start
    };
    std::vector<Vec3> m_Points;
    std::vector<Mark> m_Line;
};

// Away from the rest pose and back, as often as there are turning points.
class SwingTween final : public ValueTween {
public:
    SwingTween(const TweenChannel& channel, Node* node, std::vector<Vec3> turns, float seconds);

private:
    TweenValue At(float progress) const override;

    std::vector<Vec3> m_Turns;
};

// A number without a target.
class FloatTween final : public TweenBody {
public:
    FloatTween(float from, float to, float seconds, Callback<float> update);

    float Length() const override { return m_Seconds; }
    void Show(float time) override;
    void StartBackwards() override;
    bool IsOn(ObjectId) const override { return false; }

private:
    float m_From, m_To, m_Seconds;
    Callback<float> m_Update;
};

}  // namespace eng
