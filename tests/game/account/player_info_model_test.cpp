/*
 * Feeds messages of the server to a client and checks what the player model makes of them:
 * heartbeats and reconnecting, the clock and its new days, changes of power, and notices. The
 * fixture first delivers a profile with a power of 500 and then initialises the data, which later
 * tests clear and initialise again to play a new login. Time passes only through the client's
 * waits and frames.
 */
#include "game/account/player_info_model.h"

#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "engine/text/markup.h"
#include "game/account/player_role_info.h"
#include "game/battle/fight_model.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

// Somebody plays; time counts from there on.
struct PlayerModel : testing::Test {
    PlayerModel() {
        NTF_PLAYER_ATTR profile;
        profile.mutable_player_info()->mutable_open_info()->set_fight_power(500);
        client.Receive(profile);
        DataAccess::InitData();
    }

    void Show(int message, const std::string& key = "", const std::string& value = "") {
        NTF_SHOW_MESSAGE push;
        push.set_msg_id(message);
        KeyParam* param = push.add_params();
        param->set_key(key);
        param->set_value(value);
        client.Receive(push);
    }

    // Tells the client a new power and returns the pair that the model then holds, the old value
    // first.
    std::pair<int, int> Become(int power) {
        NTF_PLAYER_SYN push;
        push.mutable_syn_info()->set_syn_type(1);
        push.mutable_syn_info()->set_syn_i_val(power);
        client.Receive(push);
        return {model.LastPowVal, model.NewPowVal};
    }

    TestClient client;
    // Bound once and also read after DataAccess::Clear, so clearing has to reset this object and
    // not replace it.
    PlayerInfoModel& model = *DataAccess::playerInfoModel;
};

}  // namespace

TEST_F(PlayerModel, ConnectsAnewWhenAHeartbeatStaysUnanswered) {
    client.Wait(9.5);
    client.Sent<CS_HEARTBEAT>();
    client.Receive(SC_HEARTBEAT());
    client.Wait(9.6);  // 19.5
    client.Sent<CS_HEARTBEAT>();
    // The answer to the second heartbeat stays out. Four seconds later the game is still patient,
    // after eight it is connecting anew.
    client.Wait(4);
    EXPECT_FALSE(client.Shows("LoadingTips"));
    client.ExpectError("没有可连接的服务器");  // once
    client.Wait(4);
    EXPECT_TRUE(client.Shows("LoadingTips"));
}

TEST_F(PlayerModel, SurvivesTenMinutesInTheBackground) {
    const uint64_t before = model.GetTimestamp();
    // A single frame of 600 seconds: the clock has to catch up, but the long gap must not count as
    // an unanswered heartbeat.
    client.Frame(600);
    EXPECT_NEAR(static_cast<double>(model.GetTimestamp() - before), 600, 1);
    client.Frame();
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST_F(PlayerModel, SendsNoHeartbeatDuringBattles) {
    DataAccess::fightModel->IsFightingStatus = true;
    // Longer than the pause between two heartbeats; the one that is due goes out soon after the
    // battle.
    client.Wait(15.5);
    EXPECT_FALSE(client.Shows("LoadingTips"));
    DataAccess::fightModel->IsFightingStatus = false;
    client.Wait(1);
    client.Sent<CS_HEARTBEAT>();
}

TEST_F(PlayerModel, KnowsTheTimeOfTheServer) {
    client.Receive(NTF_SYNC_TIME());
    const uint64_t before = model.GetTimestamp();
    client.Wait(3);
    EXPECT_EQ(model.GetTimestamp(), before + 3);
    // Timestamp 0 is eight in the morning, because the game shows the time of China, eight hours
    // ahead of UTC.
    EXPECT_EQ(model.GetNowTime(), DateTime(1970, 1, 1, 8).AddSeconds(static_cast<double>(before + 3)));
}

TEST_F(PlayerModel, AnnouncesEachNewDayOnceAndNoneAtTheLogin) {
    int days = 0;
    EventManager::AddListener(EventConstants::Event_ServerNewDay, [&](const GEvent&) { ++days; });
    // 1767196800 leaves 57600 seconds when divided by a day, which is 16:00 UTC and so midnight in
    // China.
    constexpr uint64_t kMidnight = 1767196800, kDay = 24 * 3600;  // in China
    const auto tell = [&](uint64_t seconds) {
        NTF_SYNC_TIME time;
        time.set_timestamp(seconds);
        client.Receive(time);
    };
    client.Wait(2);  // some servers tell the time only now
    tell(kMidnight - 1);
    // Now one second past midnight, still without an announcement; four seconds later it has come.
    client.Wait(2);
    EXPECT_EQ(days, 0);  // the server may be a little behind
    client.Wait(4);
    EXPECT_EQ(days, 1);
    client.Frame(kDay);  // in the background
    EXPECT_EQ(days, 2);

    DataAccess::Clear();
    DataAccess::InitData();
    client.Wait(2);
    // Noon five days on. The first time told after a login only sets the clock, however far the
    // date has moved.
    tell(kMidnight + 5 * kDay + kDay / 2);
    client.Wait(5);
    EXPECT_EQ(days, 2);
}

TEST_F(PlayerModel, FollowsThePowerUntilThePlayerLeaves) {
    EXPECT_EQ(Become(507), std::pair(500, 507));
    EXPECT_EQ(Become(600), std::pair(507, 600));
    DataAccess::Clear();
    EXPECT_EQ(Become(40), std::pair(0, 40));
}

TEST_F(PlayerModel, ShowsHowThePowerChangesAlsoWhenTheServerTellsItLate) {
    // Nothing has changed yet, so the wish to show it is kept until the new power arrives: 507 -
    // 500 = 7.
    model.ShowPowerChange();
    EXPECT_FALSE(client.Shows("PowGrowUI"));
    Become(507);
    EXPECT_EQ(client.Text("GrowPowVal"), "<color=#74FCF4>7</color>");
    client.Wait(4);
    model.ShowPowerChange();
    // After a second the wish has lapsed, and the next change stays unannounced.
    client.Wait(1);
    Become(600);
    EXPECT_FALSE(client.Shows("PowGrowUI"));  // by something else
}

TEST_F(PlayerModel, TellsWhatTheServerSays) {
    NTF_ERROR_CODE refusal;
    // A code without a text of its own is shown as a number.
    refusal.set_error_code(987654);
    client.Receive(refusal);
    EXPECT_EQ(client.Text("Item1"), "收到报错协议Error Code == 987654");

    Show(11, "player", "<b>满</b>");  // a name's tags don't count, and a place without a value stays
    EXPECT_EQ(client.Text("MarqueeTop"),
              "<color=#FFC85C>恭喜" + eng::RichEscape("<b>满</b>") + "请到了{card}，今晚的灯更亮了！</color>");
    Show(1, "time", "5");
    EXPECT_EQ(client.Text("PopFrame/Content"), "服务器将在5分钟后维护，请老板们收好今晚的票房。");
}

TEST_F(PlayerModel, LeadsBackWhoeverLogsInElsewhere) {
    Show(2);
    EXPECT_FALSE(client.Shows("PopFrame/CloseBtn"));  // or a game without a clock would stay
    client.Tap("PopFrame/ConfirmBtn");
    client.Sent<CS_LOGOUT>();
    EXPECT_EQ(PlayerRoleInfo::PlayerId, 0u);
}

TEST_F(PlayerModel, KeepsOneClockWhenTheRoleIsConfirmedTwice) {
    // With a second clock running beside the first, five seconds would count as ten.
    client.Receive(SC_SELECT_PLAYER());
    const uint64_t before = model.GetTimestamp();
    client.Wait(5);
    EXPECT_NEAR(static_cast<double>(model.GetTimestamp() - before), 5, 1);
}
