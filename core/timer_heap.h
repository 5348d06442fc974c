// Timers in milliseconds of real time. They stand still while the application is in the background and catch up
// afterwards: a periodic timer then runs once for every period that has passed.
//
//     Timer m_Seconds;  // ends with its owner
//     m_Seconds.Start(0, 1000, Bind<&PlayerInfoModel::OnSecond>(this));
#pragma once

#include <cstdint>
#include <memory>
#include <type_traits>

#include "engine/base/callback.h"

class TimerHeap {
public:
    // Fires delay + 1 ms after the last tick, then at every interval when that is 1 or more. Ends with the handler's
    // owner.
    static uint32_t AddTimer(uint32_t delay, int32_t interval, eng::Callback<> handler);

    template <class First, class... A>
    static uint32_t AddTimer(uint32_t delay, int32_t interval, eng::Callback<First, A...> handler,
                             std::type_identity_t<First> first, std::type_identity_t<A>... arguments) {
        return AddTimer(delay, interval, {handler.GetOwner(), [=] { handler(first, arguments...); }});
    }

    static void DelTimer(uint32_t timerId);            // 0 and ids of timers that are over are fine
    static void ExecuteImmediately(uint32_t timerId);  // once more, and then never again

    static void Pause(bool isPause);
    static void Tick();   // each frame
    static void Reset();  // drops all timers and begins with id 1 again
};

// A timer of the heap as a member.
class Timer {
public:
    Timer() = default;
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;
    ~Timer() { Stop(); }

    void Start(uint32_t delay, int32_t interval, eng::Callback<> handler);  // in place of an earlier one
    void Stop();
    bool IsRunning() const;  // false inside the last call

private:
    std::weak_ptr<struct TimerData> m_Data;  // an id may belong to somebody else after a reset
};
