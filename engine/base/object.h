// Identity of everything that others point at weakly or that owns callbacks: nodes, components, lifetimes.
// An id is never used twice, so a stale one can be asked at any time. Objects live on the main thread only.
#pragma once

#include <cstdint>
#include <string>

namespace eng {

using ObjectId = uint64_t;  // 0 is nobody

class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    ObjectId Id() const { return m_Id; }

    // True from the destroy call on. The object itself stays readable until the end of the frame.
    bool Destroyed() const;

    // What a log line calls this object.
    virtual std::string Describe() const { return "object"; }

protected:
    Object();

    // From now on all references read as empty and all callbacks of this owner are dropped.
    void Retire();

private:
    ObjectId m_Id;
};

bool IsAlive(ObjectId id);        // false from the destroy call on
Object* FindObject(ObjectId id);  // none as soon as its memory is gone

}  // namespace eng
