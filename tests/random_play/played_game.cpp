/*
 * Drives the whole game frame by frame and keeps account of what happens in it. Run and Pause go
 * through Frame, which passes silence on to the server, gathers requests, error lines and shown
 * forms, and once a second looks at memory. Time is counted in frames, so only the alarm depends
 * on how fast the machine is. What was gathered is judged at the end by MemoryGrows and
 * TellUnreached.
 */
#include "tests/random_play/played_game.h"

#include <malloc.h>
#include <unistd.h>

#include <algorithm>

#include "engine/host/host.h"
#include "game/account/host_message_bridge.h"
#include "proto/game_message.pb.h"
#include "proto/message_ids.h"
#include "tests/random_play/garble.h"
#include "tours/sight.h"
#include "ui/framework/ui_const.h"
#include "ui/framework/ui_manager.h"

#ifdef __SANITIZE_ADDRESS__
extern "C" size_t __sanitizer_get_current_allocated_bytes();  // its header comes with other compilers only
#endif

// Counts what is allocated at the moment, large blocks that malloc maps separately included. The
// address sanitizer brings its own allocator, which mallinfo2 knows nothing of, so its runtime is
// asked instead.
static size_t UsedMemory() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    const auto memory = mallinfo2();
    return memory.uordblks + memory.hblkhd;
#endif
}

PlayedGame::PlayedGame(const Wishes& wishes) : wishes(wishes), random(static_cast<uint64_t>(wishes.seed)) {
    if (wishes.tour.empty()) tour.BeginAtIntro();  // else the tour prepares its player and begins itself
    if (wishes.garble) server.garble = [this](google::protobuf::Message& message) { Spoil(message); };
}

// Faulty messages may end the tour early, and so it is followed further.
void PlayedGame::FollowTour() {
    constexpr unsigned kHangs = 240;  // seconds
    alarm(kHangs);
    tour.LeaveWhen([this] { return Chance(wishes.garble ? 8 : 3); });
    for (const std::string& complaint : tour.Play(tours::AllTours().at(wishes.tour))) {
        Say("the tour says: {}", complaint);
        m_Failed |= !wishes.garble;
    }
    // Replaces what was gathered before, so the tour has to come before the first Frame.
    m_Forms = tour.ReachedForms();
}

void PlayedGame::Run(int frames) {
    for (; frames > 0; --frames)
        Frame();
}

void PlayedGame::Pause(int seconds) {
    // The whole pause is taken off in advance: at 100 s a pause of 20 s makes Seconds fall to 80
    // and climb back to 100. Silence of the server runs on meanwhile, as it ends at a frame
    // number.
    m_PausedFrames += seconds * kFramesPerSecond;
    game.App().SetPaused(true);
    Run(seconds * kFramesPerSecond);
    game.App().SetPaused(false);
}

void PlayedGame::SilenceServer(int seconds) {
    m_SilentUntil = m_Frames + seconds * kFramesPerSecond;
}

double PlayedGame::Seconds() const {
    return static_cast<double>(m_Frames - m_PausedFrames) / kFramesPerSecond;
}

void PlayedGame::Fail(const std::string& why) {
    Say("{}", why);
    m_Failed = true;
}

void PlayedGame::Frame() {
    constexpr unsigned kHangs = 60;  // seconds for one frame; the signal ends the program
    // Each call replaces the alarm before it, also the longer one of the tour, so a long game
    // isn't ended as long as its frames keep coming.
    alarm(kHangs);
    if (game.App().Quits()) {
        Say("the game quits and starts again");
        game.Restart();
    }
    server.silent = m_Frames < m_SilentUntil;
    game.Frame();
    // The exchange empties the server's list, so each message is looked at once. Kinds stay in the
    // order of their first sending, so a random index into them finds the same kind when a seed is
    // played again.
    for (const auto& message : std::exchange(server.received, {})) {
        const MessageType type = message->GetDescriptor();
        if (std::ranges::find(m_Requests, type) == m_Requests.end()) m_Requests.push_back(type);
    }
    for (const std::string& line : game.TakeErrors()) {
        Say("error line: {}", line);
        m_Failed |= !wishes.garble;
    }
    ChooseAccount();
    constexpr int kGlance = kFramesPerSecond / 3;
    if (++m_Frames % kGlance == 0) m_Forms.merge(sight::ShownForms());
    if (m_Frames % kFramesPerSecond == 0) CountSecond();
}

// Whenever the begin screen comes, right after the host has logged in its own. The account button leads elsewhere only
// for a while.
void PlayedGame::ChooseAccount() {
    constexpr int kStranger = 20 * kFramesPerSecond;
    m_AtDoorFor = UIManager::Instance().IsUIShow(UIConst::GameBeginUI) ? m_AtDoorFor + 1 : 0;
    // True in the second frame of the screen and then every 20 seconds while it stays.
    if (m_AtDoorFor % kStranger == 2 && HostMessageBridge::orvoplat_uid != wishes.account)
        eng::Host::Receive("HostMessageBridge", "Message_LoginSuccess", wishes.account + "|0|local|1|30");
}

// Memory counts on the complete main screen only: the other screens need far less.
void PlayedGame::CountSecond() {
    constexpr int kComplete = 3;  // seconds
    m_ShownFor = UIManager::Instance().IsUIShow(UIConst::MainUI) ? m_ShownFor + 1 : 0;
    if (m_ShownFor < kComplete) return;
    const size_t used = UsedMemory();
    // A minute is 60 counted seconds on the main screen, however many visits they take. The first
    // one counted adds an entry, so back() below has something to refer to. Keeping the least of
    // each minute leaves out passing peaks.
    if (m_CountedSeconds++ % 60 == 0) {
        if (!m_Memory.empty()) Say("{} kB are used", m_Memory.back() >> 10);
        m_Memory.push_back(used);
    }
    m_Memory.back() = std::min(m_Memory.back(), used);
}

// Once caches are full, what the main screen uses stays the same from one quarter of an hour to the next.
bool PlayedGame::MemoryGrows() const {
    constexpr ptrdiff_t kMinutes = 15, kFilling = 5;
    constexpr size_t kGrowth = 6 << 20;
    // Needs 35 minutes: with just these, the median of entries 20 to 34 is compared with that of 5
    // to 19, and the first five are left out. A shorter game never counts as growing.
    if (std::ssize(m_Memory) < 2 * kMinutes + kFilling) return false;
    const auto median = [](auto end) {
        std::vector<size_t> minutes(end - kMinutes, end);
        std::sort(minutes.begin(), minutes.end());
        return minutes[kMinutes / 2];
    };
    return median(m_Memory.end()) > median(m_Memory.end() - kMinutes) + kGrowth;
}

void PlayedGame::Spoil(google::protobuf::Message& message) {
    const std::string& name = message.GetDescriptor()->name();
    const bool isDoor = name.ends_with("LOGIN") || name.starts_with("SC_PLAYER_LIST") || name.ends_with("_PLAYER");
    // One message may be spoiled several times: at least once in one of three cases, twice or more
    // in one of nine. Those at the door mostly pass unchanged.
    while (Chance(isDoor ? 20 : 3))
        Say("in {}: {}", name, Garble(message, random));
}

static void TellMissing(const char* what, std::set<std::string> all, const std::set<std::string>& reached) {
    // What is left in the copy is what was missed, so the total is the sum of both: 40 erased and
    // 10 left give 40 of 50.
    const size_t count = std::erase_if(all, [&](const std::string& name) { return reached.contains(name); });
    std::cout << count << " of " << count + all.size() << " " << what << " were reached, but not:";
    for (const std::string& name : all)
        std::cout << " " << name;
    std::cout << std::endl;
}

void PlayedGame::TellUnreached() const {
    std::set<std::string> requests, sent;
    for (const MessageId& entry : MessageIds()) {
        const std::string& name = entry.message->GetDescriptor()->name();
        if (entry.id && name.starts_with("CS_")) requests.insert(name);
    }
    for (const MessageType request : m_Requests)
        sent.insert(request->name());
    TellMissing("forms", sight::AllForms(), m_Forms);
    TellMissing("requests", requests, sent);
}
