/*
 * Collects arriving bytes, takes whole frames off their front and builds the head of outgoing
 * ones.
 */
#include "net/frame_reader.h"

#include "engine/base/error.h"
#include "engine/base/format.h"

static size_t ReadShort(std::string_view bytes, size_t position) {
    // char may be signed, so each byte is made unsigned first: 2C 01 reads as 300.
    return static_cast<uint8_t>(bytes[position]) | static_cast<uint8_t>(bytes[position + 1]) << 8;
}

void FrameReader::Add(std::string_view bytes) {
    // Read frames are dropped here and not in Next, as their bodies point into m_Bytes.
    m_Bytes.erase(0, m_Position);
    m_Position = 0;
    m_Bytes += bytes;
}

std::optional<Frame> FrameReader::Next() {
    const std::string_view rest = std::string_view(m_Bytes).substr(m_Position);
    if (rest.size() < 2) return {};
    const size_t length = ReadShort(rest, 0);
    // A length of 0 would never move m_Position on.
    if (length < kHeader) throw eng::Error(eng::Format("a frame can't have {} bytes", length));
    if (rest.size() < length) return {};
    m_Position += length;
    return Frame{static_cast<int>(ReadShort(rest, 2)), rest.substr(kHeader, length - kHeader)};
}

std::string FrameHeader(int protoId, size_t bodySize) {
    const size_t length = bodySize + FrameReader::kHeader;
    return {static_cast<char>(length), static_cast<char>(length >> 8), static_cast<char>(protoId),
            static_cast<char>(protoId >> 8)};
}
