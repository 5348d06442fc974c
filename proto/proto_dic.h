// Ties each message type to the id that names it on the wire and to the parser that reads it. For any thread.
//
//     auto message = ProtoDic::GetMessageParser(ProtoDic::GetProtoTypeByProtoId(112)).Parse(body);  // an SC_LOGIN
#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace google::protobuf {
class Descriptor;
class Message;
}  // namespace google::protobuf

// What SC_LOGIN::descriptor() and message.GetDescriptor() give; the same for all messages of a type.
using MessageType = const google::protobuf::Descriptor*;

class MessageParser {
public:
    MessageParser() = default;
    explicit MessageParser(const google::protobuf::Message* empty) : m_Empty(empty) {}

    explicit operator bool() const { return m_Empty != nullptr; }

    // None when the bytes are no such message. Fields that the type doesn't know are dropped.
    std::shared_ptr<google::protobuf::Message> Parse(std::string_view bytes) const;

private:
    const google::protobuf::Message* m_Empty = nullptr;
};

class ProtoDic {
public:
    static bool ContainProtoId(int protoId);
    static bool ContainProtoType(MessageType type);

    // None and 0, with an error line, for what has no entry.
    static MessageType GetProtoTypeByProtoId(int protoId);
    static int GetProtoIdByProtoType(MessageType type);

    static MessageParser GetMessageParser(MessageType type);
};

// "Velmark.SC_LOGIN", for log lines.
std::string NameOf(MessageType type);
