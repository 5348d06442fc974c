/*
 * Starts a clip on the node's clip player and watches it frame by frame. Play stores the count and
 * the callback, and Begin starts the clip. When the player has stopped, OnFrame calls ActionEnd,
 * which begins the next pass or calls back. A non-empty m_CurrentActionName means that a clip is
 * being watched.
 */
#include "ui/effects/animation_play.h"

#include "core/log.h"

using eng::ClipPlayer;
using eng::ClipWrap;

ENG_CLASS(AnimationPlay, eng::Component)

void AnimationPlay::Play(const std::string& name, const eng::Callback<>& callBack, int times, float speed,
                         float cross) {
    m_ActionTimes = times;
    m_ActionCallBack = callBack;
    node->Get<ClipPlayer>()->wrap = times == kForever ? ClipWrap::Loop : ClipWrap::Once;
    Begin(name, speed, cross);
}

void AnimationPlay::Begin(const std::string& name, float speed, float cross) {
    auto* player = node->Get<ClipPlayer>();
    if (!player->Find(name)) {
        Log::Error("找不到动作文件:{0}", name);
        // With times at 1 a missing clip leads straight to the callback, so whoever waits for it
        // is not left hanging.
        return ActionEnd();
    }
    // The same standing clip is not faded in again. Play has already stored the new count and
    // callback by now, but the speed asked for is not applied.
    if (name == m_CurrentActionName && name.find("stand") != std::string::npos) return;
    player->CrossFade(name, cross);
    m_CurrentActionName = name;
    if (speed > 0) SetActionSpeed(speed);
}

void AnimationPlay::OnFrame() {
    if (!m_CurrentActionName.empty() && !node->Get<ClipPlayer>()->Playing()) ActionEnd();
}

void AnimationPlay::ActionEnd() {
    // The name is emptied first: otherwise Begin would take the repeat of a "stand" clip for one
    // that still runs, and return.
    std::string name = std::exchange(m_CurrentActionName, "");
    // "a_b_run" becomes "run", so a first pass may have a clip of its own and the repeats use the
    // plain one.
    for (const char* side : {"a_", "b_"}) {
        for (size_t at; (at = name.find(side)) != std::string::npos;)
            name.erase(at, 2);
    }
    if (m_ActionTimes > 1) {
        --m_ActionTimes;
        // Repeats run at speed 1 without a fade, whatever the first pass had.
        return Begin(name, 1, 0);
    }
    // The member is emptied before the call, so the callback may call Play and its new callback
    // stays.
    std::exchange(m_ActionCallBack, {})();
}

void AnimationPlay::Pause() {
    // m_CurrentActionSpeed keeps its value, and ContinuePlay puts it back.
    node->Get<ClipPlayer>()->speed = 0;
}

void AnimationPlay::ContinuePlay() {
    node->Get<ClipPlayer>()->speed = m_CurrentActionSpeed;
}

void AnimationPlay::SetActionSpeed(float speed) {
    m_CurrentActionSpeed = speed;
    ContinuePlay();
}

void AnimationPlay::Show() {
    node->SetActive(true);
}

void AnimationPlay::Hiden() {
    // Without a name OnFrame finds nothing to end, so hiding does not call back. The callback
    // stays stored until Clear or the next Play.
    m_CurrentActionName.clear();
    node->SetActive(false);
}

void AnimationPlay::Clear() {
    Hiden();
    RemoveCallBack();
}

void AnimationPlay::AddClip(std::shared_ptr<eng::Clip> clip, const std::string& clipName) {
    node->Get<ClipPlayer>()->AddClip(std::move(clip), clipName);
}
