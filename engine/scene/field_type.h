// What a registered field can hold. One record per C++ type, shared by all fields of that type.
#pragma once

#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/event.h"
#include "engine/base/math.h"
#include "engine/base/value.h"

namespace eng {

class Node;
class Component;
class Asset;
class Sprite;

// The kind tells which of the optional members of FieldType are set. Unsigned numbers share the
// kind of the signed ones and differ by isUnsigned.
enum class FieldKind : uint8_t {
    Bool,
    Int,    // int32_t
    Int64,  // int64_t and uint64_t
    Float,
    Text,
    Enum,
    Color,
    Vec2,
    Vec3,
    NodeRef,
    ComponentRef,
    Sprite,
    Asset,
    Event,
    List,
};

// Names of an enumeration's values, which count from 0: `ENG_ENUM(Direction, "left", "right")`, outside of namespaces.
template <class E>
struct EnumNames;

// Lets code handle a field through a void pointer without knowing its C++ type. The pointer passed
// in must be to a value of exactly the type that the record was made for. Functions that don't
// apply to the kind stay null, so callers test them or the kind first, as Redirect does in
// copy.cpp.
struct FieldType {
    FieldKind kind;
    void (*copy)(void* to, const void* from) = nullptr;
    std::shared_ptr<void> (*make)() = nullptr;  // a value of its own, to be copied into fields

    bool isUnsigned = false;  // Int, Int64

    const std::vector<const char*>* names = nullptr;  // Enum; stored as an int

    // ComponentRef and NodeRef: false when the object is of another class. None empties the field.
    bool (*setObject)(void* field, Object* object) = nullptr;
    Object* (*getObject)(const void* field) = nullptr;
    const char* objectClass = "";  // for error texts

    // Asset: false when the asset is of another kind.
    bool (*setAsset)(void* field, const std::shared_ptr<eng::Asset>& asset) = nullptr;
    const std::type_info* assetType = nullptr;

    // List
    const FieldType* element = nullptr;
    size_t (*size)(const void* list) = nullptr;
    void (*resize)(void* list, size_t count) = nullptr;
    void* (*at)(void* list, size_t index) = nullptr;
};

namespace detail {

// Of an event only the list of calls is copied; whatever else the target's event object holds
// stays as it was.
template <class T>
void CopyField(void* to, const void* from) {
    if constexpr (std::is_base_of_v<EventField, T>) {
        static_cast<T*>(to)->calls = static_cast<const T*>(from)->calls;
    } else {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
    }
}

// The shared_ptr<void> remembers how to destroy a T, so the holder needn't know the type. Numbers
// and flags start at zero.
template <class T>
std::shared_ptr<void> MakeValue() {
    return std::make_shared<T>();
}

template <class T>
struct IsRef : std::false_type {};
template <class T>
struct IsRef<Ref<T>> : std::true_type {
    using Target = T;
    // An object of another class empties the field and gives false. Null empties it too, but gives
    // true, since that was asked for.
    static bool Set(void* field, Object* object) {
        T* target = dynamic_cast<T*>(object);
        *static_cast<Ref<T>*>(field) = Ref<T>(target);
        return target || !object;
    }
    // Looks the object up by its id at each call instead of handing out a stored pointer.
    static Object* Get(const void* field) { return FindObject(static_cast<const Ref<T>*>(field)->Id()); }
};

template <class T>
struct IsShared : std::false_type {};
template <class T>
struct IsShared<std::shared_ptr<T>> : std::true_type {
    using Target = T;
    // Follows the same rule as for references: a wrong kind empties the field and gives false,
    // null empties it and gives true.
    static bool Set(void* field, const std::shared_ptr<Asset>& asset) {
        auto typed = std::dynamic_pointer_cast<T>(asset);
        *static_cast<std::shared_ptr<T>*>(field) = typed;
        return typed || !asset;
    }
};

template <class T>
struct IsList : std::false_type {};
template <class T>
struct IsList<std::vector<T>> : std::true_type {
    using Element = T;
    static size_t Size(const void* list) { return static_cast<const std::vector<T>*>(list)->size(); }
    static void Resize(void* list, size_t count) { static_cast<std::vector<T>*>(list)->resize(count); }
    // The index must be below Size, and the pointer holds only until the list is resized.
    static void* At(void* list, size_t index) { return &(*static_cast<std::vector<T>*>(list))[index]; }
};

// Declared ahead because it and FieldTypeOf need each other: the record of a list points to the
// record of its element.
template <class T>
FieldType MakeFieldType();

}  // namespace detail

// The record is made at the first call and lives until the program ends, so Field and FieldType
// can keep plain pointers to it.
template <class T>
const FieldType& FieldTypeOf() {
    static const FieldType type = detail::MakeFieldType<T>();
    return type;
}

// Picks the kind at compile time; the first branch that fits wins, so special types stand before
// the general ones that would also match. For std::vector<float> it reaches the last branch, sets
// List and lets element point to the record of float, whose kind is Float.
template <class T>
FieldType detail::MakeFieldType() {
    FieldType type{FieldKind::Int, &CopyField<T>, &MakeValue<T>};
    // Must come before the whole numbers: bool counts as integral too, and its size of 1 would
    // fail the assertion there.
    if constexpr (std::is_same_v<T, bool>) {
        type.kind = FieldKind::Bool;
    } else if constexpr (std::is_integral_v<T>) {
        static_assert(sizeof(T) == 4 || sizeof(T) == 8, "whole numbers are registered with 32 or 64 bits");
        type.kind = sizeof(T) == 4 ? FieldKind::Int : FieldKind::Int64;
        // A uint32_t thus becomes Int with isUnsigned set, a uint64_t Int64 with isUnsigned set.
        type.isUnsigned = std::is_unsigned_v<T>;
    } else if constexpr (std::is_same_v<T, float>) {
        type.kind = FieldKind::Float;
    } else if constexpr (std::is_same_v<T, std::string>) {
        type.kind = FieldKind::Text;
    } else if constexpr (std::is_enum_v<T>) {
        // Enumerations are read and written as an int, so they must have its size.
        static_assert(sizeof(T) == 4);
        type.kind = FieldKind::Enum;
        // EnumNames has no general definition, so an enumeration without ENG_ENUM doesn't compile
        // here.
        type.names = &EnumNames<T>::List();
    } else if constexpr (std::is_same_v<T, eng::Color>) {
        type.kind = FieldKind::Color;
    } else if constexpr (std::is_same_v<T, eng::Vec2>) {
        type.kind = FieldKind::Vec2;
    } else if constexpr (std::is_same_v<T, eng::Vec3>) {
        type.kind = FieldKind::Vec3;
    } else if constexpr (IsRef<T>::value) {
        type.kind = std::is_same_v<T, Ref<Node>> ? FieldKind::NodeRef : FieldKind::ComponentRef;
        type.setObject = &IsRef<T>::Set;
        type.getObject = &IsRef<T>::Get;
        type.objectClass = typeid(typename IsRef<T>::Target).name();
    } else if constexpr (std::is_same_v<T, std::shared_ptr<eng::Sprite>>) {
        // Tested before the other shared pointers, which would match as well. Sprites get neither
        // setAsset nor assetType.
        type.kind = FieldKind::Sprite;
    } else if constexpr (IsShared<T>::value) {
        type.kind = FieldKind::Asset;
        type.setAsset = &IsShared<T>::Set;
        type.assetType = &typeid(typename IsShared<T>::Target);
    } else if constexpr (std::is_base_of_v<EventField, T>) {
        // Tests for a base class, so event types derived from EventField are covered too.
        type.kind = FieldKind::Event;
    } else {
        // Whatever is no list either stops the build here, not at run time.
        static_assert(IsList<T>::value, "fields of this type can't be registered");
        type.kind = FieldKind::List;
        type.element = &FieldTypeOf<typename IsList<T>::Element>();
        type.size = &IsList<T>::Size;
        type.resize = &IsList<T>::Resize;
        type.at = &IsList<T>::At;
    }
    return type;
}

}  // namespace eng

// A name's place in the list is its value: with "left", "right" the value 1 is "right". The vector
// is a static inside a function, so class registration during static initialisation can already
// take its address.
#define ENG_ENUM(Type, ...)                                           \
    template <>                                                       \
    struct eng::EnumNames<Type> {                                     \
        static const std::vector<const char*>& List() {               \
            static const std::vector<const char*> names{__VA_ARGS__}; \
            return names;                                             \
        }                                                             \
    };
