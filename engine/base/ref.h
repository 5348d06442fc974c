// Weak references. Fields, statics, containers and lambdas hold a Ref; a plain pointer lives within one call only.
#pragma once

#include <cstddef>
#include <type_traits>

#include "engine/base/object.h"

namespace eng {

[[noreturn]] void RaiseDeadReference(ObjectId id, const char* type);

// Points at a node or component; T may be an interface that the component implements.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_Id(IdOf(object)), m_Object(object) {}
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : m_Id(other.Id()), m_Object(other.Last()) {}

    // False from the destroy call on.
    explicit operator bool() const { return IsAlive(m_Id); }

    // Works until the end of the frame in which the object was destroyed, and raises an error after that.
    T* operator->() const {
        if (!FindObject(m_Id)) RaiseDeadReference(m_Id, __PRETTY_FUNCTION__);
        return m_Object;
    }
    T& operator*() const { return *operator->(); }

    // None from the destroy call on.
    T* Get() const { return IsAlive(m_Id) ? m_Object : nullptr; }

    // The pointer as long as its memory is there.
    T* Last() const { return FindObject(m_Id) ? m_Object : nullptr; }

    ObjectId Id() const { return m_Id; }

    // References to one thing stay equal when it is gone.
    template <class U>
    bool operator==(const Ref<U>& other) const {
        return m_Id == other.Id();
    }
    bool operator==(const T* object) const { return m_Id == IdOf(object); }

private:
    static ObjectId IdOf(const T* object) {
        if (!object) return 0;
        if constexpr (std::is_base_of_v<Object, T>) {
            return object->Id();
        } else {
            const auto* identity = dynamic_cast<const Object*>(object);
            return identity ? identity->Id() : 0;
        }
    }

    ObjectId m_Id = 0;
    T* m_Object = nullptr;
};

}  // namespace eng
