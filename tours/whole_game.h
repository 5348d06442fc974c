// The game as players start it and its server in one process, on a free port and a clock that is stepped by hand. Tours
// and random play stand on it. Nothing is drawn, and the same steps give the same game.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/loop/app.h"
#include "engine/test/test_files.h"
#include "server/game_server.h"

class WholeGame {
public:
    static constexpr int kFramesPerSecond = 30;

    WholeGame(int width, int height);
    ~WholeGame();

    void Restart();  // the application, with what it has stored
    void Rewind();   // the application goes on, signed out and with nothing stored; the server is a new one
    eng::App& App() { return *m_App; }

    // A thirtieth of a second. What the game asked of the server meanwhile is answered before the call returns.
    void Frame();
    int Frames() const { return m_Frames; }

    // Until all that either side has sent was handled. No time passes.
    void Settle();

    // From now on each frame is drawn and timed, without the server's part. The first picture counts as the start.
    // Roughly is quicker: a frame in which hardly anything has to be made isn't put on the screen.
    void TimeFrames(bool roughly);
    double TakeLongestFrame();  // in milliseconds, since the last call

    std::vector<std::string> TakeErrors();  // the error lines since the last call

private:
    class ErrorLines;

    std::unique_ptr<eng::App> MakeApp() const;
    void SetWall();
    void RunFrame(double seconds);
    void Draw();
    void Echo();
    void LeadToServer() const;

    const int m_Width;
    const int m_Height;
    eng::TestFiles m_Store;
    std::shared_ptr<ErrorLines> m_Errors;
    std::unique_ptr<eng::App> m_App;
    int m_Frames = 0;
    bool m_IsTimed = false, m_IsRough = false;
    double m_Busy = 0, m_Longest = 0;  // milliseconds: since the last picture, and between two
    size_t m_Answered = 0;             // of the messages that the game has sent

public:
    server::GameServer server;  // comes after the application, whose tables it reads
};
