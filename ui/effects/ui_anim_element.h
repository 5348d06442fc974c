// A part of a form with an animator. Its states tell a handler when they begin and end.
#pragma once

#include "engine/anim/animator.h"
#include "ui/framework/ui_base_behaviour.h"

class IAnimHander : public eng::Object {
public:
    virtual void AnimStartEvent(const std::string& strArg) = 0;
    virtual void AnimEndEvent(const std::string& strArg) = 0;
};

class UIAnimElement : public UIBaseBehaviour {
public:
    std::string CurrentPlayAnimName;

    void PlayAnim(const std::string& animName);
    void StopAnim();

    void BindAnimHandler(eng::Ref<IAnimHander> handler) { m_Handler = handler; }

    // From then on everybody who plays that state tells it, with the text. False when there is no such state.
    bool BindAnimStartEvent(const std::string& animName, const std::string& strArg);
    bool BindAnimEndEvent(const std::string& animName, const std::string& strArg);
    bool BindAnimEvent(const std::string& animName, const std::string& funcName, float time, const std::string& strArg);

    virtual void AnimStartEvent(const std::string& strArg);
    virtual void AnimEndEvent(const std::string& strArg);

private:
    eng::Ref<IAnimHander> m_Handler;
};
