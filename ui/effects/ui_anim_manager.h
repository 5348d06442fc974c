// Plays animations of forms by command: one after another, or one at a time.
//
//     UIAnimManager::Instance().PushCommand("open", Bind<&ShopUI::ShowRows>(this), m_Curtain, "curtain open");
//
// The text tells the end of one command from that of others.
#pragma once

#include <deque>

#include "core/singleton_class.h"
#include "ui/effects/ui_anim_element.h"

struct AnimCommand {
    std::string AnimName;
    eng::Callback<> ActEndCb;
    eng::Ref<UIAnimElement> UIAnim;
    std::string StrArg;

    bool BindAnimEndEvent() const { return UIAnim && UIAnim->BindAnimEndEvent(AnimName, StrArg); }
};

class UIAnimManager final : public IAnimHander, public SingletonClass<UIAnimManager> {
public:
    void PushCommand(const std::string& animName, const eng::Callback<>& callBack, eng::Ref<UIAnimElement> uiAnim,
                     const std::string& strArg);
    void ClearCommands() { m_AnimQue.clear(); }  // the one that plays goes on

    void AnimStartEvent(const std::string&) override {}
    void AnimEndEvent(const std::string& strArg) override;

private:
    void CheckQueue();

    std::deque<AnimCommand> m_AnimQue;
    AnimCommand m_CurQueAnimCom;  // without an element when none plays
};

class UISingleAnimHanlder final : public IAnimHander, public SingletonClass<UISingleAnimHanlder> {
public:
    // In place of the last one. A state that loops calls back after every pass.
    void PlayAnim(const std::string& animName, const eng::Callback<>& callBack, eng::Ref<UIAnimElement> uiAnim,
                  const std::string& strArg);

    void AnimStartEvent(const std::string&) override {}
    void AnimEndEvent(const std::string& strArg) override;

private:
    AnimCommand m_SingleCommand;
};
