// Tweens of nodes and of lists of nodes. Options follow in a chain, as with all tweens:
//
//     Atween::ToAlpha(m_Hint->node, 0, 0.2f).SetEase(Ease::Linear).SetDelay(1).OnDone(Bind<&ShopUI::Close>(this));
//
// Without a node nothing happens, and the handle is empty.
#pragma once

#include "engine/anim/tween.h"
#include "engine/base/ref.h"

struct Atween {
    using Node = eng::Ref<eng::Node>;

    static eng::Tween ToAlpha(Node target, float endAlpha, float duration);    // of its Group; none without one
    static eng::Tween ToPosition(Node target, eng::Vec3 pos, float duration);  // in whole units
    static eng::Tween RltToPosition(Node target, eng::Vec3 vPos, float duration);
    static eng::Tween ToScale(Node target, eng::Vec3 endValue, float duration);
    static eng::Tween ToRotation(Node target, eng::Vec3 endValue, float duration);  // in the world, the short way

    // Each node begins delayStep later than the one before it. The whole takes delayStart seconds at least.
    struct Steps {
        float delayStep = 0;
        float delayStart = 0;
        eng::Ease easeType = eng::Ease::QuadOut;
        bool isFrom = false;
    };
    static eng::Sequence ToScale_Seq(const std::vector<Node>& target, eng::Vec3 endValue, float duration, Steps steps);
    static eng::Sequence ToPosition_Seq(const std::vector<Node>& target, eng::Vec3 offset, float duration, Steps steps);
    static eng::Sequence ToAlpha_Seq(const std::vector<Node>& target, float endAlpha, float duration, Steps steps);
};
