// The base of components that move by themselves: animators, timelines, figures. They are served in the animation step
// of every frame while they are active and enabled.
#pragma once

#include "engine/scene/node.h"

namespace eng {

class Animated : public Component {
public:
    void OnEnable() override;

    // Game time since the last frame.
    virtual void Animate(float seconds) = 0;
};

}  // namespace eng
