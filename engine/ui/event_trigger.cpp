/*
 * Runs the callbacks whose entry has the kind of the event, in the order in which they were added.
 */
#include "engine/ui/event_trigger.h"

#include <algorithm>

ENG_CLASS(eng::EventTrigger, eng::Component)

namespace eng {

bool EventTrigger::Wants(HandlerKind kind) const {
    return std::any_of(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.kind == kind; });
}

void EventTrigger::Run(HandlerKind kind, PointerEvent& event) {
    // Those added meanwhile wait for the next event, and the loop's iterators stay valid.
    const std::vector<Entry> present = entries;  // a callback may add further ones
    for (const Entry& entry : present) {
        if (entry.kind == kind) entry.call.CallSafely(event);
    }
}

void EventTrigger::Run(HandlerKind kind) {
    PointerEvent none;
    Run(kind, none);
}

}  // namespace eng
