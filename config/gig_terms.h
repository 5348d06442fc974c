// What a gig pays and what hurrying it costs. The client shows what the server will reckon, so both reckon here.
#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "config/config_service.h"

namespace GigTerms {

using Velmark::Core::Model::PlaceLevelCfg;

const PlaceLevelCfg* LevelRow(int placeId, int level);

// An element of a list in a table; an error line where the list is too short.
std::optional<int> Element(std::span<const int> list, size_t index, const char* column);

// How a card's tags fit the two of a gig. The best sorts first.
enum Match { kBothTags = -1, kOneTag = 0, kNoTag = 1 };
Match MatchOf(std::span<const int> gigTags, std::span<const int> cardTags);

inline constexpr float kHighestRate = 4;
float Bonus(const PlaceLevelCfg& level, int match);
float Rate(std::span<const float> bonuses);

// Halves go to the even neighbour.
int Pay(float rate, int baseReward);
int SpeedUpPrice(int hundredthsPerMinute, int32_t secondsLeft);  // in diamonds

inline int32_t SecondsLeft(uint64_t endTime, uint64_t now) {
    return static_cast<int32_t>(static_cast<uint32_t>(endTime - now));
}

}  // namespace GigTerms
