/*
 * Opens by laying a screen node over the root canvas and filling a copy of the hidden list in it,
 * one item for each option. That screen is the open state: Close destroys it, and a tap on it, a
 * choice or disabling the dropdown leads there. Choices go through Choose, which keeps the index,
 * the caption and onChange in step.
 */
#include "engine/ui/dropdown.h"

#include <algorithm>

#include "engine/ui/canvas.h"
#include "engine/ui/event_trigger.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/scroll_view.h"

ENG_CLASS(eng::Dropdown, eng::Selectable, FIELD_AS(options, m_Options), FIELD_AS(chosen, m_Chosen), FIELD(onChange),
          METHOD(Open), METHOD(Close), METHOD(Choose))

namespace eng {
namespace {

constexpr int kAboveAll = 30000;

void OnClick(Node* node, Callback<PointerEvent&> call) {
    node->GetOrAdd<EventTrigger>()->entries.push_back({HandlerKind::Click, std::move(call)});
}

// The node that stands in the copied tree where the other one stands in its own.
Node* TwinOf(const Node* original, const Node* root, Node* copy) {
    // Climbs to the root, then descends in the copy by the same child indices. The original must
    // lie at or below the root, and the copy must still have the same order of children, so look
    // it up before adding items.
    return original == root ? copy : TwinOf(original->Parent(), root, copy)->Child(original->Index());
}

// Moves a node with its anchors in the middle, so that none of it lies outside.
void KeepInside(Node* list, const Rect& area) {
    const Rect own = list->LocalRect();
    const Vec2 at = list->LocalPosition().Xy();
    const Vec2 corner{at.x + own.x, at.y + own.y};
    // A list 200 wide with its left edge at 900 in an area that ends at 1000 moves to 800. If it
    // is larger than the area, the left and bottom edges win.
    const Vec2 wanted{std::max(std::min(corner.x, area.Right() - own.width), area.x),
                      std::max(std::min(corner.y, area.Top() - own.height), area.y)};
    list->SetAnchoredPosition(list->AnchoredPosition() + wanted - corner);
}

}  // namespace

void Dropdown::SetOptions(std::vector<std::string> options) {
    m_Options = std::move(options);
    // Keeps the index where it can: with option 5 chosen and 3 new ones, it becomes 2 and onChange
    // runs.
    Choose(m_Chosen);
}

void Dropdown::AddOptions(const std::vector<std::string>& options) {
    m_Options.insert(m_Options.end(), options.begin(), options.end());
    ShowChosen();
}

void Dropdown::AddOptionsFirst(const std::vector<std::string>& options) {
    m_Options.insert(m_Options.begin(), options.begin(), options.end());
    ShowChosen();
}

void Dropdown::Choose(int index) {
    index = std::clamp(index, 0, std::max(static_cast<int>(m_Options.size()) - 1, 0));
    const bool changes = index != m_Chosen;
    m_Chosen = index;
    // Also when the index stays the same, so that a text from SetCaption gives way. Listeners of
    // onChange find the index and caption already new.
    ShowChosen();
    if (changes) onChange(index);
}

void Dropdown::SetCaption(std::string text) {
    if (m_Caption) m_Caption->SetText(std::move(text));
}

void Dropdown::ShowChosen() {
    const auto index = static_cast<size_t>(m_Chosen);
    SetCaption(index < m_Options.size() ? m_Options[index] : "");
}

void Dropdown::OnCreate() {
    Selectable::OnCreate();
    if (m_List) m_List->SetActive(false);
    if (m_Item) m_Item->SetActive(false);
    // Without options, the caption keeps the text it was made with.
    if (!m_Options.empty()) ShowChosen();
}

void Dropdown::OnDisable() {
    Selectable::OnDisable();
    Close();
}

void Dropdown::Open() {
    const Canvas* canvas = Canvas::Of(node);
    if (IsOpen() || !canvas || !m_List || !m_Item || !IsInteractable()) return;
    Node* screen = Node::Create("DropdownScreen", canvas->Root()->node);
    screen->SetAnchors({0, 0}, {1, 1});
    screen->Add<Canvas>()->order = kAboveAll;
    // Unseen, but it gives the screen a graphic that taps can hit.
    screen->Add<Image>()->SetAlpha(0);
    OnClick(screen, Callback<PointerEvent&>(this, [this](PointerEvent&) { Close(); }));
    m_Screen = screen;

    Node* list = Instantiate(m_List.Get(), screen);
    // KeepInside relies on these anchors: with both in the middle, a shift of the position moves
    // the list and leaves its size alone.
    list->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    list->SetSize(m_List->Size());
    list->SetPosition(m_List->Position());
    list->SetActive(true);
    FillList(list);
    KeepInside(list, screen->LocalRect());
}

void Dropdown::FillList(Node* list) {
    Node* model = TwinOf(m_Item.Get(), m_List.Get(), list);
    Node* chosen = nullptr;
    for (size_t i = 0; i < m_Options.size(); ++i) {
        Node* item = Instantiate(model, model->Parent());
        item->SetActive(true);
        for (TextBase* text : item->Below<TextBase>())
            text->SetText(m_Options[i]);
        const int index = static_cast<int>(i);
        if (index == m_Chosen) chosen = item;
        if (Node* mark = item->Find("Mark")) mark->SetActive(index == m_Chosen);
        const auto choose = [this, index](PointerEvent&) {
            // Closes first, so that a listener of onChange finds the list closed and may open it
            // again.
            Close();
            Choose(index);
        };
        OnClick(item, Callback<PointerEvent&>(this, choose));
    }
    // The heights read below are right only once the new items are laid out.
    LayoutNow(list);
    auto* view = model->InParents<ScrollView>();
    if (!view || !view->content) return;
    const float spare = view->ViewSize().y - view->content->Height();
    // Shrinks the list to few options: a view of 400 over content of 250 takes 150 off. Longer
    // content keeps the height and scrolls.
    if (spare > 0) list->SetHeight(list->Height() - spare);
    if (chosen) view->Reveal(chosen);
}

void Dropdown::Close() {
    Destroy(m_Screen);
    m_Screen = nullptr;
}

}  // namespace eng
