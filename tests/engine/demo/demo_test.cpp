/*
 * Goes through the demo's screens as a user would, mostly by tapping widgets found by name. Open
 * puts a screen on a new canvas with its own camera, and Get fetches a component to look at. The
 * fixture and its app are made anew for each test, so the tests don't depend on their order.
 */
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/assets/check_templates.h"
#include "engine/assets/template.h"
#include "engine/test/test_app.h"
#include "engine/text/text.h"
#include "engine/ui/canvas.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"

using namespace eng;

namespace {

class Demo : public testing::Test {
protected:
    void Open(const std::string& screen) {
        auto* canvas = Node::Create("Canvas")->Add<Canvas>();
        canvas->camera = Node::Create("Camera")->Add<Camera>();
        // The screen is switched on when it already hangs on the canvas that has its camera.
        Assets::Load<Template>("UI/" + screen)->Make(canvas->node)->SetActive(true);
        app.Run(0.2);
    }
    template <class T>
    T* Get(const std::string& name) {
        // The name must exist in the tree: the node is used without a check.
        return Node::FindAnywhere(name)->Get<T>();
    }

    TestApp app{1280, 720, {.dataFolder = DEMO_DATA}};
};

}  // namespace

TEST_F(Demo, HasNoMistakes) {
    // Comparing whole lists prints the mistakes themselves when there are some.
    EXPECT_EQ(CheckTemplates(), std::vector<std::string>());
}

TEST_F(Demo, ScreensLeadToEachOther) {
    const auto tap = [&](const char* button) {
        app.Tap(button);
        app.Run(0.4);  // or the next one would be a double tap
    };
    Open("Begin");
    tap("EnterBtn");
    tap("Cards");
    tap("BackBtn");
    tap("GoBtn");
    EXPECT_TRUE(Node::FindAnywhere("Singer"));
    tap("SkipBtn");
    EXPECT_FALSE(Node::FindAnywhere("Singer"));
    tap("Goals");
    tap("CloseBtn");
    EXPECT_TRUE(Node::FindAnywhere("Main"));
}

TEST_F(Demo, ALongListTakesDragsAndTaps) {
    Open("Goals");
    auto* list = Get<ScrollView>("List");
    const int cells = list->content->ChildCount();
    // A few cells serve the long list; the count is compared again below, since scrolling must not
    // add to them.
    EXPECT_LT(cells, 10);

    app.Drag(Vec2{640, 200}, Vec2{640, 380});
    const float lifted = list->Offset().y;
    EXPECT_GT(lifted, 100);
    app.Run(2);
    EXPECT_GT(list->Offset().y, lifted + 50);  // it swung on
    EXPECT_EQ(list->content->ChildCount(), cells);

    list->SetPosition({0, 1});
    app.Frame();
    app.Tap("TakeBtn");
    EXPECT_TRUE(list->node->Find("Goal/Taken")->ActiveSelf());
}

TEST_F(Demo, AFormIsFilledIn) {
    Open("Controls");
    app.Tap("Name");
    app.Type("今夜有光的星星");
    // Seven characters fill the field, so this eighth one must be dropped.
    app.Type("多");
    EXPECT_EQ(Get<InputField>("Name")->GetText(), "今夜有光的星星");
    app.Tap("City");
    app.Tap(Vec2{640, 360});
    EXPECT_NE(Get<Dropdown>("City")->Chosen(), 0);
    app.Tap("Things");
    EXPECT_TRUE(Node::FindAnywhere("Thing1")->ActiveInTree());
}
