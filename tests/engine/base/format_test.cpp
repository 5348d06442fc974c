#include "engine/base/format.h"

#include <gtest/gtest.h>

#include <climits>

using namespace eng;

enum class Fruit : uint8_t { Apple, Pear };

TEST(Format, PutsValuesInTheirPlaces) {
    const std::string name = "星光{}";
    const char* nothing = nullptr;
    const std::pair<std::string, std::string> cases[] = {
        {Format("{} has {} of {}", name, 3, "apples"), "星光{} has 3 of apples"},
        {Format("{1}/{0}", 10, 7), "7/10"},
        {Format("{} {} {} {}", true, 'x', U'星', Fruit::Pear), "true x 星 1"},
        {Format("{} {} {}", uint8_t{200}, LLONG_MIN, ULLONG_MAX), "200 -9223372036854775808 18446744073709551615"},
        {Format("{} {} {} {}", 0.1f, 0.1, 250000.f, -1e30), "0.1 0.1 250000 -1e+30"},
        {Format("{} {}", nothing, static_cast<int*>(nullptr)), "(null) 0x0"},
        {Format("{} {} {2} {x} { {", 1), "1 {} {2} {x} { {"},
        {Format("{99999999999999999999}{-1}{0", 1), "{99999999999999999999}{-1}{0"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(text, expected);
}
