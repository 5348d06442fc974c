// Shows pictures one after another on the image of its node:
// `Image Wheel + UiSpriteAnimation SpriteFrames=[…] FPS=12 Loop=on AutoPlay=on`.
#pragma once

#include "engine/ui/image.h"

class UiSpriteAnimation final : public eng::Component {
public:
    float FPS = 30;
    bool IsPlaying = false;
    bool AutoPlay = false;
    bool Loop = false;          // otherwise it rests on the last picture but one
    bool UseNativeSize = true;  // the image takes the size of each picture
    std::vector<std::shared_ptr<eng::Sprite>> SpriteFrames;

    void Play(const eng::Callback<>& onComplete = {});
    void PlayReverse(const eng::Callback<>& onComplete = {});
    void Pause() { IsPlaying = false; }
    void Resume() { IsPlaying = true; }
    void Stop();  // shows the first picture and calls back

    void SetSprite(int index);
    int FrameCount() const { return static_cast<int>(SpriteFrames.size()); }

private:
    void OnStart() override;
    void OnFrame() override;

    void Begin(int direction, const eng::Callback<>& onComplete);

    int m_Direction = 1;
    int m_CurFrame = 0;
    float m_Delta = 0;
    eng::Callback<> m_OnCompleteCb;
};
