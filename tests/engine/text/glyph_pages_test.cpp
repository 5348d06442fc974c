/*
 * Fills the glyph pages with huge letters, one per frame so that the pages differ in age, then
 * checks which page is emptied for a new letter.
 */
#include "engine/text/glyph_pages.h"

#include <gtest/gtest.h>

#include "engine/test/test_app.h"

using namespace eng;

TEST(GlyphPages, EmptyTheOneThatWasUnusedForLongest) {
    TestApp app;
    UseBoxFont();
    GlyphPages& pages = GlyphPages::Instance();
    const auto find = [&](char32_t letter) { return pages.Find({0x4E00 + letter, 500 * 64}); };
    int letters = 0;  // four fill a page
    // The search stands first in the condition so that it runs for every letter; 31 is the last of
    // 8 * 4.
    while (find(letters).page < GlyphPages::kCount - 1 || letters % 4 < 3) {
        ++letters;
        app.Frame();
    }
    EXPECT_EQ(letters, 31);
    const uint32_t stamp = pages.Stamp();
    // Page 0 is the oldest but is kept, so page 1 has to give way.
    pages.Keep(1);
    app.Frame();

    EXPECT_EQ(find(100).page, 1);
    EXPECT_NE(pages.Stamp(), stamp);
    EXPECT_EQ(find(0).page, 0) << "a text still shows it";
    EXPECT_EQ(find(4).page, 1) << "it was drawn again beside the new one";

    // When all are needed in one frame, what was built before keeps its picture.
    for (int letter = 0; letter < 32; ++letter)
        find(letter);
    const auto shown = pages.Page(0);
    for (int letter = 200; letter < 232; ++letter)
        find(letter);
    EXPECT_NE(pages.Page(0), shown);
}
