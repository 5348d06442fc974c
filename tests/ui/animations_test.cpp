/*
 * Checks the effect components by letting short clips and tweens run in a bare TestApp and looking
 * at nodes and callbacks in between. Callbacks made by Tell append their word to one string, and
 * Told reads and empties it, so an expectation covers both which callbacks ran and their order
 * since the last look. The run times are chosen to fall clearly before or after the moment a clip
 * or tween ends.
 */
#include <gtest/gtest.h>

#include "engine/host/device.h"
#include "engine/test/test_app.h"
#include "ui/effects/adapte_img.h"
#include "ui/effects/animation_play.h"
#include "ui/effects/animator_play.h"
#include "ui/effects/atween.h"
#include "ui/effects/gyro_controller.h"
#include "ui/effects/ui_anim_manager.h"
#include "ui/effects/ui_animation.h"
#include "ui/effects/ui_sprite_animation.h"
#include "ui/texts/custom_text.h"

using eng::Node;

namespace {

std::shared_ptr<eng::ClipSet> Clips() {
    // The number is the clip's length in seconds; the tests' run times are reckoned from it.
    return eng::ReadClips(
        eng::ParseText("test.anim", "clip open 0.3\nclip blink 0.01\nclip a_walk 0.1\nclip walk 0.1"));
}

class Animations : public testing::Test {
protected:
    std::string Told() { return std::exchange(told, ""); }
    eng::Callback<> Tell(const std::string& text) {
        // The text is copied, but told is reached through this, so a callback may only run while
        // the fixture lives.
        return [=, this] { told += text + " "; };
    }

    // Declared before node, because members are initialised in this order and the node is created
    // in the running app.
    eng::TestApp app;
    Node* node = Node::Create();
    std::string told;
};

}  // namespace

TEST_F(Animations, StatesTellHowFarTheyAre) {
    auto* animator = node->Add<eng::Animator>();
    animator->clips = Clips();
    auto* play = node->Add<AnimatorPlay>();
    std::vector<float> parts;
    // Replaced by the next Play before it ends, so its callback must not run.
    play->Play("open", Tell("never"));
    play->Play("open", Tell("end"), [&](float part) { parts.push_back(part); });
    app.Run(0.5);
    EXPECT_EQ(Told(), "end ");
    ASSERT_GT(parts.size(), 8u);
    EXPECT_TRUE(std::is_sorted(parts.begin(), parts.end()));
    EXPECT_GE(parts.back(), 1);
    EXPECT_FALSE(animator->Enabled());

    parts.clear();
    // At 0.01 s the clip is over before any part is reported, yet its end is still told.
    play->Play("blink", Tell("end"), [&](float part) { parts.push_back(part); });
    app.Run(0.2);
    EXPECT_EQ(Told(), "end ");
    EXPECT_TRUE(parts.empty());
}

TEST_F(Animations, PicturesFollowEachOther) {
    auto* image = node->Add<eng::Image>();
    auto* pictures = node->Add<UiSpriteAnimation>();
    for (int i = 0; i < 5; ++i)
        pictures->SpriteFrames.push_back(std::make_shared<eng::Sprite>());
    pictures->UseNativeSize = false;
    pictures->FPS = 20;
    const auto shown = [&] {
        std::string all;
        for (int i = 0; i < 6; ++i) {
            // At 20 FPS a picture lasts 0.05 s, so each frame of 0.06 s is long enough for exactly
            // one step.
            app.Frame(0.06);
            const auto at = std::find(pictures->SpriteFrames.begin(), pictures->SpriteFrames.end(), image->GetSprite());
            // Writes the index of the shown picture; a 5 would mean that it is none of the five.
            all += std::to_string(at - pictures->SpriteFrames.begin());
        }
        return all;
    };
    pictures->Play(Tell("stopped"));
    EXPECT_EQ(shown(), "123333");
    pictures->PlayReverse();
    EXPECT_EQ(shown(), "333333");
    pictures->Loop = true;
    pictures->PlayReverse();
    // The reverse run starts at the last picture wherever the one before stood, and wraps from 0
    // to 4.
    EXPECT_EQ(shown(), "432104");
    pictures->Play();
    EXPECT_EQ(shown(), "123401");
    EXPECT_EQ(Told(), "");
    pictures->Stop();
    EXPECT_EQ(shown(), "000000");
    // Neither wrapping nor playing again told anything. Stop goes back to the first picture and
    // runs the callback given to the first Play, which the later calls without one have left in
    // place.
    EXPECT_EQ(Told(), "stopped ");
}

TEST_F(Animations, ClipsPlayAsOftenAsWanted) {
    auto* player = node->Add<eng::ClipPlayer>();
    player->clips = Clips();
    auto* play = node->Add<AnimationPlay>();
    play->Play("a_walk", Tell("end"), 3);
    // Three rounds of 0.1 s take 0.3 s, so about 0.05 s is left at the pause. The 2 s of the pause
    // must not count.
    app.Run(0.25);
    play->Pause();
    app.Run(2);
    EXPECT_EQ(Told(), "");
    play->ContinuePlay();
    app.Run(0.3);
    EXPECT_EQ(Told(), "end ");

    app.ExpectError("找不到动作文件:fly");
    play->Play("fly", Tell("end"));
    // A missing clip ends at once, with an error in the log, so that whoever waits for the end
    // isn't stuck.
    EXPECT_EQ(Told(), "end ");
}

TEST_F(Animations, CommandsWaitForEachOther) {
    node->Add<eng::Animator>()->clips = Clips();
    auto* element = node->Add<UIAnimElement>();
    Node* other = Node::Create();
    other->Add<eng::Animator>()->clips = Clips();
    UIAnimManager& commands = UIAnimManager::Instance();
    app.ExpectError("未找到该动画！missing");
    commands.PushCommand("open", Tell("first"), element, "1");
    // An unknown clip is logged and passed over without its callback, and the queue goes on.
    commands.PushCommand("missing", Tell("never"), element, "2");
    commands.PushCommand("open", Tell("gone"), other->Add<UIAnimElement>(), "3");
    commands.PushCommand("open", Tell("last"), element, "4");
    app.Run(0.2);
    EXPECT_EQ(Told(), "");
    app.Run(0.2);
    EXPECT_EQ(Told(), "first ");
    // By now, at 0.4 s, the first clip is done and the turn has come to this node's. Its command
    // is dropped untold, and "last" must still follow.
    Destroy(other);
    commands.PushCommand("blink", Tell("blink"), element, "5");
    app.Run(1);
    EXPECT_EQ(Told(), "last blink ");
}

TEST_F(Animations, NodesMoveInStepsAndByWholeUnits) {
    Node* second = Node::Create();
    Atween::ToPosition(node, {10.4f, 0, 0}, 0.1f);
    // Here delayStart isn't a wait in seconds: the first node has its full scale by 0.25 s. The
    // second moves from 0.3 to 0.5 s, while "done" comes only after 0.75 s.
    Atween::ToScale_Seq({node, second}, {2, 2, 2}, 0.2f, {.delayStep = 0.3f, .delayStart = 1}).OnDone(Tell("done"));
    app.Run(0.25);
    // 10.4 ends on the whole unit 10.
    EXPECT_EQ(node->LocalPosition().x, 10);
    EXPECT_EQ(node->LocalScale().x, 2);
    EXPECT_EQ(second->LocalScale().x, 1);
    app.Run(0.5);
    EXPECT_EQ(second->LocalScale().x, 2);
    EXPECT_EQ(Told(), "");
    app.Run(0.4);
    EXPECT_EQ(Told(), "done ");

    UIAnimation::FallDown(node, {0, 100, 0}, {0, 7, 0}, 0.2f, 0.1f, Tell("fallen"));
    // The start position holds at once, before any frame has run.
    EXPECT_EQ(node->LocalPosition().y, 100);
    app.Run(0.4);
    EXPECT_EQ(node->LocalPosition().y, 7);
    EXPECT_EQ(node->LocalScale().x, 1);
    EXPECT_EQ(Told(), "fallen ");
    // Without a node there is an inactive tween to call, not a null.
    EXPECT_FALSE(Atween::RltToPosition(nullptr, {}, 1).Active());
}

TEST_F(Animations, AnImageReachesBelowItsText) {
    Node* text = Node::Create();
    text->Add<CustomText>();
    text->SetAnchoredPosition({0, -30});
    text->SetHeight(100);
    auto* image = node->Add<AdapteImg>();
    image->Target = text;
    image->InitSize();
    EXPECT_EQ(node->Height(), 150);
    text->SetHeight(140);
    // The image stays 50 units taller than its text, 150 for 100 and 190 for 140, and follows the
    // change without another InitSize.
    EXPECT_EQ(node->Height(), 190);
}

TEST_F(Animations, ATurnedDeviceTiltsAndLetsGo) {
    auto* tilt = node->Add<GyroController>();
    tilt->horiRotateRateScale = 0.5f;
    tilt->restoreRate = 0.1f;
    app.Frame();
    eng::Device::Instance().rotationRate = {0, 2, 0};
    app.Run(0.5);
    EXPECT_GT(node->LocalAngles().y, 2);
    // With no more rotation the node has to find its way back to 0 by itself.
    eng::Device::Instance().rotationRate = {};
    app.Run(2);
    EXPECT_NEAR(node->LocalAngles().y, 0, 0.1);
}
