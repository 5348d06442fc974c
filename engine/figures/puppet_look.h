// The gaze of a puppet.
#pragma once

#include "engine/anim/animated.h"
#include "engine/scene/node.h"

namespace eng {

// Any component can be looked at.
class LookTarget {
public:
    virtual ~LookTarget() = default;
    virtual Vec3 GetPosition() = 0;  // in the world
    virtual bool IsActive() = 0;     // else the gaze goes back to the front
};

// The place of its node.
class LookPoint final : public Component, public LookTarget {
public:
    Vec3 GetPosition() override { return node->Position(); }
    bool IsActive() override { return ActiveAndEnabled(); }
};

enum class LookAxis { X, Y, Z };

// On the node of a parameter: how it follows the gaze.
class LookParameter final : public Component {
public:
    LookAxis axis = LookAxis::X;
    float factor = 1;  // its value when the gaze is all on one side
};

// On the node of the puppet. A target one unit away from the centre is all on one side.
class LookController final : public Component, public Animated {
public:
    Ref<Node> center;  // the puppet's own place unless set
    Ref<LookTarget> target;

    void OnEnable() override { JoinAnimation(this); }
    void Animate(float seconds) override;

private:
    Vec3 m_Gaze;
};

}  // namespace eng
