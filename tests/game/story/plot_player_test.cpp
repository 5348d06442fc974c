/*
 * Plays small stories in a TestClient and checks what the player sees and which callbacks arrive.
 * Most tests write their rows into the config tables as text, start a story through PlotManager,
 * then tap and wait; the fixture's list takes down the end callback as "end" and the plot-end
 * event as "event" with its number, in order of arrival. Tables and manager are shared by all
 * tests, so the fixture stops the manager and puts replaced tables back when it is destroyed. The
 * other tests drive PlotView, PlotCG and the portraits directly.
 */
#include <gmock/gmock.h>

#include "config/config_service.h"
#include "config/text_table.h"
#include "core/event_constants.h"
#include "engine/gfx/camera.h"
#include "game/story/plot_cg.h"
#include "game/story/plot_img_role_ctrler.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_tool.h"
#include "game/story/plot_view.h"
#include "game/story/transition_manager.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"

using testing::ElementsAre;
using Velmark::Core::XProto::ConfigService;
using Velmark::Core::XProto::ConfigTable;

namespace {

// Writes down the steps that it is offered, and keeps the story waiting at one of them.
struct StepWatcher final : eng::Component, IPlotEvent {
    // The callback is what lets a story go on. For the step in waitsAt it is dropped, so taps
    // cannot leave that step; with 0 no step is held, as the steps here count from 1.
    void Play(int, int stepId, eng::Callback<> callback) override {
        steps.push_back(stepId);
        if (stepId != waitsAt) callback();
    }
    std::vector<int> steps;
    int waitsAt = 0;
};

struct Stories : testing::Test {
    TestClient client;
    ConfigService& tables = ConfigService::Instance();
    PlotManager& manager = PlotManager::Instance();
    // The bytes that each replaced table had before its first replacement; the destructor loads
    // them back.
    std::map<ConfigTable*, std::string> packaged;
    std::vector<std::string> heard;
    // Goes with the listener that writes to heard. As the last member it is destroyed first,
    // before that list.
    eng::Lifetime test;

    Stories() {
        Fill(tables.PlotDialogCfgList, "Id Content\n1 第一句话说得很长很长\n2 二\n3 三\n4 四\n");
        EventManager::AddListener(
            EventConstants::E_OnPlotEnd,
            {test, [this](const GEvent& event) { heard.push_back("event " + std::to_string(event.data.Get<int>())); }});
    }
    ~Stories() override {
        // Stops whatever still plays before the tables change under it.
        manager.Release();
        for (const auto& [table, bytes] : packaged)
            table->Load(bytes);
    }

    void Fill(ConfigTable& table, std::string text) {
        // try_emplace keeps the first copy: when a test fills the same table twice, its own rows
        // are not taken for the packaged ones.
        packaged.try_emplace(&table, table.Save());
        // The reader wants tabs. As every space becomes one, a cell cannot contain a space.
        std::ranges::replace(text, ' ', '\t');
        Velmark::Core::XProto::ReadTextTable(text, table);
    }
    // A line is story, step, line and the further columns.
    void Steps(const std::string& columns, const std::vector<std::string>& rows) {
        std::string text = "Id PlotId StepID PlotDialog" + (columns.empty() ? "" : " " + columns) + "\n";
        for (size_t i = 0; i < rows.size(); ++i)
            text += std::to_string(i + 1) + " " + rows[i] + "\n";
        Fill(tables.PlotMain2CfgList, text);
    }
    // There is one question, with id 1. A row may stop early: "4" fills in the type alone.
    void Question(const std::string& row) {
        Fill(tables.PlotInteractiveCfgList, "Id Type PlotId SelectionContent GobackPlotId Timeout\n1 " + row + "\n");
    }
    void Play(int story = 1) {
        // Also runs when a story is begun from an end callback, and then drops what was heard of
        // the one before.
        heard.clear();
        manager.PlayPlotChapter(
            story, [this] { heard.push_back("end"); }, /*isShowSkip*/ true);
    }
    void Touch(const std::string& name) { client.TestApp::Tap(name); }
    // Waits 0.3 seconds first, enough to type a line of one character. Each call therefore moves
    // the clock, and the timings in the tests include it.
    std::string Line() { return client.Wait(0.3).Shows("dialogTxt") ? client.Text("dialogTxt") : ""; }
};

TEST_F(Stories, ATapCompletesTheLineAndTheNextGoesOnUntilAStepIsMissing) {
    Steps("", {"1 1 1", "1 1 4", "1 2 2", "1 3 -1", "1 5 3"});
    Play();
    Touch("MaskBtn");
    client.Wait(0.1);
    EXPECT_EQ(client.Text("dialogTxt"), "第一句话说得很长很长");
    Touch("MaskBtn");
    EXPECT_EQ(Line(), "二");
    EXPECT_TRUE(PlotManager::Isplaying && heard.empty());
    Touch("MaskBtn");
    EXPECT_THAT(heard, ElementsAre("end", "event 1"));
    EXPECT_FALSE(PlotManager::Isplaying || PlotView::Instance);
}

TEST_F(Stories, AnAnswerPushesItsStoryWhoseEndLeadsWhereTheRowSays) {
    Steps("PlotInteractive", {"1 1 0 1", "1 2 2", "1 3 -1", "7 1 3", "7 2 -1", "8 1 4", "8 2 -1"});
    // The second answer leads to story 8, which shows 四. When that ends, 0 and 1 both return to
    // step 2 of story 1, which ends as event 1; with -1 nothing follows and the chain ends as
    // event 8.
    for (const auto& [goBack, after] : {std::pair{"0", "二"}, {"1", "二"}, {"-1", ""}}) {
        SCOPED_TRACE(goBack);
        Question(std::string("2 7;8 甲;乙 ") + goBack);
        Play();
        const auto buttons = PlotView::Instance->FindTransform("selection")->Below<CustomButton>();
        buttons.at(1)->Press();
        buttons.at(0)->Press();  // too late
        client.Wait(0.3);
        EXPECT_EQ(Line(), "四");
        Touch("MaskBtn");
        EXPECT_EQ(Line(), after);
        // This looks at the first character, which is 0 for the empty string.
        if (*after) Touch("MaskBtn");
        EXPECT_THAT(heard, ElementsAre("end", *after ? "event 1" : "event 8"));
    }
}

TEST_F(Stories, SkippingAPushedStoryEndsTheChainOnceAndItsCallbackMayBeginTheNext) {
    Steps("PlotInteractive RoleMovement", {"1 1 0 1", "1 2 2", "7 1 3", "7 2 -1", "9 1 4 0 wenqing-1-0", "9 2 -1"});
    // One answer and a timeout of 2 seconds: after 1.5 the countdown shows 1, and at 2.1 story 7
    // has been chosen without a press.
    Question("1 7;9 快 0 2");
    manager.PlayPlotChapter(
        1, [this] { Play(9); }, /*isShowSkip*/ true);
    client.Wait(1.5);
    EXPECT_EQ(client.Text("CountDownNum"), "1");
    client.Wait(0.6);
    EXPECT_EQ(Line(), "三");
    Touch("SkipBtn");
    EXPECT_EQ(Line(), "四");
    // The end callback comes before the event. Play(9) clears the list inside that callback, so
    // only the event of the skipped chain is left in it.
    EXPECT_THAT(heard, ElementsAre("event 7"));
    // Clearing away the skipped story must not take the portrait that the new one has just brought
    // in.
    EXPECT_TRUE(PlotManager::Isplaying && eng::Node::FindAnywhere("PlotLive2D/RolePool/wenqing"));
}

TEST_F(Stories, NoTransitionKeepsTheScreenCovered) {
    // The last column is the transition. The cases are a 1 followed by -1, a 2 with nothing before
    // it, a 2 followed by a 1, and a lone -1; each has to arrive at line 二 with no transition
    // running.
    const std::vector<std::string> cases[] = {{"1 1 0 1", "1 2 2 -1", "1 3 -1"},
                                              {"1 1 2 2", "1 2 -1"},
                                              {"1 1 0 2", "1 2 2 1", "1 3 -1"},
                                              {"1 1 2 -1", "1 2 -1"}};
    for (const auto& steps : cases) {
        SCOPED_TRACE(steps[0]);
        Steps("TransitionsType", steps);
        Play();
        client.Wait(2.5);
        EXPECT_EQ(Line(), "二");
        EXPECT_FALSE(TransitionManager::Instance()->IsPlaying);
        Touch("MaskBtn");
        EXPECT_THAT(heard, ElementsAre("end", "event 1"));
    }
}

TEST_F(Stories, GoOnWhateverIsWrongWithAStep) {
    struct Case {
        const char *column, *value, *question, *error;
    };
    // The value goes into the named column of step 1. The question matters to the last two cases
    // only, where the numbers of stories and labels do not suit the type; the case before them
    // asks for question 2 while only 1 exists.
    const Case cases[] = {{"RoleMovement", "nobody-1-0", "4", "角色资源不存在:nobody"},
                          {"TransitionsType", "3", "4", "未找到对应转场实例MOVE_DOWN"},
                          {"PlotSceneEffect", "99", "4", "未找到场景效果配置99"},
                          {"Extend", "Nothing", "4", "加载预制体失败:Nothing"},
                          {"PlotInteractive", "2", "4", "未找到交互配置2"},
                          {"PlotInteractive", "1", "2 7 甲", "多选配置错误"},
                          {"PlotInteractive", "1", "3 7;8 接听", "two labels"}};
    for (const Case& c : cases) {
        SCOPED_TRACE(c.error);
        Steps(c.column, {std::string("1 1 0 ") + c.value, "1 2 2"});
        Question(c.question);
        client.ExpectError(c.error);
        Play();
        // Nobody taps, so the story has to get past the bad step and reach its end by itself
        // within this second.
        client.Wait(1);
        EXPECT_THAT(heard, ElementsAre("end", "event 1"));
    }
    // A story without rows still reports its end, with event 0 instead of its own number.
    client.ExpectError("该剧情配置不存在");
    Play(404);
    EXPECT_THAT(heard, ElementsAre("end", "event 0"));
}

TEST_F(Stories, AutoPlayLeavesTimeToReadTheLineThatIsBeingTyped) {
    Steps("", {"1 1 1", "1 2 2"});
    Play();
    client.Wait(0.2).Tap("AutoPlayBtn").Wait(1.5);
    // 2 seconds have passed here, counting the wait in Line(), and the long line still stands; at
    // 3.8 the next one does.
    EXPECT_EQ(Line(), "第一句话说得很长很长");
    client.Wait(1.5);
    EXPECT_EQ(Line(), "二");
}

TEST_F(Stories, AnEffectThatRunsAlreadyHoldsNothingUpAndGoesByItsRow) {
    // Steps 1 and 2 ask for the same effect 3. If step 2 waited for it again, line 三 would not be
    // there 0.3 seconds after auto play is switched on.
    Steps("PlotSceneEffect", {"1 1 0 3", "1 2 2 3", "1 3 3 8", "1 4 -1"});
    Play();
    client.Wait(1).Tap("AutoPlayBtn");
    EXPECT_EQ(Line(), "三");
    client.Wait(0.5);
    EXPECT_FALSE(client.Shows("PlotDark"));
    // At 1.8 seconds step 3 is still going on; by 3.8 the story has ended without a tap.
    EXPECT_TRUE(heard.empty());
    client.Wait(2);
    EXPECT_THAT(heard, ElementsAre("end", "event 1"));
}

TEST_F(Stories, AFeatureHoldsItsOwnStoryAndSkippingJumps) {
    Steps("", {"1 1 0", "1 2 2", "1 3 3", "1 4 4", "1 5 -1"});
    auto* watcher = eng::Node::Create()->Add<StepWatcher>();
    watcher->waitsAt = 2;
    auto* view = UIManager::Instance().AddFormsTo<PlotView>("PlotUI", UINodesManager::NormalUIRoot(), false);
    view->Show(true);
    // Skipping goes to this step instead of the end, so the watcher sees 1, 2 and 4 but not 3.
    view->GotoId = 4;
    view->PlayNewPlot(1, {}, PlotData::kEndChain, watcher);
    client.Wait(0.5).Tap("MaskBtn").Tap("MaskBtn");
    EXPECT_EQ(Line(), "二");
    client.Tap("SkipBtn");
    EXPECT_EQ(Line(), "四");
    EXPECT_THAT(watcher->steps, ElementsAre(1, 2, 4));

    Destroy(view->node);
    client.Wait(0.1);
    EXPECT_FALSE(PlotManager::Isplaying);
}

TEST_F(Stories, LeavingTheGameDropsWhateverPlaysOrLoads) {
    for (const int story : {10102, PlotManager::kOpeningForMen}) {
        for (const double seconds : {0.0, 1.0}) {
            Steps("", {"10102 1 2", "10102 2 -1", "10001 1 2"});
            Play(story);
            if (seconds > 0) client.Wait(seconds);
            manager.Release();
            // Gives a load that was under way at the release time to finish; even then no story,
            // callback or event may turn up.
            client.Wait(1);
            EXPECT_TRUE(heard.empty() && UINodesManager::UICamera()->Enabled());
            EXPECT_FALSE(PlotView::Instance || PlotCG::IsPlaying() || PlotManager::Isplaying);
        }
    }
}

TEST_F(Stories, ACGEndsOnceWhetherSkippedOrMissing) {
    int ended = 0;
    PlotCG::PlayCG(
        1, [&] { ++ended; }, /*isSkip*/ true);
    client.Wait(20);
    EXPECT_EQ(ended, 0);  // it waits for the tap
    EXPECT_FALSE(UINodesManager::UICamera()->Enabled());
    client.Tap("SkipBtn").Wait(3);
    EXPECT_EQ(ended, 1);

    // A missing CG gives two errors, yet its callback still runs and the UI camera is on
    // afterwards.
    client.ExpectError("plotcg9");
    client.ExpectError("CG 9");
    PlotCG::PlayCG(
        9, [&] { ++ended; }, /*isSkip*/ false);
    client.Wait(1);
    EXPECT_EQ(ended, 2);
    EXPECT_TRUE(UINodesManager::UICamera()->Enabled());
}

TEST_F(Stories, APortraitBlinksAndTalks) {
    auto* role = PlotTool::Make("banban", UINodesManager::NormalUIRoot())->Get<PlotRoleBanban>();
    role->Play({"banban", "", "", 0, 2}, {});
    role->StartTalk();
    std::set<const eng::Sprite*> shown;
    // Twelve looks, 0.05 seconds apart, cover 0.6 seconds. The set counts different sprites of
    // both parts together.
    for (int i = 0; i < 12; ++i) {
        client.Wait(0.05);
        for (const char* part : {"Eyes", "Mouth"})
            shown.insert(role->node->Find(part)->Get<eng::Image>()->GetSprite().get());
    }
    EXPECT_EQ(shown.size(), 6u);
}

TEST_F(Stories, AStandInBearsItsNameReadablyWhenTurned) {
    auto* role = PlotTool::Make("RoleStandIn", UINodesManager::NormalUIRoot())->Get<PlotRole>();
    role->Play({"新人", "", "", 0, 2}, {});
    role->BodyTo(/*isRefresh*/ true, 1);
    EXPECT_EQ(client.Wait(0.1).Text("NameLabel"), "新人");
    // A label turned with the body would be read from behind, so its own angle has to stay near 0.
    EXPECT_NEAR(role->node->Find("NameLabel")->Angles().y, 0, 0.01);
}

}  // namespace
