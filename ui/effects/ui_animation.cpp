/*
 * Puts a node into its starting look at once and then starts delayed tweens to its final look.
 * Fades run beside the movement or the scaling, and the callback hangs on the latter, so it comes
 * once.
 */
#include "ui/effects/ui_animation.h"

#include "engine/ui/group.h"
#include "ui/effects/atween.h"

using eng::Ease;

// Alpha goes to 0 right away, so the node stays unseen during the delay. The fade takes half the
// time: with during 0.4 and delay 1 it is opaque at 1.2, while the movement ends at 1.4.
static void Appear(eng::Node* g, float during, float delay) {
    g->GetOrAdd<eng::Group>()->alpha = 0;
    Atween::ToAlpha(g, 1, during / 2).SetEase(Ease::Linear).SetDelay(delay);
}

void UIAnimation::FadeIn(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack) {
    Appear(g, during, delay);
    g->SetLocalPosition(from);
    Atween::ToPosition(g, to, during).SetEase(Ease::ExpoOut).SetDelay(delay).OnDone(callBack);
}

void UIAnimation::FadeOut(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack) {
    // ToAlpha does nothing on a node without a Group, so one is made sure of. Its alpha is not
    // set: the fade starts from the present value, and the node stays visible at its start during
    // the delay.
    g->GetOrAdd<eng::Group>();
    Atween::ToAlpha(g, 0, during).SetEase(Ease::ExpoOut).SetDelay(delay);
    g->SetLocalPosition(from);
    Atween::ToPosition(g, to, during).SetDelay(delay).OnDone(callBack);
}

void UIAnimation::FloatIn(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack) {
    Appear(g, during, delay);
    g->SetLocalPosition(from);
    // BackOut runs a little past the goal and comes back to it.
    Atween::ToPosition(g, to, during).SetEase(Ease::BackOut).SetDelay(delay).OnDone(callBack);
}

void UIAnimation::FallDown(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack) {
    // Shrinks from 1.2 to 1 during the fall. Ding gets an empty callback, so that callBack comes
    // from the movement alone.
    Ding(g, during, delay, {}, 1.2f);
    g->SetLocalPosition(from);
    Atween::ToPosition(g, to, during).SetEase(Ease::BackIn).SetDelay(delay).OnDone(callBack);
}

void UIAnimation::Ding(Node* g, float during, float delay, const eng::Callback<>& callBack, float scale) {
    Appear(g, during, delay);
    g->SetLocalScale({scale, scale, scale});
    Atween::ToScale(g, {1, 1, 1}, during).SetEase(Ease::BackIn).SetDelay(delay).OnDone(callBack);
}

void UIAnimation::PopUp(Node* g, float during, float delay, const eng::Callback<>& callBack) {
    Appear(g, during, delay);
    g->SetLocalScale({0.5f, 0.5f, 0.5f});
    // The node is left at a scale of 1.2, not 1.
    Atween::ToScale(g, {1.2f, 1.2f, 1.2f}, during).SetEase(Ease::BackOut).SetDelay(delay).OnDone(callBack);
}

void UIAnimation::Shake(Node* g, float during, float delay, const eng::Callback<>& callBack) {
    // Starts with no width and half its height. Appear is not called, so alpha stays as it is.
    g->SetLocalScale({0, 0.5f, 1});
    Atween::ToScale(g, {1, 1, 1}, during).SetEase(Ease::BackOut).SetDelay(delay).OnDone(callBack);
}
