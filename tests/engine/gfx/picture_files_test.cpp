/*
 * Checks how lines of an atlas and picture files become sprites and textures. Each test writes a
 * folder of small files, starts an app on it and loads by name through Assets. Where a file and a
 * line both fit a name, the file's picture is taken. Mistakes must yield nothing and report the
 * file and line they are in.
 */
#include <gtest/gtest.h>

#include "engine/assets/assets.h"
#include "engine/gfx/sprite.h"
#include "engine/test/test_app.h"
#include "engine/test/test_files.h"

using namespace eng;

namespace {

Rgba MiddleOf(const Texture& texture) {
    return texture.Pixels()[static_cast<size_t>(texture.Height() / 2 * texture.Width() + texture.Width() / 2)];
}

const std::string kBlueSvg = "<svg width='8' height='6'><rect width='8' height='6' fill='#00F'/></svg>";

}  // namespace

TEST(Atlas, DrawsItsLines) {
    TestFiles files{{"res/Atlas/x/blue.svg", kBlueSvg},
                    {"res/Atlas/real.png", Texture(3, 3, std::vector<Rgba>(9, Rgba{1, 2, 3})).EncodePng()},
                    {"res/Atlas/ui.atlas",
                     "atlas ui\n"
                     "  plain 16x8 #FF0000 round=2\n"
                     "  edge 16x8 #FF0000 border=(6,#00FF00)\n"
                     "  shapes 20x20 svg=\"<circle cx='10' cy='10' r='9' fill='#FF0000'/>\"\n"
                     "  blue file=x/blue.svg slice=(1,2,3,2)\n"
                     "  wide 80x60 file=x/blue.svg\n"
                     "  real 40x40 #FF0000\n"
                     "  Rank{1-2} 20x20 #FF0000 text=\"$\"\n"
                     "  Item_* 40x40 #000080 label\n"}};
    // The files are declared before the app and so are removed after it, which keeps the folder
    // there as long as the app may read it.
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    const auto atlas = Assets::Load<Atlas>("Atlas/ui");
    ASSERT_TRUE(atlas);
    struct Case {
        const char* name;
        Vec2 size;
        Rgba middle;
    };
    // The border of 6 on "edge" leaves nothing of a height of 8, so even its middle is green.
    // "blue" names no size and takes the 8 x 6 of its file. "real" gets its pixels from real.png
    // but keeps the 40 x 40 of its line.
    const Case cases[] = {
        {"plain", {16, 8}, {255, 0, 0}}, {"edge", {16, 8}, {0, 255, 0}},  {"shapes", {20, 20}, {255, 0, 0}},
        {"blue", {8, 6}, {0, 0, 255}},   {"wide", {80, 60}, {0, 0, 255}}, {"real", {40, 40}, {1, 2, 3}},
    };
    for (const Case& entry : cases) {
        const auto sprite = atlas->Find(entry.name);
        ASSERT_TRUE(sprite) << entry.name;
        EXPECT_EQ(sprite->size, entry.size) << entry.name;
        EXPECT_EQ(MiddleOf(*sprite->texture), entry.middle) << entry.name;
    }
    EXPECT_EQ(atlas->Find("blue")->border, (Border{1, 2, 3, 2}));
    // Two lines that name the same file share one texture; their sizes and borders belong to the
    // sprites.
    EXPECT_EQ(atlas->Find("blue")->texture, atlas->Find("wide")->texture);

    const auto letters = [](const Sprite& sprite) {
        const auto pixels = sprite.texture->Pixels();
        return std::count_if(pixels.begin(), pixels.end(), [](Rgba c) { return c.g > 128; });
    };
    // The grounds have no green at all, so pixels with much of it can only come from the letters.
    EXPECT_GT(letters(*atlas->Find("Rank2")), 5);
    EXPECT_FALSE(atlas->Find("Rank3"));
    EXPECT_GT(letters(*atlas->Find("Item_7")), 5);
    // A star stands for whatever follows, but asking twice for one name must give the very same
    // sprite. Upper and lower case differ.
    EXPECT_EQ(atlas->Find("Item_7"), atlas->Find("Item_7"));
    EXPECT_FALSE(atlas->Find("item_7"));
}

TEST(Atlas, SaysWhereAMistakeIs) {
    const std::pair<const char*, const char*> cases[] = {
        {"atlas a\n  x 10x10 #FF0000 rond=3\n", "a.atlas:2: expected a size, a colour"},
        {"atlas a\n  x #FF0000\n", "a.atlas:2: expected a size such as 160x56"},
        {"atlas a\n  x 10x10 svg=\"<rect width=5/>\"\n", "a.atlas:2: these shapes can't be read"},
        {"picture a\n", "a.atlas:1: expected atlas"},
    };
    for (const auto& [text, message] : cases) {
        TestFiles files{{"res/Atlas/a.atlas", text}};
        TestApp app(1280, 720, {.dataFolder = files.Folder()});
        app.ExpectError(message);
        EXPECT_FALSE(Assets::Load<Atlas>("Atlas/a"));
    }
}

TEST(Textures, HaveAFileOrALineInPictures) {
    TestFiles files{{"res/Textures/Card_1.svg", kBlueSvg},
                    {"res/Textures/pictures.atlas", "atlas pictures\n  Card_* 30x40 #FF0000\n"}};
    TestApp app(1280, 720, {.dataFolder = files.Folder()});
    // The width of 8 comes from the file, although Card_* fits this name too and would make it 30
    // wide.
    EXPECT_EQ(Assets::Load<Texture>("Textures/Card_1")->Width(), 8);
    EXPECT_EQ(Assets::Load<Texture>("Textures/Card_2")->Height(), 40);
    EXPECT_FALSE(Assets::Load<Texture>("Textures/Other"));
}
