/*
 * Keeps an unchangeable list of callbacks for each event type and calls them in the order they
 * were added. A change copies the list, edits the copy and puts it in the old one's place. Events
 * sent with SendEventAsync wait in a queue until Update delivers them one by one through
 * SendEvent. The lock covers that queue alone, so adding, removing and delivering all belong on
 * the main thread.
 */
#include "core/event_manager.h"

#include <algorithm>
#include <deque>
#include <map>
#include <mutex>
#include <optional>

#include "core/log.h"
#include "core/singleton_class.h"

namespace {

// Never changed once made, so that a delivery goes on over the list that it began with.
using Listeners = std::vector<EventManager::callback>;

struct Events : SingletonClass<Events> {
    std::map<std::string, std::shared_ptr<const Listeners>, std::less<>> listeners;

    std::mutex lock;
    std::deque<GEvent> queue;  // under the lock

    // An unknown type gives a shared empty list, never null, so callers loop without a check. The
    // returned pointer keeps its list alive even if Set replaces it meanwhile.
    std::shared_ptr<const Listeners> Of(std::string_view type) const {
        static const auto kNone = std::make_shared<const Listeners>();
        const auto found = listeners.find(type);
        return found == listeners.end() ? kNone : found->second;
    }
    // An empty list takes its type out of the map, so a type that is present has at least one
    // listener.
    void Set(std::string_view type, Listeners list) {
        if (list.empty()) {
            RemoveAll(type);
        } else {
            listeners.insert_or_assign(std::string(type), std::make_shared<const Listeners>(std::move(list)));
        }
    }
    void RemoveAll(std::string_view type) {
        if (const auto found = listeners.find(type); found != listeners.end()) listeners.erase(found);
    }
    // The event is moved out and the lock released before any listener runs, so a listener may
    // itself call SendEventAsync or DropQueued without a deadlock.
    std::optional<GEvent> Next() {
        const std::lock_guard guard(lock);
        if (queue.empty()) return std::nullopt;
        GEvent next = std::move(queue.front());
        queue.pop_front();
        return next;
    }
};

// Whoever was destroyed in this frame may still take its listeners back.
bool IsForgotten(const EventManager::callback& fn) {
    return fn.Gone() && !eng::FindObject(fn.GetOwner().Id());
}

}  // namespace

void GEvent::ReportWrongType(const eng::Value& argument, std::string_view event, size_t index,
                             const std::type_info& wanted) {
    Log::Error("argument {0} of {1} is {2}, but is read as {3}", index, event, eng::TypeName(argument.Type()),
               eng::TypeName(wanted));
}

void EventManager::AddListener(std::string_view type, const callback& fn) {
    Listeners list = *Events::Instance().Of(type);
    for (const callback& each : list) {
        if (IsForgotten(each)) Log::Error("出现对象已销毁，但事件回调未被remove的情况：{0} {1}", type, each.Name());
    }
    std::erase_if(list, IsForgotten);
    if (std::find(list.begin(), list.end(), fn) != list.end()) {
        Log::Error("重复加入了侦听{0},{1}", type, fn.Signature());
    } else {
        list.push_back(fn);
    }
    // Needed after a duplicate too, as forgotten listeners may have been swept out above.
    Events::Instance().Set(type, std::move(list));
}

void EventManager::RemoveListener(std::string_view type, const callback& fn) {
    Listeners list = *Events::Instance().Of(type);
    if (std::erase(list, fn)) Events::Instance().Set(type, std::move(list));
}

void EventManager::RemoveListenerByType(std::string_view type) {
    Events::Instance().RemoveAll(type);
}

bool EventManager::IsExistsListener(std::string_view type, const callback& fn) {
    const auto list = Events::Instance().Of(type);
    return std::find(list->begin(), list->end(), fn) != list->end();
}

void EventManager::SendEvent(const GEvent& event) {
    const auto list = Events::Instance().Of(event.type);
    for (const callback& fn : *list)
        fn(event);
}

void EventManager::SendEventAsync(GEvent event) {
    Events& events = Events::Instance();
    const std::lock_guard guard(events.lock);
    events.queue.push_back(std::move(event));
}

// Goes on until the queue is empty, so what a listener queues meanwhile is delivered in this same
// call. If a listener throws, its event is already out and the rest wait for the next Update.
void EventManager::Update() {
    while (const auto next = Events::Instance().Next())
        SendEvent(*next);
}

void EventManager::DropQueued(std::string_view type) {
    Events& events = Events::Instance();
    const std::lock_guard guard(events.lock);
    std::erase_if(events.queue, [&](const GEvent& event) { return event.type == type; });
}

void EventManager::Print() {
    for (const auto& [type, list] : Events::Instance().listeners)
        Log::Error("事件名 ：{0}，事件函数个数：{1}", type, list->size());
}
