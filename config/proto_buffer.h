// Bytes with a place among them: read from where they lie, or written into a buffer that grows. What would lie outside
// of them raises std::out_of_range.
#pragma once

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Velmark::Core::XProto {

class ProtoBuffer {
public:
    ProtoBuffer() = default;
    explicit ProtoBuffer(std::string_view bytes) : m_Data(bytes) {}
    ProtoBuffer(const ProtoBuffer&) = delete;

    std::size_t Position = 0;  // of the next byte
    std::size_t Available() const { return m_Data.size() - std::min(Position, m_Data.size()); }

    uint8_t Get() {
        const uint8_t byte = Get(Position);
        Position++;
        return byte;
    }
    uint8_t Get(std::size_t position) const {
        if (position >= m_Data.size()) throw std::out_of_range("pos");
        return static_cast<uint8_t>(m_Data[position]);
    }
    std::string_view GetBytes(int length);
    std::string_view GetOverplus() const { return m_Data.substr(m_Data.size() - Available()); }

    void Put(uint8_t byte) { Put(std::string_view(reinterpret_cast<const char*>(&byte), 1)); }
    void Put(uint8_t byte, std::size_t position);  // over one that is there
    void Put(std::string_view bytes);
    std::string ToArray() const { return std::string(m_Data.substr(0, Position)); }

private:
    void Own();

    std::string_view m_Data;
    std::string m_Written;
};

}  // namespace Velmark::Core::XProto
