/*
 * Moves a tween through its delay, its passes and its end. Step adds the time and calls Show,
 * which the kinds of tween implement, and Finish runs the last callbacks. The Tween handle passes
 * its calls on to the shared body.
 */
#include "engine/anim/tween.h"

#include "engine/anim/tween_body.h"

namespace eng {

void TweenBody::Step(float seconds) {
    m_Waited += seconds;
    if (m_Waited < delay - kTweenRounding) return;
    // Only time beyond the delay counts: with a delay of 1, a step from 0.9 to 1.1 adds 0.1.
    m_Time += std::min(seconds, std::max(m_Waited - delay, 0.f));

    const float length = Length();
    while (m_Time > length - kTweenRounding) {
        Show(length);
        if (Ended()) return;
        if (passes != kForever && ++m_Pass >= passes) return Finish();
        // What runs over goes into the next pass: 1.1 of a length of 1 goes on at 0.1. Without a
        // length it is 0, and the break below keeps an endless repeat from hanging here.
        m_Time = length > kTweenRounding ? std::max(m_Time - length, 0.f) : 0;
        RewindParts();
        if (m_Time == 0) break;
    }
    Show(m_Time);
    if (!Ended()) onUpdate.CallSafely();
}

// The callbacks may kill or complete the tween once more.
void TweenBody::Finish() {
    m_Stage = Stage::Finishing;
    onUpdate.CallSafely();
    // Killed during the last update, it must not call onDone.
    if (m_Stage != Stage::Finishing) return;
    m_Stage = Stage::Done;
    onDone.CallSafely();
}

void TweenBody::Complete() {
    if (m_Stage != Stage::Running) return;
    // Jumps to the end of one pass and drops the repeats still to come.
    Show(Length());
    if (m_Stage == Stage::Running) Finish();
}

void TweenBody::Rewind() {
    // A finished tween runs again with its sequence, a killed one stays out of later passes.
    if (m_Stage != Stage::Killed) m_Stage = Stage::Running;
    m_Waited = m_Time = 0;
    m_Pass = 0;
    RewindParts();
}

// A callback may hold the handle of its own tween: they let go of each other here.
void TweenBody::Release() {
    onUpdate = onDone = nullptr;
    ReleaseParts();
}

Tween& Tween::SetEase(Ease ease) {
    if (m_Body) m_Body->ease = ease;
    return *this;
}
Tween& Tween::SetDelay(float seconds) {
    if (m_Body) m_Body->delay = seconds;
    return *this;
}
Tween& Tween::SetRepeat(int passes) {
    if (m_Body) m_Body->passes = passes;
    return *this;
}
Tween& Tween::SetOwner(Owner owner) {
    if (m_Body) m_Body->owner = owner;
    return *this;
}
Tween& Tween::From() {
    if (m_Body) m_Body->StartBackwards();
    return *this;
}
Tween& Tween::InRealTime() {
    if (m_Body) m_Body->realTime = true;
    return *this;
}
Tween& Tween::InWholeUnits() {
    if (m_Body) m_Body->wholeUnits = true;
    return *this;
}
Tween& Tween::OnUpdate(Callback<> call) {
    if (m_Body) m_Body->onUpdate = std::move(call);
    return *this;
}
Tween& Tween::OnDone(Callback<> call) {
    if (m_Body) m_Body->onDone = std::move(call);
    return *this;
}

bool Tween::Active() const {
    return m_Body && !m_Body->Ended() && !m_Body->Gone();
}
bool Tween::Playing() const {
    return Active() && !m_Body->paused;
}
void Tween::Pause() {
    if (m_Body) m_Body->paused = true;
}
void Tween::Play() {
    if (m_Body) m_Body->paused = false;
}
void Tween::Kill() {
    if (m_Body && !m_Body->Ended()) m_Body->Kill();
}
void Tween::Complete() {
    if (Active()) m_Body->Complete();
}

}  // namespace eng
