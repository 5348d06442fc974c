/*
 * Plays the change of power and records the numbers on the way, then checks that a second change
 * can't break into one that is running. Whether it plays is static state, so each count runs to
 * its end or is released.
 */
#include "game/account/pow_grow_ui.h"

#include <gmock/gmock.h>

#include "core/data_access.h"
#include "game/account/player_info_model.h"
#include "tests/test_client.h"

namespace {

// The numbers that it shows, one after another.
std::vector<int> Count(TestClient& client, int from, int grow) {
    std::vector<int> shown;
    PowGrowUI::OpenUI(from, grow);
    while (PowGrowUI::IsPlaying()) {
        const int now = std::stoi(client.Text("PowVal"));
        // A number that stays for several frames is recorded once.
        if (shown.empty() || shown.back() != now) shown.push_back(now);
        client.Frame();
    }
    return shown;
}

}  // namespace

TEST(PowGrowUI, CountsInEqualSteps) {
    TestClient client;
    EXPECT_THAT(Count(client, 1000, 7), testing::ElementsAre(1000, 1001, 1002, 1003, 1004, 1005, 1006, 1007));

    const auto up = Count(client, 1000, 60);
    // Steps of 2 lead from 1000 to 1050 in 25 steps, and a last one covers the rest to 1060: 27
    // numbers with the first.
    ASSERT_EQ(up.size(), 27u);
    EXPECT_EQ(up[1], 1002);
    EXPECT_EQ(up[25], 1050);
    EXPECT_EQ(up[26], 1060);

    const auto down = Count(client, 1000, -60);
    EXPECT_EQ(down[1], 998);
    EXPECT_EQ(down.back(), 940);
}

TEST(PowGrowUI, ShowsOneChangeAtATime) {
    TestClient client;
    DataAccess::playerInfoModel->LastPowVal = 1000;
    DataAccess::playerInfoModel->NewPowVal = 970;
    std::string ended;
    // No growth opens nothing, and its callback isn't called.
    PowGrowUI::OpenUI(1000, 0, [&] { ended += "none "; });
    EXPECT_FALSE(PowGrowUI::IsPlaying());
    PowGrowUI::OpenUI(1000, -30, [&] { ended += "first "; });
    // Dropped while the first one plays, callback included.
    PowGrowUI::OpenUI(970, 5, [&] { ended += "second "; });
    EXPECT_EQ(client.Text("GrowPowVal"), "<color=#FF6D93>30</color>");
    EXPECT_EQ(DataAccess::playerInfoModel->LastPowVal, 970);  // won't be told again
    client.Wait(4);
    EXPECT_EQ(ended, "first ");

    // Back at the begin screen in the middle of it
    PowGrowUI::OpenUI(970, 5);
    // Releasing the form midway must also end the playing state, or later changes would be turned
    // away.
    UIManager::Instance().ReleaseAllExcept();
    EXPECT_FALSE(PowGrowUI::IsPlaying());
}
