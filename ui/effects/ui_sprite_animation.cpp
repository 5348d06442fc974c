/*
 * Steps through a list of sprites by a timer that OnFrame advances while IsPlaying is set. Play
 * and PlayReverse start through Begin, which sets direction and position but no sprite, so the
 * picture first changes at the next step.
 */
#include "ui/effects/ui_sprite_animation.h"

#include "engine/loop/clock.h"

ENG_CLASS(UiSpriteAnimation, eng::Component, FIELD(FPS), FIELD(AutoPlay), FIELD(Loop), FIELD(UseNativeSize),
          FIELD(SpriteFrames), METHOD(Pause), METHOD(Resume), METHOD(Stop))

void UiSpriteAnimation::OnStart() {
    if (AutoPlay) Play();
}

void UiSpriteAnimation::Play(const eng::Callback<>& onComplete) {
    Begin(1, onComplete);
}

void UiSpriteAnimation::PlayReverse(const eng::Callback<>& onComplete) {
    Begin(-1, onComplete);
}

void UiSpriteAnimation::Begin(int direction, const eng::Callback<>& onComplete) {
    // Without a new callback the one from an earlier call stays, and Stop runs it.
    if (onComplete) m_OnCompleteCb = onComplete;
    IsPlaying = true;
    m_Direction = direction;
    m_CurFrame = 0;
}

void UiSpriteAnimation::Stop() {
    IsPlaying = false;
    SetSprite(0);
    m_OnCompleteCb();
}

void UiSpriteAnimation::OnFrame() {
    if (!IsPlaying || SpriteFrames.empty()) return;
    m_Delta += eng::Clock::Delta();
    // At 30 FPS a step needs more than 1/30 s; the surplus is dropped, so a frame moves on by one
    // picture at most.
    if (m_Delta <= 1 / FPS) return;
    m_Delta = 0;
    // Adding the count avoids a negative remainder: with 5 pictures, one step back from 0 is (0 -
    // 1 + 5) % 5 = 4.
    m_CurFrame = (m_CurFrame + m_Direction + FrameCount()) % FrameCount();
    if (!Loop && m_CurFrame == FrameCount() - 1) {
        IsPlaying = false;
    } else {
        SetSprite(m_CurFrame);
    }
}

void UiSpriteAnimation::SetSprite(int index) {
    auto* image = node->Get<eng::Image>();
    if (!image || index < 0 || index >= FrameCount()) return;
    image->SetSprite(SpriteFrames[static_cast<size_t>(index)]);
    if (UseNativeSize) image->TakeNaturalSize();
}
