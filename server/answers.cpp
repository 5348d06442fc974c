#include "server/answers.h"

#include "engine/base/log.h"

namespace server {
namespace {

auto& Functions() {
    static std::map<MessageType, std::function<void(Player&, const google::protobuf::Message&)>> functions;
    return functions;
}

auto& Greetings() {
    static std::multimap<int, void (*)(Player&)> greetings;
    return greetings;
}

}  // namespace

void Answers::Add(MessageType type, Function answer) {
    if (!Functions().emplace(type, std::move(answer)).second) eng::LogError("{} has two answers", NameOf(type));
}

void Answers::Answer(Player& player, const google::protobuf::Message& request) {
    const auto answer = Functions().find(request.GetDescriptor());
    if (answer != Functions().end()) return answer->second(player, request);
    const auto reply = ReplyTo(request);
    if (reply && player.Load(*reply)) return player.Send(*reply);
    eng::LogWarning("nobody answers {}", NameOf(request.GetDescriptor()));
    throw Refusal{ErrorCode::EcNoOpenTime};
}

std::unique_ptr<google::protobuf::Message> ReplyTo(const google::protobuf::Message& request) {
    const std::string name = "Velmark.SC_" + request.GetDescriptor()->name().substr(3);
    const MessageType type = google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(name);
    if (!type) return nullptr;
    return std::unique_ptr<google::protobuf::Message>(
        google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
}

Greeting::Greeting(int place, void (*send)(Player&)) {
    Greetings().emplace(place, send);
}

void Greeting::SendAll(Player& player) {
    for (const auto& [place, send] : Greetings())
        send(player);
}

}  // namespace server
