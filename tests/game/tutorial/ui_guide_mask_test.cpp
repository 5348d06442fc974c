/*
 * Lays a red mask over the whole 1280 by 720 screen with a hole for a 200 by 100 button, then
 * checks both the material's values and the drawn pixels. Red means covered, so a pixel tells
 * whether the hole has the right place, turn and size.
 */
#include "game/tutorial/ui_guide_mask.h"

#include <gtest/gtest.h>

#include "engine/gfx/material.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"

using eng::Vec4;

namespace {

struct GuideMaskTest : testing::Test {
    TestClient client;
    eng::Node* node = eng::Node::Create("Mask", UINodesManager::NormalUIRoot());
    eng::Node* button = eng::Node::Create("Button", UINodesManager::NormalUIRoot());
    UI_GuideMask* mask = nullptr;

    GuideMaskTest() {
        node->layer = UINodesManager::kLayer;
        node->SetSize({1280, 720});
        node->Add<eng::Image>()->SetColor({1, 0, 0, 1});
        mask = node->Add<UI_GuideMask>();
        button->SetSize({200, 100});
    }
    Vec4 Value(const char* name) const { return mask->target->material->GetVector(name); }
    bool IsCovered(int x, int y) {
        // Draws the new values without letting time pass, so a running tween stays where it is.
        client.Frame(0);
        return client.Pixel(x, y) == eng::Rgba{255, 0, 0};
    }
};

}  // namespace

TEST_F(GuideMaskTest, LeavesTheControlFree) {
    mask->SetMaskTarget(button, {});
    // Both axes are divided by the width: 100 / 1280 gives 0.5 ± 0.078125 across, and 50 / 1280
    // gives 0.5 ± 0.0390625 up and down.
    EXPECT_EQ(Value("_Rect"), (Vec4{0.421875f, 0.4609375f, 0.578125f, 0.5390625f}));
    EXPECT_EQ(Value("_CenterPoint"), (Vec4{0.5f, 0.5f, 1, 0}));
    EXPECT_FLOAT_EQ(mask->target->material->GetFloat("_Aspect"), 0.5625f);

    // Unturned, the hole spans x 540 to 740 and y 310 to 410. Pixel 541, 409 is inside that but
    // covered, as the corners are rounded. At 45 degrees a point 60 off both ways is 85 from the
    // middle: within the half length of 100, beyond the half height of 50.
    const struct {
        eng::Vec3 place;
        float turn;
        int x, y;
        bool isCovered;
    } cases[] = {
        {{}, 0, 640, 360, false},         {{}, 0, 545, 360, false},
        {{}, 0, 535, 360, true},          {{}, 0, 640, 405, false},
        {{}, 0, 640, 415, true},          {{}, 0, 541, 409, true},
        {{300, 200}, 0, 940, 605, false}, {{300, 200}, 0, 640, 360, true},
        {{}, 90, 640, 455, false},        {{}, 90, 545, 360, true},
        {{}, 45, 700, 420, false},        {{}, 45, 700, 300, true},
        {{-640, 0}, 0, 5, 360, false},    {{-640, -360}, 0, 1275, 715, true},
    };
    for (const auto& each : cases) {
        button->SetLocalAngles({0, 0, each.turn});
        mask->SetMaskTarget(button, each.place);
        EXPECT_EQ(IsCovered(each.x, each.y), each.isCovered) << each.x << ", " << each.y << " at " << each.turn;
    }
}

TEST_F(GuideMaskTest, ClosesInOnTheControl) {
    mask->SetMaskTarget(button, {});
    mask->TweenIn(0.5f);
    EXPECT_FALSE(IsCovered(5, 5));
    client.Run(0.2);
    mask->SetMaskTarget(button, {300, 0});  // too early
    client.Run(0.4);
    EXPECT_EQ(Value("_CenterPoint"), (Vec4{0.5f, 0.5f, 1, 0}));
    EXPECT_TRUE(IsCovered(535, 360));
    mask->SetMaskTarget(button, {300, 0});
    EXPECT_FALSE(IsCovered(940, 360));

    mask->SetScale(0);
    // z was 1 with the hole open; at 10000 even a pixel five away from the button's middle is
    // covered.
    EXPECT_EQ(Value("_CenterPoint").z, 10000);
    EXPECT_TRUE(IsCovered(940, 365));
}
