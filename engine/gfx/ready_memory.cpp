#include "engine/gfx/ready_memory.h"

#include <sys/mman.h>
#include <unistd.h>

#include <cstdlib>

#include "engine/gfx/camera.h"

#if defined(__GLIBC__) && defined(MADV_POPULATE_WRITE)
#include <malloc.h>

#ifndef MADV_COLLAPSE
#define MADV_COLLAPSE 25  // newer than some C libraries; an older system refuses it
#endif

namespace eng {

ReadyMemory::ReadyMemory(Crew& crew) : m_Crew(crew), m_End(static_cast<char*>(sbrk(0))) {
    constexpr int kMostUnused = 256 << 20;  // bytes
    constexpr int kGrowth = 8 << 20;        // the heap can't grow while a piece is handed out, so it does that seldom
    mallopt(M_MMAP_MAX, 0);                 // large blocks come from the heap, too
    mallopt(M_TRIM_THRESHOLD, kMostUnused);
    mallopt(M_TOP_PAD, kGrowth);
    TopUp();
    for (const auto& work : m_Works)
        m_Crew.Await(*work);
}

void ReadyMemory::TopUp() {
    constexpr size_t kPiece = 2 << 20, kBase = 12 << 20, kMost = 128 << 20, kScreens = 6;
    const size_t screen = static_cast<size_t>(Screen::Width()) * static_cast<size_t>(Screen::Height()) * sizeof(Rgba);
    void* volatile room = std::malloc(std::min(kBase + kScreens * screen, kMost));  // the heap grows unless it has it
    std::free(room);

    const auto pieceOf = [](char* place) { return place - reinterpret_cast<uintptr_t>(place) % kPiece; };
    char* const end = pieceOf(static_cast<char*>(sbrk(0)));
    std::erase_if(m_Works, [this](const auto& work) { return m_Crew.IsDone(*work); });
    // This changes no byte, so it doesn't matter who has the memory by then, or whether it is still there.
    for (char* piece = pieceOf(m_End); piece < end; piece += kPiece) {
        m_Works.push_back(m_Crew.Begin([piece] {
            madvise(piece, kPiece, MADV_HUGEPAGE);
            // Where the heap has made a note the piece has small pages, whose first use is slow in spite of the next
            // line.
            madvise(piece, kPiece, MADV_COLLAPSE);
            madvise(piece, kPiece, MADV_POPULATE_WRITE);
        }));
    }
    m_End = end;
}

}  // namespace eng

#else

eng::ReadyMemory::ReadyMemory(Crew& crew) : m_Crew(crew) {}
void eng::ReadyMemory::TopUp() {}

#endif
