/*
 * Answers what can be asked of a Value without knowing its type beforehand, and finds the base
 * class parts that the header's shared_ptr reader asks for. Number and Text choose a branch per
 * content type at compile time; Type looks behind enumerations, shared objects and Refs first.
 */
#include "engine/base/value.h"

#include <cxxabi.h>

#include <cstdlib>

#include "engine/base/format.h"

namespace eng {

// Only the runtime can find a base class from two type_infos. It does so for catch clauses, and this is that search.
void* Value::Shared::As(const std::type_info& wanted) const {
    // On a match the call also moves part to where the base lies within the object, so the result
    // may differ from value.get().
    void* part = value.get();
    return wanted.__do_catch(type, &part, 1) ? part : nullptr;
}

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

// An object answers with its own class, not Object. An empty Value gives std::monostate, and a Ref
// whose object is gone gives the type of the Ref itself.
const std::type_info& Value::Type() const {
    if (const auto* named = std::get_if<Named>(&m_Content)) return *named->type;
    if (const auto* shared = std::get_if<Shared>(&m_Content)) return *shared->type;
    const auto* ref = std::get_if<Ref<Object>>(&m_Content);
    if (const Object* object = ref ? ref->Last() : nullptr) return typeid(*object);
    return std::visit([]<class T>(const T&) -> const std::type_info& { return typeid(T); }, m_Content);
}

std::string TypeName(const std::type_info& type) {
    // The runtime allocates the name with malloc, hence std::free. It is null on failure, and then
    // the raw name serves.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                      &std::free);
    return name ? name.get() : type.name();
}

}  // namespace eng
