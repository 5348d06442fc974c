// A client that starts mini-games and keeps what they report.
#pragma once

#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/game_set.h"
#include "engine/base/random.h"
#include "game/bar/mini_game_model.h"
#include "tests/test_client.h"

struct MiniGameTest : testing::Test {
    using Reports = std::vector<MiniGameModel::Results>;

    TestClient client;
    MiniGameModel& launcher = *DataAccess::miniGameModel;
    Reports ends, exits;

    // A fixed seed repeats the random draws, so tests can expect exact results.
    MiniGameTest() { eng::Random::Shared().Seed(7); }

    BaseForms* Launch(int game, int level = 0, int entrance = MiniGameModel::kAnywhere) {
        return launcher.StartAMiniGame(
            game, level, [this](const auto& results) { ends.push_back(results); },
            [this](const auto& results) { exits.push_back(results); }, entrance);
    }

    void AwaitFiles() {
        client.WaitFor([&] { return !client.Shows("LoadingTips"); });
    }

    void RunUntilShown(const std::string& name, int seconds) {
        // Counts 30 frames to the second, so 2 seconds allow 60. The assertion below leaves only
        // this helper; the calling test goes on after a failure.
        for (int frames = seconds * 30; frames > 0 && !client.Shows(name); --frames)
            client.Frame();
        ASSERT_TRUE(client.Shows(name)) << name;
    }

    // The wait outlasts the mask over the end button, which is still up 0.8 seconds after the
    // panel appears.
    void ConfirmEnd() { client.Wait(1.1).Tap("endButton"); }
};
