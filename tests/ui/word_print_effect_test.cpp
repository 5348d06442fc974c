/*
 * Types texts with WordPrintEffect and compares what the widget shows, frame by frame, with a
 * written timetable. Watch drives the client in steps of a hundredth of a second and notes each
 * change; the fixture's counter tells how often a text has reported its end. Each of the ways to
 * finish, by typing, skipping, clearing or stopping, must report it exactly once.
 */
#include "ui/texts/word_print_effect.h"

#include <gtest/gtest.h>

#include "game/account/player_role_info.h"
#include "tests/test_client.h"

namespace {

struct WordPrintEffectTest : testing::Test {
    TestClient client;
    eng::Text* text = eng::Node::Create("Talk")->Add<eng::Text>();
    WordPrintEffect print{text};
    int ends = 0;
    eng::Callback<> end = [this] { ++ends; };

    // What stands there whenever it has changed, with the hundredths of a second at which it did.
    std::string Watch(int hundredths) {
        // Starts from what is there already, so text left from before isn't noted as a change.
        std::string seen, last = text->GetText();
        for (int i = 1; i <= hundredths; ++i) {
            client.Frame(0.01);
            if (text->GetText() == last) continue;
            last = text->GetText();
            seen += std::to_string(i) + ":" + last + " ";
        }
        return seen;
    }
};

}  // namespace

TEST_F(WordPrintEffectTest, TypesLikeSomebodySpeaks) {
    PlayerRoleInfo::Name = "小满";
    PlayerRoleInfo::Nickname = "#1%";
    // A character takes 5 frames, but 13 pass after the comma: 11 + 13 = 24. Text between percent
    // signs appears in one step, as "bc" does at 6. A keyword between # signs prints nothing yet
    // uses up a step, so H follows a at 11, not at 6. The signs in the nickname come out in full
    // width.
    const std::pair<const char*, const char*> cases[] = {
        {"你好，世界", "1:你 6:你好 11:你好， 24:你好，世 29:你好，世界 "},
        {"a%bc%d", "1:a 6:abc 11:abcd "},
        {"%%player%!", "1:小满 6:小满! "},
        {"%%nickname，早%", "1:＃1％，早 "},
        {"a#smile#Hi", "1:a 11:aH 16:aHi "},
        {"Hi#never closed", "1:H 6:Hi "},
    };
    std::string keywords;
    print.OnKeywordCall = [&](const std::string& word) { keywords += word + " "; };
    for (const auto& [content, seen] : cases) {
        ends = 0;
        print.Play(content, end);
        EXPECT_EQ(Watch(40), seen) << content;
        EXPECT_EQ(ends, 1) << content;
    }
    // Gathered over all cases, so the keyword that is never closed has not been reported either.
    EXPECT_EQ(keywords, "smile ");
}

TEST_F(WordPrintEffectTest, EndsOnceHoweverItEnds) {
    print.Play("一二三四五六", end);
    Watch(2);
    print.Skip();
    // Skip doesn't write at once: the rest appears when the next character is due, 2 + 4 = 6
    // frames after the start.
    EXPECT_EQ(Watch(10), "4:一二三四五六 ");
    EXPECT_EQ(ends, 1);

    print.Play("一二三四五六", end);
    Watch(2);
    print.Clear();
    // Clear reports the end within the call, and the frames that follow must not report it again.
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(Watch(20), "");
    EXPECT_EQ(text->GetText(), "");
    EXPECT_EQ(ends, 2);
}

TEST_F(WordPrintEffectTest, GoesOnBehindAnEmptyText) {
    // The empty text ends and starts the next one from its own callback. If finishing the first
    // undid the second, end would never be called.
    print.Play("", [&] { print.Play("一二三", end); });
    Watch(2);
    print.Stop();
    EXPECT_EQ(Watch(20), "");
    EXPECT_EQ(ends, 1);
}
