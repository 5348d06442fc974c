/*
 * Turns the tags of a gig and its cards into pay, and the time left into a price. MatchOf grades a
 * card, Bonus looks that grade up in the place's level row, Rate adds the bonuses up and Pay
 * applies the sum to the base reward.
 */
#include "config/gig_terms.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/base/log.h"

namespace GigTerms {

const PlaceLevelCfg* LevelRow(int placeId, int level) {
    return Velmark::Core::XProto::ConfigService::Instance().PlaceLevelCfgList.Find(
        [=](const PlaceLevelCfg& row) { return row.PlaceID == placeId && row.PlaceLevel == level; });
}

std::optional<int> Element(std::span<const int> list, size_t index, const char* column) {
    if (index < list.size()) return list[index];
    eng::LogError("{0} has no element {1}", column, index);
    return std::nullopt;
}

Match MatchOf(std::span<const int> gigTags, std::span<const int> cardTags) {
    if (gigTags.size() != 2) {
        eng::LogError("通告标签有问题,让策划查表");
        return kOneTag;
    }
    // Counts the gig's tags, not the card's, so a tag that a card carries twice still counts once.
    const auto shared = std::ranges::count_if(gigTags, [&](int tag) { return std::ranges::count(cardTags, tag) > 0; });
    return shared == 2 ? kBothTags : shared == 1 ? kOneTag : kNoTag;
}

float Bonus(const PlaceLevelCfg& level, int match) {
    if (match == kNoTag) return 0;
    // The list holds the percentage for one tag first, then for both. A missing element is logged
    // and brings no bonus.
    const int percent = Element(level.MatchRatio, match == kBothTags ? 1 : 0, "PlaceLevelCfg.MatchRatio").value_or(0);
    return static_cast<float>(percent) * 0.01f;
}

// Summed with more places, so that the order of the cards doesn't matter.
float Rate(std::span<const float> bonuses) {
    // The 1.0 is the base rate and also makes the sum a double. Bonuses of 0.5 and 0.25 give 1.75.
    return std::min(static_cast<float>(std::accumulate(bonuses.begin(), bonuses.end(), 1.0)), kHighestRate);
}

int Pay(float rate, int baseReward) {
    return static_cast<int>(std::lrint(rate * static_cast<float>(baseReward)));
}

int SpeedUpPrice(int hundredthsPerMinute, int32_t secondsLeft) {
    // A minute just begun counts in full: 59 seconds make 1, 60 make 2.
    const int32_t minutesBegun = secondsLeft / 60 + 1;
    const float perMinute = static_cast<float>(hundredthsPerMinute) * 0.01f;
    return static_cast<int>(std::lrint(perMinute * static_cast<float>(minutesBegun)));
}

}  // namespace GigTerms
