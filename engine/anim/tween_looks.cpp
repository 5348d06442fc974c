// Tweens of colours, opacity and what controls show.
#include "engine/anim/value_tween.h"
#include "engine/gfx/drawable.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"

namespace eng {
namespace {

// The cast is unchecked; the typed Ref parameters of the functions below make sure that a channel
// meets the right class.
constexpr TweenChannel kColor{
    [](const Object* object) -> AnimatedValue { return static_cast<const Drawable*>(object)->GetColor(); },
    [](Object* object, const AnimatedValue& value) { static_cast<Drawable*>(object)->SetColor(value); }};
constexpr TweenChannel kGroupAlpha{
    [](const Object* object) -> AnimatedValue { return static_cast<const Group*>(object)->alpha; },
    [](Object* object, const AnimatedValue& value) { static_cast<Group*>(object)->alpha = value; }};

constexpr TweenChannel kFill{
    [](const Object* object) -> AnimatedValue { return static_cast<const Image*>(object)->FillAmount(); },
    [](Object* object, const AnimatedValue& value) { static_cast<Image*>(object)->SetFillAmount(value); }};
constexpr TweenChannel kScroll{
    [](const Object* object) -> AnimatedValue { return static_cast<const ScrollView*>(object)->Position(); },
    [](Object* object, const AnimatedValue& value) { static_cast<ScrollView*>(object)->SetPosition(value); }};

// Here the target is a component, so the value is read from it, while the id comes from its node:
// that is what KillTweens looks for. An empty target starts nothing.
template <class T>
Tween Start(const TweenChannel& channel, const Ref<T>& target, AnimatedValue to, float seconds, int axes = kAllAxes) {
    if (!target) return {};
    const auto tween = std::make_shared<ValueTween>(channel, target.Get(), target->node->Id(), to, seconds);
    tween->axes = axes;
    return StartTween(tween);
}

}  // namespace

Tween FadeTo(Ref<Drawable> picture, float alpha, float seconds) {
    // The zeros are never written, since kW lets only the fourth number through. Other code may
    // change the colour during the fade.
    return Start(kColor, picture, {0, 0, 0, alpha}, seconds, kW);
}
Tween FadeTo(Ref<Group> group, float alpha, float seconds) {
    return Start(kGroupAlpha, group, alpha, seconds);
}
Tween FillTo(Ref<Image> image, float amount, float seconds) {
    return Start(kFill, image, amount, seconds);
}
Tween ColorTo(Ref<Drawable> picture, const Color& color, float seconds) {
    // This writes all four numbers, alpha included, so it and a FadeTo on the same picture
    // overwrite each other while both run.
    return Start(kColor, picture, color, seconds);
}
Tween ScrollTo(Ref<ScrollView> view, Vec2 position, float seconds) {
    return Start(kScroll, view, position, seconds);
}

}  // namespace eng
