/*
 * Opens the settings for a player with a known name, nickname and id and works them by taps. It
 * covers sound that outlasts the pop-up, the clipboard, gift codes, and renaming with its
 * refusals. A new name appears only with the server's answer, so the tests send that answer
 * themselves.
 */
#include "game/account/player_setting_pop.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/host/device.h"
#include "proto/game_message.pb.h"
#include "res/sound/sound_manager.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

struct PlayerSettings : testing::Test {
    PlayerSettings() {
        SoundManager::Instance().Init({});
        NTF_PLAYER_ATTR profile;
        PlayerOpenInfo& player = *profile.mutable_player_info()->mutable_open_info();
        player.set_player_id(4007);
        player.set_name("林小满");
        player.set_nickname("小满");
        client.Receive(profile);
        client.Open("PlayerSettingPop");
    }

    // As the next start of the game reads them.
    static std::string StoredMusic() {
        SoundManager& sounds = SoundManager::Instance();
        // Both fields get values that differ from the expected ones before Init reads the stored
        // settings, so a value that wasn't stored shows up. The volume is given in tenths: 0.5
        // becomes "5".
        sounds.IsPlayBGM = true;
        sounds.SoundVolumeBGM = -1;
        sounds.Init({});
        return (sounds.IsPlayBGM ? "on " : "off ") + std::to_string(std::lround(sounds.SoundVolumeBGM * 10));
    }

    TestClient client;
};

}  // namespace

TEST_F(PlayerSettings, KeepTheVolumesWhenTheyClose) {
    client.Tap("CheckboxBGM").Tap("sliderBGM");  // its middle
    // A tap outside must not close the settings.
    client.Tap(eng::Vec2{20, 20});               // beside the pop-up
    EXPECT_TRUE(client.Shows("PlayerSettingPop"));
    client.Tap("PlayerSettingPop/PopFrame/CloseBtn");
    EXPECT_FALSE(client.Shows("PlayerSettingPop"));
    EXPECT_EQ(StoredMusic(), "off 5");

    // The music is switched on again and the volume stays. Leaving for the begin screen has to
    // store the settings just as the close button does.
    client.Open("PlayerSettingPop").Tap("CheckboxBGM").Tap("BackGameBtn");
    EXPECT_FALSE(client.Shows("PlayerSettingPop"));
    EXPECT_EQ(client.Text("Content"), "是否回到选服界面");
    EXPECT_EQ(StoredMusic(), "on 5");
}

TEST_F(PlayerSettings, CopyTheNameAndSendGiftCodesAsTyped) {
    client.Tap("BtnCopyName").Wait(2);
    EXPECT_EQ(eng::Device::Instance().Clipboard(), "林小满 4007");
    client.Tap("BtnGetGift");
    EXPECT_EQ(client.Text("Item1"), "未输入礼品码");
    client.Wait(1.1).Type("inputText", " AB 12 ").Tap("BtnGetGift");
    // The blanks are sent too; the code isn't trimmed.
    EXPECT_EQ(client.Sent<CS_GIFT_CODE>().gift_code(), " AB 12 ");
}

TEST_F(PlayerSettings, ShowTheNewNameWhenTheServerAgrees) {
    client.Tap("ChangeNameBtn").Type("nameInput", "星光").Tap("ConfirmBtn");
    EXPECT_EQ(client.Sent<CS_RENAME>().name(), "星光");
    SC_RENAME answer;
    // Any result but 0 is taken here as a refusal, and the pop-up stays open for another try.
    answer.set_result(1);
    client.Receive(answer);
    EXPECT_TRUE(client.Shows("PlayerNameModifyPop"));

    answer.set_result(0);
    answer.set_name("星光");
    client.Receive(answer);
    EXPECT_FALSE(client.Shows("PlayerNameModifyPop"));
    EXPECT_EQ(client.Text("txtName"), "星光");

    // Three characters are just within the limit for nicknames.
    client.Tap("ChangeNickNameBtn").Type("nameInput", "星星星").Tap("ConfirmBtn");
    EXPECT_EQ(client.Sent<CS_RENAME_NICKNAME>().nickname(), "星星星");
}

TEST_F(PlayerSettings, RefuseNamesThatDontFit) {
    struct Case {
        const char* button;
        const char* typed;
        const char* toast;
    };
    // A letter counts as half a Chinese character: fifteen letters make 7.5 and exceed 7, seven
    // letters make 3.5 and exceed 3.
    for (const Case& c : {Case{"ChangeNameBtn", "", "输入需要修改的内容"},
                          {"ChangeNameBtn", "林小满", "与当前名字相同"},
                          {"ChangeNameBtn", "一二三四五六七八", "角色名称不得超过7个汉字"},
                          {"ChangeNameBtn", "abcdefghijklmno", "角色名称不得超过7个汉字"},
                          {"ChangeNickNameBtn", "小满", "与当前昵称相同"},
                          {"ChangeNickNameBtn", "abcdefg", "昵称不得超过3个汉字"}}) {
        client.Tap(c.button).Type("nameInput", c.typed).Tap("ConfirmBtn");
        EXPECT_EQ(client.Text("Item1"), c.toast) << c.typed;
        // The wait lets the toast go, since the next case reads Item1 again.
        client.Tap("PlayerNameModifyPop/PopFrame/CloseBtn").Wait(2);
    }
}

TEST_F(PlayerSettings, ShowTagsInNamesAsTyped) {
    SC_RENAME reply;
    reply.set_name("<size=90>");
    client.Receive(reply);
    // Taken as a tag, the name would leave nothing to see and have hardly any width.
    EXPECT_GT(eng::Node::FindAnywhere("txtName")->Get<eng::TextBase>()->PreferredWidth(), 50);
}
