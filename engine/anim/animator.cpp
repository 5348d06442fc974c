/*
 * Plays one clip of a set at a time as the current state. Play, PlayFrom and the flags of SetBool
 * all lead to ClipRun::Start, and Animate then moves that run on.
 */
#include "engine/anim/animator.h"

#include "engine/base/log.h"

ENG_CLASS(eng::Animator, eng::Component, FIELD(clips), FIELD(speed), METHOD(Play))

namespace eng {

void Animator::PlayFrom(std::string_view state, float part) {
    const auto clip = clips ? clips->Find(state) : nullptr;
    if (!clip) {
        const std::string text = Format("{}: there is no state {}", Describe(), state);
        return LogOnce(LogLevel::Error, text, text);
    }
    // Half of a 1.1 s clip, part 0.5, starts at 0.55 s.
    m_Run.Start(node, clip, part * clip->length);
}

std::string_view Animator::State() const {
    return m_Run.Playing() ? std::string_view(m_Run.Playing()->name) : "";
}

void Animator::SetBool(std::string_view flag, bool on) {
    // Setting a flag to the value it has doesn't restart its clip, so callers may repeat it every
    // frame.
    if (m_Flags.contains(flag) == on || !clips) return;
    if (on) {
        m_Flags.emplace(flag);
    } else {
        m_Flags.erase(m_Flags.find(flag));
    }
    for (const ClipSet::Switch& change : clips->switches) {
        const std::string& state = on ? change.on : change.off;
        if (change.flag == flag && !state.empty()) return Play(state);
    }
}

void Animator::OnEnable() {
    JoinAnimation(this);
    m_Flags.clear();
    if (clips && !clips->start.empty()) Play(clips->start);
}

void Animator::Animate(float seconds) {
    m_Run.Advance(seconds * std::max(speed, 0.f));
}

}  // namespace eng
