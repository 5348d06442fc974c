// Plays the game at random, as fast as it goes, against a server that refuses and hangs up. Each action is a line, so
// that what led to an error or a crash stands above it. The last lines name what it did not reach.
#include <malloc.h>
#include <unistd.h>

#include <charconv>
#include <iostream>

#include "engine/base/format.h"
#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/host/host.h"
#include "engine/input/input.h"
#include "engine/ui/selectable.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "proto/message_ids.h"
#include "tests/garble.h"
#include "tours/sight.h"
#include "tours/tour.h"
#include "tours/whole_game.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();  // its header comes with other compilers only
#endif

namespace {

constexpr const char* kUsage = R"(random-play [OPTION...]
  --seed NUMBER     other numbers play other games (1)
  --minutes NUMBER  of game time (1)
  --account NAME    who plays; any other than 32 is a new player (32)
  --tour NAME       begins at one of this tour's stops (bar.CatPetting)
  --garble          the server's messages are faulty; only a crash or a hang counts
)";

// The defaults have to agree with those that kUsage gives in brackets.
struct Wishes {
    int seed = 1;
    int minutes = 1;
    std::string account = "32";
    std::string tour;
    bool garble = false;
};

constexpr int kFramesPerSecond = WholeGame::kFramesPerSecond;
constexpr int kWidth = 1280;
constexpr int kHeight = 720;

// Large blocks that malloc maps directly are counted apart in hblkhd, so both numbers are needed.
// The address sanitizer brings its own allocator, about which mallinfo2 knows nothing.
size_t UsedMemory() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto memory = mallinfo2();
    return memory.uordblks + memory.hblkhd;
#endif
}

// Plays one game and keeps the record of it. Each choice is drawn from m_Random, so the same seed
// is meant to give the same game, and nothing that varies from run to run may influence a choice.
// Time is counted in frames, not by the clock.
class Player {
public:
    explicit Player(const Wishes& wishes) : m_Wishes(wishes), m_Random(static_cast<uint64_t>(wishes.seed)) {
        // Set after the members are built, so whatever the server sends while m_Tour is
        // constructed stays whole.
        if (wishes.garble) m_Server.garble = [this](google::protobuf::Message& message) { Spoil(message); };
    }

    // False when an error line appeared.
    bool Play() {
        if (!m_Wishes.tour.empty()) FollowTour();
        // Seeded after the tour, so that the random play starts the engine's shared generator
        // afresh, however much of it the tour has used.
        eng::Random::Shared().Seed(static_cast<uint64_t>(m_Wishes.seed));
        // Paused frames do not count towards the wished time. An error ends the game after the
        // current round, not in the middle of it.
        while (m_Frames - m_PausedFrames < m_Wishes.minutes * 60 * kFramesPerSecond && !m_Failed) {
            Act();
            Run(m_Random.Range(1, kFramesPerSecond));
            m_Forms.merge(sight::ShownForms());
        }
        return !m_Failed;
    }

    void TellUnreached() const {
        std::set<std::string> requests, sent;
        for (const MessageId& entry : MessageIds()) {
            const std::string& name = entry.message->GetDescriptor()->name();
            // Entries without an id cannot be sent, so they would always be listed as missing.
            if (entry.id && name.starts_with("CS_")) requests.insert(name);
        }
        for (const MessageType request : m_Requests)
            sent.insert(request->name());
        TellMissing("forms", sight::AllForms(), m_Forms);
        TellMissing("requests", requests, sent);
    }

    // Once caches are full, what the main screen uses stays the same from one quarter of an hour to the next.
    bool MemoryGrows() const {
        constexpr ptrdiff_t kMinutes = 15, kFilling = 5;
        constexpr size_t kGrowth = 6 << 20;
        // 2 * 15 + 5 = 35 entries are needed, and an entry is a minute spent on the main screen. A
        // shorter game is never said to grow.
        if (std::ssize(m_Memory) < 2 * kMinutes + kFilling) return false;
        // The middle one of 15 sorted values, at index 7, so a few odd minutes do not decide.
        const auto median = [](auto end) {
            std::vector<size_t> minutes(end - kMinutes, end);
            std::sort(minutes.begin(), minutes.end());
            return minutes[kMinutes / 2];
        };
        // Compares the last 15 entries with the 15 before them. With 6 MiB allowed, going from 200
        // to 206 MiB passes and to 207 MiB does not.
        return median(m_Memory.end()) > median(m_Memory.end() - kMinutes) + kGrowth;
    }

private:
    static void TellMissing(const char* what, std::set<std::string> all, const std::set<std::string>& reached) {
        // What remains in all, which is a copy for this purpose, is the unreached part. With 7 of
        // 10 names reached, count is 7 and three are left, so the sum below gives the total again.
        const size_t count = std::erase_if(all, [&](const std::string& name) { return reached.contains(name); });
        std::cout << count << " of " << count + all.size() << " " << what << " were reached, but not:";
        for (const std::string& name : all)
            std::cout << " " << name;
        std::cout << std::endl;
    }

    // It leads to forms that chance seldom finds. Faulty messages may end it early, and so it is followed further.
    void FollowTour() {
        constexpr unsigned kHangs = 240;  // seconds
        // The tour runs its frames without the Frame method below, so nothing renews this alarm
        // until the tour is over. The first Frame afterwards replaces it with its own.
        alarm(kHangs);
        // The upper end of an integer Range is excluded, so this is true once in three times, or
        // once in eight with faulty messages.
        m_Tour.LeaveWhen([this] { return m_Random.Range(0, m_Wishes.garble ? 8 : 3) == 0; });
        for (const std::string& complaint : m_Tour.Play(tours::AllTours().at(m_Wishes.tour))) {
            Say("the tour says: {}", complaint);
            m_Failed |= !m_Wishes.garble;
        }
        m_Forms = m_Tour.ReachedForms();
    }

    void Act() {
        // While a field is being edited, four of five actions type into it; the rest fall through
        // to the choice below.
        if (eng::Input::TypingPlace() && m_Random.Range(0, 5)) return Type();
        // From 0 to 199, so each number is half a percent: 80% tap a control, 6% tap anywhere,
        // 7.5% drag and 1% pause. The last six numbers refuse a request, or forget the player when
        // messages are garbled.
        const int choice = m_Random.Range(0, 200);
        if (choice < 160) return TapControl();
        if (choice < 172) return Tap("", AnyPlace());
        if (choice < 187) return Drag();
        if (choice < 189) return Pause();
        if (choice < 190) return PassTime();
        if (choice < 192) return HangUp();
        if (choice < 193) return FallSilent();
        if (choice < 194 || m_Wishes.garble) return Forget();
        Refuse();
    }

    // They are tapped less often than the others, or the game would be played mostly at its door.
    static bool Leaves(const eng::Selectable& control) {
        const std::string& name = control.node->name;
        return name == "BackGameBtn" || name == "BtnUser" || name == "BtnUserCenter" || name == "btnCancel";
    }

    // Buttons that forms share, such as the header's, count anew on each of them.
    static std::string KeyOf(const eng::Node* control) {
        std::string top;
        // Only the first form that MapOpenList hands over is kept. Without an open form the key is
        // just the path.
        UIManager::Instance().MapOpenList([&](BaseForms* form) { top = top.empty() ? form->TemplateName : top; });
        return top + " " + control->Path();
    }

    // One of those that were tapped least.
    void TapControl() {
        constexpr float kChance = 3;  // how many taps ahead of another a control may be and still be chosen
        const eng::Node* chosen = nullptr;
        float least = 0;
        for (const eng::Selectable* control : sight::AllShown<eng::Selectable>()) {
            // A control that leaves the game is considered once in forty times, and one that has
            // an obstacle not at all.
            if ((Leaves(*control) && m_Random.Range(0, 40)) || !sight::Obstacle(control->node).empty()) continue;
            const int taps = m_Taps[KeyOf(control->node)];
            // An untapped control ranks below 1 and so comes before any tapped one. After that the
            // count plus up to 3 decides: with 2 taps the rank lies between 2 and 5, with 4
            // between 4 and 7, so the second may win at times. With 5 taps it would not. The
            // random part also keeps the order of the list from deciding between equals.
            const float rank =
                taps ? static_cast<float>(taps) + m_Random.Range(0.f, kChance) : m_Random.Range(0.f, 1.f);
            if (chosen && rank >= least) continue;
            chosen = control->node;
            least = rank;
        }
        if (!chosen) return Tap("", AnyPlace());
        ++m_Taps[KeyOf(chosen)];
        Tap(chosen->Path(), sight::PixelOf(chosen));
    }

    void Tap(const std::string& control, eng::Vec2 pixel) {
        // Said before the touch is fed, so that the line is out even if the tap brings the game
        // down.
        Say("tap {} {} {}", pixel.x, pixel.y, control);
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Began);
        // Mostly held for one to three frames; once in twenty times for a whole second, to reach
        // what answers to a long press.
        Run(m_Random.Range(0, 20) ? m_Random.Range(1, 4) : kFramesPerSecond);
        eng::Input::FeedTouch(0, pixel, eng::TouchPhase::Ended);
    }

    // In place of what stands in the field that is being edited.
    void Type() {
        constexpr const char* kTexts[] = {
            "星光", "小月", "32", " ", "<size=90>大", "一二三四五六七八", "110101200901010011"};
        const char* text = kTexts[m_Random.Range(0, static_cast<int>(std::size(kTexts)))];
        Say("type \"{}\"", text);
        // Selecting everything makes the text replace the old one. Each step gets its own frame,
        // so that the field handles them in this order.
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
        // With four steps the finger is at 0.25, 0.5, 0.75 and 1 of the way, a frame apart, so the
        // game sees a movement and not a jump.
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
        // Frames go on being counted during the pause. Adding the same number here keeps the pause
        // out of the game time that Play measures.
        m_PausedFrames += seconds * kFramesPerSecond;
        m_Game.App().SetPaused(true);
        Run(seconds * kFramesPerSecond);
        m_Game.App().SetPaused(false);
    }

    void Disconnect() {
        m_Server.Disconnect();
        m_Game.Settle();  // or it would depend on another thread in which frame the game learns of it
    }

    void HangUp() {
        Say("the server hangs up");
        Disconnect();
    }

    // The game logs in anew and gets all its lists again.
    void Forget() {
        Say("the server forgets who plays and hangs up");
        // Cleared before the line is cut, so that the server no longer knows the player when the
        // client comes back.
        for (server::Player* player : m_Server.RealPlayers())
            player->playing = false;
        Disconnect();
    }

    void PassTime() {
        const int hours = m_Random.Range(1, 30);
        Say("{} hours pass on the server", hours);
        // Moves only the server's clock, in seconds; the time that Play measures stays as it is.
        m_Server.Advance(static_cast<uint64_t>(hours) * 3600);
    }

    void Spoil(google::protobuf::Message& message) {
        // Messages of the login and the player list are spoilt far less often, since a game that
        // does not get past them shows little else.
        const bool isDoor = message.GetDescriptor()->name().ends_with("LOGIN") ||
                            message.GetDescriptor()->name().starts_with("SC_PLAYER_LIST") ||
                            message.GetDescriptor()->name().ends_with("_PLAYER");
        // Repeats as long as the draw succeeds: a third of ordinary messages get at least one
        // fault, a ninth at least two.
        while (m_Random.Range(0, isDoor ? 20 : 3) == 0)
            Say("in {}: {}", message.GetDescriptor()->name(), Garble(message, m_Random));
    }

    void FallSilent() {
        const int seconds = m_Random.Range(1, 20);
        Say("the server is silent for {} s", seconds);
        // Only notes the end; Frame turns the silence on and off by it. A later call replaces the
        // end of an earlier one.
        m_SilentUntil = m_Frames + seconds * kFramesPerSecond;
    }

    void Refuse() {
        constexpr ErrorCode kReasons[] = {ErrorCode::EcParamError, ErrorCode::EcFeeNotenough, ErrorCode::EcNameBeenUsed,
                                          ErrorCode::EcLoginVerifyFail, ErrorCode::EcLoginNoLogin};
        // Picks among kinds the game has already sent, as these are likely to come again. Before
        // the first request there is nothing to refuse.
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
        constexpr unsigned kHangs = 60;  // seconds for one frame; the signal ends the program
        // Renewed with each frame, so only a single frame that takes too long ends the program,
        // not a long game.
        alarm(kHangs);
        if (m_Game.App().Quits()) {
            Say("the game quits and starts again");
            m_Game.Restart();
        }
        // Set before the game's frame, so that a silence holds for everything the server does
        // within it.
        m_Server.silent = m_Frames < m_SilentUntil;
        m_Game.Frame();
        // Emptied each time, so that no message is looked at twice and the list does not grow over
        // hours of play.
        for (const auto& message : std::exchange(m_Server.received, {})) {
            const MessageType type = message->GetDescriptor();
            // A vector keeps the order in which the kinds first appeared. A set of these pointers
            // would be sorted by address, which may differ between runs, and the same seed would
            // then refuse other requests.
            if (std::find(m_Requests.begin(), m_Requests.end(), type) == m_Requests.end()) m_Requests.push_back(type);
        }
        for (const std::string& line : m_Game.TakeErrors()) {
            Say("error line: {}", line);
            // With faulty messages error lines are expected, so they are printed but do not end
            // the game.
            m_Failed |= !m_Wishes.garble;
        }
        ChooseAccount();
        if (++m_Frames % kFramesPerSecond == 0) CountSecond();
    }

    // Whenever the begin screen comes, right after the host has logged in its own.
    void ChooseAccount() {
        // Counts frames in a row on the begin screen and drops to 0 elsewhere, so the login below
        // is sent once per visit, in the second frame.
        m_AtDoorFor = UIManager::Instance().IsUIShow(UIConst::GameBeginUI) ? m_AtDoorFor + 1 : 0;
        if (m_AtDoorFor == 2)
            eng::Host::Receive("HostMessageBridge", "Message_LoginSuccess", m_Wishes.account + "|0|local|1|30");
    }

    // Memory counts on the complete main screen only: the other screens need far less.
    void CountSecond() {
        constexpr int kComplete = 3;  // seconds
        // Starts again at 0 whenever another screen takes over, so each return to the main screen
        // waits until it is complete.
        m_ShownFor = UIManager::Instance().IsUIShow(UIConst::MainUI) ? m_ShownFor + 1 : 0;
        if (m_ShownFor < kComplete) return;
        const size_t used = UsedMemory();
        // Every 60 counted seconds a new entry begins, and the one just finished is printed.
        // Seconds 0 to 59 go into the first entry, and second 60 prints it and opens the next.
        if (m_CountedSeconds++ % 60 == 0) {
            if (!m_Memory.empty()) Say("{} kB are used", m_Memory.back() >> 10);
            m_Memory.push_back(used);
        }
        // Keeping the least of each minute leaves out short peaks, such as those while something
        // is loading.
        m_Memory.back() = std::min(m_Memory.back(), used);
    }

    eng::Vec2 AnyPlace() { return {m_Random.Range(0.f, float{kWidth}), m_Random.Range(0.f, float{kHeight})}; }

    template <class... A>
    void Say(std::string_view pattern, const A&... values) const {
        // Flushes each line, so that the last action is visible even when the next frame crashes.
        std::cout << m_Frames / kFramesPerSecond << " s: " << eng::Format(pattern, values...) << std::endl;
    }

    const Wishes m_Wishes;
    eng::Random m_Random;
    // Owns the game and with it the server. The two references below point into it, so it has to
    // be declared before them.
    Tour m_Tour{kWidth, kHeight, ""};
    WholeGame& m_Game = m_Tour.Game();
    server::GameServer& m_Server = m_Game.server;
    bool m_Failed = false;
    int m_Frames = 0;
    int m_PausedFrames = 0;
    int m_AtDoorFor = 0;  // frames
    std::map<std::string, int> m_Taps;
    std::set<std::string> m_Forms;  // all that were shown
    int m_SilentUntil = 0;
    int m_ShownFor = 0;  // seconds since the main screen came
    int m_CountedSeconds = 0;
    std::vector<MessageType> m_Requests;  // all kinds that the game has sent
    std::vector<size_t> m_Memory;         // the least in each minute
};

// Fills in what is given and leaves the other defaults. Returns false for an unknown option, a
// missing value, an unknown tour or a value that does not start as a number.
bool ReadWishes(int count, char** arguments, Wishes& wishes) {
    for (int i = 1; i < count; ++i) {
        const std::string_view option = arguments[i];
        if (option == "--garble") {
            wishes.garble = true;
            continue;
        }
        if (++i == count) return false;
        const std::string_view value = arguments[i];
        // Stays null for options without a number, and the last branch uses that to turn away
        // unknown names.
        int* number = option == "--seed" ? &wishes.seed : option == "--minutes" ? &wishes.minutes : nullptr;
        if (option == "--account") {
            wishes.account = value;
        } else if (option == "--tour") {
            wishes.tour = value;
            if (!tours::AllTours().contains(wishes.tour)) return false;
        } else if (!number || std::from_chars(value.data(), value.data() + value.size(), *number).ec != std::errc()) {
            return false;
        }
    }
    return true;
}

}  // namespace

// Returns 0 after a good game, 1 after an error line or growing memory, and 2 for wrong arguments.
int main(int count, char** arguments) {
    Wishes wishes;
    if (!ReadWishes(count, arguments, wishes)) {
        std::cerr << kUsage;
        return 2;
    }
    // Printed first, so that a game that ends in a crash can be played again with the same number.
    std::cout << "seed " << wishes.seed << std::endl;
    // Player takes the error lines from the game and prints them among its own actions, so the
    // console would show them twice.
    eng::LogToConsole(false);
    Player player(wishes);
    if (!player.Play()) {
        std::cout << "seed " << wishes.seed << " leads to an error line" << std::endl;
        return 1;
    }
    if (player.MemoryGrows()) {
        std::cout << "seed " << wishes.seed << " makes memory grow" << std::endl;
        return 1;
    }
    player.TellUnreached();
    return 0;
}
