/*
 * Fills a grid with a hundred images, texts and buttons, lets it run, and then demands that
 * further frames of the unchanged screen allocate nothing.
 */
#include <gtest/gtest.h>

#include "engine/test/allocations.h"
#include "engine/test/test_app.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"

using namespace eng;

TEST(StillScreen, AsksForNoMemory) {
    TestApp app;
    Canvas* canvas = Node::Create("canvas")->Add<Canvas>();
    canvas->camera = Node::Create("camera")->Add<Camera>();
    Grid* grid = Node::Create("grid", canvas->node)->Add<Grid>();
    grid->columns = 20;
    for (int i = 0; i < 100; ++i) {
        Node::Create("picture", grid->node)->Add<Image>();
        Node::Create("text", grid->node)->Add<Text>()->SetText("仍然不动");
        Node::Create("button", grid->node)->Add<Image>()->node->Add<Button>();
    }
    // Start-up and the first layout may allocate, so the count is taken only after these frames;
    // earlier allocations drop out of the difference.
    app.Run(0.2);
    const size_t before = AllocationCount();
    app.Run(1.0 / 3);
    EXPECT_EQ(AllocationCount() - before, 0u);
}
