/*
 * Plays clips written as short texts on a small stage and checks the fields and calls they leave
 * behind. ReadClips turns a text into a set; a player, animator or timeline on a node runs it as
 * the app's frames pass, finding nodes, fields and methods by name. Caption is the usual target:
 * it holds fields of several kinds and writes down in order what it is told. Results have to
 * follow from the time passed, however it is cut into frames.
 */
#include <gtest/gtest.h>

#include "engine/anim/animator.h"
#include "engine/anim/clip_player.h"
#include "engine/anim/timeline.h"
#include "engine/anim/tween_clip.h"
#include "engine/loop/clock.h"
#include "engine/test/test_app.h"
#include "engine/ui/group.h"

using namespace eng;

namespace {

// What a clip can write and call.
struct Caption : Component {
    int id = 0;
    float size = 0;
    bool bold = false;
    Color color;
    Vec2 shift;
    std::string text;
    std::string told;

    void Tell(const std::string& text) { told += text + " "; }
    void Refresh() { told += std::to_string(id) + " "; }
    void Off() { node->SetActive(false); }
    // Leaves a mark when a clip has written to this component.
    void OnAnimated() override { told += "* "; }
};

// Errors name the file test.anim and the line within the text, counted from 1.
std::shared_ptr<ClipSet> Clips(std::string_view text) {
    return ReadClips(ParseText("test.anim", text));
}

struct ClipStage {
    TestApp app;
    Node* root = Node::Create("root");
    Node* panel = Node::Create("Panel", root);
    Caption* caption = panel->Add<Caption>();

    // Hands over the record and empties it, so the next check sees new calls alone.
    std::string Told() { return std::exchange(caption->told, ""); }
};

}  // namespace

// Clips name fields and methods by text, so one of Caption's that isn't listed here can't be
// found.
ENG_CLASS(Caption, eng::Component, FIELD(id), FIELD(size), FIELD(bold), FIELD(color), FIELD(shift), FIELD(text),
          METHOD(Tell), METHOD(Refresh), METHOD(Off))

TEST(Clips, MoveEveryKindOfFieldOverUnevenFrames) {
    ClipStage stage;
    stage.panel->MakeRect();
    auto* player = stage.root->Add<ClipPlayer>();
    // Panel.size names a field at the child, .x one at the player's own node. A pair is
    // time:value; step holds a value until the next time, where numbers without it glide.
    player->clips = Clips(R"(
clip all 2
  Panel.id     0:0 1:10 2:20 step
  Panel.size   0.5:0 1.5:8 ease=quadIn
  Panel.bold   0:off 0.9:on 1.02:off
  Panel.z      0:0 2:6
  Panel.color  0:#000000 2:#FFFFFF
  Panel.shift  0:(0,0) 2:(4,8)
  Panel.text   0:"好" 0.9:开场
  Panel.alpha  0:1 2:0
  Panel.scale  0:1 2:3
  Panel.turn   0:0 2:90
  .x           0:0 2:-20
)");
    player->Play("all");
    const Caption& caption = *stage.caption;
    // The frames add up to 1 s, the middle of the clip. size runs from 0.5 to 1.5 s, so it is half
    // way, and quadIn gives 0.5 * 0.5 * 8 = 2.
    for (const double frame : {0.3, 0.1, 0.25, 0.25, 0.1})
        stage.app.Frame(frame);
    EXPECT_EQ(caption.id, 10);
    EXPECT_NEAR(caption.size, 2, 0.01f);
    EXPECT_TRUE(caption.bold);
    EXPECT_NEAR(caption.color.g, 0.5f, 0.01f);
    EXPECT_NEAR(caption.shift.y, 4, 0.01f);
    EXPECT_EQ(caption.text, "开场");
    EXPECT_NEAR(stage.panel->Get<Group>()->alpha, 0.5f, 0.01f);
    EXPECT_NEAR(stage.panel->LocalScale().y, 2, 0.01f);
    EXPECT_NEAR(stage.panel->LocalAngles().z, 45, 0.1f);
    EXPECT_NEAR(stage.panel->LocalPosition().z, 3, 0.01f);
    EXPECT_NEAR(stage.root->LocalPosition().x, -10, 0.1f);
    EXPECT_TRUE(player->Playing());
    stage.app.Run(2);
    EXPECT_EQ(stage.root->LocalPosition().x, -20);
    EXPECT_FALSE(player->Playing());

    player->AddClip(player->Find("all"), "again");
    // After 0.2 s the new pass by itself stands at -2, and half of the 0.4 s fade is over.
    player->CrossFade("again", 0.4f);
    stage.app.Run(0.2);
    EXPECT_NEAR(stage.root->LocalPosition().x, -11, 0.1f);  // half way from -20 to -2
}

TEST(Clips, CallMethodsOncePerPassInOrderOfTime) {
    struct Case {
        const char* clip;
        std::vector<double> frames;
        const char* told;
    };
    // A loop of 0.1 s run for 0.35 s begins at 0, 0.1, 0.2 and 0.3, which makes four a and three
    // b. A time of 9 is cut to the length 1. Off hides the node, yet the b of the same moment is
    // still called. OnAnimated comes when a value changes, Refresh in each frame.
    const Case cases[] = {
        {"clip c 1\n  at 1 Tell(end)\n  at 0 Tell(start)\n  at 0.5 Tell(0.5)",
         {0.1, 0.1, 0.3, 0.3, 0.3, 3},
         "start 0.5 end "},
        {"clip c 0.1 loop\n  at 0 Tell(a)\n  at 0.1 Tell(b)", {0.1, 0.25}, "a b a b a b a "},
        {"clip c 1\n  at 0 Tell(a)\n  at 9 Tell(late)\n  at 0 Nobody optional", {0.1, 0.3, 0.3, 0.3}, "a late "},
        {"clip c 1\n  at 0 Tell(a)\n  at 0.5 Off\n  at 0.5 Tell(b)", {0.1, 0.3, 0.3, 0.3, 0.3}, "a b "},
        {"clip c 1 loop\n  .id 0:1 0.5:2 step\n  each Refresh", {0.1, 0.3, 0.3}, "* 1 1 * 2 "},
    };
    for (const Case& entry : cases) {
        ClipStage stage;
        auto* player = stage.panel->Add<ClipPlayer>();
        player->clips = Clips(entry.clip);
        player->Play("c");
        for (const double frame : entry.frames)
            stage.app.Frame(frame);
        EXPECT_EQ(stage.Told(), entry.told) << entry.clip;
    }
}

TEST(Clips, TakeChangedEventsForAllWhoPlayThem) {
    ClipStage stage;
    auto* animator = stage.panel->Add<Animator>();
    animator->clips = Clips("clip open 0.5");
    ClipEvent event;
    event.method = "Tell";
    event.argument = "added";
    event.time = 100;  // is cut to the length
    animator->clips->Find("open")->AddEvent(event);
    animator->Play("open");
    stage.app.Run(0.4);
    EXPECT_EQ(stage.Told(), "");
    // 0.6 s is past the length of 0.5 s, to which the time 100 was cut.
    stage.app.Run(0.2);
    EXPECT_EQ(stage.Told(), "added ");
}

TEST(Animators, SwitchStatesAndBeginAfresh) {
    ClipStage stage;
    auto* animator = stage.panel->Add<Animator>();
    animator->clips = Clips(R"(
clip open 1
  .x 0:0 1:10
clip shake 0.5 loop
  .x 0:100 0.5:110
start open
when IsShake shake else open
)");
    const auto x = [&] { return stage.panel->LocalPosition().x; };
    stage.panel->SetActive(false);
    // Switching the node on enters the start state without a call of Play.
    stage.panel->SetActive(true);
    EXPECT_EQ(animator->State(), "open");
    stage.app.Run(0.5);
    EXPECT_NEAR(x(), 5, 1e-3f);
    EXPECT_NEAR(animator->NormalizedTime(), 0.5f, 1e-3f);

    animator->SetBool("IsShake");
    // The change of state is done within SetBool, which also writes the first values.
    EXPECT_EQ(x(), 100);
    stage.app.Run(0.8);
    animator->SetBool("IsShake");  // changes nothing
    // 0.8 s of a 0.5 s loop is 1.6 passes; a fresh start would have set this back to 0.
    EXPECT_GT(animator->NormalizedTime(), 1.5f);
    EXPECT_GT(x(), 105);
    animator->SetBool("IsShake", false);
    EXPECT_EQ(animator->State(), "open");

    // The second argument is a share of the length: half of 0.5 s is 0.25 s, where x is 105.
    animator->PlayFrom("shake", 0.5f);
    animator->speed = 0;
    stage.app.Run(1);
    EXPECT_NEAR(x(), 105, 1e-3f);

    // Expected once although Play is called twice; the state stays as it was.
    stage.app.ExpectError("there is no state close");
    animator->Play("close");
    animator->Play("close");
    EXPECT_EQ(animator->State(), "shake");
    stage.panel->SetActive(false);
    stage.panel->SetActive(true);
    // Switched on again, the animator is back at the beginning of open.
    EXPECT_EQ(x(), 0);
}

TEST(Timelines, ArePausedByTheirOwnEventsAndResumed) {
    ClipStage stage;
    auto* timeline = stage.root->Add<Timeline>();
    int stopped = 0;
    timeline->onStopped.Add([&] { ++stopped; });
    timeline->clips = Clips(R"(
clip scene 2
  .x 0:0 2:20
  at 1 Pause
  at 1 Panel.Tell(resumed)
)");
    timeline->Play();
    // Both events lie at 1 s. Pause stops the time exactly there, so x stays 10, and holds back
    // the Tell after it until Resume.
    stage.app.Run(3);
    EXPECT_FALSE(timeline->Playing());
    EXPECT_EQ(stage.Told(), "");
    EXPECT_NEAR(stage.root->LocalPosition().x, 10, 0.01f);
    timeline->Resume();
    stage.app.Run(0.5);
    EXPECT_EQ(stage.Told(), "resumed ");
    EXPECT_NEAR(stage.root->LocalPosition().x, 15, 0.01f);
    EXPECT_EQ(stopped, 0);
    stage.app.Run(1);
    EXPECT_EQ(stopped, 1);

    timeline->Play();
    timeline->Stop();
    timeline->Stop();
    // The second Stop finds nothing playing and reports nothing. Switching the node off while it
    // plays counts as a stop.
    EXPECT_EQ(stopped, 2);
    timeline->Play();
    stage.root->SetActive(false);
    EXPECT_EQ(stopped, 3);
}

TEST(TweenClips, PlayWhatTheTemplatePrepared) {
    ClipStage stage;
    auto* clip = stage.panel->Add<TweenClip>();
    EXPECT_FALSE(clip->Exists());
    clip->field = "size";
    clip->to = 10;
    // With from set, the field starts at the value of to and runs back to the one it had: from 10
    // to 4.
    clip->from = true;
    clip->seconds = 1;
    int done = 0;
    stage.caption->size = 4;
    clip->Play([&] { ++done; });
    EXPECT_EQ(stage.caption->size, 10);
    stage.app.Run(0.5);
    clip->Play([&] { ++done; });  // in the middle: comes back to the same place
    stage.app.Run(0.5);
    clip->Complete();
    EXPECT_EQ(stage.caption->size, 4);
    // The second Play cut the first one short, and the callback of the first is dropped.
    EXPECT_EQ(done, 1);
}

TEST(Clips, SayWhatIsWrongInTheirFile) {
    // Frame times have to rise, so 0:2 after 0:1 is refused although the values differ.
    const std::pair<const char*, const char*> cases[] = {
        {"clips open", "expected clip, start or when, found clips"},
        {"clip open", "expected a length in seconds, found the end of the line"},
        {"clip open 0", "expected a length above 0, found 0"},
        {"clip open 1 once", "expected loop, found once"},
        {"clip open 1\nclip open 1", "a second clip open"},
        {"clip open 1\n  Panel 0:1", "expected at, each, or a field such as Panel.alpha"},
        {"clip open 1\n  .x", "expected frames such as 0:0 0.4:1"},
        {"clip open 1\n  .x 0:1 0:2", "expected a later time, found 0:2"},
        {"clip open 1\n  .x 0:1 ease=fast", "expected an ease such as quadOut, found fast"},
        {"clip open 1\n  at 1", "expected a method, found the end of the line"},
        {"start open", "expected a clip of this file, found open"},
    };
    for (const auto& [text, expected] : cases) {
        try {
            Clips(text);
            ADD_FAILURE() << text;
        } catch (const Error& error) {
            EXPECT_NE(std::string(error.what()).find(expected), std::string::npos) << error.what();
        }
    }
}

TEST(Clips, SayOnceWhatTheyDontFind) {
    ClipStage stage;
    auto* player = stage.root->Add<ClipPlayer>();
    player->clips = Clips("clip c 1 loop\n  Panel.price 0:1\n  Sign.x 0:1\n  .x 0:left\n  at 0 Nobody");
    stage.app.ExpectError("test.anim:2: root/Panel has no field price");
    stage.app.ExpectError("test.anim:3: root has no node Sign");
    stage.app.ExpectError("test.anim:4: expected a number, found left");
    stage.app.ExpectError("nothing at root has the method Nobody");
    player->Play("c");
    // The clip passes its end twice, yet each message is expected once.
    stage.app.Run(2.5);
}
