// The encoding of the config tables: numbered columns with packed numbers, without those that hold nothing.
#pragma once

#include <initializer_list>

#include "config/proto_buffer.h"
#include "config/row.h"

namespace Velmark::Core::XProto {

// What a column holds. The lists follow in the order of their elements.
enum class ProtoType { VarInt, VarLong, String, Object, VarIntList, VarLongList, StringList, ObjectList };

// A column's key is its type with its number, the tag, above it.
struct ProtoDefine {
    static constexpr int TAG_TYPE_BITS = 3;
    static constexpr int TAG_TYPE_MASK = 7;
};

class ProtoStream : public ProtoBuffer {
public:
    using ProtoBuffer::ProtoBuffer;

    int ReadInt() { return DecodeZigZag32(static_cast<uint32_t>(ReadVarint(5))); }
    int64_t ReadLong() { return DecodeZigZag64(ReadRawVarint64()); }
    uint64_t ReadRawVarint64() { return ReadVarint(10); }
    int ReadFixedShort();
    std::string ReadString();
    int ReadCount();                                  // of things that follow and take a byte or more each
    void TakeRoom(int count, std::size_t bytesEach);  // of the memory that all it reads may fill
    void ReadUnknow(int key) { Skip(static_cast<ProtoType>(key & ProtoDefine::TAG_TYPE_MASK), 0); }

    void Read(int& value) { value = ReadInt(); }
    void Read(int64_t& value) { value = ReadLong(); }
    void Read(std::string& value) { value = ReadString(); }
    void Read(Model::Vec2& value) { ReadObject({&value.X, &value.Y}); }
    void Read(Model::Vec3& value) { ReadObject({&value.A, &value.B, &value.C}); }
    void Read(Model::KeyValue& value) { ReadObject({&value.Key, &value.Value}); }
    template <class T>
    void Read(std::optional<T>& value) {
        Read(value.emplace());
    }
    template <class T>
    void Read(Model::ColumnList<T>& list);

    void WriteInt(int value) { WriteVarint(EncodeZigZag32(value)); }
    void WriteLong(int64_t value) { WriteVarint(EncodeZigZag64(value)); }
    void WriteString(std::string_view text);
    void WriteFixedShort(int value);
    void WriteFixedShort(int value, std::size_t position);

    // Writes a column and answers 1, or nothing and answers 0 when it holds nothing.
    template <class T>
    int Write(int tag, const T& value);

    // Small numbers become small ones without a sign.
    static uint32_t EncodeZigZag32(int32_t n) { return static_cast<uint32_t>(n) << 1 ^ static_cast<uint32_t>(n >> 31); }
    static uint64_t EncodeZigZag64(int64_t n) { return static_cast<uint64_t>(n) << 1 ^ static_cast<uint64_t>(n >> 63); }
    static int32_t DecodeZigZag32(uint32_t n) { return static_cast<int32_t>(n >> 1 ^ -(n & 1)); }
    static int64_t DecodeZigZag64(uint64_t n) { return static_cast<int64_t>(n >> 1 ^ -(n & 1)); }

private:
    // Far above any real table. A few damaged bytes could otherwise ask for all the memory there is.
    static constexpr std::size_t kMaxTableBytes = 256 << 20;

    uint64_t ReadVarint(int maxBytes);
    void ReadObject(std::initializer_list<int*> numbers);
    void Skip(ProtoType type, int depth);
    void SkipObject(int depth);

    void WriteVarint(uint64_t value);
    void WriteObject(std::initializer_list<int> numbers);
    void WriteValue(int value) { WriteInt(value); }
    void WriteValue(int64_t value) { WriteLong(value); }
    void WriteValue(const std::string& value) { WriteString(value); }
    void WriteValue(const Model::Vec2& value) { WriteObject({value.X, value.Y}); }
    void WriteValue(const Model::Vec3& value) { WriteObject({value.A, value.B, value.C}); }
    void WriteValue(const Model::KeyValue& value) { WriteObject({value.Key, value.Value}); }
    template <class T>
    void WriteValue(const std::optional<T>& value) {
        WriteValue(*value);
    }
    template <class T>
    void WriteValue(const Model::ColumnList<T>& list);

    std::size_t m_Room = kMaxTableBytes;
};

template <class T>
constexpr ProtoType kTypeOf = ProtoType::Object;
template <>
constexpr ProtoType kTypeOf<int> = ProtoType::VarInt;
template <>
constexpr ProtoType kTypeOf<int64_t> = ProtoType::VarLong;
template <>
constexpr ProtoType kTypeOf<std::string> = ProtoType::String;
template <class T>
constexpr ProtoType kTypeOf<Model::ColumnList<T>> = static_cast<ProtoType>(static_cast<int>(kTypeOf<T>) + 4);

template <class T>
void ProtoStream::Read(Model::ColumnList<T>& list) {
    int count = ReadCount();
    if (count < 0 && kTypeOf<T> != ProtoType::String) throw std::out_of_range("capacity");
    count = std::max(count, 0);
    TakeRoom(count, sizeof(T));
    list.resize(count);
    for (T& element : list)
        Read(element);
}

template <class T>
void ProtoStream::WriteValue(const Model::ColumnList<T>& list) {
    WriteInt(static_cast<int>(list.size()));
    for (const T& element : list)
        WriteValue(element);
}

template <class T>
int ProtoStream::Write(int tag, const T& value) {
    if constexpr (requires { value.empty(); }) {
        if (value.empty()) return 0;
    } else {
        if (!value) return 0;
    }
    WriteInt(tag << ProtoDefine::TAG_TYPE_BITS | static_cast<int>(kTypeOf<T>));
    WriteValue(value);
    return 1;
}

}  // namespace Velmark::Core::XProto
