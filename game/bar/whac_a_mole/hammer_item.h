// The hammer follows the finger and swings when that is lifted. It is only for the eye: the moles notice their hits.
#pragma once

#include "engine/anim/tween.h"
#include "engine/scene/widget.h"
#include "ui/framework/names.h"

namespace CUI::View {

class HammerItem final : public Component {
public:
    Widget<Node> hammerFrame{this, "hammerFrame"};  // where the finger is
    float leftRotateAngle = 30;
    float innerRotateAngle = 30;

    void Init();
    void SetHitMoleFlag(bool hitMoleFlag) { m_HitMoleFlag = hitMoleFlag; }
    void SetSoundID(int soundID) { m_SoundID = soundID; }  // of a miss
    void Pause(bool pause);
    void EndGame();

private:
    Widget<Node> m_HammerImg{this, "hammerImg"};

    void OnFrame() override;

    void FollowSoon();
    void StopFollowing();
    void Wobble();
    void Swing();
    void EndSwing();

    bool m_Follows = false;
    std::string m_Waking;  // the delayed call from which on it follows
    bool m_HitMoleFlag = false;
    int m_SoundID = 0;
    Tween m_ShakeTween;
    Tween m_TouchSequence;
};

}  // namespace CUI::View
