/*
 * Draws a small cat from a text file and reads single pixels to see which layer, face or pose is
 * showing. PuppetTest writes the file, starts the app on its folder and puts the cat before a
 * camera; the ends that PuppetMotion tells are gathered in a list. The layers differ in colour, so
 * ColorAt can name them by letters: red head, blue eyes, green angry eyes, cyan closed ones.
 */
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/assets/template.h"
#include "engine/figures/puppet.h"
#include "engine/figures/puppet_hits.h"
#include "engine/figures/puppet_look.h"
#include "engine/gfx/camera.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;

namespace {

// At rest the head covers -50 to 50 across and 50 to 150 up, the eyes -20 to 20 and 110 to 130;
// the pixels in the tests are chosen from that. timeScale=0 holds the blinking still until a test
// wants it.
constexpr const char* kCat = R"(
puppet cat timeScale=0 + LookController
  layer head at=(0,100) joint=(0,50) pic=100x100 #FF0000
  layer eyes at=(0,120) on=head pic=40x20 #0000FF follow=(ParamEyeBallX*10,ParamEyeBallY*10) blink=40x20 #00FFFF
  area Nose (0,100) 20x20
  area Head (0,100) 100x100
  expression calm.exp3
  expression angry.exp3 eyes=40x20 #00FF00
  motion idle 1 loop
    head.y 0:0 0.5:50 1:0
  motion nod 0.5
    head.turn 0:0 0.5:90
)";

// Members are made in the order they stand in: files before the app that reads them, the app
// before nodes and assets.
struct PuppetTest : testing::Test {
    TestFiles files{{"res/Live2D/cat/cat.puppet", kCat}};
    TestApp app{1280, 720, {.dataFolder = files.Folder()}};
    Camera* camera = Node::Create("camera")->Add<Camera>();
    Node* cat = Assets::Load<Template>("Live2D/cat/cat")->Make();
    PuppetMotion* motion = cat->Get<PuppetMotion>();
    std::vector<float> ended;

    PuppetTest() {
        camera->node->SetLocalPosition({0, 0, -10});
        // 7.2 units on 720 pixels make 100 pixels per unit, and one per texel.
        camera->halfHeight = 3.6f;
        motion->onEnd = Callback<float>([this](float number) { ended.push_back(number); });
    }

    // In texels from the puppet's feet.
    std::string ColorAt(int x, int y) {
        const Rgba color = app.Pixel(640 + x, 360 + y);
        return std::string(color.r ? "r" : "") + (color.g ? "g" : "") + (color.b ? "b" : "");
    }
    static std::shared_ptr<Clip> Motion(const std::string& name) {
        return Assets::Load<Clip>("Live2D/cat/motions/" + name);
    }
};

}  // namespace

TEST_F(PuppetTest, ComesInParts) {
    const auto motions = Assets::Load<PuppetMotionList>("Live2D/cat/cat.fadeMotionList");
    ASSERT_EQ(motions->motions.size(), 2u);
    EXPECT_EQ(motions->motions[1].name, "nod.fade");
    // Loading the list again gives the same object, so this change is seen by others who load it
    // meanwhile.
    motions->motions[1].number = static_cast<int32_t>(Motion("nod")->Number());
    EXPECT_EQ(Assets::Load<PuppetMotionList>("Live2D/cat/cat.fadeMotionList"), motions);
    EXPECT_EQ(Assets::Load<PuppetExpressionList>("Live2D/cat/cat.expressionList")->expressions[1], "angry.exp3");
    EXPECT_EQ(Motion("jump"), nullptr);
    EXPECT_EQ(Assets::Load<PuppetMotionList>("Live2D/dog/dog.fadeMotionList"), nullptr);
    EXPECT_NE(cat->Get<LookController>(), nullptr);
}

TEST_F(PuppetTest, TellsTheEndOfAMotionOnce) {
    motion->Play(Motion("idle"), true);
    app.Run(0.5);
    EXPECT_EQ(ColorAt(0, 190), "r");  // half a picture higher, with the eyes
    EXPECT_EQ(ColorAt(0, 170), "b");
    app.Run(2);
    motion->Play(Motion("nod"), false, 2);
    app.Run(0.1);
    motion->Play(Motion("nod"), false);
    app.Run(2);
    // Only one end is told, although idle went round and nod was asked for twice.
    EXPECT_EQ(ended, std::vector{static_cast<float>(Motion("nod")->Number())});
    // The eyes are 70 above the joint at (0, 50), so a quarter turn puts them 70 to its left.
    EXPECT_EQ(ColorAt(-70, 50), "b");  // about its joint
    EXPECT_EQ(ColorAt(0, 120), "");
}

TEST_F(PuppetTest, LooksAtAMovingTarget) {
    auto* eyes = cat->Find("ParamEyeBallX")->Add<LookParameter>();
    eyes->factor = 2;
    auto* target = Node::Create("target")->Add<LookPoint>();
    cat->Get<LookController>()->target = target;
    // The far target counts as 1 at most: the eyes move by 1 * 2 * 10 = 20 texels and cover 0 to
    // 40. At -0.5 they move by -10 and cover -30 to 10.
    target->node->SetPosition({50, 0, 0});
    app.Run(1);
    EXPECT_EQ(ColorAt(39, 120), "b");
    EXPECT_EQ(ColorAt(-1, 120), "r");
    target->node->SetPosition({-0.5f, 0, 0});
    app.Run(1);
    EXPECT_EQ(ColorAt(-29, 120), "b");
    target->node->SetActive(false);
    app.Run(1);
    EXPECT_EQ(ColorAt(-29, 120), "r");
}

TEST_F(PuppetTest, ChangesItsFace) {
    cat->Get<PuppetExpression>()->current = 1;
    EXPECT_EQ(ColorAt(0, 120), "g");
    auto* blink = cat->Get<AutoBlink>();
    EXPECT_EQ(blink->timeScale, 0);
    blink->timeScale = 1;
    // The bound on the frames makes a blink that doesn't come fail below instead of hanging.
    for (int i = 0; i < 300 && blink->Opening() > 0.4f; ++i)
        app.Frame();
    EXPECT_EQ(ColorAt(0, 120), "gb");
    blink->Reset();
    cat->Get<PuppetExpression>()->current = 0;
    EXPECT_EQ(ColorAt(0, 120), "b");
    cat->SetLocalAngles({0, 180, 0});  // seen from behind, what is in front is hidden
    EXPECT_EQ(ColorAt(0, 120), "r");
    cat->Get<PuppetRenderer>()->layerOrder = PuppetOrder::FrontToBack;
    EXPECT_EQ(ColorAt(0, 120), "b");
}

// The texture has half the window's size, so a unit takes 50 pixels and the middle of both areas
// is met at (50, 50). From there the Nose reaches 5 pixels and the Head 25; where they overlap,
// the Nose is told.
TEST_F(PuppetTest, IsHitThroughACameraThatDrawsIntoATexture) {
    camera->target = std::make_shared<RenderTexture>(640, 360);
    cat->SetLocalPosition({1, 0, 5});
    const auto* hits = cat->Add<PuppetHits>();
    const auto hit = [&](float x, float y) {
        return hits->Raycast(camera->ScreenRay({320 + x, 180 + y})).value_or("");
    };
    EXPECT_EQ(hit(50, 50), "Nose");
    EXPECT_EQ(hit(50 + 20, 50 + 20), "Head");
    EXPECT_EQ(hit(50 + 30, 50), "");
    cat->SetActive(false);
    EXPECT_EQ(hit(50, 50), "");
}
