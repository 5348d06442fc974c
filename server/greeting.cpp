/*
 * Runs the registered senders in order of their place, and sends messages that are written as
 * protobuf text.
 */
#include "server/greeting.h"

#include <google/protobuf/text_format.h>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "server/account/people.h"
#include "server/answers.h"
#include "server/game_server.h"

namespace server {
namespace {

auto& Greetings() {
    // Created on first use, so Greeting objects that are statics of other files can register in
    // whatever order they are initialised. Equal places keep their order of registration.
    static std::multimap<int, void (*)(Player&)> greetings;
    return greetings;
}

}  // namespace

Greeting::Greeting(int place, void (*send)(Player&)) {
    Greetings().emplace(place, send);
}

void Greeting::SendAll(Player& player) {
    for (const auto& [place, send] : Greetings())
        send(player);
}

void Greeting::SendNews(Player& player) {
    for (const std::string& line : player.server.samples.Lines("pushes", player.account)) {
        // "Foo a: 1" gives the type Velmark.Foo and the body " a: 1". Without a blank, the body is
        // empty.
        const size_t space = std::min(line.find(' '), line.size());
        const auto message = NewMessage("Velmark." + line.substr(0, space));
        if (!message || !google::protobuf::TextFormat::ParseFromString(line.substr(space), message.get()))
            throw eng::Error(eng::Format("\"{}\" is no message", line));
        auto* chat = dynamic_cast<Velmark::NTF_CHAT_MSG_GET*>(message.get());
        if (chat && chat->has_sender_info())
            *chat->mutable_sender_info() = ChatEntityOf(OtherPlayer(player, chat->sender_info().player_id()));
        player.Send(*message);
    }
}

}  // namespace server
