/*
 * Writes the hole's place, size, turn and shape into the material of the darkening image and
 * animates its zoom. SetMaskTarget, SetCycleTarget and SetRect do nothing while isInEffect is set,
 * so the hole has to be placed before TweenIn starts. The tweens change scale, which reaches the
 * shader as its reciprocal.
 */
#include "game/tutorial/ui_guide_mask.h"

#include <numbers>

#include "engine/gfx/material.h"
#include "engine/loop/calls.h"

ENG_CLASS(UI_GuideMask, eng::Component, FIELD(target))

namespace CUI::UI {

constexpr float kWideOpen = 60, kAlmostOpen = 50;
constexpr float kClosed = 10000;

void UI_GuideMask::OnCreate() {
    TargetRect = node;
    if (target) return;
    target = node->Get<Image>();
    target->material = Material::Create("Unlit/Transparent Rect");
}

// The vertical edges are counted from the top. Their distance from the middle is in parts of the width, as the shader
// expects it.
void UI_GuideMask::SetHole(Vec2 center, Vec2 size, float zoom, float angle) {
    // In an area of 1000 by 500, a hole of 100 by 50 in the middle gives half = (0.05, 0.025) and
    // _Rect = (0.45, 0.475, 0.55, 0.525).
    const float width = TargetRect->Width(), height = TargetRect->Height();
    const Vec2 at{(center.x + width / 2) / width, (center.y + height / 2) / height};
    const Vec2 half = size / (2 * width);
    Material& material = *target->material;
    material.SetFloat("_Aspect", height / width);
    material.SetVector("_Rect", {at.x - half.x, 1 - at.y - half.y, at.x + half.x, 1 - at.y + half.y});
    material.SetVector("_CenterPoint", {at.x, at.y, zoom, 0});
    material.SetFloat("_Angle", angle);
    material.Switch("Rect", true);
}

void UI_GuideMask::SetMaskTarget(const Node* widget, Vec3 screenPos) {
    if (isInEffect) return;
    const float angle = (360 - widget->LocalAngles().z) / 180 * std::numbers::pi_v<float>;
    SetHole(screenPos.Xy(), widget->Size(), 1 / scale, angle);
}

void UI_GuideMask::SetCycleTarget(const Node* widget, float power) {
    if (isInEffect) return;
    SetMaskTarget(widget, {});
    // SetHole has just set w to 0 and switched to the rectangle, so both are changed after it.
    Vec4 center = target->material->GetVector("_CenterPoint");
    center.w = power;
    target->material->SetVector("_CenterPoint", center);
    target->material->Switch("Rect", false);
}

void UI_GuideMask::SetRect(float x, float y, float w, float h) {
    if (!isInEffect) SetHole({x, y}, {w, h}, 1, 0);
}

void UI_GuideMask::SetScale(float s) {
    Vec4 center = target->material->GetVector("_CenterPoint");
    // 0 has no reciprocal, so the hole shrinks to a ten-thousandth of its size instead.
    center.z = s == 0 ? kClosed : 1 / s;
    target->material->SetVector("_CenterPoint", center);
}

void UI_GuideMask::TweenIn(float duration) {
    tweener.Kill();
    scale = kWideOpen;
    SetScale(scale);
    TweenScale(1, duration);
}

void UI_GuideMask::TweenOut(float duration) {
    // The old tween ends first, or two would write scale at once.
    tweener.Complete();
    TweenScale(kAlmostOpen, duration);
}

void UI_GuideMask::TweenScale(float to, float duration) {
    isInEffect = true;
    tweener = TweenFloat(scale, to, duration, {this, [this](float value) {
                                                   scale = value;
                                                   SetScale(value);
                                               }});
    After(duration, {this, [this] { isInEffect = false; }});
}

}  // namespace CUI::UI
