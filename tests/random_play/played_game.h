// The whole game while it is played at random. Each thing that the player or the server does is a line, so that what
// led to an error or a crash stands above it.
#pragma once

#include <functional>
#include <iostream>
#include <set>
#include <string>
#include <vector>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "tours/tour.h"
#include "tours/whole_game.h"

struct Wishes {
    int seed = 1;
    int minutes = 1;
    std::string account = "32";
    std::string tour;
    bool garble = false;
};

class PlayedGame {
public:
    static constexpr int kWidth = 1280;
    static constexpr int kHeight = 720;
    static constexpr int kFramesPerSecond = WholeGame::kFramesPerSecond;

    explicit PlayedGame(const Wishes& wishes);

    const Wishes wishes;
    eng::Random random;  // for the player and what befalls her; the game has its own
    Tour tour{kWidth, kHeight, ""};
    WholeGame& game = tour.Game();
    server::GameServer& server = game.server;

    // Plays the wished tour up to a stop by chance. It leads to forms that chance seldom finds.
    void FollowTour();

    void Run(int frames);
    void Pause(int seconds);                                  // the application lies in the background
    void SilenceServer(int seconds);                          // 0 lets it speak again
    double Seconds() const;                                   // played, without pauses
    bool Chance(int of) { return random.Range(0, of) == 0; }  // one in so many

    template <class... A>
    void Say(std::string_view pattern, const A&... values) const {
        std::cout << m_Frames / kFramesPerSecond << " s: " << eng::Format(pattern, values...) << std::endl;
    }
    void Fail(const std::string& why);  // the game ends
    bool HasFailed() const { return m_Failed; }

    const std::vector<MessageType>& Requests() const { return m_Requests; }  // all kinds that the game has sent
    void TellUnreached() const;
    bool MemoryGrows() const;

private:
    void Spoil(google::protobuf::Message& message);
    void Frame();
    void ChooseAccount();
    void CountSecond();

    bool m_Failed = false;
    int m_Frames = 0;
    int m_PausedFrames = 0;
    int m_SilentUntil = 0;
    int m_AtDoorFor = 0;  // frames
    int m_ShownFor = 0;   // seconds since the main screen came
    int m_CountedSeconds = 0;
    std::set<std::string> m_Forms;  // all that were shown
    std::vector<MessageType> m_Requests;
    std::vector<size_t> m_Memory;  // the least in each minute
};
