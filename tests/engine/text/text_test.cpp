/*
 * Checks what a Text reports about itself: its preferred size, the boxes of its letters and quads,
 * and when its mesh is marked to be drawn again.
 */
#include "engine/text/text.h"

#include <gmock/gmock.h>

#include "engine/test/test_app.h"
#include "engine/text/font.h"

using namespace eng;
using testing::ElementsAre;

// Letters are 20 wide, or 10 below U+0100; lines are 20 high.
class TextTest : public testing::Test {
protected:
    TextTest() {
        UseBoxFont();
        text->node->SetSize({100, 100});
        text->size = 20;
        text->align = Align::TopLeft;
    }

    TestApp app;
    Text* text = Node::Create("Label")->Add<Text>();
};

TEST_F(TextTest, TellsItsPreferredSizeAndWhetherItFits) {
    text->SetText("今夜有光明");
    EXPECT_EQ(text->PreferredWidth(), 100);
    EXPECT_EQ(text->PreferredHeight(), 20);
    text->SetText("今夜有光明天见");
    // The width is that of a single line, 7 * 20, while the height allows for wrapping at 100,
    // which gives two lines.
    EXPECT_EQ(text->PreferredWidth(), 140);
    EXPECT_EQ(text->PreferredHeight(), 40);
    EXPECT_TRUE(text->Fits());
    text->node->SetHeight(30);
    EXPECT_FALSE(text->Fits());
    text->fit = TextFit::Cut;
    // With Cut the second line is dropped, so the text fits even in a height of 30.
    EXPECT_TRUE(text->Fits());
}

TEST_F(TextTest, GivesTheBoxesOfBytesAndOfItsQuads) {
    const std::string shown = "夜<color=red>今夜有光明天见</color>";
    text->SetText(shown);
    const size_t from = shown.find('>') + 1;
    const size_t to = shown.rfind('<');
    // The origin is the label's middle. After the first 夜, four letters fit on the first line, 4 *
    // 20 wide, and three remain; each line gives its own box.
    EXPECT_THAT(text->Boxes(from, to), ElementsAre(Rect{-30, 30, 80, 20}, Rect{-50, 10, 60, 20}));
    EXPECT_THAT(text->Boxes(0, 1), ElementsAre(Rect{-50, 30, 20, 20}));
    EXPECT_THAT(text->Boxes(shown.size(), shown.size() + 9), ElementsAre());

    text->align = Align::Center;
    text->SetText("a<quad size=26 width=1 name=12>b");
    const auto quads = text->Quads();
    ASSERT_EQ(quads.size(), 1u);
    EXPECT_EQ(quads[0].name, "12");
    // 10 + 26 + 10 is centred from -23, so the quad starts at -13; the line is 26 + 4 high, from
    // -15 to 15, and its base lies at -11.
    EXPECT_EQ(quads[0].area, (Rect{-13, -11, 26, 26}));
}

TEST_F(TextTest, TellsWhatAccompaniesItWheneverItIsToBeDrawnAgain) {
    struct Follower : Text {
        void MarkMesh() override {
            Text::MarkMesh();
            ++marks;
        }
        int marks = 0;
    };
    auto* follower = text->node->Add<Follower>();
    const int first = follower->marks;
    EXPECT_GT(first, 0);
    follower->SetText("今");
    follower->SetText("今");
    // Setting the same text a second time marks nothing.
    EXPECT_EQ(follower->marks, first + 1);
    follower->node->SetWidth(90);
    EXPECT_EQ(follower->marks, first + 2);
}
