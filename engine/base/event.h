// An ordered list of callbacks. A call walks a copy: listeners added meanwhile wait for the next call, removed ones are
// skipped, and an error of one is logged and doesn't keep the others from being called.
#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/callback.h"
#include "engine/base/value.h"

namespace eng {

struct Method;

// A registered method that a template binds to an event: `onClick=@Clips.Play("open")`.
struct MethodCall {
    Ref<Object> target;
    const Method* method = nullptr;
    Value argument;  // when empty, the event's own first argument is handed over
};
void Run(const MethodCall& call, const Value& eventArgument);

class EventField {
public:
    std::vector<MethodCall> calls;  // from templates; copied with the node, which plain listeners are not

protected:
    void RunCalls(const Value& argument) const;
};

template <class... A>
class Event : public EventField {
public:
    void Add(Callback<A...> listener) { m_Listeners.push_back(std::move(listener)); }
    void AddFirst(Callback<A...> listener) { m_Listeners.insert(m_Listeners.begin(), std::move(listener)); }
    void Remove(const Callback<A...>& listener) { std::erase(m_Listeners, listener); }
    void Clear() { m_Listeners.clear(); }
    bool Empty() const { return m_Listeners.empty() && calls.empty(); }

    void operator()(A... arguments) {
        if (!calls.empty()) RunCalls(First(arguments...));
        if (m_Listeners.empty()) return;
        std::erase_if(m_Listeners, [](const auto& listener) { return listener.Gone(); });
        const auto listeners = m_Listeners;
        for (const auto& listener : listeners) {
            if (std::find(m_Listeners.begin(), m_Listeners.end(), listener) == m_Listeners.end()) continue;
            listener.CallSafely(arguments...);
        }
    }

private:
    static Value First() { return {}; }
    template <class T, class... More>
    static Value First(const T& first, const More&...) {
        if constexpr (std::is_constructible_v<Value, T>) {
            return Value(first);
        } else {
            return {};
        }
    }

    std::vector<Callback<A...>> m_Listeners;
};

}  // namespace eng
