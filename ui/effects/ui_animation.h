// Ready-made ways in which something comes and goes. Places are local; each calls back at its end.
#pragma once

#include "engine/scene/node.h"

struct UIAnimation {
    using Node = eng::Node;
    using Vec3 = eng::Vec3;

    static void FadeIn(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack = {});
    static void FadeOut(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack = {});
    static void FloatIn(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack = {});
    static void FallDown(Node* g, Vec3 from, Vec3 to, float during, float delay, const eng::Callback<>& callBack = {});

    // In its place.
    static void Ding(Node* g, float during, float delay, const eng::Callback<>& callBack = {}, float scale = 2);
    static void PopUp(Node* g, float during, float delay, const eng::Callback<>& callBack = {});
    static void Shake(Node* g, float during, float delay, const eng::Callback<>& callBack = {});
};
