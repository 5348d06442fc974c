/*
 * Hands pictures from a decoding thread to the thread that shows them. Work opens the clip and
 * passes each picture to Add, which blocks while kAhead of them are waiting; Take removes those
 * that are due and wakes it again. The state, the pictures and the flags are shared under m_Mutex,
 * with m_Room for the decoder and m_Filled for AwaitPictures.
 */
#include "engine/media/video_queue.h"

#include "engine/base/error.h"

namespace eng {

constexpr size_t kAhead = 4;

// m_Thread is the last member, so the mutex, the conditions and the flags exist before Work
// touches them.
VideoQueue::VideoQueue(Open open) : m_Thread([this, open = std::move(open)] { Work(open); }) {}

VideoQueue::~VideoQueue() {
    {
        const std::lock_guard lock(m_Mutex);
        // Set under the mutex, or Add could miss it between testing its condition and falling
        // asleep, and the join would hang.
        m_Ends = true;
    }
    m_Room.notify_all();
    m_Thread.join();
}

void VideoQueue::Work(const Open& open) {
    try {
        const auto clip = open();
        {
            const std::lock_guard lock(m_Mutex);
            m_Seconds = clip->Seconds();
        }
        VideoPicture picture;
        bool any = false;
        while (clip->Next(picture)) {
            any = true;
            if (!Add(std::exchange(picture, {}))) return;
        }
        if (!any) throw Error("there are no pictures");
        const std::lock_guard lock(m_Mutex);
        m_Complete = true;
    } catch (const std::exception& error) {
        const std::lock_guard lock(m_Mutex);
        m_State = State::Failed;
        m_Reason = error.what();
    }
    m_Filled.notify_all();
}

void VideoQueue::AwaitPictures() {
    std::unique_lock lock(m_Mutex);
    // A short clip or a failed one never reaches kAhead pictures, hence the other two conditions.
    m_Filled.wait(lock, [&] { return m_Complete || m_State == State::Failed || m_Pictures.size() >= kAhead; });
}

// Waits until there is room; false when nobody wants more.
bool VideoQueue::Add(VideoPicture picture) {
    std::unique_lock lock(m_Mutex);
    m_Room.wait(lock, [&] { return m_Ends || m_Pictures.size() < kAhead; });
    m_Pictures.push_back(std::move(picture));
    m_State = State::Ready;
    m_Filled.notify_all();
    return !m_Ends;
}

VideoQueue::State VideoQueue::GetState() {
    const std::lock_guard lock(m_Mutex);
    return m_State;
}

double VideoQueue::Seconds() {
    const std::lock_guard lock(m_Mutex);
    return m_Seconds;
}

std::string VideoQueue::Reason() {
    const std::lock_guard lock(m_Mutex);
    return m_Reason;
}

std::optional<VideoPicture> VideoQueue::Take(double time) {
    std::optional<VideoPicture> latest;
    const std::lock_guard lock(m_Mutex);
    // With pictures at 0, 0.04 and 0.08, a time of 0.05 drops the first, returns the second and
    // leaves the third.
    while (!m_Pictures.empty() && m_Pictures.front().time <= time) {
        latest = std::move(m_Pictures.front());
        m_Pictures.pop_front();
    }
    if (latest) m_Room.notify_all();
    return latest;
}

bool VideoQueue::Empty() {
    const std::lock_guard lock(m_Mutex);
    // No pictures alone may only mean that the decoder is behind.
    return m_Complete && m_Pictures.empty();
}

}  // namespace eng
