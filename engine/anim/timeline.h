// Plays the first clip of a set once, from beginning to end: a scene with its pictures, captions and sounds.
#pragma once

#include "engine/anim/animated.h"
#include "engine/anim/clip_run.h"

namespace eng {

class Timeline final : public Animated {
public:
    std::shared_ptr<ClipSet> clips;
    Event<> stopped;  // at the end, after Stop, and when the node is switched off

    void Play();  // from the beginning
    void Pause() { m_Run.paused = true; }
    void Resume() { m_Run.paused = false; }
    void Stop();

    bool Playing() const { return m_Run.Playing() && !m_Run.paused; }

    void OnDisable() override { Stop(); }
    void Animate(float seconds) override;

private:
    ClipRun m_Run;
};

}  // namespace eng
