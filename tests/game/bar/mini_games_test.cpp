/*
 * Plays the piano, card, difference and lot games through the launcher and their forms, and
 * compares what reaches the end and exit callbacks. A game is launched, its files are awaited, its
 * start button is tapped where it has one, and then it is left, restarted or run to its end panel.
 * The callbacks fill ends and exits, so an empty list is evidence too: it shows that nothing was
 * reported. The lot tests also play the server's part and push the answer themselves.
 */
#include <algorithm>

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/tool_kit.h"
#include "engine/host/files.h"
#include "engine/test/test_http.h"
#include "game/bar/card_match/card_item.h"
#include "game/bar/draw_lot/draw_lot_ui.h"
#include "proto/enums.h"
#include "proto/game_message.pb.h"
#include "tests/game/bar/mini_game_client.h"
#include "ui/widgets/time_count_down.h"

using MiniGames = MiniGameTest;

// Each game is launched twice: once to be restarted and left, once to run out untouched. The field
// left is what the exit callback must bring, idle what the end callback must bring when nobody
// plays. For the piano, idle is 60 of 300, which is 20 for each of its three melodies.
TEST_F(MiniGames, EachRestartsSilentlyIsLeftAndEndsWhileOtherCountdownsGoOn) {
    const struct {
        int game, level;
        const char* form;
        MiniGameModel::Results left, idle;
    } kGames[] = {{MiniGameModel::kPiano, 133001, "PianoUI", {0, 300}, {60, 300}},
                  {MiniGameModel::kCardMatch, 0, "CardMatchUI", {}, {0}},
                  {MiniGameModel::kDifference, 0, "DifferenceUI", {}, {0}}};
    const auto play = [&] {
        AwaitFiles();
        if (client.Wait(0.1).Shows("startButton")) client.Tap("startButton");
    };
    for (const auto& [game, level, form, left, idle] : kGames) {
        SCOPED_TRACE(form);
        ends = exits = {};
        TimeCountDown other(100, TimeFormat::SECOND, {}, {}, false);
        Launch(game, level);
        play();
        // A minute with the settings open must not use up the game's time, or the end panel would
        // be there.
        client.Tap("settingButton").Wait(60);
        EXPECT_FALSE(client.Shows("endPanel"));
        client.Tap("restartButton");
        play();
        // A restart is silent; only the exit button below adds a report, and just one.
        EXPECT_EQ(exits, Reports{});
        EXPECT_FALSE(client.Tap("settingButton").Tap("exitButton").Shows(form));
        EXPECT_EQ(exits, Reports{left});

        Launch(game, level);
        play();
        client.Tap("settingButton").Tap("resumeButton");
        RunUntilShown("endPanel", 70);
        EXPECT_EQ(client.Text("countdownText"), "00:00");
        EXPECT_TRUE(client.Wait(0.8).Shows("endButtonClickMask"));
        ConfirmEnd();
        EXPECT_FALSE(client.Shows(form));
        EXPECT_EQ(ends, Reports{idle});

        // The form is closed by now. Ticking on must still find the unrelated countdown with
        // seconds left.
        TimeCountDown::SecondTick();
        TimeCountDown::SecondTick();
        EXPECT_GT(other.GetSeconds(), 0);
    }
}

// After a night in the background it would make up for every millisecond.
TEST_F(MiniGames, TheMillisecondTimerRestsUnlessAGameIsBeingPlayed) {
    const std::pair<int, int> kGames[] = {{MiniGameModel::kPiano, 133001},
                                          {MiniGameModel::kCardMatch, 0},
                                          {MiniGameModel::kDifference, 0},
                                          {MiniGameModel::kWhacAMole, 131001}};
    launcher.InitData();
    for (const auto& [game, level] : kGames) {
        SCOPED_TRACE(game);
        // In each of the four games the timer has to be off before the launch, off with the
        // settings open, on after resuming and off again at the end panel.
        EXPECT_FALSE(TimeCountDown::AreMilliSecondsTicking());
        Launch(game, level);
        AwaitFiles();
        if (client.Wait(0.1).Shows("startButton")) client.Tap("startButton");
        client.Wait(5).Tap("settingButton");
        EXPECT_FALSE(TimeCountDown::AreMilliSecondsTicking());
        client.Tap("resumeButton");
        EXPECT_TRUE(TimeCountDown::AreMilliSecondsTicking());
        RunUntilShown("endPanel", 120);
        EXPECT_FALSE(TimeCountDown::AreMilliSecondsTicking());
        ConfirmEnd();
    }
}

// A refused launch returns a null form, so callers have to check before they reach for its node.
// The unknown game is expected to log an error besides.
TEST_F(MiniGames, OpensNothingForAHiddenBoardOrAnUnknownGame) {
    EXPECT_FALSE(Launch(MiniGameModel::kCardMatch, 0, MiniGameModel::kTowerBoard));
    client.ExpectError("MiniGameCfg has no row 5");
    EXPECT_FALSE(Launch(5));
}

TEST_F(MiniGames, DrawsNumbersWithSprites) {
    // With true, a digit is the sprite of the same number. With false it is 10 higher, so 3
    // becomes 13 and 5 becomes 15, and the minus sign gets no sprite at all.
    EXPECT_EQ(MiniGameModel::NumToTMPStr("120", true), "<sprite=1><sprite=2><sprite=0>");
    EXPECT_EQ(MiniGameModel::NumToTMPStr("-35", false), "<sprite=13><sprite=15>");
    EXPECT_EQ(MiniGameModel::NumToTMPStr("", false), "");
}

TEST_F(MiniGames, ACardThatIsPressedWhileTheSecondTurnsBeginsTheNextPick) {
    eng::Node* form = Launch(MiniGameModel::kCardMatch)->node;
    std::vector<CardItem*> cards = form->Below<CardItem>();
    // Sorting by pair makes neighbours match: 0 with 1, 2 with 3, up to 10 with 11. The presses
    // below rely on this.
    std::ranges::stable_sort(cards, {}, &CardItem::PairIndex);
    const auto press = [&](int card) {
        client.Down(cards[card]->node->Path());
        client.Up();
    };
    client.Wait(0.1).Tap("startButton");
    // 0 and 2 don't match, and 4 is pressed while 2 is still turning.
    for (const int card : {0, 2, 4})
        press(card);
    client.Wait(0.2);
    press(6);  // while the first two are looked at
    client.Wait(0.8);
    // After this press only 4 may lie face up: 0 and 2 have turned back, 6 was refused, and 4
    // neither turns over nor counts as its own partner.
    press(4);
    client.Wait(0.8);
    for (int i = 0; i < 12; ++i)
        EXPECT_EQ(cards[i]->IsFaceUp(), i == 4) << i;

    // 5 completes the pair that 4 began, and the rest follow pair by pair. The wait lets each card
    // finish before the next press.
    for (const int card : {5, 0, 1, 2, 3, 6, 7, 8, 9, 10, 11}) {
        press(card);
        client.Wait(0.8);
    }
    EXPECT_TRUE(form->Below<CardItem>().empty());
    // The text is minutes and seconds, so cutting three characters leaves the seconds: 00:42 gives
    // 42, and the report must then hold 41.
    const int shown = std::stoi(client.Text("countdownText").substr(3));
    ConfirmEnd();
    EXPECT_EQ(ends, Reports{{shown - 1}});  // without the second that has begun
}

TEST_F(MiniGames, DifferencesWaitForAllFilesAndAreFoundOnEitherPicture) {
    // The area text stops before x and leaves its tag open, so that each file below can add an x
    // or omit it.
    const std::string folder = "/ArtUI/ui/MiniGame/", area = R"(<DifferenceInfo y="0" width="50" height="50" )";
    // Two areas, the second nested one level deeper and with a fractional x. Both must be read,
    // since the game then starts with 2 differences.
    const std::string areas = "<a>" + area + R"(x="0"/><b>)" + area + R"(x="100.5"/></b></a>)";
    const std::string picture =
        *eng::Files::Read(eng::Files::DataFolder() + "/content/" + GameSet::GameVersion + folder + "a0.jpg");
    const auto serve = [&](const std::string& second, const std::string& areaFile) {
        // The count has a blank before it and a line break after it, which the reader has to bear.
        return eng::TestHttp{{folder + "_count", {.body = " 1\n"}},
                             {folder + "a0.jpg", {.body = picture}},
                             {folder + "b0.jpg", {.body = second}},
                             {folder + "x0.xml", {.body = areaFile}}};
    };
    const eng::TestHttp brokenPicture = serve("no picture", areas);
    const eng::TestHttp areaWithoutX = serve(picture, "<a>" + area + R"(x="0"/>)" + area + "/></a>");
    const eng::TestHttp sound = serve(picture, areas);

    // This path decides which of the three servers the next load asks, so it is set before each
    // try.
    GameSet::HotConfigPath = brokenPicture.Address("/");
    eng::Node* form = Launch(MiniGameModel::kDifference)->node;
    AwaitFiles();
    client.ExpectError("DifferenceInfo has no x");
    // Two loads fail, one for its picture and one for its area file. After each the give-up button
    // is there and the start button tries again, now with the next server.
    for (const eng::TestHttp* next : {&areaWithoutX, &sound}) {
        EXPECT_TRUE(client.Shows("giveUpButton"));
        GameSet::HotConfigPath = next->Address("/");
        client.Tap("startButton");
        AwaitFiles();
        EXPECT_TRUE(client.Shows("startPanel"));
    }
    EXPECT_EQ(client.Tap("startButton").Text("differenceNumText"), "2");

    const auto marks = [&] { return ToolKit::FindChildDeep(form, "markParentTrans")->ChildCount(); };
    EXPECT_EQ(client.Tap("differenceButtonContainer2").Text("differenceNumText"), "1");
    // One difference found makes two marks, one on each picture.
    EXPECT_EQ(marks(), 2);
    // The spot has been found already, so these twelve presses add eleven marks but find nothing
    // new.
    for (int i = 0; i < 12; ++i) {
        client.Down(eng::Vec2{330, 366});  // the same place on the other picture
        client.Up();
    }
    EXPECT_EQ(marks(), 2 + 11);
    EXPECT_EQ(client.Tap(eng::Vec2{430, 366}).Text("differenceNumText"), "0");
    RunUntilShown("endPanel", 1);
    ConfirmEnd();
    // Stops here if there is no report, since the next line reads the first one.
    ASSERT_EQ(ends.size(), 1u);
    EXPECT_NEAR(ends[0].at(0), 38000, 1000);
}

struct Lot : MiniGameTest {
    // Goes as far as the drawn lot. Except for the level without a server, the form then waits for
    // an answer, which a test gives with Answer.
    void Pull(int level = 132001) {
        Launch(MiniGameModel::kDrawLot, level);
        AwaitFiles();
        client.Wait(0.1).Tap("drawLotButton").Wait(2);
    }
    // Takes the server's part. Every answer carries the same gift, 30 of currency 2, whatever the
    // lot.
    void Answer(int lotId) {
        Velmark::SC_TOWER_LOT answer;
        answer.set_lot_id(lotId);
        Velmark::ItemBaseInfo& item = *answer.add_lot_items();
        item.set_type(static_cast<int>(ThingType::Currency));
        item.set_cid(2);
        item.set_num(30);
        client.Receive(answer);
    }
};

TEST_F(Lot, WaitsForALateAnswerAndHandsOverItsGifts) {
    Pull();
    client.Sent<Velmark::CS_TOWER_LOT>();
    // Without an answer the lot stays shut, however long it has been tapped.
    EXPECT_FALSE(client.Tap("lotButton").Wait(5).Shows("lotPanel"));
    Answer(2);
    EXPECT_EQ(client.Text("adaptDoText"), "多等五分钟");
    // The first tap leaves the form standing; only the second goes on to the rewards. The end is
    // reported once for both.
    EXPECT_TRUE(client.Tap("closeInnerPanelButton").Shows("DrawLotUI"));
    EXPECT_TRUE(client.Tap("closeInnerPanelButton").Shows("RewardsUI"));
    EXPECT_EQ(ends.size(), 1u);
}

TEST_F(Lot, AnUnknownFortuneStillGivesAndNoAnswerLeavesAWayOut) {
    Pull();
    EventManager::Send(EventConstants::Event_ServerNewDay);
    EXPECT_FALSE(client.Shows("CloseBtn"));
    // The answer may have been lost with the connection, so the reconnection brings the close
    // button. A new day alone does not.
    EventManager::Send(EventConstants::Reconnect_Login_Success);
    EXPECT_FALSE(client.Tap("CloseBtn").Shows("DrawLotUI"));
    Pull();
    // The lot has no text of its own, but its gift must still reach the player.
    client.ExpectError("TowerLotCfg has no row 99");
    Answer(99);
    EXPECT_TRUE(client.Tap("lotButton").Wait(0.3).Tap("closeInnerPanelButton").Shows("RewardsUI"));
}

TEST_F(Lot, ShowsTheFirstFortuneWithoutTheServerAndHintsOnlyOnce) {
    // Both rounds run on one client, so the second shows that the hint is remembered between
    // launches. No answer is sent in either, and no rewards follow.
    for (const bool isFirst : {true, false}) {
        Pull(DrawLotUI::kWithoutServer);
        EXPECT_EQ(client.Shows("lotButton/NewGuideWeakUI"), isFirst);
        EXPECT_EQ(client.Tap("lotButton").Wait(0.3).Text("unadaptDoText"), "半夜翻旧账");
        EXPECT_FALSE(client.Tap("closeInnerPanelButton").Shows("RewardsUI"));
    }
}
