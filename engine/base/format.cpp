#include "engine/base/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/utf8.h"

namespace eng {

template <class T, class... How>
static void AppendNumber(std::string& text, T value, How... how) {
    char buffer[64];
    text.append(buffer, std::to_chars(buffer, buffer + sizeof buffer, value, how...).ptr);
}

template <class T>
static void AppendReal(std::string& text, T value) {
    const T size = std::abs(value);
    if (size == 0 || (size >= T(1e-4) && size < T(1e15))) {
        AppendNumber(text, value, std::chars_format::fixed);
    } else {
        AppendNumber(text, value);
    }
}

void FormatValue::AppendTo(std::string& text) const {
    switch (m_Kind) {
        case Kind::Text:
            text += m_Text;
            break;
        case Kind::Character:
            text += static_cast<char>(m_Signed);
            break;
        case Kind::CodePoint:
            AppendCodePoint(text, static_cast<char32_t>(m_Signed));
            break;
        case Kind::Signed:
            AppendNumber(text, m_Signed);
            break;
        case Kind::Unsigned:
            AppendNumber(text, static_cast<unsigned long long>(m_Signed));
            break;
        case Kind::Float:
            AppendReal(text, m_Float);
            break;
        case Kind::Double:
            AppendReal(text, m_Double);
            break;
        case Kind::Pointer:
            text += "0x";
            AppendNumber(text, reinterpret_cast<uintptr_t>(m_Pointer), 16);
            break;
    }
}

std::string FormatList(std::string_view pattern, std::initializer_list<FormatValue> values) {
    std::string text;
    size_t next = 0;
    for (size_t at = 0; at < pattern.size();) {
        const size_t open = std::min(pattern.find('{', at), pattern.size());
        text += pattern.substr(at, open - at);
        if (open == pattern.size()) break;
        const char* end = pattern.data() + pattern.size();
        size_t place = next;
        const auto [close, error] = std::from_chars(pattern.data() + open + 1, end, place);
        if (error != std::errc::result_out_of_range && close != end && *close == '}' && place < values.size()) {
            values.begin()[place].AppendTo(text);
            next = place + 1;
            at = close + 1 - pattern.data();
        } else {
            text += '{';
            at = open + 1;
        }
    }
    return text;
}

}  // namespace eng
