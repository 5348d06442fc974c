/*
 * Reads one line from left to right without going back. Line takes the first word and then parts
 * until the text ends; Part decides between class, frame, key and plain value, and Value calls
 * itself through Items for brackets. They all share the position m_At, and each leaves it behind
 * what it has read. What doesn't fit ends in Unexpected, which quotes the rest of the line.
 */
#include "engine/base/text_scanner.h"

#include <algorithm>

#include "engine/base/format.h"

namespace eng {

static bool IsWordCharacter(char c) {
    constexpr std::string_view kSigns = "_/.*-$@#";
    // Bytes from 0x80 on are negative as signed char, so letters outside ASCII pass as parts of
    // words without being decoded.
    return static_cast<signed char>(c) < 0 || (c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') ||
           (c >= 'A' && c <= 'Z') || kSigns.find(c) != kSigns.npos;
}

static bool EndsPart(char c) {
    return c == '\0' || c == ' ' || c == ':' || c == '+';
}

TextLine TextScanner::Line() {
    TextLine line;
    line.where = m_Where;
    // A line that starts with + has that sign as its word, and the class after it becomes a plain
    // part. The blank between them is required there.
    line.word = Peek() == '"' ? Quoted() : Take('+') ? "+" : Word();
    if (!EndsPart(Peek())) Unexpected("a blank");
    for (SkipBlanks(); m_At < m_Text.size(); SkipBlanks())
        line.parts.push_back(Part());
    return line;
}

TextPart TextScanner::Part() {
    TextPart part;
    if (Peek() == ':' || Peek() == '+') {
        part.key = m_Text[m_At++];
        SkipBlanks();
        part.value = Value();
        if (part.value.form != TextValue::Form::Word) part.value.Fail(Format("a class after {}", part.key));
        return part;
    }
    part.value = Value();
    if (part.value.form == TextValue::Form::Word) {
        // A colon makes a frame only between a number and something that touches it: 0.4:1 is a
        // frame, while in 24: Image the colon starts a class.
        const bool isFrame = Peek() == ':' && !EndsPart(Peek(1)) && part.value.IsNumber();
        // Time and key must be taken before the value after the sign overwrites part.value.
        if (isFrame) part.time = part.value.AsNumber();
        if (isFrame || Peek() == '=') {
            ++m_At;
            part.key = part.value.text;
            part.value = Value();
        }
    }
    if (!EndsPart(Peek())) Unexpected("a blank");
    return part;
}

TextValue TextScanner::Value() {
    TextValue value;
    value.where = m_Where;
    if (Peek() == '"') {
        value.form = TextValue::Form::Text;
        value.text = Quoted();
    } else if (Take('[')) {
        value.form = TextValue::Form::List;
        value.items = Items(']');
    } else {
        // The word before a round bracket may be missing: t(0,-16) gets the text t, (0,-16) an
        // empty one. A blank before the bracket would start a new part.
        if (Peek() != '(') value.text = Word();
        if (Take('(')) {
            value.form = TextValue::Form::Group;
            value.items = Items(')');
        }
    }
    return value;
}

std::vector<TextValue> TextScanner::Items(char close) {
    std::vector<TextValue> items;
    SkipBlanks();
    // Empty brackets are fine, but [1,] raises an error because a value must follow each comma.
    if (Take(close)) return items;
    do {
        SkipBlanks();
        items.push_back(Value());
        SkipBlanks();
    } while (Take(','));
    if (!Take(close)) Unexpected(Format("a comma or {}", close));
    return items;
}

std::string TextScanner::Quoted() {
    std::string text;
    // Expects to stand on the opening quote and steps over it first.
    for (++m_At; Peek() != '"'; ++m_At) {
        // Peek gives '\0' at the end, which is no quote, so an unclosed text gets here.
        if (m_At >= m_Text.size()) Unexpected("a closing quote");
        // Take leaves the position on the escaped character, and the loop then steps over it. So
        // \" never meets the loop's test for the closing quote.
        if (!Take('\\')) {
            text += Peek();
        } else if (Peek() == 'n') {
            text += '\n';
        } else if (Peek() == '"' || Peek() == '\\') {
            text += Peek();
        } else {
            Unexpected("n, a quote or a backslash after a backslash");
        }
    }
    ++m_At;
    return text;
}

std::string TextScanner::Word() {
    const size_t begin = m_At;
    // A plus belongs to a word only after its first character: a+b is one word, but + Button
    // starts with a sign.
    while (IsWordCharacter(Peek()) || (Peek() == '+' && m_At > begin))
        ++m_At;
    if (m_At == begin) Unexpected("a word or a value");
    return std::string(m_Text.substr(begin, m_At - begin));
}

bool TextScanner::Take(char c) {
    if (Peek() != c) return false;
    ++m_At;
    return true;
}

void TextScanner::SkipBlanks() {
    while (Peek() == ' ')
        ++m_At;
}

void TextScanner::Unexpected(std::string_view expected) const {
    const std::string_view rest = m_Text.substr(std::min(m_At, m_Text.size()));
    throw TextError(m_Where, Format("expected {}, found {}", expected, rest.empty() ? "the end of the line" : rest));
}

}  // namespace eng
