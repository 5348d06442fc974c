// Time. Game time is real time, at most a third of a second per frame, times the scale; it stands still while the
// application is paused.
#pragma once

#include <cstdint>

namespace eng {

class Clock {
public:
    static int64_t Ms();  // since the start, never stopping; from any thread
    static int64_t Frame();
    static float RealDelta();  // seconds that this frame counts for
    static float Delta();      // the same in game time
    static double Time();      // game time since the start
    static float Scale();
    static void SetScale(float scale);

    // Local date and time in steps of 100 ns since the first day of the year 1.
    static int64_t Wall();

private:
    friend class App;

    static void Start(bool byHand);
    static void Advance(double seconds, bool paused);
    static void SetWall(int64_t ticks);
};

}  // namespace eng
