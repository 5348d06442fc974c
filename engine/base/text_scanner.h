// Takes one line of a text file apart.
#pragma once

#include "engine/base/text_file.h"

namespace eng {

// Reads a single line once. It keeps a view, so the text must outlive it.
class TextScanner {
public:
    TextScanner(std::string_view text, const TextPlace& where) : m_Text(text), m_Where(where) {}

    TextLine Line();

private:
    TextPart Part();
    TextValue Value();
    std::vector<TextValue> Items(char close);
    std::string Quoted();
    std::string Word();

    // Gives '\0' past the end, so callers can compare characters without asking for the length
    // first.
    char Peek(size_t ahead = 0) const { return m_At + ahead < m_Text.size() ? m_Text[m_At + ahead] : '\0'; }
    bool Take(char c);
    void SkipBlanks();
    [[noreturn]] void Unexpected(std::string_view expected) const;

    std::string_view m_Text;
    TextPlace m_Where;
    size_t m_At = 0;
};

}  // namespace eng
