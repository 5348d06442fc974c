/*
 * Runs the tutorial in a TestClient. Finished trunks come in as a server message and triggers as
 * events, a new level or the main screen opening; the tests then look at the forced overlay, the
 * weak hint, the log and the messages sent back. The steps mostly come from the packaged table:
 * those of one trunk follow each other, and its number is sent when the last is done. Level and
 * sex are static, so tests set them before the trigger that reads them.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/game_set.h"
#include "engine/ui/image.h"
#include "game/account/player_role_info.h"
#include "game/items/backpack_model.h"
#include "game/tutorial/new_guide_lines_model.h"
#include "game/tutorial/new_guide_lines_ui.h"
#include "game/tutorial/new_guide_weak_ui.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/controls/custom_toggle.h"

using namespace Velmark;

namespace {

// A base of the fixture and not a member, since bases are constructed first and destroyed last:
// the switch is on before the client is made and stays on until it is gone.
struct WithTutorial {
    WithTutorial() { GameSet::ShowNewGuide = true; }
    ~WithTutorial() { GameSet::ShowNewGuide = false; }
};

struct Tutorial : testing::Test, WithTutorial {
    TestClient client;
    NewGuideLinesModel& model = *DataAccess::newGuideLinesModel;

    // Stands for the login of an account. Introduction 70001 is reported as seen each time, which
    // the test of introductions relies on.
    void SetFinished(const std::vector<int>& trunks) {
        NTF_NEW_GUIDE_INFO state;
        for (const int trunk : trunks)
            state.mutable_new_guide_info()->add_new_guide_ids(trunk);
        state.mutable_new_guide_info()->add_func_guide_ids(70001);
        client.Receive(state);
    }
    void ReachLevel(int level) {
        // The level has to be set before the event, because listeners run inside Send. The wait
        // afterwards gives the hint time to appear.
        PlayerRoleInfo::Level = level;
        EventManager::Send(EventConstants::E_OnUpgradeUIClose);
        client.Wait(0.4);
    }
    bool IsForced() { return client.Form<NewGuideLinesUI>("NewGuideLinesUI"); }
    // An empty string means that no hint is shown.
    std::string Hint() {
        return client.Shows("NewGuideWeakUI") ? client.Text("NewGuideWeakUI/Container/Box/txtDesc") : "";
    }
};

}  // namespace

TEST_F(Tutorial, LeadsStepByStep) {
    SetFinished({1});
    client.Open("MainUI");
    EXPECT_EQ(Hint(), "");
    ReachLevel(2);
    EXPECT_EQ(Hint(), "右边的按钮可以收起来，点一下箭头。");
    client.Tap("BtnArrow2").Wait(0.4);
    EXPECT_EQ(Hint(), "再点一下，它们就都回来了。");
    client.Tap("BtnArrow2");
    EXPECT_EQ(Hint(), "");
    EXPECT_EQ(client.Sent<CS_NEW_GUIDE_DONE>().new_guide_id(), 3);
    // The same trigger finds trunk 3 done and must not begin it again.
    ReachLevel(2);
    EXPECT_EQ(Hint(), "");
}

TEST_F(Tutorial, InsistsUntilThePlayerDoesIt) {
    SetFinished({});
    PlayerRoleInfo::Level = 1;
    client.Open("MainUI").Wait(0.5);
    ASSERT_TRUE(IsForced());
    // Both taps miss the button. Two are not enough to be let go; that takes five, as the next
    // test shows.
    client.Tap(eng::Vec2{300, 500}).Tap(eng::Vec2{900, 60});
    EXPECT_TRUE(IsForced());
    client.Tap("BtnRole");
    EXPECT_FALSE(IsForced());
    EXPECT_EQ(client.Sent<CS_NEW_GUIDE_DONE>().new_guide_id(), 1);
}

TEST_F(Tutorial, GivesWayToTheFifthTapBeside) {
    SetFinished({});
    // The second message has to replace the first. If the steps were added again, the count would
    // be twice that of the table.
    SetFinished({});
    const int steps = ConfigService::Instance().NewGuideXCfgList.Count();
    EXPECT_EQ(model.GetUnFinishedGuideXCfgCount(), steps);
    PlayerRoleInfo::Level = 1;
    client.Open("MainUI");
    for (int i = 0; i < 5; ++i) {
        EXPECT_TRUE(IsForced()) << i;
        client.Tap(eng::Vec2{300, 500});
    }
    EXPECT_FALSE(IsForced());
    // The step that was given up counts as finished, so exactly one fewer is left.
    EXPECT_EQ(model.GetUnFinishedGuideXCfgCount(), steps - 1);
    client.Tap("BtnRole");  // is no longer a step of anything
    EXPECT_FALSE(client.Logged("GuideTrunkOver"));
}

TEST_F(Tutorial, UnfoldsTheEntryThatItInsistsOn) {
    SetFinished({1, 3});
    // This tap folds the entries away. Level 3 then insists on one of them, so they must come back
    // to full height, a scale of 1.
    client.Open("MainUI").Tap("BtnArrow2").Wait(0.5);
    ReachLevel(3);
    ASSERT_TRUE(IsForced());
    client.Wait(0.3);
    EXPECT_EQ(eng::Node::FindAnywhere("goRightBtns")->LocalScale().y, 1);
}

TEST_F(Tutorial, WaitsForTheMainScreenAfterANewCard) {
    SetFinished({1});
    // The trigger comes while the main screen is not open; it has to be kept until it is.
    EventManager::Send(EventConstants::POPEVENT_NewCard, 3002);
    EXPECT_FALSE(IsForced());
    client.Open("MainUI");
    EXPECT_TRUE(IsForced());
}

TEST_F(Tutorial, BeginsTheTrunkOfEachTrigger) {
    struct Case {
        const char* event;
        int wrong, right;  // its argument, and the player's sex
        int step;
    };
    // In the first row the end of plot 10102 begins nothing and that of 10001 begins step 2. A
    // wrong of 0 means that only the right argument is sent.
    const Case cases[] = {{EventConstants::E_OnPlotEnd, 10102, 10001, 2},
                          {EventConstants::NewGuide_GetStarVideoItem, 1, 150001, 13},
                          {EventConstants::NewGuide_NeedFinishedTaskID, 1, 1003, 7},
                          {EventConstants::NewGuide_OnOpenGuild, 0, 0, 9},
                          {EventConstants::FansManager_FansSignContractSuccess, 0, 2, 11}};
    SetFinished({1, 9});
    PlayerRoleInfo::Level = 40;
    client.Open("MainUI");
    for (const Case& c : cases) {
        SCOPED_TRACE(c.event);
        const std::string line = "执行新手指引 => " + ConfigService::Instance().NewGuideXCfgList.GetOne(c.step)->Desc;
        if (c.wrong) EventManager::Send(c.event, c.wrong);
        // Checked before the right event is sent, so a step begun by the wrong argument or by an
        // earlier case is noticed.
        EXPECT_FALSE(client.Logged(line));
        PlayerRoleInfo::Sex = c.right;
        EventManager::Send(c.event, c.right);
        EXPECT_TRUE(client.Logged(line));
    }
    PlayerRoleInfo::Clear();
}

TEST_F(Tutorial, NoticesTheFirstGuildAndContractOfEveryAccount) {
    client.Open("MainUI");
    for (int account = 0; account < 2; ++account) {
        SetFinished({1});
        PlayerRoleInfo::Sex = 1;
        // The second round sends the same events to the same account, where they must begin
        // nothing.
        for (int time = 0; time < 2; ++time) {
            EventManager::Send(EventConstants::NewGuide_OnOpenGuild);
            EventManager::Send(EventConstants::FansManager_FansSignContractSuccess);
        }
        model.Clear();
    }
    const auto isStep = [](const eng::LogLine& line) { return line.text.find("执行新手指引") != std::string::npos; };
    // Two accounts with two triggers each make 4 steps; repeats would give 8, and a memory that
    // outlived Clear() only 2.
    EXPECT_EQ(std::ranges::count_if(client.Lines(), isStep), 4);
    PlayerRoleInfo::Clear();
}

TEST_F(Tutorial, LeadsToWhoCanTrainOnceThereAreEnoughItems) {
    SetFinished({1});
    struct Case {
        int items, level;  // the player has 5
        bool isTold;
    };
    // 29 items are one too few; with 30 a card at the player's own level 5 still cannot train;
    // only 30 items and a card at level 2 bring the hint.
    for (const Case& c : {Case{29, 2, false}, Case{30, 5, false}, Case{30, 2, true}}) {
        NTF_ROLE_LIST cards;
        for (const int uuid : {1, 2}) {
            RoleInfo& card = *cards.add_role_list();
            card.set_uuid(static_cast<uint64_t>(uuid));
            card.set_cid(uuid == 1 ? 1002 : 4102);
            card.set_is_player(uuid == 1);
            card.set_level(uuid == 1 ? 5 : c.level);
        }
        NTF_ROLE_POS_LIST positions;
        for (const int pos : {1, 2}) {
            // The entry just added has index pos - 1, since positions count from 1 and are added
            // in order.
            positions.add_role_pos_list()->set_pos(pos);
            positions.mutable_role_pos_list(pos - 1)->set_role_uuid(static_cast<uint64_t>(pos));
        }
        NTF_PROP_LIST bag;
        auto& item = *bag.add_items()->mutable_base();
        item.set_type(1);
        item.set_cid(160003);
        item.set_num(c.items);
        // Going by GalleryUI leaves the main screen, so that each round opens it again with the
        // new cards and items.
        client.Open("GalleryUI").Receive(cards).Receive(positions).Receive(bag);
        EventManager::Send(BackpackModel::Event_PropUpdate);
        client.Open("MainUI");
        EXPECT_EQ(Hint(), c.isTold ? "手册够了，让艺人练练。" : "") << c.items << " " << c.level;
    }
    client.Tap("BtnRole").Wait(1);
    EXPECT_TRUE(client.Shows("Page_RoleUpgrade"));
}

TEST_F(Tutorial, SkipsNoStepWhenTheMainScreenComesBetweenTwo) {
    SetFinished({1});
    client.Open("MainUI");
    ReachLevel(2);
    client.TestApp::Tap("BtnArrow2");
    // Falls into the pause between the two steps. It must neither bring the second step early nor
    // use it up, so the hint is empty now and there half a second later.
    EventManager::Send(EventConstants::MainUI_OnDisplay);
    EXPECT_EQ(Hint(), "");
    client.Wait(0.5);
    EXPECT_EQ(Hint(), "再点一下，它们就都回来了。");
    EXPECT_FALSE(client.Logged("执行队列是空"));
}

TEST_F(Tutorial, LeavesNothingForTheNextAccount) {
    client.Open("MainUI");
    // Clears once while the first step is shown and once in the pause after it, when the second is
    // still to come.
    for (const int stepsDone : {0, 1}) {
        SetFinished({1});
        ReachLevel(2);
        if (stepsDone) client.TestApp::Tap("BtnArrow2");
        model.Clear();
        EXPECT_EQ(Hint(), "");
        // Waits and taps so that a step left over from the cleared account would show itself in
        // the log.
        client.Wait(0.5).Tap("BtnArrow2").Wait(0.5);
    }
    SetFinished({});
    // This is the fourth tap on the arrow, after one in the first round and two in the second. An
    // even number leaves the entries as they were at the start.
    client.Tap("BtnArrow2").Open("GalleryUI").Open("MainUI");  // the entries are back
    ASSERT_TRUE(IsForced());
    model.Clear();
    EXPECT_FALSE(IsForced());
    client.Tap("BtnRole");
    EXPECT_FALSE(client.Logged("GuideTrunkOver"));
    EXPECT_FALSE(client.Logged("执行队列是空"));
}

TEST_F(Tutorial, SaysWhatIsWrongWithAStep) {
    SetFinished({1});
    client.ExpectError("新手指引过程中遇到当前面板不对 = MainUI");
    EventManager::Send(EventConstants::POPEVENT_NewCard, 3002);
    // Tells of the main screen without opening it, so the step finds the wrong panel and is
    // dropped with an error.
    EventManager::Send(EventConstants::MainUI_OnDisplay);
    EXPECT_FALSE(IsForced());
    client.ExpectError("新手指引过程中遇到当前面板不对 = MainUI");
    ReachLevel(2);
    EXPECT_EQ(Hint(), "");
}

TEST_F(Tutorial, KnowsWhichIntroductionsWereSeen) {
    SetFinished({});
    EXPECT_TRUE(model.HasFuncGuildDone(70001));
    EXPECT_FALSE(model.HasFuncGuildDone(70002));
    model.CsFuncGuildDone(70002);
    EXPECT_EQ(client.Sent<CS_FUNC_GUILD_DONE>().func_guide_id(), 70002);
    // The server's answer is given by hand, and the introduction has to count as seen after it.
    SC_FUNC_GUILD_DONE answer;
    answer.set_func_guide_id(70002);
    client.Receive(answer);
    EXPECT_TRUE(model.HasFuncGuildDone(70002));
    model.Clear();
    EXPECT_FALSE(model.HasFuncGuildDone(70001));
}

TEST_F(Tutorial, HintsLeaveTheirButtonWithTheNextOne) {
    SetFinished({1});
    PlayerRoleInfo::Level = 2;
    client.Open("MainUI");
    const auto button = [](const char* name) { return eng::Node::FindAnywhere(name)->Get<CustomButton>(); };
    model.SetNewGuideWeakUICfg("第一个", button("BtnRole"), 2, 3300);
    model.SetNewGuideWeakUICfg("第二个", button("BtnArrow2"), 3, 3300);
    // Replaces what the button does, as otherwise the tap would leave the main screen. The tap
    // must not end the hint, which by now belongs to the other button.
    button("BtnRole")->onClickCustom = [] {};  // the player stays here
    client.Tap("BtnRole");
    EXPECT_EQ(Hint(), "第二个");
    client.Tap("BtnArrow2");
    EXPECT_EQ(Hint(), "");
}

TEST_F(Tutorial, LeadsToTabs) {
    client.Open("GalleryPop");
    Core::Model::NewGuideXCfg step;
    step.PanelName = "GalleryPop";
    step.BtnName = "Day5";
    step.TrunkID = 77;
    // Marks the step as the last of trunk 77. One tap therefore has to switch the tab, close the
    // overlay and send 77.
    step.TrunkOverTag = 1;
    const auto* tab = eng::Node::FindAnywhere(step.BtnName)->Get<CustomToggle>();
    UIManager::Instance().OpenUI<NewGuideLinesUI>()->SetCfg(step);
    client.Wait(0.3).Tap(step.BtnName);
    EXPECT_TRUE(tab->IsOn());
    EXPECT_FALSE(IsForced());
    EXPECT_EQ(client.Sent<CS_NEW_GUIDE_DONE>().new_guide_id(), 77);
}
