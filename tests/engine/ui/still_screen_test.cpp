#include <gtest/gtest.h>

#include "engine/test/allocations.h"
#include "engine/test/test_app.h"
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
    for (int i = 0; i < 300; ++i)
        Node::Create("widget", grid->node)->Add<Image>();
    app.Run(0.2);
    const size_t before = AllocationCount();
    app.Run(1.0 / 3);
    EXPECT_EQ(AllocationCount() - before, 0u);
}
