/*
 * Formats a table of patterns and compares the texts, from numbered and unnumbered places through
 * the D, N and F forms to patterns that can't be filled.
 */
#include "engine/base/format.h"

#include <gtest/gtest.h>

#include <climits>

using namespace eng;

enum class Fruit : uint8_t { Apple, Pear };

TEST(Format, PutsValuesInTheirPlaces) {
    // The braces in the name must come out as they are: inserted text is not searched for places
    // again.
    const std::string name = "星光{}";
    const char* nothing = nullptr;
    // D counts digits without the sign, so -5 with D3 gives -005. F rounds 2.675 to 2.68, although
    // the nearest double lies slightly below it. A place without a value stays as written.
    const std::pair<std::string, std::string> cases[] = {
        {Format("{} has {} of {}", name, 3, "apples"), "星光{} has 3 of apples"},
        {Format("{1}/{0}", 10, 7), "7/10"},
        {Format("{} {} {} {}", true, 'x', U'星', Fruit::Pear), "true x 星 1"},
        {Format("{} {} {}", uint8_t{200}, LLONG_MIN, ULLONG_MAX), "200 -9223372036854775808 18446744073709551615"},
        {Format("{} {} {} {}", 0.1f, 0.1, 250000.f, -1e30), "0.1 0.1 250000 -1e+30"},
        {Format("{} {}", nothing, static_cast<int*>(nullptr)), "(null) 0x0"},
        {Format("{0:D2}:{1:D2} {2:D3} {3:D2}", 7, 123, -5, "上午"), "07:123 -005 上午"},
        {Format("{:N0} {:N0} {:N1} {:N0}", 999, -1234567, 999999.96, ULLONG_MAX),
         "999 -1,234,567 1,000,000.0 18,446,744,073,709,551,615"},
        {Format("{:F2} {:F1} {:F0} {:F2} {:F1}", 2.675, 3, 2.5f, -1e-7, 1e15), "2.68 3.0 3 0.00 1000000000000000.0"},
        {Format("{0:D} {0:X2} {0:D999} {0:", 1), "{0:D} {0:X2} {0:D999} {0:"},
        {Format("{} {} {2} {x} { {", 1), "1 {} {2} {x} { {"},
        {Format("{99999999999999999999}{-1}{0", 1), "{99999999999999999999}{-1}{0"},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(text, expected);
}
