/*
 * Lays out small trees and compares where the children end up, written as text by Places. The
 * table's rows build a tree under a root of 300 x 200 and look at it after a frame; the later
 * tests change a tree and expect the sizes to follow, at the next frame or at once through
 * PreferredSize and LayoutNow. The height of Words depends on its width, so widths have to be
 * settled before heights.
 */
#include "engine/ui/layout.h"

#include <gtest/gtest.h>

#include "engine/base/format.h"
#include "engine/test/test_app.h"
#include "engine/ui/graphic.h"

using namespace eng;

namespace {

Node* Box(Node* parent, Vec2 size) {
    Node* node = Node::Create("box", parent);
    node->SetSize(size);
    return node;
}

// A text of so many characters, each 10 wide and 20 high, that wraps.
struct Words : Graphic {
    int count = 0;
    float PreferredWidth() const override { return static_cast<float>(count) * 10; }
    float PreferredHeight() const override {
        // At least one, or the division below could be by zero. 50 characters at a width of 200
        // are 20 per line: (50 + 19) / 20 = 3 lines, 60 high.
        const int perLine = std::max(static_cast<int>(node->Width() / 10), 1);
        return static_cast<float>((count + perLine - 1) / perLine) * 20;
    }
    void Write(int newCount) {
        count = newCount;
        // Tells the layout of the new count; setting the field alone wouldn't.
        MarkSize();
    }
    void BuildMesh(Mesh&) override {}
};

Words* AddWords(Node* parent, int count) {
    Words* words = Node::Create("words", parent)->Add<Words>();
    words->Write(count);
    return words;
}

LayoutItem* Item(Node* node, bool givenWidth, bool givenHeight) {
    LayoutItem* item = node->GetOrAdd<LayoutItem>();
    item->givenWidth = givenWidth;
    item->givenHeight = givenHeight;
    return item;
}

// Where each child lies: x,y of its upper left corner in the parent, and its size.
std::string Places(const Node* parent) {
    std::string places;
    const Rect area = parent->LocalRect();
    for (const Node* child : parent->Children()) {
        const Rect own = child->LocalRect();
        const Vec3 at = child->LocalPosition();
        places += Format("{}{},{} {}x{}", places.empty() ? "" : " | ", at.x + own.x - area.x,
                         area.Top() - (at.y + own.Top()), own.width, own.height);
    }
    return places;
}

struct Case {
    const char* name;
    void (*build)(Node* root);  // 300 x 200
    const char* places;
};

const Case kCases[] = {
    {"row with gap and padding",
     [](Node* root) {
         Row* row = root->Add<Row>();
         row->gap = 5;
         row->padding = 10;
         Box(root, {50, 20});
         Box(root, {30, 40});
     },
     "10,10 50x20 | 65,10 30x40"},
    {"column in the middle; hidden and ignored children take no room",
     [](Node* root) {
         root->Add<Column>()->align = Align::Center;
         Box(root, {50, 20});
         // This one and the ignored one stay in the middle of the parent. The other two, 60 high
         // together, start at (200 - 60) / 2 = 70.
         Box(root, {9, 9})->SetActive(false);
         Node* ignored = Box(root, {8, 8});
         ignored->Add<LayoutItem>()->ignore = true;
         Box(root, {100, 40});
     },
     "125,70 50x20 | 145.5,95.5 9x9 | 146,96 8x8 | 100,90 100x40"},
    {"given sizes follow the content, empty ones take the rest",
     [](Node* root) {
         root->Add<Row>();
         Item(AddWords(root, 6)->node, true, true);
         // Without content it wants nothing and gets 300 - 60 - 40 = 200.
         Item(Box(root, {1, 1}), true, false);
         Box(root, {40, 40});
     },
     "0,0 60x200 | 60,0 200x1 | 260,0 40x40"},
    {"stretch shares what is left over among all given sizes",
     [](Node* root) {
         root->Add<Row>()->stretch = true;
         Item(AddWords(root, 6)->node, true, false)->minHeight = 30;
         // The texts want 60 and 40, and 160 are left over. Shared 1 to 3 that makes 60 + 40 = 100
         // and 40 + 120 = 160.
         Item(AddWords(root, 4)->node, true, false)->flexibleWidth = 3;
         Box(root, {40, 40});
     },
     "0,0 100x30 | 100,0 160x0 | 260,0 40x40"},
    {"too long texts give way and wrap",
     [](Node* root) {
         root->Add<Column>();
         Node* line = Box(root, {1, 1});
         Item(line, true, true);
         line->Add<Row>();
         // Wants 500, but the box beside it leaves 200, so it wraps to three lines and the row
         // becomes 60 high.
         Item(AddWords(line, 50)->node, true, true);
         Box(line, {100, 10});
         Box(root, {20, 20});
     },
     "0,0 300x60 | 0,60 20x20"},
    {"grid with as many columns as fit, at the right edge",
     [](Node* root) {
         Grid* grid = root->Add<Grid>();
         grid->cell = {90, 50};
         grid->gap = {10, 4};
         // Three columns are 3 * 90 + 2 * 10 = 290 wide, so 10 stay free on the left; the fourth
         // cell starts there as well.
         grid->align = Align::TopRight;
         for (int i = 0; i < 4; ++i)
             Box(root, {1, 1});
     },
     "10,0 90x50 | 110,0 90x50 | 210,0 90x50 | 10,54 90x50"},
    {"fitters in a column",
     [](Node* root) {
         root->Add<Column>();
         Node* inner = Box(root, {1, 1});
         inner->Add<Row>()->padRight = 7;
         inner->Add<Fitter>();
         Box(inner, {30, 30});
         Box(root, {20, 20});
     },
     "0,0 37x30 | 0,30 20x20"},
};

}  // namespace

TEST(Layout, PlacesChildren) {
    for (const Case& entry : kCases) {
        TestApp app;
        Node* root = Node::Create("root");
        root->SetSize({300, 200});
        entry.build(root);
        app.Frame();
        EXPECT_EQ(Places(root), entry.places) << entry.name;
    }
}

TEST(Layout, FollowsEveryChange) {
    TestApp app;
    Node* root = Node::Create("root");
    root->SetSize({300, 200});
    Column* column = root->Add<Column>();
    root->Add<Fitter>()->width = false;
    Words* text = AddWords(root, 10);
    Item(text->node, true, true);
    Node* box = Box(root, {20, 20});
    app.Frame();
    EXPECT_EQ(root->Height(), 40);

    text->Write(31);
    app.Frame();
    EXPECT_EQ(root->Height(), 60);
    box->SetHeight(30);
    app.Frame();
    EXPECT_EQ(root->Height(), 70);
    box->ToFirst();
    column->gap = 5;
    // gap is a plain field, so the layout has to be told.
    column->Changed();
    app.Frame();
    EXPECT_EQ(Places(root), "0,0 20x30 | 0,35 300x40");
    Destroy(box);
    root->SetWidth(100);
    app.Frame();
    EXPECT_EQ(root->Height(), 80);

    // Without waiting for the frame.
    text->Write(11);
    // The width is that of one unwrapped line, the height that of two lines at the present width
    // of 100.
    EXPECT_EQ(PreferredSize(root), Vec2(110, 40));
    text->Write(5);
    // Called for the text, it also brings the root above up to date.
    LayoutNow(text->node);
    EXPECT_EQ(root->Height(), 20);
}

namespace {

// As high as its children would like to be, which is known only when their widths stand.
struct Bubble : Component, LayoutHandler {
    int runs = 0;
    void SetLayoutHorizontal() override {
        ++runs;
        float height = 0;
        for (Node* child : node->Children())
            height += PreferredSize(child).y;
        // Has to be there already: the test adds the LayoutItem before the Bubble.
        auto* item = node->Get<LayoutItem>();
        // Ends the repetition once the height stands; reporting a change each time would keep the
        // layout from coming to rest.
        if (item->preferredHeight == height) return;
        item->preferredHeight = height;
        item->Changed();
    }
    void SetLayoutVertical() override {}
};

// Lets a text grow up to a width and then wrap.
struct WidthLimit : Fitter {
    void SetLayoutHorizontal() override {
        // Fits the width to a text narrower than 200; otherwise sets 200 and has the base class
        // leave the width alone.
        width = PreferredSize(node).x < 200;
        if (!width) node->SetWidth(200);
        Fitter::SetLayoutHorizontal();
    }
};

}  // namespace

TEST(Layout, RunsAgainForWhatHandlersChange) {
    TestApp app;
    Node* list = Node::Create("list");
    list->SetSize({300, 50});
    list->Add<Column>();
    list->Add<Fitter>()->width = false;
    Node* line = Box(list, {300, 1});
    line->Add<LayoutItem>();
    Bubble* bubble = line->Add<Bubble>();
    Words* text = AddWords(line, 12);
    text->node->Add<WidthLimit>();
    app.Frame();
    EXPECT_EQ(text->node->Size(), Vec2(120, 20));
    EXPECT_EQ(list->Height(), 20);

    text->Write(45);
    app.Frame();
    // 45 characters want 450, so the width stays at 200: three lines of 20, and the list follows.
    EXPECT_EQ(text->node->Size(), Vec2(200, 60));
    EXPECT_EQ(list->Height(), 60);

    bubble->runs = 0;
    app.Frame();
    EXPECT_EQ(bubble->runs, 0);
}
