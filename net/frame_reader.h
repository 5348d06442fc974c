// Cuts the byte stream of a connection into frames. A frame is its own length (2 bytes, little-endian, these included),
// the id of the message's type (2 bytes) and the message as protobuf encodes it.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

struct Frame {
    int protoId = 0;
    std::string_view body;
};

class FrameReader {
public:
    static constexpr size_t kHeader = 4;
    static constexpr size_t kLongest = UINT16_MAX;

    void Add(std::string_view bytes);

    // None until more has arrived. The body is readable until the next Add. A length that can't be is an error.
    std::optional<Frame> Next();

private:
    std::string m_Bytes;
    size_t m_Position = 0;  // of the next frame
};

// The head of a frame with a body of that size.
std::string FrameHeader(int protoId, size_t bodySize);
