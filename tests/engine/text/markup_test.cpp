/*
 * Prints marked-up text in a compact form and compares it with the expected one. Letters carry an
 * index into a table of looks, and index 0 is the plain look, which prints without brackets. A tag
 * that is unknown, unclosed, wrongly nested or out of range is expected to come back as ordinary
 * letters, so much of the table is about text that must not change.
 */
#include "engine/text/markup.h"

#include <gtest/gtest.h>

#include "engine/base/format.h"
#include "engine/base/utf8.h"
#include "engine/gfx/sprite.h"

using namespace eng;

static std::string Print(const LetterLook& look) {
    std::string printed = "[";
    if (look.color) {
        for (const uint8_t part : {look.color->r, look.color->g, look.color->b})
            printed += {"0123456789ABCDEF"[part / 16], "0123456789ABCDEF"[part % 16]};
        if (look.color->a != 255) printed += Format("/{}", look.color->a);
    }
    // 20 is the size the tests pass in, so a size is printed when it differs from that.
    if (look.size != 20) printed += Format(" {}", look.size);
    if (look.bold) printed += " b";
    if (look.IsBox()) printed += Format(" {} wide {}", look.boxWidth, look.boxName);
    return printed + '|';
}

// Letters that look alike stand in one pair of brackets: "a[FF0000|b]" is a plain a and a red b.
static std::string Print(const MarkedText& marked) {
    std::string printed;
    // 0 stands for the plain look, so no bracket is open at the start.
    uint32_t last = 0;
    for (const Letter& letter : marked.letters) {
        const LetterLook& look = marked.looks[letter.look];
        if (letter.look != last && last) printed += ']';
        if (letter.look != last && letter.look) printed += Print(look);
        if (!look.IsBox()) AppendCodePoint(printed, letter.character);
        last = letter.look;
    }
    return last ? printed + ']' : printed;
}

TEST(Markup, AppliesTagsAndShowsEverythingElseAsTyped) {
    Atlas digits;
    digits.sprites.push_back(std::make_shared<Sprite>());
    digits.sprites[0]->name = "7";
    // The box becomes 15 / 30 = 0.5 wide in proportion to its height, which is the 0.5 in the
    // sprite case below.
    digits.sprites[0]->size = {15, 30};

    const std::pair<const char*, const char*> cases[] = {
        {"a<color=#FF0000>b</color>c", "a[FF0000|b]c"},
        {"<color='#ff000080'>b</color>", "[FF0000/128|b]"},
        {"<color=\"RED\">星</color>", "[FF0000|星]"},
        {"<color=red>a<size=30>b<b>c</b></size></color>", "[FF0000|a][FF0000 30|b][FF0000 30 b|c]"},
        {"a<quad size=26 width=1.5 name=12>b", "a[ 26 1.5 wide 12|]b"},
        {"<sprite=7><sprite=8>", "[ 0.5 wide 7|]<sprite=8>"},

        {"<color=#FF0000>never closed", "<color=#FF0000>never closed"},
        {"</color></b>", "</color></b>"},
        {"<color=red><b>Tom</color> wins</b>", "[FF0000|<b>Tom] wins</b>"},
        {"<color=#12345>a</color>", "<color=#12345>a</color>"},
        {"<color=>a</color> <color=mauve>b</color>", "<color=>a</color> <color=mauve>b</color>"},
        {"<size=0>a</size><size=99999>b</size>", "<size=0>a</size><size=99999>b</size>"},
        {"<size=nan>a</size>", "<size=nan>a</size>"},
        {"<quad size=400 width=400 name=x>", "<quad size=400 width=400 name=x>"},
        {"<quad size=26 width=1><i>a</i> 1 < 2 > 0 <<b>c</b", "<quad size=26 width=1><i>a</i> 1 < 2 > 0 <<b>c</b"},
        {"<b>a<b</b>", "[ b|a<b]"},
        {"<a href=x>y</a>", "<a href=x>y</a>"},
    };
    for (const auto& [text, expected] : cases) {
        EXPECT_EQ(Print(ReadMarkup(text, {.size = 20}, true, &digits)), expected);
        // With tags turned off, each letter has the plain look and the text comes back unchanged.
        EXPECT_EQ(Print(ReadMarkup(text, {.size = 20}, false)), text);
    }
}

TEST(Markup, EscapedTextsShowAsTypedAmongTags) {
    const std::string name = RichEscape("</color><b>Tom</b>");
    std::string shown = Print(ReadMarkup("<color=red>" + name + "</color>!", {.size = 20}, true));
    // Any U+2060 put in by the escaping has no width on screen but would spoil the comparison; it
    // takes three bytes in UTF-8.
    for (size_t at; (at = shown.find("\u2060")) != std::string::npos;)
        shown.erase(at, 3);
    EXPECT_EQ(shown, "[FF0000|</color><b>Tom</b>]!");
}
