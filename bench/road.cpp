/*
 * Measures the way of a player from the start of the program to the main screen, in real time and
 * with a server in the same process. MeasureRoad starts the benchmark again for each round; the
 * child runs WalkRoad, which drives a Game by its conditions and prints five numbers. The parent
 * keeps the best of each over the rounds. Times from both processes are subtracted from each
 * other, so both have to use Now.
 */
#include "bench/road.h"

#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <filesystem>
#include <functional>

#include "bench/memory.h"
#include "client/account_host.h"
#include "core/data_access.h"
#include "core/local_data_save.h"
#include "engine/base/error.h"
#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/gfx/camera.h"
#include "engine/gfx/drawing.h"
#include "engine/input/input.h"
#include "engine/loop/app.h"
#include "engine/programs/stopwatch.h"
#include "game/account/host_message_bridge.h"
#include "game/account/login_model.h"
#include "server/game_server.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

namespace {

constexpr int kRounds = 3;

// Milliseconds of a clock that all processes share.
double Now() {
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Parent and child both derive this path. The parent creates the folder before the first round and
// removes it after the last, so all rounds share it.
std::filesystem::path Store() {
    return std::filesystem::temp_directory_path() / "velmark-benchmark";
}

// The game at the pace at which players have it, each frame drawn, and its server.
class Game {
public:
    // The members are built before this body runs: first the server, then the app with its
    // writable folder.
    Game() {
        eng::ExpectEveryFrame();
        eng::Host::Use(std::make_shared<AccountHost>());
        LocalDataSave::Instance().SaveData("Login_FirstPlot", 1, false);  // without the intro
    }

    // Answers when the picture of the first frame was there in which the condition held.
    double RunUntil(const std::function<bool()>& condition) {
        constexpr double kPatience = 10'000;
        // At least one frame runs before the condition is looked at, and the time is taken after
        // that frame is drawn. After ten seconds without success it gives up.
        for (const double begun = Now(); Now() - begun < kPatience;) {
            Frame();
            if (condition()) return Now();
        }
        throw eng::Error("the game doesn't get on");
    }

    void Rest() {
        constexpr double kRest = 2000;
        // The end is fixed when the lambda is made. The rest has to stay shorter than the patience
        // of RunUntil, or it would end in an error.
        RunUntil([end = Now() + kRest] { return Now() >= end; });
    }

    // Buttons act when the finger comes down.
    static void Press(const eng::Node& button) {
        const eng::Vec3 middle = button.WorldCenter();
        const eng::Vec2 pixel = UINodesManager::UICamera()->WorldToScreen(middle).Xy();
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Began);
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Ended);
    }

    // kFrame is in milliseconds, RunFrame takes seconds.
    void Think() { m_App.RunFrame(kFrame / 1000); }

    void ThinkAndDraw() {
        Think();
        eng::PaintScreen();
    }

    server::GameServer server;

private:
    static constexpr double kFrame = 1000.0 / 30;

    void Frame() {
        // The server is stepped while the frame waits for its turn, and at least once even if the
        // last frame took longer than its 33.3 ms, so it can't starve. The first frame comes at
        // once, as m_LastFrame is 0.
        do {
            server.Step(1);
        } while (Now() < m_LastFrame + kFrame);
        // Set before the work, so the pace is counted from start to start and the cost of a frame
        // isn't added to it.
        m_LastFrame = Now();
        ThinkAndDraw();
    }

    eng::App m_App{{.dataFolder = PACKAGED_DATA,
                    .builtFolder = BUILT_DATA,
                    .writableFolder = Store().string(),
                    .firstScene = "GameRoot",
                    .headless = true,
                    .byHand = true}};
    double m_LastFrame = 0;
};

}  // namespace

void WalkRoad() {
    eng::LogToConsole(false);
    Game game;
    // The next steps write into DefaultServer, so it has to be there. This is a point in time, not
    // a duration; the parent subtracts its own start from it.
    const double begin = game.RunUntil([] { return DataAccess::loginModel && DataAccess::loginModel->DefaultServer; });
    game.Rest();

    HostMessageBridge::orvoplat_uid = "32";  // has a lot of everything
    // Has to happen before the tap, which leads to the server in this process.
    DataAccess::loginModel->DefaultServer->PORT = std::to_string(game.server.Port());
    const double tapped = Now();
    Game::Press(*eng::Node::FindAnywhere("ClickPlatBtn"));
    const double entered = game.RunUntil([] { return UIManager::Instance().IsUIShow(UIConst::MainUI); });
    game.Rest();
    const double resident = ResidentMegabytes();
    // Think and ThinkAndDraw are timed directly, because Frame would add the server's work and the
    // waiting for the next turn.
    const double thought = eng::Quickest(100, [&] { game.Think(); });
    const double drawn = eng::Quickest(100, [&] { game.ThinkAndDraw(); });
    std::printf("%f %f %f %f %f\n", begin, entered - tapped, resident, thought, drawn);
}

std::vector<eng::Figure> MeasureRoad() {
    const std::string command = eng::Format("exec /proc/{}/exe {}", getpid(), kWalkRoad);
    std::filesystem::create_directories(Store());
    double start = 1e9, enter = 1e9, memory = 1e9, logic = 1e9, frame = 1e9;
    for (int round = 0; round < kRounds; ++round) {
        // Taken before popen, so starting the process counts too: 90,000 here and 90,450 from the
        // child give 450 ms.
        const double started = Now();
        FILE* process = popen(command.c_str(), "r");
        if (!process) throw eng::Error("the benchmark can't start itself");
        double begin = 0, entering = 0, resident = 0, thought = 0, drawn = 0;
        const int read = std::fscanf(process, "%lf %lf %lf %lf %lf", &begin, &entering, &resident, &thought, &drawn);
        // pclose comes first in the condition, so the child is waited for even if its numbers
        // couldn't be read.
        if (pclose(process) != 0 || read != 5) throw eng::Error("the way to the main screen wasn't walked");
        // Each minimum is taken on its own, so the figures may come from different rounds.
        start = std::min(start, begin - started);
        enter = std::min(enter, entering);
        memory = std::min(memory, resident);
        logic = std::min(logic, thought);
        frame = std::min(frame, drawn);
    }
    std::filesystem::remove_all(Store());
    return {{"start of the program to the begin screen with its server", start, "ms", 500},
            {"tap on \"enter\" to the main screen", enter, "ms", 1000},
            {"main screen, logged in, a frame without drawing", logic, "ms", 2},
            {"main screen, logged in, a frame", frame, "ms", 33},
            {"resident memory on the main screen, with the server", memory, "MB"}};
}
