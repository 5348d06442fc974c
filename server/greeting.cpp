#include "server/greeting.h"

#include <google/protobuf/text_format.h>

#include <sstream>

#include "engine/base/error.h"
#include "engine/base/format.h"
#include "server/answers.h"

namespace server {
namespace {

auto& Greetings() {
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
    std::istringstream lines(player.Read("pushes").value_or(""));
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line.starts_with('#')) continue;
        const size_t space = std::min(line.find(' '), line.size());
        const auto message = NewMessage(line.substr(0, space));
        if (!message || !google::protobuf::TextFormat::ParseFromString(line.substr(space), message.get()))
            throw eng::Error(eng::Format("\"{}\" is no message", line));
        player.Send(*message);
    }
}

}  // namespace server
