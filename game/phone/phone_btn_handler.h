#pragma once

#include "engine/anim/animator.h"

// The phone on the main screen. It shakes while a chat waits.
class PhoneBtnHandler final : public eng::Component {
public:
    static inline eng::Ref<PhoneBtnHandler> Instance;

    void OnCreate() override;

    void UpdateState();  // a chat has come or is over
    void StartShake();   // if one waits
    void StopShake();

private:
    eng::Ref<eng::Animator> m_Animator;
};
