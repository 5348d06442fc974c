// Plays the clips of a set as states. Every activation begins its first state afresh.
#pragma once

#include <set>

#include "engine/anim/animated.h"
#include "engine/anim/clip_run.h"
#include "engine/scene/node.h"

namespace eng {

class Animator final : public Component, public Animated {
public:
    std::shared_ptr<ClipSet> clips;
    float speed = 1;  // 0 freezes the state where it is

    // An unknown state is logged once and changes nothing.
    void Play(const std::string& state) { PlayFrom(state, 0); }
    void PlayFrom(std::string_view state, float part);  // from that part of its length on

    std::string_view State() const;                                              // empty while it rests
    float NormalizedTime() const { return static_cast<float>(m_Run.Passes()); }  // 1 is one pass, and it goes on

    void SetBool(std::string_view flag, bool on = true);  // switches states as the file says

    void OnEnable() override;
    void Animate(float seconds) override;

private:
    ClipRun m_Run;
    std::set<std::string, std::less<>> m_Flags;
};

}  // namespace eng
