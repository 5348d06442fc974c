/*
 * Plays the first clip of its set and reports the end through onStopped, at once if there is none.
 */
#include "engine/anim/timeline.h"

#include "engine/base/log.h"

ENG_CLASS(eng::Timeline, eng::Component, FIELD(clips), FIELD(onStopped), METHOD(Play), METHOD(Pause), METHOD(Resume),
          METHOD(Stop))

namespace eng {

void Timeline::Play() {
    if (clips && !clips->clips.empty()) return m_Run.Start(node, clips->clips.front());
    LogError("{} has no clip to play", Describe());
    onStopped();  // nobody waits for ever
}

void Timeline::Stop() {
    if (!m_Run.Playing()) return;
    // Comes before onStopped, so that a listener may call Play again.
    m_Run.Stop();
    onStopped();
}

void Timeline::Animate(float seconds) {
    m_Run.Advance(seconds);
    if (m_Run.AtEnd() && !m_Run.paused) Stop();
}

}  // namespace eng
