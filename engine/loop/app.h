// The application: the scene, the frame and everything that runs in it. One at a time, any number one after another.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/callback.h"

namespace eng {

struct AppOptions {
    std::string title;
    std::string dataFolder = "data";   // packaged, read only
    std::string builtFolder;           // what the build adds to the packaged data
    std::string writableFolder = ".";  // stored values, logs, caches
    std::string firstScene;            // none when empty
    int width = 1280;
    int height = 720;
    bool headless = false;  // no window, no sound
    bool byHand = false;    // time passes only through RunFrame
};

class App {
public:
    explicit App(AppOptions options);
    ~App();
    App(const App&) = delete;
    App& operator=(const App&) = delete;

    static App& Instance();
    static bool Exists();

    void Run();  // until Quit
    void RunFrame(double seconds);

    static void Quit();
    bool Quits() const;                             // for whoever steps it by hand
    static void SetFrameRate(int framesPerSecond);  // 30 at first

    // Runs when the scene is gone, the last one added first.
    static void OnShutdown(Callback<> call);

    // The application went to the background or came back. Frames go on without drawing, and game time stands still.
    void SetPaused(bool paused);
    bool Paused() const;

    void SetWall(int64_t ticks);  // date and time, when stepped by hand; see Clock::Wall
    const AppOptions& Options() const;

private:
    struct Parts;
    std::unique_ptr<Parts> m_Parts;
};

}  // namespace eng
