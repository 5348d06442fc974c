// Who asked for work that comes back later. When the owner is gone, the callback is dropped without a word.
#pragma once

#include <memory>

#include "engine/base/ref.h"

namespace eng {

// Made from a component, a node or a Lifetime; an empty one never goes away.
class Owner {
public:
    Owner() = default;
    Owner(const Object* object) : m_Id(object ? object->Id() : 0) {}
    template <class T>
    Owner(const Ref<T>& object) : m_Id(object.Id()) {}

    bool Gone() const { return m_Id && !IsAlive(m_Id); }
    ObjectId Id() const { return m_Id; }
    bool operator==(const Owner&) const = default;

private:
    ObjectId m_Id = 0;
};

// An owner outside the scene: a wave of a battle, a login session. A plain member object.
class Lifetime {
public:
    Lifetime() { End(); }

    // Cuts all that is bound to it and starts afresh.
    void End() { m_Mark = std::make_unique<Mark>(); }

    operator Owner() const { return Owner(m_Mark.get()); }

private:
    struct Mark final : Object {};
    std::unique_ptr<Mark> m_Mark;
};

}  // namespace eng
