// The base of everything that gives a node a behaviour or a look. A subclass overrides the hooks that it needs; the
// others cost nothing. An error that a hook raises is logged and ends that hook only.
#pragma once

#include <concepts>

#include "engine/base/object.h"
#include "engine/base/ref.h"
#include "engine/scene/class_info.h"

namespace eng {

class Node;
class Routine;
class RoutineHandle;
class WidgetBase;

class Component : public Object {
public:
    ~Component() override;

    Node* node = nullptr;  // set before OnCreate, never changed

    bool Enabled() const { return m_Enabled; }
    void SetEnabled(bool enabled);
    bool ActiveAndEnabled() const;
    bool Created() const { return m_Created; }  // OnCreate ran, or runs

    const ClassInfo& Class() const { return *m_Class; }
    std::string Describe() const override;  // class and node path

    // Runs the first stretch at once; see loop/routine.h.
    RoutineHandle Start(Routine routine);
    void Stop(const RoutineHandle& routine);
    void StopAll();

    // The hooks, in the order in which they run.
    virtual void OnCreate() {}     // once, when the node is first active in the tree, also while not enabled
    virtual void OnEnable() {}     // whenever it becomes active and enabled
    virtual void OnStart() {}      // once, before its first frame step, never inside the call that added it
    virtual void OnFixed() {}      // every frame, before OnFrame
    virtual void OnFrame() {}      // every frame
    virtual void OnLate() {}       // every frame, after all animation
    virtual void OnPause(bool) {}  // the application went to the background, or came back
    virtual void OnRect() {}       // the size of its own rectangle changed
    virtual void OnAnimated() {}   // a clip has written fields of this component or of one below it
    virtual void OnDisable() {}
    virtual void OnDestroy() {}  // once, and only if OnCreate ran

private:
    friend class Assembly;
    friend class Node;
    friend class WidgetBase;
    friend class World;

    const ClassInfo* m_Class = nullptr;
    WidgetBase* m_Widgets = nullptr;  // the members that bind themselves by name
    uint64_t m_OnSince = 0;           // the step pass in which it became active
    bool m_Enabled = true;
    bool m_Created = false;
    bool m_On = false;  // OnEnable ran, OnDisable did not yet
    bool m_Started = false;
    bool m_WaitsForStart = false;
    bool m_WidgetsBound = false;
    bool m_HasRoutines = false;
};

namespace detail {

// A hook is overridden when its member pointer belongs to another class than Component, or can't be had from here
// because the override is private.
#define ENG_OVERRIDES(hook, signature)                              \
    (!requires {                                                    \
        { &T::hook } -> std::same_as<void(Component::*) signature>; \
    })
template <class T>
constexpr uint32_t HooksOf() {
    uint32_t hooks = 0;
    if (ENG_OVERRIDES(OnCreate, ())) hooks |= kHookCreate;
    if (ENG_OVERRIDES(OnEnable, ())) hooks |= kHookEnable;
    if (ENG_OVERRIDES(OnDisable, ())) hooks |= kHookDisable;
    if (ENG_OVERRIDES(OnStart, ())) hooks |= kHookStart;
    if (ENG_OVERRIDES(OnFixed, ())) hooks |= kHookFixed;
    if (ENG_OVERRIDES(OnFrame, ())) hooks |= kHookFrame;
    if (ENG_OVERRIDES(OnLate, ())) hooks |= kHookLate;
    if (ENG_OVERRIDES(OnPause, (bool))) hooks |= kHookPause;
    if (ENG_OVERRIDES(OnRect, ())) hooks |= kHookRect;
    if (ENG_OVERRIDES(OnAnimated, ())) hooks |= kHookAnimated;
    if (ENG_OVERRIDES(OnDestroy, ())) hooks |= kHookDestroy;
    return hooks;
}
#undef ENG_OVERRIDES

template <class T>
Component* CreateComponent() {
    return new T;
}

ClassInfo& NewClass(const std::type_info& type, Component* (*create)(), uint32_t hooks);

// What a component's class is for T. Found once per class, since searches by class are frequent.
struct CastResult {
    static constexpr int32_t kUnknown = INT32_MIN, kNone = INT32_MIN + 1;
    int32_t offset = kUnknown;  // from the component to its T
    bool exact = false;         // T is its class
};
template <class T>
inline std::vector<CastResult> s_Casts;

template <class T>
CastResult CastOf(Component* component) {
    const uint32_t number = component->Class().number;
    if (number >= s_Casts<T>.size()) s_Casts<T>.resize(number + 1);
    CastResult& result = s_Casts<T>[number];
    if (result.offset == CastResult::kUnknown) {
        result = {CastResult::kNone, *component->Class().type == typeid(T)};
        if (T* cast = dynamic_cast<T*>(component)) {
            result.offset = static_cast<int32_t>(reinterpret_cast<char*>(cast) - reinterpret_cast<char*>(component));
        }
    }
    return result;
}
template <class T>
T* Shift(Component* component, int32_t offset) {
    return reinterpret_cast<T*>(reinterpret_cast<char*>(component) + offset);
}

}  // namespace detail

// The component as T, which may be an interface; none when it isn't one. Much quicker than a dynamic_cast.
template <class T>
T* As(Component* component) {
    const int32_t offset = detail::CastOf<T>(component).offset;
    return offset == detail::CastResult::kNone ? nullptr : detail::Shift<T>(component, offset);
}
template <class T>
const T* As(const Component* component) {
    return As<T>(const_cast<Component*>(component));
}

template <class T>
ClassInfo& ClassOf() {
    static ClassInfo& info = [&]() -> ClassInfo& {
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) {
            return detail::NewClass(typeid(T), &detail::CreateComponent<T>, detail::HooksOf<T>());
        } else {
            return detail::NewClass(typeid(T), nullptr, detail::HooksOf<T>());
        }
    }();
    return info;
}

}  // namespace eng
