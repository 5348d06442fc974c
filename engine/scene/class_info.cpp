/*
 * Keeps the one registry of component classes and answers questions about it. NewClass hands out a
 * numbered record when a type is first asked for, and AddClass then gives that record its name,
 * base and members and makes it findable by name. Searches climb from a class through its bases,
 * so the nearest class wins. Call and Run use the records to invoke methods on live components
 * inside Guard.
 */
#include "engine/scene/class_info.h"

#include <deque>
#include <map>

#include "engine/base/format.h"
#include "engine/scene/node.h"
#include "engine/scene/world.h"

ENG_CLASS(eng::Component, eng::Component)

namespace eng {
namespace {

struct Classes {
    std::deque<ClassInfo> all;  // never moved
    std::map<std::string, const ClassInfo*, std::less<>> byName;
};

// Built on first use, because the static initialisers of other source files register classes in no
// fixed order.
Classes& TheClasses() {
    static Classes classes;
    return classes;
}

}  // namespace

ClassInfo& detail::NewClass(const std::type_info& type, Component* (*create)(), uint32_t hooks) {
    ClassInfo& info = TheClasses().all.emplace_back();
    // The index in the deque; CastOf uses it as an index into its cache.
    info.number = static_cast<uint32_t>(TheClasses().all.size() - 1);
    info.type = &type;
    info.create = create;
    info.hooks = hooks;
    return info;
}

void detail::AddClass(ClassInfo& info, const char* name, const ClassInfo& base, std::vector<Member> (*members)()) {
    const std::string_view full = name;
    const size_t colon = full.rfind(':');
    // "eng::Selectable" has its last colon at 4, so the name becomes "Selectable".
    info.name = colon == std::string_view::npos ? full : full.substr(colon + 1);
    // Component is registered as its own base. Linking it to itself would make every climb through
    // the bases endless.
    if (&base != &info) info.base = &base;
    for (const Member& member : members()) {
        if (member.method.name) {
            info.methods.push_back(member.method);
        } else {
            info.fields.push_back(member.field);
        }
    }
    TheClasses().byName[info.name] = &info;
}

const Field* ClassInfo::FindField(std::string_view fieldName) const {
    for (const ClassInfo* at = this; at; at = at->base) {
        for (const Field& field : at->fields) {
            if (fieldName == field.name) return &field;
        }
    }
    return nullptr;
}

const Method* ClassInfo::FindMethod(std::string_view methodName) const {
    for (const ClassInfo* at = this; at; at = at->base) {
        for (const Method& method : at->methods) {
            if (methodName == method.name) return &method;
        }
    }
    return nullptr;
}

bool ClassInfo::IsA(const ClassInfo& other) const {
    for (const ClassInfo* at = this; at; at = at->base) {
        if (at == &other) return true;
    }
    return false;
}

bool ClassInfo::IsA(std::string_view className) const {
    for (const ClassInfo* at = this; at; at = at->base) {
        if (at->name == className) return true;
    }
    return false;
}

const ClassInfo* FindClass(std::string_view name) {
    const auto found = TheClasses().byName.find(name);
    return found == TheClasses().byName.end() ? nullptr : found->second;
}

bool Call(Node* node, std::string_view method, const Value& argument) {
    for (Component* component : node->Components()) {
        if (const Method* found = component->Class().FindMethod(method)) {
            // True means that the method was found, whatever happens while it runs.
            Guard(component, found->name, [&] { found->call(component, argument); });
            return true;
        }
    }
    return false;
}

void Run(const MethodCall& call, const Value& eventArgument) {
    auto* target = dynamic_cast<Component*>(call.target.Get());
    if (!target || !call.method) return;
    // An argument stored in the call wins; the event's own is passed only when that is empty.
    Guard(target, call.method->name,
          [&] { call.method->call(target, call.argument.Empty() ? eventArgument : call.argument); });
}

}  // namespace eng
