// Plays the game at random, ten times as fast as people do, against a server that refuses and hangs up. Each action is
// a line, so that what led to an error or a crash stands above it.
#include <malloc.h>

#include <atomic>
#include <charconv>
#include <chrono>
#include <iostream>
#include <thread>

#include "core/data_access.h"
#include "debug/account_host.h"
#include "engine/base/error.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/gfx/camera.h"
#include "engine/input/input.h"
#include "engine/loop/app.h"
#include "engine/loop/clock.h"
#include "engine/test/test_files.h"
#include "engine/ui/canvas.h"
#include "engine/ui/graphic.h"
#include "engine/ui/hit_test.h"
#include "engine/ui/selectable.h"
#include "game/account/login_model.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "server/game_server.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_nodes_manager.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();  // its header comes with other compilers only
#endif

namespace {

constexpr const char* kUsage = R"(random-play [OPTION...]
  --seed NUMBER     other numbers play other games (1)
  --minutes NUMBER  of game time (1)
)";

constexpr int kFramesPerSecond = 30;
constexpr int kWidth = 1280;
constexpr int kHeight = 720;
constexpr int64_t kTicksPerSecond = 10'000'000;
constexpr int64_t kSecondsToYear1970 = 62'135'596'800;

size_t UsedMemory() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto memory = mallinfo2();
    return memory.uordblks + memory.hblkhd;
#endif
}

class ErrorCounter final : public eng::LogSink {
public:
    void Write(eng::LogLevel level, std::string_view text) override {
        // A refused collection and the answer of the real-name check are logged at this level, but nothing is wrong.
        constexpr std::string_view kHarmless[] = {"dat.Result ==  ", "dataJson = ", "relaName.Age = "};
        const auto tells = [&](std::string_view line) { return text.find(line) != std::string_view::npos; };
        count += level == eng::LogLevel::Error && std::none_of(std::begin(kHarmless), std::end(kHarmless), tells);
    }

    std::atomic<int> count = 0;
};

class Player {
public:
    explicit Player(uint64_t seed) : m_Random(seed) {
        eng::Random::Shared().Seed(seed);
        eng::AddLogSink(m_Errors);
        Start();
    }
    ~Player() {
        m_App.reset();
        eng::RemoveLogSink(m_Errors);
    }

    // False when an error line appeared.
    bool Play(int minutes) {
        const int frames = minutes * 60 * kFramesPerSecond;
        while (m_Frames < frames && m_Errors->count == 0) {
            Act();
            Run(m_Random.Range(1, kFramesPerSecond));
        }
        return m_Errors->count == 0;
    }

    // Once caches are full, what the main screen uses stays the same from one quarter of an hour to the next.
    bool MemoryGrows() const {
        constexpr ptrdiff_t kMinutes = 15, kFilling = 5;
        constexpr size_t kGrowth = 6 << 20;
        if (std::ssize(m_Memory) < 2 * kMinutes + kFilling) return false;
        const auto median = [](auto end) {
            std::vector<size_t> minutes(end - kMinutes, end);
            std::sort(minutes.begin(), minutes.end());
            return minutes[kMinutes / 2];
        };
        return median(m_Memory.end()) > median(m_Memory.end() - kMinutes) + kGrowth;
    }

private:
    void Start() {
        m_App.reset();
        m_App = std::make_unique<eng::App>(eng::AppOptions{.dataFolder = PACKAGED_DATA,
                                                           .builtFolder = BUILT_DATA,
                                                           .writableFolder = m_Store.Folder(),
                                                           .firstScene = "GameRoot",
                                                           .width = kWidth,
                                                           .height = kHeight,
                                                           .headless = true,
                                                           .byHand = true});
        eng::Host::Use(std::make_shared<AccountHost>());
        m_App->SetWall((static_cast<int64_t>(m_Server.now) + kSecondsToYear1970) * kTicksPerSecond);
    }

    void Act() {
        if (eng::Input::TypingPlace() && m_Random.Range(0, 2)) return Type();
        const int choice = m_Random.Range(0, 100);
        if (choice < 70) return TapControl();
        if (choice < 78) return Tap("", AnyPlace());
        if (choice < 90) return Drag();
        if (choice < 93) return Pause();
        if (choice < 95) return HangUp();
        if (choice < 96) return FallSilent();
        Refuse();
    }

    // They are tapped less often than the others, or the game would be played mostly at its door.
    static bool Leaves(const eng::Selectable& control) {
        const std::string& name = control.node->name;
        return name == "BackGameBtn" || name == "BtnUser" || name == "BtnUserCenter" || name == "btnCancel";
    }

    void TapControl() {
        std::vector<std::pair<eng::Selectable*, eng::Vec2>> controls;
        const eng::Node* root = UINodesManager::UIRoot();
        for (eng::Selectable* control : root ? root->Below<eng::Selectable>() : std::vector<eng::Selectable*>()) {
            const eng::Camera* camera = eng::Canvas::Of(control->node)->SeenBy();
            if (!camera || (Leaves(*control) && m_Random.Range(0, 10))) continue;
            const eng::Vec3 middle = control->node->WorldCenter();
            const eng::Vec2 pixel = camera->WorldToScreen(middle).Xy();
            const eng::Graphic* touched = eng::HitTest(pixel).graphic;
            if (touched && touched->node->IsBelow(control->node)) controls.emplace_back(control, pixel);
        }
        if (controls.empty()) return Tap("", AnyPlace());
        const auto& [control, pixel] =
            controls[static_cast<size_t>(m_Random.Range(0, static_cast<int>(controls.size())))];
        Tap(control->node->Path(), pixel);
    }

    void Tap(const std::string& control, eng::Vec2 pixel) {
        Say("tap {} {} {}", pixel.x, pixel.y, control);
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Began);
        Run(m_Random.Range(1, 4));
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Ended);
    }

    // In place of what stands in the field that is being edited.
    void Type() {
        constexpr const char* kTexts[] = {
            "星光", "小月", "32", " ", "<size=90>大", "一二三四五六七八", "110101200901010011"};
        const char* text = kTexts[m_Random.Range(0, static_cast<int>(std::size(kTexts)))];
        Say("type \"{}\"", text);
        eng::Input::FeedKey(eng::Key::SelectAll);
        Run(1);
        eng::Input::FeedText(text);
        Run(1);
        eng::Input::FeedKey(eng::Key::Enter);
    }

    void Drag() {
        const eng::Vec2 from = AnyPlace();
        const eng::Vec2 to = AnyPlace();
        const int steps = m_Random.Range(2, 15);
        Say("drag from {} {} to {} {}", from.x, from.y, to.x, to.y);
        eng::Input::FeedTouch(0, from, eng::TouchPhase::Began);
        for (int i = 1; i <= steps; ++i) {
            Run(1);
            const float part = static_cast<float>(i) / static_cast<float>(steps);
            eng::Input::FeedTouch(0, from + (to - from) * part, eng::TouchPhase::Moved);
        }
        Run(1);
        eng::Input::FeedTouch(0, to, eng::TouchPhase::Ended);
    }

    void Pause() {
        const int seconds = m_Random.Range(1, 60);
        Say("pause for {} s", seconds);
        m_App->SetPaused(true);
        Run(seconds * kFramesPerSecond);
        m_App->SetPaused(false);
    }

    void HangUp() {
        Say("the server hangs up");
        m_Server.Disconnect();
    }

    void FallSilent() {
        const int seconds = m_Random.Range(1, 20);
        Say("the server is silent for {} s", seconds);
        m_SilentUntil = m_Frames + seconds * kFramesPerSecond;
    }

    void Refuse() {
        constexpr ErrorCode kReasons[] = {ErrorCode::EcParamError, ErrorCode::EcFeeNotenough, ErrorCode::EcNameBeenUsed,
                                          ErrorCode::EcLoginVerifyFail, ErrorCode::EcLoginNoLogin};
        if (m_Requests.empty()) return;
        const MessageType request =
            m_Requests[static_cast<size_t>(m_Random.Range(0, static_cast<int>(m_Requests.size())))];
        const ErrorCode reason = kReasons[m_Random.Range(0, static_cast<int>(std::size(kReasons)))];
        Say("the server will refuse {} with {}", NameOf(request), static_cast<int>(reason));
        m_Server.Refuse(request, reason);
    }

    void Run(int frames) {
        for (; frames > 0; --frames)
            Frame();
    }

    void Frame() {
        using namespace std::chrono;
        constexpr auto kRealTime = microseconds(1'000'000 / kFramesPerSecond / 10);
        const auto end = steady_clock::now() + kRealTime;
        if (m_App->Quits()) {
            Say("the game quits and starts again");
            Start();
        }
        m_Server.silent = m_Frames < m_SilentUntil;
        m_Server.Step();
        for (const auto& message : m_Server.received) {
            const MessageType type = message->GetDescriptor();
            if (std::find(m_Requests.begin(), m_Requests.end(), type) == m_Requests.end()) m_Requests.push_back(type);
        }
        m_Server.received.clear();
        LeadToServer();
        m_App->RunFrame(1.0 / kFramesPerSecond);
        if (++m_Frames % kFramesPerSecond == 0) CountSecond();
        std::this_thread::sleep_until(end);
    }

    // Whichever one the player chooses.
    void LeadToServer() const {
        LoginModel* login = DataAccess::loginModel;
        if (!login || !login->DefaultServer) return;
        for (LoginServerInfo& server : login->serverInfoList)
            server.PORT = std::to_string(m_Server.Port());
        login->DefaultServer->PORT = std::to_string(m_Server.Port());
    }

    // Memory counts on the complete main screen only: the other screens need far less.
    void CountSecond() {
        constexpr int kComplete = 3;  // seconds
        ++m_Server.now;
        m_ShownFor = UIManager::Instance().IsUIShow(UIConst::MainUI) ? m_ShownFor + 1 : 0;
        if (m_ShownFor < kComplete) return;
        const size_t used = UsedMemory();
        if (m_CountedSeconds++ % 60 == 0) {
            if (!m_Memory.empty()) Say("{} kB are used", m_Memory.back() >> 10);
            m_Memory.push_back(used);
        }
        m_Memory.back() = std::min(m_Memory.back(), used);
    }

    eng::Vec2 AnyPlace() { return {m_Random.Range(0.f, float{kWidth}), m_Random.Range(0.f, float{kHeight})}; }

    template <class... A>
    void Say(std::string_view pattern, const A&... values) const {
        std::cout << m_Frames / kFramesPerSecond << " s: " << eng::Format(pattern, values...) << std::endl;
    }

    eng::Random m_Random;
    std::shared_ptr<ErrorCounter> m_Errors = std::make_shared<ErrorCounter>();
    eng::TestFiles m_Store;
    server::GameServer m_Server;
    std::unique_ptr<eng::App> m_App;
    int m_Frames = 0;
    int m_SilentUntil = 0;
    int m_ShownFor = 0;  // seconds since the main screen came
    int m_CountedSeconds = 0;
    std::vector<MessageType> m_Requests;  // all kinds that the game has sent
    std::vector<size_t> m_Memory;         // the least in each minute
};

}  // namespace

int main(int count, char** arguments) {
    int seed = 1;
    int minutes = 1;
    for (int i = 1; i < count; i += 2) {
        const std::string_view option = arguments[i];
        const std::string_view value = i + 1 < count ? arguments[i + 1] : "";
        int* number = option == "--seed" ? &seed : option == "--minutes" ? &minutes : nullptr;
        if (!number || std::from_chars(value.data(), value.data() + value.size(), *number).ec != std::errc()) {
            std::cerr << kUsage;
            return 2;
        }
    }
    std::cout << "seed " << seed << std::endl;
    Player player(static_cast<uint64_t>(seed));
    if (!player.Play(minutes)) {
        std::cout << "seed " << seed << " leads to an error line" << std::endl;
        return 1;
    }
    if (player.MemoryGrows()) {
        std::cout << "seed " << seed << " makes memory grow" << std::endl;
        return 1;
    }
    return 0;
}
