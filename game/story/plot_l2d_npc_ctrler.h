// A role that is a puppet. The templates of puppets name its controller behind their own name.
#pragma once

#include "engine/figures/puppet.h"
#include "game/story/plot_role.h"

class PlotL2dNpcCtrler : public PlotRole {
public:
    void ResetPos();  // out of view

    // Gets the end of motions in place of the role itself. None gives them back.
    void BindEndCall(eng::Callback<float> callback);

    bool HasAnim(const std::string& animName) const { return FindAnim(animName) != nullptr; }

    // Those whose name begins with "idle" go on for ever. One that is missing ends at once for a story.
    void PlayAnim(const std::string& animName) override;
    void PlayExpression(const std::string& exp) override;
    void StopExpression() override;
    void StartBlink() override;
    void StopBlink() override;
    void StartTalk() override;
    void StopTalk() override;
    void BodyTo(bool isRefresh, int flag) override;
    void Release(bool isDestroy) override;

    void OnCreate() override;
    void OnStart() override;

private:
    std::shared_ptr<eng::Clip> FindAnim(const std::string& animName) const;
    void OnAnimEnd(float instanceId);

    eng::Ref<eng::PuppetMotion> m_motionCtrler;
    eng::Ref<eng::PuppetExpression> m_expressCtrler;
    eng::Ref<eng::PuppetRenderer> m_renderCtrler;
    eng::Ref<eng::AutoBlink> m_eyeBlinkInput;
    eng::Ref<eng::AutoMouth> m_mouthInput;
    eng::Ref<eng::MouthController> m_mouthCtrler;
    std::string m_CurAnimName;
    std::string m_CurExp;
};
