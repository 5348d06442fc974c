/*
 * Checks the easing curves in two ways: by walking through the Ease values up to BounceInOut for
 * their ends and their smoothness, and by comparing known points of curves looked up by name.
 */
#include "engine/base/ease.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace eng;

TEST(Ease, RunsFromZeroToOneWithoutJumps) {
    for (int i = 0; i <= static_cast<int>(Ease::BounceInOut); ++i) {
        const Ease ease = static_cast<Ease>(i);
        EXPECT_EQ(Apply(ease, 0), 0) << i;
        EXPECT_EQ(Apply(ease, 1), 1) << i;
        // In its first step circOut climbs to sqrt(1 - 0.999^2) = 0.0447, just under the tolerance
        // of 0.05.
        for (float t = 0; t < 1; t += 0.001f) {
            EXPECT_NEAR(Apply(ease, t), Apply(ease, t + 0.001f), 0.05f) << i << " at " << t;
        }
    }
    EXPECT_EQ(Apply(Ease::CircIn, 1.5f), 1);
    // NaN fails ordinary comparisons, so it needs a rule of its own: it counts as the start.
    EXPECT_EQ(Apply(Ease::CircIn, NAN), 0);
}

TEST(Ease, HasTheUsualCurves) {
    const struct {
        const char* name;
        float t, expected;
    } cases[] = {{"linear", 0.25f, 0.25f},     {"quadIn", 0.5f, 0.25f},        {"quadOut", 0.5f, 0.75f},
                 {"quadInOut", 0.25f, 0.125f}, {"sineInOut", 0.5f, 0.5f},      {"cubicOut", 0.5f, 0.875f},
                 {"quintIn", 0.5f, 0.03125f},  {"expoOut", 0.5f, 0.96875f},    {"circOut", 0.5f, 0.866025f},
                 {"backOut", 0.5f, 1.0877f},   {"bounceOut", 0.5f, 0.765625f}, {"bounceOut", 0.9f, 0.988125f}};
    for (const auto& c : cases)
        EXPECT_NEAR(Apply(EaseByName(c.name).value(), c.t), c.expected, 1e-4f) << c.name;
    // Names are matched by case and need their direction.
    EXPECT_FALSE(EaseByName("QuadOut"));
    EXPECT_FALSE(EaseByName("quad"));
}
