// When the cat is awake and the midnight bar is open. Clients show what the server goes by, so it stands here once.
#pragma once

#include <algorithm>
#include <array>
#include <optional>

#include "config/config_service.h"

namespace OpeningHours {

// Of a day in China. None go on past midnight.
struct Hours {
    int start, end;
};
using TwiceADay = std::array<Hours, 2>;

inline constexpr TwiceADay kCat{{{12, 14}, {18, 20}}};

inline TwiceADay Bar() {
    const auto hours = [](int startRow, int lengthRow) {
        const auto& rows = Velmark::Core::XProto::ConfigService::Instance().PlayBarConfCfgList;
        const auto *start = rows.GetOne(startRow), *length = rows.GetOne(lengthRow);
        return start && length ? Hours{start->Value, start->Value + length->Value} : Hours{};
    };
    return {hours(4, 5), hours(6, 7)};
}

// Those within which that hour lies.
inline std::optional<Hours> At(const TwiceADay& all, int hour) {
    const auto found = std::ranges::find_if(all, [=](Hours one) { return hour >= one.start && hour < one.end; });
    return found == all.end() ? std::nullopt : std::optional(*found);
}

}  // namespace OpeningHours
