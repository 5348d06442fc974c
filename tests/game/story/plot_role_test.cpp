/*
 * Plays movements and motions on one Live2D role and follows its place, its turn and the number of
 * end callbacks. A Play calls back twice, once for the movement and once for the motion, so the
 * counts below go up in twos.
 */
#include "game/story/plot_role.h"

#include <gtest/gtest.h>

#include "config/config_service.h"
#include "config/text_table.h"
#include "game/story/plot_l2d_role_ctrler.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "tests/test_client.h"

using Velmark::Core::XProto::ConfigService;

TEST(PlotRole, EntersMovesAndLeaves) {
    TestClient client;
    auto& movements = ConfigService::Instance().RoleMovementCfgList;
    const std::string packaged = movements.Save();
    Velmark::Core::XProto::ReadTextTable(
        "Id\tOperation\tRoleRotate\tMoveTime\tMoveTargetPosX\tMoveTargetPosY\n"
        "1\t0\t1\t0\t-300\t100\n"
        "2\t2\t0\t1200\t300\t0\n"
        "3\t1\t0\t0\t900\t0\n",
        movements);
    PlotL2dRoleCtrler* role = Live2dRTMgr::LoadL2dNode("PlotLive2D", false)->LoadL2dRole("nvzhu_hudong");
    int ended = 0;
    const auto play = [&](int move, const std::string& anim) {
        role->Play({"nvzhu_hudong", anim, "smile", 0, move}, {[&](PlotRole*) { ++ended; }});
    };
    const auto place = [&] { return role->node->LocalPosition(); };

    play(1, "t_head");
    EXPECT_EQ(ended, 1) << "stories don't wait";
    // Table positions are hundredths of a unit: -300 and 100 become -3 and 1.
    EXPECT_EQ(place(), (eng::Vec3{-3, 1, 0}));
    EXPECT_NEAR(std::abs(role->node->Angles().y), 180, 0.01);
    client.Run(2.6);
    EXPECT_EQ(ended, 2) << "its motion is over";

    play(2, "");
    client.Run(1.1);
    // MoveTime is in milliseconds: 1200 is not over after 1.1 seconds but is after 1.3. The row's
    // y of 0 leaves the height at 1.
    EXPECT_LT(place().x, 3);
    client.Run(0.2);
    EXPECT_EQ(place(), (eng::Vec3{3, 1, 0}));
    EXPECT_NEAR(std::abs(role->node->Angles().y), 180, 0.01) << "it stays turned";

    ended = 0;
    play(3, "");
    role->Skip();
    EXPECT_EQ(ended, 2);
    EXPECT_EQ(place().z, 1000) << "out of view";
    play(0, "t_none");
    EXPECT_EQ(ended, 4) << "what is missing is over at once";
    movements.Load(packaged);
}
