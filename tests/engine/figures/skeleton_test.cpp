/*
 * Plays a small skeleton read from text and checks it by its pixels and by what it tells.
 * FigureTest makes the singer before a camera and writes events and completed passes into one
 * string, so that their order can be compared. Skins and animations belong to SkeletonData, which
 * figures share, while the chosen skin, attachment and animation belong to a SkeletonRenderer. The
 * tests after the fixture's read files of their own: one that builds on another, one for a canvas
 * and several with mistakes.
 */
#include <gtest/gtest.h>

#include "engine/anim/animator.h"
#include "engine/anim/tween.h"
#include "engine/assets/assets.h"
#include "engine/figures/skeleton.h"
#include "engine/gfx/camera.h"
#include "engine/test/allocations.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "engine/ui/canvas.h"

using namespace eng;

namespace {

// The body covers -20 to 20 across and 0 to 100 up. The arm hangs on the body at (20, 80); turned
// by 90, its 20x60 picture covers -10 to 50 across and 70 to 90 up. The event at 0.5 is written
// before the one at 0.1 on purpose of order: time decides, not the place in the file.
constexpr const char* kSinger = R"(
skeleton singer
  bone root
    bone body (0,50)
      bone arm (20,30) turn=90
  slot body bone=body pic=40x100 #FF0000
  slot arm bone=arm pic=20x60 #0000FF
  skin green body=40x100 #00FF00
  skin fancy arm/glove=20x60 #FFFF00 body/coat=40x100 #FF00FF
  anim idle 1
    body.x 0:0 0.5:100 1:0
  anim sing 0.5
    arm.turn 0:0 0.5:-90
    at 0.5 end
    at 0.1 hit
)";

// Red, green … in the middle of a place of the figure, in texels from its feet.
struct FigureTest : testing::Test {
    TestFiles files{{"res/Spine/singer.skel", kSinger}};
    TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    Camera* camera = Node::Create("camera")->Add<Camera>();
    SkeletonRenderer* figure = Assets::Load<Template>("Spine/singer")->Make()->Get<SkeletonRenderer>();
    std::string told;

    FigureTest() {
        camera->node->SetLocalPosition({0, 0, -10});
        camera->halfHeight = 3.6f;
        figure->onEvent.Add([this](const std::string& name) { told += name + " "; });
        // The exclamation mark keeps a completed pass apart from an event.
        figure->onCompleted.Add([this](const std::string& name) { told += name + "! "; });
    }

    std::string ColorAt(int x, int y) {
        const Rgba color = app.Pixel(640 + x, 360 + y);
        return std::string(color.r ? "r" : "") + (color.g ? "g" : "") + (color.b ? "b" : "");
    }
};

}  // namespace

TEST_F(FigureTest, TellsEventsAndPassesInOrder) {
    figure->SetAnimation("sing", true);
    app.Frame(0.2);
    // Takes what was told so far and empties the string for the next step.
    EXPECT_EQ(std::exchange(told, ""), "hit ");
    app.Frame(0.33);
    app.Frame(0.33);
    // The steps lead to 0.53 and 0.86, which is 0.36 into the second pass. So the event at the
    // very end comes first, then the completion, then hit from the new pass.
    EXPECT_EQ(std::exchange(told, ""), "end sing! hit ");

    figure->SetAnimation("sing", false);  // the replaced pass is never completed
    // There is time for six passes, but without repeating only one is told.
    app.Run(3);
    EXPECT_EQ(std::exchange(told, ""), "hit end sing! ");

    figure->onCompleted.Add([this](const std::string& name) {
        // Changes the animation from within the callback. Of the 1.25 seconds, idle gets about
        // 0.75, too little to complete a pass of its own.
        if (name == "sing") figure->SetAnimation("idle", true);
    });
    figure->SetAnimation("sing", true);
    app.Run(1.25);
    EXPECT_EQ(figure->Animation(), "idle");
    EXPECT_EQ(std::exchange(told, ""), "hit end sing! ");

    // A missing animation is reported, but it is still completed once, later and not inside
    // SetAnimation, so code that waits for the end goes on.
    app.ExpectError("the figure singer has no animation dance");
    figure->SetAnimation("dance", true);
    EXPECT_EQ(told, "");
    app.Run(1);
    EXPECT_EQ(told, "dance! ");
}

TEST_F(FigureTest, MovesItsParts) {
    EXPECT_EQ(ColorAt(0, 20), "r");
    EXPECT_EQ(ColorAt(45, 80), "b");  // the arm lies level
    EXPECT_EQ(ColorAt(20, 105), "");

    figure->SetAnimation("idle", true);
    app.Run(0.5);
    // Keys are added to the bone's own place: at 0.5 the body stands 100 further right and takes
    // the arm along.
    EXPECT_EQ(ColorAt(0, 20), "");
    EXPECT_EQ(ColorAt(100, 20), "r");
    EXPECT_EQ(ColorAt(145, 80), "b");
    figure->SetScaleX(-1);
    EXPECT_EQ(ColorAt(-145, 80), "b");

    figure->SetAnimation("sing", false);
    app.Run(1);
    // The key's -90 is added to the bone's own 90, so the arm stands upright and covers 50 to 110
    // up. It is on the left because the figure is still mirrored.
    EXPECT_EQ(ColorAt(-20, 105), "b");  // the arm is up
    figure->Clear();
    // Clear lays the arm level again but keeps the mirroring.
    EXPECT_EQ(ColorAt(-45, 80), "b");
}

TEST_F(FigureTest, StandsAmongOthersNearOnesInFront) {
    camera->orthographic = false;
    camera->node->SetLocalPosition({0, 0, -8});
    const auto singer = Assets::Load<Template>("Spine/singer");
    for (int i = 0; i < 10; ++i) {
        const auto place = static_cast<float>(i);
        auto* other = singer->Make()->Get<SkeletonRenderer>();
        other->node->SetLocalPosition({place * 0.25f - 1, 0, place * 2});  // each one behind the one before
        // Without a skin the default one is used, so figures with even numbers are red and the
        // others green.
        other->SetSkin(i % 2 ? other->data->FindSkin("green") : nullptr);
        other->SetAnimation("sing", true);
    }
    // The fixture's own figure would stand among the ten and cover some of them.
    Destroy(figure->node);
    app.Run(0.25);
    EXPECT_EQ(ColorAt(-78, 20), "r");  // the first one hides the second,
    EXPECT_EQ(ColorAt(-42, 20), "g");  // which looks out beside it
    EXPECT_EQ(ColorAt(33, 10), "g");   // the last one is the smallest
    EXPECT_EQ(ColorAt(33, 40), "");
}

TEST_F(FigureTest, MovesWithoutAskingForMemory) {
    figure->SetAnimation("idle", true);
    MoveXTo(figure->node, 1, 10);
    // Starts over every 0.1 seconds, so repeats also fall into the measured time. The movement
    // above lasts 10 seconds and is still running then.
    TweenFloat(0, 1, 0.1f, [](float) {}).SetRepeat(kForever);
    auto* animator = Node::Create("sign")->Add<Animator>();
    animator->clips = ReadClips(ParseText("sign.anim", "clip swing 1 loop\n  .turn 0:0 1:90\n  .alpha 0:0 1:1"));
    animator->node->MakeRect();
    animator->Play("swing");
    // What is allocated while things start up doesn't count; only the 0.9 seconds after this must
    // do without.
    app.Run(2);
    const size_t before = AllocationCount();
    app.Run(0.9);
    EXPECT_EQ(AllocationCount(), before);
}

TEST_F(FigureTest, ChangesSkinsAndAttachments) {
    SkeletonData& data = *figure->data;
    EXPECT_EQ(data.FindSkin("blue"), nullptr);
    figure->SetSkin(data.FindSkin("green"));
    EXPECT_EQ(ColorAt(0, 20), "g");
    EXPECT_EQ(ColorAt(45, 80), "b");  // from the default skin

    // Neither the green skin nor the default one has a glove, and the result says so.
    EXPECT_FALSE(figure->SetAttachment("arm", "glove"));
    figure->SetSkin(data.FindSkin("fancy"));
    // The fancy skin has a coat for this slot but nothing called body, so the default picture
    // stays.
    EXPECT_EQ(ColorAt(0, 20), "r");
    EXPECT_TRUE(figure->SetAttachment("arm", "glove"));
    EXPECT_EQ(ColorAt(45, 80), "rg");

    // A part of one skin goes into another, for all figures of that data.
    Skin& green = *data.FindSkin("green");
    const int body = data.FindSlot("body");
    green.Remove(body, "body");
    // The coat goes in under the name body, so the slot shows it without a call to SetAttachment.
    green.Add(body, "body", data.FindSkin("fancy")->Get(body, "coat"));
    figure->SetSkin(data.FindSkin("green"));
    EXPECT_EQ(ColorAt(0, 20), "rb");

    figure->firstSkin = "green";
    figure->SetAnimation("idle", true);
    app.Run(0.5);
    // Halfway through idle the body stands at 100; Reset brings it back to 0, in the skin named by
    // firstSkin.
    figure->Reset();
    EXPECT_EQ(ColorAt(0, 20), "rb");
}

TEST(Skeletons, TakeOverWhatAnotherOneHas) {
    TestFiles files{{"res/Spine/singer.skel", kSinger},
                    {"res/Spine/duo.skel",
                     "skeleton duo like=Spine/singer\n  skin default arm=20x60 #00FF00\n"
                     "  anim sing 2\n    body.x 0:0 1:5"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    const auto singer = Assets::Load<SkeletonData>("Spine/singer"), duo = Assets::Load<SkeletonData>("Spine/duo");
    EXPECT_EQ(duo->FindBone("arm"), singer->FindBone("arm"));
    EXPECT_EQ(duo->FindAnimation("sing")->length, 2);
    EXPECT_EQ(duo->FindAnimation("idle")->length, 1);
    EXPECT_EQ(singer->FindAnimation("sing")->length, 0.5f);
    const int arm = duo->FindSlot("arm");
    EXPECT_NE(duo->skins[0]->Get(arm, "arm"), singer->skins[0]->Get(arm, "arm"));
    // Slot 0 is the body, the first slot in the singer's file; the duo doesn't replace its
    // picture.
    EXPECT_EQ(duo->skins[0]->Get(0, "body"), singer->skins[0]->Get(0, "body"));
}

// On a canvas the node takes the size of the figure, 40x100, with the pivot at its feet. They
// stand in the middle of the window, so the pixel 99 above is red and the one just below is not.
TEST(Skeletons, StandOnACanvas) {
    TestFiles files{
        {"res/Spine/cat.skel",
         "skeleton cat canvas\n  bone root\n    bone body (0,50)\n  slot body bone=body pic=40x100 #FF0000"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    Node* screen = Node::Create("screen");
    screen->Add<Canvas>();
    Node* cat = Assets::Load<Template>("Spine/cat")->Make(screen);
    EXPECT_EQ(cat->Size(), Vec2(40, 100));
    EXPECT_EQ(cat->Pivot(), Vec2(0.5f, 0));
    app.Frame();
    EXPECT_EQ(app.Pixel(640, 360 + 99).r, 255);
    EXPECT_EQ(app.Pixel(640, 360 - 1).r, 0);
}

TEST(Skeletons, SayWhatIsWrongInTheirFile) {
    const std::pair<const char*, const char*> cases[] = {
        {"puppet cat", "expected skeleton, found puppet"},
        {"skeleton cat\n  arm root", "expected bone, slot, skin or anim, found arm"},
        {"skeleton cat\n  bone a\n    bone a", "a second bone a"},
        {"skeleton cat\n  slot a pic=10x10", "expected bone="},
        {"skeleton cat\n  slot a bone=b", "expected a bone of this file, found b"},
        {"skeleton cat\n  bone a\n  slot a bone=a\n  skin s b=10x10", "expected a slot of this file and its picture"},
        {"skeleton cat\n  bone a\n  anim b 1\n    a.z 0:1", "expected at, or x, y, turn or scale of a bone, found a.z"},
        {"skeleton cat\n  bone a\n  anim b 1\n    at 1", "expected a name, found the end of the line"},
    };
    for (const auto& [text, expected] : cases) {
        try {
            // A text that is read without an error must fail the test too, hence the line after
            // this.
            ReadSkeleton(ParseText("cat.skel", text));
            ADD_FAILURE() << text;
        } catch (const TextError& error) {
            // Searches within the message, since the place comes before the expected words.
            EXPECT_NE(std::string(error.what()).find(expected), std::string::npos) << error.what();
        }
    }
}
