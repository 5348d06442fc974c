/*
 * Scrolls lists and pages by finger, wheel and code and checks where they come to rest. Make
 * builds a view with a fitted content of buttons and runs a frame, so sizes stand before a test
 * begins. A vertical position runs from 1 at the top to 0 at the end, while an offset counts units
 * from the start. Gliding and springing are checked by letting time run and comparing before and
 * after.
 */
#include "engine/ui/scroll_view.h"

#include <gtest/gtest.h>

#include "engine/anim/tween.h"
#include "engine/test/test_app.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/page_view.h"

using namespace eng;

namespace {

struct Scrolling : testing::Test {
    TestApp app;
    Node* canvas = Node::Create("Canvas");
    Node* content = nullptr;

    void SetUp() override { canvas->Add<Canvas>(); }

    // 400 x 300 in the middle of the screen, with rows or pages that are buttons.
    template <class View>
    View* Make(Vec2 itemSize, int items) {
        Node* node = Node::Create("View", canvas);
        node->SetSize({400, 300});
        node->Add<Image>();
        content = Node::Create("Content", node);
        if (std::is_same_v<View, PageView>) {
            content->Add<Row>();
        } else {
            content->Add<Column>();
        }
        content->Add<Fitter>();
        for (int i = 0; i < items; ++i)
            AddItem(itemSize);
        View* view = node->Add<View>();
        app.Frame();
        return view;
    }
    Node* AddItem(Vec2 size) {
        Node* item = Node::Create("Item", content);
        item->SetSize(size);
        item->Add<Image>();
        item->Add<Button>();
        return item;
    }
};

}  // namespace

TEST_F(Scrolling, Positions) {
    struct Case {
        const char* name;
        int items;  // 100 high in a view of 300
        void (*act)(Scrolling& test, ScrollView& view);
        float position;
    };
    const Case cases[] = {
        {"starts at the top", 6, [](Scrolling&, ScrollView&) {}, 1},
        {"nothing to scroll", 2, [](Scrolling&, ScrollView&) {}, 0},
        {"short content can't be set", 2,
         [](Scrolling&, ScrollView& view) {
             view.SetPosition({0, 0.5f});
         },
         0},
        {"set", 6,
         [](Scrolling&, ScrollView& view) {
             view.SetPosition({0, 0.25f});
         },
         0.25f},
        {"to the end, right after adding a line", 6,
         [](Scrolling& test, ScrollView& view) {
             // No frame runs before SetPosition, which has to count the new line itself.
             test.AddItem({400, 100});
             view.SetPosition({0, 0});
         },
         0},
        {"keeps its place when a line is added", 6,
         [](Scrolling& test, ScrollView& view) {
             view.SetPosition({0, 0});
             test.AddItem({400, 100});
             test.app.Frame();
         },
         0.25f},
        {"dragged by a button", 6,
         [](Scrolling& test, ScrollView&) {
             test.app.Down(Vec2{640, 360});
             // Up by 150 of the 300 that can be scrolled.
             test.app.Move(Vec2{640, 510});
         },
         0.5f},
    };
    for (const Case& entry : cases) {
        ScrollView* view = Make<ScrollView>({400, 100}, entry.items);
        entry.act(*this, *view);
        EXPECT_NEAR(view->Position().y, entry.position, 1e-4f) << entry.name;
        app.Up();
        DestroyNow(view->node);
    }
}

TEST_F(Scrolling, AStripInAListLeavesTheOtherDirectionToTheList) {
    ScrollView* list = Make<ScrollView>({400, 100}, 6);
    Node* strip = content->Child(0);
    Node* pictures = Node::Create("Pictures", strip);
    pictures->SetSize({1000, 100});
    ScrollView* inner = strip->Add<ScrollView>();
    inner->horizontal = true;
    inner->vertical = false;
    app.Frame();
    // Starts on the strip but goes straight up, where the strip doesn't scroll.
    app.Drag(Vec2{640, 460}, Vec2{640, 510}, 0.1);
    EXPECT_GT(list->Offset().y, 40);
    // Back to the start, so that the 0 below shows that the list stood still.
    list->SetOffset({});
    // 50 to the left and 5 up: the larger part decides, and the list gets none of it.
    app.Drag(Vec2{640, 460}, Vec2{590, 465}, 0.1);
    EXPECT_GT(inner->Offset().x, 40);
    EXPECT_EQ(list->Offset().y, 0);
}

TEST_F(Scrolling, GlidesToAPosition) {
    ScrollView* view = Make<ScrollView>({400, 100}, 6);
    // From 1 to 0 in one second, so half the time is half the way.
    ScrollTo(view, {0, 0}, 1).SetEase(Ease::Linear);
    app.Run(0.5);
    EXPECT_NEAR(view->Position().y, 0.5f, 1e-4f);
    app.Run(1);
    EXPECT_EQ(view->Position().y, 0);
}

TEST_F(Scrolling, SpringsBackFromBeyondItsEnds) {
    ScrollView* view = Make<ScrollView>({400, 100}, 6);
    std::vector<float> reported;
    view->onScroll.Add([&](float, float y) { reported.push_back(y); });
    app.Run(1);
    // A view at rest reports nothing.
    EXPECT_TRUE(reported.empty());

    app.Down(Vec2{640, 460});
    app.Move(Vec2{640, 260});
    // More than 0.1 of the 300 that can be scrolled, so over 30 beyond the top.
    EXPECT_GT(view->Position().y, 1.1f);
    EXPECT_TRUE(view->Dragging());
    app.Up();
    app.Run(1);
    EXPECT_EQ(view->Position().y, 1);
    EXPECT_EQ(reported.back(), 1);

    const size_t reports = reported.size();
    view->SetPosition({0, 1});
    app.Frame();
    EXPECT_EQ(reported.size(), reports) << "nothing changed";
}

TEST_F(Scrolling, GoesOnWhenTheFingerLiftsUntilTheNextPress) {
    // Sixty rows leave 5700 to scroll, so the end doesn't cut the glide short.
    ScrollView* view = Make<ScrollView>({400, 100}, 60);
    int clicks = 0;
    for (Button* button : content->Below<Button>())
        button->onClick.Add([&] { ++clicks; });
    app.Drag(Vec2{640, 260}, Vec2{640, 460}, 0.1);
    const float lifted = view->Offset().y;
    app.Run(0.2);
    EXPECT_GT(view->Offset().y, lifted + 50);
    // This press stops the glide and still clicks when it is lifted; the drag before it didn't.
    app.Down(Vec2{640, 360});
    const float stopped = view->Offset().y;
    app.Run(0.2);
    EXPECT_EQ(view->Offset().y, stopped);
    EXPECT_EQ(clicks, 0);
    app.Up();
    EXPECT_EQ(clicks, 1);
}

TEST_F(Scrolling, PagesComeToRest) {
    PageView* view = Make<PageView>({400, 300}, 4);
    std::vector<int> pages;
    view->onPage.Add([&](int page) { pages.push_back(page); });
    view->TurnTo(2);
    app.Run(1);
    EXPECT_EQ(view->Offset().x, 800);
    // 80 is a fifth of a page. In 0.1 seconds that is quick enough to turn it, in 1.5 below it
    // isn't.
    app.Drag(Vec2{500, 360}, Vec2{580, 360}, 0.1);  // short and quick
    app.Run(1);
    EXPECT_EQ(view->Offset().x, 400);
    app.Drag(Vec2{580, 360}, Vec2{500, 360}, 1.5);  // short and slow
    app.Run(1);
    EXPECT_EQ(view->Offset().x, 400);
    // Goes to the last page, 3, and is reported without waiting for the view to arrive.
    view->TurnTo(9);
    EXPECT_EQ(pages, (std::vector{2, 1, 3}));
}

TEST_F(Scrolling, FollowsTheWheelUnderThePointer) {
    const auto turn = [&](Vec2 place, float notches) {
        Input::FeedWheel(place, {0, notches});
        // Lets a page come to rest before the next turn.
        app.Run(1);
    };
    const Vec2 middle{640, 360};
    const auto* list = Make<ScrollView>({400, 100}, 6);
    turn({10, 10}, 1);
    EXPECT_EQ(list->Offset().y, 0);
    // 80 for each notch; the nine below would make 880 but stop at 300.
    turn(middle, 2);
    EXPECT_EQ(list->Offset().y, 160);
    turn(middle, 9);
    EXPECT_EQ(list->Offset().y, 300);

    const auto* pages = Make<PageView>({400, 300}, 3);  // covers the list
    // From page 0 to 1, to 2 and back to 1, at 400; nothing gets through to the list.
    turn(middle, 1);
    turn(middle, 1);
    turn(middle, -1);
    EXPECT_EQ(pages->Offset().x, 400);
    EXPECT_EQ(list->Offset().y, 300);
}
