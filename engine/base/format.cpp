/*
 * Fills the places of a pattern with values. FormatList copies the plain stretches and hands each
 * place to AppendPlace, which appends the value as it is or, when a style follows, sends its text
 * through Styled. Styled rounds the written decimal digits, not the binary number, so the result
 * agrees with what a reader sees. A brace that doesn't open a valid place is copied like other
 * text.
 */
#include "engine/base/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/utf8.h"

namespace eng {

template <class T, class... How>
static void AppendNumber(std::string& text, T value, How... how) {
    // Reals are written in fixed form only below 1e15 and from 1e-4 up, which keeps them well
    // within 64 characters.
    char buffer[64];
    text.append(buffer, std::to_chars(buffer, buffer + sizeof buffer, value, how...).ptr);
}

template <class T>
static void AppendReal(std::string& text, T value) {
    const T size = std::abs(value);
    // Left to itself, to_chars picks the shorter form and would write 100000 as 1e+05. NaN fails
    // both comparisons and infinity the second, so they take the other branch.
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
            // An unsigned value above the signed range was stored as a negative one; the cast
            // brings the original back.
            AppendNumber(text, static_cast<unsigned long long>(m_Signed));
            break;
        case Kind::Float:
            // A float stays a float up to here: 0.1f is written as 0.1, while widened to double it
            // would become 0.10000000149011612.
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

// Half a last digit rounds away from zero, as the number is written: 2.675 is 2.68.
static void RoundDecimals(std::string& whole, std::string& decimals, size_t count) {
    // The first digit to be cut decides. 9.995 with two decimals keeps "99" and carries: the
    // decimals turn to "00", the 9 before the point to "0", and the last line puts a 1 in front,
    // giving 10.00.
    bool carry = decimals.size() > count && decimals[count] >= '5';
    decimals.resize(count, '0');
    for (std::string* digits : {&decimals, &whole}) {
        for (auto digit = digits->rbegin(); carry && digit != digits->rend(); ++digit) {
            carry = *digit == '9';
            *digit = carry ? '0' : static_cast<char>(*digit + 1);
        }
    }
    if (carry) whole.insert(0, "1");
}

// D2: at least two digits. F2: two decimals. N2: two decimals, and commas between thousands. Other texts stay.
static std::string Styled(const std::string& plain, char style, size_t count) {
    double value = 0;
    const char* end = plain.data() + plain.size();
    const auto read = std::from_chars(plain.data(), end, value);
    // The whole text has to read as a finite number. A text value such as "7" is therefore styled
    // like a number, and "7 km" stays as it is.
    if (read.ec != std::errc() || read.ptr != end || !std::isfinite(value)) return plain;
    // The comparison counts as 0 or 1, so just a leading minus is cut off. It comes back at the
    // end.
    std::string digits = plain.substr(plain.starts_with('-'));
    // Rounding and grouping need plain digits, so an exponent is written out. The buffer has room
    // for the 309 digits of the largest double.
    if (digits.find('e') != digits.npos) {
        char buffer[400];
        digits.assign(buffer, std::to_chars(buffer, std::end(buffer), std::abs(value), std::chars_format::fixed).ptr);
    }
    const size_t point = digits.find('.');
    std::string whole = digits.substr(0, point);
    std::string decimals = point == digits.npos ? "" : digits.substr(point + 1);
    RoundDecimals(whole, decimals, style == 'D' ? 0 : count);
    // A number that rounds to zero loses its minus: -0.001 as F2 is 0.00.
    const bool isNegative = value < 0 && (whole + decimals).find_first_not_of('0') != whole.npos;
    // The minus isn't counted as a digit: -5 as D2 is -05.
    if (style == 'D' && whole.size() < count) whole.insert(0, count - whole.size(), '0');
    // Works from the right, so earlier commas don't shift later ones: 1234567 becomes 1234,567 and
    // then 1,234,567.
    for (size_t at = whole.size(); style == 'N' && at > 3;)
        whole.insert(at -= 3, ",");
    return (isNegative ? "-" : "") + whole + (decimals.empty() ? "" : ".") + decimals;
}

// What follows the number of a place: nothing, or a style such as ":D2". False when it is neither.
static bool AppendPlace(std::string& text, const FormatValue& value, std::string_view style) {
    if (style.empty()) {
        value.AppendTo(text);
        return true;
    }
    if (!style.starts_with(":D") && !style.starts_with(":F") && !style.starts_with(":N")) return false;
    uint8_t count = 0;
    const char* end = style.data() + style.size();
    const auto read = std::from_chars(style.data() + 2, end, count);
    // A missing count, one above 255 or anything after it makes the style invalid. This is settled
    // before text is touched, because FormatList copies the brace on false.
    if (read.ec != std::errc() || read.ptr != end) return false;
    std::string plain;
    value.AppendTo(plain);
    text += Styled(plain, style[1], count);
    return true;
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
        // Without digits the parse fails but leaves place at next, which is how "{}" takes the
        // following value. Only a number too large to hold is refused.
        const auto [style, error] = std::from_chars(pattern.data() + open + 1, end, place);
        const char* close = std::find(style, end, '}');
        if (error != std::errc::result_out_of_range && close != end && place < values.size() &&
            AppendPlace(text, values.begin()[place], {style, close})) {
            // A numbered place moves the count as well: in "{1} {}" the second place takes value
            // 2.
            next = place + 1;
            at = close + 1 - pattern.data();
        } else {
            // Just the brace is used up, so a place further on still counts: in "{a {}" the inner
            // one is filled.
            text += '{';
            at = open + 1;
        }
    }
    return text;
}

}  // namespace eng
