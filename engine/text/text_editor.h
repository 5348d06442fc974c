// A text while it is typed: cursor, selection, and what the system's input method is still composing. Places are bytes.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace eng {

struct TypingRules {
    int32_t limit = 0;  // in UTF-16 units; 0 is none
    bool digitsOnly = false;
    bool manyLines = false;
};

class TextEditor {
public:
    std::string text;
    void SetText(std::string present, const TypingRules& rules);  // the cursor goes to the end

    // At the cursor, or in place of what is selected. What the rules forbid is left out.
    void Type(std::string_view typed, const TypingRules& rules);
    void Compose(std::string_view composed) { m_Composed = composed; }

    void Place(size_t cursor);
    void ToNext();
    void ToPrevious();
    void SelectAll();
    bool AllSelected() const { return m_AllSelected; }
    void DeletePrevious();
    void DeleteNext();

    // With what is being composed in its place.
    std::string Shown() const;
    size_t ComposedFrom() const { return m_Cursor; }
    size_t ShownCursor() const { return m_Cursor + m_Composed.size(); }
    bool Composing() const { return !m_Composed.empty(); }

private:
    bool DropSelection();
    size_t Next() const;
    size_t Previous() const;

    std::string m_Composed;
    size_t m_Cursor = 0;
    bool m_AllSelected = false;
};

}  // namespace eng
