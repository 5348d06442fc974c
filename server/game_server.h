// The stand-in game server: speaks the protocol over real sockets on this machine and keeps the world and its players.
// It works only inside Step, on the caller's thread, so tests may look at everything between two steps.
//
//     server::GameServer server;
//     server.Refuse<CS_RENAME>(ErrorCode::EcNameBeenUsed);
//     while (!server.Take(CS_RENAME::descriptor())) server.Step();
#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "net/socket_handle.h"
#include "proto/proto_dic.h"
#include "server/player.h"
#include "server/samples.h"

namespace server {

class Connection;
class States;

struct ServerOptions {
    uint16_t port = 0;               // any free one
    std::filesystem::path samples;   // those of the build
    std::filesystem::path file;      // in which all is saved; without one it lasts as long as the server
    uint64_t start = 1'767'225'600;  // the time at which a new world begins: a Thursday, 8:00 in China
};

// Other ways to keep the protocol, such as other servers and slow lines have. For tests.
struct Manners {
    double delay = 0;         // of all that the server says, in seconds
    bool pushesLast = false;  // what a request causes comes behind its reply, not before it
    double pushDelay = 0;     // after the reply; the next answer doesn't pass it
    bool greetsLate = false;  // what greets a player comes behind the reply, too
};

// What a line that falls silent swallows: a request before the server hears it, or all that it causes.
enum class Loss { None, Request, Answer };

class GameServer {
public:
    explicit GameServer(const ServerOptions& options = {});
    ~GameServer();

    uint16_t Port() const { return m_Port; }

    // Runs what has come due and answers what has arrived. Waits for something to arrive, at most that long.
    void Step(int milliseconds = 0);

    // The clock (clock.h), in seconds since 1970. Whoever runs the server lets it run, by counting or by FollowWall.
    uint64_t now = 0;
    void FollowWall(uint64_t time);  // as far ahead of it as the clock was moved, and never back
    // Tells the clients, and runs in order all that falls due on the way. Within a request, that follows the request.
    void Advance(uint64_t seconds);
    void AdvanceTo(int hour, int minute = 0);  // the next time that China's clocks show this

    // What a feature keeps of the world; as Player::Get. It begins with its sample file, and what is made up for it.
    template <class State>
    State& Get() {
        return static_cast<State&>(Get(State::descriptor()));
    }
    const Samples samples;

    Player& PlayerOf(const std::string& account);  // made on first use
    Player* FindPlayer(uint64_t playerId);         // of an account or made up; none when nobody has it
    Player* FindPlayer(const std::string& name);
    std::vector<Player*> RealPlayers();       // the accounts that have a role, whether they are here or not
    std::vector<Player*> MadeUpPlayers();     // by id
    std::vector<Player*> Players();           // both
    void CheckName(const std::string& name);  // refused when it is blank or a player has it
    uint64_t NewId();                         // for players and things

    void Push(const google::protobuf::Message& message);  // to everyone who is connected
    void Disconnect();                                    // everyone
    bool HasConnections() const { return !m_Connections.empty(); }

    // For tests. Whoever runs the server takes away what has arrived.
    std::vector<std::shared_ptr<google::protobuf::Message>> received;
    std::shared_ptr<google::protobuf::Message> Take(MessageType type);  // the newest of them; none when there is none
    void Admit(const std::string& account);  // who has just connected plays this account, without having to log in
    template <class Request>
    void Refuse(ErrorCode code) {  // the next one of them
        Refuse(Request::descriptor(), code);
    }
    void Refuse(MessageType request, ErrorCode code) { m_Refusals[request] = code; }
    void PushBytes(const std::string& bytes);
    bool silent = false;          // reads on, and speaks only once this is over
    Loss losesNext = Loss::None;  // of what is asked next, heartbeats aside; nothing passes that connection afterwards
    size_t pieceSize = 65535;     // of what goes out in one step
    Manners manners;
    double time = 0;                                         // in seconds; delays go by it
    std::function<void(google::protobuf::Message&)> garble;  // changes a copy of each message before it goes out

    // Does all of the work, or takes back all that it has changed and sent and tells why. Each request and each thing
    // that is due runs in this way; it doesn't nest.
    std::optional<ErrorCode> Whole(const std::function<void()>& work);

private:
    friend class Connection;
    friend class Player;

    void Accept();
    google::protobuf::Message& Get(MessageType type);
    void Save();

    void CatchUp();  // with the clock; then all is saved
    uint64_t NextDue(uint64_t after);
    void RunDue(uint64_t after);

    std::unique_ptr<States> m_States;
    SocketHandle m_Listener;
    uint16_t m_Port = 0;
    bool m_InWhole = false;
    std::map<std::string, Player> m_Accounts;
    std::map<uint64_t, Player> m_MadeUp;
    std::vector<std::unique_ptr<Connection>> m_Connections;  // end before the players, whom they know
    std::map<MessageType, ErrorCode> m_Refusals;
};

}  // namespace server
