/*
 * Keeps all pending timers in one queue ordered by the time they are due, and runs those that are
 * due on each tick. AddTimer counts from the clock value that the last Tick stored, not from the
 * present moment. A Timer object holds only a weak reference to its queue entry, so the queue
 * decides whether it still runs.
 */
#include "core/timer_heap.h"

#include "core/keyed_priority_queue.h"
#include "core/log.h"
#include "core/singleton_class.h"
#include "engine/loop/clock.h"

struct TimerData {
    uint32_t id;
    // Below 1 the timer runs once.
    int32_t interval;
    int64_t nextTick;
    eng::Callback<> handler;
};

namespace {

struct Timers : SingletonClass<Timers> {
    uint32_t lastId = 0;
    int64_t tick = 0;  // ms, as the last tick has read it
    KeyedPriorityQueue<uint32_t, std::shared_ptr<TimerData>, int64_t> queue;
    bool isPause = false;

    void Add(const std::shared_ptr<TimerData>& timer) { queue.Enqueue(timer->id, timer, timer->nextTick); }
};

}  // namespace

uint32_t TimerHeap::AddTimer(uint32_t delay, int32_t interval, eng::Callback<> handler) {
    if (!handler) {
        Log::Error("a timer without a handler");
        return 0;
    }
    Timers& timers = Timers::Instance();
    const uint32_t id = ++timers.lastId;
    // The extra 1 keeps a timer that a handler adds out of the running Tick: at tick 5000 a delay
    // of 0 gives 5001, which isn't due until the clock is read again.
    timers.Add(std::make_shared<TimerData>(TimerData{id, interval, timers.tick + delay + 1, std::move(handler)}));
    return id;
}

void TimerHeap::DelTimer(uint32_t timerId) {
    Timers::Instance().queue.Remove(timerId);
}

void TimerHeap::ExecuteImmediately(uint32_t timerId) {
    // The shared pointer keeps the data alive even if the handler deletes its own timer.
    const auto timer = Timers::Instance().queue.Get(timerId);
    if (!timer) return;
    timer->handler();
    DelTimer(timerId);
}

void TimerHeap::Pause(bool isPause) {
    Timers::Instance().isPause = isPause;
}

void TimerHeap::Tick() {
    Timers& timers = Timers::Instance();
    // The stored tick stands still too, so delays of timers added during a pause count from before
    // it.
    if (timers.isPause) return;
    timers.tick = eng::Clock::Ms();
    while (const auto timer = timers.queue.Peek()) {
        if (timers.tick < timer->nextTick) return;
        timers.queue.Dequeue();
        // Handlers may delete their own timer, so the next time is set before.
        if (timer->interval >= 1 && !timer->handler.Gone()) {
            // Adding to the due time, not to the present tick, keeps the rhythm and makes up for
            // missed periods: due at 1001 with interval 1000 and a tick of 3500, it runs for 1001,
            // 2001 and 3001 and is queued for 4001.
            timer->nextTick += timer->interval;
            timers.Add(timer);
        }
        timer->handler();
    }
}

void TimerHeap::Reset() {
    Timers& timers = Timers::Instance();
    timers.tick = 0;
    timers.lastId = 0;
    timers.queue.Clear();
}

void Timer::Start(uint32_t delay, int32_t interval, eng::Callback<> handler) {
    // Without this the earlier timer would go on with nothing left to stop it.
    Stop();
    m_Data = Timers::Instance().queue.Get(TimerHeap::AddTimer(delay, interval, std::move(handler)));
}

void Timer::Stop() {
    if (IsRunning()) TimerHeap::DelTimer(m_Data.lock()->id);
}

bool Timer::IsRunning() const {
    const auto data = m_Data.lock();
    // Comparing the entry as well as the id tells this timer from a later one that got the same id
    // after a Reset.
    return data && Timers::Instance().queue.Get(data->id) == data;
}
