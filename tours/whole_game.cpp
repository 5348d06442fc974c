#include "tours/whole_game.h"

#include <chrono>
#include <mutex>
#include <thread>

#include "client/account_host.h"
#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/event_manager.h"
#include "core/game_set.h"
#include "engine/assets/asset_loader.h"
#include "engine/base/log.h"
#include "engine/gfx/drawing.h"
#include "engine/host/store.h"
#include "engine/programs/stopwatch.h"
#include "engine/ui/draw_ahead.h"
#include "game/account/login_model.h"
#include "game/battle/fight_model.h"
#include "game/social/chat/chat_state.h"
#include "net/net_manager.h"
#include "proto/game_message.pb.h"
#include "tools/packaged_game.h"
#include "tours/folders.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

class WholeGame::ErrorLines final : public eng::LogSink {
public:
    void Write(eng::LogLevel level, std::string_view text) override {
        const std::lock_guard lock(m_Lock);
        if (level == eng::LogLevel::Error) m_Lines.emplace_back(text);
    }

    std::vector<std::string> Take() {
        const std::lock_guard lock(m_Lock);
        return std::exchange(m_Lines, {});
    }

private:
    std::mutex m_Lock;
    std::vector<std::string> m_Lines;
};

WholeGame::WholeGame(int width, int height)
    : m_Width(width), m_Height(height), m_Errors(std::make_shared<ErrorLines>()), m_App(MakeApp()) {
    GEvent::reportsWrongTypes = true;
    eng::AddLogSink(m_Errors);
    SetWall();
}

WholeGame::~WholeGame() {
    m_App.reset();
    eng::RemoveLogSink(m_Errors);
}

std::unique_ptr<eng::App> WholeGame::MakeApp() const {
    auto app = std::make_unique<eng::App>(eng::AppOptions{.dataFolder = kPackagedData,
                                                          .builtFolder = kBuiltData,
                                                          .writableFolder = m_Store.Folder(),
                                                          .firstScene = "GameRoot",
                                                          .width = m_Width,
                                                          .height = m_Height,
                                                          .headless = true,
                                                          .byHand = true});
    eng::Host::Use(std::make_shared<AccountHost>());
    LoadPackagedTables();
    return app;
}

void WholeGame::Restart() {
    m_App.reset();
    m_App = MakeApp();
    m_Answered = 0;
    SetWall();
}

void WholeGame::Rewind() {
    CorePlugins::Instance().BackGameStart();
    eng::Store::DeleteAll();
    std::destroy_at(&server);
    std::construct_at(&server);
    SetWall();
    GameSet::mPlat = GameSet::e_Platform::Orvo;  // what tours set otherwise
    GameSet::ShowNewGuide = true;
    GameSet::JumpPlot = false;
    DataAccess::fightModel->IsNormalSpeed = true;  // choices that are meant to outlast a login
    ChatState::LastToggleId = 1;
    eng::Host::Use(std::make_shared<AccountHost>());
    for (int frame = 0; frame < kFramesPerSecond; ++frame)
        Frame();  // until the begin screen is there
    TakeErrors();
}

void WholeGame::SetWall() {
    constexpr int64_t kTicksPerSecond = 10'000'000;
    constexpr int64_t kSecondsToYear1970 = 62'135'596'800;
    constexpr int64_t kChina = 8 * 3600;
    m_App->SetWall((static_cast<int64_t>(server.now) + kSecondsToYear1970 + kChina) * kTicksPerSecond);
}

static bool IsAtDoor() {
    return UIManager::Instance().IsUIShow(UIConst::GameBeginUI);
}

void WholeGame::Frame() {
    const bool wasConnected = NetManager::Instance.Get() && NetManager::Instance->IsConnect();
    const bool wasAtDoor = IsAtDoor();
    RunFrame(1.0 / kFramesPerSecond);
    // The packaged list of servers comes a frame later. A finger that was as quick would choose one of those.
    if (IsAtDoor() && !wasAtDoor) RunFrame(0);
    if (m_IsTimed) Draw();
    const bool isNewSecond = ++m_Frames % kFramesPerSecond == 0;
    server.time = static_cast<double>(m_Frames) / kFramesPerSecond;
    if (isNewSecond) ++server.now;
    const NetManager* net = NetManager::Instance.Get();
    if (!net) return;
    // Another thread connects, and may be done already.
    const bool connects = net->IsConnecting() || (net->IsConnect() && !wasConnected);
    if (server.manners.delay > 0 || server.manners.pushDelay > 0 || isNewSecond || connects ||
        net->SentCount() != m_Answered)
        Settle();
}

void WholeGame::RunFrame(double seconds) {
    eng::AssetLoader::Instance().AwaitWorkers();
    LeadToServer();
    m_Busy += eng::Quickest(1, [&] { m_App->RunFrame(seconds); });
}

void WholeGame::TimeFrames(bool roughly) {
    m_IsRough = roughly;
    m_IsTimed = true;
    eng::ExpectEveryFrame();
}

void WholeGame::Draw() {
    constexpr double kQuietFrame = 4;  // milliseconds
    if (m_IsRough) m_Busy += eng::Quickest(1, eng::PrepareScreen);
    if (!m_IsRough || m_Busy > kQuietFrame) m_Busy += eng::Quickest(1, eng::PaintScreen);
    if (m_Frames > 0) m_Longest = std::max(m_Longest, m_Busy);
    // For a player the other threads have the rest of the frame, too.
    using Milliseconds = std::chrono::duration<double, std::milli>;
    if (eng::IsDrawingAhead()) std::this_thread::sleep_for(Milliseconds(1000.0 / kFramesPerSecond - m_Busy));
    m_Busy = 0;
}

double WholeGame::TakeLongestFrame() {
    return std::exchange(m_Longest, 0);
}

void WholeGame::Settle() {
    const NetManager* net = NetManager::Instance.Get();
    if (!net) return;
    do {
        server.Step();
        while (net->IsConnecting())
            std::this_thread::yield();
        m_Answered = net->SentCount();
        if (net->IsConnect()) Echo();
    } while (net->SentCount() != m_Answered);
}

// The game does nothing with this message. The server sends it back behind all that it had to say.
void WholeGame::Echo() {
    const MessageType echo = Velmark::NTF_HEARTBEAT::descriptor();
    NetManager::Instance->SendMessage(Velmark::NTF_HEARTBEAT());
    m_Answered = NetManager::Instance->SentCount();
    while (!NetManager::HasReceived(echo) && NetManager::Instance->IsConnect()) {
        server.Step();
        std::this_thread::sleep_for(std::chrono::microseconds(20));
    }
    while (NetManager::HasReceived(echo)) {
        RunFrame(0);
        if (m_IsTimed) Draw();  // a player's game gets each round of answers in a frame of its own
    }
}

// Whichever one the player chooses.
void WholeGame::LeadToServer() const {
    LoginModel* login = DataAccess::loginModel;
    if (!login || !login->DefaultServer) return;
    const std::string port = std::to_string(server.Port());
    for (LoginServerInfo& listed : login->serverInfoList)
        listed.PORT = port;
    login->DefaultServer->PORT = port;
}

std::vector<std::string> WholeGame::TakeErrors() {
    return m_Errors->Take();
}
