#include "config/proto_stream.h"

#include <algorithm>
#include <stdexcept>

namespace Velmark::Core::XProto {

namespace {

// Deeper than any table, and far from what the stack can hold.
constexpr int kMaxDepth = 32;

}  // namespace

uint64_t ProtoStream::ReadVarint(int maxBytes) {
    uint64_t value = 0;
    for (int i = 0; i < maxBytes; i++) {
        if (m_Unread.empty()) throw std::out_of_range("pos");
        const auto byte = static_cast<uint8_t>(m_Unread.front());
        m_Unread.remove_prefix(1);
        value |= static_cast<uint64_t>(byte & 0x7F) << (7 * i);
        if (byte < 0x80) return value;
    }
    throw std::out_of_range("Variable length quantity is too long");
}

int ProtoStream::ReadInt() {
    const auto value = static_cast<uint32_t>(ReadVarint(5));
    return static_cast<int>(value >> 1 ^ -(value & 1));
}

int64_t ProtoStream::ReadLong() {
    const uint64_t value = ReadVarint(10);
    return static_cast<int64_t>(value >> 1 ^ -(value & 1));
}

int ProtoStream::ReadFixedShort() {
    if (m_Unread.size() < 2) throw std::out_of_range("pos");
    const int value = static_cast<uint8_t>(m_Unread[0]) | static_cast<uint8_t>(m_Unread[1]) << 8;
    m_Unread.remove_prefix(2);
    return static_cast<int16_t>(value);
}

int ProtoStream::ReadCount() {
    const int count = ReadInt();
    if (count > 0 && static_cast<std::size_t>(count) > m_Unread.size()) throw std::out_of_range("Buffer is null");
    return count;
}

void ProtoStream::TakeRoom(int count, std::size_t bytesEach) {
    const std::size_t bytes = static_cast<std::size_t>(count) * bytesEach;
    if (bytes > m_Room) throw std::out_of_range("too large");
    m_Room -= bytes;
}

std::string_view ProtoStream::ReadBytes() {
    const int length = ReadCount();
    if (length < 1) return {};
    const auto bytes = m_Unread.substr(0, length);
    m_Unread.remove_prefix(length);
    return bytes;
}

std::string ProtoStream::ReadString() {
    return std::string(ReadBytes());
}

void ProtoStream::Read(Model::IntList& list) {
    const int count = ReadCount();
    if (count < 0) throw std::out_of_range("capacity");
    TakeRoom(count, sizeof(int));
    list.resize(count);
    for (int& value : list)
        value = ReadInt();
}

void ProtoStream::Read(Model::TextList& list) {
    const int count = std::max(ReadCount(), 0);
    TakeRoom(count, sizeof(std::string));
    list.resize(count);
    for (std::string& text : list)
        text = ReadString();
}

void ProtoStream::Read(std::optional<Model::Vec2>& value) {
    value = Model::Vec2{};
    ReadObject({&value->X, &value->Y});
}

void ProtoStream::Read(std::optional<Model::Vec3>& value) {
    value = Model::Vec3{};
    ReadObject({&value->A, &value->B, &value->C});
}

void ProtoStream::ReadObject(std::initializer_list<int*> numbers) {
    for (int fields = ReadFixedShort(); fields > 0; fields--) {
        const int key = ReadInt();
        const int tag = key >> 3;
        if (tag < 1 || tag > static_cast<int>(numbers.size())) {
            ReadUnknow(key);
        } else {
            *numbers.begin()[tag - 1] = ReadInt();
        }
    }
}

void ProtoStream::Skip(ProtoType type, int depth) {
    switch (type) {
        case ProtoType::VarInt:
            ReadVarint(5);
            return;
        case ProtoType::VarLong:
            ReadVarint(10);
            return;
        case ProtoType::String:
            ReadBytes();
            return;
        case ProtoType::Object:
            SkipObject(depth);
            return;
        default:
            break;
    }
    // The four kinds of lists follow the four kinds of their elements.
    const auto element = static_cast<ProtoType>(static_cast<int>(type) - 4);
    const int count = ReadCount();
    if (count < 0 && type < ProtoType::StringList) throw std::out_of_range("capacity");
    for (int i = 0; i < count; i++)
        Skip(element, depth);
}

void ProtoStream::SkipObject(int depth) {
    if (depth == kMaxDepth) throw std::out_of_range("depth");
    for (int fields = static_cast<uint16_t>(ReadFixedShort()); fields > 0; fields--) {
        Skip(static_cast<ProtoType>(ReadInt() & 7), depth + 1);
    }
}

void ProtoStream::WriteVarint(uint64_t value) {
    for (; value > 0x7F; value >>= 7)
        m_Written += static_cast<char>(value | 0x80);
    m_Written += static_cast<char>(value);
}

void ProtoStream::WriteInt(int value) {
    WriteVarint(static_cast<uint32_t>(value) << 1 ^ static_cast<uint32_t>(value >> 31));
}

void ProtoStream::WriteLong(int64_t value) {
    WriteVarint(static_cast<uint64_t>(value) << 1 ^ static_cast<uint64_t>(value >> 63));
}

void ProtoStream::WriteString(std::string_view text) {
    WriteInt(static_cast<int>(text.size()));
    m_Written += text;
}

void ProtoStream::WriteFixedShort(int value) {
    m_Written += static_cast<char>(value);
    m_Written += static_cast<char>(value >> 8);
}

void ProtoStream::WriteFixedShort(int value, std::size_t position) {
    m_Written.at(position) = static_cast<char>(value);
    m_Written.at(position + 1) = static_cast<char>(value >> 8);
}

int ProtoStream::Write(int tag, int value) {
    if (value == 0) return 0;
    WriteKey(tag, ProtoType::VarInt);
    WriteInt(value);
    return 1;
}

int ProtoStream::Write(int tag, int64_t value) {
    if (value == 0) return 0;
    WriteKey(tag, ProtoType::VarLong);
    WriteLong(value);
    return 1;
}

int ProtoStream::Write(int tag, const std::string& value) {
    if (value.empty()) return 0;
    WriteKey(tag, ProtoType::String);
    WriteString(value);
    return 1;
}

int ProtoStream::Write(int tag, const Model::IntList& list) {
    if (list.empty()) return 0;
    WriteKey(tag, ProtoType::VarIntList);
    WriteInt(static_cast<int>(list.size()));
    for (int value : list)
        WriteInt(value);
    return 1;
}

int ProtoStream::Write(int tag, const Model::TextList& list) {
    if (list.empty()) return 0;
    WriteKey(tag, ProtoType::StringList);
    WriteInt(static_cast<int>(list.size()));
    for (const std::string& text : list)
        WriteString(text);
    return 1;
}

int ProtoStream::Write(int tag, const std::optional<Model::Vec2>& value) {
    if (!value) return 0;
    WriteKey(tag, ProtoType::Object);
    WriteObject({value->X, value->Y});
    return 1;
}

int ProtoStream::Write(int tag, const std::optional<Model::Vec3>& value) {
    if (!value) return 0;
    WriteKey(tag, ProtoType::Object);
    WriteObject({value->A, value->B, value->C});
    return 1;
}

void ProtoStream::WriteObject(std::initializer_list<int> numbers) {
    const std::size_t start = m_Written.size();
    WriteFixedShort(0);
    int fields = 0;
    int tag = 0;
    for (int number : numbers)
        fields += Write(++tag, number);
    WriteFixedShort(fields, start);
}

}  // namespace Velmark::Core::XProto
