/*
 * Turns calls made anew in every frame into lasting nodes. Take hands out the node at the current
 * place of the current level, or builds one, and the caller fills it in. What a finger or key did
 * in between is kept in the part and comes out as the result of the next call. A scrolled area
 * pushes a level with its own count; Finish destroys what lies beyond the count and pops the
 * level.
 */
#include "engine/debug/gui.h"

#include <utility>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/mask.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"

namespace eng {
namespace {

constexpr Color kGround{0, 0, 0, 0.6f};
constexpr Color kControl{0.25f, 0.3f, 0.4f, 0.95f};
constexpr Color kChosen{0.2f, 0.5f, 0.9f, 0.95f};

// The parts of a panel. Build makes what is on their nodes and below. What code gave last differs from what is there
// now when a finger or a key has changed it.
struct LabelPart : Component {
    static void Build(Node*) {}
};

struct BoxPart : Component {
    static void Build(Node* node) { node->Add<Image>()->SetColor(kGround); }
};

struct ButtonPart : Selectable, PointerClickHandler {
    // Set by the click and cleared by Press, so a click is reported once.
    bool pressed = false;

    static void Build(Node* node) { node->Add<Image>()->SetColor(kControl); }
    void OnPointerClick(PointerEvent&) override { pressed = true; }
};

struct SliderPart : Slider {
    // The handle's position after the last call, not the value in the caller's range.
    float given = 0;

    static void Build(Node* node) {
        node->Add<Image>()->SetColor(kGround);
        Node* handle = Node::Create("Handle", node);
        handle->SetAnchors({0, 0}, {0, 1});
        handle->SetSizeDelta({20, 0});
        handle->Add<Image>()->SetColor(kChosen);
    }
};

struct FieldPart : InputField {
    std::string given;

    static void Build(Node* node) { node->Add<Image>()->SetColor(kControl); }
};

struct ScrollPart : ScrollView {
    static void Build(Node* node) {
        node->Add<Image>()->SetColor(kGround);
        node->Add<RectMask>();
        Node* content = Node::Create("Content", node);
        content->SetAnchors({0, 1}, {0, 1});
        content->SetPivot({0, 1});
        content->ToFirst();
    }
};

// Places count y downwards, nodes upwards, hence the minus: a y of 60 becomes -60.
void Put(Node* part, const Rect& place) {
    part->SetAnchors({0, 1}, {0, 1});
    part->SetPivot({0, 1});
    part->SetAnchoredPosition({place.x, -place.y});
    part->SetSize(place.Size());
}

}  // namespace

// Parts are known by order and class alone. A node of another class is replaced at the same index,
// so those after it keep theirs. Leaving out the first of two buttons hands its node to the
// second, together with a click still waiting there.
template <class T>
T* Gui::Take(const Rect& place) {
    Level& level = m_Levels.back();
    Node* part = level.parent->Child(level.next);
    if (!part || !part->Get<T>()) {
        if (part) Destroy(part);
        part = Node::Create("Part", level.parent);
        part->SetIndex(level.next);
        Node* text = Node::Create("Text", part);
        text->SetAnchors({0, 0}, {1, 1});
        text->SetSizeDelta({-16, -8});
        text->Add<Text>()->rich = false;
        T::Build(part);
        part->Add<T>();
    }
    ++level.next;
    Put(part, place);
    return part->Get<T>();
}

// Destroy must take a node out of its parent at once, as the loop asks for the same index until
// nothing is there.
void Gui::Finish() {
    const Level level = m_Levels.back();
    while (Node* old = level.parent->Child(level.next))
        Destroy(old);
    m_Levels.pop_back();
}

void Gui::Write(Node* part, const std::string& text, bool inMiddle) {
    auto* label = part->Find("Text")->Get<Text>();
    const Align align = inMiddle ? Align::Center : Align::TopLeft;
    if (label->size != size || label->align != align) {
        label->size = size;
        label->align = align;
        label->MarkText();
    }
    label->SetColor(color);
    label->SetText(text);
}

void Gui::Box(const Rect& place, const std::string& text) {
    Write(Take<BoxPart>(place)->node, text, false);
}

void Gui::Label(const Rect& place, const std::string& text) {
    Write(Take<LabelPart>(place)->node, text, false);
}

bool Gui::Button(const Rect& place, const std::string& text) {
    return Press(place, text, false);
}

bool Gui::Press(const Rect& place, const std::string& text, bool chosen) {
    auto* button = Take<ButtonPart>(place);
    button->node->Get<Image>()->SetColor(chosen ? kChosen : kControl);
    Write(button->node, text, true);
    return std::exchange(button->pressed, false);
}

// Three names on a width of 300 give buttons 98 wide, 100 apart. A newly pressed one is coloured
// as chosen from the next frame on, if the caller passes the result back in.
int Gui::Choices(const Rect& place, int chosen, std::span<const std::string> names) {
    const float width = place.width / static_cast<float>(names.size());
    for (int i = 0; i < static_cast<int>(names.size()); ++i) {
        const Rect part{place.x + width * static_cast<float>(i), place.y, width - 2, place.height};
        if (Press(part, names[static_cast<size_t>(i)], i == chosen)) chosen = i;
    }
    return chosen;
}

float Gui::Slider(const Rect& place, float value, float from, float to) {
    auto* slider = Take<SliderPart>(place);
    // Between 0 and 2 a value of 1 puts the handle at 0.5. Dragged to 0.75, it differs from given
    // at the next call, and 1.5 is returned instead of the caller's value. Given is read back
    // after SetValue, so a position the slider adjusted isn't taken for a drag.
    if (slider->Value() != slider->given) {
        value = Lerp(from, to, slider->Value());
    } else {
        slider->SetValue((value - from) / (to - from));
    }
    slider->given = slider->Value();
    return value;
}

std::string Gui::TextField(const Rect& place, const std::string& text) {
    return Edit(place, text, false);
}

std::string Gui::TextArea(const Rect& place, const std::string& text) {
    return Edit(place, text, true);
}

std::string Gui::Edit(const Rect& place, const std::string& text, bool manyLines) {
    auto* field = Take<FieldPart>(place);
    field->manyLines = manyLines;
    // Text typed since the last call wins over the caller's. The caller has to keep the result, or
    // its old text replaces the typing in the next frame.
    if (field->GetText() == field->given) field->SetText(text);
    field->given = field->GetText();
    return field->given;
}

void Gui::BeginScroll(const Rect& place, Vec2 content) {
    auto* area = Take<ScrollPart>(place);
    area->horizontal = true;
    area->content->SetSize(content);
    // From here Take fills the content, counting from 0 again, until EndScroll returns to the
    // level below.
    m_Levels.push_back({area->content.Get()});
}

void Gui::EndScroll() {
    Finish();
}

}  // namespace eng
