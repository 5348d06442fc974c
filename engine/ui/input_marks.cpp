/*
 * Draws cursor, selection and composition line as a graphic on a child node of the label. Show
 * stores byte positions and restarts the blinking; BuildMesh asks the label for the matching
 * rectangles whenever the mesh is rebuilt. OnFrame switches the cursor on and off and reports its
 * screen place to Input, until OnDestroy withdraws it.
 */
#include "engine/ui/input_marks.h"

#include "engine/input/input.h"
#include "engine/loop/clock.h"
#include "engine/ui/canvas.h"

ENG_CLASS(eng::InputMarks, eng::Graphic)

namespace eng {

constexpr int64_t kBlink = 500;  // milliseconds on, and as many off
constexpr float kLineHeight = 2;
constexpr float kSelectionAlpha = 0.25f;

InputMarks* InputMarks::Create(TextBase* label) {
    Node* node = Node::Create("Cursor", label->node);
    node->layer = label->node->layer;
    // Filling the label's rectangle with the same pivot gives both nodes the same local
    // coordinates, so the label's rectangles are used here unconverted.
    node->SetAnchors({0, 0}, {1, 1});
    node->SetPivot(label->node->Pivot());
    node->SetOffsets({}, {});
    auto* marks = node->Add<InputMarks>();
    marks->catchesTouches = false;
    marks->m_Label = label;
    return marks;
}

void InputMarks::Show(size_t cursor, Range composed, Range selected) {
    m_Cursor = cursor;
    m_Composed = composed;
    m_Selected = selected;
    // Each call restarts the blinking, so the cursor stays lit for 500 ms after an edit or a move.
    m_Since = Clock::Ms();
    m_Lit = true;
    SetColor(m_Label->GetColor());
    MarkMesh();
}

void InputMarks::OnFrame() {
    // 0 to 499 ms gives 0 and is lit, 500 to 999 gives 1 and is dark, 1000 is lit again.
    const bool lit = (Clock::Ms() - m_Since) / kBlink % 2 == 0;
    if (lit != m_Lit) MarkMesh();
    m_Lit = lit;
    TellKeyboard();
}

void InputMarks::OnDestroy() {
    Input::SetTypingPlace(std::nullopt);
}

// The system's keyboard and word list keep clear of the cursor.
void InputMarks::TellKeyboard() {
    const Canvas* canvas = Canvas::Of(node);
    const Camera* camera = canvas ? canvas->SeenBy() : nullptr;
    if (!camera || !m_Label) return;
    const Rect cursor = m_Label->Cursor(m_Cursor);
    const Vec2 low = camera->WorldToScreen(node->ToWorld(Vec3(cursor.x, cursor.y))).Xy();
    const Vec2 high = camera->WorldToScreen(node->ToWorld(Vec3(cursor.x + kCursorWidth, cursor.Top()))).Xy();
    Input::SetTypingPlace(Rect{low.x, low.y, high.x - low.x, high.y - low.y});
}

void InputMarks::BuildMesh(Mesh& mesh) {
    if (!m_Label) return;
    const Rect area = node->LocalRect();
    const auto add = [&](const Rect& part, float alpha) {
        Color color = GetColor();
        color.a *= alpha;
        // Marks of text scrolled past the edges are cut off at the label's rectangle.
        if (const Rect seen = part.Intersect(area); !seen.Empty()) mesh.AddQuad(seen, {}, Rgba::From(color));
    };
    mesh.Use(std::shared_ptr<const Texture>());
    for (const Rect& box : m_Label->Boxes(m_Selected.from, m_Selected.to))
        add(box, kSelectionAlpha);
    for (const Rect& box : m_Label->Boxes(m_Composed.from, m_Composed.to))
        add({box.x, box.y, box.width, kLineHeight}, 1);
    const Rect cursor = m_Label->Cursor(m_Cursor);
    if (m_Lit) add({cursor.x, cursor.y, kCursorWidth, cursor.height}, 1);
}

}  // namespace eng
