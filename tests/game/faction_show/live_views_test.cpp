/*
 * Plays the live page and the forms around the contest against a simulated server, and checks what
 * stands on the screen and what the client sends. Each test makes its own OnlineClient and brings
 * about a situation by moving the server's clock or by handing the client a message, which leaves
 * the server's own record as it was. Taps and expectations find nodes by name, so renaming a node
 * in a form breaks them. The report log and the open forms are reached through singletons.
 */
#include <gtest/gtest.h>

#include "game/account/player_role_info.h"
#include "game/faction_show/live_msg_manager.h"
#include "proto/game_message.pb.h"
#include "tests/online_client.h"
#include "ui/controls/custom_toggle.h"

using namespace Velmark;

namespace {

// Counts by erasing, so a second call for the same type sees only the requests that came after the
// first. Requests of other types stay in the record.
int RequestsOf(OnlineClient& client, MessageType type) {
    return static_cast<int>(
        std::erase_if(client.server.received, [&](const auto& request) { return request->GetDescriptor() == type; }));
}

void OpenLivePage(OnlineClient& client, int hour, int minute) {
    client.server.AdvanceTo(hour, minute);
    client.Settle();
    // A question that is open after the jump in time is dismissed before the page is opened.
    if (client.Shows("ConfirmTop")) client.Tap("CancelBtn");
    client.Open("AllianceBattleUI").Tap("LiveTab");
}

// The player is the finalist of platform 1, which has won the knockout.
SC_FSHOW_FINAL_INFO OwnFinal() {
    SC_FSHOW_FINAL_INFO state;
    state.set_winner_faction(1);
    state.set_can_join(1);
    for (const int faction : {1, 2}) {
        FinalFactionInfo& side = *state.add_faction_final();
        side.set_faction(faction);
        side.set_faction_advisor(faction);
        // Side 1 is the player's own and comes first, so a test that changes faction_final(0)
        // changes the player's side.
        side.mutable_faction_pc()->set_player_id(faction == 1 ? PlayerRoleInfo::PlayerId : 2002);
        side.mutable_faction_pc()->set_name(faction == 1 ? "自己" : "对手");
    }
    return state;
}

std::vector<std::string> TextsNamed(eng::Node* below, const std::string& name) {
    std::vector<std::string> texts;
    for (const eng::Text* text : below->Below<eng::Text>()) {
        if (text->node->name == name) texts.push_back(text->GetText());
    }
    return texts;
}

// Works only while the form exists, since its pointer is dereferenced here.
eng::Node* NodeOfForm(const std::string& name) {
    return UIManager::Instance().GetUIIfExist(name)->node;
}

}  // namespace

TEST(LivePage, ShowsAReportASecondAndStaysQuietWhileHidden) {
    OnlineClient client;
    OpenLivePage(client, 19, 26);
    for (const char* line : {"一", "二", "三", "四"})
        LiveMsgManager::Instance().PushMsg({1, line});
    client.Wait(2);
    // Four reports are waiting, but two seconds bring out just the first two, each followed by an
    // empty line.
    EXPECT_EQ(client.Text("LiveContent"), "一\n\n二\n\n");
    // This call also empties the record, so the zero expected below covers just the time spent on
    // the other tab.
    EXPECT_GT(RequestsOf(client, CS_FSHOW_MATCH_INFO::descriptor()), 0);

    client.Tap("VoteTab");
    client.server.AdvanceTo(19, 41);
    client.Wait(11);
    EXPECT_EQ(RequestsOf(client, CS_FSHOW_MATCH_INFO::descriptor()), 0);
    client.Tap("LiveTab").Wait(2);
    EXPECT_EQ(client.Text("LiveContent"), "");
}

TEST(LivePage, ReportsOutliveTheBoard) {
    OnlineClient client;
    OpenLivePage(client, 19, 26);
    UIManager::Instance().GetUIIfExist("AllianceBattleUI")->ReleaseSelf();
    client.Wait(0.1);
    LiveMsgManager& log = LiveMsgManager::Instance();
    // Odd numbers go to type 2 and even ones to type 1. The log keeps 100 reports of both types
    // together, so the 101st pushes out number 1, and the oldest one left of type 2 is number 3.
    for (int number = 1; number <= 101; ++number)
        log.PushMsg({number % 2 + 1, std::to_string(number)});
    EXPECT_EQ(log.MsgCount(), 100);
    EXPECT_EQ(log.GetMsgs(2).front().Content, "3");
}

TEST(LivePage, FollowsAStateThatComesAfterItWasDrawn) {
    OnlineClient client;
    OpenLivePage(client, 20, 31);
    EXPECT_FALSE(client.Shows("MyTab"));
    client.Receive(OwnFinal());
    EXPECT_TRUE(client.Shows("PersonalContent"));
    EXPECT_EQ(client.Text("TutorName2"), "钟晚吟");

    // The server knows that the player hasn't qualified.
    client.Tap("MatchBtn").Wait(0.1);
    EXPECT_EQ(RequestsOf(client, CS_FSHOW_MATCH::descriptor()), 1);
    EXPECT_EQ(client.Text("MatchState"), "准备中");
}

TEST(RebornTeammateUI, TakesExactlyTheQuota) {
    OnlineClient client;
    SC_FSHOW_FINAL_INFO state = OwnFinal();
    state.set_winner_faction(2);  // the loser revives one
    SC_FSHOW_FINAL_REVIVE_LIST candidates;
    for (const char* name : {"甲", "乙"}) {
        candidates.add_revives()->set_name(name);
        // The size already includes the new entry, so 甲 gets the id 1 and 乙 the id 2.
        candidates.mutable_revives()->rbegin()->set_player_id(candidates.revives_size());
    }
    client.Receive(state).Receive(candidates).Wait(1);
    const auto rows = NodeOfForm("RebornTeammateUI")->Below<CUI::UI::CustomToggle>();
    ASSERT_EQ(rows.size(), 2u);
    // Taps go by node name, so the two rows need different names before either can be chosen.
    rows[0]->node->name = "First";
    rows[1]->node->name = "Second";

    EXPECT_EQ(client.Text("Desc"), "请选1位队友一起回到舞台。");
    // With nobody chosen the quota of one isn't met, and no question may come up.
    client.Tap("ConfirmBtn");
    EXPECT_FALSE(client.Shows("ConfirmTop"));
    // The first row fills the quota, so the tap on the second has to leave it off.
    client.Tap("First").Tap("Second");
    EXPECT_FALSE(rows[1]->IsOn());
    // Switching the first row off frees the place for the second, which is 乙 with the id 2.
    client.Tap("First").Tap("Second").Tap("ConfirmBtn");
    UIManager::Instance().GetUIIfExist("RebornTeammateUI")->ReleaseSelf();  // the question outlives it
    client.Wait(1).Tap("ConfirmBtn");
    const auto sent = client.Sent<CS_FSHOW_FINAL_REVIVE>();
    ASSERT_EQ(sent.player_id_size(), 1);
    EXPECT_EQ(sent.player_id(0), 2u);
}

TEST(TutorsChooseUI, OnlyAFinalistWithoutAnAdvisorIsAsked) {
    OnlineClient client;
    client.Open("TutorsChooseUI").Tap("InviteBtn");
    EXPECT_FALSE(client.Shows("ConfirmTop"));
    client.Receive(OwnFinal()).Tap("InviteBtn");
    EXPECT_FALSE(client.Shows("ConfirmTop"));
    SC_FSHOW_FINAL_INFO state = OwnFinal();
    // Entry 0 is the player's own side. Clearing the advisor of the other side would not make the
    // player eligible.
    state.mutable_faction_final(0)->clear_faction_advisor();
    client.Receive(state).Tap("InviteBtn");
    EXPECT_TRUE(client.Shows("ConfirmTop"));
}

TEST(KnockoutRoundListUI, SortsByTeamRatingAndPowerWithNoneLast) {
    OnlineClient client;
    SC_FSHOW_KNOCKOUT_RANK ranking;
    // The people are listed in the reverse of the expected order. Team 0 goes behind the others,
    // so e is last in spite of its power of 900. In team 1, c has the most power, but its ranking
    // of 0 puts it behind a and b with 2, and a precedes b by 200 to 100.
    const struct {
        const char* name;
        int team, rating, power;
    } people[] = {{"e", 0, 1, 900}, {"d", 2, 1, 900}, {"c", 1, 0, 900}, {"b", 1, 2, 100}, {"a", 1, 2, 200}};
    for (const auto& each : people) {
        FactionShowPacInfo& entry = *ranking.add_ranks();
        entry.set_player_id(ranking.ranks_size());
        entry.set_name(each.name);
        entry.set_team_id(each.team);
        entry.set_ranking(each.rating);
        entry.set_fight_power(each.power);
    }
    client.Receive(ranking).Open("KnockoutRoundListUI");
    using Names = std::vector<std::string>;
    EXPECT_EQ(TextsNamed(NodeOfForm("KnockoutRoundListUI"), "RoleName"), (Names{"a", "b", "c", "d", "e"}));
    client.Tap("Tab2");
    EXPECT_EQ(TextsNamed(NodeOfForm("KnockoutRoundListUI"), "RoleName"), Names{"d"});
}

TEST(MatchResultUI, ASecondResultTakesThePlaceOfTheFirst) {
    OnlineClient client;
    NTF_FSHOW_FINAL_RESULT band;
    for (int member = 0; member < 7; ++member)
        band.mutable_band_info()->add_members()->set_name("成员");
    client.Receive(band).Wait(0.5);
    // Seven members arrive, and five of them get a name on the screen.
    EXPECT_EQ(TextsNamed(NodeOfForm("MatchResultUI"), "PlayerName").size(), 5u);

    NTF_FSHOW_KNOCKOUT_RESULT knockout;
    knockout.mutable_faction_1_pc()->set_name("甲");
    knockout.mutable_faction_2_pc()->set_name("乙");
    client.Receive(knockout).Wait(0.5);
    // Exactly two names may be left, so the five of the band must be gone and not merely be joined
    // by the new ones.
    EXPECT_EQ(TextsNamed(NodeOfForm("MatchResultUI"), "PlayerName"), (std::vector<std::string>{"甲", "乙"}));
    EXPECT_FALSE(client.Shows("FinalResult"));
    EXPECT_TRUE(client.Text("ResDesc").starts_with("暂无"));
}
