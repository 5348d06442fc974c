/*
 * Plays through the main screen with messages handed straight to a TestClient, then reads the
 * texts, sprites and nodes that result. The fixture sets a level at which the buttons are open
 * before any form is made, and clears the static role data afterwards. Helpers build the recurring
 * messages for the time and the chat. Several tests wait on purpose, since clock, room picture and
 * device state are brought up to date while time runs.
 */
#include "game/mainscreen/main_ui.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "core/data_access.h"
#include "engine/assets/assets.h"
#include "engine/gfx/texture.h"
#include "engine/host/device.h"
#include "engine/host/files.h"
#include "engine/test/test_files.h"
#include "engine/text/markup.h"
#include "engine/ui/image.h"
#include "game/account/player_role_info.h"
#include "game/bar/play_bar_model.h"
#include "game/cards/role_base.h"
#include "game/partners/partner_model.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

constexpr int kAllIsOpen = 40;  // a level

struct MainScreen : testing::Test {
    MainScreen() { PlayerRoleInfo::Level = kAllIsOpen; }
    ~MainScreen() override { PlayerRoleInfo::Clear(); }

    // Of the first day that the server knows, in China.
    void SetTime(int hour, int minute, int second) {
        NTF_SYNC_TIME time;
        // Local time is eight hours ahead of the timestamp, so 14:00 becomes 6 * 3600 = 21600.
        // Hours above 23 run into the next day, as 25 is 1:00. The hour must be at least 8, or the
        // value turns negative before the cast to unsigned.
        time.set_timestamp(static_cast<uint64_t>((hour - 8) * 3600 + minute * 60 + second));
        client.Receive(time);
    }

    void Say(int channel, const std::string& name, const std::string& text, int sticker = 0) {
        NTF_CHAT_MSG_GET message;
        message.set_channel_id(channel);
        message.set_emoji_type(sticker);
        message.set_send_msg(text);
        message.mutable_sender_info()->set_name(name);
        // The sticker number serves as the sender's id too, so a message counts as the player's
        // own once PlayerId has the same number.
        message.mutable_sender_info()->set_player_id(sticker);
        client.Receive(message);
    }

    static bool IsPicture(const std::string& node, const std::string& atlas, const std::string& name) {
        // Compares the sprites themselves, and takes for granted that the node exists and carries
        // an Image.
        return eng::Node::FindAnywhere(node)->Get<eng::Image>()->GetSprite() == SpriteTool::GetSprite(atlas, name);
    }

    TestClient client;
};

}  // namespace

TEST_F(MainScreen, ShowsWhoPlays) {
    NTF_PLAYER_ATTR profile;
    profile.mutable_player_info()->mutable_open_info()->set_name("林<b>小满");
    client.Receive(profile);
    NTF_ROLE_LIST cards;
    RoleInfo& own = *cards.add_role_list();
    own.set_uuid(1);
    own.set_cid(1002);
    own.set_is_player(1);
    own.set_level(32);
    own.set_exp(4775);
    client.Receive(cards);
    client.Open("MainUI");
    // An invisible word joiner behind the bracket keeps the name from being read as a tag.
    EXPECT_EQ(client.Text("roleName"), "林<\u2060b>小满");  // no markup
    EXPECT_EQ(client.Text("txtLevel"), "32");
    EXPECT_EQ(client.Text("txtExp"), "4775/9550");
    EXPECT_EQ(client.Text("txtGradeName"), "无名新人");

    NTF_ROLE_STATUS change;
    *change.add_modify_roles() = own;
    // A copy of the whole card with one changed field; the open screen must follow without being
    // opened again.
    change.mutable_modify_roles(0)->set_level(33);
    client.Receive(change);
    EXPECT_EQ(client.Text("txtLevel"), "33");
}

TEST_F(MainScreen, LetsInAPartnerWhoHasWaited) {
    DataAccess::partnerModel->CacheVisitEvent = 101;
    client.Open("MainUI");
    // The visit is still kept right after opening and is taken up within the next 0.3 seconds,
    // which sets the field back to 0.
    EXPECT_EQ(DataAccess::partnerModel->CacheVisitEvent, 101);
    client.Wait(0.3);
    EXPECT_EQ(DataAccess::partnerModel->CacheVisitEvent, 0);
    EXPECT_TRUE(client.Shows("GiftGo"));
}

TEST_F(MainScreen, LetsThePlayerSeeTheRoom) {
    client.Open("MainUI").Tap("BtnArrow2");
    // Folding squeezes the buttons to a height of 0 through the scale, and unfolding sets it back
    // to 1.
    EXPECT_EQ(eng::Node::FindAnywhere("goRightBtns")->LocalScale().y, 0);
    EXPECT_TRUE(IsPicture("BtnArrow2", "ui_main_Atlas", "Unfold2"));
    client.Tap("BtnArrow2");
    EXPECT_EQ(eng::Node::FindAnywhere("goRightBtns")->LocalScale().y, 1);

    // Going to another form and back must not undo the hiding; a second tap on the same button
    // does.
    client.Tap("BtnHideUI").Open("GalleryUI").Open("MainUI");
    EXPECT_FALSE(client.Shows("BtnRole"));
    EXPECT_FALSE(client.Shows("HeaderUI"));
    client.Tap("BtnHideUI");
    EXPECT_TRUE(client.Shows("BtnRole"));
    EXPECT_TRUE(client.Shows("HeaderUI"));
}

TEST_F(MainScreen, KeepsTheHoursOfCatAndBar) {
    DataAccess::InitData();
    SetTime(13, 59, 30);
    client.Open("MainUI");
    client.Receive(SC_CAN_TOUCH_CAT());
    EXPECT_EQ(client.Text("textTime"), "13:59");
    const auto roomLooks = [](const char* picture) {
        const auto texture = eng::Assets::Load<eng::Texture>(picture);
        // Without the check for null, a picture that failed to load would equal a Room that has no
        // texture.
        return texture && eng::Node::FindAnywhere("Room")->Get<eng::RawImage>()->GetTexture() == texture;
    };
    EXPECT_TRUE(roomLooks("Textures/room_day"));
    client.Tap("Btn_Cat");
    EXPECT_TRUE(client.Shows("LuMaoUI"));
    client.Tap("CloseBtn");
    // From 13:59:30 this leads to 14:00:01, just past the first of the two opening times, so the
    // next tap gets the hours instead of LuMaoUI.
    client.Wait(31);
    EXPECT_EQ(client.Text("textTime"), "14:00");
    EventManager::Send(RoleBase::E_OnPlayerLevelUp);  // doesn't wake it
    client.Tap("Btn_Cat");
    EXPECT_EQ(client.Text("Item1"), "开放时间:12:00-14:00和18:00-20:00");

    // The bar is open at 20:30 and 1:30 and closed at 19:30 and 2:30; the room has its night
    // picture at all four.
    for (const auto& [hour, isOpen] : {std::pair{19, false}, {20, true}, {25, true}, {26, false}}) {
        SetTime(hour, 30, 0);
        // A little over a second, so that a check made once a second has run with the new time.
        client.Wait(1.1);
        EXPECT_EQ(DataAccess::playBarModel->IsDuring(), isOpen) << hour;
        EXPECT_TRUE(roomLooks("Textures/room_night")) << hour;
    }
}

TEST_F(MainScreen, NamesBelowButtonsTakeTaps) {
    for (const char* name : {"BtnRole", "BtnGongGao"}) {
        client.Open(name == std::string("BtnRole") ? "MainUI" : "GameBeginUI");
        client.WaitFor([&] { return !client.Shows("LoadingTips"); });
        eng::Node* button = eng::Node::FindAnywhere(name);
        int taps = 0;
        // Replaces what the button does, so the tap is counted and no other form opens.
        button->Get<CustomButton>()->onClickCustom = eng::Callback<>([&] { ++taps; });
        // Taps the label and not the button, so the count shows whether the label passes the tap
        // on.
        client.Tap(button->Find("Label")->Path());
        EXPECT_EQ(taps, 1) << name;
    }
}

TEST_F(MainScreen, KeepsTheSleepingCatFromNewPlayers) {
    PlayerRoleInfo::Level = 1;
    client.Open("MainUI").Receive(SC_CAN_TOUCH_CAT());
    // The same reply is sent at a high level in the test of the hours, where the button can be
    // tapped; here the level alone keeps it hidden.
    EXPECT_FALSE(client.Shows("Btn_Cat"));
}

TEST_F(MainScreen, TellsTheStateOfTheDevice) {
    eng::Device& device = eng::Device::Instance();
    device.batteryState = eng::BatteryState::Discharging;
    device.batteryLevel = 0.19f;
    device.network = eng::Network::Mobile;
    client.Open("MainUI");
    EXPECT_TRUE(IsPicture("imageBattery", "ui_common_Atlas", "Cell_Red"));
    EXPECT_TRUE(IsPicture("imageNetwork", "ui_common_Atlas", "Web_4G"));
    device.network = eng::Network::None;
    // Nothing tells the screen of the new network; it has to notice by itself within this time.
    client.Wait(10);
    EXPECT_TRUE(IsPicture("imageNetwork", "ui_common_Atlas", "Web_No Signal"));
}

TEST_F(MainScreen, ShowsTheLastTwoChatMessages) {
    client.Open("MainUI");
    Say(2, "阿树", " <size=90>大家好 ");
    // A single message fills the first line and leaves the second empty. The newest one is always
    // in LXStext1.
    EXPECT_EQ(client.Text("LXStext2"), "");
    Say(2, "奶盖", "贴纸", 7);  // of somebody else
    Say(1, "", "欢迎");
    EXPECT_EQ(client.Text("LXStext1"), "欢迎");
    // The sticker in between was left out, so the older message moved down. Its outer spaces are
    // gone and its size tag is escaped, while the colour around the name is real markup.
    EXPECT_EQ(client.Text("LXStext2"), "<color=#99c9c9>[阿树]</color>" + eng::RichEscape("<size=90>大家好"));
    PlayerRoleInfo::PlayerId = 7;
    Say(2, "我", "banban2", 7);
    EXPECT_THAT(client.Text("LXStext1"), testing::EndsWith("[贴纸]"));
    Say(2, "我", "走<%2>");
    // A code for a small picture inside a text is replaced by a word, and the text before it
    // stays.
    EXPECT_THAT(client.Text("LXStext1"), testing::EndsWith("走[表情]"));
}

TEST(MainScreenWay, LeadsOutIntoTheCityAndBack) {
    TestClient client;
    PlayerRoleInfo::Level = kAllIsOpen;
    client.Open("MainUI");
    eng::Node* corner = eng::Node::FindAnywhere("DownRight");
    corner->SetAnchoredPosition({-600, 60});  // as another template would have it
    const eng::Vec3 place = eng::Node::FindAnywhere("BtnCity")->Position();
    // At 1/30 the way is played in about sixty frames; at 2.0 a single frame jumps over it. Both
    // must end in the same state.
    for (const double frame : {1.0 / 30, 2.0}) {  // the longest leaves out the whole way
        client.Open("MainUI");
        client.TestApp::Tap("BtnCity");
        EXPECT_TRUE(client.Shows("mask"));
        for (double time = 0; time < 2; time += frame)
            client.Frame(frame);
        client.Wait(1.2);
        EXPECT_TRUE(client.Shows("PVEInstanceUI"));
        EXPECT_TRUE(client.Shows("HeaderUI"));
        EXPECT_FALSE(eng::Node::FindAnywhere("TempDayBG"));
        client.Open("MainUI");
        EXPECT_FALSE(client.Shows("mask"));
        // Compared with the place taken before the first round, so a shift left behind by either
        // round would show.
        EXPECT_EQ(eng::Node::FindAnywhere("BtnCity")->Position(), place);
    }
    PlayerRoleInfo::Clear();
}
