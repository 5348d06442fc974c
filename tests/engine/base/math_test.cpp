/*
 * Tests colours, rotations, transforms and rectangles with values that can be worked out by hand.
 * Vectors and angles go through ExpectNear, which allows for rounding. Several cases stand at a
 * border: a quarter turn about X, an axis scaled to nothing, NaN.
 */
#include "engine/base/math.h"

#include <gtest/gtest.h>

#include <cmath>

using namespace eng;

static void ExpectNear(const Vec3& a, const Vec3& b, float tolerance = 1e-4f) {
    // NaN is not less than the tolerance, so a broken result fails here too.
    EXPECT_LT((a - b).Length(), tolerance)
        << a.x << "," << a.y << "," << a.z << " is not " << b.x << "," << b.y << "," << b.z;
}

TEST(Math, ParsesColors) {
    EXPECT_EQ(Color::Parse("#FF8000"), Color::FromBytes(255, 128, 0));
    EXPECT_EQ(Color::Parse("#ff800040"), Color::FromBytes(255, 128, 0, 64));
    // Short colours double each digit: F80 is FF8800, and 0x88 is 136.
    EXPECT_EQ(Color::Parse("#F80"), Color::FromBytes(255, 136, 0));
    for (const char* broken : {"", "#", "FF8000", "#FF80", "#-F8000", "#FF800G", "#FF8000400"}) {
        EXPECT_FALSE(Color::Parse(broken)) << broken;
    }
}

TEST(Math, TurnsAboutZThenXThenY) {
    ExpectNear(Quat::FromEuler({0, 0, 90}) * Vec3{1, 0, 0}, {0, 1, 0});
    // Z takes the x axis to y, then X takes y to z; in the next line Y takes z back to x.
    ExpectNear(Quat::FromEuler({90, 0, 90}) * Vec3{1, 0, 0}, {0, 0, 1});
    ExpectNear(Quat::FromEuler({90, 90, 90}) * Vec3{1, 0, 0}, {1, 0, 0});

    for (const Vec3& angles : {Vec3{10, -20, 30}, Vec3{-39, 178, 0}, Vec3{0, 0, -179}, Vec3{-80, 170, 100}}) {
        ExpectNear(Quat::FromEuler(angles).ToEuler(), angles, 0.01f);
    }
    // At 90 degrees about X the other two turns share one axis and many angles mean the same
    // rotation, so the effect on a vector is compared.
    const Quat up = Quat::FromEuler({90, 30, 50});
    ExpectNear(Quat::FromEuler(up.ToEuler()) * Vec3{1, 2, 3}, up * Vec3{1, 2, 3}, 0.01f);
}

TEST(Math, InterpolatesRotationsTheShortWay) {
    const Quat from = Quat::FromEuler({0, 0, 170}), to = Quat::FromEuler({0, 0, -170});
    // The short way is 20 degrees across 180, and a quarter of it leads to 175.
    ExpectNear(Slerp(from, to, 0.25f).ToEuler(), {0, 0, 175}, 0.01f);
    ExpectNear(Slerp(from, to, 1).ToEuler(), {0, 0, -170}, 0.01f);
    ExpectNear(Slerp(from, from, 0.5f).ToEuler(), {0, 0, 170}, 0.01f);
}

TEST(Math, TransformsThereAndBack) {
    const Affine parent = Affine::Trs({5, 6, 7}, Quat::FromEuler({10, 20, 30}), {2, -3, 0.001f});
    const Affine child = Affine::Trs({-1, 0, 2}, Quat::FromEuler({0, 45, 0}), {1, 1, 4});
    const Vec3 point{3, -4, 5};
    ExpectNear((parent * child) * point, parent * (child * point));
    // The scale of 0.001 enlarges rounding errors on the way back, hence the wider tolerance.
    ExpectNear(*(parent * child).Inverse() * ((parent * child) * point), point, 0.01f);

    const Affine flat = Affine::Trs({}, Quat::FromEuler({10, 20, 30}), {0, 1, 1});
    EXPECT_FALSE(flat.Inverse());
    EXPECT_FALSE((flat * child).Inverse()) << "rounding must not bring a lost axis back";
    EXPECT_FALSE(Affine::Trs({}, {}, {NAN, 1, 1}).Inverse());
}

TEST(Math, IntersectsRectangles) {
    const Rect rect{0, 0, 10, 10};
    EXPECT_EQ(rect.Intersect({5, -5, 10, 10}), (Rect{5, 0, 5, 5}));
    EXPECT_TRUE(rect.Intersect({20, 2, 5, 5}).Empty());
    EXPECT_TRUE(rect.Contains({0, 0}));
    EXPECT_FALSE(rect.Contains({10, 5}));
    EXPECT_EQ(Clamp01(NAN), 0);
}
