// Tweens of a node's place, size, scale and rotation, and of plain numbers.
#include "engine/anim/value_tween.h"
#include "engine/base/random.h"
#include "engine/scene/node.h"

namespace eng {
namespace {

// Builds a channel at compile time from a getter and a setter of T. The casts are unchecked, so a
// channel may only be paired with an object that really is a T. Being static constants, the
// channels outlive the tweens, which keep just a reference to them.
template <class T, auto Get, auto Set, bool IsRotation = false>
constexpr TweenChannel kChannel{
    [](const Object* object) -> AnimatedValue { return (static_cast<const T*>(object)->*Get)(); },
    [](Object* object, const AnimatedValue& value) { (static_cast<T*>(object)->*Set)(value); }, IsRotation};

constexpr const TweenChannel& kPosition = kChannel<Node, &Node::LocalPosition, &Node::SetLocalPosition>;
constexpr const TweenChannel& kWorldPosition = kChannel<Node, &Node::Position, &Node::SetPosition>;
constexpr const TweenChannel& kAnchored = kChannel<Node, &Node::AnchoredPosition, &Node::SetAnchoredPosition>;
constexpr const TweenChannel& kSize = kChannel<Node, &Node::Size, &Node::SetSize>;
constexpr const TweenChannel& kScale = kChannel<Node, &Node::LocalScale, &Node::SetLocalScale>;
constexpr const TweenChannel& kAngles = kChannel<Node, &Node::LocalAngles, &Node::SetLocalAngles>;
// The final true makes ValueTween blend with Slerp instead of number by number.
constexpr const TweenChannel& kWorldRotation = kChannel<Node, &Node::Rotation, &Node::SetRotation, true>;

// Node must not be null here, as its id is read; callers test it first. The tween reads its start
// value while it is being made.
std::shared_ptr<ValueTween> Make(const TweenChannel& channel, Node* node, AnimatedValue to, float seconds) {
    return std::make_shared<ValueTween>(channel, node, node->Id(), to, seconds);
}

// An empty node gives an empty Tween and starts nothing, so callers needn't test for it. The axes
// are set before StartTween, ahead of the first Show.
Tween Start(const TweenChannel& channel, const Ref<Node>& node, AnimatedValue to, float seconds, int axes = kAllAxes) {
    if (!node) return {};
    const auto tween = Make(channel, node.Get(), to, seconds);
    tween->axes = axes;
    return StartTween(tween);
}

// Turning points to this side and that side of the rest pose.
std::vector<Vec3> Turns(Vec3 strength, float seconds, const ShakeOptions& options) {
    // A vibrato of 10 over 0.5 seconds gives 5 turns. The minimum of 1 leaves a turning point even
    // in a very short shake.
    const int count = std::max(1, static_cast<int>(static_cast<float>(options.vibrato) * seconds));
    std::vector<Vec3> turns;
    for (int i = 0; i < count; ++i) {
        // With 4 turns the heights are 1, 0.75, 0.5 and 0.25. Zero isn't needed, as SwingTween
        // adds the way back to rest itself.
        const float height = options.fadeOut ? 1 - static_cast<float>(i) / static_cast<float>(count) : 1;
        const auto side = [&] {
            // Half a turn per step makes the cosine change sign: 1, -1, 1. Randomness is in
            // degrees and weakens the swing: with 30, the second angle lies between 150 and 210,
            // so its cosine is between -1 and about -0.87. The three axes draw separately.
            const float angle = 180 * static_cast<float>(i) + Random::Shared().Range(-1.f, 1.f) * options.randomness;
            return height * std::cos(Radians(angle));
        };
        turns.push_back(strength * Vec3(side(), side(), side()));
    }
    return turns;
}

// The turns are offsets from the value that the node has at the start, so the shake ends on that
// value again.
Tween Shake(const TweenChannel& channel, const Ref<Node>& node, Vec3 strength, float seconds,
            const ShakeOptions& options) {
    if (!node) return {};
    return StartTween(std::make_shared<SwingTween>(channel, node.Get(), Turns(strength, seconds, options), seconds));
}

}  // namespace

Tween MoveTo(Ref<Node> node, Vec3 position, float seconds) {
    return Start(kPosition, node, position, seconds);
}
// Only x is written; ValueTween::Show puts the present y and z back in each step. So this can run
// beside MoveYTo on the same node.
Tween MoveXTo(Ref<Node> node, float x, float seconds) {
    return Start(kPosition, node, {x}, seconds, kX);
}
Tween MoveYTo(Ref<Node> node, float y, float seconds) {
    // The 0 just fills the place of x, which kY leaves out.
    return Start(kPosition, node, {0, y}, seconds, kY);
}
Tween MoveBy(Ref<Node> node, Vec3 offset, float seconds) {
    if (!node) return {};
    const auto tween = Make(kPosition, node.Get(), offset, seconds);
    // The first Show adds the start value: from x = 3, an offset of 2 ends at 5. In a sequence
    // that start is read when its turn comes.
    tween->isOffset = true;
    return StartTween(tween);
}
Tween MoveInWorld(Ref<Node> node, Vec3 position, float seconds) {
    return Start(kWorldPosition, node, position, seconds);
}
Tween MoveAlong(Ref<Node> node, std::vector<Vec3> points, float seconds) {
    if (!node) return {};
    // PathTween puts the node's own position in front, so the points needn't include it. With no
    // points the node stays where it is.
    return StartTween(std::make_shared<PathTween>(kWorldPosition, node.Get(), std::move(points), seconds));
}
Tween MoveAnchored(Ref<Node> node, Vec2 position, float seconds) {
    return Start(kAnchored, node, position, seconds);
}
Tween MoveAnchoredX(Ref<Node> node, float x, float seconds) {
    return Start(kAnchored, node, {x}, seconds, kX);
}
Tween MoveAnchoredY(Ref<Node> node, float y, float seconds) {
    return Start(kAnchored, node, {0, y}, seconds, kY);
}
Tween SizeTo(Ref<Node> node, Vec2 size, float seconds) {
    return Start(kSize, node, size, seconds);
}

Tween ScaleTo(Ref<Node> node, Vec3 scale, float seconds) {
    return Start(kScale, node, scale, seconds);
}
Tween ScaleTo(Ref<Node> node, float scale, float seconds) {
    return ScaleTo(node, Vec3(scale, scale, scale), seconds);
}
Tween TurnTo(Ref<Node> node, Vec3 angles, float seconds) {
    // The angles are blended as plain numbers, so from 0 to 270 the halfway value is 135, unlike
    // the Slerp of TurnInWorld.
    return Start(kAngles, node, angles, seconds);
}
Tween TurnInWorld(Ref<Node> node, Vec3 angles, float seconds) {
    return Start(kWorldRotation, node, Quat::FromEuler(angles), seconds);
}

Tween TweenFloat(float from, float to, float seconds, Callback<float> update) {
    return StartTween(std::make_shared<FloatTween>(from, to, seconds, std::move(update)));
}

Tween ShakePosition(Ref<Node> node, Vec3 strength, float seconds, ShakeOptions options) {
    return Shake(kPosition, node, strength, seconds, options);
}
Tween ShakeAnchored(Ref<Node> node, Vec2 strength, float seconds, ShakeOptions options) {
    return Shake(kAnchored, node, Vec3(strength), seconds, options);
}
Tween ShakeRotation(Ref<Node> node, Vec3 strength, float seconds, ShakeOptions options) {
    return Shake(kAngles, node, strength, seconds, options);
}
Tween ShakeScale(Ref<Node> node, Vec3 strength, float seconds, ShakeOptions options) {
    return Shake(kScale, node, strength, seconds, options);
}

Tween PunchRotation(Ref<Node> node, Vec3 angles, float seconds, int vibrato) {
    // Without randomness the three axes share one sign: the node swings to plus angles, then minus
    // angles, and so on. The other options keep their defaults.
    return Shake(kAngles, node, angles, seconds, {.vibrato = vibrato, .randomness = 0});
}

}  // namespace eng
