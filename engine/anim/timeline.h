// Plays the first clip of a set once, from beginning to end: a scene with its pictures, captions and sounds.
#pragma once

#include "engine/anim/animated.h"
#include "engine/anim/clip_run.h"
#include "engine/scene/node.h"

namespace eng {

class Timeline final : public Component, public Animated {
public:
    std::shared_ptr<ClipSet> clips;
    Event<> onStopped;  // at the end, after Stop, and when the node is switched off

    void Play();  // from the beginning
    void Pause() { m_Run.paused = true; }
    void Resume() { m_Run.paused = false; }
    void Stop();

    bool Playing() const { return m_Run.Playing() && !m_Run.paused; }

    void OnEnable() override { JoinAnimation(this); }
    void OnDisable() override { Stop(); }
    void Animate(float seconds) override;

private:
    ClipRun m_Run;
};

}  // namespace eng
