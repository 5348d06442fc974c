/*
 * Checks which systems a player's level opens, first by asking the model and then by watching the
 * banners that a level-up puts on the screen. The fixture sends levels in as server messages, so
 * the client's own role handling runs, while the first test writes the level straight into
 * PlayerRoleInfo. That level is static state, so the fixture clears it when a test ends.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_manager.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

struct SystemOpen : testing::Test {
    ~SystemOpen() override { PlayerRoleInfo::Clear(); }

    void RiseTo(int level) {
        // Level 0 means that no card has come yet: the first rise sends the whole role list, a
        // later one a change to the same card, uuid 1.
        if (PlayerRoleInfo::Level == 0) {
            NTF_ROLE_LIST cards;
            *cards.add_role_list() = OwnCard(level);
            client.Receive(cards);
        } else {
            NTF_ROLE_STATUS change;
            *change.add_modify_roles() = OwnCard(level);
            client.Receive(change);
        }
    }

    static RoleInfo OwnCard(int level) {
        RoleInfo card;
        card.set_uuid(1);
        card.set_cid(1002);
        card.set_is_player(1);
        card.set_level(level);
        return card;
    }

    TestClient client;
    SystemOpenManager& model = *DataAccess::systemOpenModel;
};

}  // namespace

TEST_F(SystemOpen, GoesByThePlayersLevel) {
    constexpr int kFriendsButton = 1005;  // shown from level 3, open from 6
    struct Case {
        int level;
        EnterTriggerState button;
    };
    for (const Case& each : {Case{2, EnterTriggerState::Hide}, Case{3, EnterTriggerState::Disable},
                             Case{5, EnterTriggerState::Disable}, Case{6, EnterTriggerState::Normal}}) {
        PlayerRoleInfo::Level = each.level;
        // Fresh for each level, so that a state left from the level before can't satisfy the
        // check.
        WidgetStates states;
        model.GetOpenFormWidgetCfgs("HeaderUI", states);
        const auto& rows = Core::XProto::ConfigService::Instance().UIWidgetsTableCfgList;
        EXPECT_EQ(states[rows.GetOne(kFriendsButton)], each.button) << each.level;
        EXPECT_EQ(model.IsSystemOpen(System::Friends, false), each.level >= 6);
    }
    PlayerRoleInfo::Level = 5;
    EXPECT_FALSE(model.IsSystemOpen(System::Friends, true));
    client.Wait(0.1);
    EXPECT_EQ(client.Text("ToastTop"), "好友 系统未开放");
    client.ExpectError("该系统不存在 ID:7");
    EXPECT_FALSE(model.IsSystemOpen(System{7}, true));
}

TEST_F(SystemOpen, ShowsOneAfterAnotherWhatALevelBrings) {
    RiseTo(2);
    client.Open("MainUI");
    EXPECT_FALSE(client.Shows("SystemOpenUI"));
    RiseTo(3);
    client.Wait(2.5).Tap("UpgradeGrowUI/CloseBtn");
    // Each banner gets about 3.1 seconds: it is read after 1.5, and 1.6 later the next one has its
    // turn or the form is gone.
    for (const char* name : {"手机 开启", "招募 开启"}) {
        client.Wait(1.5);
        EXPECT_EQ(client.Text("BannerText"), name);
        EXPECT_TRUE(eng::Input::Locked());
        client.Wait(1.6);
    }
    EXPECT_FALSE(client.Shows("SystemOpenUI"));
    EXPECT_FALSE(eng::Input::Locked());
}

// Whichever form holds its entry; a missing one would be an error line.
TEST_F(SystemOpen, PointsAtTheEntryOfEverySystem) {
    RiseTo(1);
    client.Open("MainUI");
    RiseTo(40);
    client.Wait(2.5).Tap("UpgradeGrowUI/CloseBtn");
    EXPECT_TRUE(client.Shows("SystemOpenUI"));
    // The loop has no limit of its own; it ends when the last banner has closed the form.
    while (client.Shows("SystemOpenUI"))
        client.Wait(1);
}
