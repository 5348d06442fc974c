// What players see while the game server has news for them: the whole way from the connection to the screen.
#include <gtest/gtest.h>

#include <filesystem>

#include "core/core_plugins.h"
#include "core/data_access.h"
#include "core/local_data_save.h"
#include "engine/host/files.h"
#include "game/account/login_model.h"
#include "game/account/player_info_model.h"
#include "game/account/player_role_info.h"
#include "game/cards/roles_model.h"
#include "game/items/backpack_model.h"
#include "game/items/item_prop_manager.h"
#include "game/social/chat_model.h"
#include "game/social/friend_model.h"
#include "game/stages/tower/play_climb_model.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/framework/ui_stack_mgr.h"

using namespace Velmark;

namespace {

constexpr int kSilver = 3, kGiftPackage = 160024, kWorldChannel = 2;

struct Playing : testing::Test {
    // The role data is static and would outlive the test. This body runs before the members are
    // destroyed, so the client still exists while the data is cleared.
    ~Playing() override { PlayerRoleInfo::Clear(); }

    void Show(int message) {
        NTF_SHOW_MESSAGE push;
        push.set_msg_id(message);
        client.server.Push(push);
        client.Wait(0.4);
    }

    // Take also removes the login it finds. A later Take that returns nothing therefore means that
    // no second login has come.
    void AwaitLogin() {
        client.WaitFor([&] { return client.server.Take(CS_LOGIN::descriptor()) != nullptr; });
    }

    // Has to stand before the player, whose reference is fetched from this client's server.
    OnlineClient client;
    server::Player& player = client.server.PlayerOf("32");
};

}  // namespace

TEST_F(Playing, LeadsIntoAFeatureAndBack) {
    client.Open("MainUI").Tap("BtnRole");
    EXPECT_TRUE(client.Shows("RolesUI"));
    EXPECT_FALSE(client.Shows("MainUI"));
    EXPECT_EQ(client.Text("BackBtn"), "艺人");
    // Res1 shows silver. The account has 186,200, as another test takes 186,000 and is left with
    // 200, so the amount is cut to 18 ten-thousands and not rounded to 19.
    EXPECT_EQ(client.Text("Res1"), "18万");
    EXPECT_EQ(client.Text("Res2"), "8640");
    EXPECT_EQ(UIStackMgr::Instance().Entries().back().TemplateName, "RolesUI");

    client.Tap("BackBtn");
    EXPECT_TRUE(client.Shows("MainUI"));
    EXPECT_FALSE(client.Shows("RolesUI"));
    EXPECT_FALSE(client.Shows("BackBtn"));
    EXPECT_TRUE(client.Shows("Res3"));
}

TEST_F(Playing, TellsWhatTheServerSays) {
    client.Open("MainUI");
    client.server.Refuse<CS_RENAME>(ErrorCode::EcNameBeenUsed);
    client.Open("PlayerNameModifyPop").Type("nameInput", "星光").Tap("ConfirmBtn");
    EXPECT_EQ(client.Text("ToastTop"), "这个名字已经有人用了");
    // Lets the first toast go, since the next message is read from the same place.
    client.Wait(5);
    // The message's number decides where it appears: 100004 as a toast, 11 in the marquee and 3 in
    // a window.
    Show(100004);
    EXPECT_EQ(client.Text("ToastTop"), "继续努力，完成后再来领取奖励吧");
    Show(11);
    EXPECT_NE(client.Text("MarqueeTop").find("今晚的灯更亮了"), std::string::npos);
    Show(3);
    EXPECT_EQ(client.Text("PopFrame/Content"), "游戏已更新，请重新打开。");
}

TEST_F(Playing, ShowsAllNewsOfOneMomentOneAfterTheOther) {
    RoleInfo& card = server::OwnCard(player);
    // From level 2 with no experience, exactly the amount in the row for level 3 brings one level,
    // and so one level-up screen.
    card.set_level(2);
    card.set_exp(0);
    server::ShowCard(player, card);
    client.Wait(0.1).Open("MainUI");
    auto& queue = UIPopEventManager::Instance();
    const auto visit = std::make_shared<PartnerEvent>();
    visit->set_event_id(101);

    const int experience = server::LevelRow(card, 3)->NeedExp;
    server::Reward(player, FuncType::UseProp,
                   {server::Thing(ThingType::Currency, static_cast<int>(CurrencyID::CydExp), experience)});
    // The visit is queued before the new card but expected after it, and even after the rewards.
    // The order thus comes from the kind of event, not from its arrival.
    queue.Add(PopEventType::PARTNER_VISIT, visit);
    queue.Add(PopEventType::NEW_CARD, 6303);

    std::string order;
    // Looks at the screen every half second for at most 20 seconds and stops at the visit, which
    // has to come last.
    for (double time = 0; time < 20; time += 0.5) {
        client.Wait(0.5);
        std::string shown;
        if (client.Shows("BannerText")) shown = client.Text("BannerText");  // of a system, which closes by itself
        for (const char* name : {"UpgradeGrowUI", "RoleDisplayPop", "RewardsUI", "PartnerVisitPop"})
            shown += client.Shows(name) ? name : "";
        // A screen seen in several samples in a row is noted once. Two screens open together would
        // be written as one word and fail the comparison, which is how overlaps are caught.
        if (!shown.empty() && !order.ends_with(shown + " ")) order += shown + " ";
        if (client.Shows("PartnerVisitPop")) break;
        // Closes whatever is open so that the next one can come. The system banner is left alone,
        // as it goes by itself.
        if (!shown.empty() && !client.Shows("SystemOpenUI")) client.Tap("CloseBtn");
    }
    EXPECT_EQ(order, "UpgradeGrowUI RoleDisplayPop 手机 开启 招募 开启 RewardsUI PartnerVisitPop ");
}

TEST_F(Playing, ShowsThePowerThatALevelBrings) {
    client.Open("MainUI");
    const std::string before = client.Text("txtPower");
    client.Tap("HookRewardBtn");
    EXPECT_NE(client.Text("txtPower"), before);
    // The check above shows that the number moved, this one that it moved to the server's own
    // figure.
    EXPECT_EQ(client.Text("txtPower"), std::to_string(server::PowerOf(player)));
}

TEST_F(Playing, FollowsWhatThePlayerOwns) {
    client.Open("MainUI");
    server::Take(player, kSilver, 186'000);
    client.Wait(0.1);
    EXPECT_EQ(client.Text("Res1"), "200");

    // A copy, so that the loop doesn't walk a list that Take may be changing.
    const NTF_PROP_LIST owned = player.Get<NTF_PROP_LIST>();
    for (const PropInfo& prop : owned.items()) {
        const ItemBaseInfo& thing = prop.base();
        if (thing.type() != static_cast<int>(ThingType::Currency)) server::Take(player, thing.cid(), thing.num());
    }
    client.Wait(0.1);
    // With all but the currencies gone, nothing is left to light the dot. The gift package alone
    // must then switch it on and, once taken, off again.
    EXPECT_FALSE(client.Shows("BackpackBtn/Redpoint"));
    server::Give(player, {server::Thing(ThingType::Item, kGiftPackage, 1)});
    client.Wait(0.1);
    EXPECT_TRUE(client.Shows("BackpackBtn/Redpoint"));
    server::Take(player, kGiftPackage, 1);
    client.Wait(0.1);
    EXPECT_FALSE(client.Shows("BackpackBtn/Redpoint"));
}

// No screen asks for these: they come by themselves at the login.
TEST_F(Playing, FetchesItsListsAnew) {
    const auto silver = ItemPropManager::Instance().GetItemCount(kSilver);
    const uint64_t own = PlayerRoleInfo::Uid;
    // Empties both models first, so that whatever is found afterwards must have come with the
    // replies.
    DataAccess::backpackModel->Clear();
    DataAccess::rolesModel->Clear();
    DataAccess::backpackModel->SendAllItemsInfoReq();
    DataAccess::rolesModel->SendAllRoleListReq();
    DataAccess::rolesModel->SendRolePosListReq();
    DataAccess::rolesModel->SendRoleAttrsReq(own);
    client.Settle();
    EXPECT_EQ(ItemPropManager::Instance().GetItemCount(kSilver), silver);
    EXPECT_TRUE(DataAccess::rolesModel->GetRoleInfoByUid(own));
    // Ends the test if the first place is empty, because the next line dereferences it.
    ASSERT_TRUE(DataAccess::rolesModel->RolePosInfos()[0]);
    EXPECT_EQ(DataAccess::rolesModel->RolePosInfos()[0]->role_uuid(), own);
}

// Its button is hidden.
TEST_F(Playing, KeepsABlacklist) {
    constexpr uint64_t kFriend = 2001;
    FriendModel& friends = *DataAccess::friendModel;
    friends.CS_FRIEND_ADD_BLACK_LIST(kFriend);
    client.Wait(0.1);
    EXPECT_TRUE(friends.IsDark(kFriend));
    friends.CS_FRIEND_DEL_BLACK_LIST(kFriend);
    client.Wait(0.1);
    EXPECT_FALSE(friends.IsDark(kFriend));
}

TEST_F(Playing, LeavesNothingForTheNextPlayer) {
    client.Open("MainUI");
    // Given twice, so that a second reward can still be waiting behind the open window when the
    // player leaves. It must not pop up for the next one.
    server::Reward(player, FuncType::UseProp, {server::Thing(ThingType::Item, kGiftPackage, 1)});
    server::Reward(player, FuncType::UseProp, {server::Thing(ThingType::Item, kGiftPackage, 1)});
    client.Wait(0.4);
    EXPECT_TRUE(client.Shows("RewardsUI"));
    EXPECT_TRUE(DataAccess::chatModel->JudgeCDTime(kWorldChannel));
    // Set by hand as a trace of the first player. The check at the end expects it to be gone.
    DataAccess::playClimbModel->IsPassFirstChallenge = true;
    CorePlugins::Instance().BackGameStart();
    // The old connection has to be closed before the next login, or the two players' messages
    // could mix.
    client.WaitFor([&] { return !client.server.HasConnections(); });
    client.Wait(1);
    EXPECT_TRUE(client.Shows("GameBeginUI"));
    EXPECT_FALSE(client.Shows("RewardsUI"));

    server::Player& other = client.server.PlayerOf("other");
    other.Get<PlayerInfo>().mutable_open_info()->set_player_id(7);
    // Gives the newcomer the first player's progress in the guides, so that both start from the
    // same point there.
    other.Get<NTF_NEW_GUIDE_INFO>() = player.Get<NTF_NEW_GUIDE_INFO>();
    server::MakeCards(other, 1002, 1);
    // Points the login at the test's own server, whose port is asked for at run time.
    DataAccess::loginModel->DefaultServer = LoginServerInfo{"127.0.0.1", std::to_string(client.server.Port()), "", ""};
    client.Tap("ClickPlatBtn").Type("inputField", "other").Tap("button");
    client.WaitFor([&] { return client.Shows("MainUI"); });
    // Leaves time for anything held over from the first player to show itself before its absence
    // is checked.
    client.Wait(2);
    EXPECT_FALSE(client.Shows("RewardsUI"));
    EXPECT_FALSE(client.Shows("BackpackBtn/Redpoint"));
    EXPECT_EQ(client.Text("Res1"), "0");
    EXPECT_EQ(PlayerRoleInfo::Level, 1);
    EXPECT_EQ(ItemPropManager::Instance().GetItem(kGiftPackage), nullptr);
    EXPECT_TRUE(DataAccess::chatModel->JudgeCDTime(kWorldChannel));
    EXPECT_FALSE(DataAccess::playClimbModel->IsPassFirstChallenge);
}

TEST_F(Playing, GoesOnOverANewConnectionWhenTheServerIsSilent) {
    // Stores the account's name, because nobody types one before the client logs in again by
    // itself.
    LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
    client.Open("MainUI");
    client.server.silent = true;
    // Thirteen seconds of silence must not yet lead to a login. It has to follow later, and the
    // server answers again from the fifteenth second on.
    client.Run(13);
    EXPECT_EQ(client.server.Take(CS_LOGIN::descriptor()), nullptr);
    client.Run(2);
    client.server.silent = false;
    AwaitLogin();
    // Long enough for a second attempt to show if the client still took the connection for dead.
    client.Wait(12);
    EXPECT_EQ(client.server.Take(CS_LOGIN::descriptor()), nullptr);  // once was enough
    EXPECT_TRUE(client.Shows("MainUI"));
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST_F(Playing, SurvivesAnHourInTheBackground) {
    const uint64_t before = DataAccess::playerInfoModel->GetTimestamp();
    // One frame that lasts an hour, as after a pause of the app. The clock must count it in full,
    // 3600 + 20 = 3620 seconds, but the jump must not be taken for a silent server and cause a
    // login.
    client.Frame(3600);
    client.Wait(20);
    EXPECT_NEAR(static_cast<double>(DataAccess::playerInfoModel->GetTimestamp() - before), 3620, 1);
    EXPECT_EQ(client.server.Take(CS_LOGIN::descriptor()), nullptr);
}

TEST_F(Playing, BeginsAnewWhenTheServerHasForgottenThePlayer) {
    LocalDataSave::Instance().SaveData("Login_UI_InputNumer", "32", false);
    client.Open("MainUI");
    const size_t cards = DataAccess::rolesModel->AllRolesInfos().size();
    // The server drops its note that the player is in the game, so a reconnect can't just carry on
    // and has to go through a full login.
    player.playing = false;
    CorePlugins::Instance().ReConnectServer();
    AwaitLogin();
    client.WaitFor([&] { return player.playing && client.Shows("MainUI"); });
    client.Settle();
    // The lists arrive a second time and must replace the old ones. Adding to them would double
    // the number of cards.
    EXPECT_EQ(DataAccess::rolesModel->AllRolesInfos().size(), cards);
    const uint64_t before = DataAccess::playerInfoModel->GetTimestamp();
    client.Wait(5);
    // Five seconds must count as five. A clock still driven by the earlier login as well would run
    // ahead, to 10 for instance.
    EXPECT_NEAR(static_cast<double>(DataAccess::playerInfoModel->GetTimestamp() - before), 5, 1);
}
