/*
 * Starts a state of the animator and follows it with a routine that reports its progress and its
 * end. On an inactive node the start of that routine is kept in m_Follow until OnEnable.
 */
#include "ui/effects/animator_play.h"

ENG_CLASS(AnimatorPlay, eng::Component)

void AnimatorPlay::Play(const std::string& animName, const eng::Callback<>& actionCallback,
                        const eng::Callback<float>& actionAtNormalizedTimeCallback) {
    auto* animator = node->Get<eng::Animator>();
    animator->SetEnabled(true);
    animator->Play(animName);
    // The routine of the play before is stopped, so its callbacks no longer come.
    Stop(m_Following);
    m_Follow = [=, this] { m_Following = Start(Follow(animName, actionCallback, actionAtNormalizedTimeCallback)); };
    if (node->ActiveInTree()) std::exchange(m_Follow, nullptr)();
}

// What was asked for while a battle had switched the interface off.
void AnimatorPlay::OnEnable() {
    std::exchange(m_Follow, nullptr)();
}

eng::Routine AnimatorPlay::Follow(std::string animName, eng::Callback<> atEnd, eng::Callback<float> atTime) {
    auto* animator = node->Get<eng::Animator>();
    co_await eng::EndOfFrame();
    while (animator->State() != animName)
        co_await eng::NextFrame();
    // The loop tests the value it reported last: after 0.98 it may still report 1.03, and then it
    // ends.
    for (float time = animator->NormalizedTime(); time < 1;) {
        time = animator->NormalizedTime();
        atTime(time);
        co_await eng::NextFrame();
    }
    // Switched off before the callback, because that may call Play, which switches the animator on
    // again.
    animator->SetEnabled(false);
    atEnd();
}
