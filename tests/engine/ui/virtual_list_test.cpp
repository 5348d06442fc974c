/*
 * Runs a virtual list and a virtual grid whose cells write into a trace kept in the shared
 * context: "+" when a cell is initialised, "index:entry" when it is bound. Reading the trace
 * empties it, so each comparison covers just what happened since the previous one. Offsets, ranges
 * and positions are checked against a view 300 wide and 250 high.
 */
#include "engine/ui/virtual_list.h"

#include <gtest/gtest.h>

#include "engine/test/test_app.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

namespace {

using namespace eng;

struct Choice {
    int selected = -1;
    std::string trace;
};

struct Row100 : VirtualCell<int, Choice> {
    float normalised = 0, local = 0;
    void Initialize() override { context->trace += "+"; }
    void UpdateContent(const int& entry) override { context->trace += Format("{}:{} ", index, entry); }
    void UpdatePosition(float newNormalised, float newLocal) override {
        normalised = newNormalised;
        local = newLocal;
    }
};
struct Rows : VirtualList<int, Choice> {};
struct Tiles : VirtualGrid<int, Choice> {
    void SetupCellTemplate() override { context.trace += "setup "; }
};

}  // namespace
ENG_CLASS(Rows, eng::CellList)
ENG_CLASS(Tiles, eng::CellList)

namespace {

struct LongLists : testing::Test {
    TestApp app;

    // 300 x 250 with cells of 100.
    template <class List>
    List* Make() {
        Node* canvas = Node::Create("Canvas");
        canvas->Add<Canvas>();
        Node* node = Node::Create("List", canvas);
        node->SetSize({300, 250});
        node->Add<Image>();
        // The one child with a Row100 is the pattern for the cells of the list.
        Node* cell = Node::Create("Cell", node);
        cell->SetSize({100, 100});
        cell->Add<Row100>();
        return node->Add<List>();
    }
    static std::vector<int> Numbers(int count) {
        std::vector<int> numbers;
        for (int i = 0; i < count; ++i)
            numbers.push_back(i * 10);
        return numbers;
    }
    template <class List>
    static std::string Trace(List* list) {
        return std::exchange(list->context.trace, {});
    }
};

}  // namespace

TEST_F(LongLists, HoldOnlyTheCellsInView) {
    Rows* list = Make<Rows>();
    list->Update(Numbers(5000));
    // Four cells are enough for any offset: a view of 250 can touch at most four rows of 100, as
    // at offset 80.
    EXPECT_EQ(Trace(list), "++++0:0 1:10 2:20 3:30 ");
    EXPECT_EQ(list->Range().y, 5000 * 100 - 250);

    list->SetOffset({0, 120});
    app.Frame();
    EXPECT_EQ(Trace(list), "4:40 ") << "only the new one is bound";
    // The cell of entry 0 was rebound to entry 4, so the second cell still holds entry 1. Its
    // centre lies 150 from the start, hence 30 below the top of the view and 125 - 30 = 95 above
    // its middle.
    const Row100* first = list->node->Below<Row100>()[1];
    EXPECT_EQ(first->index, 1);
    EXPECT_FLOAT_EQ(first->normalised, 30 / 250.f);
    EXPECT_FLOAT_EQ(first->local, 95);

    list->JumpTo(4999);
    // The jump is clamped to 499750, where entry 4997 is half in view. A fourth cell would need
    // entry 5000, which doesn't exist.
    EXPECT_EQ(Trace(list), "4997:49970 4998:49980 4999:49990 ");
    list->context.selected = 4998;
    list->Update(Numbers(2));
    app.Run(1);
    EXPECT_EQ(Trace(list), "0:0 1:10 ");
    // The context belongs to the user of the list: a selection stays even when its entry is gone.
    EXPECT_EQ(list->context.selected, 4998);
    EXPECT_EQ(list->node->Below<Row100>().size(), 2u);

    Rows* copy = Instantiate(list->node, list->node->Parent())->Get<Rows>();
    EXPECT_TRUE(copy->node->Below<Row100>().empty());
}

TEST_F(LongLists, ScrollToAnEntry) {
    struct Case {
        int index;
        float fraction, offset;
    };
    // Entry 20 starts at 30 + 20 * 105 = 2130. The fraction shares out the 150 that a cell leaves
    // free in the view: 0.5 takes off 75, 1 takes off 150. The content is 30 + 10000 + 99 * 5 +
    // 105 = 10630 long, so offsets end at 10380, also for index 500.
    const Case cases[] = {{20, 0, 2130}, {20, 0.5f, 2055}, {20, 1, 1980}, {0, 1, 0}, {99, 0, 10380}, {500, 0, 10380}};
    Rows* list = Make<Rows>();
    list->gap = 5;
    list->paddingHead = 30;
    list->paddingTail = 105;
    list->Update(Numbers(100));
    for (const Case& entry : cases) {
        list->JumpTo(entry.index, entry.fraction);
        EXPECT_EQ(list->Offset().y, entry.offset) << entry.index;
        list->JumpTo(50);
        bool done = false;
        // BackOut overshoots on its way, yet the offset has to end exactly where the jump does.
        list->ScrollTo(entry.index, 0.3f, Ease::BackOut, entry.fraction, [&] { done = true; });
        app.Run(0.5);
        EXPECT_TRUE(done);
        EXPECT_EQ(list->Offset().y, entry.offset) << entry.index;
    }
}

TEST_F(LongLists, GridsPutCellsSideBySide) {
    Tiles* grid = Make<Tiles>();
    grid->cellsPerRow = 2;
    grid->cellAcross = 100;
    grid->gapAcross = 20;
    grid->Update(Numbers(31));
    EXPECT_EQ(Trace(grid), "setup ++++++++0:0 1:10 2:20 3:30 4:40 5:50 6:60 7:70 ");
    // 31 entries in pairs make 16 rows, the last one half empty.
    EXPECT_EQ(grid->Range().y, 1600 - 250);
    const std::vector<Row100*> cells = grid->node->Below<Row100>();
    // Two columns of 100 with a gap of 20 span 220, so their centres lie 60 to either side of the
    // middle.
    EXPECT_EQ(cells[0]->node->AnchoredPosition(), Vec2(-60, -50));
    EXPECT_EQ(cells[3]->node->AnchoredPosition(), Vec2(60, -150));
}
