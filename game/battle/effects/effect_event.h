// What the clip of an effect may call: `at 2.4 PlayBlood(1)`.
#pragma once

#include "engine/scene/node.h"

class EffectEvent final : public eng::Component {
public:
    void PlayBlood(int index);  // each target shows that one of its blows, counted from 1
    void PlayVoice(int voiceId);
    void PlayEffect(int effectId);  // the actor's side is cheered

    void OnCreate() override;
    void OnDestroy() override;

private:
    eng::Ref<eng::Component> effectAnimator;
};
