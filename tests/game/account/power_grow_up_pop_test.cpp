/*
 * Opens two power screens on a test client and takes the way out of each: one button has to close
 * the form and bring up the next screen.
 */
#include <gtest/gtest.h>

#include "game/account/player_role_info.h"
#include "tests/test_client.h"

TEST(PowerGrowUpPop, ShowsThePowerAndLeadsToMore) {
    TestClient client;
    // Set before the form opens, because its texts are compared right after Open.
    PlayerRoleInfo::PlayerPower = 128600;
    PlayerRoleInfo::PlayerGrade = 5;
    client.Open("PowerGrowUpPop");
    EXPECT_EQ(client.Text("PowerTxt"), "128600");
    EXPECT_EQ(client.Text("GradeNameTxt"), "人气新星");
    client.Tap("GoRoleBtn");
    EXPECT_FALSE(client.Shows("PowerGrowUpPop"));
    EXPECT_TRUE(client.Shows("RolesUI"));
}

TEST(PlayerPowerUnLock, LeadsToTheMainScreen) {
    TestClient client;
    client.Open("PlayerPowerUnLock").Tap("btnClose");
    EXPECT_FALSE(client.Shows("PlayerPowerUnLock"));
    EXPECT_TRUE(client.Shows("MainUI"));
}
