// A tour taps its way through a feature as a player would, against the real server, and stops wherever there is
// something to see. It is a test, and it makes the feature's pictures; see docs/tours.md.
//
//     TOUR(Renaming) {
//         tour.Begin().Tap("PlayerRoleHead").Stop("PlayerSettingPop");
//         tour.Tap("ChangeNameBtn").Type("nameInput", "星光").Tap(Saying("确定"));
//         tour.Expect("txtName", "星光");
//     }
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/base/math.h"
#include "engine/base/ref.h"
#include "server/game_server.h"
#include "tours/server_way.h"
#include "tours/target.h"

class WholeGame;

namespace tours {

// Every step waits by itself for what it needs, in game time, and ends the tour when that doesn't come.
class Tour {
public:
    static constexpr double kPatience = 20;  // seconds

    Tour(int width, int height, std::string pictureFolder);  // no pictures without a folder
    ~Tour();

    // One of these comes first; only the server may be prepared before.
    Tour& Begin(const std::string& account = "32");  // on the main screen, with nothing before it and no tutorial
    Tour& BeginNew();                                // the same as a player who has just made a role
    Tour& BeginNewWithTutorial();                    // that player, wherever the game takes her first
    Tour& BeginAtLogin();                            // on the begin screen; the host has logged in a new account
    Tour& BeginAtIntro();                            // as after the installation

    // Fingers wait until they can reach the target, scroll to it if need be, and let the screen come to rest.
    Tour& Tap(const Target& target, eng::Vec2 fromMiddle = {});  // in units, y upwards
    Tour& TapAt(eng::Vec2 partOfScreen);                         // from {0, 0} at the lower left to {1, 1}
    Tour& Hold(const Target& target, double seconds = 1);        // the finger stays down
    Tour& Release();
    Tour& Drag(const Target& from, const Target& to);
    Tour& DragBy(const Target& from, eng::Vec2 way);           // in units
    Tour& Type(const Target& input, const std::string& text);  // in place of what stood there
    Tour& Back();                                              // "CloseBtn", "BackBtn", or a tap beside the top form
    Tour& BackTo(const std::string& form);                     // closes whatever lies before it, or comes meanwhile
    Tour& Touch(const Target& target);                         // a tap after which no time passes, for quick games

    Tour& Wait(double seconds);
    Tour& Expect(const Target& target);                           // a form, a widget, Saying("…")
    Tour& Expect(const Target& target, const std::string& text);  // a text on or below it contains this
    Tour& ExpectNo(const Target& target);
    Tour& Await(const Target& target, double seconds);  // Expect for what takes long
    Tour& Await(const std::string& what, const std::function<bool()>& condition, double seconds = kPatience);

    // As it is now.
    bool Shows(const Target& target) const;
    bool CanTap(const Target& target) const;
    std::string TextOf(const Target& target);  // the first one on or below it, without tags
    int Rows(const Target& list);
    eng::Node* Find(const Target& target);
    std::string FrontForm() const;    // of those that the game has opened by name; empty without one
    std::string Whereabouts() const;  // the last steps and all that is shown, for a complaint

    // Checks all that is shown and saves NAME.png. Stop first waits until toasts and the busy sign have gone.
    Tour& Stop(const std::string& name);
    Tour& StopNow(const std::string& name);

    // First of all in a tour that other servers or bad lines rightly stop, with the reason.
    Tour& NotOn(std::initializer_list<std::string_view> ways, const std::string& reason);

    Tour& ExpectError(const std::string& text);  // one error line that contains it must come
    Tour& Allow(const std::string& text);        // complaints of stops that contain it are about something intended
    void Complain(const std::string& text);      // fails the tour, which goes on

    // The server. What a tour changes here, or sends to the player, arrives before the next step.
    server::GameServer& Server();
    server::Player& Me();                        // of the account that plays; 32 before the beginning
    Tour& Command(const std::string& text);      // "setlevel 40", over the wire
    Tour& AwaitAnswers();                        // on slow and lost lines, before what needs them
    Tour& PassTime(uint64_t seconds);            // on the server's clock, at once
    Tour& PassTimeTo(int hour, int minute = 0);  // the next time that it is so late in China

    Tour& Open(const std::string& form);  // for one that nothing opens

    // For the program: plays it, and answers what went wrong.
    std::vector<std::string> Play(void (*steps)(Tour&));
    void Rewind();                                           // for another tour in the same client
    void TimeFrames(const std::string& tour, bool roughly);  // prints the longest one before each stop
    void Take(const ServerWay& way);
    void WriteSightTo(const std::string& file) { m_SightFile = file; }  // all that is shown at the stops, as text
    const std::set<std::string>& ReachedForms() const { return m_Reached; }

    // For random play, which goes on where the tour is left. The question is asked at each stop.
    void LeaveWhen(std::function<bool()> leaves) { m_Leaves = std::move(leaves); }
    WholeGame& Game() { return *m_Game; }

private:
    void LogIn(const std::string& account);
    void MakeRole();
    Tour& ShowTime();
    void Step(const std::string& what);
    void Frame();
    bool Run(double seconds, const std::function<bool()>& until);
    void Rest();
    eng::Node* Reach(const Target& target);
    void Press(eng::Vec2 pixel);
    void Lift();
    void Slide(eng::Vec2 from, eng::Vec2 to);
    void ReadErrors();
    void TellLongestFrame(const std::string& before);
    void Save(const std::string& name) const;
    void Leave() const;
    void EndLine();
    void RiskLine();
    void AwaitReturn();
    void Hear();
    void GoHomeWhenForgotten();
    bool PressAgain(const eng::Ref<eng::Node>& node);
    void ExpectNoRepeat(size_t received, const std::function<void()>& again);
    void TapAgain(const eng::Ref<eng::Node>& tapped, size_t received);
    eng::Ref<eng::Node> AskerOf(const eng::Node* answer) const;  // none unless it says yes
    void NoteAsker(const eng::Ref<eng::Node>& tapped);
    void ConfirmAgain(const eng::Ref<eng::Node>& asker, size_t received);
    void WriteSight(const std::string& stop) const;

    std::unique_ptr<WholeGame> m_Game;
    std::string m_PictureFolder;
    std::string m_SightFile;
    ServerWay m_Way;
    int m_Taps = 0;
    eng::Ref<eng::Node> m_Asker;  // whose tap led to the question that is shown
    bool m_IsAway = false;        // the line was ended, and the client isn't back
    bool m_IsAtHome = false;      // the server has begun anew with her, and the tour ends
    std::string m_TimedAs;        // empty unless frames are timed
    std::function<bool()> m_Leaves;
    std::string m_Account = "32";
    bool m_Started = false;
    eng::Vec2 m_Finger;
    std::vector<std::string> m_Steps;
    std::vector<std::string> m_ExpectedErrors;
    std::vector<std::string> m_Allowed;
    std::vector<std::string> m_Complaints;
    std::set<std::string> m_Told;  // each complaint is made once
    std::set<std::string> m_Reached;
};

std::map<std::string, void (*)(Tour&)>& AllTours();
std::set<std::string>& Unopened();

// What TOUR and NOTHING_OPENS add themselves to.
struct Register {
    Register(const std::string& file, const std::string& name, void (*steps)(Tour&));
    Register(std::initializer_list<const char*> forms);
};

}  // namespace tours

using tours::RowOf;
using tours::RowWith;
using tours::Saying;
using tours::Tour;

// Its full name begins with its folder: "guild.Hall".
#define TOUR(name)                                                            \
    static void name##Tour(Tour& tour);                                       \
    static const tours::Register s_##name##Tour(__FILE__, #name, name##Tour); \
    static void name##Tour(Tour& tour)

// Forms that no tour has to reach, because nothing in the game opens them.
#define NOTHING_OPENS(...) static const tours::Register TOUR_JOIN(s_Unopened, __COUNTER__){__VA_ARGS__};
#define TOUR_JOIN(a, b) TOUR_JOIN_NOW(a, b)
#define TOUR_JOIN_NOW(a, b) a##b
