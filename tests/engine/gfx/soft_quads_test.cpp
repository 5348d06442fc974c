/*
 * Draws single quads into a tiny picture in memory and compares its pixels. Pixels are 0xAARRGGBB
 * numbers, and the ground is blue, so that whatever a quad touched stands out. The tests cover
 * blending, clipping with extreme corners, and textures.
 */
#include "engine/gfx/soft_quads.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <limits>
#include <random>

using namespace eng;

namespace {

struct SoftQuads : testing::Test {
    static constexpr int kSide = 11;  // no multiple of the four pixels that are blended at once
    static constexpr uint32_t kBlue = 0xFF0000FF;
    // Has to come before target, which is made from the address of these pixels.
    std::vector<uint32_t> pixels = std::vector(kSide * kSide, kBlue);
    SoftPicture target{pixels.data(), kSide, kSide, kSide};
};

}  // namespace

TEST_F(SoftQuads, BlendEachPixelWithinTheClipOnce) {
    constexpr Rgba kVeil{255, 0, 0, 51};
    constexpr PixelRect kClip{1, 2, 9, 7};
    const std::vector<std::vector<ScreenVertex>> quads{
        {{-5, -5, kVeil}, {1e9, -5, kVeil}, {1e9, 20, kVeil}, {-5, 20, kVeil}},
        {{5.5f, -30, kVeil},
         {40, 5.5f, kVeil},
         {5.5f, 40, kVeil},
         {-30, 5.5f, kVeil}}};  // its seam meets pixels' middles
    for (const auto& quad : quads) {
        std::ranges::fill(pixels, kBlue);
        DrawSoftQuad(target, kClip, {}, quad.data());
        // Alpha 51 is a fifth: 51 red (0x33) and 204 blue (0xCC). Where two halves of a quad both
        // blended a pixel, its blue would fall to about 163.
        EXPECT_EQ(std::ranges::count(pixels, 0xFF3300CC), kClip.width * kClip.height);
        EXPECT_EQ(std::ranges::count(pixels, kBlue), kSide * kSide - kClip.width * kClip.height);
    }
}

TEST_F(SoftQuads, StayWithinTheClipWhateverTheirCornersAre) {
    constexpr float kEndless = std::numeric_limits<float>::infinity();
    constexpr float kPlaces[] = {-kEndless, -3e38f, -1, 0, 0.5f, 4.5f, 4.5001f, 10, 1e9f, kEndless, NAN};
    // Leaves a border one pixel wide, which the check at the end expects to be untouched.
    constexpr PixelRect kClip{1, 1, kSide - 2, kSide - 2};
    std::vector<uint32_t> texels(3 * 5, 0xFFFF0000);
    // Without a seed of its own it gives the same corners in every run, so a failure can be
    // repeated.
    std::minstd_rand random;
    const auto any = [&] { return kPlaces[random() % std::size(kPlaces)]; };
    for (int round = 0; round < 2000; ++round) {
        ScreenVertex quad[4];
        for (ScreenVertex& corner : quad)
            corner = {any(), any(), {}, any(), any()};
        if (round % 2) {  // upright
            quad[1] = {quad[2].x, quad[0].y, {}, quad[2].u, quad[0].v};
            quad[3] = {quad[0].x, quad[2].y, {}, quad[0].u, quad[2].v};
        }
        DrawSoftQuad(target, kClip, {texels.data(), 3, 3, 5}, quad);
    }
    for (int i = 0; i < kSide; ++i) {
        for (const uint32_t pixel :
             {target.Row(0)[i], target.Row(kSide - 1)[i], target.Row(i)[0], target.Row(i)[kSide - 1]})
            EXPECT_EQ(pixel, kBlue);
    }
}

TEST_F(SoftQuads, StretchMirrorAndTintATexture) {
    uint32_t texels[] = {0xFFFFFFFF, 0x00FFFFFF, 0xFF00FF00};
    constexpr Rgba kTint{255, 128, 0};
    // The left edge has u 1 and the right one u 0, so three texels fill six pixels in reverse:
    // tinted green, nothing, tinted white. The seventh pixel lies outside.
    const ScreenVertex quad[] = {{6, 0, kTint, 0, 0}, {0, 0, kTint, 1, 0}, {0, 1, kTint, 1, 1}, {6, 1, kTint, 0, 1}};
    DrawSoftQuad(target, target.Whole(), {texels, 3, 3, 1}, quad);
    pixels.resize(7);
    EXPECT_EQ(pixels, (std::vector<uint32_t>{0xFF008000, 0xFF008000, kBlue, kBlue, 0xFFFF8000, 0xFFFF8000, kBlue}));
}
