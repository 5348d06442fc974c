/*
 * Replaces the global operator new and delete with malloc and free and counts requests in a
 * counter per thread, so that the work of other threads doesn't disturb a reading.
 */
#include "engine/test/allocations.h"

#include <cstdlib>
#include <new>

namespace {
thread_local size_t s_Count = 0;
}

size_t eng::AllocationCount() {
    return s_Count;
}

// The forms for arrays lead here.
void* operator new(size_t size, const std::nothrow_t&) noexcept {
    ++s_Count;
    // malloc(0) may return null, which the throwing form would take for a failure.
    return std::malloc(size ? size : 1);
}
void* operator new(size_t size) {
    if (void* memory = operator new(size, std::nothrow)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}
