#include "proto/proto_dic.h"

#include <google/protobuf/message.h>

#include <unordered_map>

#include "engine/base/log.h"
#include "proto/message_ids.h"

using google::protobuf::Message;

namespace {

struct Tables {
    std::unordered_map<int, MessageType> types;
    std::unordered_map<MessageType, MessageId> messages;

    Tables() {
        for (const MessageId& entry : MessageIds()) {
            const MessageType type = entry.message->GetDescriptor();
            messages.emplace(type, entry);
            if (entry.id) types.emplace(entry.id, type);
        }
    }
};

const Tables& TheTables() {
    static const Tables tables;
    return tables;
}

int IdOf(MessageType type) {
    const auto found = TheTables().messages.find(type);
    return found == TheTables().messages.end() ? 0 : found->second.id;
}

}  // namespace

std::shared_ptr<Message> MessageParser::Parse(std::string_view bytes) const {
    if (!m_Empty) return nullptr;
    std::shared_ptr<Message> message(m_Empty->New());
    if (!message->ParseFromArray(bytes.data(), static_cast<int>(bytes.size()))) return nullptr;
    message->DiscardUnknownFields();
    return message;
}

bool ProtoDic::ContainProtoId(int protoId) {
    return TheTables().types.contains(protoId);
}

bool ProtoDic::ContainProtoType(MessageType type) {
    return IdOf(type) != 0;
}

MessageType ProtoDic::GetProtoTypeByProtoId(int protoId) {
    const auto found = TheTables().types.find(protoId);
    if (found != TheTables().types.end()) return found->second;
    eng::LogError("协议存在问题,协议ID={}", protoId);
    return nullptr;
}

int ProtoDic::GetProtoIdByProtoType(MessageType type) {
    const int id = IdOf(type);
    if (!id) eng::LogError("协议存在问题,协议TYPE={}", NameOf(type));
    return id;
}

MessageParser ProtoDic::GetMessageParser(MessageType type) {
    const auto found = TheTables().messages.find(type);
    return found == TheTables().messages.end() ? MessageParser() : MessageParser(found->second.message);
}

std::string NameOf(MessageType type) {
    return type ? type->full_name() : "";
}
