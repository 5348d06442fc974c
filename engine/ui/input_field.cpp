/*
 * Turns typing, composition, keys and touches into edits of one TextEditor and shows the outcome
 * in the label. Edits share an order: remember the text, change it, Show, then call onChange if
 * the text really differs, so listeners find the label up to date. OnSelect opens an editing
 * session and creates the marks; OnDeselect and OnDisable close it through EndEdit. Outside a
 * session typing, composing and keys are ignored, while SetText still works.
 */
#include "engine/ui/input_field.h"

#include <utility>

#include "engine/gfx/camera.h"
#include "engine/host/device.h"
#include "engine/ui/input_marks.h"

ENG_CLASS(eng::InputField, eng::Selectable, FIELD_AS(text, m_Editor.text), FIELD(limit), FIELD(digitsOnly),
          FIELD(manyLines), FIELD(onChange), FIELD(onEndEdit), FIELD(onSelected), FIELD(onDeselected))

namespace eng {

void InputField::SetText(std::string text) {
    const std::string before = m_Editor.text;
    m_Editor.SetText(std::move(text), Rules());
    Show();
    // Compares with what the editor made of the text under Rules(), not with the argument.
    if (m_Editor.text != before) onChange(m_Editor.text);
}

void InputField::OnCreate() {
    Selectable::OnCreate();
    OnAnimated();
}

void InputField::OnAnimated() {
    Selectable::OnAnimated();
    // The text is registered as a field and can be replaced without the editor's cursor following.
    // Placing the cursor at the end keeps it within the new text.
    m_Editor.Place(m_Editor.text.size());
    Show();
}

void InputField::OnDisable() {
    Selectable::OnDisable();
    if (!m_Editing) return;
    // EndEdit clears m_Editing first, so an OnDeselect caused by Select returns at once and
    // onEndEdit isn't called twice.
    EndEdit();
    Input::Select(nullptr);
}

void InputField::OnSelect() {
    // A second selection during a session must not create a second set of marks.
    if (!IsInteractable() || !m_Label || m_Editing) return;
    m_Editing = true;
    m_Marks = InputMarks::Create(m_Label.Get());
    m_Editor.Place(m_Editor.text.size());
    Show();
    onSelected();
}

void InputField::OnDeselect() {
    if (!m_Editing) return;
    EndEdit();
    onDeselected();
}

void InputField::EndEdit() {
    // Must precede Show, which picks the fit and the scrolling by this flag. Compose({}) drops
    // unfinished input, so neither the label nor onEndEdit gets it.
    m_Editing = false;
    m_Editor.Compose({});
    Destroy(m_Marks);
    Show();
    onEndEdit(m_Editor.text);
}

void InputField::SelectAll() {
    m_Editor.SelectAll();
    m_KeepsSelection = true;
    Show();
}

// Puts the cursor under the finger.
void InputField::OnPointerDown(PointerEvent& event) {
    Selectable::OnPointerDown(event);
    // The exchange stands last, so the flag is used up only by a press that could move the cursor.
    // That press leaves the selection alone; the next one places the cursor.
    if (!m_Editing || m_Editor.Composing() || std::exchange(m_KeepsSelection, false)) return;
    const Camera& camera = event.camera ? *event.camera : Camera::Overlay();
    if (const auto place = camera.ScreenToLocal(m_Label->node, event.position)) m_Editor.Place(m_Label->ByteAt(*place));
    Show();
}

void InputField::OnType(std::string_view text) {
    if (!m_Editing) return;
    const std::string before = m_Editor.text;
    m_Editor.Type(text, Rules());
    Show();
    if (m_Editor.text != before) onChange(m_Editor.text);
}

void InputField::OnCompose(std::string_view text) {
    if (!m_Editing) return;
    m_Editor.Compose(text);
    Show();
}

void InputField::OnKey(Key key) {
    if (!m_Editing || m_Editor.Composing()) return;  // the input method has its own use for them
    // A line break goes through OnType like pasted text, so the typing rules and onChange apply.
    // In a single line, giving up the selection ends the session.
    if (key == Key::Enter) return manyLines ? OnType("\n") : Input::Select(nullptr);
    if (key == Key::Paste) return OnType(Device::Instance().Clipboard());
    const std::string before = m_Editor.text;
    Press(key);
    Show();
    if (m_Editor.text != before) onChange(m_Editor.text);
}

void InputField::Press(Key key) {
    switch (key) {
        case Key::Backspace:
            return m_Editor.DeletePrevious();
        case Key::Delete:
            return m_Editor.DeleteNext();
        case Key::Left:
            return m_Editor.ToPrevious();
        case Key::Right:
            return m_Editor.ToNext();
        case Key::Up:
            return MoveByLines(-1);
        case Key::Down:
            return MoveByLines(1);
        case Key::Home:
            return m_Editor.Place(0);
        case Key::End:
            return m_Editor.Place(m_Editor.text.size());
        case Key::SelectAll:
            return m_Editor.SelectAll();
        case Key::Copy:
        case Key::Cut:
            // Copy and cut act on the whole text or not at all. The clipboard is filled before cut
            // deletes anything.
            if (!m_Editor.AllSelected()) return;
            Device::Instance().SetClipboard(m_Editor.text);
            if (key == Key::Cut) m_Editor.DeletePrevious();
            return;
        default:
            return;
    }
}

void InputField::MoveByLines(float lines) {
    // Aims at the middle of the neighbouring line, at the same x. With y growing upwards, a cursor
    // at y 40 and 20 high has its centre at 50; Up passes -1 and looks at 70.
    const Rect cursor = m_Label->Cursor(m_Editor.ShownCursor());
    m_Editor.Place(m_Label->ByteAt({cursor.x, cursor.Center().y - lines * cursor.height}));
}

void InputField::Show() {
    if (!m_Label) return;
    const std::string shown = m_Editor.Shown();
    if (m_Placeholder) m_Placeholder->SetActive(shown.empty());
    // Typed markup has to appear as the letters it consists of.
    m_Label->rich = false;
    m_Label->wrap = manyLines;
    // While editing, the text may run over the edges, since scrolling brings the right part into
    // sight.
    m_Label->fit = m_Editing ? TextFit::Over : TextFit::Cut;
    m_Label->SetText(shown);
    // The fields above are set directly, so the label is marked even if the text is the same.
    m_Label->MarkText();
    KeepCursorInSight();
    if (!m_Marks) return;
    const size_t composed = m_Editor.ComposedFrom();
    m_Marks->Show(m_Editor.ShownCursor(), {composed, m_Editor.ShownCursor()},
                  {0, m_Editor.AllSelected() ? shown.size() : 0});
}

// How far to move a text so that the cursor lies between the edges, without a gap at either end.
static float Scrolled(float textFrom, float textTo, float cursorFrom, float cursorTo, float from, float to) {
    // A longer text is what keeps the lower limit of the clamp below the upper one. Example: text
    // 0 to 300, edges 0 to 100, cursor 250 to 252 gives -152, which puts the cursor at the right
    // edge; the limits are -200 and 0.
    if (textTo - textFrom <= to - from) return 0;
    const float wanted = std::max(std::min(0.f, to - cursorTo), from - cursorFrom);
    return std::clamp(wanted, to - textTo, from - textFrom);
}

void InputField::KeepCursorInSight() {
    // The earlier offset is dropped before measuring, and a field that isn't edited stays
    // unscrolled.
    m_Label->Scroll(std::nullopt);
    if (!m_Editing) return;
    const Rect area = m_Label->node->LocalRect();
    const Rect first = m_Label->Cursor(0), last = m_Label->Cursor(m_Label->GetText().size());
    const Rect at = m_Label->Cursor(m_Editor.ShownCursor());
    const float width = InputMarks::kCursorWidth;
    if (manyLines) {
        // y grows upwards, so the last line is the low end of the text and the first line's top
        // the high end.
        m_Label->Scroll(Vec2{0, Scrolled(last.y, first.Top(), at.y, at.Top(), area.y, area.Top())});
    } else {
        // The added width leaves room for the cursor behind the last letter.
        m_Label->Scroll(Vec2{Scrolled(first.x, last.x + width, at.x, at.x + width, area.x, area.Right()), 0});
    }
}

}  // namespace eng
