// Darkens the screen but for a hole over the control that the player is to press. It takes no touches.
//
//     m_Mask->SetMaskTarget(button->node, place);  // from the middle of the screen
//     m_Mask->TweenIn(0.2f);                       // the hole closes in on it
#pragma once

#include "engine/anim/tween.h"
#include "engine/ui/image.h"
#include "ui/framework/names.h"

namespace CUI::UI {

class UI_GuideMask final : public Component {
public:
    Ref<Node> TargetRect;     // covered by it: its own rectangle
    Ref<Image> target;        // gets a material of its own unless a template names it
    float scale = 1;          // of the hole
    bool isInEffect = false;  // the hole opens or closes, and stays where it is

    void SetMaskTarget(const Node* widget, Vec3 screenPos);
    void SetCycleTarget(const Node* widget, float power);  // round, power times as wide as the widget
    void SetRect(float x, float y, float w, float h);
    void SetScale(float s);

    void TweenIn(float duration);
    void TweenOut(float duration);

    void OnCreate() override;
    void OnDestroy() override { tweener.Kill(); }

private:
    void SetHole(Vec2 center, Vec2 size, float zoom, float angle);
    void TweenScale(float to, float duration);

    Tween tweener;
};

}  // namespace CUI::UI
