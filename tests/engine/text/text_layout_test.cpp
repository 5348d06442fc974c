/*
 * Lays out short texts in a font of plain boxes, whose widths can be worked out in the head, and
 * compares line breaks and total size. Each row of the table gives a text, its bounds and what to
 * do when it doesn't fit; Lines joins the resulting lines with a bar for the comparison.
 */
#include "engine/text/text_layout.h"

#include <gtest/gtest.h>

#include "engine/base/utf8.h"
#include "engine/text/font.h"

using namespace eng;

static std::string Lines(const TextLayout& layout) {
    std::string lines;
    for (const LetterLine& line : layout.lines) {
        if (&line != &layout.lines[0]) lines += '|';
        for (uint32_t i = line.first; i < line.end; ++i) {
            // A line's range may include its line feed, which the bar already stands for.
            if (layout.letters[i].character != '\n') AppendCodePoint(lines, layout.letters[i].character);
        }
    }
    return lines;
}

// Letters are 20 wide, or 10 below U+0100, and lines are 20 high.
TEST(TextLayout, BreaksShrinksAndCuts) {
    // Over may exceed the bounds. With wrapping at 80, four letters of 今夜有光。 would fit, but the
    // full stop may not begin a line, so 光 goes down with it. A space at a line's end isn't
    // counted: "one two " measures 70.
    constexpr auto kOver = TextFit::Over;
    constexpr auto kCut = TextFit::Cut;
    // Shrink makes a width of 80 fit into 60 with a size of 15. Eight letters would need 7.5, but
    // the size stops at 10 and the rest is cut.
    constexpr auto kShrink = TextFit::Shrink;
    const struct {
        const char* text;
        bool wrap;
        TextFit fit;
        Vec2 bounds;
        const char* lines;
        Vec2 size;
    } cases[] = {
        {"", true, kOver, {100, 0}, "", {0, 20}},
        {"今夜有光", false, kOver, {40, 20}, "今夜有光", {80, 20}},
        {"今夜有光", true, kOver, {79, 20}, "今夜有|光", {60, 40}},
        {"今夜有光", true, kOver, {0, 0}, "今夜有光", {80, 20}},
        {"今夜\n有光\n", true, kOver, {100, 0}, "今夜|有光|", {40, 60}},
        {"今夜有光。", true, kOver, {80, 0}, "今夜有|光。", {60, 40}},
        {"他说“好的”", true, kOver, {60, 0}, "他说|“好|的”", {40, 60}},
        {"。。。", true, kOver, {20, 0}, "。|。|。", {20, 60}},
        {"one two three", true, kOver, {80, 0}, "one two |three", {70, 40}},
        {"等级12,345满", true, kOver, {80, 0}, "等级|12,345满", {80, 40}},
        {"incomprehensible", true, kOver, {50, 0}, "incom|prehe|nsibl|e", {50, 80}},
        {"wonder.", true, kOver, {60, 0}, "wonde|r.", {50, 40}},

        {"今夜有光", false, kCut, {80, 20}, "今夜有光", {80, 20}},
        {"今夜有光", false, kCut, {70, 20}, "今夜…", {60, 20}},
        {"今夜有光今夜有光", true, kCut, {60, 40}, "今夜有|光今…", {60, 40}},
        {"今夜 \n有光", false, kCut, {100, 20}, "今夜…", {60, 20}},
        {"今夜", false, kCut, {5, 5}, "…", {20, 20}},

        {"今夜有光", false, kShrink, {60, 20}, "今夜有光", {60, 15}},
        {"今夜有光今夜有光", true, kShrink, {60, 40}, "今夜有光|今夜有光", {60, 30}},
        {"今夜有光今夜有光", false, kShrink, {60, 20}, "今夜有光今…", {60, 10}},
    };
    const auto font = MakeBoxFont();
    for (const auto& [text, wrap, fit, bounds, lines, size] : cases) {
        const TextLayout layout = LayOut(text, {.size = 20, .wrap = wrap, .fit = fit}, bounds, *font);
        EXPECT_EQ(Lines(layout), lines);
        EXPECT_EQ(layout.size.x, size.x) << text << lines;
        EXPECT_EQ(layout.size.y, size.y) << text << lines;
    }
}

TEST(TextLayout, LinesAreAsHighAsTheirLargestLetter) {
    const auto font = MakeBoxFont();
    const auto layout =
        LayOut("a<size=40>b</size>c\n<b>dd</b>\n<quad size=30 width=2 name=x>", {.size = 20}, {}, *font);
    ASSERT_EQ(layout.lines.size(), 3u);
    EXPECT_EQ(layout.lines[0].width, 10 + 20 + 10);
    EXPECT_EQ(layout.lines[0].height, 40);
    EXPECT_EQ(layout.lines[0].base, 32);
    EXPECT_EQ(layout.lines[1].width, 21);  // bold letters are drawn twice, one unit apart
    EXPECT_EQ(layout.lines[2].width, 60);
    // The box stands on the base; the 4 below it are a fifth of the usual size 20, just as 40 - 32
    // is a fifth of 40.
    EXPECT_EQ(layout.lines[2].height, 30 + 4);
    EXPECT_EQ(layout.lines[2].base, 60 + 30);
}
