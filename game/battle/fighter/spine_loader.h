// The figure of a fighter: loads it as the child "role" and plays its animations.
#pragma once

#include "engine/figures/skeleton.h"

class SpineLoader final : public eng::Component {
public:
    static constexpr std::string_view ActionSleep = "shuimian", ActionFaint = "xuanyun";

    void BeginLoad(const std::string& curSpineName, const eng::Callback<>& doneFn);  // calls also when it fails
    void SetSpineGo(bool isMyRole, eng::Vec3 scale);
    void SetRoleActionManager() { Idle(); }

    // One that can't be played hits and completes in the next frame.
    void SetAnimation(std::string_view name, bool loop, const eng::Callback<>& hitCB,
                      const eng::Callback<>& completeCB);
    void Idle() { SetAnimation("idle", true, {}, {}); }
    void Sleep() { SetAnimation(ActionSleep, true, {}, {}); }
    void Faint() { SetAnimation(ActionFaint, true, {}, {}); }
    void Hurt(bool /*loop*/, int /*index*/, bool /*isComboHit*/, bool /*isLastHurt*/) {}
    void HandelTweenAlphaHide() {}

private:
    eng::Ref<eng::SkeletonRenderer> m_Skeleton;
};
