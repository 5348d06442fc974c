/*
 * Types, edits and composes text in an input field and checks its text, its label and its events.
 * The fixture builds the field with a placeholder and a label, and its listeners write into one
 * list, so the order among different events is checked too. TakeEvents empties that list, so a
 * check sees what came since the last one. The cursor tests rest on the fixed letter widths of the
 * box font.
 */
#include "engine/ui/input_field.h"

#include <gmock/gmock.h>

#include "engine/host/device.h"
#include "engine/test/test_app.h"
#include "engine/text/font.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"

using namespace eng;
using testing::ElementsAre;

// Chinese letters are 20 wide, others 10.
class InputFieldTest : public testing::Test {
protected:
    InputFieldTest() {
        UseBoxFont();
        canvas->Add<Canvas>();
        canvas->Get<Canvas>()->camera = Node::Create("Camera")->Add<Camera>();
        Label("Placeholder")->SetText("请输入名字");
        label = Label("Text");
        field = node->Add<InputField>();
        const auto note = [this](const char* event) {
            return [this, event](std::string text) { events.push_back(event + text); };
        };
        field->onChange.Add(note("change "));
        field->onEndEdit.Add(note("end "));
        field->onSelected.Add([this] { events.push_back("selected"); });
        field->onDeselected.Add([this] { events.push_back("deselected"); });
    }

    Node* Box(const char* name, Vec2 position) {
        Node* box = Node::Create(name, canvas);
        box->SetSize({200, 60});
        box->SetAnchoredPosition(position);
        box->Add<Image>();
        return box;
    }
    Text* Label(const char* name) {
        auto* text = Node::Create(name, node)->Add<Text>();
        text->node->SetSize({100, 30});
        text->size = 20;
        return text;
    }
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

    // Declared before app and so destroyed after it, as the listeners write into it.
    std::vector<std::string> events;
    TestApp app;
    Node* canvas = Node::Create("Canvas");
    // Box uses canvas, which therefore has to be declared above.
    Node* node = Box("NameInput", {});
    Text* label = nullptr;
    InputField* field = nullptr;
};

TEST_F(InputFieldTest, TakesTextsUpToItsLimitAndShowsWhatIsComposed) {
    field->limit = 5;
    app.Type("x");
    EXPECT_EQ(field->GetText(), "") << "it has no focus";
    app.Tap("NameInput");
    app.Type("<b>");
    EXPECT_EQ(label->GetText(), "<b>");
    EXPECT_FALSE(node->Find("Placeholder")->ActiveSelf());

    Input::FeedComposition("xing guang");
    // While something is being composed, the key must not touch the text that stands.
    app.Press(Key::Backspace);
    EXPECT_EQ(field->GetText(), "<b>");
    EXPECT_EQ(label->GetText(), "<b>xing guang");
    // The limit is 5 and 星 is the fourth; the emoji counts as two and is dropped whole.
    app.Type("星😀");
    EXPECT_EQ(field->GetText(), "<b>星") << "half a character doesn't fit";
    EXPECT_THAT(TakeEvents(), ElementsAre("selected", "change <b>", "change <b>星"));

    app.Press(Key::Enter);
    field->SetText("星光大道之夜");
    // Cut to five letters it equals the text before, so no second change is reported.
    field->SetText("星光大道之外");
    EXPECT_THAT(TakeEvents(), ElementsAre("end <b>星", "deselected", "change 星光大道之"));
}

TEST_F(InputFieldTest, EditsAtTheCursor) {
    field->SetText("星光大道");
    app.Tap("NameInput");  // in the middle of the text's rectangle, behind the second letter and a half
    // The tap lands at 50 of 80, between the letter ends at 40 and 60, and the cursor goes behind
    // 大.
    app.Type("a");
    EXPECT_EQ(field->GetText(), "星光大a道");
    app.Press(Key::Left);
    app.Press(Key::Left);
    app.Press(Key::Backspace);
    app.Press(Key::Delete);
    EXPECT_EQ(field->GetText(), "星a道");
    app.Press(Key::SelectAll);
    app.Press(Key::Cut);
    EXPECT_EQ(field->GetText(), "");
    EXPECT_TRUE(node->Find("Placeholder")->ActiveSelf());
    app.Press(Key::Paste);
    Device::Instance().SetClipboard("one\ntwo");
    // A field of one line drops the line break.
    app.Press(Key::Paste);
    EXPECT_EQ(field->GetText(), "星a道onetwo");
}

TEST_F(InputFieldTest, KeepsTheCursorInSight) {
    app.Tap("NameInput");
    app.Type("一二三四五六七八九十");
    const auto cursor = [&](size_t at) { return label->Cursor(at).x; };
    // Three bytes a letter, so 30 is the end. The text is 200 wide in a label of 100 and is
    // shifted until the cursor is 2 short of the right edge at 50.
    EXPECT_EQ(cursor(30), 48);
    app.Press(Key::Backspace);
    EXPECT_EQ(cursor(27), 48);
    app.Press(Key::Home);
    EXPECT_EQ(cursor(0), -50);
    app.Press(Key::Enter);
    EXPECT_EQ(label->fit, TextFit::Cut);
}

TEST_F(InputFieldTest, KnowsDigitsAndLines) {
    field->digitsOnly = true;
    app.Tap("NameInput");
    // The full-width digit becomes a plain one. The rest is dropped, the line break too, which
    // doesn't end the input.
    app.Type("a１2-3\n");
    EXPECT_EQ(field->GetText(), "123");

    field->digitsOnly = false;
    field->manyLines = true;
    app.Press(Key::Enter);
    app.Type("星\n光");
    EXPECT_EQ(field->GetText(), "123\n星\n光");
    // From 20 behind 光 to 20 behind 星, then to 20 in the first line, which is behind 12.
    app.Press(Key::Up);
    app.Press(Key::Up);
    app.Type("!");
    EXPECT_EQ(field->GetText(), "12!3\n星\n光");
}

TEST_F(InputFieldTest, EndsItsEditingWhenItIsHiddenOrForbidden) {
    app.Tap("NameInput");
    EXPECT_TRUE(Input::TypingPlace());
    node->SetActive(false);
    app.Frame();
    EXPECT_FALSE(Input::TypingPlace());
    EXPECT_THAT(TakeEvents(), ElementsAre("selected", "end "));
    node->SetActive(true);
    // Being shown again doesn't bring the focus back.
    app.Type("x");
    field->SetInteractable(false);
    app.Tap("NameInput");
    app.Type("x");
    EXPECT_THAT(TakeEvents(), ElementsAre());
}
