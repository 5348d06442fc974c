#include "engine/base/value.h"

#include "engine/base/format.h"

namespace eng {

double Value::Number() const {
    return std::visit(
        []<class T>(const T& content) -> double {
            if constexpr (std::is_arithmetic_v<T>) {
                return static_cast<double>(content);
            } else if constexpr (std::is_same_v<T, Named>) {
                return static_cast<double>(content.value);
            } else {
                return 0;
            }
        },
        m_Content);
}

std::string Value::Text() const {
    return std::visit(
        []<class T>(const T& content) -> std::string {
            if constexpr (std::is_same_v<T, std::string>) {
                return content;
            } else if constexpr (std::is_arithmetic_v<T>) {
                return Format("{}", content);
            } else if constexpr (std::is_same_v<T, Named>) {
                return Format("{}", content.value);
            } else if constexpr (std::is_same_v<T, Ref<Object>>) {
                return content.Last() ? content.Last()->Describe() : "gone";
            } else {
                return std::is_same_v<T, std::monostate> ? "" : "object";
            }
        },
        m_Content);
}

}  // namespace eng
