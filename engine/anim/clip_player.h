// Plays single clips by name, with a cross-fade if wanted.
#pragma once

#include "engine/anim/animated.h"
#include "engine/anim/clip_run.h"
#include "engine/scene/node.h"

namespace eng {

enum class ClipWrap { AsFile, Once, Loop };

class ClipPlayer final : public Component, public Animated {
public:
    std::shared_ptr<ClipSet> clips;
    std::string first;  // plays whenever the node becomes active; none when empty
    ClipWrap wrap = ClipWrap::AsFile;
    float speed = 1;  // 0 freezes the clip where it is

    std::shared_ptr<Clip> Find(std::string_view clip) const;  // none when there is no such clip
    void AddClip(std::shared_ptr<Clip> clip, std::string name);

    // An unknown clip is logged once and changes nothing.
    void Play(const std::string& clip) { CrossFade(clip, 0); }
    void CrossFade(std::string_view clip, float seconds);
    void Stop() { m_Run.Stop(); }

    bool Playing() const { return m_Run.Playing(); }

    void OnEnable() override;
    void Animate(float seconds) override;

private:
    std::map<std::string, std::shared_ptr<Clip>, std::less<>> m_Added;
    ClipRun m_Run;
};

}  // namespace eng
