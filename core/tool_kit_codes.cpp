// Colours and checksums in hexadecimal digits. MD5 protects nothing.
#include <array>
#include <bit>
#include <cmath>
#include <cstring>
#include <utility>

#include "core/tool_kit.h"

namespace {

using Digest = std::array<uint32_t, 4>;

// Mixes one block of 64 bytes into the digest, as MD5 defines it. The bytes are copied straight
// into words, which matches MD5 on little-endian machines.
void AddBlock(Digest& digest, const char* block) {
    static constexpr int kTurns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
    std::array<uint32_t, 16> words;
    std::memcpy(words.data(), block, sizeof words);
    auto [a, b, c, d] = digest;
    for (uint32_t i = 0; i < 64; ++i) {
        const uint32_t mixes[] = {(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)};
        // Which word a step reads, modulo 16: step 17 is in round 1 and takes 5 * 17 + 1 = 86, so
        // word 6.
        const uint32_t places[] = {i, 5 * i + 1, 3 * i + 5, 7 * i};
        const uint32_t round = i / 16;
        const auto constant = static_cast<uint32_t>(std::abs(std::sin(i + 1.0)) * 4294967296.0);
        const uint32_t sum = a + mixes[round] + constant + words[places[round] % 16];
        // Shifts the four values along, from the inside out: b gets the new value, c the old b, d
        // the old c and a the old d.
        a = std::exchange(d, std::exchange(c, std::exchange(b, b + std::rotl(sum, kTurns[round][i % 4]))));
    }
    digest = {digest[0] + a, digest[1] + b, digest[2] + c, digest[3] + d};
}

std::string Hex(uint8_t byte) {
    static constexpr char kDigits[] = "0123456789abcdef";
    return {kDigits[byte / 16], kDigits[byte % 16]};
}

}  // namespace

// Parts are clamped and then cut off, not rounded: 0.5 gives 127, or 7f. The colour's own alpha is
// ignored and ff written instead.
std::string ToolKit::GetColorStringByColor(const eng::Color& color) {
    const auto part = [](float value) { return Hex(static_cast<uint8_t>(eng::Clamp01(value) * 255)); };
    return "[" + part(color.r) + part(color.g) + part(color.b) + "ff]";
}

std::string ToolKit::GetStringMD5(std::string text) {
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
    // Taken before the padding, because MD5 stores the length of the text alone.
    const uint64_t bits = text.size() * 8;
    text += '\x80';
    // Pads with zeros until 8 bytes are missing from a full block. Three letters and the mark make
    // 4 bytes and grow to 56; a text of 56 bytes no longer fits and grows to 120, so it takes two
    // blocks.
    text.resize((text.size() + 8 + 63) / 64 * 64 - 8);
    text.append(reinterpret_cast<const char*>(&bits), sizeof bits);

    Digest digest = {0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
    for (size_t at = 0; at < text.size(); at += 64)
        AddBlock(digest, &text[at]);
    std::string hex;
    for (const uint8_t byte : std::bit_cast<std::array<uint8_t, 16>>(digest))
        hex += Hex(byte);
    return hex;
}
