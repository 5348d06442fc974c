// The encoding of the config tables: numbered columns with packed numbers, without those that hold nothing.
#pragma once

#include <initializer_list>
#include <string_view>

#include "config/row.h"

namespace Velmark::Core::XProto {

// The low three bits of a column's key; the rest is its number, the tag.
enum class ProtoType { VarInt, VarLong, String, Object, VarIntList, VarLongList, StringList, ObjectList };

// Reads bytes that stay where they are, or writes new ones. Damaged bytes raise std::out_of_range.
class ProtoStream {
public:
    ProtoStream() = default;
    explicit ProtoStream(std::string_view bytes) : m_Unread(bytes) {}

    int ReadInt();
    int64_t ReadLong();
    int ReadFixedShort();
    std::string ReadString();
    int ReadCount();                                  // of things that follow and take a byte or more each
    void TakeRoom(int count, std::size_t bytesEach);  // of the memory that all it reads may fill
    void ReadUnknow(int key) { Skip(static_cast<ProtoType>(key & 7), 0); }

    void Read(int& value) { value = ReadInt(); }
    void Read(int64_t& value) { value = ReadLong(); }
    void Read(std::string& value) { value = ReadString(); }
    void Read(Model::IntList& list);
    void Read(Model::TextList& list);
    void Read(std::optional<Model::Vec2>& value);
    void Read(std::optional<Model::Vec3>& value);

    const std::string& ToArray() const { return m_Written; }
    void WriteInt(int value);
    void WriteLong(int64_t value);
    void WriteString(std::string_view text);
    void WriteFixedShort(int value);
    void WriteFixedShort(int value, std::size_t position);

    // These write a column and answer 1, or nothing and answer 0 when it holds nothing.
    int Write(int tag, int value);
    int Write(int tag, int64_t value);
    int Write(int tag, const std::string& value);
    int Write(int tag, const Model::IntList& list);
    int Write(int tag, const Model::TextList& list);
    int Write(int tag, const std::optional<Model::Vec2>& value);
    int Write(int tag, const std::optional<Model::Vec3>& value);

private:
    // Far above any real table. A few damaged bytes could otherwise ask for all the memory there is.
    static constexpr std::size_t kMaxTableBytes = 256 << 20;

    uint64_t ReadVarint(int maxBytes);
    std::string_view ReadBytes();
    void ReadObject(std::initializer_list<int*> numbers);
    void Skip(ProtoType type, int depth);
    void SkipObject(int depth);

    void WriteKey(int tag, ProtoType type) { WriteInt(tag << 3 | static_cast<int>(type)); }
    void WriteVarint(uint64_t value);
    void WriteObject(std::initializer_list<int> numbers);

    std::string_view m_Unread;
    std::size_t m_Room = kMaxTableBytes;
    std::string m_Written;
};

}  // namespace Velmark::Core::XProto
