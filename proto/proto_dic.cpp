/*
 * Answers which id belongs to a message type and the reverse, and parses messages. Both directions
 * come from one Tables object, filled from MessageIds() at the first lookup and only read
 * afterwards, so lookups need no lock. A parser holds the empty message of its entry and makes
 * each new message from it.
 */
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
            // A type with id 0 can still be parsed but isn't found by number. emplace keeps the
            // first entry if an id is listed twice.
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
    if (found != TheTables().messages.end()) return found->second.id;
    // A null type gives 0 without this line, and so does a type that is listed with id 0.
    // GetProtoIdByProtoType logs its own line for both.
    if (type) eng::LogError("{} is missing in proto/message_ids.cpp", NameOf(type));
    return 0;
}

// DiscardUnknownFields takes as long as the parsing, since it makes room for unknown fields in all that have none.
void DropUnknownFields(Message& message) {
    const auto* access = message.GetReflection();
    if (!access->GetUnknownFields(message).empty()) access->MutableUnknownFields(&message)->Clear();
    const MessageType type = message.GetDescriptor();
    for (int i = 0; i < type->field_count(); ++i) {
        const auto* field = type->field(i);
        if (field->cpp_type() != field->CPPTYPE_MESSAGE) continue;
        if (!field->is_repeated()) {
            // Asking first matters: MutableMessage would create a field that is absent, and for a
            // type that contains itself the descent would never end.
            if (access->HasField(message, field)) DropUnknownFields(*access->MutableMessage(&message, field));
            continue;
        }
        for (int k = access->FieldSize(message, field); k-- > 0;)
            DropUnknownFields(*access->MutableRepeatedMessage(&message, field, k));
    }
}

}  // namespace

std::shared_ptr<Message> MessageParser::Parse(std::string_view bytes) const {
    if (!m_Empty) return nullptr;
    std::shared_ptr<Message> message(m_Empty->New());
    // This also fails when a required field is missing, not only on malformed bytes. The
    // half-filled message is then freed with its pointer.
    if (!message->ParseFromArray(bytes.data(), static_cast<int>(bytes.size()))) return nullptr;
    DropUnknownFields(*message);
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
