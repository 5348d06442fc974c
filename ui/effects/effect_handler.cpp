/*
 * Sets a timer when the effect is created; at its end it calls back and, if wanted, destroys the
 * node.
 */
#include "ui/effects/effect_handler.h"

#include "core/timer_heap.h"
#include "engine/scene/node.h"

ENG_CLASS(EffectHandler, eng::Component, FIELD(IsEndDestroy), FIELD(EndTimer))

void EffectHandler::OnCreate() {
    // The cast comes before the product: 2.9 gives 2000 ms, and 0.5 gives a timer of 0 ms.
    const auto milliseconds = static_cast<uint32_t>(EndTimer) * 1000;
    if (EndTimer > 0) TimerHeap::AddTimer(milliseconds, 0, eng::Bind<&EffectHandler::OnEffectEnd>(this));
}

void EffectHandler::OnEffectEnd() {
    OnEndCallback();
    if (IsEndDestroy) Release();
}

void EffectHandler::Release() {
    Destroy(node);
}
