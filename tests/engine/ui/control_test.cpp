/*
 * Works the controls by finger, by key and by code, and checks what they show and report. The
 * fixture puts a canvas on the screen and makes boxes with an image, to which a control is added.
 * Tests drive TestApp, let time run where a colour or a double tap depends on it, and compare what
 * the listeners collected, so a report too many fails as well as one that is missing.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/test/test_app.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"

using namespace eng;

namespace {

struct Controls : testing::Test {
    TestApp app;
    Node* canvas = Node::Create("Canvas");

    void SetUp() override { canvas->Add<Canvas>(); }

    // In the middle by default, where it covers x 540 to 740 and y 310 to 410 of the screen.
    Node* Box(const char* name, Vec2 position = {}) {
        Node* node = Node::Create(name, canvas);
        node->SetAnchoredPosition(position);
        node->SetSize({200, 100});
        node->Add<Image>();
        return node;
    }
    template <class T>
    T* Control(const char* name, Vec2 position = {}) {
        return Box(name, position)->Add<T>();
    }
};

}  // namespace

TEST_F(Controls, ButtonClicksAndShowsItsState) {
    Button* button = Control<Button>("Buy");
    Control<Button>("Other", {300, 0});
    int clicks = 0;
    button->onClick.Add([&] { ++clicks; });
    const Image* image = button->node->Get<Image>();

    app.Down("Buy");
    app.Run(0.2);
    EXPECT_EQ(image->tint, button->pressedColor);
    app.Move("Other");
    app.Run(0.2);
    EXPECT_EQ(image->tint, button->normalColor) << "a finger that left won't click";
    // The finger is still down, so coming back presses the button again and lifting it clicks.
    app.Move("Buy");
    EXPECT_EQ(button->State(), ControlState::Pressed);
    app.Up();
    EXPECT_EQ(clicks, 1);
    app.Press(Key::Enter);
    EXPECT_EQ(clicks, 2);

    canvas->Add<Group>()->SetInteractable(false);
    app.Run(0.2);
    EXPECT_EQ(image->tint, button->disabledColor);
    app.Tap("Buy");
    EXPECT_EQ(clicks, 2);
}

TEST_F(Controls, SpriteSetsAreExchangedWhilePressed) {
    Selectable* key = Control<Selectable>("Key");
    const auto right = std::make_shared<Sprite>();
    const auto wrong = std::make_shared<Sprite>();
    key->look = ControlLook::Sprites;
    key->SetSprites({right, nullptr});
    const Image* image = key->node->Get<Image>();
    app.Down("Key");
    EXPECT_EQ(image->ShownSprite(), right);
    // Still pressed: the new sprite has to show now, not at the next press.
    key->SetSprites({wrong, nullptr});
    EXPECT_EQ(image->ShownSprite(), wrong);
    app.Up();
    EXPECT_EQ(image->ShownSprite(), nullptr);
}

TEST_F(Controls, EventTriggerLetsOthersHaveWhatItDoesNotWant) {
    struct Below : Component, PointerClickHandler {
        int clicks = 0;
        void OnPointerClick(PointerEvent&) override { ++clicks; }
    };
    EventTrigger* trigger = Control<EventTrigger>("Item");
    Below* list = canvas->Add<Below>();
    std::string trace;
    // No entry wants the click, so it goes on up to the canvas.
    trigger->entries.push_back({HandlerKind::Down, [&](PointerEvent&) { trace += "down "; }});
    trigger->entries.push_back({HandlerKind::Select, [&](PointerEvent&) { trace += "select "; }});
    trigger->entries.push_back({HandlerKind::Deselect, [&](PointerEvent&) { trace += "deselect "; }});
    app.Tap("Item");
    Input::Select(nullptr);
    EXPECT_EQ(trace, "select down deselect ");
    EXPECT_EQ(list->clicks, 1);
}

TEST_F(Controls, SliderFollowsTheFinger) {
    Node* fill = Node::Create("Fill", Box("Volume"));
    // Its width comes from the anchors and the parent's 200, hence 100 at half the value.
    fill->SetAnchors({0, 0}, {1, 1});
    Slider* slider = fill->Parent()->Add<Slider>();
    std::vector<float> values;
    slider->onChange.Add([&](float value) { values.push_back(value); });
    // The left edge is at 540: (590 - 540) / 200 = 0.25 and (690 - 540) / 200 = 0.75.
    app.Drag(Vec2{590, 360}, Vec2{690, 360}, 0.04);
    slider->SetValue(7);
    // NaN doesn't get to the listeners; this call and the next add a single 0.
    slider->SetValue(std::nanf(""));
    slider->SetValue(0);
    EXPECT_EQ(values, (std::vector{0.25f, 0.75f, 1.f, 0.f}));
    slider->SetValue(0.5f);
    EXPECT_EQ(fill->Width(), 100);
}

TEST_F(Controls, DropdownByHandAndByCode) {
    Node* box = Box("Month", {0, -300});
    // Nothing hands these nodes to the dropdown, so their names and places in the tree matter.
    TextBase* caption = Node::Create("Caption", box)->Add<Text>();
    Node* list = Node::Create("List", box);
    list->SetSize({200, 150});
    list->SetAnchoredPosition({0, -100});
    list->Add<Image>();
    list->Add<ScrollView>();
    Node* content = Node::Create("Content", list);
    content->Add<Column>();
    content->Add<Fitter>();
    Node* item = Node::Create("Item", content);
    item->SetSize({200, 50});
    item->Add<Image>();
    Node::Create("Label", item)->Add<Text>();
    Dropdown* month = box->Add<Dropdown>();

    std::vector<int> chosen;
    month->onChange.Add([&](int index) { chosen.push_back(index); });
    month->AddOptions({"二月", "三月", "四月", "五月", "六月", "七月"});
    // Goes in front, so 五月 has the index 4.
    month->AddOptionsFirst({"一月"});
    EXPECT_EQ(caption->GetText(), "一月");
    month->Choose(4);
    EXPECT_EQ(caption->GetText(), "五月");
    // Changes the caption but not the choice: choosing 五月 again brings its name back and reports
    // nothing.
    month->SetCaption("月份");

    // The chosen one is in the middle of the list, which has moved up to stay on the screen.
    app.Tap("Month");
    ASSERT_TRUE(month->IsOpen());
    const auto choose = [&](Vec2 place) {  // no double taps
        app.Run(0.4);
        app.Tap(place);
        app.Run(0.4);
    };
    // The list would reach from y -115 to 35 and is moved up to 0 to 150. Rows are 50 high, so 75
    // hits the chosen 五月 and 125 the 四月 above it.
    choose({640, 75});
    EXPECT_FALSE(month->IsOpen());
    EXPECT_EQ(caption->GetText(), "五月");
    app.Tap("Month");
    choose({640, 125});
    EXPECT_EQ(caption->GetText(), "四月");
    EXPECT_EQ(chosen, (std::vector{4, 3}));

    app.Tap("Month");
    app.Tap(Vec2{100, 600});
    EXPECT_FALSE(month->IsOpen());
    // Index 3 is gone, so the choice falls to the last one, 1, and is reported.
    month->SetOptions({"a", "b"});
    EXPECT_EQ(chosen, (std::vector{4, 3, 1}));
    month->Open();
    EXPECT_EQ(Node::FindAnywhere("DropdownScreen")->Child(0)->Height(), 100);  // as high as its options
    // The open list hangs on a node of its own, which has to go with the dropdown.
    Destroy(month->node);
    app.Frame();
    EXPECT_EQ(Node::FindAnywhere("DropdownScreen"), nullptr);
}
