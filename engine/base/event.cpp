/*
 * Runs an event's template calls from a copy, so that a call may change the list.
 */
#include "engine/base/event.h"

namespace eng {

void EventField::RunCalls(const Value& argument) const {
    const auto calls = this->calls;
    for (const MethodCall& call : calls)
        Run(call, argument);
}

}  // namespace eng
