// Tweens: values that move over time.
//
//     MoveTo(panel, {0, 40}, 0.3f).SetEase(Ease::BackOut).OnDone(Bind<&RankingUI::ShowRows>(this));
//     FadeTo(m_Hint, 0, 0.2f).SetDelay(1);
//     Sequence().Append(ScaleTo(icon, 1.2f, 0.1f)).Append(ScaleTo(icon, 1, 0.1f)).Call([=] { Celebrate(); });
//
// A tween starts from the present value, first advances in the next frame, runs on inactive nodes too, and ends without
// notice when what it moves is destroyed. Of two tweens of one value the later one wins. Without a target nothing
// happens: the handle is empty, and everything on it does nothing.
#pragma once

#include <memory>
#include <vector>

#include "engine/base/callback.h"
#include "engine/base/ease.h"
#include "engine/base/math.h"

namespace eng {

class Drawable;
class Group;
class Image;
class Node;
class ScrollView;
class TweenBody;

constexpr int kForever = -1;

class Tween {
public:
    Tween() = default;
    explicit Tween(std::shared_ptr<TweenBody> body) : m_Body(std::move(body)) {}

    // Options, set in the call that makes it.
    Tween& SetEase(Ease ease);  // quad-out unless set
    Tween& SetDelay(float seconds);
    Tween& SetRepeat(int passes);  // how often it runs altogether, or kForever
    Tween& SetOwner(Owner owner);  // also ends without notice when this one is gone
    Tween& From();                 // jumps to the end value and comes back
    Tween& InRealTime();
    Tween& InWholeUnits();
    Tween& OnUpdate(Callback<> call);
    Tween& OnDone(Callback<> call);

    bool Active() const;   // neither finished nor killed
    bool Playing() const;  // active and not paused
    void Pause();
    void Play();
    void Kill();      // everything stays where it is, and nobody is told
    void Complete();  // jumps to the end, with a last update and OnDone

private:
    friend class Sequence;

    std::shared_ptr<TweenBody> m_Body;
};

// Tweens one after another or side by side. Each takes its start value when its turn comes. The sequence ends without
// notice when everything that it moves is gone, unless it has an owner of its own.
class Sequence : public Tween {
public:
    Sequence();

    Sequence& Append(const Tween& tween);  // when all before it has ended
    Sequence& Join(const Tween& tween);    // together with the one appended last
    Sequence& Wait(float seconds);
    Sequence& Call(Callback<> call);
};

// Ends all tweens of the node and its components. A sequence that moves nothing else ends with them.
void KillTweens(const Node* node);

// Places. Local positions are in the units of the parent.
Tween MoveTo(Ref<Node> node, Vec3 position, float seconds);
Tween MoveXTo(Ref<Node> node, float x, float seconds);
Tween MoveYTo(Ref<Node> node, float y, float seconds);
Tween MoveBy(Ref<Node> node, Vec3 offset, float seconds);
Tween MoveInWorld(Ref<Node> node, Vec3 position, float seconds);
Tween MoveAlong(Ref<Node> node, std::vector<Vec3> points, float seconds);  // a smooth path through the world
Tween MoveAnchored(Ref<Node> node, Vec2 position, float seconds);          // counted from the anchors
Tween MoveAnchoredX(Ref<Node> node, float x, float seconds);
Tween MoveAnchoredY(Ref<Node> node, float y, float seconds);
Tween SizeTo(Ref<Node> node, Vec2 size, float seconds);

// Scale and rotation.
Tween ScaleTo(Ref<Node> node, Vec3 scale, float seconds);
Tween ScaleTo(Ref<Node> node, float scale, float seconds);
Tween TurnTo(Ref<Node> node, Vec3 angles, float seconds);       // local; 360 is a full turn
Tween TurnInWorld(Ref<Node> node, Vec3 angles, float seconds);  // the short way

// Looks of graphics, sprites and figures.
Tween FadeTo(Ref<Drawable> picture, float alpha, float seconds);
Tween FadeTo(Ref<Group> group, float alpha, float seconds);
Tween FillTo(Ref<Image> image, float amount, float seconds);
Tween ColorTo(Ref<Drawable> picture, const Color& color, float seconds);

// To a position as ScrollView::Position tells it.
Tween ScrollTo(Ref<ScrollView> view, Vec2 position, float seconds);

// Anything else: a number that is handed over with every update, and the last time exactly at its end.
Tween TweenFloat(float from, float to, float seconds, Callback<float> update);

// Shaking returns to the rest pose. The strength is the farthest way per axis.
struct ShakeOptions {
    int vibrato = 10;       // swings per second; 0 swings out and back once
    float randomness = 90;  // degrees from 0, always the same way, to 180
    bool fadeOut = true;
};
Tween ShakePosition(Ref<Node> node, Vec3 strength, float seconds, ShakeOptions options = {});
Tween ShakeAnchored(Ref<Node> node, Vec2 strength, float seconds, ShakeOptions options = {});
Tween ShakeRotation(Ref<Node> node, Vec3 strength, float seconds, ShakeOptions options = {});
Tween ShakeScale(Ref<Node> node, Vec3 strength, float seconds, ShakeOptions options = {});

// Turns by the angles and swings back to rest.
Tween PunchRotation(Ref<Node> node, Vec3 angles, float seconds, int vibrato = 10);

}  // namespace eng
