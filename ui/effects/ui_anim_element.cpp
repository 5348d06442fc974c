/*
 * Plays states of the node's animator and passes their start and end on to a handler. The Bind
 * methods put an event on the clip that names a method and carries a text; when it fires, that
 * method hands the text to the handler.
 */
#include "ui/effects/ui_anim_element.h"

#include "core/log.h"

using eng::Animator;

// The clip events hold these two methods by name, so the names here and in the Bind methods have
// to agree.
ENG_CLASS(UIAnimElement, UIBaseBehaviour, METHOD(AnimStartEvent), METHOD(AnimEndEvent))

void UIAnimElement::PlayAnim(const std::string& animName) {
    auto* animator = node->Get<Animator>();
    // Without an animator nothing plays, and CurrentPlayAnimName keeps its old value.
    if (!animator) return;
    animator->SetEnabled(true);
    animator->Play(animName);
    CurrentPlayAnimName = animName;
}

void UIAnimElement::StopAnim() {
    if (auto* animator = node->Get<Animator>()) animator->SetEnabled(false);
}

bool UIAnimElement::BindAnimStartEvent(const std::string& animName, const std::string& strArg) {
    return BindAnimEvent(animName, "AnimStartEvent", 0, strArg);
}

bool UIAnimElement::BindAnimEndEvent(const std::string& animName, const std::string& strArg) {
    constexpr float kAtTheEnd = 100;  // longer than any state
    return BindAnimEvent(animName, "AnimEndEvent", kAtTheEnd, strArg);
}

bool UIAnimElement::BindAnimEvent(const std::string& animName, const std::string& funcName, float time,
                                  const std::string& strArg) {
    const auto* animator = node->Get<Animator>();
    const auto clip = animator && animator->clips ? animator->clips->Find(animName) : nullptr;
    if (!clip) {
        Log::Error("未找到该动画！{0}", animName);
        return false;
    }
    // Events stay on the clip, so a second one with the same method and text would report twice.
    // The time is not compared. Binding "a" twice leaves one event; binding "a" and "b" leaves
    // two, and both come whenever the clip plays.
    const bool isKnown = std::any_of(clip->Events().begin(), clip->Events().end(), [&](const eng::ClipEvent& event) {
        return event.method == funcName && event.argument == eng::Value(strArg);
    });
    if (!isKnown) clip->AddEvent({{"", funcName, strArg}, time});
    return true;
}

void UIAnimElement::AnimStartEvent(const std::string& strArg) {
    // The handler is optional; without one the event ends here.
    if (m_Handler) m_Handler->AnimStartEvent(strArg);
}

void UIAnimElement::AnimEndEvent(const std::string& strArg) {
    if (m_Handler) m_Handler->AnimEndEvent(strArg);
}
