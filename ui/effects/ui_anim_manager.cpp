/*
 * Runs animations of forms by command and calls back when the matching end event arrives. The
 * queue starts its next command when the current one has ended or its element is gone; the single
 * handler replaces its command at once. Both know their own end by StrArg.
 */
#include "ui/effects/ui_anim_manager.h"

void UIAnimManager::PushCommand(const std::string& animName, const eng::Callback<>& callBack,
                                eng::Ref<UIAnimElement> uiAnim, const std::string& strArg) {
    if (uiAnim) uiAnim->BindAnimHandler(this);
    m_AnimQue.push_back({animName, callBack, uiAnim, strArg});
    CheckQueue();
}

// Those that can't play are left out, and one whose form is gone holds up nobody.
void UIAnimManager::CheckQueue() {
    while (!m_CurQueAnimCom.UIAnim && !m_AnimQue.empty()) {
        const AnimCommand next = m_AnimQue.front();
        m_AnimQue.pop_front();
        // The callback of a command left out here is not called.
        if (!next.BindAnimEndEvent()) continue;
        // Noted before the play starts, so the end event finds its command.
        m_CurQueAnimCom = next;
        next.UIAnim->PlayAnim(next.AnimName);
    }
}

void UIAnimManager::AnimEndEvent(const std::string& strArg) {
    // A clip may carry end events with other texts from earlier commands; those are passed over.
    if (!m_CurQueAnimCom.UIAnim || m_CurQueAnimCom.StrArg != strArg) return;
    // Emptied before the callback, so a PushCommand in there can start at once. CheckQueue below
    // then finds the place taken and leaves the rest waiting.
    std::exchange(m_CurQueAnimCom, {}).ActEndCb.CallSafely();
    CheckQueue();
}

void UISingleAnimHanlder::PlayAnim(const std::string& animName, const eng::Callback<>& callBack,
                                   eng::Ref<UIAnimElement> uiAnim, const std::string& strArg) {
    m_SingleCommand = {animName, callBack, uiAnim, strArg};
    m_SingleCommand.BindAnimEndEvent();
    if (!uiAnim) return;
    uiAnim->BindAnimHandler(this);
    uiAnim->PlayAnim(animName);
}

void UISingleAnimHanlder::AnimEndEvent(const std::string& strArg) {
    const AnimCommand command = m_SingleCommand;  // the callback may play another
    if (command.StrArg == strArg) command.ActEndCb();
}
