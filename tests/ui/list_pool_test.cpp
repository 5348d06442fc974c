/*
 * Checks how a list makes its items over several frames, uses them again for new data, and stops
 * or goes on when something happens in between. Each test calls Create on a pool built from a
 * template and then runs frames by hand, since the items are filled in by frames and not by the
 * call. What the visible rows show is then compared as one text.
 */
#include "ui/lists/list_pool.h"

#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

struct TestRow : eng::Component, IPoolItem<int> {
    int shown = 0;
    void BindData(const int& datum) override {
        // Thrown before shown is set, so a row that fails keeps the 0 it began with.
        if (datum == 13) throw eng::Error("unlucky");
        shown = datum;
    }
};

}  // namespace

ENG_CLASS(TestRow, eng::Component)

namespace {

struct ListPoolTest : testing::Test {
    const eng::TestFiles files{{"res/UI/a.ui", R"(
object List 100x600: ListPool temp=@Row spacing=100 padding=10
  Image Row 100x40 + TestRow
object Other 10x10: TestRow
)"}};
    TestClient client{1280, 720, files.Folder()};
    ListPool* pool = nullptr;

    ListPoolTest() {
        eng::Node* list = UiTool::InstantiateObject("List");
        UiTool::SetParent(UINodesManager::NormalUIRoot(), list, true);
        pool = list->Get<ListPool>();
    }

    // What each visible item shows.
    std::string Shown() const {
        std::string text;
        for (const TestRow* row : pool->node->Below<TestRow>())
            text += std::to_string(row->shown) + " ";
        return text;
    }
};

}  // namespace

TEST_F(ListPoolTest, MakesItemsLittleByLittle) {
    // 0 is raised to 1 and 500 cut to 100. The last entry, 5, stays in force for the rest of the
    // test.
    const std::pair<int, int> limits[] = {{0, 1}, {500, 100}, {5, 5}};
    for (const auto& [wanted, number] : limits) {
        pool->SetLoadNumberFrame(wanted);
        EXPECT_EQ(pool->LoadNumberFrame(), number);
    }
    pool->LoadInterval = 0.2f;
    std::vector<int> order;
    pool->Create(12, [&](int index) { order.push_back(index); });
    std::string counts;
    for (int i = 0; i < 9; ++i) {
        client.Frame(0.09);
        counts += std::to_string(order.size()) + " ";
    }
    // Frames of 0.09 seconds pass the interval of 0.2 with every third one, at 0.27, 0.54 and
    // 0.81. The time left over isn't carried on, or the second five would come at 0.45. The last
    // batch has just two items left to make.
    EXPECT_EQ(counts, "0 0 5 5 5 10 10 10 12 ");
    EXPECT_TRUE(std::ranges::is_sorted(order));
    EXPECT_EQ(pool->Items[2]->name, "Row2");
    // The padding of 10 and twice the spacing of 100: spacing runs from one top edge to the next,
    // so the height of 40 isn't added.
    EXPECT_EQ(pool->Items[2]->AnchoredPosition(), eng::Vec2(0, -210));
}

TEST_F(ListPoolTest, ShowsNewDataInOldItems) {
    pool->Create(std::vector{1, 2, 3, 4, 5});
    client.Frame();
    EXPECT_EQ(Shown(), "1 2 3 4 5 ");
    const eng::Node* first = pool->Items[0].Get();

    pool->SetLoadNumberFrame(1);  // counts only for those that have to appear
    pool->Create(std::vector{6, 7, 8});
    // The call itself hides the two surplus rows, but the others keep their old data until the
    // next frame.
    EXPECT_EQ(Shown(), "1 2 3 ");
    client.Frame();
    EXPECT_EQ(Shown(), "6 7 8 ");
    pool->Create(std::vector{9, 9, 9, 9, 9});
    client.Frame();
    // The three visible rows get their data together, and the limit of 1 lets a single further row
    // appear in this frame.
    EXPECT_EQ(Shown(), "9 9 9 9 ");
    pool->Clear();
    EXPECT_EQ(Shown(), "");
    // Clear hides the items but keeps them for the next Create.
    EXPECT_EQ(pool->Items[0], first);
}

TEST_F(ListPoolTest, GoesOnBehindAnItemThatFails) {
    client.ExpectError("unlucky");
    std::string made;
    pool->Create(std::vector{1, 13, 3}, [&](const eng::Node* item) { made += item->name + " "; });
    client.Frame();
    // The failure at 13 ends the work of this frame. The next one goes on with Row2, and the
    // failed item never reaches the callback.
    EXPECT_EQ(made, "Row0 ");
    client.Frame();
    EXPECT_EQ(made, "Row0 Row2 ");
    EXPECT_EQ(Shown(), "1 0 3 ");
}

TEST_F(ListPoolTest, EndsWhatItWasDoingWhenReleased) {
    int calls = 0;
    pool->Create(5, [&](int index) {
        ++calls;
        // Releases the pool from inside its own loop. Calls 0, 1 and 2 have been made by then, and
        // 3 and 4 must not follow, neither in this frame nor in the next.
        if (index == 2) pool->Release();
    });
    client.Frame();
    client.Frame();
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(Shown(), "");

    pool->temp = nullptr;
    pool->SetItem("Other");
    pool->Create(std::vector{4});
    client.Frame();
    EXPECT_EQ(Shown(), "4 ");
    // The pool can be used again after Release, and its numbering starts from 0 behind the name of
    // the new template.
    EXPECT_EQ(pool->Items[0]->name, "Other0");
}

TEST_F(ListPoolTest, StopsWhenAnItemClosesTheForm) {
    int made = 0;
    pool->Create(std::vector{1, 2, 3}, [&](eng::Node*) {
        ++made;
        // The pool loses its own node while it is still making items, so it has to notice this
        // after the callback and leave the other two unmade.
        Destroy(pool->node);
    });
    client.Run(0.1);
    EXPECT_EQ(made, 1);
}
