// Threads that help to draw. For the engine's own use.
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace eng {

class Crew {
public:
    struct Work;

    Crew();
    ~Crew();

    // Calls draw(from, to) for bands of rows, side by side when that is worth it, and returns when all are done. From
    // any thread, and also while there is no crew.
    static void ShareRows(int width, int height, const std::function<void(int from, int to)>& draw);

    // Runs when a thread is free, or else in Await. Whoever begins it awaits or drops it before what it uses goes.
    std::shared_ptr<Work> Begin(std::function<void()> run);
    bool IsDone(const Work& work);
    void Await(Work& work);  // raises what it has raised
    void Drop(Work& work);   // waits only when it has begun

private:
    inline static Crew* s_Instance = nullptr;

    void Announce();
    void Serve();
    void RunPiece(Work& work, std::unique_lock<std::mutex>& lock);

    std::mutex m_Lock;
    std::condition_variable m_Come, m_Done;
    std::deque<std::shared_ptr<Work>> m_Waiting;  // with pieces that nobody has taken; bands first
    std::vector<std::thread> m_Threads;
    bool m_Ending = false;
};

}  // namespace eng
