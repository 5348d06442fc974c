/*
 * Runs tweens and sequences in a test app for set spans of time and compares what they changed
 * with numbers worked out by hand. A small scene is built anew for each test, and for each row of
 * the table in the first one. The app's frames drive the tweens: a new one leaves its target alone
 * until the next frame, unless From or Complete is called. The later tests collect callbacks in a
 * string or a counter, which shows their order as well as their number.
 */
#include "engine/anim/tween.h"

#include <gtest/gtest.h>

#include "engine/loop/clock.h"
#include "engine/scene/widget.h"
#include "engine/test/test_app.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"

using namespace eng;

namespace {

struct Form : Component {
    // Finds the image by the name of its node, so that fading is also tried with a widget in place
    // of a plain pointer.
    Widget<Image> picture{this, "node"};
};

// A node at (10,20) below one at (100,0) that is scaled by 2.
struct Stage {
    // The members below are built before this body runs, so the nodes and the image exist by now.
    // In world terms the node starts at x = 100 + 2 * 10 = 120 and y = 2 * 20 = 40.
    Stage() {
        parent->SetLocalPosition({100, 0, 0});
        parent->SetLocalScale({2, 2, 2});
        node->SetLocalPosition({10, 20, 0});
        node->MakeRect();
        picture->SetColor({1, 1, 1, 0.5f});
    }

    // Stays the first member: members are built in this order and torn down in reverse, so the app
    // is there before the nodes are made.
    TestApp app;
    Node* parent = Node::Create("parent");
    Node* node = Node::Create("node", parent);
    Image* picture = node->Add<Image>();
    Group* group = node->Add<Group>();
    Form* form = parent->Add<Form>();
    // Written by the callback of the number case; a 0 shows that it has not been called yet.
    float number = 0;

    Vec3 Place() const { return node->LocalPosition(); }
    float Angle() const { return node->LocalAngles().z; }
};

// World points, which are x = 20 and x = 30 inside the scaled parent, both at the node's own
// height of 20. The two legs are equally long, so half the time ends exactly on the first point.
std::vector<Vec3> Corner() {
    return {{140, 40}, {160, 40}};
}

using Make = Tween (*)(Stage&);
using Read = float (*)(const Stage&);

}  // namespace

TEST(Tweens, MoveEveryKindOfValue) {
    const Read x = [](const Stage& s) { return s.Place().x; };
    const Read y = [](const Stage& s) { return s.Place().y; };
    const Read angle = [](const Stage& s) { return s.Angle(); };
    const Read alpha = [](const Stage& s) { return s.picture->GetColor().a; };
    struct Case {
        const char* name;
        // Plain function pointers are enough because these lambdas capture nothing and get the
        // stage as an argument.
        Make make;
        Read read;
        float atOnce, half, end;  // right after making it, after half a second, after five
        Ease ease = Ease::Linear;
    };
    // Most rows are linear, so half is the middle of the way. QuadOut has covered 1 - 0.5 * 0.5 =
    // 0.75 of it: 10 + 7.5 = 17.5. The delay leaves 0.3 seconds: 10 + 3 = 13. The repeated move is
    // 0.1 into its second round of 0.4: 10 + 2.5 = 12.5. World x 140 is local (140 - 100) / 2 =
    // 20. TurnTo passes 135 on its way to 270, which reads back as -90, while TurnInWorld gets
    // there through -45.
    const Case cases[] = {
        {"position", [](Stage& s) { return MoveTo(s.node, Vec3(20, 40), 1); }, x, 10, 15, 20},
        {"eased", [](Stage& s) { return MoveTo(s.node, Vec3(20, 40), 1); }, x, 10, 17.5f, 20, Ease::QuadOut},
        {"one axis", [](Stage& s) { return MoveYTo(s.node, 40, 1); }, y, 20, 30, 40},
        {"the free axes", [](Stage& s) { return MoveYTo(s.node, 40, 1); }, x, 10, 10, 10},
        {"offset", [](Stage& s) { return MoveBy(s.node, Vec3(8, 0), 1); }, x, 10, 14, 18},
        {"world", [](Stage& s) { return MoveInWorld(s.node, Vec3(140, 0), 1); }, x, 10, 15, 20},
        {"path", [](Stage& s) { return MoveAlong(s.node, Corner(), 1); }, x, 10, 20, 30},
        {"anchored", [](Stage& s) { return MoveAnchoredX(s.node, 20, 1); }, x, 10, 15, 20},
        {"size", [](Stage& s) { return SizeTo(s.node, Vec2(50, 60), 1); },
         [](const Stage& s) { return s.node->Height(); }, 0, 30, 60},
        {"scale", [](Stage& s) { return ScaleTo(s.node, 3, 1); }, [](const Stage& s) { return s.node->LocalScale().y; },
         1, 2, 3},
        {"angles", [](Stage& s) { return TurnTo(s.node, Vec3(0, 0, 270), 1); }, angle, 0, 135, -90},
        {"the short way", [](Stage& s) { return TurnInWorld(s.node, Vec3(0, 0, 270), 1); }, angle, 0, -45, -90},
        {"alpha", [](Stage& s) { return FadeTo(s.form->picture, 0, 1); }, alpha, 0.5f, 0.25f, 0},
        {"colour", [](Stage& s) { return ColorTo(s.picture, Color(0, 0, 0, 1), 1); }, alpha, 0.5f, 0.75f, 1},
        {"filling", [](Stage& s) { return FillTo(s.picture, 0, 1); },
         [](const Stage& s) { return s.picture->FillAmount(); }, 1, 0.5f, 0},
        {"group", [](Stage& s) { return FadeTo(s.group, 0, 1); }, [](const Stage& s) { return s.group->alpha; }, 1,
         0.5f, 0},
        {"number", [](Stage& s) { return TweenFloat(10, 20, 1, [&s](float value) { s.number = value; }); },
         [](const Stage& s) { return s.number; }, 0, 15, 20},
        {"delay", [](Stage& s) { return MoveXTo(s.node, 20, 1).SetDelay(0.2f); }, x, 10, 13, 20},
        {"from", [](Stage& s) { return MoveXTo(s.node, 20, 1).From(); }, x, 20, 15, 10},
        {"offset from", [](Stage& s) { return MoveBy(s.node, Vec3(8, 0), 1).From(); }, x, 18, 14, 10},
        {"whole units", [](Stage& s) { return MoveXTo(s.node, 20.4f, 1).InWholeUnits(); }, x, 10, 15, 20},
        {"twice", [](Stage& s) { return MoveXTo(s.node, 20, 0.4f).SetRepeat(2); }, x, 10, 12.5f, 20},
        {"no length", [](Stage& s) { return MoveXTo(s.node, 20, 0); }, x, 10, 20, 20},
        {"shake at rest", [](Stage& s) { return ShakeAnchored(s.node, Vec2(0, 9), 0.4f); }, y, 20, 20, 20},
        {"shake of no length", [](Stage& s) { return ShakePosition(s.node, Vec3(0, 9), 0); }, y, 20, 20, 20},
        {"a single swing", [](Stage& s) { return PunchRotation(s.node, Vec3(0, 0, 30), 1, 0); }, angle, 0, 30, 0},
    };
    for (const Case& entry : cases) {
        Stage stage;
        int done = 0;
        // The ease is set for every row because the expected half values hold for that ease only.
        const Tween tween = entry.make(stage).SetEase(entry.ease).OnDone([&] { ++done; });
        EXPECT_NEAR(entry.read(stage), entry.atOnce, 1e-3f) << entry.name;
        // True even for a tween of no length: it reaches its end, and calls OnDone, in a frame and
        // not while it is being made.
        EXPECT_TRUE(tween.Playing()) << entry.name;
        stage.app.Run(0.5);
        EXPECT_NEAR(entry.read(stage), entry.half, 1e-3f) << entry.name;
        stage.app.Run(4.5);
        EXPECT_NEAR(entry.read(stage), entry.end, 1e-3f) << entry.name;
        EXPECT_EQ(done, 1) << entry.name;
        EXPECT_FALSE(tween.Active()) << entry.name;
    }
}

TEST(Tweens, FollowTheirHandle) {
    Stage stage;
    std::string told;
    Tween tween;
    // Puts the node back to 0, so that x is 30 times the seconds played, and notes each update as
    // u and the end as d.
    const auto start = [&] {
        stage.node->SetLocalPosition({0, 0, 0});
        told.clear();
        tween = MoveXTo(stage.node, 30, 1).SetEase(Ease::Linear).OnUpdate([&] { told += "u"; }).OnDone([&] {
            told += "d";
        });
    };

    start();
    stage.app.Run(0.1);
    tween.Pause();
    stage.app.Run(0.1);
    EXPECT_FALSE(tween.Playing());
    EXPECT_NEAR(stage.Place().x, 3, 1e-3f);
    // The paused time is not made up for: after 0.1 + 0.1 played seconds x is 6, not 9.
    tween.Play();
    stage.app.Run(0.1);
    EXPECT_NEAR(stage.Place().x, 6, 1e-3f);
    tween.Kill();
    stage.app.Run(2);
    EXPECT_NEAR(stage.Place().x, 6, 1e-3f);
    // Three updates for each played tenth of a second and none during the pause. There is no d,
    // since a killed tween does not count as done.
    EXPECT_EQ(told, "uuuuuu");

    start();
    stage.app.Run(0.1);
    // Jumps to the end with one more update, then reports d. The second call meets a finished
    // tween and adds nothing.
    tween.Complete();
    tween.Complete();
    EXPECT_EQ(stage.Place().x, 30);
    EXPECT_EQ(told, "uuuud");

    start();
    // Replaces the callback that wrote u, so d alone is left, and it comes once although the tween
    // ends inside its own update.
    tween.OnUpdate([&] { tween.Complete(); });  // in its own update
    stage.app.Run(0.1);
    EXPECT_EQ(stage.Place().x, 30);
    EXPECT_EQ(told, "d");

    start();
    KillTweens(stage.node);
    stage.app.Frame();
    EXPECT_EQ(told, "");

    // A tween without a target accepts the whole chain of calls but never reports that it is done.
    MoveTo(nullptr, {}, 1).SetEase(Ease::Linear).OnDone([&] { told += "never"; }).Complete();
    EXPECT_EQ(told, "");
}

TEST(Tweens, EndSilentlyWithTheirTargetOrOwner) {
    Stage stage;
    int done = 0;
    // Shared by the tweens that must stay silent. The one survivor adds 10 instead of 1, so a
    // stray call would show in the sum.
    const Callback<> count([&] { ++done; });
    Lifetime login;
    Node* other = Node::Create("other");
    FadeTo(stage.group, 0, 1).OnDone(count);
    MoveXTo(other, 100, 1).SetOwner(login).OnDone(count);
    Sequence().Append(MoveXTo(stage.node, 5, 0.1f)).Call(count).Wait(1).Call(count);
    // The callback itself belongs to the group here, so it goes with the group although the tween
    // has no target node.
    TweenFloat(0, 1, 1, Callback<float>(stage.group, [](float) { FAIL(); })).OnDone(count);
    TweenFloat(0, 1, 1, [](float) {}).OnDone([&] { done += 10; });  // nobody's: always ends
    // Both ends come before the first frame. The node called other lives on, but its tween
    // belonged to login, so it never leaves 0.
    login.End();
    Destroy(stage.node);
    stage.app.Run(3);
    EXPECT_EQ(done, 10);
    EXPECT_EQ(other->LocalPosition().x, 0);
}

TEST(Tweens, RunOnInactiveNodesInGameOrRealTime) {
    Stage stage;
    stage.node->SetActive(false);
    Clock::SetScale(2);
    MoveXTo(stage.node, 70, 1).SetEase(Ease::Linear);
    MoveYTo(stage.node, 80, 1).SetEase(Ease::Linear).InRealTime();
    // Game time runs twice as fast: x has played 0.6 seconds, 10 + 60 * 0.6 = 46, and y only the
    // real 0.3, 20 + 60 * 0.3 = 38.
    stage.app.Run(0.3);
    EXPECT_NEAR(stage.Place().x, 46, 1e-3f);
    EXPECT_NEAR(stage.Place().y, 38, 1e-3f);
    // Pausing the app stops game time alone, so x stands still while the tween in real time
    // reaches its end.
    stage.app.Pause(true);
    stage.app.Run(1);
    EXPECT_NEAR(stage.Place().x, 46, 1e-3f);
    EXPECT_EQ(stage.Place().y, 80);
}

TEST(Sequences, RunTheirPartsInOrder) {
    Stage stage;
    std::string told;
    const auto tell = [&](const char* word) { return Callback<>([&told, word] { told += word; }); };
    Sequence sequence;
    // Join starts together with the part before it, and the next Append waits for the longer of
    // the two, here 0.4 seconds. At 0.2 x is therefore 10 + 40 / 2 = 30, at 0.5 the second scaling
    // is halfway from 3 to 1, and at 0.6 it ends.
    sequence.Append(ScaleTo(stage.node, 3, 0.2f).SetEase(Ease::Linear).OnDone(tell("up ")))
        .Join(MoveXTo(stage.node, 50, 0.4f).SetEase(Ease::Linear).OnDone(tell("moved ")))
        .Append(ScaleTo(stage.node, 1, 0.2f).SetEase(Ease::Linear))
        .Call(tell("down "))
        .Wait(0.2f)
        .Call(tell("waited "))
        .OnDone(tell("done"));

    stage.app.Run(0.2);
    EXPECT_NEAR(stage.Place().x, 30, 1e-3f);
    EXPECT_NEAR(stage.node->LocalScale().x, 3, 1e-3f);
    stage.app.Run(0.3);  // the second scaling starts from where the first one ended
    EXPECT_NEAR(stage.node->LocalScale().x, 2, 1e-3f);
    stage.app.Run(0.1);
    EXPECT_EQ(told, "up moved down ");
    // Carries out what is left at once, the call behind the wait included, before OnDone.
    sequence.Complete();
    EXPECT_EQ(told, "up moved down waited done");
}

TEST(Sequences, MayBeKilledByTheirOwnCalls) {
    Stage stage;
    std::string told;
    Sequence sequence;
    sequence.Append(MoveXTo(stage.node, 50, 0.1f))
        .Call([&] {
            told += "last";
            sequence.Kill();
        })
        .Call([&] { told += "never"; })
        .Append(MoveXTo(stage.node, 0, 0.1f))
        .OnDone([&] { told += "never"; });
    // One long frame spans all the parts, so the kill has to stop the rest in the middle of that
    // frame. The move before it has already ended at 50.
    stage.app.Frame(0.3);
    stage.app.Run(1);
    EXPECT_EQ(told, "last");
    EXPECT_EQ(stage.Place().x, 50);
}

TEST(Sequences, Repeat) {
    Stage stage;
    int calls = 0, done = 0;
    Sequence().Append(MoveXTo(stage.node, 50, 0.1f)).Call([&] { ++calls; }).SetRepeat(3).OnDone([&] { ++done; });
    // A round takes 0.1, so 0.25 finishes two rounds and enters the third; the next frame passes
    // 0.3 and ends it. Each round makes its own call even when several fit into one frame.
    stage.app.Frame(0.25);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(done, 0);
    stage.app.Frame(0.25);
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(done, 1);
}
