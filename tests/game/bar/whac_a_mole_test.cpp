/*
 * Tests the mole game from the inside out: the score counter and the drawing of monsters alone,
 * then the model, then the whole form under taps and drags. Most results are read from events, of
 * which MoleEvents keeps one argument. The model's time is moved by PassMoleTime, a millisecond at
 * a time, while the form's tests let the client run.
 */
#include <gtest/gtest.h>

#include <set>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/random.h"
#include "game/bar/mini_game_model.h"
#include "game/bar/whac_a_mole/whac_a_mole_ui.h"
#include "tests/test_client.h"

namespace {

// The number that an event carried at this place, each time that it came.
struct MoleEvents {
    // The listener keeps the address of this object, so the object must stay where it was built.
    // The destructor removes the listener before the list it writes to is gone.
    MoleEvents(std::string_view name, size_t place = 0)
        : name(name), listener([this, place](const GEvent& event) { heard.push_back(event.GetData<int>(place)); }) {
        EventManager::AddListener(name, listener);
    }
    ~MoleEvents() { EventManager::RemoveListener(name, listener); }

    // Only a view: the text has to outlive this object, as the event constants do.
    std::string_view name;
    EventManager::callback listener;
    std::vector<int> heard;
};

void PassMoleTime(int milliSeconds) {
    // One tick for each millisecond, so even long stretches pass without drawing a frame.
    for (int i = 0; i < milliSeconds; ++i)
        TimeCountDown::MilliSecondTick();
}

class MoleClient : public TestClient {
public:
    static constexpr int kPlain = 10011, kTwoHits = 10013, kBomb = 10014;

    std::vector<std::vector<int>> ends, exits;

    void Start(int game, int level) {
        DataAccess::miniGameModel->StartAMiniGame(
            game, level, [this](const std::vector<int>& results) { ends.push_back(results); },
            [this](const std::vector<int>& results) { exits.push_back(results); }, MiniGameModel::kAnywhere);
    }

    // One more in the hole of the last row's middle, which nothing covers.
    eng::Vec2 Raise(int kind) {
        auto* mole = eng::Node::FindAnywhere("Hole8")->Below<MoleItem>().front();
        // The kind is set before the mole starts to move, so the test knows what it hits whatever
        // was drawn for this hole.
        mole->ReadConf(kind);
        mole->Move();
        // Lets the mole come up, so that a tap at the returned place can reach it.
        Run(0.4);
        return {680, 210};
    }
};

}  // namespace

TEST(ScoreCounter, MultipliesGainsOnlyInAComboAndStaysAboveZero) {
    TestClient client;
    MoleEvents totals(EventConstants::WhacAMoleScoreUpdate), hits(EventConstants::WhacAMoleScoreUpdate, 1);
    ScoreCounter counter;
    // There is no combo yet, so the factor 3 is not used and the gain stays 10.
    counter.Score(10, 3, 1);
    counter.CheckCombo({false, false});
    counter.CheckComboWhenWaveEnd({false, false});
    // A clean check and a clean wave have begun a combo, so 10 counts as 30 and the total is 40.
    counter.Score(10, 3, 1);
    // Losses are not multiplied. 40 less 50 would be below zero, so the total stops at 0, while
    // the event still tells of -50.
    counter.Score(-50, 3, 1);
    // A true in the second place breaks the combo, so the next gain is a plain 10 again.
    counter.CheckComboWhenWaveEnd({false, true});
    counter.CheckCombo({false, true});
    counter.Score(10, 3, 1);
    EXPECT_EQ(hits.heard, (std::vector{10, 30, -50, 10}));
    EXPECT_EQ(totals.heard, (std::vector{10, 40, 0, 10}));
}

TEST(MonsterMgr, DrawsBetweenItsLimitsAndOnlyKindsWithAWholeWeight) {
    TestClient client;
    Velmark::Core::Model::MoleGameCfg conf{};
    conf.MonsterMinNumPerWave = 2;
    conf.MonsterMaxNumPerWave = 4;
    // Only whole steps of 10000 count as weight, so this kind, index 0, is never drawn, while the
    // other two are.
    conf.Monster1Percentage = 5000;
    conf.Monster2Percentage = conf.Monster3Percentage = 10000;
    MonsterMgr monsters;
    monsters.ReadConf(conf);
    std::set<size_t> counts, kinds;
    // Enough rounds for every count from 2 to 4 and both kinds to turn up. The set drops repeated
    // holes, so it is distinct holes that are counted.
    for (int i = 0; i < 200; ++i) {
        const std::vector<int> holes = monsters.SpawnMonster(9);
        counts.insert(std::set(holes.begin(), holes.end()).size());
        kinds.insert(monsters.GetIndexOfProbability());
    }
    EXPECT_EQ(counts, (std::set<size_t>{2, 3, 4}));
    EXPECT_EQ(kinds, (std::set<size_t>{1, 2}));

    // Only the half weight is left, which counts for nothing, so no hole may be filled.
    conf.Monster2Percentage = conf.Monster3Percentage = 0;
    monsters.ReadConf(conf);
    EXPECT_TRUE(monsters.SpawnMonster(9).empty()) << "bombs need no clearing";
}

TEST(WhacAMoleModel, PlaysTwoConfsAndJudgesAllWavesButTheLastOfTheFirst) {
    TestClient client;
    eng::Random::Shared().Seed(7);
    MoleEvents ticks(EventConstants::WhacAMoleCountdownTick), combos(EventConstants::WhacAMoleComboUpdate),
        limits(EventConstants::WhacAMoleEndGame, 1);
    WhacAMoleModel game;
    ASSERT_TRUE(game.Init(131002, 9));
    game.StartGame();
    PassMoleTime(12'000);
    EXPECT_EQ(combos.heard.size(), 3u) << "of four waves";

    game.Pause(true);
    // Ticks during the pause must not count, or the game would end 5 seconds too early below.
    PassMoleTime(5000);
    game.Pause(false);
    // With the first 12,000 this makes 29,999 milliseconds of play, one short of the end. The
    // single tick after it must end the game.
    PassMoleTime(17'999);
    EXPECT_EQ(combos.heard.size(), 9u);
    EXPECT_TRUE(limits.heard.empty());
    PassMoleTime(1);
    EXPECT_EQ(limits.heard, std::vector{800});
    // From 30 down to 0 with both ends included makes 31 ticks.
    ASSERT_EQ(ticks.heard.size(), 31u);
    EXPECT_EQ(ticks.heard.front(), 30);
    EXPECT_EQ(ticks.heard.back(), 0);
}

TEST(WhacAMoleUI, CountsHitsWhereTheFingerIsLifted) {
    MoleClient client;
    client.Start(MiniGameModel::kWhacAMole, 131001);
    client.Run(4.4);
    TimeCountDown::ClearMilliSeconds();  // no waves but those of the test
    MoleEvents hits(EventConstants::WhacAMoleScoreUpdate, 2);
    const eng::Vec2 beside{680, 20};
    const auto slide = [&](eng::Vec2 from, eng::Vec2 to) { client.Drag(from, to, 0.1); };

    const eng::Vec2 mole = client.Raise(MoleClient::kTwoHits);
    // The mole takes two hits, so the third tap must add nothing.
    for (int taps = 0; taps < 3; ++taps)
        client.TestApp::Tap(mole);
    // The exchange empties the list, so that each stage sees only its own hits.
    EXPECT_EQ(std::exchange(hits.heard, {}), (std::vector{1, 2}));

    // Pressed on the mole but lifted beside it: no hit.
    slide(client.Raise(MoleClient::kPlain), beside);
    EXPECT_TRUE(hits.heard.empty());
    // Lifted on the mole after a press beside it: a hit. The mole takes only one, so the tap that
    // follows adds nothing.
    slide(beside, mole);
    client.TestApp::Tap(mole);
    EXPECT_EQ(std::exchange(hits.heard, {}), std::vector{1});

    client.Raise(MoleClient::kBomb);
    client.Tap("settingButton").Wait(5).TestApp::Tap("resumeButton");
    client.Run(0.2);
    client.TestApp::Tap(mole);
    EXPECT_EQ(hits.heard, std::vector{1}) << "it has waited out the pause";
    // Sprites 13 and 10 are the digits 3 and 0 from the set that starts at 10. The loss is drawn
    // without its sign.
    EXPECT_EQ(eng::Node::FindAnywhere("hitScoreTextItemParentTrans")->Below<eng::RichText>().back()->GetText(),
              "<sprite=13><sprite=10>");
}

TEST(WhacAMoleUI, ReportsLeavingAndTheEndButNoRestart) {
    MoleClient client;
    client.Start(MiniGameModel::kWhacAMole, 131003);
    // One turn more than there are restarts, so the last is refused. It leaves the settings open,
    // where the exit button is tapped next.
    for (int restart = 0; restart <= MiniGameModel::kRestarts; ++restart)
        client.Wait(4.4).Tap("settingButton").Tap("restartButton");
    EXPECT_EQ(client.Text("replayLeftNumText"), "本场游戏剩余重新再来次数：0");
    EXPECT_TRUE(client.exits.empty());
    client.Tap("exitButton");
    EXPECT_EQ(client.exits, (std::vector<std::vector<int>>{{0, 1100}}));

    client.Start(MiniGameModel::kTowerWhacAMole, 231001);
    client.Wait(27).Tap("endButton");
    EXPECT_EQ(client.ends, (std::vector<std::vector<int>>{{0, 550}}));
    // Still the one from the first game: a game that ends is not reported as left as well.
    EXPECT_EQ(client.exits.size(), 1u);
}

TEST(WhacAMoleUI, LeavesALevelWithoutRows) {
    MoleClient client;
    client.ExpectError("has no level 5");
    client.Start(MiniGameModel::kWhacAMole, 5);
    client.Wait(6);
    // The form goes away by itself and reports through exits, so whoever launched it is not kept
    // waiting.
    EXPECT_EQ(client.exits, (std::vector<std::vector<int>>{{0, 0}}));
    EXPECT_FALSE(client.Form<WhacAMoleUI>("WhacAMoleUI"));
}
