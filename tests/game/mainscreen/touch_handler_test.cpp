/*
 * Runs TouchHandler on the cat figure with a small table written for each test, so that lengths
 * and weights are known. Begin fills the table, hooks up the end callback, binds the figure and
 * starts the handler; Touch then asks for a reaction by area. The names of ended motions are
 * gathered in a list, which shows both missing and repeated ends.
 */
#include "game/mainscreen/touch_handler.h"

#include <gtest/gtest.h>

#include <map>

#include "config/config_service.h"
#include "config/text_table.h"
#include "engine/base/random.h"
#include "res/live2d/live2d_rt_mgr.h"
#include "tests/test_client.h"

using Velmark::Core::XProto::ConfigService;
using Velmark::Core::XProto::ReadTextTable;

namespace {

// The cat of the main screen with reactions of the test's own.
struct TouchHandlerTest : testing::Test {
    TestClient client;
    Live2dRTMgr* stage = Live2dRTMgr::LoadL2dNode("Stage", false);
    TouchHandler handler{nullptr, nullptr, nullptr, {}};
    // The table is shared by the whole program, so its content is kept here before Begin changes
    // it, and the destructor loads it back.
    std::string packaged = ConfigService::Instance().InteractiveCfgList.Save();
    std::vector<std::string> ended;

    ~TouchHandlerTest() override { ConfigService::Instance().InteractiveCfgList.Load(packaged); }

    void Begin(const std::string& rows) {
        ReadTextTable("Id\tRes\tWeight\tArea\tTime\tMotion\n" + rows, ConfigService::Instance().InteractiveCfgList);
        handler.OnPlayEnd = [this](const std::string& motion) { ended.push_back(motion); };
        handler.BindCtrler(stage->LoadL2dRole("zhujiemian"));
        handler.Start();
    }
    void Touch(const std::string& area) { handler.PlayAnimExp("zhujiemian", area, false); }
};

}  // namespace

TEST_F(TouchHandlerTest, EndsEachReactionOnce) {
    // The motion lasts 1.6 s. A time of 0 plays it whole, 500 cuts it at half a second, and 9000
    // doesn't stretch it. Without a motion the time alone counts; an unknown motion ends at once.
    Begin(
        "1\tzhujiemian\t0\tWhole\t0\tt_tail\n"
        "2\tzhujiemian\t0\tShort\t500\tt_tail\n"
        "3\tzhujiemian\t0\tLong\t9000\tt_tail\n"
        "4\tzhujiemian\t0\tStill\t500\t\n"
        "5\tzhujiemian\t0\tMissing\t0\tt_none\n");
    for (const auto& [area, seconds] :
         std::map<std::string, double>{{"Whole", 1.6}, {"Short", 0.5}, {"Long", 1.6}, {"Still", 0.5}, {"Missing", 0}}) {
        SCOPED_TRACE(area);
        ended.clear();
        Touch(area);
        EXPECT_TRUE(handler.IsPlaying());
        // Stops a tenth of a second before the end. For Missing the difference would be negative,
        // so it is held at 0.
        client.Run(std::max(seconds - 0.1, 0.0));
        // This touch falls into a running reaction and must be dropped. Had it started anew, the
        // reaction would still be playing 0.2 s later.
        Touch("Whole");
        EXPECT_EQ(handler.CurPlay(), area) << "one at a time";
        EXPECT_TRUE(ended.empty());
        client.Run(0.2);
        EXPECT_FALSE(handler.IsPlaying());
        client.Run(10);
        EXPECT_EQ(ended.size(), 1u);
    }
}

TEST_F(TouchHandlerTest, StandsStillWithoutAnIdleMotion) {
    Begin(
        "1\tzhujiemian\t0\tIDLE_FLAG\t0\tt_none\n"
        "2\tzhujiemian\t0\tHead\t0\tt_tail\n");
    client.Run(1);
    // An idle motion that doesn't exist must not be reported as ended over and over.
    EXPECT_TRUE(ended.empty());
    Touch("Head");
    client.Run(3);
    EXPECT_EQ(ended, std::vector<std::string>{"t_tail"});
}

TEST_F(TouchHandlerTest, ForgetsTheFigureBefore) {
    Begin("1\tzhujiemian\t0\tHead\t500\tt_tail\n");
    Touch("Head");
    client.Run(0.3);
    // Binding again drops the reaction that still had 0.2 s to go. Its end would fall before the
    // check 0.3 s later, so a leftover timer would stop the new reaction too early.
    handler.BindCtrler(stage->LoadL2dRole("zhujiemian"));
    EXPECT_FALSE(handler.IsPlaying());
    Touch("Head");
    client.Run(0.3);
    EXPECT_TRUE(handler.IsPlaying());
    client.Run(3);
    EXPECT_EQ(ended.size(), 1u);
}

TEST_F(TouchHandlerTest, ChoosesByWeight) {
    Begin(
        "1\tzhujiemian\t3000\tHead\t0\ta\n"
        "2\tzhujiemian\t2000\tHead\t0\tb\n"
        "3\tlumao\t5000\tHead\t0\tc\n");
    // A fixed seed makes the counts the same in each run.
    eng::Random::Shared().Seed(1);
    std::map<std::string, int> chosen;
    for (int i = 0; i < 10000; ++i) {
        const auto* row = TouchHandler::TryGetInteractCfg("zhujiemian", "Head");
        ++chosen[row ? row->Motion : "none"];
    }
    EXPECT_NEAR(chosen["a"], 3000, 200);
    EXPECT_NEAR(chosen["b"], 2000, 200);
    // Weights are parts of 10000 and aren't scaled up to fill it: 3000 and 2000 leave half the
    // draws without a row. The row of lumao belongs to another figure and takes no share.
    EXPECT_NEAR(chosen["none"], 5000, 200);
}
