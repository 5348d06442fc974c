/*
 * Checks how Live2D stages are placed apart, and how a stage loads figures, keeps them and reports
 * failures. The stages are held in static state that outlives a test, so MgrClear has to come
 * before offsets are compared.
 */
#include "res/live2d/live2d_rt_mgr.h"

#include <gtest/gtest.h>

#include "game/story/plot_l2d_role_ctrler.h"
#include "tests/test_client.h"

TEST(Live2dRTMgr, KeepsStagesApart) {
    TestClient client;
    Live2dRTMgr::MgrClear();  // of other tests
    const eng::Ref<Live2dRTMgr> first = Live2dRTMgr::LoadL2dNode("Live2dRoot", false);
    EXPECT_EQ(first->X_OffSet(), 1000);
    // A stage loaded with true stands at 0 and uses up no place, so the next one with false gets
    // 2000, not 3000.
    EXPECT_EQ(Live2dRTMgr::LoadL2dNode("Live2dRoot", true)->X_OffSet(), 0);
    EXPECT_EQ(Live2dRTMgr::LoadL2dNode("Live2dRoot", false)->X_OffSet(), 2000);
    Live2dRTMgr::MgrClear();
    EXPECT_FALSE(first);
    EXPECT_TRUE(Live2dRTMgr::Live2DRTMgrs().empty());
    EXPECT_EQ(Live2dRTMgr::LoadL2dNode("Live2dRoot", false)->X_OffSet(), 1000);
}

TEST(Live2dRTMgr, LoadsOneFigureAtATime) {
    TestClient client;
    Live2dRTMgr* stage = Live2dRTMgr::LoadL2dNode("Live2dRoot", true);
    std::vector<PlotL2dRoleCtrler*> loaded;
    const auto onLoaded = [&](PlotL2dRoleCtrler* role) { loaded.push_back(role); };
    stage->AsynLoadL2dRoleByRes("zhujiemian", {onLoaded});
    stage->AsynLoadL2dRoleByRes("zhujiemian", {onLoaded});
    stage->GetRoleFromPool("zhujiemian", {onLoaded});
    // The pool is still empty and answers null at once. Of the two loads under way only one is
    // answered, so null, one load and the later pool hit make the three counted at the end.
    EXPECT_EQ(loaded, std::vector<PlotL2dRoleCtrler*>{nullptr});
    client.WaitFor([&] { return loaded.size() == 2; });
    stage->GetRoleFromPool("zhujiemian", {onLoaded});
    EXPECT_EQ(loaded[2], loaded[1]);
    EXPECT_EQ(stage->L2dRoleCache().size(), 1u);

    EXPECT_THROW(stage->LoadL2dRole("nobody"), eng::Error);
    // The first try for an unknown figure throws; a repeated one gives null.
    EXPECT_EQ(stage->LoadL2dRole("nobody"), nullptr);
    client.ExpectError("ab load fail");
    client.ExpectError("AB加载失败");
    stage->AsynLoadL2dRoleByAB("nobody2", {onLoaded});
    client.WaitFor([&] { return client.Logged("AB加载失败"); });
    EXPECT_EQ(loaded.size(), 3u);
}
