/*
 * Logs a caught error first and then tells the listeners of the same thread, while a flag of that
 * thread keeps an error raised by a listener from telling them again without end.
 */
#include "engine/base/caught_errors.h"

#include "engine/base/log.h"

namespace eng {

Event<const std::string&, const std::string&>& CaughtErrors() {
    thread_local Event<const std::string&, const std::string&> event;
    return event;
}

void ReportCaughtError(const std::string& line) {
    thread_local bool isTelling = false;  // a listener may fail as well
    Log(LogLevel::Error, line);
    if (isTelling || CaughtErrors().Empty()) return;
    isTelling = true;
    CaughtErrors()(line, CallStack());
    isTelling = false;
}

}  // namespace eng
