// The player of an account: what every feature keeps of it, and the way to its client.
#pragma once

#include <any>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <type_traits>
#include <typeindex>

#include "proto/enums.h"

namespace google::protobuf {
class Message;
}

namespace server {

class Connection;
class GameServer;

// Ends an answer: the client gets the reply with this result and hears the reason.
struct Refusal {
    ErrorCode code;
};

class Player {
public:
    Player(GameServer& server, std::string account);

    GameServer& server;
    const std::string account;
    bool playing = false;  // selected, and not logged out since

    uint64_t Id();  // 0 until the account has a role

    void Send(const google::protobuf::Message& message);  // nowhere while the client isn't connected

    // What a feature keeps, made on first use. A message begins with what the text file of its name says: the account's
    // own (data/32/NTF_PROP_LIST.txt) or that of all accounts (data/NTF_PROP_LIST.txt).
    template <class State>
    State& Get() {
        std::any& kept = m_States[typeid(State)];
        if (kept.has_value()) return std::any_cast<State&>(kept);
        if constexpr (std::is_constructible_v<State, Player&>) {
            return kept.emplace<State>(*this);
        } else {
            State& state = kept.emplace<State>();
            if constexpr (std::is_base_of_v<google::protobuf::Message, State>) Load(state);
            return state;
        }
    }
    bool Load(google::protobuf::Message& message) const;  // false when there is no such file
    std::optional<std::string> Read(const std::string& name) const;

private:
    friend class Connection;

    Connection* m_Connection = nullptr;
    std::map<std::type_index, std::any> m_States;
};

}  // namespace server
