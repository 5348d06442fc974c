#include "engine/anim/timeline.h"

#include "engine/base/log.h"

ENG_CLASS(eng::Timeline, eng::Animated, FIELD(clips), FIELD(stopped), METHOD(Play), METHOD(Pause), METHOD(Resume),
          METHOD(Stop))

namespace eng {

void Timeline::Play() {
    if (clips && !clips->clips.empty()) return m_Run.Start(node, clips->clips.front());
    LogError("{} has no clip to play", Describe());
    stopped();  // nobody waits for ever
}

void Timeline::Stop() {
    if (!m_Run.Playing()) return;
    m_Run.Stop();
    stopped();
}

void Timeline::Animate(float seconds) {
    m_Run.Advance(seconds);
    if (m_Run.AtEnd() && !m_Run.paused) Stop();
}

}  // namespace eng
