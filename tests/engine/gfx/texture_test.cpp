#include <gtest/gtest.h>

#include "engine/gfx/sprite_pages.h"

using namespace eng;

TEST(Texture, IsWrittenAsAFileAndReadBack) {
    std::vector<Rgba> pixels(16 * 8, Rgba{200, 100, 50, 255});
    pixels[0] = {10, 20, 30, 40};
    const Texture texture(16, 8, pixels);
    const auto png = Texture::FromBytes(texture.EncodePng());
    ASSERT_TRUE(png);
    EXPECT_EQ(png->Width(), 16);
    EXPECT_TRUE(std::equal(pixels.begin(), pixels.end(), png->Pixels().begin()));

    const auto jpeg = Texture::FromBytes(texture.EncodeJpeg(95));
    ASSERT_TRUE(jpeg);
    EXPECT_EQ(jpeg->Height(), 8);
    EXPECT_NEAR(jpeg->Pixels().back().r, 200, 4);

    for (const char* broken : {"", "no picture", "\x89PNG\r\n\x1a\n"})
        EXPECT_FALSE(Texture::FromBytes(broken)) << broken;
}

TEST(Texture, FollowsWhatIsWritten) {
    Texture texture(4, 4);
    const auto grey = texture.Grey();
    const std::vector<Rgba> red(4, Rgba{255, 0, 0, 255});
    texture.Write(2, 1, 2, 2, red);
    EXPECT_EQ(texture.Pixels()[1 * 4 + 2], red[0]);
    EXPECT_EQ(texture.Pixels()[1 * 4 + 1].a, 0);
    EXPECT_NE(texture.Grey(), grey);
    EXPECT_EQ(texture.Grey()->Pixels()[1 * 4 + 2], GreyOf(red[0]));
    EXPECT_ANY_THROW(texture.Write(3, 1, 2, 2, red));
    EXPECT_ANY_THROW(texture.Write(0, 0, 4, 4, red));
}

TEST(SlicedPicture, ShrinksItsCornersEvenlyWhenTheyDoNotFit) {
    constexpr Rgba kRed{255, 0, 0, 255};
    std::vector<Rgba> pixels(16 * 16, kRed);
    for (int i = 0; i < 16 * 16; ++i) {
        const int x = i % 16, y = i / 16;
        if ((x < 4 || x >= 12) && (y < 4 || y >= 12)) pixels[static_cast<size_t>(i)] = {};
    }
    const Texture texture(16, 16, pixels);
    DrawCut({texture, {0, 0, 16, 16}, {16, 16}, {8, 8, 8, 8}}, 40, 8, pixels);
    for (int row = 0; row < 8; ++row) {
        const auto line = pixels.begin() + row * 40;
        EXPECT_EQ(std::count(line, line + 40, kRed), row < 2 || row >= 6 ? 36 : 40) << row;
    }
}
