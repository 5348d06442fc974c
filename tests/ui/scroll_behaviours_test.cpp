/*
 * Checks the scrolling and dragging helpers on small layouts with round sizes, so that expected
 * positions can be worked out by hand. The fixture writes the layouts to test files, and each test
 * instantiates one by name under the normal UI root. Tests then set data or offsets, or move
 * fingers through the client, and read back positions and what the callbacks reported.
 */
#include "ui/lists/scroll_behaviours.h"

#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "engine/ui/layout.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"
#include "ui/lists/common_scroll_list.h"
#include "ui/lists/drag2d_handler.h"

namespace {

struct NumberCell : eng::VirtualCell<int, CellContext>, eng::PointerClickHandler {
    // The count of bindings lets a test see whether a call refreshed the cell or left it alone.
    int shown = 0, bindings = 0;
    void UpdateContent(const int& number) override { shown = number, ++bindings; }
    void OnPointerClick(eng::PointerEvent&) override { context->OnCellClicked(index); }
};
struct NumberList : CommonScrollList<int> {};
struct NumberGrid : CommonGridView<int> {
    void SetupCellTemplate() override {}
};

}  // namespace

// Registers the classes by name, so that the layouts below can refer to them and set cellsPerRow.
ENG_CLASS(NumberCell, eng::Component)
ENG_CLASS(NumberList, eng::CellList)
ENG_CLASS(NumberGrid, eng::CellList, FIELD(cellsPerRow))

namespace {

// The files are declared before the client because members are built in that order and the client
// needs the folder.
struct Scrolling : testing::Test {
    const eng::TestFiles files{{"res/UI/a.ui", R"(
object List 300x300: NumberList
  Image Cell 300x100 + NumberCell
object Grid 300x300: NumberGrid cellsPerRow=3
  Image Cell 100x100 + NumberCell
object Chat 300x600: ScrollView
  node Lines at=t 300x500 + ScrollMove Height=600 IsAutoMove=on
object Carousel 200x100: ScrollView horizontal=on vertical=off
  node Content at=l 1000x100
    node Card{0-4} 200x100 + ScrollScale scaleNode=@Card$
object Places 800x100
  node Place0 at=l 100x100
  node Place1 at=r 100x100
  Image Card 100x100 + Drag2DHandler
  Image Other at=t(0,200) 100x100 + Drag2DHandler
)"}};
    TestClient client{1280, 720, files.Folder()};

    static eng::Node* Make(const char* name) {
        eng::Node* made = UiTool::InstantiateObject(name);
        UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
        return made;
    }
};

std::vector<int> Numbers(int count) {
    std::vector<int> numbers(static_cast<size_t>(count));
    for (int i = 0; i < count; ++i)
        numbers[static_cast<size_t>(i)] = i;
    return numbers;
}

}  // namespace

TEST_F(Scrolling, ListsBringTheSelectedEntryIntoView) {
    auto* list = Make("List")->Get<NumberList>();
    list->UpdateData(Numbers(100));
    // The view is 300 high and holds three cells of 100. Entry 10 starts at 1000, so Upper gives
    // 1000, Lower 1000 - 200 = 800 and Middle 1000 - 100 = 900. An alignment outside the enum is
    // treated as Middle.
    const std::pair<Alignment, float> places[] = {
        {Alignment::Upper, 1000}, {Alignment::Middle, 900}, {Alignment::Lower, 800}, {static_cast<Alignment>(7), 900}};
    for (const auto& [alignment, offset] : places) {
        list->JumpTo(10, alignment);
        EXPECT_EQ(list->Offset().y, offset);
    }
    // Each entry now takes 110, which puts entry 10 at 1100.
    list->SetSpacing(10);
    list->JumpTo(10, Alignment::Upper);
    EXPECT_EQ(list->Offset().y, 1100);

    list->OnCellClicked([&](int index) { list->UpdateSelection(index); });
    client.Frame();
    // The tap hits the middle of the screen and of the list, 150 below the offset of 1100. Entry
    // 11 covers 1210 to 1310, so 1250 falls on it.
    client.Tap(eng::Vec2{640, 360});
    EXPECT_EQ(list->context.SelectedIndex, 11);
    const auto* cell = list->node->Below<NumberCell>()[0];
    const int bindings = cell->bindings;
    // Selecting what is already selected must not bind the cells again.
    list->UpdateSelection(11);
    EXPECT_EQ(cell->bindings, bindings);
}

TEST_F(Scrolling, GridsReportANewSelection) {
    auto* grid = Make("Grid")->Get<NumberGrid>();
    grid->UpdateContents(Numbers(100));
    std::string selected;
    grid->OnSelectionChanged([&](int index) { selected += std::to_string(index) + " "; });
    grid->UpdateSelection(0);
    grid->JumpTo(0, Alignment::Middle);
    // Jumping to the entry already selected reports nothing, as the call before shows. With this
    // flag set the same jump is reported once more, hence the second 0.
    grid->IsUpdate = true;
    grid->JumpTo(0, Alignment::Middle);
    grid->JumpTo(50, Alignment::Upper);
    EXPECT_EQ(selected, "0 0 50 ");
    // With three cells in a row, entry 50 is in row 50 / 3 = 16, and rows are 100 high.
    EXPECT_EQ(grid->Offset().y, 1600);
}

TEST_F(Scrolling, AChatFollowsItsNewestLine) {
    eng::Node* lines = Make("Chat")->Find("Lines");
    int stops = 0;
    lines->Get<ScrollMove>()->OnStopMove = [&] { ++stops; };
    // At 500 high the lines fit into the view of 600, so nothing moves and no stop is reported.
    client.Run(1);
    EXPECT_EQ(lines->AnchoredPosition().y, 0);
    lines->Add<eng::LayoutItem>()->preferredHeight = 900;
    // The lines now stand 900 - 600 = 300 over the view. That is how far they move, gradually,
    // with a single stop reported at the end.
    lines->SetHeight(900);
    client.Run(0.2);
    EXPECT_GT(lines->AnchoredPosition().y, 100);
    EXPECT_EQ(stops, 0);
    client.Run(1);
    EXPECT_EQ(lines->AnchoredPosition().y, 300);
    EXPECT_EQ(stops, 1);
}

TEST_F(Scrolling, ACarouselShowsItsMiddleLarge) {
    eng::Node* carousel = Make("Carousel");
    const eng::Node* card = carousel->Find("Content/Card2");
    // Card2 covers 400 to 600, with its centre at 500, and the view is 200 wide. Offset 400 puts
    // the view's centre on it for full size; at 300 it is 100 away and shrinks to 0.8; at 0 and
    // 100 it is 400 and 300 away and stays at 0.6.
    const std::pair<float, float> scales[] = {{0, 0.6f}, {400, 1}, {300, 0.8f}, {100, 0.6f}};
    for (const auto& [offset, scale] : scales) {
        carousel->Get<eng::ScrollView>()->SetOffset({offset, 0});
        client.Frame();
        EXPECT_FLOAT_EQ(card->LocalScale().x, scale) << offset;
    }
}

TEST_F(Scrolling, ADraggedCardSnapsToTheNearestPlace) {
    eng::Node* places = Make("Places");
    auto* card = places->Find("Card")->Get<Drag2DHandler>();
    std::string landed;
    card->OnDragEnd = [&](int index, const Drag2DHandler* dragged) {
        // StartIndex must still hold the old place when the callback runs, so a move from place 0
        // to 1 reads 01.
        landed += std::to_string(dragged->StartIndex) + std::to_string(index) + " ";
    };
    client.Drag("Card", eng::Vec2{800, 360});
    EXPECT_EQ(card->node->AnchoredPosition().x, 0);  // it has no places yet
    card->Init({places->Find("Place0"), places->Find("Place1")}, 0);
    // The screen's centre is at 640, so the card is let go at 160. Place1 at 350 is 190 away and
    // Place0 at -350 is 510 away.
    client.Drag("Card", eng::Vec2{800, 360});
    EXPECT_EQ(card->node->LocalPosition().x, 350);
    EXPECT_EQ(landed, "01 ");
    client.Drag("Card", eng::Vec2{800, 360});
    // Dropped nearest to the place it already has, the card reports nothing.
    EXPECT_EQ(landed, "01 ");
}

TEST_F(Scrolling, FingersDragOneCardAtATime) {
    eng::Node* places = Make("Places");
    const eng::Node* card = places->Find("Card");
    const eng::Node* other = places->Find("Other");
    const std::vector<eng::Ref<eng::Node>> slots{places->Find("Place0"), places->Find("Place1")};
    card->Get<Drag2DHandler>()->Init(slots, 0);
    other->Get<Drag2DHandler>()->Init(slots, 1);
    const auto drag = [&](const char* what, int finger) {
        client.Down(what, finger);
        for (const float x : {640.f, 600.f})
            client.Move(eng::Vec2{x, 360}, finger);
    };
    drag("Card", 0);
    const float held = card->LocalPosition().x;
    EXPECT_NE(held, -350);
    // While the first finger holds the card, a second one may neither drag the other card nor take
    // over the held one, and lifting it must not drop the card.
    for (const char* second : {"Other", "Card"}) {
        drag(second, 1);
        EXPECT_EQ(other->LocalPosition().x, 350);
        client.Up(1);
        EXPECT_EQ(card->LocalPosition().x, held);
    }
    // Let go at 600 - 640 = -40, the card is 310 from Place0 and 390 from Place1, so it goes back.
    client.Up();
    EXPECT_EQ(card->LocalPosition().x, -350);

    // A finger that lifts while its card is hidden isn't heard.
    drag("Card", 0);
    places->SetActive(false);
    client.Up();
    places->SetActive(true);
    // A hold that outlived its finger would block this drag. Letting go at -340 lands the other
    // card on Place0.
    client.Drag("Other", eng::Vec2{300, 360});
    EXPECT_EQ(other->LocalPosition().x, -350);
}
