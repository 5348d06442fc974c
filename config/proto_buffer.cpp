/*
 * Reads through the view m_Data and writes into m_Written. The first write copies the foreign
 * bytes, and after every write the view is set anew, since growing may move the storage.
 */
#include "config/proto_buffer.h"

namespace Velmark::Core::XProto {

std::string_view ProtoBuffer::GetBytes(int length) {
    // Zero is refused too, so callers handle empty values themselves.
    if (length < 1) throw std::out_of_range("getBytes len > 0");
    if (static_cast<std::size_t>(length) > Available()) throw std::out_of_range("Buffer is null");
    const auto bytes = m_Data.substr(Position, length);
    Position += length;
    return bytes;
}

// The bytes that it was made with belong to others.
void ProtoBuffer::Own() {
    if (m_Data.data() != m_Written.data()) m_Written = m_Data;
}

void ProtoBuffer::Put(uint8_t byte, std::size_t position) {
    if (position >= m_Data.size()) throw std::out_of_range("pos");
    Own();
    m_Written[position] = static_cast<char>(byte);
    m_Data = m_Written;
}

void ProtoBuffer::Put(std::string_view bytes) {
    Own();
    // Grows only past the end: with 4 bytes and Position 3, two more make 5, while overwriting in
    // the middle keeps the tail.
    if (m_Written.size() < Position + bytes.size()) m_Written.resize(Position + bytes.size());
    bytes.copy(m_Written.data() + Position, bytes.size());
    Position += bytes.size();
    m_Data = m_Written;
}

}  // namespace Velmark::Core::XProto
