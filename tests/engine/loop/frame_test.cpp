/*
 * Delayed calls, routines, component callbacks and posted functions are all driven by
 * TestApp::Frame, and the checks record in which frame and in what order they run. A frame lasts a
 * thirtieth of a second unless a length is given, so 0.1 seconds are three frames. Nothing here
 * waits for real time, except for the threads that post from outside.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/loop/calls.h"
#include "engine/loop/clock.h"
#include "engine/loop/routine.h"
#include "engine/test/test_app.h"

using namespace eng;

TEST(DelayedCalls, FireInTheFrameThatReachesTheirTime) {
    struct Case {
        const char* name;
        std::function<CallId(Callback<>)> ask;
        int frame;
    };
    // At double speed 0.2 seconds of game time pass in 0.1 real ones, which is 3 frames, while
    // real time still needs 6.
    const Case cases[] = {
        {"0 seconds", [](auto call) { return After(0, call); }, 1},
        {"a tenth", [](auto call) { return After(0.1f, call); }, 3},
        {"two frames", [](auto call) { return AfterFrames(2, call); }, 2},
        {"real time at double speed", [](auto call) { return AfterReal(0.2f, call); }, 6},
        {"game time at double speed", [](auto call) { return After(0.2f, call); }, 3},
    };
    for (const Case& entry : cases) {
        TestApp app;
        // The name is more than a label: its ending decides whether the clock is sped up.
        if (std::string_view(entry.name).ends_with("double speed")) Clock::SetScale(2);
        int64_t fired = 0;
        const int64_t start = Clock::Frame();
        // The variable has to exist before the call is made, because the function refers to it.
        // When it runs, its call is no longer pending and cancelling it does nothing.
        CallId id = 0;
        id = entry.ask([&] {
            EXPECT_FALSE(Pending(id));
            Cancel(id);  // its own
            fired = Clock::Frame();
        });
        EXPECT_TRUE(Pending(id));
        app.Run(0.5);
        EXPECT_EQ(fired - start, entry.frame) << entry.name;
    }
}

TEST(DelayedCalls, DueTogetherFireInTheOrderOfAskingAndMayCancelEachOther) {
    TestApp app;
    std::string order;
    CallId third = 0;
    After(0.1f, [&] { order += "1"; });
    After(0.05f, [&] {
        order += "2";
        Cancel(third);
    });
    third = After(0.05f, [&] { order += "3"; });
    After(0.1f, [&] { After(0, [&] { order += "5"; }); });
    After(0.1f, [&] { order += "4"; });
    // One long frame makes all of them due. They fire as they were asked for, not by their times:
    // "1" with 0.1 seconds comes before "2" with 0.05. The call made inside another one waits for
    // the next frame, even with a delay of 0.
    app.Frame(0.2);
    EXPECT_EQ(order, "124");
    app.Frame();
    EXPECT_EQ(order, "1245");
}

namespace {

struct Actor : Component {
    std::string trace;

    // The name is taken by value, so the routine keeps its own copy; a reference to the caller's
    // temporary would be dead after the first wait.
    Routine Play(std::string name) {
        trace += name + "a ";
        co_await NextFrame();
        trace += name + "b ";
        co_await Seconds(0.1f);
        trace += name + "c ";
        co_await EndOfFrame();
        trace += name + "d ";
    }
    Routine Fail() {
        co_await NextFrame();
        throw Error("stage fright");
    }
    Routine Leave() {
        co_await NextFrame();
        Destroy(node);
        // Destroying its own node doesn't cut the routine off at once: it goes on to its next wait
        // and is never resumed from there.
        trace += "left ";
        co_await NextFrame();
        trace += "came back ";
    }
    // A bar for each frame shows in the trace where one frame's late step falls.
    void OnLate() override { trace += "| "; }
};

}  // namespace

TEST(Routines, RunToTheirWaits) {
    TestApp app;
    Actor* actor = Node::Create("actor")->Add<Actor>();
    const RoutineHandle handle = actor->Start(actor->Play("x"));
    EXPECT_EQ(actor->trace, "xa ");
    app.Run(0.2);
    // Six frames give six bars. The wait of 0.1 seconds starts in frame 1 and ends in frame 4,
    // where "xd" comes after the bar because EndOfFrame lies behind the late step.
    EXPECT_EQ(actor->trace, "xa xb | | | xc | xd | | ");
    EXPECT_FALSE(handle.Running());
}

TEST(Routines, EndWithTheirNodeOrAnError) {
    TestApp app;
    Node* stage = Node::Create("stage");
    Actor* actor = Node::Create("actor", stage)->Add<Actor>();
    actor->Start(actor->Play("x"));
    // Switching the parent off ends the routines below it for good; switching it on again in the
    // same moment doesn't bring "xb" back.
    stage->SetActive(false);
    stage->SetActive(true);
    app.ExpectError("stage fright");
    const RoutineHandle failing = actor->Start(actor->Fail());
    const RoutineHandle stopped = actor->Start(actor->Play("y"));
    actor->Stop(stopped);
    app.Frame();
    EXPECT_FALSE(failing.Running());
    EXPECT_EQ(actor->trace, "xa ya | ");

    const Ref<Actor> ref = actor;
    std::string last;
    actor->Start(actor->Leave());
    AfterFrames(1, [&] { last = "alive"; });
    app.Frame();
    app.Frame();
    // The actor is gone by now and its trace can't be read, so the reference is checked, which
    // becomes empty with its target.
    EXPECT_FALSE(ref);
    EXPECT_EQ(last, "alive");
}

TEST(Frame, RunsItsStepsInOrder) {
    struct Probe : Component {
        std::string trace;
        void OnStart() override { trace += "start "; }
        void OnFixed() override { trace += "fixed "; }
        void OnFrame() override { trace += "frame "; }
        void OnLate() override { trace += "late "; }
        Routine Watch() {
            co_await NextFrame();
            trace += "routine ";
            co_await EndOfFrame();
            trace += "end ";
        }
    };
    TestApp app;
    Probe* probe = Node::Create("probe")->Add<Probe>();
    probe->Start(probe->Watch());
    Post([=] { probe->trace += "posted "; });
    After(0, [=] { probe->trace += "call "; });
    app.Frame();
    // Posted functions come before the fixed step and delayed calls after it; a routine resumes
    // between the frame and late steps.
    EXPECT_EQ(probe->trace, "start posted fixed call frame routine late end ");
}

TEST(Frame, GameTimeStandsStillWhilePaused) {
    struct Listener : Component {
        int changes = 0;
        // The different weights tell the two changes apart: 11 is one pause and one resumption.
        void OnPause(bool paused) override { changes += paused ? 1 : 10; }
    };
    TestApp app;
    Listener* listener = Node::Create("listener")->Add<Listener>();
    app.Frame();
    const double time = Clock::Time();
    const int64_t ms = Clock::Ms();
    app.Pause(true);
    app.Frame(60);
    EXPECT_EQ(Clock::Time(), time);
    app.Pause(false);
    EXPECT_EQ(listener->changes, 11);
    // The clock in milliseconds runs on during the pause: 60 seconds and two ordinary frames of
    // 33.3 ms. Game time gains only the frame after the pause and then the long one, cut to a
    // third of a second.
    EXPECT_NEAR(static_cast<double>(Clock::Ms() - ms), 60067, 1);
    app.Frame(60);  // a long frame counts as a third of a second
    EXPECT_NEAR(Clock::Time() - time, 1.0 / 30 + 1.0 / 3, 1e-4);
}

TEST(Posting, KeepsTheOrderOfEachThread) {
    TestApp app;
    // The threads only queue functions; the lists themselves are filled by the frames on this
    // thread and so need no lock.
    std::vector<int> seen[4];
    std::vector<std::thread> threads;
    for (int i = 0; i < 4; ++i) {
        threads.emplace_back([&seen, i] {
            for (int k = 0; k < 500; ++k)
                Post([&seen, i, k] { seen[i].push_back(k); });
        });
    }
    for (int k = 0; k < 20; ++k)
        app.Frame();
    for (std::thread& thread : threads)
        thread.join();
    // Functions posted after the last of the 20 frames are still queued when the threads have
    // ended, so one more frame has to run them.
    app.Frame();
    for (const auto& list : seen) {
        EXPECT_EQ(list.size(), 500u);
        EXPECT_TRUE(std::is_sorted(list.begin(), list.end()));
    }
}
