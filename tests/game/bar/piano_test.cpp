/*
 * Plays the piano by listening: one event names the next key, another marks each note of the
 * example, and the fixture strikes keys from what it has heard. A turn begins when the click mask
 * goes away, and only then is the count of notes complete. The tests play right, wrong, with two
 * fingers or too late, and compare the shown texts with the reported pairs.
 */
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "tests/game/bar/mini_game_client.h"

namespace {

struct Piano : MiniGameTest {
    eng::Lifetime listening;
    int asked = 0;  // the key; the first level has only single white ones
    int notesHeard = 0;

    Piano() {
        const auto remember = [this](const GEvent& event) {
            asked = event.GetData<std::shared_ptr<std::vector<int>>>(0)->at(0);
        };
        EventManager::AddListener(EventConstants::PianoCheckNextKey, {listening, remember});
        EventManager::AddListener(EventConstants::PianoExampleTicks,
                                  {listening, [this](const GEvent&) { ++notesHeard; }});
        // Launched last, so that no event of the first melody is missed.
        Launch(MiniGameModel::kPiano, 133001);
    }

    // Below the black ones.
    static eng::Vec2 Key(int index) { return {120.f + 104.f * static_cast<float>(index % 11), 80}; }

    void AwaitTurn() {
        // Starts from zero, so that the count covers this example alone.
        notesHeard = 0;
        while (client.Shows("clickMask"))
            client.Frame();
    }
    void Strike(int key) {
        client.Down(Key(key));
        client.Up();
    }
    void PlayMelody() {
        AwaitTurn();
        // The asked key changes as the melody goes on, so it is read anew for each strike.
        for (int i = 0; i < notesHeard; ++i)
            Strike(asked);
    }
};

}  // namespace

TEST_F(Piano, ScoresRightWrongAndTwoFingeredMelodies) {
    EXPECT_EQ(client.Text("melodyNumText"), "0/3");
    PlayMelody();
    const int right = notesHeard;
    EXPECT_EQ(client.Text("correctnessText"), "100%");
    EXPECT_EQ(client.Wait(1.1).Text("melodyNumText"), "2/3");

    AwaitTurn();
    EXPECT_EQ(client.Text("countdownText"), "00:00");
    EXPECT_EQ(client.Wait(1.1).Text("countdownText"), "00:08");
    client.Down(Key(asked + 1));  // and it comes up by itself
    EXPECT_TRUE(client.Wait(0.3).Shows("clickMask"));
    client.Up();
    // One wrong strike joins the right ones: after 5 right ones it would be 5 of 6, shown as 83%.
    EXPECT_EQ(client.Text("correctnessText"), std::to_string(std::lround(100. * right / (right + 1))) + "%");

    AwaitTurn();
    client.Down(Key(asked));
    client.Down(Key(asked + 1), 1);
    client.Up();
    client.Up(1);
    RunUntilShown("endPanel", 2);
    ConfirmEnd();
    // 100 for the right melody and 20 for each of the two others make 140 of 300.
    EXPECT_EQ(ends, (Reports{{140, 300}}));
}

TEST_F(Piano, AKeyThatIsDownWhenTheTimeEndsLeavesTheNextMelodyAlone) {
    AwaitTurn();
    // The melody has about nine seconds, so the wrong key goes down just before the end and comes
    // up in the next one.
    client.Wait(8.85).Down(Key(asked + 1));
    client.Wait(1.5).Up();
    EXPECT_EQ(client.Text("melodyNumText"), "2/3");
    client.Tap("settingButton").Tap("exitButton");
    EXPECT_EQ(exits, (Reports{{20, 300}}));
}

TEST_F(Piano, ARestartInTheLastSecondBeginsAfreshAndTheFourthIsRefused) {
    for (int melody = 0; melody < 3; ++melody)
        PlayMelody();
    EXPECT_FALSE(client.Tap("settingButton").Tap("restartButton").Wait(2).Shows("endPanel"));
    // One restart is already spent, so the last of these three is refused.
    for (int i = 0; i < 3; ++i)
        client.Tap("settingButton").Tap("restartButton");
    EXPECT_EQ(client.Text("replayLeftNumText"), "本场游戏剩余重新再来次数：0");
    EXPECT_EQ(exits, Reports{});

    Launch(MiniGameModel::kPiano, 5);  // a level without melodies
    // A new launch, unlike a restart, gives all three restarts back.
    EXPECT_EQ(launcher.replayTime, 3);
    RunUntilShown("endPanel", 2);
    ConfirmEnd();
    EXPECT_EQ(ends, (Reports{{0, 0}}));
}
