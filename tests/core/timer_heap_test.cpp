/*
 * Drives the timer heap by hand: the fixture moves the engine's clock, calls Tick and returns the
 * marks that handlers wrote, so a text such as "CAB" shows what fired and in which order. Times
 * given to At are absolute engine milliseconds and must not go back. The heap is static, with a
 * clock and ids of its own that Reset sets back.
 */
#include "core/timer_heap.h"

#include <gtest/gtest.h>

#include <map>
#include <optional>

#include "engine/base/owner.h"
#include "engine/base/random.h"
#include "engine/loop/clock.h"
#include "engine/test/test_app.h"

struct TimerHeapTest : testing::Test {
    eng::TestApp app;
    std::string fired;

    eng::Callback<> Mark(char mark) {
        return [this, mark] { fired += mark; };
    }
    // What fires when the clock has reached that time.
    std::string At(int64_t ms) {
        app.Frame(static_cast<double>(ms - eng::Clock::Ms()) / 1000);
        fired.clear();
        TimerHeap::Tick();
        return fired;
    }
};

TEST_F(TimerHeapTest, FiresWhenDueAndCatchesUp) {
    struct Case {
        uint32_t delay;
        int32_t interval;
        std::vector<std::pair<int64_t, std::string>> ticks;
    };
    // A timer is due once the clock has passed its time: with start at 5000 and no delay, 5000
    // gives nothing and 5001 a mark. At 8500 the calls of 5000, 6000, 7000 and 8000 are caught up.
    // An interval of 0 or below fires once.
    const Case cases[] = {
        {0, 1000, {{5000, ""}, {5001, "x"}, {6000, ""}, {6001, "x"}}},
        {0, 1000, {{8500, "xxxx"}, {9000, ""}, {9001, "x"}}},
        {200, 0, {{5200, ""}, {5201, "x"}, {9000, ""}}},
        {200, -5, {{7000, "x"}, {9000, ""}}},
    };
    for (const Case& each : cases) {
        TimerHeap::Reset();
        const int64_t start = eng::Clock::Ms();
        // Brings the heap's clock, which Reset set back, up to the engine's, so that the delay
        // counts from start.
        TimerHeap::Tick();
        TimerHeap::AddTimer(each.delay, each.interval, Mark('x'));
        for (const auto& [ms, expected] : each.ticks)
            EXPECT_EQ(At(start + ms - 5000), expected) << each.delay << " " << each.interval << " at " << ms;
    }
}

TEST_F(TimerHeapTest, KeepsItsOrderOfTimersThatAreDueTogether) {
    // Timers with equal times fire in the order the heap yields, which is neither that of adding
    // nor its reverse; the texts pin it.
    for (const std::string expected : {"A", "BA", "CAB", "DBCA"}) {
        TimerHeap::Reset();
        for (size_t i = 0; i < expected.size(); ++i)
            TimerHeap::AddTimer(10, 0, Mark(static_cast<char>('A' + i)));
        EXPECT_EQ(At(eng::Clock::Ms() + 100), expected);
    }
}

TEST_F(TimerHeapTest, HandlersMayAddDeleteAndReset) {
    uint32_t own = 0;
    own = TimerHeap::AddTimer(0, 10, [&] {
        fired += 'p';
        TimerHeap::AddTimer(0, 0, Mark('n'));
        TimerHeap::DelTimer(own);
    });
    // A timer added by a handler waits for the next tick, even without delay.
    EXPECT_EQ(At(100), "p");
    EXPECT_EQ(At(200), "n");

    TimerHeap::AddTimer(50, 10, Mark('x'));
    TimerHeap::AddTimer(0, 10, [&] {
        fired += 'r';
        TimerHeap::Reset();
        EXPECT_EQ(TimerHeap::AddTimer(500, 0, Mark('f')), 1u);  // ids and clock begin anew
    });
    EXPECT_EQ(At(1000), "r");
    // Counted from the restart of the heap's clock at 0, the delay of 500 has passed by 1001.
    EXPECT_EQ(At(1001), "f");
}

TEST_F(TimerHeapTest, EndsWithTheOwnerOfItsHandler) {
    eng::Lifetime session;
    TimerHeap::AddTimer(0, 10, {session, [this] { fired += 's'; }});
    EXPECT_EQ(At(5), "s");
    session.End();
    EXPECT_EQ(At(100), "");
}

TEST_F(TimerHeapTest, AMemberEndsItsOwnTimerAndNoOther) {
    std::optional<Timer> timer(std::in_place);
    timer->Start(0, 10, Mark('a'));
    timer->Start(0, 10, Mark('b'));
    EXPECT_EQ(At(5), "b");
    timer.reset();
    EXPECT_EQ(At(100), "");

    // A timer without interval has already ended when its handler runs, hence 'e'.
    timer.emplace().Start(0, 0, [&] { fired += timer->IsRunning() ? 'r' : 'e'; });
    EXPECT_TRUE(timer->IsRunning());
    EXPECT_EQ(At(200), "e");

    TimerHeap::Reset();
    timer->Start(0, 10, [&] {
        TimerHeap::Reset();
        TimerHeap::AddTimer(0, 0, Mark('x'));  // gets the same id, 1
        // The timer must not delete by id alone: the 1 it got now belongs to the new timer.
        timer.reset();
    });
    At(300);
    EXPECT_EQ(At(301), "x");
}

TEST_F(TimerHeapTest, StaysInOrderWhateverIsDeleted) {
    eng::Random random(7);
    std::map<uint32_t, int> waiting;
    int last = 0;
    for (int i = 0; i < 500; ++i) {
        const int delay = random.Range(0, 1000);
        // Shared, because the handler outlives this round and the id is known only after the
        // lambda is made.
        const auto id = std::make_shared<uint32_t>();
        *id = TimerHeap::AddTimer(delay, 0, [&, id, delay] {
            EXPECT_GE(delay, last);
            last = delay;
            EXPECT_EQ(waiting.erase(*id), 1u);
        });
        waiting[*id] = delay;
        if (i % 3) continue;
        // The upper bound has to be exclusive, as size() steps would give end(). The entry just
        // added keeps the map from being empty.
        const auto victim = std::next(waiting.begin(), random.Range(0, static_cast<int>(waiting.size())));
        TimerHeap::DelTimer(victim->first);
        waiting.erase(victim);
    }
    At(2000);
    EXPECT_TRUE(waiting.empty());
}
