/*
 * Builds tweens for single nodes, and sequences that run the same tween over a list of nodes with
 * growing delays. The list versions hand their single tween to InSteps as a function, and InSteps
 * adds the ease and the delays and joins them all.
 */
#include "ui/effects/atween.h"

#include "engine/ui/group.h"

using eng::Sequence;
using eng::Tween;
using eng::Vec3;

Tween Atween::ToAlpha(Node target, float endAlpha, float duration) {
    return target ? FadeTo(target->Get<eng::Group>(), endAlpha, duration) : Tween();
}

Tween Atween::ToPosition(Node target, Vec3 pos, float duration) {
    return MoveTo(target, pos, duration).InWholeUnits();
}

Tween Atween::RltToPosition(Node target, Vec3 vPos, float duration) {
    // The goal is worked out now, from where the node stands at the call. If it moves during a
    // delay, the goal stays the same.
    return target ? ToPosition(target, target->LocalPosition() + vPos, duration) : Tween();
}

Tween Atween::ToScale(Node target, Vec3 endValue, float duration) {
    return eng::ScaleTo(target, endValue, duration);
}

Tween Atween::ToRotation(Node target, Vec3 endValue, float duration) {
    return TurnInWorld(target, endValue, duration);
}

// Calls move once for each node, in the order of the list, and joins the results into one
// sequence.
template <class F>
static Sequence InSteps(const std::vector<Atween::Node>& target, const Atween::Steps& steps, const F& move) {
    Sequence all;
    all.Wait(steps.delayStart);
    float delay = 0;
    for (const Atween::Node& each : target) {
        Tween tween = move(each);
        if (steps.isFrom) tween.From();
        // With a delayStep of 0.1 three nodes get the delays 0, 0.1 and 0.2.
        all.Join(tween.SetEase(steps.easeType).SetDelay(delay));
        // Counts for an empty node too, so the nodes behind a gap keep their time.
        delay += steps.delayStep;
    }
    return all;
}

Sequence Atween::ToScale_Seq(const std::vector<Node>& target, Vec3 endValue, float duration, Steps steps) {
    return InSteps(target, steps, [&](const Node& each) { return ToScale(each, endValue, duration); });
}

Sequence Atween::ToPosition_Seq(const std::vector<Node>& target, Vec3 offset, float duration, Steps steps) {
    // The offset is added to each node's own place, so a row keeps its spacing as it moves.
    return InSteps(target, steps, [&](const Node& each) { return RltToPosition(each, offset, duration); });
}

Sequence Atween::ToAlpha_Seq(const std::vector<Node>& target, float endAlpha, float duration, Steps steps) {
    return InSteps(target, steps, [&](const Node& each) { return ToAlpha(each, endAlpha, duration); });
}
