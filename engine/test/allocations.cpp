#include "engine/test/allocations.h"

#include <cstdlib>
#include <new>

namespace {
thread_local size_t s_Count = 0;
}

size_t eng::AllocationCount() {
    return s_Count;
}

// The other forms of new and delete lead here.
void* operator new(size_t size) {
    ++s_Count;
    if (void* memory = std::malloc(size ? size : 1)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept {
    std::free(memory);
}
void operator delete(void* memory, size_t) noexcept {
    std::free(memory);
}
