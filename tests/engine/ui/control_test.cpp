#include <gtest/gtest.h>

#include "engine/test/test_app.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/image.h"

using namespace eng;

namespace {

struct Controls : testing::Test {
    TestApp app;
    Node* canvas = Node::Create("Canvas");

    void SetUp() override { canvas->Add<Canvas>(); }

    template <class T>
    T* Control(const char* name, Vec2 position = {}) {
        Node* node = Node::Create(name, canvas);
        node->SetAnchoredPosition(position);
        node->SetSize({200, 100});
        node->Add<Image>();
        return node->Add<T>();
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
    trigger->entries.push_back({HandlerKind::Down, [&](PointerEvent&) { trace += "down "; }});
    trigger->entries.push_back({HandlerKind::Select, [&](PointerEvent&) { trace += "select "; }});
    trigger->entries.push_back({HandlerKind::Deselect, [&](PointerEvent&) { trace += "deselect "; }});
    app.Tap("Item");
    Input::Select(nullptr);
    EXPECT_EQ(trace, "select down deselect ");
    EXPECT_EQ(list->clicks, 1);
}
