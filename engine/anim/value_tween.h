// Tweens of one value: along a straight line, a path, or out and back. For the engine's own use.
#pragma once

#include "engine/anim/animated_value.h"
#include "engine/anim/tween_body.h"
#include "engine/base/ref.h"

namespace eng {

// How a value of an object is read and written.
struct TweenChannel {
    AnimatedValue (*read)(const Object* object);
    void (*write)(Object* object, const AnimatedValue& value);
    bool isRotation = false;
};

// Which of the numbers a tween moves; the others stay free.
enum TweenAxes { kX = 1, kY = 2, kZ = 4, kW = 8, kAllAxes = 15 };

class ValueTween : public TweenBody {
public:
    ValueTween(const TweenChannel& channel, Object* target, ObjectId node, AnimatedValue to, float seconds);

    bool isOffset = false;  // the end value counts from the start value
    int axes = kAllAxes;

    float Length() const override { return m_Seconds; }
    void Show(float time) override;
    void StartBackwards() override;
    bool Gone() const override { return TweenBody::Gone() || !m_Target; }
    bool IsOn(ObjectId node) const override { return m_Node == node; }

protected:
    virtual void Begin() {}  // the start value is known
    virtual AnimatedValue At(float progress) const;

    AnimatedValue m_From{};
    AnimatedValue m_To;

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
    AnimatedValue At(float progress) const override;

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
    AnimatedValue At(float progress) const override;

    std::vector<Vec3> m_Turns;
};

// A number without a target.
class FloatTween final : public TweenBody {
public:
    FloatTween(float from, float to, float seconds, Callback<float> update);

    float Length() const override { return m_Seconds; }
    void Show(float time) override;
    void StartBackwards() override;
    bool IsOn(ObjectId node) const override;

private:
    float m_From, m_To, m_Seconds;
    Callback<float> m_Update;
};

}  // namespace eng
