// The stand-in game server: speaks the protocol over real sockets on this machine and keeps the player of each account
// in memory. It works only inside Step, on the caller's thread, so tests may look at everything between two steps.
//
//     server::GameServer server;
//     server.Refuse<CS_RENAME>(ErrorCode::EcNameBeenUsed);
//     while (!server.Take(CS_RENAME::descriptor())) server.Step();
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "net/socket_handle.h"
#include "proto/proto_dic.h"
#include "server/player.h"

namespace server {

class Connection;

class GameServer {
public:
    explicit GameServer(uint16_t port = 0);  // any free one
    ~GameServer();

    uint16_t Port() const { return m_Port; }

    // Answers what has arrived since the last step. Waits for something to arrive, at most that long.
    void Step(int milliseconds = 0);

    // Whoever runs the server moves the time, in seconds since 1970, and takes away what has arrived.
    uint64_t now = 1'767'225'600;
    std::vector<std::shared_ptr<google::protobuf::Message>> received;
    std::shared_ptr<google::protobuf::Message> Take(MessageType type);  // the newest of them; none when there is none

    void Push(const google::protobuf::Message& message);  // to everyone who is connected
    void Disconnect();                                    // everyone
    bool HasConnections() const { return !m_Connections.empty(); }

    // For the answers of the features.
    Player& PlayerOf(const std::string& account);  // made on first use
    Player* FindPlayer(uint64_t playerId);         // none when no account has it
    Player* FindPlayer(const std::string& name);
    void CheckName(const std::string& name);  // refused when a player has it
    uint64_t NewId() { return ++m_LastId; }   // for players and things

    // For tests.
    void Admit(const std::string& account);  // who has just connected plays this account, without having to log in
    template <class Request>
    void Refuse(ErrorCode code) {  // the next one of them
        Refuse(Request::descriptor(), code);
    }
    void Refuse(MessageType request, ErrorCode code) { m_Refusals[request] = code; }
    void PushBytes(const std::string& bytes);
    bool silent = false;       // reads on, but neither answers nor pushes
    size_t pieceSize = 65535;  // of what goes out in one step

private:
    friend class Connection;

    void Accept();

    SocketHandle m_Listener;
    uint16_t m_Port = 0;
    uint64_t m_LastId = 1'000'000;                             // above all ids in data files
    std::map<std::string, std::unique_ptr<Player>> m_Players;  // by account
    std::vector<std::unique_ptr<Connection>> m_Connections;    // end before the players, whom they know
    std::map<MessageType, ErrorCode> m_Refusals;
};

}  // namespace server
