#pragma once

#include <cstddef>

namespace eng {

// How often this thread has asked for memory so far. Tests compare two readings.
size_t AllocationCount();

}  // namespace eng
