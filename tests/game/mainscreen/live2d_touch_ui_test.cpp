/*
 * Puts the Live2dTouch panel on the normal UI root and touches it at fixed points of the screen.
 * The player card and sex are set before the panel is made, so that the first outfit is the one
 * the server names. The tests follow a touch to a talk bubble, a message or the gaze, and change,
 * clear, cover and resize the panel. Loading and motion take time, hence the waits before most
 * checks.
 */
#include "game/mainscreen/live2d_touch_ui.h"

#include <gtest/gtest.h>

#include "config/config_service.h"
#include "game/account/player_role_info.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

using eng::Node;
using eng::Vec2;

namespace {

// Points in a window of 1280 by 720.
constexpr Vec2 kHead{545, 560}, kCat{350, 220}, kBeside{60, 500};

struct Live2dTouchTest : testing::Test {
    TestClient client;
    Live2dTouchUI* panel = nullptr;

    Live2dTouchTest() {
        Velmark::NTF_ROLE_LIST cards;
        auto* player = cards.add_role_list();
        player->set_uuid(1);
        player->set_cid(Velmark::Core::XProto::ConfigService::Instance().CardCfgList.begin()->Id);
        player->set_is_player(1);
        player->set_skin(2);
        client.Receive(cards);
        PlayerRoleInfo::Sex = 2;

        Node* made = UiTool::InstantiateObject("Live2dTouch");
        UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
        made->SetSizeDelta({});
        panel = made->Get<Live2dTouchUI>();
        panel->Show(true);
        client.Wait(0.5);
    }

    // Where somebody stands; far behind the others while out of view.
    static bool InView(const std::string& name) {
        // A figure that was never loaded counts as out of view as well, so a false result doesn't
        // prove that it exists.
        const Node* figure = Node::FindAnywhere(name);
        return figure && figure->Position().z < 100;
    }
    static float Gaze() {
        return Node::FindAnywhere("nvzhu_shizhuang01/ParamEyeBallX")->Get<eng::PuppetParameter>()->look;
    }
};

}  // namespace

TEST_F(Live2dTouchTest, AnswersTouches) {
    client.Tap(kHead);
    client.Wait(1);
    EXPECT_NE(client.Text("TalkNode"), "");
    // The person speaks in TalkNode and the cat in TalkNode2; a touch on the head must leave the
    // second empty.
    EXPECT_EQ(client.Text("TalkNode2"), "");

    client.Tap(kCat);
    client.Sent<Velmark::CS_TOUCH_HOME_CAT>();
    client.Wait(1);
    EXPECT_NE(client.Text("TalkNode2"), "");
}

TEST_F(Live2dTouchTest, WearsAnotherOutfit) {
    EXPECT_TRUE(InView("nvzhu_shizhuang01")) << "as the server says";
    EXPECT_FALSE(InView("nvzhu_shizhuang02"));
    client.Tap("AvatarBtn").Tap("Avatar2");
    // Outfit numbers and figure names run crosswise: skin 2 shows nvzhu_shizhuang01, and skin 1
    // shows nvzhu_shizhuang02.
    EXPECT_EQ(client.Sent<Velmark::CS_MODIFY_SKIN_ID>().skin_id(), 1);
    EXPECT_FALSE(InView("nvzhu_shizhuang01"));
    EXPECT_TRUE(InView("nvzhu_shizhuang02"));
}

TEST_F(Live2dTouchTest, ComesBackOnceAfterItWasCleared) {
    panel->Clear();
    client.Tap("AvatarBtn").Tap("Avatar2");
    // Choosing an outfit on a cleared panel must not bring the figures back; that is left to Show.
    EXPECT_FALSE(InView("zhujiemian"));
    panel->Show(true);
    panel->Show(true);
    client.Wait(0.5);
    EXPECT_TRUE(InView("zhujiemian"));
    EXPECT_EQ(Live2dRTMgr::Live2DRTMgrs().back()->L2dRoleCache().size(), 4u);  // three outfits and the cat
}

TEST_F(Live2dTouchTest, LooksAtAFingerBesideIt) {
    client.Down(kBeside);
    client.Run(0.5);
    // The finger at x 60 is left of the figure, which turns the eye value negative; released, it
    // returns to about 0.
    EXPECT_LT(Gaze(), -0.8f);
    client.Up();
    client.Run(0.5);
    EXPECT_NEAR(Gaze(), 0, 0.05f);
}

TEST_F(Live2dTouchTest, IsNotTouchedThroughOthers) {
    client.Tap(kBeside);
    // The cover lies on the middle root, above the normal root that holds the panel.
    auto* cover = Node::Create("Cover", UINodesManager::MiddleUIRoot())->Add<eng::Image>();
    cover->node->layer = UINodesManager::kLayer;
    cover->node->SetSizeDelta({1280, 720});
    client.Tap(kHead);
    client.Wait(1);
    EXPECT_EQ(client.Text("TalkNode"), "");
}

TEST_F(Live2dTouchTest, StandsInItsPlaceInAWindowOfAnotherSize) {
    client.Resize(1024, 768);
    client.Wait(0.2);
    // The head point scaled by 1024/1280 = 0.8: 545 becomes 436 and 560 becomes 448. The 192 spare
    // pixels of height add no offset to y.
    client.Tap(Vec2(436, 448));
    client.Wait(1);
    EXPECT_NE(client.Text("TalkNode"), "");
}
