/*
 * Edits one UTF-8 text at a byte cursor. Typed input is filtered character by character, replaces
 * the selection, is cut to the room that is left and goes in at the cursor. The selection is all
 * or nothing, and placing the cursor drops it. What is being composed is kept apart and joins the
 * text only in what Shown returns.
 */
#include "engine/text/text_editor.h"

#include "engine/base/utf8.h"

namespace eng {
namespace {

// None for what can't be typed there.
char32_t Allowed(char32_t character, const TypingRules& rules) {
    constexpr char32_t kWideZero = 0xFF10;  // what Chinese input methods may give for digits
    if (rules.digitsOnly) {
        // Wide digits become plain ones: 0xFF15 - (0xFF10 - 0x30) is 0x35, which is '5'.
        if (character >= kWideZero && character <= kWideZero + 9) character -= kWideZero - '0';
        return character >= '0' && character <= '9' ? character : 0;
    }
    if (character == '\n') return rules.manyLines ? character : 0;
    return character < ' ' || character == 0x7F ? 0 : character;
}

}  // namespace

void TextEditor::SetText(std::string present, const TypingRules& rules) {
    text = rules.limit > 0 ? Utf16Cut(present, static_cast<size_t>(rules.limit)) : std::move(present);
    m_Composed.clear();
    m_Cursor = text.size();
    m_AllSelected = false;
}

void TextEditor::Type(std::string_view typed, const TypingRules& rules) {
    m_Composed.clear();
    std::string allowed;
    for (size_t at = 0; at < typed.size();) {
        if (const char32_t character = Allowed(NextCodePoint(typed, at), rules)) AppendCodePoint(allowed, character);
    }
    // Input with nothing allowed in it leaves the selection alone.
    if (allowed.empty()) return;
    // Comes before the length is taken, so that replaced text doesn't count against the limit.
    DropSelection();
    if (rules.limit > 0) {
        const size_t length = Utf16Length(text);
        const auto limit = static_cast<size_t>(rules.limit);
        allowed = Utf16Cut(allowed, limit > length ? limit - length : 0);
    }
    text.insert(m_Cursor, allowed);
    m_Cursor += allowed.size();
}

void TextEditor::Place(size_t cursor) {
    m_Cursor = std::min(cursor, text.size());
    m_AllSelected = false;
}

void TextEditor::ToNext() {
    Place(m_AllSelected ? text.size() : Next());
}
void TextEditor::ToPrevious() {
    Place(m_AllSelected ? 0 : Previous());
}

void TextEditor::SelectAll() {
    m_AllSelected = !text.empty();
    m_Cursor = text.size();
}

void TextEditor::DeletePrevious() {
    if (DropSelection()) return;
    const size_t from = Previous();
    text.erase(from, m_Cursor - from);
    m_Cursor = from;
}

void TextEditor::DeleteNext() {
    if (!DropSelection()) text.erase(m_Cursor, Next() - m_Cursor);
}

std::string TextEditor::Shown() const {
    std::string shown = text;
    return shown.insert(m_Cursor, m_Composed);
}

bool TextEditor::DropSelection() {
    if (!m_AllSelected) return false;
    text.clear();
    Place(0);
    return true;
}

size_t TextEditor::Next() const {
    size_t at = m_Cursor;
    NextCodePoint(text, at);
    return at;
}

size_t TextEditor::Previous() const {
    size_t at = m_Cursor;
    // Skips UTF-8 continuation bytes (10xxxxxx): from 3 in 61 C3 A9 it passes A9 and stops at C3,
    // byte 1. At 0 it stays.
    while (at > 0 && (text[--at] & 0xC0) == 0x80) {
    }
    return at;
}

}  // namespace eng
