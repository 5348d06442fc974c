/*
 * Measures the cost of a timer that fires and of an event sent to ten listeners. Both functions do
 * 500,000 units of work, so one factor turns either time into microseconds per unit.
 */
#include "bench/services.h"

#include "core/event_manager.h"
#include "core/timer_heap.h"
#include "engine/base/log.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"

namespace {

constexpr int kTimers = 1000;
constexpr int kRounds = 500;

void RunTimers() {
    eng::App app({.headless = true, .byHand = true});
    int fired = 0;
    for (int i = 0; i < kTimers; ++i)
        TimerHeap::AddTimer(0, 1, [&] { ++fired; });
    for (int round = 0; round < kRounds; ++round) {
        // A frame lasts one millisecond, the interval of the timers, so that each of the 1000 can
        // fire in each round.
        app.RunFrame(0.001);
        TimerHeap::Tick();
    }
    // The callbacks refer to a local counter and must be gone before it is.
    TimerHeap::Reset();
}

void SendEvents() {
    const eng::App app({.headless = true, .byHand = true});  // listeners end with it
    int heard = 0;
    for (int i = 0; i < 10; ++i)
        EventManager::AddListener("News", [&](const GEvent&) { ++heard; });
    for (int i = 0; i < kTimers * kRounds; ++i)
        EventManager::Send("News", i);
    EventManager::RemoveListenerByType("News");
}

}  // namespace

std::vector<eng::Figure> MeasureServices() {
    eng::LogToConsole(false);
    double timers = 1e9, events = 1e9;
    for (int round = 0; round < 3; ++round) {
        timers = std::min(timers, eng::Quickest(1, &RunTimers));
        events = std::min(events, eng::Quickest(1, &SendEvents));
    }
    eng::LogToConsole(true);
    // 250 ms for 500,000 firings become 0.5 us.
    constexpr double kEach = 1000.0 / (kTimers * kRounds);  // microseconds
    return {{"a timer that fires", timers * kEach, "us"}, {"an event for ten listeners", events * kEach, "us"}};
}
