// Sound events as the bank files describe them:
//
//   bank theatre
//     theme  24 loop tone=[262,330,392] gain=0.4  // a melody; of one note, that note
//     click  0.08 click
//     bell   file=bell.ogg                        // beside the bank file, as long as it is
//     pause  1.5                                  // silence
//     waltz  loop beat=0.5                        // music: a line per instrument, with notes and their beats
//       keys "D4+F#4+A4:2 . E4+G4+A4:2 ."
//       bass 0.5 "D2:3"                           // softer, and again and again until the others are through
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/media/tune.h"

namespace eng {

// The number of an event: the 32-bit FNV-1 hash of its name in lower case.
constexpr uint32_t SoundId(std::string_view name) {
    uint32_t id = 2166136261;
    for (const char c : name)
        id = id * 16777619 ^ static_cast<unsigned char>(c >= 'A' && c <= 'Z' ? c + 32 : c);
    return id;
}

struct SoundEvent {
    std::string name;
    float seconds = 0;
    bool loop = false;
    std::shared_ptr<const Score> score;
    std::string file;  // with its path
    float gain = 1;
};

struct SoundBank {
    std::string name;
    std::vector<SoundEvent> events;
};

// Raises an error that says what is wrong and where.
SoundBank ReadSoundBank(const std::string& path, std::string_view text);

// What the game reads to learn banks, ids, names and lengths of all events.
std::string DescribeBanks(const std::vector<SoundBank>& banks);

}  // namespace eng
