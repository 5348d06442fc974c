/*
 * Checks three helpers that put work off: FrameCall spreads commands over frames, ParallelCall
 * waits for a set of marks, and TickEngine calls Tick in each frame. The tests move time on by
 * hand through TestApp, so each step can be counted.
 */
#include "core/frame_call.h"

#include <gtest/gtest.h>

#include "core/parallel_call.h"
#include "core/tick_engine.h"
#include "engine/test/test_app.h"

using eng::Node;

namespace {

constexpr double kFrame = 1.0 / 30;

struct Host : eng::Component {};

struct Ticked final : eng::Component, ITickable {
    void Tick(float) override { ++ticks; }
    int ticks = 0;
};

}  // namespace

TEST(FrameCall, RunsOneCommandAfterTheOther) {
    eng::TestApp app;
    auto* host = Node::Create()->Add<Host>();
    std::string done;
    const auto load = [&](const std::string& name) { done += name; };
    const auto enqueue = [&](FrameCall<std::string>& calls) {
        calls.EnqueCommand(load, "a", [&] { done += "'"; });
        calls.EnqueCommand({}, "-", [&] { done += "never"; });
        calls.EnqueCommand(load, "b");
    };

    FrameCall<std::string> calls([&] { done += "."; });
    enqueue(calls);
    calls.Run(host);
    std::vector<std::string> steps{done};
    for (int i = 0; i < 3; ++i) {
        app.Frame(kFrame);
        steps.push_back(done);
    }
    // Run does the first command at once. The command without a function uses up the next frame
    // and its callback is left out, then b follows, and the final callback takes a frame of its
    // own.
    EXPECT_EQ(steps, (std::vector<std::string>{"a'", "a'", "a'b", "a'b."}));

    calls.Run(host);  // nothing to do
    EXPECT_EQ(done, "a'b..");

    done.clear();
    enqueue(calls);
    calls.Run(host, 0.5f);
    // With 0.5 seconds between them, the steps fall at 0, 0.5 and 1.0, and the end would come at
    // 1.5. Stopping at 1.4 therefore prevents the dot.
    app.Run(1.4);
    EXPECT_EQ(done, "a'b");
    calls.Stop(host);
    app.Run(1);
    EXPECT_EQ(done, "a'b");

    // Without a living host Run does nothing, not even the first command.
    Destroy(host);
    enqueue(calls);
    calls.Run(host);
    EXPECT_EQ(done, "a'b");
}

TEST(ParallelCall, CallsWhenTheLastMarkIsGone) {
    eng::TestApp app;
    int calls = 0;
    ParallelCall<> join([&] { ++calls; });
    // Marks form a set: a is listed twice, but one removal is enough.
    join.AddMarkList({"a", "", "b", "a"});
    join.RemoveMark("a");
    EXPECT_EQ(calls, 0);
    join.RemoveMark("b");
    EXPECT_EQ(calls, 1);
    join.RemoveMark("unknown");
    // No marks are left, so removing an unknown one calls again. The variant with an argument,
    // tested below, does not.
    EXPECT_EQ(calls, 2);
    join.AddMark("c");
    join.CallNow();
    EXPECT_EQ(calls, 3);
    join.Reset({});
    join.RemoveMark("c");
    EXPECT_EQ(calls, 3);
}

TEST(ParallelCall, WithAnArgumentCallsOnceWhenAllMarksWereAdded) {
    eng::TestApp app;
    std::vector<int> loaded;
    ParallelCall<std::vector<int>> join([&](const std::vector<int>& ids) { loaded = ids; }, {1, 2});
    join.AddMark("1");
    join.RemoveMark("1");
    // No mark is left here either, but IsEndPush is still false, so more may follow and the call
    // has to wait.
    EXPECT_TRUE(loaded.empty());
    join.AddMark("2");
    join.IsEndPush = true;
    join.RemoveMark("2");
    EXPECT_EQ(loaded, (std::vector{1, 2}));
    loaded.clear();
    join.RemoveMark("2");
    EXPECT_TRUE(loaded.empty());
    join.CallNow();
    EXPECT_EQ(loaded.size(), 2u);
}

TEST(TickEngine, TicksUntilTheTickedIsGone) {
    eng::TestApp app;
    auto* ticked = Node::Create()->Add<Ticked>();
    TickEngine().Add(ticked);
    TickEngine().Add(ticked);
    app.Frame();
    // Added twice, it is ticked twice in one frame.
    EXPECT_EQ(ticked->ticks, 2);
    Destroy(ticked);
    // The engine must have let go of the destroyed object, or this frame would call into it.
    app.Frame();
}
