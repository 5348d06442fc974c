/*
 * Checks the grade screens: the ladder, the contest for promotion and the fights. TestClient tests
 * hand over the messages themselves and thus choose grade and contest stage freely, while
 * OnlineClient tests let the server's clock and record bring the changes. Several keep a form open
 * while the state under it changes, because the form has to redraw without being opened again.
 * Grade, level and player id also live in the static PlayerRoleInfo, which some tests set
 * directly.
 */
#include <gtest/gtest.h>

#include <set>

#include "core/data_access.h"
#include "engine/figures/skeleton.h"
#include "engine/text/text.h"
#include "game/account/player_role_info.h"
#include "game/grade/grade_model.h"
#include "game/grade/grade_words.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"
#include "tests/test_client.h"
#include "ui/framework/ui_nodes_manager.h"

static void ReceiveGrade(TestClient& client, int grade) {
    Velmark::NTF_PLAYER_GRADE news;
    news.set_grade(grade);
    client.Receive(news);
}

TEST(GradeModel, FindsFourAroundThePlayer) {
    struct Case {
        int count, own;
        std::vector<int> ranks;
    };
    TestClient client;
    // The lowest place comes first. Four neighbours are cut from the ladder so that they stay
    // within it: rank 1 of 10 sees 4 to 1, and rank 9 sees 10 to 7. A ladder of two gives just
    // two, also when the player isn't on it, which is the case with own 0.
    for (const Case& each : {Case{10, 1, {4, 3, 2, 1}}, {10, 9, {10, 9, 8, 7}}, {2, 2, {2, 1}}, {2, 0, {2, 1}}}) {
        Velmark::SC_GRADE_ARENA ladder;
        for (int rank = 1; rank <= each.count; ++rank) {
            auto& entry = *ladder.add_arena_info();
            entry.set_rank(rank);
            // The comparison adds 0 for the player's own rank and 1 for the others, who thus share
            // one foreign id.
            entry.set_player_id(PlayerRoleInfo::PlayerId + (rank != each.own));
        }
        client.Receive(ladder);
        std::vector<int> ranks;
        for (const ArenaEntry& entry : DataAccess::gradeModel->GetArenaInfoFourRoles())
            ranks.push_back(entry->rank());
        EXPECT_EQ(ranks, each.ranks) << each.own;
    }
}

TEST(GradeWords, NamesTheNextDemotion) {
    GradeWords::Row row{};
    EXPECT_EQ(GradeWords::DownGradeTime(row, 8, 0), "");
    row.DownGradeTime2.assign({22, 30});
    EXPECT_EQ(GradeWords::DownGradeTime(row, 8, 0), "22:30");
    row.DownGradeTime1.assign({12, 0});
    // A time counts until its minute is over: 12:00 still names 12:00, and 12:01 moves on to
    // 22:30.
    EXPECT_EQ(GradeWords::DownGradeTime(row, 12, 0), "12:00");
    EXPECT_EQ(GradeWords::DownGradeTime(row, 12, 1), "22:30");
}

TEST(GradePromoteUI, FollowsTheContestAndForgetsItWithTheGrade) {
    struct Case {
        int status, isRegister;
        std::string shown;
    };
    TestClient client;
    ReceiveGrade(client, 4);
    client.Open("GradeUI");
    // Joins the names of the visible nodes in a fixed order, so one comparison also proves that
    // the rest are hidden.
    const auto shown = [&] {
        std::string names;
        for (const char* name : {"PromoteBtn", "SignUpBtn", "LookBtn", "CantSignUpImg", "TestingGo"})
            names += client.Shows(name) ? name : "";
        return names;
    };
    for (const Case& each : {Case{0, 0, ""},
                             {1, 0, "CantSignUpImg"},
                             {2, 0, "SignUpBtn"},
                             {2, 1, "LookBtn"},
                             {3, 1, "LookBtn"},
                             {3, 0, "CantSignUpImg"},
                             {4, 1, "TestingGo"}}) {
        Velmark::SC_GRADE_REGISTER_INFO state;
        state.set_register_status(each.status);
        state.set_is_register(each.isRegister);
        // The stage ends as late as possible, so it can't run out during the test.
        state.set_status_time(INT32_MAX);
        client.Receive(state);
        EXPECT_EQ(shown(), each.shown) << each.status;
    }
    // The last state received was stage 4 with the player registered. PromoteBtn alone shows that
    // it went with the old grade.
    ReceiveGrade(client, 2);
    EXPECT_EQ(shown(), "PromoteBtn");
    ReceiveGrade(client, 9);
    EXPECT_EQ(shown(), "");
    EXPECT_TRUE(client.Shows("BestGradeTxt"));
}

TEST(GradePromoteUI, NamesTheFirstThingThatIsLacking) {
    struct Case {
        int grade, level;
        const char* said;
    };
    // The pairs differ by one level: at 9 the level is lacking, at 10 it suffices and the silver
    // is named. The fifth grade does the same with 33 and 34, where the fans come next.
    for (const Case& each :
         {Case{1, 9, "需要达到10级"}, {1, 10, "银币不足"}, {5, 33, "您的等级不足"}, {5, 34, "粉丝不足"}}) {
        TestClient client;
        PlayerRoleInfo::Level = each.level;
        Velmark::SC_FANS_INFO fans;
        fans.mutable_fans_info()->set_fans(100);  // enough for the second grade
        client.Receive(fans);
        ReceiveGrade(client, 2);  // no introduction
        client.Open("GradeUI");
        ReceiveGrade(client, each.grade);
        Velmark::SC_GRADE_REGISTER_INFO state;
        state.set_register_status(2);
        client.Receive(state).Tap(each.grade == 1 ? "PromoteBtn" : "SignUpBtn");
        std::string shown;
        // All texts on the screen are gathered, so it doesn't matter which node carries the
        // complaint.
        for (const eng::TextBase* text : UINodesManager::UIRoot()->Below<eng::TextBase>())
            shown += text->GetText();
        EXPECT_NE(shown.find(each.said), shown.npos) << each.said;
        EXPECT_FALSE(client.Shows("FightBeforePop"));
    }
}

TEST(GradePromoteUI, MarksTheNeedsThatAreLacking) {
    TestClient client;
    PlayerRoleInfo::Level = 16;  // as the third grade asks
    ReceiveGrade(client, 2);
    client.Open("GradeUI");
    const auto color = [](const char* name) { return eng::Node::FindAnywhere(name)->Get<eng::Text>()->GetColor(); };
    // The colours are compared with each other and not with fixed values. The level is met like
    // the other need, while this client has been given no fans.
    EXPECT_EQ(color("LevelNeedTxt"), color("InfurienceTxt"));
    EXPECT_NE(color("LevelNeedTxt"), color("FansTxt"));
}

TEST(GradePromoteUI, KeepsTheCupsThatAreLookedAtAndFollowsTheClock) {
    OnlineClient client;
    client.Open("MainUI").Open("GradeUI").Wait(1);  // the main screen takes over the player's grade
    ASSERT_TRUE(client.Shows("SignUpBtn"));
    // Turns the cups until the arrow is gone. The redraw at 12:01, when signing up ends, must not
    // turn them back.
    client.Tap("Arrow1");
    ASSERT_FALSE(client.Shows("Arrow1"));
    client.server.AdvanceTo(12, 1);
    client.Wait(3);
    EXPECT_TRUE(client.Shows("CantSignUpImg"));
    EXPECT_FALSE(client.Shows("Arrow1"));
}

TEST(GradeFightUI, SellsNoFightsThatAreFreeAgain) {
    OnlineClient client;
    // Five challenges are used up, which leaves 0. This goes into the record before the form asks
    // for it.
    client.server.PlayerOf("32").Get<Velmark::SC_GRADE_INFO>().set_challenge_times(5);
    client.Open("GradeUI").Tap("FightTab").Wait(1);
    ASSERT_EQ(client.Text("fightTimeTxt"), "0");
    // Midnight gives the five fights back while the page is open, so the tap must refresh the
    // number instead of offering a purchase.
    client.server.AdvanceTo(0);
    client.Tap("addTimesBtn").Wait(1);
    EXPECT_FALSE(client.Shows("GradeChallengePop"));
    EXPECT_EQ(client.Text("fightTimeTxt"), "5");
}

TEST(GradeFightUI, DressesNobodyLikeAnother) {
    OnlineClient client;
    client.Open("GradeUI").Tap("FightTab").Wait(1);
    for (const char* visit : {"first", "second, with the figures of the first"}) {
        // Equal skins fall together in the set, so a size of 4 means four different outfits.
        std::set<std::string> outfits;
        for (const auto* figure : UINodesManager::UIRoot()->Below<eng::SkeletonGraphic>())
            outfits.insert(figure->firstSkin);
        EXPECT_EQ(outfits.size(), 4u) << visit;
        EXPECT_EQ(outfits.count("default"), 1u) << visit;
        // Prepares the next round: with the ranks changed, figures used again must not keep the
        // skin of their former owner.
        client.server.AdvanceTo(18, 1);  // somebody challenges the player, and the ranks change
        client.Tap("PromoteTab").Tap("FightTab").Wait(1);
    }
}

TEST(GradeFightListPop, FillsItselfWhenTheNeighboursAreKnown) {
    OnlineClient client;
    client.Open("GradeFightListPop").Wait(1);
    ASSERT_FALSE(client.Shows("FightBtn"));
    // The popup is already open and empty, and the answer has to fill it without a second opening.
    DataAccess::gradeModel->CS_GRADE_ARENA(0, 0);
    client.Wait(1);
    EXPECT_TRUE(client.Shows("FightBtn"));
}

TEST(GradeModel, KeepsNothingForTheNextPlayer) {
    OnlineClient client;
    GradeModel& grades = *DataAccess::gradeModel;
    grades.InitGrade();
    client.Open("GradeUI").Tap("FightTab").Receive(Velmark::SC_GRADE_CHALLENGE_RESULT());
    grades.IsArena = grades.IsPromoteReward = true;
    grades.CurFightArenaRoleInfo = grades.GetMyGradeArenaInfo();
    ASSERT_TRUE(grades.CurFightArenaRoleInfo);
    grades.Clear();
    EXPECT_FALSE(grades.IsArena || grades.IsPromoteReward);
    EXPECT_FALSE(grades.GradeInfo || grades.GradeRegisterInfo || grades.ResultMailInfo || grades.CurFightArenaRoleInfo);
    // After Clear, InitGrade must take the grade from here again and not from what the former
    // player left.
    PlayerRoleInfo::PlayerGrade = 2;
    grades.InitGrade();
    EXPECT_EQ(grades.CurrentGrade(), 2);
}
