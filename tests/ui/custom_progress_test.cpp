/*
 * Checks the fill and label of a progress bar, first for values set at once, then for its two ways
 * of moving there. PlayProgress goes in steps from frame to frame and can run through a full bar,
 * while PlayProgressTween takes a given time. Both tell their end through a callback, which the
 * tests count.
 */
#include "ui/controls/custom_progress.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

struct CustomProgressTest : testing::Test {
    TestClient client;
    // Made from the game's templates, so client has to be declared first.
    eng::Node* node = UiTool::InstantiateObject("RoseBar");
    CustomProgress* bar = node->Get<CustomProgress>();
    eng::Image* fill = node->Find("Progress")->Get<eng::Image>();

    CustomProgressTest() { UiTool::SetParent(UINodesManager::NormalUIRoot(), node, true); }
    std::string Label() const { return client.Text("ProgressLabel"); }
};

}  // namespace

TEST_F(CustomProgressTest, ShowsValues) {
    const struct {
        int cur, max, labelType;
        float fill;
        const char* label;
    } cases[] = {
        {0, 1, 0, 0, "0/1"},     {0, 0, 0, 0, "0/1"},       {5, 10, 0, 0.5f, "5/10"}, {5, 10, 1, 0.5f, "5/10"},
        {15, 10, 1, 1, "100%"},  {1, 3, 1, 1 / 3.f, "33%"}, {1, 8, 1, 0.125f, "12%"}, {3, 8, 1, 0.375f, "38%"},
        {1, 4, 7, 0.25f, "38%"}, {-3, 4, 0, 0, "-3/4"},
    };
    for (const auto& each : cases) {
        bar->SetValue(each.cur, each.max, each.labelType);
        EXPECT_FLOAT_EQ(fill->FillAmount(), each.fill) << each.label;
        EXPECT_EQ(Label(), each.label);
    }
}

TEST_F(CustomProgressTest, RunsThroughAFullBar) {
    bar->SetValue(8, 10, 0);
    int ends = 0;
    const auto play = [&](int value, bool isFill) {
        bar->Start(bar->PlayProgress(value, 100, isFill, [&] { ++ends; }));
    };
    play(30, false);
    // Without isFill a lower value is shown at once, and the end is told within Start.
    EXPECT_FLOAT_EQ(fill->FillAmount(), 0.3f);
    EXPECT_EQ(ends, 1);

    bar->SetValue(8, 10, 0);
    play(30, true);
    std::vector<float> seen;
    // The limit of 20 ends the loop if the callback never comes.
    while (ends < 2 && seen.size() < 20) {
        seen.push_back(fill->FillAmount());
        client.Frame(0.02);
    }
    // Each step halves what is left. From 0.8 the bar nears 1 in five steps, then starts from 0
    // and nears 0.3 in five more: 0.15, 0.225 and so on. The first step is taken in Start, before
    // any frame.
    EXPECT_THAT(seen, testing::Pointwise(testing::FloatNear(1e-5f), {0.9f, 0.95f, 0.975f, 0.9875f, 0.99375f, 0.15f,
                                                                     0.225f, 0.2625f, 0.28125f, 0.290625f}));
    EXPECT_EQ(Label(), "30/100");

    play(170, false);
    client.Run(1);
    EXPECT_EQ(ends, 3);
    EXPECT_EQ(fill->FillAmount(), 1);
    EXPECT_EQ(Label(), "170/100");
}

TEST_F(CustomProgressTest, MovesUntilSomethingElseIsShown) {
    int ends = 0;
    bar->SetValue(0, 10, 0);
    bar->PlayProgressTween(10, 10, 1, [&] { ++ends; });
    client.Run(0.5);
    EXPECT_GT(fill->FillAmount(), 0.1f);
    // Setting a value stops the tween. Its callback is dropped, and the fill must still be 0.1 a
    // second later.
    bar->SetValue(1, 10, 0);
    client.Run(1);
    EXPECT_FLOAT_EQ(fill->FillAmount(), 0.1f);
    EXPECT_EQ(ends, 0);
    bar->PlayProgressTween(10, 10, 0.5f, [&] { ++ends; });
    client.Run(1);
    EXPECT_EQ(fill->FillAmount(), 1);
    EXPECT_EQ(ends, 1);
}
