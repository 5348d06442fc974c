/*
 * Keeps the frame count, game time, real time and the wall clock in one shared state. Start resets
 * all but the wall clock and the hand-stepped date, and Advance then moves everything on once a
 * frame. When stepped by hand, Ms and Wall follow the seconds passed to Advance; otherwise they
 * ask the system's clocks and also move within a frame.
 */
#include "engine/loop/clock.h"

#include <algorithm>
#include <atomic>
#include <chrono>
#include <ctime>

namespace eng {
namespace {

constexpr float kLongestFrame = 1.f / 3;
constexpr int64_t kTicksPerSecond = 10'000'000;
constexpr int64_t kSecondsToYear1970 = 62'135'596'800;

using Steady = std::chrono::steady_clock;

// Ms and Wall read only the atomic members, so other threads can call them while a frame advances.
// The rest is for the thread that advances.
struct State {
    std::atomic<bool> byHand = false;
    std::atomic<int64_t> handMicroseconds = 0;
    std::atomic<Steady::time_point> start = Steady::now();
    int64_t frame = 0;
    float realDelta = 0;
    float delta = 0;
    float scale = 1;
    double time = 0;
    double microseconds = 0;
    std::atomic<int64_t> wall = 0;  // of the start, when stepped by hand
};
State s_State;

}  // namespace

void Clock::Start(bool byHand) {
    s_State.byHand = byHand;
    s_State.handMicroseconds = 0;
    s_State.start = Steady::now();
    s_State.frame = 0;
    s_State.realDelta = s_State.delta = 0;
    s_State.scale = 1;
    s_State.time = s_State.microseconds = 0;
}

void Clock::Advance(double seconds, bool paused) {
    State& state = s_State;
    ++state.frame;
    state.realDelta = static_cast<float>(seconds);
    // Capped before scaling: a frame of 2 s at scale 1 moves game time by a third of a second,
    // while realDelta stays 2.
    state.delta = paused ? 0 : std::min(state.realDelta, kLongestFrame) * state.scale;
    state.time += state.delta;
    state.microseconds += seconds * 1e6;
    // The sum is rounded, not each step: thirty frames of 1/30 s give 1000000, where rounded steps
    // of 33333 would give 999990.
    state.handMicroseconds = static_cast<int64_t>(state.microseconds + 0.5);
}

int64_t Clock::Ms() {
    if (s_State.byHand) return s_State.handMicroseconds / 1000;
    return std::chrono::duration_cast<std::chrono::milliseconds>(Steady::now() - s_State.start.load()).count();
}

int64_t Clock::Frame() {
    return s_State.frame;
}
float Clock::RealDelta() {
    return s_State.realDelta;
}
float Clock::Delta() {
    return s_State.delta;
}
double Clock::Time() {
    return s_State.time;
}
float Clock::Scale() {
    return s_State.scale;
}
void Clock::SetScale(float scale) {
    s_State.scale = scale;
}

void Clock::SetWall(int64_t ticks) {
    // Stored as of the start, with 10 ticks to a microsecond. Set to T after 2 s, it keeps T -
    // 20000000, and after 3 s Wall answers T + 10000000.
    s_State.wall = ticks - s_State.handMicroseconds * 10;
}

int64_t Clock::Wall() {
    if (s_State.byHand) return s_State.wall + s_State.handMicroseconds * 10;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const int64_t ticks = std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100;
    const std::time_t seconds = ticks / kTicksPerSecond;
    std::tm local{};
    localtime_r(&seconds, &local);
    // Local time: tm_gmtoff is the zone's offset in seconds at this very moment, so summer time is
    // included.
    return ticks + (kSecondsToYear1970 + local.tm_gmtoff) * kTicksPerSecond;
}

}  // namespace eng
