// Plays a state of the animator on its node, and tells how far it is.
#pragma once

#include "engine/anim/animator.h"
#include "engine/loop/routine.h"

class AnimatorPlay final : public eng::Component {
public:
    // The second call comes in every frame with the part that has played, and its last value may be above 1. A state
    // that is over at once has only the first, at its end. The animator is switched off then.
    void Play(const std::string& animName, const eng::Callback<>& actionCallback = {},
              const eng::Callback<float>& actionAtNormalizedTimeCallback = {});

    void OnEnable() override;

private:
    eng::Routine Follow(std::string animName, eng::Callback<> atEnd, eng::Callback<float> atTime);

    eng::RoutineHandle m_Following;
    eng::Callback<> m_Follow;  // waits for the node to be active
};
