/*
 * Leads a request to its handler by message type, and runs the watchers for players who are
 * playing. Both tables are filled by static objects elsewhere, through Answers::Add and the
 * AfterChanges constructor, and only read afterwards.
 */
#include "server/answers.h"

#include "engine/base/log.h"
#include "server/game_server.h"

namespace server {
namespace {

auto& Functions() {
    // Created on first use, because static objects of other files register here and the order in
    // which files are initialised isn't fixed.
    static std::map<MessageType, std::function<void(Player&, const google::protobuf::Message&)>> functions;
    return functions;
}

auto& Watchers() {
    static std::vector<void (*)(Player&)> watchers;
    return watchers;
}

}  // namespace

void Answers::Add(MessageType type, Function answer) {
    // emplace keeps the first answer; a second one is only logged.
    if (!Functions().emplace(type, std::move(answer)).second) eng::LogError("{} has two answers", NameOf(type));
}

void Answers::Answer(Player& player, const google::protobuf::Message& request) {
    const auto answer = Functions().find(request.GetDescriptor());
    if (answer != Functions().end()) return answer->second(player, request);
    const auto reply = ReplyTo(request);
    if (!reply || !player.server.samples.Load(*reply, player.account))
        eng::LogError("nobody answers {}", NameOf(request.GetDescriptor()));
    // Sent even when no sample was loaded, after the error is logged. Only a request without a
    // reply type gets nothing.
    if (reply) player.Send(*reply);
}

AfterChanges::AfterChanges(void (*look)(Player&)) {
    Watchers().push_back(look);
}

void AfterChanges::Run(Player& player) {
    if (!player.playing) return;
    for (const auto look : Watchers())
        look(player);
}

std::unique_ptr<google::protobuf::Message> NewMessage(const std::string& type) {
    const MessageType found = google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(type);
    if (!found) return nullptr;
    return std::unique_ptr<google::protobuf::Message>(
        google::protobuf::MessageFactory::generated_factory()->GetPrototype(found)->New());
}

std::unique_ptr<google::protobuf::Message> ReplyTo(const google::protobuf::Message& request) {
    // Cuts off the three characters of "CS_", so CS_RENAME becomes Velmark.SC_RENAME.
    return NewMessage("Velmark.SC_" + request.GetDescriptor()->name().substr(3));
}

}  // namespace server
