// Plays clips of the clip player on its node, several times if wanted.
#pragma once

#include "engine/anim/clip_player.h"

class AnimationPlay final : public eng::Component {
public:
    static constexpr int kForever = -1;

    // A speed of 0 keeps the present one, cross are the seconds of a cross-fade. From the second time on, the clip of
    // that name without "a_" and "b_" plays. One that stands and is asked for again goes on.
    void Play(const std::string& name, const eng::Callback<>& callBack = {}, int times = 1, float speed = 1,
              float cross = 0);

    void Pause();
    void ContinuePlay();
    float ActionSpeed() const { return m_CurrentActionSpeed; }
    void SetActionSpeed(float speed);

    void Show();
    void Hiden();
    void Clear();
    void RemoveCallBack() { m_ActionCallBack = {}; }
    void AddClip(std::shared_ptr<eng::Clip> clip, const std::string& clipName);

private:
    void OnFrame() override;

    void Begin(const std::string& name, float speed, float cross);
    void ActionEnd();

    std::string m_CurrentActionName;
    float m_CurrentActionSpeed = 1;
    int m_ActionTimes = 0;  // still to play
    eng::Callback<> m_ActionCallBack;
};
