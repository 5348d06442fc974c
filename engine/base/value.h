// One value of any kind, with an exact test of its type.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <variant>

#include "engine/base/ref.h"

namespace eng {

class Value {
public:
    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value) : m_Content(value) {}
    Value(int32_t value) : m_Content(value) {}
    Value(uint32_t value) : m_Content(value) {}
    Value(int64_t value) : m_Content(value) {}
    Value(uint64_t value) : m_Content(value) {}
    Value(float value) : m_Content(value) {}
    Value(double value) : m_Content(value) {}
    Value(const char* value) : m_Content(std::string(value)) {}
    Value(std::string_view value) : m_Content(std::string(value)) {}
    Value(std::string value) : m_Content(std::move(value)) {}
    template <class E>
    requires std::is_enum_v<E> Value(E value) : m_Content(Named{&typeid(E), static_cast<int64_t>(value)}) {}
    template <class T>
    requires std::is_base_of_v<Object, T> Value(T* object) : Value(Ref<T>(object)) {}
    Value(const void*) = delete;  // nothing would keep it alive: messages and records go as a shared_ptr
    template <class T>
    Value(const Ref<T>& object) : m_Content(Ref<Object>(FindObject(object.Id()))) {}
    template <class T>
    Value(const std::shared_ptr<T>& value) {
        if (!value) return;
        const T& object = *value;
        const void* whole = &object;
        if constexpr (std::is_polymorphic_v<T>) whole = dynamic_cast<const void*>(&object);
        m_Content = Shared{&typeid(object), std::shared_ptr<void>(value, const_cast<void*>(whole))};
    }

    bool Empty() const { return m_Content.index() == 0; }

    // The content when the type matches exactly, else T's default: an int read as uint64_t gives 0. What a Ref or a
    // shared_ptr points at can be read as its own class and as every base class or interface of that.
    template <class T>
    T Get() const {
        return Reader<T>::Read(*this);
    }
    template <class T>
    bool Is() const {
        return Reader<T>::Matches(*this);
    }

    // Something is there, but it is no T. An object that is gone isn't there.
    template <class T>
    bool IsOtherThan() const {
        const auto* ref = std::get_if<Ref<Object>>(&m_Content);
        return !Empty() && !(ref && !ref->Last()) && !Is<T>();
    }

    // Any number, bool or enumeration as a double; 0 for everything else.
    double Number() const;
    std::string Text() const;  // for log lines and labels
    const std::type_info& Type() const;

    bool operator==(const Value&) const = default;

private:
    struct Named {
        const std::type_info* type;
        int64_t value;
        bool operator==(const Named& other) const { return *type == *other.type && value == other.value; }
    };
    struct Shared {
        const std::type_info* type;  // of the whole object, whatever the sender knew it as
        std::shared_ptr<void> value;
        void* As(const std::type_info& wanted) const;
        bool operator==(const Shared& other) const { return *type == *other.type && value == other.value; }
    };

    template <class T>
    struct Reader {
        static bool Matches(const Value& value) {
            if constexpr (std::is_enum_v<T>) {
                const auto* named = std::get_if<Named>(&value.m_Content);
                return named && *named->type == typeid(T);
            } else {
                return std::holds_alternative<T>(value.m_Content);
            }
        }
        static T Read(const Value& value) {
            if (!Matches(value)) return T();
            if constexpr (std::is_enum_v<T>) {
                return static_cast<T>(std::get<Named>(value.m_Content).value);
            } else {
                return std::get<T>(value.m_Content);
            }
        }
    };
    template <class T>
    struct Reader<Ref<T>> {
        static Ref<T> Read(const Value& value) {
            const auto* ref = std::get_if<Ref<Object>>(&value.m_Content);
            return ref ? Ref<T>(dynamic_cast<T*>(ref->Last())) : Ref<T>();
        }
        static bool Matches(const Value& value) { return Read(value).Id() != 0; }
    };
    template <class T>
    struct Reader<std::shared_ptr<T>> {
        static std::shared_ptr<T> Read(const Value& value) {
            const auto* shared = std::get_if<Shared>(&value.m_Content);
            void* part = shared ? shared->As(typeid(T)) : nullptr;
            return part ? std::shared_ptr<T>(shared->value, static_cast<T*>(part)) : nullptr;
        }
        static bool Matches(const Value& value) { return Read(value) != nullptr; }
    };

    std::variant<std::monostate, bool, int32_t, uint32_t, int64_t, uint64_t, float, double, std::string, Named,
                 Ref<Object>, Shared>
        m_Content;
};

std::string TypeName(const std::type_info& type);  // as the source spells it

}  // namespace eng
