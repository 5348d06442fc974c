/*
 * Checks in which order a button calls its callbacks and which of them it leaves out. Make hangs a
 * template into the normal UI layer and gives each callback a word to append to s_Trace. Hold then
 * presses the middle of the screen for a given time and returns the words, so one string shows
 * both choice and order.
 */
#include "ui/controls/custom_button.h"

#include <gtest/gtest.h>

#include "engine/test/test_files.h"
#include "tests/test_client.h"
#include "ui/controls/custom_button_group.h"
#include "ui/controls/scroll_rect_button.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

std::string s_Trace;

eng::Callback<> Note(const char* word) {
    return [word] { s_Trace += std::string(word) + " "; };
}

struct CustomButtonTest : testing::Test {
    // Has to stand before client, whose constructor takes the folder of these files.
    const eng::TestFiles files{{"res/UI/a.ui", R"(
object Keys 200x200: CustomButtonGroup
  Image Button 100x40 + CustomButton isFindInParents=on
    node locknode off
object Rows 200x200
  Image Row 100x40 + ScrollRectButton
)"}};
    TestClient client{1280, 720, files.Folder()};
    CustomButton* button = nullptr;

    CustomButtonTest() {
        s_Trace.clear();
        button = Make("Keys")->Find("Button")->Get<CustomButton>();
    }

    static eng::Node* Make(const char* name) {
        eng::Node* made = UiTool::InstantiateObject(name);
        UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
        auto* made_button = made->Child(0)->Get<CustomButton>();
        made_button->onClickCustom = Note("click");
        made_button->onLongPress = Note("long");
        made_button->onPressDown = Note("down");
        made_button->onPressUp = Note("up");
        made_button->OnClickFailed = Note("failed");
        return made;
    }

    // Times in milliseconds: how long the finger stays, and how long it then waits.
    std::string Hold(int press, int pause = 0) {
        s_Trace.clear();
        eng::Input::FeedTouch(0, {640, 360}, eng::TouchPhase::Began);
        // A frame of no length lets the touch be handled before the time of the press passes.
        client.Frame(0);
        client.Frame(press / 1000.0);
        eng::Input::FeedTouch(0, {640, 360}, eng::TouchPhase::Ended);
        client.Frame(0);
        client.Frame(pause / 1000.0);
        return s_Trace;
    }
};

}  // namespace

TEST_F(CustomButtonTest, ActsWhenTheFingerGoesDown) {
    button->onClickNewGuide = Note("guide");
    button->node->InParents<CustomButtonGroup>()->BindClickAction(nullptr, [](CustomButton*) { s_Trace += "group "; });
    // Without a time for long presses the click comes on touching down, even before "down", and 5
    // s of holding add nothing. The guide's callback runs before the button's own and the group's
    // after it.
    EXPECT_EQ(Hold(5000), "guide click group down up ");
}

TEST_F(CustomButtonTest, KnowsALongPress) {
    button->LongPressTime = 600;
    // Now the click must wait for the release, as only then is it known that the press was short.
    EXPECT_EQ(Hold(200, 1000), "down click up ");
    EXPECT_EQ(Hold(599), "down click up ");
    // A long press takes the place of both the click and "up".
    EXPECT_EQ(Hold(602), "down long ");
}

TEST_F(CustomButtonTest, RestsAfterAClick) {
    button->ClickInterval = 1000;
    EXPECT_EQ(Hold(0, 900), "click down up ");
    // The second press comes 900 ms after the click, within the rest of 1000. It doesn't start the
    // rest anew: 102 ms later, at 1002, the button clicks again.
    EXPECT_EQ(Hold(0, 102), "failed down up ");
    EXPECT_EQ(Hold(0), "click down up ");

    button->SetLock(true);  // stays so when the rest is over
    client.Frame(2);
    EXPECT_EQ(Hold(0), "failed down up ");
    button->SetLock(false);
    Hold(0);
    // The end of the rest must cope with a button that no longer exists.
    Destroy(button->node);  // while it rests
    client.Frame(2);
}

TEST_F(CustomButtonTest, IsLockedByThePlayersLevel) {
    button->SetEnterState(EnterTriggerState::Disable, Note("locked"));
    EXPECT_TRUE(button->LockNode()->ActiveSelf());
    // The given callback replaces the click, and "failed" isn't told either. In the Normal state
    // below it is passed as well but not called.
    EXPECT_EQ(Hold(0), "locked down up ");
    button->SetEnterState(EnterTriggerState::Hide, nullptr);
    EXPECT_FALSE(button->node->ActiveSelf());
    button->SetEnterState(EnterTriggerState::Normal, Note("locked"));
    EXPECT_FALSE(button->LockNode()->ActiveSelf());
    EXPECT_EQ(Hold(0), "click down up ");
}

TEST_F(CustomButtonTest, OfAListActsOnlyWithoutADrag) {
    Make("Rows");
    const auto drag = [&](float pixels) {
        s_Trace.clear();
        client.Down(eng::Vec2{640, 360});
        client.Move(eng::Vec2{640, 360 + pixels});
        client.Up();
        return s_Trace;
    };
    EXPECT_EQ(drag(4), "click ");
    // A finger that has moved 5 pixels is dragging the list; with 4 it still clicks.
    EXPECT_EQ(drag(5), "");
}
