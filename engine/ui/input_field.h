// A text that the player types. It is shown in the text "Text" below the field, and "Placeholder" while there is none.
#pragma once

#include "engine/input/input.h"
#include "engine/scene/widget.h"
#include "engine/text/text.h"
#include "engine/text/text_editor.h"
#include "engine/ui/selectable.h"

namespace eng {

class InputMarks;

class InputField : public Selectable, public TypingHandler {
public:
    int32_t limit = 0;  // in UTF-16 units; 0 is none
    bool digitsOnly = false;
    bool manyLines = false;

    Event<std::string> onChange;   // on every real change, by hand or by code
    Event<std::string> onEndEdit;  // by the Enter key, when something else is selected, when the field is hidden
    Event<> onSelected;
    Event<> onDeselected;

    // Always the present text, also while it has the focus. What is still being composed doesn't count.
    const std::string& GetText() const { return m_Editor.text; }
    void SetText(std::string text);
    void SelectAll();  // when it gets the focus, so that the next letter takes the place of all

    void OnCreate() override;
    void OnDisable() override;
    void OnAnimated() override;
    void OnRect() override { Show(); }
    void OnPointerDown(PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;
    void OnType(std::string_view text) override;
    void OnCompose(std::string_view text) override;
    void OnKey(Key key) override;

private:
    template <class T>
    friend struct ClassMembers;

    TypingRules Rules() const { return {limit, digitsOnly, manyLines}; }
    void Press(Key key);
    void MoveByLines(float lines);
    void EndEdit();
    void Show();
    void KeepCursorInSight();

    Widget<TextBase> m_Label{this, "Text"};
    Widget<Node> m_Placeholder{this, "Placeholder", kOptional};

    TextEditor m_Editor;
    bool m_Editing = false;
    bool m_KeepsSelection = false;  // under the finger that has brought the focus
    Ref<InputMarks> m_Marks;        // cursor and selection, while it is edited
};

}  // namespace eng
