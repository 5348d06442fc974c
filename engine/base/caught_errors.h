// Errors that hooks and callbacks raise, and that the engine catches so that the frame goes on.
#pragma once

#include <string>

#include "engine/base/event.h"

namespace eng {

// The error's line and the call stack, for errors of the thread that listens.
Event<const std::string&, const std::string&>& CaughtErrors();

void ReportCaughtError(const std::string& line);  // logs it, too

}  // namespace eng
