/*
 * Draws from seeded generators, so that a failure can be repeated, and checks the bounds of Range
 * and the effect of Seed.
 */
#include "engine/base/random.h"

#include <gtest/gtest.h>

#include <climits>
#include <set>

using namespace eng;

TEST(Random, StaysInItsRange) {
    Random random(7);
    std::set<int> seen;
    for (int i = 0; i < 1000; ++i) {
        seen.insert(random.Range(-1, 3));
        const float real = random.Range(0.1f, 0.3f);
        EXPECT_TRUE(real >= 0.1f && real <= 0.3f) << real;
    }
    EXPECT_EQ(seen, (std::set{-1, 0, 1, 2}));
    EXPECT_EQ(random.Range(5, 5), 5);
    EXPECT_EQ(random.Range(5.f, 5.f), 5.f);
    // The distance between these ends, 2^32 - 1, does not fit into an int.
    EXPECT_LT(random.Range(INT_MIN, INT_MAX), INT_MAX);
}

TEST(Random, RepeatsItselfFromTheSameSeed) {
    Random first(42), second(1);
    second.Seed(42);
    for (int i = 0; i < 10; ++i)
        EXPECT_EQ(first.Range(0, 1000000), second.Range(0, 1000000));
}
