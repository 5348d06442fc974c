#include "ui/widgets/time_count_down.h"

#include <algorithm>

#include "core/timer_heap.h"
#include "engine/loop/clock.h"

static int64_t s_LastTick = 0;  // wall-clock time of the last second, in steps of 100 ns
static Timer s_MilliSecondTimer;

TimeCountDown::TimeCountDown(int seconds, TimeFormat format, eng::Callback<> actionSecondPast,
                             eng::Callback<> actionEnd, bool isMinus, int delays, TimeCountDownType timeType)
    : m_TimeFormat(format),
      m_ActionSecondPast(std::move(actionSecondPast)),
      m_ActionEnd(std::move(actionEnd)),
      m_IsMinus(isMinus),
      m_Delays(delays),
      m_TimeType(timeType),
      m_MaxOfAdd(seconds),
      m_Seconds(isMinus ? std::max(seconds, 0) : 0) {
    CheckSkipFlag();
    (timeType == TimeCountDownType::Seconds ? SecondsCountDowns : MilliSecondsCountDowns).push_back(this);
    UpdateMilliSecondTimer();
}

// It runs only while it is needed: after a night in the background it would make up for every millisecond.
void TimeCountDown::UpdateMilliSecondTimer() {
    if (std::ranges::all_of(MilliSecondsCountDowns, &TimeCountDown::m_IsPaused)) {
        s_MilliSecondTimer.Stop();
    } else if (!s_MilliSecondTimer.IsRunning()) {
        s_MilliSecondTimer.Start(0, 1, &TimeCountDown::MilliSecondTick);
    }
}

bool TimeCountDown::AreMilliSecondsTicking() {
    return s_MilliSecondTimer.IsRunning();
}

// Made late in a second, it waits for the tick after the next: its first second isn't over almost at once.
void TimeCountDown::CheckSkipFlag() {
    constexpr int64_t kHalfSecond = 5'000'000;
    if (eng::Clock::Wall() - s_LastTick > kHalfSecond) m_SkipFlag = true;
}

void TimeCountDown::ResetSeconds(int seconds, int delays) {
    m_Seconds = std::max(seconds, 0);
    m_MilliSeconds = 0;
    m_Delays = delays;
    CheckSkipFlag();
    IsStop = false;
}

void TimeCountDown::Pause(bool pause) {
    m_IsPaused = pause;
    UpdateMilliSecondTimer();
}

void TimeCountDown::Dispose() {
    std::erase(SecondsCountDowns, this);
    if (std::erase(MilliSecondsCountDowns, this)) UpdateMilliSecondTimer();
}

void TimeCountDown::SecondTick() {
    s_LastTick = eng::Clock::Wall();
    Tick(SecondsCountDowns);
}

void TimeCountDown::MilliSecondTick() {
    Tick(MilliSecondsCountDowns);
}

// Callbacks may add countdowns and end them.
void TimeCountDown::Tick(const List& list) {
    for (size_t i = 0; i < list.size(); ++i)
        list[i]->Advance();
}

void TimeCountDown::Advance() {
    const bool isSeconds = m_TimeType == TimeCountDownType::Seconds;
    if (IsStop || m_IsPaused || (isSeconds && std::exchange(m_SkipFlag, false))) return;
    if (m_Delays > 0) {
        --m_Delays;
        return;
    }
    m_Seconds = std::max(m_Seconds + (m_IsMinus ? -1 : 1), 0);
    IsStop = m_IsMinus ? m_Seconds == 0 : m_Seconds >= m_MaxOfAdd;
    if (!IsStop && !isSeconds && ++m_MilliSeconds < 1000) return;
    m_MilliSeconds = 0;
    (IsStop ? m_ActionEnd : m_ActionSecondPast).CallSafely();  // may be the end of this object
}

void TimeCountDown::Clear() {
    SecondsCountDowns.clear();
    ClearMilliSeconds();
}

void TimeCountDown::ClearMilliSeconds() {
    MilliSecondsCountDowns.clear();
    UpdateMilliSecondTimer();
}
