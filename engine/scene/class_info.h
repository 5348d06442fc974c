// The registry of component classes: what text files can name. One line registers a class, in its source file and
// outside of namespaces:
//
//     ENG_CLASS(TapButton, eng::Selectable, FIELD(interval), FIELD(label), METHOD(Press))
//
// Registered fields are what templates set and copies take along: numbers, flags, texts, colours, vectors, enumerations
// (see ENG_ENUM), references, sprites and other assets, events, and lists of these.
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/scene/field_type.h"

namespace eng {

class Component;
struct ClassInfo;

struct Field {
    const char* name;
    const FieldType* type;
    uint32_t offset;

    void* In(Component* component) const { return reinterpret_cast<char*>(component) + offset; }
    const void* In(const Component* component) const { return reinterpret_cast<const char*>(component) + offset; }
};

enum class ArgumentKind : uint8_t { None, Int, Float, Bool, Text };

struct Method {
    const char* name;
    ArgumentKind argument;
    void (*call)(Component* component, const Value& argument);
    bool forHost = false;  // may also be called by the system's host
};

// Either a field or a method, as the list of ENG_CLASS gives them.
struct Member {
    Field field{};
    Method method{};
};

// The hooks that a class overrides; others are never called.
enum Hook : uint32_t {
    kHookCreate = 1 << 0,
    kHookEnable = 1 << 1,
    kHookDisable = 1 << 2,
    kHookStart = 1 << 3,
    kHookFixed = 1 << 4,
    kHookFrame = 1 << 5,
    kHookLate = 1 << 6,
    kHookPause = 1 << 7,
    kHookRect = 1 << 8,
    kHookAnimated = 1 << 9,
    kHookDestroy = 1 << 10,
};

struct ClassInfo {
    uint32_t number = 0;  // counted from 0 in order of first use
    std::string name;
    const ClassInfo* base = nullptr;
    const std::type_info* type = nullptr;
    Component* (*create)() = nullptr;  // none for abstract classes
    uint32_t hooks = 0;
    std::vector<Field> fields;
    std::vector<Method> methods;

    // Those of the base classes included; none when there is no such member.
    const Field* FindField(std::string_view fieldName) const;
    const Method* FindMethod(std::string_view methodName) const;
    bool IsA(const ClassInfo& other) const;
    bool IsA(std::string_view className) const;
};

// None when no class was registered under that name (without namespaces).
const ClassInfo* FindClass(std::string_view name);

// The record of T, also for classes that nobody registered: those have no name, fields or methods of their own.
template <class T>
ClassInfo& ClassOf();

// Runs a registered method of the first component of the node that has it. False when there is none.
class Node;
bool Call(Node* node, std::string_view method, const Value& argument = {});

template <class T>
struct ClassMembers;  // what ENG_CLASS lists for T; a class with private fields makes it a friend

namespace detail {

void AddClass(ClassInfo& info, const char* name, const ClassInfo& base, std::vector<Member> (*members)());

template <auto M, class C, class A>
void CallWith(Component* component, const Value& argument) {
    if constexpr (std::is_same_v<std::remove_cvref_t<A>, std::string>) {
        (static_cast<C*>(component)->*M)(argument.Text());
    } else {
        (static_cast<C*>(component)->*M)(static_cast<std::remove_cvref_t<A>>(argument.Number()));
    }
}
template <class A>
constexpr ArgumentKind KindOfArgument() {
    using T = std::remove_cvref_t<A>;
    if constexpr (std::is_same_v<T, std::string>) return ArgumentKind::Text;
    if constexpr (std::is_same_v<T, bool>) return ArgumentKind::Bool;
    if constexpr (std::is_floating_point_v<T>) return ArgumentKind::Float;
    return ArgumentKind::Int;
}
template <auto M, class Self, class C, class R>
Member MethodMember(const char* name, bool forHost, R (C::*)()) {
    return {{},
            {name, ArgumentKind::None,
             [](Component* component, const Value&) { (static_cast<Self*>(component)->*M)(); }, forHost}};
}
template <auto M, class Self, class C, class R, class A>
Member MethodMember(const char* name, bool forHost, R (C::*)(A)) {
    return {{}, {name, KindOfArgument<A>(), &CallWith<M, Self, A>, forHost}};
}

}  // namespace detail
}  // namespace eng

#define ENG_JOIN_(a, b) a##b
#define ENG_JOIN(a, b) ENG_JOIN_(a, b)

// For use within the list of ENG_CLASS only.
#define FIELD(member) FIELD_AS(member, member)
#define FIELD_AS(name, member)                                                           \
    eng::Member {                                                                        \
        {#name, &eng::FieldTypeOf<decltype(Self::member)>(), offsetof(Self, member)}, {} \
    }
#define METHOD(method) eng::detail::MethodMember<&Self::method, Self>(#method, false, &Self::method)
#define HOST_METHOD(method) eng::detail::MethodMember<&Self::method, Self>(#method, true, &Self::method)

#define ENG_CLASS(Type, Base, ...)                                                                                 \
    template <>                                                                                                    \
    struct eng::ClassMembers<Type> {                                                                               \
        using Self = Type;                                                                                         \
        static std::vector<eng::Member> List() { return {__VA_ARGS__}; }                                           \
    };                                                                                                             \
    [[maybe_unused]] static const bool ENG_JOIN(s_Registered, __COUNTER__) =                                       \
        (eng::detail::AddClass(eng::ClassOf<Type>(), #Type, eng::ClassOf<Base>(), &eng::ClassMembers<Type>::List), \
         true);
