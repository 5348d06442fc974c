/*
 * Holds calls until their frame comes. Delayed ones wait in m_Entries, where RunDue counts them
 * down and moves those that are due to m_Due to run them. Posted ones gather under a mutex until
 * RunPosted takes them all. The free functions at the end use the one queue that its constructor
 * registered.
 */
#include "engine/loop/call_queue.h"

#include <algorithm>

#include "engine/loop/clock.h"

namespace eng {
namespace {

std::mutex s_Guard;  // of the pointer, for threads that post while the application ends
CallQueue* s_Queue = nullptr;

constexpr double kRounding = 1e-4;  // thirty frames of 1/30 s are a second

}  // namespace

CallQueue::CallQueue() {
    const std::lock_guard lock(s_Guard);
    s_Queue = this;
}

CallQueue::~CallQueue() {
    const std::lock_guard lock(s_Guard);
    s_Queue = nullptr;
}

CallQueue& CallQueue::Instance() {
    return *s_Queue;
}

CallId CallQueue::Add(Unit unit, double wait, Callback<> call) {
    // Counting up first makes 1 the first id and leaves 0 free for no call.
    m_Entries.push_back({++m_LastId, unit, wait, Clock::Frame(), std::move(call)});
    return m_LastId;
}

void CallQueue::Cancel(CallId id) {
    const auto matches = [id](const Entry& entry) { return entry.id == id; };
    std::erase_if(m_Entries, matches);
    const auto due = std::find_if(m_Due.begin(), m_Due.end(), matches);
    // Emptied, not erased: RunDue may be walking m_Due by index, and would skip an entry if the
    // rest moved up.
    if (due != m_Due.end()) due->call = {};
}

bool CallQueue::Pending(CallId id) const {
    // An entry in m_Due without its call was cancelled or has begun to run, so it no longer
    // counts.
    const auto matches = [id](const Entry& entry) { return entry.id == id && entry.call; };
    return std::any_of(m_Entries.begin(), m_Entries.end(), matches) || std::any_of(m_Due.begin(), m_Due.end(), matches);
}

void CallQueue::RunDue() {
    const int64_t frame = Clock::Frame();
    for (Entry& entry : m_Entries) {
        if (entry.frame >= frame) continue;
        // Added in frame 10, both 0 and 1 frames fire in frame 11, with -1 and 0 left. At 1/30 s a
        // frame, 0.05 s leaves about 0.017 in frame 11 and fires in frame 12.
        entry.left -= entry.unit == kFrames ? 1 : entry.unit == kSeconds ? Clock::Delta() : Clock::RealDelta();
    }
    const auto waits = [frame](const Entry& entry) { return entry.frame >= frame || entry.left > kRounding; };
    // Stable, since calls due together must fire in the order they were added.
    const auto firstDue = std::stable_partition(m_Entries.begin(), m_Entries.end(), waits);
    // Moved out before any of them runs, because a call may add entries and so reallocate
    // m_Entries.
    m_Due.assign(std::make_move_iterator(firstDue), std::make_move_iterator(m_Entries.end()));
    m_Entries.erase(firstDue, m_Entries.end());
    for (size_t i = 0; i < m_Due.size(); ++i) {
        const Callback<> call = std::exchange(m_Due[i].call, {});
        call.CallSafely();
    }
    m_Due.clear();
}

void CallQueue::Post(Callback<> call) {
    const std::lock_guard lock(s_Guard);
    if (!s_Queue) return;
    // The outer lock is still held, so the queue can't be destroyed between the check and the
    // push.
    const std::lock_guard queueLock(s_Queue->m_Mutex);
    s_Queue->m_Posted.push_back(std::move(call));
}

void CallQueue::RunPosted() {
    std::vector<Callback<>> posted;
    {
        const std::lock_guard lock(m_Mutex);
        // Swapped out so that the mutex is free while the calls run: one that posts again doesn't
        // block, and its call waits for the next frame.
        posted.swap(m_Posted);
    }
    for (const Callback<>& call : posted)
        call.CallSafely();
}

CallId After(float seconds, Callback<> call) {
    return CallQueue::Instance().Add(CallQueue::kSeconds, seconds, std::move(call));
}
CallId AfterReal(float seconds, Callback<> call) {
    return CallQueue::Instance().Add(CallQueue::kRealSeconds, seconds, std::move(call));
}
CallId AfterFrames(int frames, Callback<> call) {
    return CallQueue::Instance().Add(CallQueue::kFrames, frames, std::move(call));
}
void Cancel(CallId id) {
    CallQueue::Instance().Cancel(id);
}
bool Pending(CallId id) {
    return CallQueue::Instance().Pending(id);
}
void Post(Callback<> call) {
    CallQueue::Post(std::move(call));
}

}  // namespace eng
