// What a gig pays and what hurrying it costs. The client shows what the server will reckon, so both reckon here.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numeric>
#include <optional>
#include <span>

#include "config/config_service.h"
#include "engine/base/log.h"

namespace GigTerms {

using Velmark::Core::Model::PlaceLevelCfg;

inline constexpr float kHighestRate = 4;

inline const PlaceLevelCfg* LevelRow(int placeId, int level) {
    return Velmark::Core::XProto::ConfigService::Instance().PlaceLevelCfgList.Find(
        [=](const PlaceLevelCfg& row) { return row.PlaceID == placeId && row.PlaceLevel == level; });
}

// Of a list in a table, which may be too short.
inline std::optional<int> Element(std::span<const int> list, size_t index, const char* column) {
    if (index < list.size()) return list[index];
    eng::LogError("{0} has no element {1}", column, index);
    return std::nullopt;
}

// How a card's tags fit the two of a gig. The best sorts first.
enum Match { kBothTags = -1, kOneTag = 0, kNoTag = 1 };

inline Match MatchOf(std::span<const int> gigTags, std::span<const int> cardTags) {
    if (gigTags.size() != 2) {
        eng::LogError("通告标签有问题,让策划查表");
        return kOneTag;
    }
    const auto shared = std::ranges::count_if(gigTags, [&](int tag) { return std::ranges::count(cardTags, tag) > 0; });
    return shared == 2 ? kBothTags : shared == 1 ? kOneTag : kNoTag;
}

inline float Bonus(const PlaceLevelCfg& level, int match) {
    if (match == kNoTag) return 0;
    const int percent = Element(level.MatchRatio, match == kBothTags ? 1 : 0, "PlaceLevelCfg.MatchRatio").value_or(0);
    return static_cast<float>(percent) * 0.01f;
}

// Summed with more places, so that the order of the cards doesn't matter.
inline float Rate(std::span<const float> bonuses) {
    return std::min(static_cast<float>(std::accumulate(bonuses.begin(), bonuses.end(), 1.0)), kHighestRate);
}

// Here and in the price halves go to the even neighbour.
inline int Pay(float rate, int baseReward) {
    return static_cast<int>(std::lrint(rate * static_cast<float>(baseReward)));
}

inline int32_t SecondsLeft(uint64_t endTime, uint64_t now) {
    return static_cast<int32_t>(static_cast<uint32_t>(endTime - now));
}

// In diamonds.
inline int SpeedUpPrice(int hundredthsPerMinute, int32_t secondsLeft) {
    const int32_t minutesBegun = secondsLeft / 60 + 1;
    const float perMinute = static_cast<float>(hundredthsPerMinute) * 0.01f;
    return static_cast<int>(std::lrint(perMinute * static_cast<float>(minutesBegun)));
}

}  // namespace GigTerms
