#include "bench/services.h"

#include <filesystem>

#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/local_data_save.h"
#include "core/timer_heap.h"
#include "engine/base/log.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "engine/scene/node.h"

namespace {

// The begin screen opens in the frame in which the models are made.
struct QuitAtBeginScreen : eng::Component {
    void OnLate() override {
        if (DataAccess::loginModel) eng::App::Quit();
    }
};

void StartUp(const std::string& store) {
    eng::App app({.dataFolder = PACKAGED_DATA,
                  .builtFolder = BUILT_DATA,
                  .writableFolder = store,
                  .firstScene = "GameRoot",
                  .headless = true});
    LocalDataSave::Instance().SaveData("Login_FirstPlot", 1, false);  // without the intro
    eng::Node::Create()->Add<QuitAtBeginScreen>();
    app.Run();
}

constexpr int kTimers = 1000;
constexpr int kRounds = 500;

void RunTimers() {
    eng::App app({.headless = true, .byHand = true});
    int fired = 0;
    for (int i = 0; i < kTimers; ++i)
        TimerHeap::AddTimer(0, 1, [&] { ++fired; });
    for (int round = 0; round < kRounds; ++round) {
        app.RunFrame(0.001);
        TimerHeap::Tick();
    }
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
    const std::filesystem::path store = std::filesystem::temp_directory_path() / "velmark-benchmark";
    std::filesystem::create_directories(store);
    double start = 1e9, timers = 1e9, events = 1e9;
    for (int round = 0; round < 3; ++round) {
        start = std::min(start, eng::Quickest(1, [&] { StartUp(store.string()); }));
        timers = std::min(timers, eng::Quickest(1, &RunTimers));
        events = std::min(events, eng::Quickest(1, &SendEvents));
    }
    std::filesystem::remove_all(store);
    eng::LogToConsole(true);
    constexpr double kEach = 1000.0 / (kTimers * kRounds);  // microseconds
    return {{"start-up to the begin screen", start, "ms", 1000},
            {"a timer that fires", timers * kEach, "us"},
            {"an event for ten listeners", events * kEach, "us"}};
}
