/*
 * Drives a debug panel with simulated taps, typing and a drag. Panel hands its fields to the
 * widgets and stores what they give back, so the test can read there what arrived.
 */
#include "engine/debug/gui.h"

#include <gtest/gtest.h>

#include "engine/test/test_app.h"

using namespace eng;

namespace {

struct Panel : Component, DebugDrawing {
    int presses = 0;
    float value = 1;
    std::string text = "旧";
    int page = 0;
    bool scrolledPress = false;

    void OnDebug(Gui& gui) override {
        gui.Box({0, 0, 400, 600}, "面板");
        presses += gui.Button({20, 40, 100, 50}, "按");
        value = gui.Slider({20, 100, 200, 40}, value, 0, 4);
        text = gui.TextField({20, 150, 200, 40}, text);
        page = gui.Choices({20, 200, 300, 40}, page, std::vector<std::string>{"甲", "乙", "丙"});
        // The scroll area exists only on the third page, so that one must be chosen before the
        // drag.
        if (page != 2) return;
        gui.BeginScroll({20, 250, 300, 100}, {300, 400});
        scrolledPress |= gui.Button({0, 120, 300, 50}, "下面");
        gui.EndScroll();
    }
};

// Turns a height counted from the top, as in the panel, into one from the bottom.
Vec2 At(float x, float y) {
    return {x, 720 - y};
}

}  // namespace

TEST(DebugGui, GivesBackWhatWasDoneWithIt) {
    TestApp app;
    auto* panel = Node::Create("panel")->Add<Panel>();
    app.Run(0.1);

    app.Tap(At(60, 60));
    EXPECT_EQ(panel->presses, 1);

    // The slider spans 20 to 220, so 170 is three quarters of the way to 4.
    app.Tap(At(170, 120));
    EXPECT_FLOAT_EQ(panel->value, 3);
    panel->value = 2;
    app.Frame();
    EXPECT_FLOAT_EQ(panel->value, 2);

    app.Tap(At(200, 170));
    app.Type("新");
    EXPECT_EQ(panel->text, "旧新");

    app.Tap(At(300, 220));
    EXPECT_EQ(panel->page, 2);
    app.Drag(At(100, 340), At(100, 240), 2);
    app.Run(1);
    // Lifted by 100, the button begins at 250 + 120 - 100 = 270.
    app.Tap(At(100, 275));
    EXPECT_TRUE(panel->scrolledPress);

    panel->SetEnabled(false);
    app.Frame();
    EXPECT_EQ(Node::FindAnywhere("Debug")->ChildCount(), 0);
}
