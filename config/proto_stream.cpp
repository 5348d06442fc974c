/*
 * Reads and writes numbers, strings and objects in a compact binary form. An object is a two-byte
 * count of fields, then for each a key, with the tag above the type bits, and its value. Fields
 * with unknown tags have to be passed over exactly, or everything after them would be read from
 * the wrong place; Skip and SkipObject call each other to do so through nested values.
 */
#include "config/proto_stream.h"

namespace Velmark::Core::XProto {

namespace {

// Deeper than any table, and far from what the stack can hold.
constexpr int kMaxDepth = 32;

}  // namespace

uint64_t ProtoStream::ReadVarint(int maxBytes) {
    uint64_t value = 0;
    for (int i = 0; i < maxBytes; i++) {
        const uint8_t byte = Get();
        // Seven bits a byte, lowest first: 0xAC 0x02 gives 44 + 2 * 128 = 300.
        value |= static_cast<uint64_t>(byte & 0x7F) << (7 * i);
        if (byte < 0x80) return value;
    }
    throw std::out_of_range("Variable length quantity is too long");
}

int ProtoStream::ReadFixedShort() {
    // Read in a statement of its own, because C++ doesn't fix which operand of | is evaluated
    // first.
    const int low = Get();
    return static_cast<int16_t>(low | Get() << 8);
}

int ProtoStream::ReadCount() {
    const int count = ReadInt();
    // Every element takes at least one byte, so a larger count can't be true and is refused before
    // anyone loops over it. Negative counts are left to the caller.
    if (count > 0 && static_cast<std::size_t>(count) > Available()) throw std::out_of_range("Buffer is null");
    return count;
}

void ProtoStream::TakeRoom(int count, std::size_t bytesEach) {
    const std::size_t bytes = static_cast<std::size_t>(count) * bytesEach;
    // The room is shared by all calls and isn't given back here, so many small lists use it up as
    // one large one does.
    if (bytes > m_Room) throw std::out_of_range("too large");
    m_Room -= bytes;
}

std::string ProtoStream::ReadString() {
    const int length = ReadInt();
    // GetBytes throws for lengths below 1, so an empty string must not get that far.
    return length < 1 ? std::string() : std::string(GetBytes(length));
}

void ProtoStream::ReadObject(std::initializer_list<int*> numbers) {
    for (int fields = ReadFixedShort(); fields > 0; fields--) {
        const int key = ReadInt();
        const int tag = key >> ProtoDefine::TAG_TYPE_BITS;
        // Tag 1 belongs to the first pointer. With three numbers, tag 4 is passed over, and a
        // number whose tag doesn't come keeps its value.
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
            if (const int length = ReadInt(); length > 0) GetBytes(length);
            return;
        case ProtoType::Object:
            SkipObject(depth);
            return;
        default:
            break;
    }
    // A list type lies four above the type of its elements.
    const auto element = static_cast<ProtoType>(static_cast<int>(type) - 4);
    const int count = ReadCount();
    // From StringList on, a negative count passes for an empty list.
    if (count < 0 && type < ProtoType::StringList) throw std::out_of_range("capacity");
    for (int i = 0; i < count; i++)
        Skip(element, depth);
}

void ProtoStream::SkipObject(int depth) {
    // Bounds the recursion, as nested objects in the input would otherwise decide how much stack
    // is used.
    if (depth == kMaxDepth) throw std::out_of_range("depth");
    for (int fields = static_cast<uint16_t>(ReadFixedShort()); fields > 0; fields--) {
        Skip(static_cast<ProtoType>(ReadInt() & ProtoDefine::TAG_TYPE_MASK), depth + 1);
    }
}

void ProtoStream::WriteVarint(uint64_t value) {
    // The high bit says that more follows: 300 becomes 0xAC 0x02, and 0 still takes one byte.
    for (; value > 0x7F; value >>= 7)
        Put(static_cast<uint8_t>(value | 0x80));
    Put(static_cast<uint8_t>(value));
}

void ProtoStream::WriteString(std::string_view text) {
    WriteInt(static_cast<int>(text.size()));
    Put(text);
}

void ProtoStream::WriteFixedShort(int value) {
    Put(static_cast<uint8_t>(value));
    Put(static_cast<uint8_t>(value >> 8));
}

// Overwrites two bytes that are already there and leaves Position alone.
void ProtoStream::WriteFixedShort(int value, std::size_t position) {
    Put(static_cast<uint8_t>(value), position);
    Put(static_cast<uint8_t>(value >> 8), position + 1);
}

void ProtoStream::WriteObject(std::initializer_list<int> numbers) {
    const std::size_t start = Position;
    // Holds the place of the count, which is known only once Write has answered for each number.
    // Tags go up with every number, whatever Write answers, so they match the positions that
    // ReadObject expects.
    WriteFixedShort(0);
    int fields = 0;
    int tag = 0;
    for (int number : numbers)
        fields += Write(++tag, number);
    WriteFixedShort(fields, start);
}

}  // namespace Velmark::Core::XProto
