#include "engine/gfx/soft_quads.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace eng;

namespace {

struct SoftQuads : testing::Test {
    static constexpr int kSide = 11;  // no multiple of the four pixels that are blended at once
    static constexpr uint32_t kBlue = 0xFF0000FF;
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
        EXPECT_EQ(std::ranges::count(pixels, 0xFF3300CC), kClip.width * kClip.height);
        EXPECT_EQ(std::ranges::count(pixels, kBlue), kSide * kSide - kClip.width * kClip.height);
    }
}

TEST_F(SoftQuads, StretchMirrorAndTintATexture) {
    uint32_t texels[] = {0xFFFFFFFF, 0x00FFFFFF, 0xFF00FF00};
    constexpr Rgba kTint{255, 128, 0};
    const ScreenVertex quad[] = {{6, 0, kTint, 0, 0}, {0, 0, kTint, 1, 0}, {0, 1, kTint, 1, 1}, {6, 1, kTint, 0, 1}};
    DrawSoftQuad(target, target.Whole(), {texels, 3, 3, 1}, quad);
    pixels.resize(7);
    EXPECT_EQ(pixels, (std::vector<uint32_t>{0xFF008000, 0xFF008000, kBlue, kBlue, 0xFFFF8000, 0xFFFF8000, kBlue}));
}
