// Texts with values in them, for log lines and errors:
//   Format("{} has no row {}", table, level), or with numbered places: Format("{1} of {0}", total, done)
#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>

namespace eng {

class FormatValue {
public:
    FormatValue(std::string_view text) : m_Kind(Kind::Text), m_Text(text) {}
    FormatValue(const char* text) : FormatValue(std::string_view(text ? text : "(null)")) {}
    FormatValue(bool value) : FormatValue(value ? "true" : "false") {}
    FormatValue(char value) : m_Kind(Kind::Character), m_Signed(static_cast<unsigned char>(value)) {}
    FormatValue(char32_t value) : m_Kind(Kind::CodePoint), m_Signed(value) {}
    FormatValue(float value) : m_Kind(Kind::Float), m_Float(value) {}
    FormatValue(double value) : m_Kind(Kind::Double), m_Double(value) {}
    FormatValue(const void* value) : m_Kind(Kind::Pointer), m_Pointer(value) {}

    template <std::integral T>
    FormatValue(T value) : m_Kind(std::is_signed_v<T> ? Kind::Signed : Kind::Unsigned), m_Signed(value) {}

    template <class T>
    requires std::is_enum_v<T> FormatValue(T value) : m_Kind(Kind::Signed), m_Signed(static_cast<long long>(value)) {}

    void AppendTo(std::string& text) const;

private:
    enum class Kind { Text, Character, CodePoint, Signed, Unsigned, Float, Double, Pointer };

    Kind m_Kind;
    union {
        std::string_view m_Text;
        long long m_Signed;
        float m_Float;
        double m_Double;
        const void* m_Pointer;
    };
};

std::string FormatList(std::string_view pattern, std::initializer_list<FormatValue> values);

// Places without a value stay as they are, values without a place are left out.
template <class... A>
std::string Format(std::string_view pattern, const A&... values) {
    return FormatList(pattern, {FormatValue(values)...});
}

}  // namespace eng
