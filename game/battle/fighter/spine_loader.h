// The figure of a fighter: loads it as the child "role" and plays its animations.
#pragma once

#include "engine/anim/tween.h"
#include "engine/figures/skeleton.h"

class SpineLoader final : public eng::Component {
public:
    static constexpr std::string_view ActionSleep = "shuimian", ActionFaint = "xuanyun";
    static constexpr std::string_view ActionUskillStr1 = "uSkill_1", ActionUskillStr2 = "uSkill_2";
    static constexpr float kCloseUpZoom = 2;

    // Makes the figure of that bundle below the parent; it calls with none when that fails.
    static void LoadFigure(const char* folder, const std::string& name, eng::Node* parent,
                           const eng::Callback<eng::SkeletonRenderer*>& done);

    void BeginLoad(const std::string& curSpineName, const eng::Callback<>& doneFn);  // calls also when it fails
    void SetSpineGo(bool isMyRole, eng::Vec3 scale);
    void SetRoleActionManager();

    // Skills and blows report their end and go back to idle. One that can't be played hits and ends in the next frame.
    void SetAnimation(std::string_view name, bool loop, const eng::Callback<>& hitCB = {},
                      const eng::Callback<>& completeCB = {});
    void Idle() { SetAnimation("idle", true); }
    void Sleep() { SetAnimation(ActionSleep, true); }
    void Faint() { SetAnimation(ActionFaint, true); }
    void Hurt(bool loop, int index, bool isComboHit, bool isLastHurt);

    void HandelTweenAlphaHide();  // it blinks
    void HandleScaleX();

private:
    void OnComplete(const std::string& animation);
    void OnEvent(const std::string& event);
    void HandelTweenAlphaShow();

    eng::Ref<eng::SkeletonRenderer> skeleton;
    eng::Callback<> m_OnHit, m_OnComplete;
    eng::Lifetime m_Animation;  // until the next one is set
    eng::Tween m_Blink;
};
