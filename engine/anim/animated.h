// Components that move by themselves: animators, timelines, figures. They are served in the animation step of every
// frame while they are active and enabled.
#pragma once

namespace eng {

class Component;

class Animated {
public:
    virtual ~Animated() = default;

    // Game time since the last frame.
    virtual void Animate(float seconds) = 0;

protected:
    void JoinAnimation(Component* self);  // in OnEnable
};

}  // namespace eng
