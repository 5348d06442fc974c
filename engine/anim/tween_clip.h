// A tween that a template prepares and code plays: how a part of a screen comes and goes.
//
//     node Title + TweenClip field=alpha to=0 from=on seconds=0.3
#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/node.h"

namespace eng {

class TweenClip final : public Component {
public:
    std::string field;  // as in clips: "alpha", "y", "scale"; empty when there is no tween
    Ref<Node> target;   // the own node unless set
    float to = 0;
    bool from = false;  // jumps to that value and comes back
    float seconds = 0.3f;
    float delay = 0;
    Ease ease = Ease::QuadOut;

    bool Exists() const { return !field.empty(); }
    void Play(Callback<> done = nullptr);  // from the beginning
    void Complete() { m_Tween.Complete(); }
    void Kill() { m_Tween.Kill(); }

private:
    Tween m_Tween;
    float m_Rest = 0;  // the value before it began
};

}  // namespace eng
