/*
 * Moves the hammer with the first touch and swings it when that touch ends. At rest the image
 * wobbles without end; a touch stops the wobble, and EndSwing starts it again after the stroke.
 * The owner sets the hit flag from outside, and the end of the swing reads it to decide whether a
 * miss should sound. Init must run first, as nothing follows the finger before it.
 */
#include "game/bar/whac_a_mole/hammer_item.h"

#include "core/log.h"
#include "core/tool_kit.h"
#include "engine/gfx/camera.h"
#include "engine/input/input.h"
#include "ui/framework/ui_ext.h"
#include "ui/framework/ui_nodes_manager.h"

ENG_CLASS(HammerItem, eng::Component, FIELD(leftRotateAngle), FIELD(innerRotateAngle))

namespace CUI::View {

void HammerItem::Init() {
    Wobble();
    FollowSoon();
}

void HammerItem::FollowSoon() {
    StopFollowing();
    // The wait keeps a touch that ends within 0.1 s, such as one on a resume button, from causing
    // a swing. FollowSoon cancels an earlier wait first, so only one is pending.
    m_Waking = ToolKit::DelayCall(0.1f, Callback<>(this, [this] { m_Follows = true; }));
}

void HammerItem::StopFollowing() {
    ToolKit::StopDelayCall(m_Waking);
    m_Follows = false;
}

void HammerItem::OnFrame() {
    if (!m_Follows || Input::Touches().empty()) return;
    const Touch& touch = Input::Touches().front();
    UiExt::SetPos_Z0(hammerFrame.Get(), UINodesManager::UICamera()->ScreenToWorld(Vec3(touch.position)));
    // The image is straightened at once, so the swing starts from rest and not from the middle of
    // a wobble.
    if (touch.phase == TouchPhase::Began) {
        m_ShakeTween.Kill();
        m_HammerImg->SetLocalAngles({});
    }
    if (touch.phase == TouchPhase::Ended) Swing();
}

void HammerItem::Wobble() {
    constexpr float kPartOfSwing = 0.3f;
    m_ShakeTween.Kill();
    // With the default 30 degrees, each angle of the wobble is 9.
    const Vec3 angles{innerRotateAngle * kPartOfSwing, 0, leftRotateAngle * kPartOfSwing};
    m_ShakeTween = PunchRotation(m_HammerImg, angles, 1, /*vibrato=*/0).SetRepeat(kForever);
}

void HammerItem::Swing() {
    constexpr float kStrokeSeconds = 0.1f;
    m_ShakeTween.Kill();
    m_TouchSequence.Kill();
    m_TouchSequence = Sequence()
                          .Append(TurnTo(m_HammerImg, {innerRotateAngle, 0, leftRotateAngle}, kStrokeSeconds))
                          .Append(TurnTo(m_HammerImg, {}, kStrokeSeconds))
                          .Call(Bind<&HammerItem::EndSwing>(this));
}

void HammerItem::EndSwing() {
    // The flag is read after both strokes, 0.2 s after the finger is lifted, so a mole has that
    // long to report its hit. It is then lowered, or the next miss would be silent.
    Log::Info("hitMoleFlag:{0}", m_HitMoleFlag ? "True" : "False");
    if (!m_HitMoleFlag && m_SoundID != 0) {
        Log::Info("soundID:{0}", m_SoundID);
        ToolKit::PlayUISound(m_SoundID);
    }
    m_HitMoleFlag = false;
    Wobble();
}

void HammerItem::Pause(bool pause) {
    if (pause) {
        StopFollowing();
        m_ShakeTween.Pause();
    } else {
        FollowSoon();
        m_ShakeTween.Play();
    }
}

void HammerItem::EndGame() {
    StopFollowing();
    m_TouchSequence.Kill();
    m_ShakeTween.Kill();
}

}  // namespace CUI::View
