/*
 * Runs an App without a window, on a clock stepped by hand, and records its log and host calls for
 * the test to examine. The constructor attaches the recorder and seeds the random numbers before
 * the App exists, and sets the host and the wall time once it does. The destructor ends the App
 * first and then matches the recorded error lines against the expected ones. Resize and Pause run
 * a frame after the change, so the App has had a chance to react when they return.
 */
#include "engine/test/test_app.h"

#include <gtest/gtest.h>

#include <chrono>
#include <mutex>
#include <thread>

#include "engine/base/random.h"
#include "engine/gfx/camera.h"
#include "engine/test/test_files.h"

namespace eng {
namespace {

class Recorder final : public LogSink {
public:
    void Write(LogLevel level, std::string_view text) override { lines.push_back({level, std::string(text)}); }

    std::vector<LogLine> lines;
};

}  // namespace

struct TestApp::Parts {
    // Members are destroyed in reverse order, so the folder outlives the App that writes to it.
    TestFiles writable;
    std::shared_ptr<TestHost> host = std::make_shared<TestHost>();
    std::shared_ptr<Recorder> recorder = std::make_shared<Recorder>();
    std::vector<std::string> expected;
    std::unique_ptr<App> app;
    std::vector<std::pair<int, Vec2>> fingers;
};

TestApp::TestApp(int width, int height, AppOptions options) : m_Parts(std::make_unique<Parts>()) {
    options.width = width;
    options.height = height;
    options.headless = true;
    options.byHand = true;
    if (options.builtFolder.empty()) options.builtFolder = BUILT_DATA;
    LogToConsole(false);
    AddLogSink(m_Parts->recorder);
    Random::Shared().Seed(1);
    // Only a folder left at its default is replaced by the temporary one, so a test can pass its
    // own and look into it later.
    if (options.writableFolder == AppOptions().writableFolder) options.writableFolder = m_Parts->writable.Folder();
    m_Parts->app = std::make_unique<App>(std::move(options));
    Host::Use(m_Parts->host);
    Wall(2026, 1, 1);
}

TestApp::~TestApp() {
    // The App ends while the recorder is still attached, so errors logged by its last hooks count
    // too.
    m_Parts->app.reset();
    RemoveLogSink(m_Parts->recorder);
    LogToConsole(true);
    for (const LogLine& line : m_Parts->recorder->lines) {
        if (line.level != LogLevel::Error) continue;
        const auto expected = std::find_if(m_Parts->expected.begin(), m_Parts->expected.end(),
                                           [&](const auto& text) { return line.text.find(text) != std::string::npos; });
        if (expected == m_Parts->expected.end()) {
            ADD_FAILURE() << "error line: " << line.text;
        } else {
            // An expectation is used up by one line: the same error logged twice needs two calls
            // of ExpectError.
            m_Parts->expected.erase(expected);
        }
    }
    for (const std::string& text : m_Parts->expected)
        ADD_FAILURE() << "no error line says: " << text;
}

void TestApp::Frame(double seconds) {
    m_Parts->app->RunFrame(seconds);
}

void TestApp::Run(double seconds) {
    // Rounds to the nearest whole frame: 0.1 s gives 3.5, cut to 3 frames, while 0.01 s gives 0.8
    // and runs none.
    for (int frames = static_cast<int>(seconds * 30 + 0.5); frames > 0; --frames)
        Frame();
}

void TestApp::WaitFor(const std::function<bool()>& condition) {
    // The condition is tested first, so no frame runs when it already holds.
    while (!condition()) {
        Frame(0);
        std::this_thread::sleep_for(std::chrono::microseconds(20));
    }
}

void TestApp::Resize(int width, int height) {
    Screen::Resize(width, height);
    Frame();
}

void TestApp::Pause(bool paused) {
    m_Parts->app->SetPaused(paused);
    Frame();
}

void TestApp::Wall(int year, int month, int day, int hour, int minute, int second) {
    using namespace std::chrono;
    const sys_days date = std::chrono::year(year) / month / day;
    const sys_days first = std::chrono::year(1) / 1 / 1;
    // Counts from the first day of year 1, in ten million units a second: 2 January of year 1 is
    // 86400 s, or 864,000,000,000 units.
    const int64_t seconds = (date - first).count() * 86400LL + hour * 3600 + minute * 60 + second;
    m_Parts->app->SetWall(seconds * 10'000'000);
}

void TestApp::ExpectError(std::string text) {
    m_Parts->expected.push_back(std::move(text));
}

const std::vector<LogLine>& TestApp::Lines() const {
    return m_Parts->recorder->lines;
}

bool TestApp::Logged(std::string_view text) const {
    return std::any_of(Lines().begin(), Lines().end(),
                       [&](const LogLine& line) { return line.text.find(text) != std::string::npos; });
}

const std::vector<HostCall>& TestApp::HostCalls() const {
    return m_Parts->host->calls;
}
const std::vector<std::string>& TestApp::OpenedAddresses() const {
    return m_Parts->host->opened;
}

std::string TestApp::Tree(const Node* node) {
    std::string text;
    // A lambda can't name itself, so it is handed itself as an argument to descend. A node Menu
    // with an inactive child Box gives "Menu" and then, two blanks further in, "Box off";
    // component names follow on the same line.
    const auto print = [&](const auto& self, const Node* at, int depth) -> void {
        text += std::string(static_cast<size_t>(depth) * 2, ' ') + at->name + (at->ActiveSelf() ? "" : " off");
        for (const Component* component : at->Components())
            text += " " + component->Class().name;
        text += "\n";
        for (const Node* child : at->Children())
            self(self, child, depth + 1);
    };
    print(print, node, 0);
    return text;
}

}  // namespace eng
