/*
 * Builds the parts of the application and drives them frame by frame. The clock starts first, then
 * come the world, the systems and the first scene. Destruction takes the world, the shutdown calls
 * and then the systems. Run only paces RunFrame against real time; whoever steps by hand calls
 * RunFrame directly. The static functions reach the one application through a shared pointer.
 */
#include "engine/loop/app.h"

#include <chrono>
#include <exception>
#include <mutex>
#include <thread>

#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/loop/call_queue.h"
#include "engine/loop/clock.h"
#include "engine/loop/routines.h"
#include "engine/loop/scenes.h"
#include "engine/loop/system.h"
#include "engine/scene/world.h"

namespace eng {
namespace {
App* s_App = nullptr;
}

// The order of the members matters: calls and routines stand before the systems and the world, so
// they are destroyed after them.
struct App::Parts {
    AppOptions options;
    CallQueue calls;
    Routines routines;
    std::vector<std::pair<SystemStep, std::unique_ptr<System>>> systems;
    std::unique_ptr<World> world;
    std::mutex shutdownLock;
    std::vector<Callback<>> shutdown;  // under the lock
    int frameRate = 30;
    bool quit = false;
    bool paused = false;
    bool pauseWanted = false;

    void Run(SystemStep step) {
        for (const auto& [at, system] : systems) {
            if (at != step) continue;
            // Caught for each system, so a failure costs only that system's work in this step and
            // the frame goes on.
            try {
                system->Run();
            } catch (const std::exception& error) {
                LogError("a step of the frame failed: {}", error.what());
            }
        }
    }
};

App::App(AppOptions options) : m_Parts(std::make_unique<Parts>()) {
    if (s_App) throw Error("there is an application already");
    // Set before the world and the systems are made, so that their construction can already use
    // Instance.
    s_App = this;
    m_Parts->options = std::move(options);
    Clock::Start(m_Parts->options.byHand);
    m_Parts->world = std::make_unique<World>();
    for (const SystemEntry& entry : AllSystems()) {
        // A maker may give none for these options; its step then simply has one system less.
        if (auto system = entry.make(m_Parts->options)) m_Parts->systems.emplace_back(entry.step, std::move(system));
    }
    if (!m_Parts->options.firstScene.empty()) Scenes::Load(m_Parts->options.firstScene);
}

App::~App() {
    // The scene goes while the systems it may call still exist.
    m_Parts->world.reset();
    while (!m_Parts->shutdown.empty()) {
        // Taken off the list before it runs, so a call may add another, which then runs next.
        const Callback<> call = m_Parts->shutdown.back();
        m_Parts->shutdown.pop_back();
        call.CallSafely();
    }
    // One by one from the back, because clearing a vector promises no order.
    while (!m_Parts->systems.empty())
        m_Parts->systems.pop_back();
    ForgetLoggedOnce();
    s_App = nullptr;
}

App& App::Instance() {
    if (!s_App) throw Error("there is no application");
    return *s_App;
}
bool App::Exists() {
    return s_App;
}

void App::Run() {
    using Clock = std::chrono::steady_clock;
    auto last = Clock::now();
    auto next = last;
    while (!m_Parts->quit) {
        const auto now = Clock::now();
        RunFrame(std::chrono::duration<double>(now - last).count());
        last = now;
        // At 30 frames a second the period is about 33.3 ms: after 10 ms of work it sleeps about
        // 23.3 ms. After 50 ms the schedule restarts from now, so late frames aren't made up for
        // in a burst.
        next = std::max(next + std::chrono::nanoseconds(1'000'000'000 / m_Parts->frameRate), Clock::now());
        std::this_thread::sleep_until(next);
    }
}

void App::RunFrame(double seconds) {
    Parts& parts = *m_Parts;
    World& world = *parts.world;

    parts.Run(SystemStep::Events);
    // The wish is taken over at this one point, so a pause never changes in mid-frame. Going to
    // the background and back between two frames leaves no trace.
    if (parts.paused != parts.pauseWanted) {
        parts.paused = parts.pauseWanted;
        world.RunPause(parts.paused);
    }
    // After the pause is settled, so that delta is already 0 in the first paused frame, and before
    // anything that reads the time.
    Clock::Advance(seconds, parts.paused);
    world.RunStarts();
    parts.calls.RunPosted();
    parts.Run(SystemStep::Results);
    parts.Run(SystemStep::Input);
    world.RunFixed();
    world.RunStarts();
    parts.calls.RunDue();
    world.RunFrame();
    parts.routines.RunDue();
    parts.Run(SystemStep::Animation);
    parts.Run(SystemStep::Tweens);
    world.RunLate();
    parts.Run(SystemStep::Layout);
    // Layout still runs while paused; only drawing is left out.
    if (!parts.paused) parts.Run(SystemStep::Drawing);
    parts.routines.RunEndOfFrame();
    parts.routines.Sweep();
    world.Cleanup();
}

void App::Quit() {
    // Only a flag: the frame under way is finished, and Run looks at it before the next.
    Instance().m_Parts->quit = true;
}
bool App::Quits() const {
    return m_Parts->quit;
}
void App::SetFrameRate(int framesPerSecond) {
    // At least 1, because Run divides by it.
    Instance().m_Parts->frameRate = std::max(framesPerSecond, 1);
}
void App::OnShutdown(Callback<> call) {
    Parts& parts = *Instance().m_Parts;
    const std::lock_guard guard(parts.shutdownLock);
    parts.shutdown.push_back(std::move(call));
}
void App::SetPaused(bool paused) {
    // Paused keeps its old answer until the next frame takes this over.
    m_Parts->pauseWanted = paused;
}
bool App::Paused() const {
    return m_Parts->paused;
}
void App::SetWall(int64_t ticks) {
    Clock::SetWall(ticks);
}
const AppOptions& App::Options() const {
    return m_Parts->options;
}

}  // namespace eng
