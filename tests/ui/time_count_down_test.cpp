/*
 * Checks counters that all advance on a common static tick. Tests call the ticks by hand, so no
 * real second has to pass, and read the value together with the callbacks that ran. Seconds and
 * milliseconds have separate ticks, and the counters are shared static state.
 */
#include "ui/widgets/time_count_down.h"

#include <gtest/gtest.h>

#include <memory>

#include "engine/test/test_app.h"

namespace {

struct TimeCountDownTest : testing::Test {
    eng::TestApp app;
    std::string seen;

    TimeCountDownTest() { TimeCountDown::SecondTick(); }

    std::unique_ptr<TimeCountDown> Make(int seconds, bool isMinus = true, int delays = 0) {
        return std::make_unique<TimeCountDown>(
            seconds, TimeFormat::SECOND, [this] { seen += "past "; }, [this] { seen += "end "; }, isMinus, delays);
    }
    // The value after each tick, with what was called before.
    std::string Tick(const TimeCountDown& count, int ticks) {
        // The callbacks write into the same string during the tick, so their words stand before
        // the value they belong to.
        seen.clear();
        for (int i = 0; i < ticks; ++i) {
            TimeCountDown::SecondTick();
            seen += count.GetTime() + (i + 1 < ticks ? " " : "");
        }
        return seen;
    }
};

}  // namespace

TEST_F(TimeCountDownTest, CountsWithTheCommonSecond) {
    app.Frame(0.2);
    // The temporary counter lives until the end of the whole expression, so it is gone before the
    // next line ticks. Reaching the end calls only the end callback, and later ticks leave the
    // value alone.
    EXPECT_EQ(Tick(*Make(3), 4), "past 2 past 1 end 0 0");
    EXPECT_EQ(Tick(*Make(3, false), 4), "past 1 past 2 end 3 3");
    // The two delays use up two ticks before the count begins.
    EXPECT_EQ(Tick(*Make(2, true, 2), 4), "2 2 past 1 end 0");
    EXPECT_EQ(Tick(*Make(0), 1), "end 0");
    // These frames put the next counter 0.6 s after the last tick, so the coming tick is too near
    // to count as a second. After 0.2 s, as above, it counts.
    for (int i = 0; i < 3; ++i)
        app.Frame(0.2);
    EXPECT_EQ(Tick(*Make(2), 3), "2 past 1 end 0");
}

TEST_F(TimeCountDownTest, IsPausedStoppedAndReset) {
    const auto count = Make(3);
    count->Pause(true);
    EXPECT_EQ(Tick(*count, 2), "3 3");
    count->Pause(false);
    EXPECT_EQ(Tick(*count, 1), "past 2");
    count->StopTimer();
    EXPECT_EQ(Tick(*count, 1), "2");
    // Resetting also starts a stopped counter again.
    count->ResetSeconds(5);
    EXPECT_EQ(Tick(*count, 1), "past 4");
}

TEST_F(TimeCountDownTest, EndsAndBeginsFromCallbacks) {
    std::unique_ptr<TimeCountDown> first, second;
    // During the tick this callback adds a counter, destroys its own and throws. The tick has to
    // survive all three.
    first = std::make_unique<TimeCountDown>(1, TimeFormat::SECOND, nullptr, [&] {
        second = std::make_unique<TimeCountDown>(5);
        first.reset();
        throw eng::Error("sold out");
    });
    const auto third = Make(9);
    app.ExpectError("sold out");
    TimeCountDown::SecondTick();
    EXPECT_FALSE(first);
    // The counter made during the tick already takes part in it: 5 becomes 4.
    EXPECT_EQ(second->GetSeconds(), 4);
}

TEST_F(TimeCountDownTest, LeavesTheOthersWhenAMiniGameEnds) {
    const auto count = Make(9);
    int seconds = 0, ends = 0;
    const TimeCountDown game(
        2500, TimeFormat::SECOND, [&] { ++seconds; }, [&] { ++ends; }, true, 0, TimeCountDownType::MilliSeconds);
    // One tick is one millisecond here, but the callback for passing time runs only once a second:
    // twice in 2499 ticks.
    for (int i = 0; i < 2499; ++i)
        TimeCountDown::MilliSecondTick();
    EXPECT_EQ(seconds, 2);
    EXPECT_EQ(ends, 0);
    TimeCountDown::MilliSecondTick();
    EXPECT_EQ(ends, 1);
    // Clears the millisecond counters only, so the counter in seconds still goes on until
    // everything is cleared.
    TimeCountDown::ClearMilliSeconds();
    EXPECT_EQ(Tick(*count, 1), "past 8");
    TimeCountDown::Clear();
    EXPECT_EQ(Tick(*count, 1), "8");
}
