/*
 * Hands out ids to objects and answers whether an id still has one. The constructor takes a slot
 * and packs its generation and index into the id, and the destructor raises the generation so that
 * old ids stop matching. Retire comes in between: IsAlive turns false while FindObject still
 * returns the object.
 */
#include "engine/base/object.h"

#include <vector>

namespace eng {
namespace {

// An id is a slot's number and the count of objects that used the slot before.
struct Slot {
    Object* object = nullptr;
    // Starts at 1 so that no id is 0, not even that of slot 0.
    uint32_t generation = 1;
    bool retired = false;
};

struct Table {
    std::vector<Slot> slots;
    std::vector<uint32_t> unused;
};

Table& Objects() {
    static Table* table = new Table;  // outlives every static object
    return *table;
}

Slot* SlotOf(ObjectId id) {
    auto& slots = Objects().slots;
    const auto index = static_cast<uint32_t>(id);
    // The upper half of the id must match the slot: after its first object, slot 3 answers to
    // 0x200000003, no longer to 0x100000003.
    if (!id || index >= slots.size() || slots[index].generation != id >> 32) return nullptr;
    return &slots[index];
}

}  // namespace

Object::Object() {
    Table& table = Objects();
    if (table.unused.empty()) {
        table.unused.push_back(static_cast<uint32_t>(table.slots.size()));
        table.slots.emplace_back();
    }
    const uint32_t index = table.unused.back();
    table.unused.pop_back();
    table.slots[index].object = this;
    table.slots[index].retired = false;
    m_Id = static_cast<ObjectId>(table.slots[index].generation) << 32 | index;
}

Object::~Object() {
    Slot* slot = SlotOf(m_Id);
    slot->object = nullptr;
    ++slot->generation;
    Objects().unused.push_back(static_cast<uint32_t>(m_Id));
}

bool Object::Destroyed() const {
    return !IsAlive(m_Id);
}

void Object::Retire() {
    SlotOf(m_Id)->retired = true;
}

bool IsAlive(ObjectId id) {
    const Slot* slot = SlotOf(id);
    return slot && !slot->retired;
}

Object* FindObject(ObjectId id) {
    const Slot* slot = SlotOf(id);
    return slot ? slot->object : nullptr;
}

}  // namespace eng
