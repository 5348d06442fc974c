/*
 * Saves values in one app and reads them in a second one on the same folder, as after a restart.
 * By default a key belongs to the current PlayerId; with false it belongs to the device.
 */
#include "core/local_data_save.h"

#include <gtest/gtest.h>

#include "engine/test/test_app.h"
#include "engine/test/test_files.h"
#include "game/account/player_role_info.h"

TEST(LocalDataSave, KeepsValuesOfTheDeviceAndOfEachPlayer) {
    // PlayerId is static and may still hold the number of another test.
    PlayerRoleInfo::PlayerId = 0;
    const eng::TestFiles files;
    eng::AppOptions options;
    options.writableFolder = files.Folder();
    {
        eng::TestApp app(1280, 720, options);
        auto& store = LocalDataSave::Instance();
        EXPECT_EQ(store.GetIntData("PVE_OpenPlayBar"), 0);
        store.SaveData("PVE_OpenPlayBar", 1);  // before the player is known
        PlayerRoleInfo::PlayerId = 123456;
        EXPECT_FALSE(store.HasKey("PVE_OpenPlayBar"));
        store.SaveData("PVE_OpenPlayBar", 2);
        store.SaveData("Login_Server_Area", "一区", false);
        store.SaveData("Float_BGM_Volume", 0.5f, false);
    }
    eng::TestApp app(1280, 720, options);
    auto& store = LocalDataSave::Instance();
    EXPECT_EQ(store.GetIntData("PVE_OpenPlayBar"), 2);
    // Shows how the keys are built: the player's number and an underscore stand before the name.
    EXPECT_EQ(store.GetIntData("123456_PVE_OpenPlayBar", false), 2);
    EXPECT_EQ(store.GetStringData("Login_Server_Area", false), "一区");
    EXPECT_EQ(store.GetStringData("Login_Server_Area"), "");
    EXPECT_EQ(store.GetFloatData("Float_BGM_Volume", false), 0.5f);
    PlayerRoleInfo::PlayerId = 0;
    // The value from before the login has its own key and was not overwritten by the player's 2.
    EXPECT_EQ(store.GetIntData("PVE_OpenPlayBar"), 1);
}
