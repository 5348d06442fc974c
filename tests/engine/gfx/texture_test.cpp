/*
 * Pixel vectors are turned into textures, encoded to PNG or JPEG bytes and decoded again, written
 * to in part, and drawn as a stretched picture with borders. Pixels lie row by row, so x, y is
 * found at y * width + x, and the checks compute their indices from that. Everything is built in
 * memory and needs no running application.
 */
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
    // JPEG loses detail, so a single channel is compared with a tolerance, in the pixel farthest
    // from the odd one at the start.
    EXPECT_NEAR(jpeg->Pixels().back().r, 200, 4);
}

TEST(Texture, ShowsNothingOfDamagedStrangeAndHugeFiles) {
    const auto white = [](int width, int height) { return Texture(width, height, std::vector<Rgba>(width * height)); };
    const std::string png = white(4096, 1).EncodePng(), jpeg = white(1, 4096).EncodeJpeg(90);
    const std::string text("\0\0\0\3tEXta\0b\xDC\x49\xA2\x3B", 15);
    const std::string gif("GIF89a\1\0\1\0\x80\0\0\xFF\xFF\xFF\0\0\0,\0\0\0\0\1\0\1\0\0\2\2D\1\0;", 35);
    // The sizes stand on both sides of the limit: 4096 is shown and 4097 refused, for width and
    // height. A PNG cut at 8 bytes keeps its signature alone; cut at 33 it also keeps the 25 bytes
    // of its header chunk, but has no pixel data.
    const struct {
        const char* name;
        std::string bytes;
        bool seen = false;
    } files[] = {
        {"nothing", ""},
        {"no picture", "no picture"},
        {"a PNG", png, true},
        {"a PNG of which only the beginning came", png.substr(0, 8)},
        {"a PNG that was cut off after a text", png.substr(0, 33) + text},
        {"a PNG without its last byte", png.substr(0, png.size() - 1)},
        {"a PNG that is too wide", white(4097, 1).EncodePng()},
        {"a JPEG", jpeg, true},
        {"a JPEG of which only the beginning came", jpeg.substr(0, 20)},
        {"a JPEG that is too high", white(1, 4097).EncodeJpeg(90)},
        {"a GIF", gif},
        {"shapes", "<svg width='4096' height='1'><rect width='9' height='9'/></svg>", true},
        {"shapes that are too wide", "<svg width='4097' height='1'><rect width='9' height='9'/></svg>"},
        {"a gradient without colours",
         "<svg width='9' height='9'><linearGradient id='a'/><rect width='9' height='9' fill='url(#a)'/></svg>"},
    };
    for (const auto& file : files) {
        const auto texture = Texture::FromBytes(file.bytes);
        // A refused file and a fully transparent picture both count as not seen. White pictures
        // pass only because a default Rgba has some alpha.
        EXPECT_EQ(texture && texture->Pixels()[0].a > 0, file.seen) << file.name;
    }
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
    // Columns 3 and 4 would be needed, but the last one is 3. The next call fits the texture but
    // brings 4 pixels instead of 16.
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
    // Borders of 8 and 8 need 16 rows where there are 8, so they are halved in both directions.
    // The clear 4 x 4 corners become 2 x 2, which leaves 40 - 2 * 2 = 36 red pixels in the two
    // outer rows at either end.
    DrawCut({texture, {0, 0, 16, 16}, {16, 16}, {8, 8, 8, 8}}, 40, 8, pixels);
    for (int row = 0; row < 8; ++row) {
        const auto line = pixels.begin() + row * 40;
        EXPECT_EQ(std::count(line, line + 40, kRed), row < 2 || row >= 6 ? 36 : 40) << row;
    }
}
