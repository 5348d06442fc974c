/*
 * Plays one clip at a time by name. CrossFade finds it and starts the run, and Animate moves it on
 * and stops it at its end.
 */
#include "engine/anim/clip_player.h"

#include "engine/base/log.h"

ENG_ENUM(eng::ClipWrap, "asFile", "once", "loop")
ENG_CLASS(eng::ClipPlayer, eng::Component, FIELD(clips), FIELD(first), FIELD(wrap), FIELD(speed), METHOD(Play),
          METHOD(Stop))

namespace eng {

std::shared_ptr<Clip> ClipPlayer::Find(std::string_view clip) const {
    const auto added = m_Added.find(clip);
    // An added clip hides one of the same name in the set.
    if (added != m_Added.end()) return added->second;
    return clips ? clips->Find(clip) : nullptr;
}

void ClipPlayer::AddClip(std::shared_ptr<Clip> clip, std::string name) {
    m_Added[std::move(name)] = std::move(clip);
}

void ClipPlayer::CrossFade(std::string_view clip, float seconds) {
    const auto found = Find(clip);
    if (!found) {
        const std::string text = Format("{}: there is no clip {}", Describe(), clip);
        return LogOnce(LogLevel::Error, text, text);
    }
    m_Run.Start(node, found, 0, seconds);
    // Only after Start, which resets loop to what the file says.
    if (wrap != ClipWrap::AsFile) m_Run.loop = wrap == ClipWrap::Loop;
}

void ClipPlayer::OnEnable() {
    JoinAnimation(this);
    if (!first.empty()) Play(first);
}

void ClipPlayer::Animate(float seconds) {
    m_Run.Advance(seconds * std::max(speed, 0.f));
    // Advance has already written the last values and called the last events. A looping run is
    // never at its end.
    if (m_Run.AtEnd()) m_Run.Stop();
}

}  // namespace eng
