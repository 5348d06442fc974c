// A player, of an account or made up: what every feature keeps of it, and the way to its client.
#pragma once

#include <cstdint>
#include <string>

#include "proto/enums.h"
#include "proto/proto_dic.h"

namespace server {

class Connection;
class GameServer;

// Ends an answer. All that it has changed and sent is taken back; the client gets the reply with this result and hears
// the reason.
struct Refusal {
    ErrorCode code;
};

class Player {
public:
    Player(GameServer& server, std::string account);
    Player(GameServer& server, uint64_t madeUpId);
    Player(const Player&) = delete;

    GameServer& server;
    const std::string account;  // empty for those who are made up
    bool playing = false;       // selected, and not logged out since

    uint64_t Id();  // 0 until the account has a role
    bool IsMadeUp() const { return m_MadeUpId != 0; }
    bool IsConnected() const { return m_Connection != nullptr; }

    void Send(const google::protobuf::Message& message);  // nowhere while the client isn't connected

    // What a feature keeps: a message of the protocol or of the feature's own .proto. It is saved when it has changed,
    // so get it anew in each request. It begins with the sample file of its name (samples.h), or, for those who are
    // made up, with what the feature makes up (population.h); else empty.
    template <class State>
    State& Get() {
        return static_cast<State&>(Get(State::descriptor()));
    }

    // At that time of the server's clock, the next second at the earliest, the message is answered (answers.h) as if
    // this player had sent it. It may be a request, or a message of the feature's own. A refusal is passed over.
    void At(uint64_t time, const google::protobuf::Message& message);

private:
    friend class Connection;

    google::protobuf::Message& Get(MessageType type);

    const uint64_t m_MadeUpId = 0;
    const std::string m_Owner;  // of its states
    Connection* m_Connection = nullptr;
};

inline constexpr std::string_view kAccountOwner = "account ";  // and its name

}  // namespace server
