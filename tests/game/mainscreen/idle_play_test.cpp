/*
 * Checks the idle reward and its speed-up twice over. The IdlePlay tests play against a server
 * with a clock, so times, prices and coins come from its own reckoning. The last two tests feed a
 * TestClient hand-made replies to reach states such as a low level or no stage won. Both kinds
 * read the result from the texts and pictures on the main screen and its pops.
 */
#include <gtest/gtest.h>

#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/items/items.h"
#include "server/mainscreen/main_screen.pb.h"
#include "tests/online_client.h"

using namespace Velmark;

namespace {

struct IdlePlay : testing::Test {
    // Without a time of last collection the server reports the full 12 hours, which the first test
    // reads right after opening.
    IdlePlay() { client.server.PlayerOf("32").Get<server::IdlePlay>().clear_collected(); }

    OnlineClient client;
};

}  // namespace

TEST_F(IdlePlay, GathersFromTheLastCollectionOn) {
    client.Open("MainUI").Wait(1);
    EXPECT_EQ(client.Text("txtTime"), "12时0分");
    EXPECT_TRUE(client.Shows("zhujiemian_guaji_3"));
    const auto coins = [&] {
        return server::CountOf(client.server.PlayerOf("32"), static_cast<int>(CurrencyID::CySilver));
    };
    const int had = coins();
    client.Tap("HookRewardBtn");
    // Twelve hours are 720 minutes, so the coins gained divided by 720 give the rate per minute
    // that the screen shows.
    EXPECT_EQ("+" + std::to_string((coins() - had) / 720) + "/分", client.Text("txtCoin"));
    EXPECT_TRUE(client.Shows("ui_guaji_shoucai_jingyan"));
    EXPECT_TRUE(client.Shows("ui_guaji_shoucai_maobi"));
    client.Wait(2.5);
    EXPECT_FALSE(client.Shows("HookRewardPop"));  // after the new level
    client.Tap("UpgradeGrowUI/CloseBtn").Wait(0.5);
    EXPECT_EQ(client.Text("txtTime"), "12时0分");
    client.Tap("HookRewardPop/PopFrame/CloseBtn");

    for (const auto& [seconds, before, after] : {std::tuple(60, "ExpNoEffect", "zhujiemian_guaji_1"),
                                                 std::tuple(300, "zhujiemian_guaji_1", "zhujiemian_guaji_2")}) {
        SC_IDLE_PLAY_INFO info;
        // Starts two seconds short of the change. For 60 that is 58: after 0.5 s the old picture
        // still stands at 58.5, and after 2 s more the new one shows at 60.5.
        info.mutable_info()->set_played_time(seconds - 2);
        client.server.Push(info);
        client.Wait(0.5);
        EXPECT_TRUE(client.Shows(before));
        client.Wait(2);
        EXPECT_TRUE(client.Shows(after));
        EXPECT_FALSE(client.Shows(before));
        EXPECT_EQ(client.Text("txtTime"), "0时" + std::to_string(seconds / 60) + "分");
    }
    client.server.Advance(2 * server::kHour);
    client.Wait(2);
    // The times pushed above went to the client alone. The server still counts from the tap on
    // HookRewardBtn, hence two hours and not two hours and five minutes.
    EXPECT_EQ(client.Text("txtTime"), "2时0分");
}

TEST_F(IdlePlay, SpeedsUpForFreeAndThenForDiamonds) {
    client.Open("MainUI").Wait(1);
    for (int left = 2; left > 0; --left) {
        client.Tap("HookSpeedBtn");
        EXPECT_EQ(client.Text("Content3"), "剩余免费次数：" + std::to_string(left) + "/2");
        client.Tap("btnAddSpeed").Wait(2.5);
        EXPECT_FALSE(client.Shows("HookSpeedPop"));
        // A new level comes up in some rounds and not in others, and its form has to go before the
        // reward can be closed.
        if (client.Shows("UpgradeGrowUI")) client.Tap("UpgradeGrowUI/CloseBtn").Wait(0.5);
        client.Tap("HookRewardPop/PopFrame/CloseBtn");
    }
    client.Tap("HookSpeedBtn");
    EXPECT_EQ(client.Text("Content2"), "50");
    EXPECT_FALSE(client.Shows("Free"));
    // The refusal must be set before the tap. Free rounds close HookSpeedPop, a refused paid one
    // has to leave it open.
    client.server.Refuse<CS_IDLE_PLAY_GET>(ErrorCode::EcFeeNotenough);
    client.Tap("btnAddSpeed").Tap("ConfirmTop/PopFrame/ConfirmBtn").Wait(1);
    EXPECT_EQ(client.Sent<CS_IDLE_PLAY_GET>().is_fee(), 1);
    EXPECT_TRUE(client.Shows("HookSpeedPop"));
}

TEST(MainHookIdle, AppearsWithTheFirstStageThatIsWon) {
    TestClient client;
    PlayerRoleInfo::Level = 4;
    client.Open("MainUI");
    client.Sent<CS_IDLE_PLAY_INFO>();
    SC_IDLE_PLAY_INFO info;
    // Calling mutable_info creates the empty submessage, so the reply counts as having an info.
    info.mutable_info();
    client.Receive(info);
    EXPECT_FALSE(client.Shows("HookRewardBtn"));

    SC_CHALLENGE_MAIN_STAGE won;
    won.set_main_stage_id(10001);
    won.mutable_stage_result()->set_war_result(1);
    client.Receive(won);
    client.Sent<CS_IDLE_PLAY_INFO>();
    // The same reply as before now brings the button, so the won stage alone makes the difference.
    client.Receive(info);
    EXPECT_TRUE(client.Shows("HookRewardBtn"));
    PlayerRoleInfo::Clear();
}

TEST(HookSpeedPop, NeedsALevelForDiamonds) {
    TestClient client;
    PlayerRoleInfo::Level = 4;
    NTF_MAIN_STAGE_LIST stages;
    stages.set_current_main_stage(10001);
    client.Receive(stages).Open("MainUI");
    SC_IDLE_PLAY_INFO reply;
    // Two paid rounds are already used and no free one is left, which raises the price from the 50
    // seen above to 160. Level 4 is one short of the 5 named in the toast.
    reply.mutable_info()->set_fee_time(2);
    client.Receive(reply).Tap("HookSpeedBtn").Tap("btnAddSpeed");
    EXPECT_EQ(client.Text("Content2"), "160");
    EXPECT_EQ(client.Text("ToastTop"), "当前免费加速次数用尽，5级开放钻石加速");
    PlayerRoleInfo::Clear();
}
