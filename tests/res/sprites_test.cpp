/*
 * Checks which sprite a setter puts on an image, what happens when a sprite, atlas or table row is
 * missing, and how an image is made from code. Each test gets a fresh client with one image under
 * the normal UI root, and Shown turns its picture into a name to compare. Calls follow each other
 * on that same image, so what an earlier call has left there can be what a later check expects.
 */
#include <gtest/gtest.h>

#include "res/sprites/draw_image_manager.h"
#include "res/sprites/sprite_tool.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"

namespace {

struct Sprites : testing::Test {
    // Built before screen and image, which need its UI root.
    TestClient client;
    eng::Node* screen = UINodesManager::NormalUIRoot();
    eng::Image* image = eng::Node::Create("Picture", screen)->Add<eng::Image>();

    // An image without a sprite gives an empty name instead of a null access.
    std::string Shown() const { return image->GetSprite() ? image->GetSprite()->name : ""; }
};

}  // namespace

TEST_F(Sprites, NumbersAndStatesHaveTheirPictures) {
    struct Case {
        const char* name;
        std::function<void()> set;
    };
    // Run in this order on one image. The numbers 10 and -1 fall back to Countdown0, role frames
    // show 0 as empty and -1 as locked, and the live states 3 and 4 share LabelFinish. A last
    // argument of 1 adds no suffix to AbilityIcon3, while 2 adds _2. The last row sets an empty
    // name and expects the female of the row before, as an empty name changes nothing.
    const Case cases[] = {
        {"Countdown0", [&] { SpriteTool::SetNumSprite(0, image); }},
        {"Countdown0", [&] { SpriteTool::SetNumSprite(10, image); }},
        {"Countdown0", [&] { SpriteTool::SetNumSprite(-1, image); }},
        {"Item_Grade5_Bg", [&] { SpriteTool::SetItemQualityFrame(5, image); }},
        {"Item_Grade0_Bg", [&] { SpriteTool::SetItemQualityFrame(0, image); }},
        {"RolecardEq_3_1", [&] { SpriteTool::SetEquipSlotIcon(3, 1, image); }},
        {"Icon2_Profession4", [&] { SpriteTool::SetRoleProfession(4, 2, image); }},
        {"Role_Empty", [&] { SpriteTool::SetRoleQualityFrame(0, image); }},
        {"Role_Lock", [&] { SpriteTool::SetRoleQualityFrame(-1, image); }},
        {"Role_Grade5_BgA", [&] { SpriteTool::SetRoleQualityFrame(5, image); }},
        {"Role_Grade4", [&] { SpriteTool::SetRoleQualityIcon(4, image); }},
        {"Map_grade4", [&] { SpriteTool::SetRoleQualityFrame2(4, image); }},
        {"AbilityIcon3_2", [&] { SpriteTool::SetAttrMiniIcon(3, image, 2); }},
        {"AbilityIcon3", [&] { SpriteTool::SetAttrMiniIcon(3, image, 1); }},
        {"Badge02", [&] { SpriteTool::SetGuildBadgeIcon(2, image); }},
        {"AlianceActive_Lable2", [&] { SpriteTool::SetGuildStageSign(2, image); }},
        {"L2dBubble_1", [&] { SpriteTool::SetBubbleIcon(1, image); }},
        {"ChatLabelBg_1", [&] { SpriteTool::SetChatLineBg(1, image); }},
        {"AdminIcon1", [&] { SpriteTool::SetChatSign(1, image); }},
        {"comp_yyzp_zlbq1", [&] { SpriteTool::SetStarVideoTypeIcon(1, image); }},
        {"ShowTitle1", [&] { SpriteTool::SetMatchTitle(1, image); }},
        {"Grade4_2", [&] { SpriteTool::SetCommentIcon(4, image, 7); }},
        {"Grade4", [&] { SpriteTool::SetCommentIcon(4, image); }},
        {"ShowRarevezir", [&] { SpriteTool::SetMiniAllianceIcon(1, image); }},
        {"ShowRezir", [&] { SpriteTool::SetMiniAllianceIcon(2, image); }},
        {"LabelFinish", [&] { SpriteTool::SetLiveState(3, image); }},
        {"LabelFinish", [&] { SpriteTool::SetLiveState(4, image); }},
        {"WinIcon", [&] { SpriteTool::SetTeamIsSuccess(true, image); }},
        {"LoseIcon", [&] { SpriteTool::SetTeamIsSuccess(false, image); }},
        {"Resource_SilverCoin", [&] { SpriteTool::SetCurrencyIconByType(3, image); }},
        {"female", [&] { SpriteTool::SetPlayerSexIcon(2, image); }},
        {"female", [&] { SpriteTool::SetCommonSprite("", image); }},
    };
    for (const Case& each : cases) {
        each.set();
        EXPECT_EQ(Shown(), each.name);
    }
    SpriteTool::SetPlayerHeadIcon(999, image);
    const std::string head = Shown();
    // 1 goes between, so that 0 has to bring back the picture of 999 itself and not merely leave
    // it there.
    SpriteTool::SetPlayerHeadIcon(1, image);
    SpriteTool::SetPlayerHeadIcon(0, image);
    EXPECT_EQ(Shown(), head);
}

TEST_F(Sprites, WhatIsMissingIsToldAndLeavesTheImage) {
    SpriteTool::SetPlayerSexIcon(1, image);
    // Two rounds, because a missing atlas has to be reported each time, not just at the first try.
    for (int i = 0; i < 2; ++i) {
        client.ExpectError("Atlas 不存在, Atlas_Name = none_Atlas");
        SpriteTool::SetSprite("none_Atlas", "male", image);
    }
    client.ExpectError("mainText name = ui_common_Atlas 不存在spritename == none");
    SpriteTool::SetCommonSprite("none", image);
    client.ExpectError("图标配置不存在失败：-5");
    SpriteTool::SetSpriteByCfg(-5, image);
    // The sprite exists but the image is null, which is passed over with no error announced.
    SpriteTool::SetCommonSprite("female", nullptr);
    EXPECT_EQ(Shown(), "male");
}

TEST_F(Sprites, ImagesAreMadeAtTheirLowerLeftCorner) {
    // The place comes as text, and 0.5 is added to x only: 12 becomes 12.5 while -5 stays.
    eng::Image* made = DrawImageManager::Instance().CreateImage("ui_common_Atlas", "male", screen, "12", "-5", 0.5f);
    EXPECT_EQ(made->node->LocalPosition(), (eng::Vec3{12.5f, -5, 0}));
    EXPECT_EQ(made->node->Pivot(), eng::Vec2());
    EXPECT_EQ(made->node->Size(), made->GetSprite()->size);
    EXPECT_FALSE(made->catchesTouches);
}
