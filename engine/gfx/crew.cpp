/*
 * Shares drawing among threads through one queue under one lock. A piece of work is taken under
 * the lock, run without it, and counted as done under it again. Bands go to the front of the
 * queue, single jobs to the back, and whoever awaits runs pieces too before sleeping. m_Come wakes
 * the threads, m_Done those who wait for an end.
 */
#include "engine/gfx/crew.h"

#include <algorithm>

namespace eng {

struct Crew::Work {
    std::function<void(int piece)> run;
    // done <= taken <= pieces; the work has ended when done reaches pieces.
    int pieces = 1, taken = 0, done = 0;
    std::exception_ptr failure;
};

Crew::Crew() {
    s_Instance = this;
}

Crew::~Crew() {
    s_Instance = nullptr;
    {
        const std::lock_guard lock(m_Lock);
        m_Ending = true;
    }
    m_Come.notify_all();
    for (std::thread& thread : m_Threads)
        thread.join();
}

void Crew::ShareRows(int width, int height, const std::function<void(int, int)>& draw) {
    constexpr int kBand = 48'000;  // pixels; they stay in the processor's cache
    // A width of 1000 gives 48 rows, so a height of 200 makes 5 bands, the last from 192 to 200.
    const int rows = std::max(kBand / std::max(width, 1), 8), bands = (height + rows - 1) / rows;
    const auto drawBand = [&](int band) { draw(band * rows, std::min((band + 1) * rows, height)); };
    Crew* crew = s_Instance;
    if (!crew || bands < 3) {
        for (int band = 0; band < bands; ++band)
            drawBand(band);
        return;
    }
    const auto work = std::make_shared<Work>(Work{drawBand, bands});
    {
        const std::lock_guard lock(crew->m_Lock);
        crew->m_Waiting.push_front(work);
        crew->Announce();
    }
    // drawBand refers to locals of this call; Await returns or raises only after every piece is
    // done, so they outlive it.
    crew->Await(*work);
}

std::shared_ptr<Crew::Work> Crew::Begin(std::function<void()> run) {
    auto work = std::make_shared<Work>(Work{[run = std::move(run)](int) { run(); }});
    const std::lock_guard lock(m_Lock);
    m_Waiting.push_back(work);
    Announce();
    return work;
}

bool Crew::IsDone(const Work& work) {
    const std::lock_guard lock(m_Lock);
    return work.done == work.pieces;
}

void Crew::Await(Work& work) {
    std::unique_lock lock(m_Lock);
    while (work.taken < work.pieces)
        RunPiece(work, lock);
    while (work.done < work.pieces) {
        if (!m_Waiting.empty() && m_Waiting.front()->pieces > 1) {
            RunPiece(*std::shared_ptr(m_Waiting.front()), lock);  // a band is short, and often one of this picture
        } else {
            m_Done.wait(lock);
        }
    }
    if (work.failure) std::rethrow_exception(work.failure);
}

void Crew::Drop(Work& work) {
    std::unique_lock lock(m_Lock);
    std::erase_if(m_Waiting, [&](const auto& waiting) { return waiting.get() == &work; });
    // Work that nobody has taken ends here with 0 of 0 pieces; what has begun is waited for.
    work.pieces = work.taken;
    m_Done.wait(lock, [&] { return work.done == work.pieces; });
}

// An application that draws nothing has no threads.
void Crew::Announce() {
    constexpr unsigned kMostCores = 8;
    // From 1 to 7 threads; an unknown number of cores, reported as 0, gives 1.
    static const unsigned s_Threads = std::clamp(std::thread::hardware_concurrency(), 2u, kMostCores) - 1;
    while (m_Threads.size() < s_Threads)
        m_Threads.emplace_back(&Crew::Serve, this);
    if (m_Waiting.front()->pieces == 1) return m_Come.notify_one();
    m_Come.notify_all();
    // Those asleep in Await can help with the bands.
    m_Done.notify_all();
}

void Crew::Serve() {
    std::unique_lock lock(m_Lock);
    while (true) {
        m_Come.wait(lock, [this] { return m_Ending || !m_Waiting.empty(); });
        if (m_Ending) return;
        // The copy keeps the work alive when RunPiece takes it out of the queue.
        RunPiece(*std::shared_ptr(m_Waiting.front()), lock);
    }
}

void Crew::RunPiece(Work& work, std::unique_lock<std::mutex>& lock) {
    const int piece = work.taken++;
    if (work.taken == work.pieces)
        std::erase_if(m_Waiting, [&](const auto& waiting) { return waiting.get() == &work; });
    lock.unlock();
    std::exception_ptr failure;
    try {
        work.run(piece);
    } catch (...) {
        failure = std::current_exception();
    }
    lock.lock();
    if (failure) work.failure = failure;
    if (++work.done == work.pieces) m_Done.notify_all();
}

}  // namespace eng
