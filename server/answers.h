// Who answers which request. Each feature does it in a file of its own, which nothing else has to name:
//
//     static void Rename(Player& player, const CS_RENAME& request) {
//         if (request.name().empty()) throw Refusal{ErrorCode::EcParamError};
//         …
//         player.Send(reply);
//     }
//     static const Answers s_ProfileAnswers{&Rename, &ChangeHead};
//
// A request without an answer gets what the sample file of its reply says. Without that it is an error.
#pragma once

#include <functional>

#include "proto/proto_dic.h"
#include "server/player.h"

namespace server {

class Answers {
public:
    template <class... Request>
    explicit Answers(void (*... answers)(Player&, const Request&)) {
        (Add(Request::descriptor(),
             [answers](Player& player, const google::protobuf::Message& request) {
                 answers(player, static_cast<const Request&>(request));
             }),
         ...);
    }

    static void Answer(Player& player, const google::protobuf::Message& request);

private:
    using Function = std::function<void(Player&, const google::protobuf::Message&)>;
    static void Add(MessageType type, Function answer);
};

// What looks whether a player who plays has come further, after each of its requests and whenever something was due:
//
//     static const AfterChanges s_TaskWatch(&RefreshTask);
class AfterChanges {
public:
    explicit AfterChanges(void (*look)(Player&));
    static void Run(Player& player);
};

// An empty message of that type ("Velmark.SC_RENAME"), and the SC_RENAME of a CS_RENAME; none when there is no such
// type.
std::unique_ptr<google::protobuf::Message> NewMessage(const std::string& type);
std::unique_ptr<google::protobuf::Message> ReplyTo(const google::protobuf::Message& request);

}  // namespace server
