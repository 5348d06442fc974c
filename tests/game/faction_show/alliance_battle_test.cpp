/*
 * Plays the server of a contest between two platforms: messages announce its parts, rankings,
 * bands and results, and the tests check which dots, questions and forms the client makes of them.
 * The viewer sets up a player and the contest, and can then start another part at will. Requests
 * are read from what the client has sent, and answers are made up by hand. Several tests deal with
 * timing: a refusal, a late answer or a new part must not disturb what is there already.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/faction_show/alliance_battle_band_info_ui.h"
#include "game/faction_show/alliance_battle_model.h"
#include "game/faction_show/alliance_battle_reward_ui.h"
#include "game/faction_show/alliance_battle_ui.h"
#include "game/faction_show/personal_vote_ui.h"
#include "game/guild/guild_model.h"
#include "game/social/chat_model.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

constexpr uint64_t kViewerId = 7;

// A player of platform 1 who may take part. The test plays the server.
struct Viewer : TestClient {
    AllianceBattleModel& contest = *DataAccess::allianceBattleModel;

    // The player's data come before the news, because a new part is offered according to them.
    // They are static and some tests change them, so each viewer sets them anew.
    explicit Viewer(int part = ContestPart::Audition) {
        PlayerRoleInfo::PlayerId = kViewerId;
        PlayerRoleInfo::Faction = 1;
        PlayerRoleInfo::Level = 30;
        PlayerRoleInfo::PlayerGrade = 3;
        contest.InitData();
        NTF_FSHOW_INFO news;
        news.mutable_fshow_info()->set_fshow_whice(1);
        news.mutable_fshow_info()->set_phase(PhaseOf(part));
        news.mutable_fshow_info()->set_phase_part(part);
        news.mutable_fshow_info()->set_fshow_start_time(1'790'006'400);  // 22 September, midnight in China
        Receive(news);
    }

    // Parts 0 and 1 are phases of the same number, parts 2 to 8 belong to phase 2, 9 to 13 to
    // phase 3 and later ones to phase 4.
    static int PhaseOf(int part) { return part < 2 ? part : part < 9 ? 2 : part < 14 ? 3 : 4; }

    void Begin(int part, bool isQualified = true) {
        NTF_FSHOW_NEXT news;
        news.set_phase(PhaseOf(part));
        news.set_phase_part(part);
        news.set_is_in_phase(isQualified);
        Receive(news);
    }

    // Puts the viewer into the final for platform 1, so winner 1 is a victory for the viewer's own
    // side and 2 a defeat.
    void ReceiveFinal(int winner) {
        SC_FSHOW_FINAL_INFO state;
        state.set_winner_faction(winner);
        state.set_can_join(1);
        FinalFactionInfo& side = *state.add_faction_final();
        side.set_faction(1);
        side.set_revivable_num(4);
        side.mutable_faction_pc()->set_player_id(kViewerId);
        Receive(state);
    }

    // The viewer leads it; the other member has label 1.
    void ReceiveBand() {
        SC_FSHOW_BAND reply;
        reply.set_is_same_name(1);
        reply.mutable_band_info()->set_band_name("星光");
        BandMemberInfo& own = *reply.mutable_band_info()->add_members();
        own.set_player_id(kViewerId);
        own.set_position(1);
        reply.mutable_band_info()->add_members()->add_dd(1);
        Receive(reply);
    }

    bool Says(const std::string& text) const { return Shows("ToastTop") && Text("ToastTop") == text; }
};

// Odd IDs belong to platform 1, even ones to 2. The rank within the platform assumes that the two
// alternate: total ranks 5 and 6 both become 3.
FactionShowPacInfo Participant(uint64_t id, int rank = 1) {
    FactionShowPacInfo info;
    info.set_player_id(id);
    info.set_name("选手" + std::to_string(id));
    info.set_faction(id % 2 ? 1 : 2);
    info.set_total_rank(rank);
    info.set_faction_rank((rank + 1) / 2);
    return info;
}

template <class Reply>
Reply Refused() {
    // The other fields keep their defaults, so a model that took a refusal over would end up with
    // zeros and empty texts.
    Reply reply;
    reply.set_result(1);
    return reply;
}

std::vector<int> ContestDots() {
    std::vector<int> lit;
    // Goes through the whole range, so a dot left over from an earlier part shows up as well.
    for (int dot = 1100; dot <= 1106; ++dot) {
        if (RedTipManager::Instance().IsActiveTip(static_cast<TipType>(dot))) lit.push_back(dot);
    }
    return lit;
}

}  // namespace

TEST(AllianceBattleModel, EachPartHasItsOfferAndOnlyItsDots) {
    struct Case {
        int part;
        bool isQualified;
        int offer;
        std::vector<int> dots;
    };
    Viewer client(ContestPart::None);
    client.ReceiveBand();
    // The fields are part, qualification, text number of the offer (0 for none) and lit dots. One
    // client runs through them in turn, so each part has to clear the dots of the one before.
    // Parts 2 and 9 appear twice because their offer depends on the qualification.
    for (const Case& each : {Case{1, true, 303004, {1100, 1101}},
                             {2, false, 303006, {}},
                             {2, true, 303005, {1100}},
                             {3, true, 303007, {}},
                             {4, true, 0, {1100}},
                             {5, true, 0, {}},
                             {9, true, 303008, {1100, 1102}},
                             {9, false, 303009, {1100, 1102}},
                             {10, true, 0, {1100, 1103}},
                             {12, true, 0, {}},
                             {13, true, 303010, {1100}},
                             {14, true, 0, {1100, 1104, 1105}},
                             {0, true, 0, {}}}) {
        SCOPED_TRACE(each.part);
        if (each.part == ContestPart::Revival) client.ReceiveFinal(1);
        client.Begin(each.part, each.isQualified);
        EXPECT_EQ(ContestDots(), each.dots);
        ASSERT_EQ(client.Shows("ConfirmTop"), each.offer != 0);
        if (!each.offer) continue;
        EXPECT_EQ(client.Text("Content"), ConfigService::Instance().TextCfgList.GetOne(each.offer)->Content);
        // Removes the question, so that the next case cannot mistake it for its own.
        client.Tap("CancelBtn").Wait(1);
    }
}

TEST(AllianceBattleModel, SpeaksUpWhenNothingLiesOverIt) {
    Viewer client(ContestPart::Battle3);
    // The chat covers the screen, so the result and the question have to wait behind it without
    // getting lost.
    client.Open("ChatUI");
    NTF_FSHOW_KNOCKOUT_RESULT result;
    result.mutable_faction_1_pc()->set_name("甲");
    result.mutable_faction_2_pc()->set_name("乙");
    client.Receive(result).Wait(2);
    client.Begin(ContestPart::Revival);
    client.Wait(2);
    EXPECT_FALSE(client.Shows("MatchResultUI") || client.Shows("ConfirmTop"));

    EXPECT_FALSE(client.Open("LuMaoUI").Wait(2).Shows("MatchResultUI"));  // in place of the chat
    client.Form<BaseForms>("LuMaoUI")->ReleaseSelf();
    client.Wait(2);
    ASSERT_TRUE(client.Shows("MatchResultUI"));
    // One at a time: the result came first, and the question waits until it is closed.
    EXPECT_FALSE(client.Shows("ConfirmTop"));
    client.Form<BaseForms>("MatchResultUI")->ReleaseSelf();
    client.Wait(2);
    ASSERT_TRUE(client.Shows("ConfirmTop"));

    // While the chat covers it, the question's time runs out. That is not the player's answer, so
    // it is asked again once the chat is gone; the tap on cancel settles it.
    client.Open("ChatUI").Wait(31);  // the question has said no by itself
    EXPECT_FALSE(client.Shows("ConfirmTop"));
    client.Form<BaseForms>("ChatUI")->ReleaseSelf();
    client.Wait(2);
    ASSERT_TRUE(client.Shows("ConfirmTop"));
    client.Tap("CancelBtn").Wait(2);
    EXPECT_FALSE(client.Shows("ConfirmTop"));
}

TEST(AllianceBattleModel, ANewPartTakesNobodysScreenOrQuestion) {
    Viewer client(ContestPart::Battle3);
    AllianceBattleUI::OpenUI();
    PersonalVoteUI::OpenUI(Participant(1));
    // A question from elsewhere is already open. The contest's own has to queue behind it, and the
    // vote form must stay.
    MsgCenter::ShowConfirm("先问的");
    client.Begin(ContestPart::Revival);
    EXPECT_TRUE(client.Shows("PersonalVoteUI"));
    EXPECT_EQ(client.Text("Content"), "先问的");
    client.Tap("CancelBtn").Wait(2);
    ASSERT_TRUE(client.Shows("ConfirmTop"));
    client.Tap("CancelBtn").Wait(1);

    PlayerRoleInfo::Faction = 0;
    client.Begin(ContestPart::FinalBattle);
    EXPECT_FALSE(client.Shows("ConfirmTop"));
    EXPECT_TRUE(client.Shows("PersonalVoteUI"));
}

TEST(AllianceBattleModel, RefusalsChangeNothingAndTheNextPlayerInheritsNothing) {
    Viewer client(ContestPart::Grouping);
    AllianceBattleModel& contest = client.contest;
    client.ReceiveBand();
    client.ReceiveFinal(1);
    // Fills the model with values other than the defaults, so that anything overwritten by a
    // refusal is noticed.
    contest.MyFinalFactionInfo->set_faction_advisor(2);
    contest.MyFinalFactionInfo->add_faction_revives()->set_player_id(3);
    contest.MyBandInfo->mutable_members(0)->add_dd(5);
    contest.MyRankInfo = std::make_shared<FactionShowPacInfo>();
    contest.MyRankInfo->set_inspire_times(2);
    SC_FSHOW_KNOCKOUT_INFO state;
    state.set_cur_team(2);
    state.set_is_matching(1);
    state.set_atmos(50);
    state.set_atmos_rewarded(5);
    state.mutable_match1()->add_team()->set_faction(1);
    state.mutable_match1()->mutable_team(0)->set_team_name("一队");
    client.Receive(state);

    // Delivers the replies one by one and looks for a toast after each, naming the type on
    // failure. The inner lambda is needed because the expectation is a statement and cannot stand
    // in a fold expression.
    const auto refuse = [&](const auto&... replies) {
        ((client.Receive(replies), [&] { EXPECT_FALSE(client.Shows("ToastTop")) << replies.GetTypeName(); }()), ...);
    };
    refuse(Refused<SC_FSHOW_VOTE>(), Refused<SC_FSHOW_GIFT>(), Refused<SC_FSHOW_BUY_BUFF>(),
           Refused<SC_FSHOW_ATMOSPHERE_REWARD>(), Refused<SC_FSHOW_AUDITION_CHALLENGE>(),
           Refused<SC_FSHOW_KNOCKOUT_RENAME>(), Refused<SC_FSHOW_KNOCKOUT_TEAM>(), Refused<SC_FSHOW_MATCH>(),
           Refused<SC_FSHOW_FINAL_CHOOSE_ADVISOR>(), Refused<SC_FSHOW_FINAL_REVIVE>(), Refused<SC_FSHOW_BAND_RENAME>(),
           Refused<SC_FSHOW_BAND_CHOOSEDD>());
    EXPECT_EQ(std::tuple(contest.CurTeamId, contest.CheerVal, contest.PickReward), std::tuple(2, 50, 5));
    EXPECT_TRUE(contest.IsInBattle && contest.IsTutorInvited(2) && contest.IsReborn(3) && !contest.Ischallenge);
    EXPECT_EQ(contest.MyRankInfo->inspire_times(), 2);
    ASSERT_TRUE(contest.TeamInfo1);
    EXPECT_EQ(contest.TeamInfo1->team(0).team_name(), "一队");
    EXPECT_EQ(contest.MyBandInfo->band_name(), "星光");
    EXPECT_EQ(contest.GetMyMemberInfo()->dd_size(), 1);

    // What one player leaves behind must be gone for the next: battle, team, band and place in the
    // final.
    contest.Clear();
    EXPECT_FALSE(contest.IsInBattle || contest.CurTeamId || contest.MyBandInfo || contest.IsFinalist());
}

TEST(AllianceBattleModel, RevivesAllWhoFitAndAsksAboutMore) {
    Viewer client(ContestPart::Revival);
    client.ReceiveFinal(1);
    for (const int candidates : {0, 2, 3}) {
        SC_FSHOW_FINAL_REVIVE_LIST list;
        for (int id = 1; id <= candidates; ++id)
            *list.add_revives() = Participant(id);
        EXPECT_EQ(client.Receive(list).Sent<CS_FSHOW_FINAL_REVIVE>().player_id_size(), candidates);
    }
    client.ReceiveFinal(2);
    // After a defeat only one may be revived, although the message still names four.
    EXPECT_EQ(client.contest.MaxRebCount(), 1);
}

TEST(AllianceBattleUI, ListsTheLatestRankingByPlatform) {
    Viewer client;
    AllianceBattleUI::OpenUI();
    EXPECT_EQ(client.Wait(0.4).Sent<CS_FSHOW_AUDITION_RANK>().end_rank(), 21);
    EXPECT_EQ(client.Text("DateTxt"), "9.22 00:00-9.22 19:00");
    // Both rankings arrive with the last rank first, so the order must come from the rank. The
    // second is shorter and has to replace the first whole: ranks 7 and 8 must not remain.
    for (const int count : {8, 6}) {
        SC_FSHOW_AUDITION_RANK ranking;
        for (int rank = count; rank > 0; --rank)
            *ranking.add_ranks() = Participant(count * 10 + rank, rank);
        client.Receive(ranking);
    }
    // The first five stand in fields of their own, so rank 6, player 66, opens the list below.
    EXPECT_EQ(client.Text("Top1/RankNum") + client.Text("MatchRankRow0/RoleName"), "1位选手66");
    EXPECT_FALSE(client.Shows("MatchRankRow1") || client.Shows("MyInfoItem"));

    eng::Node::FindAnywhere("FilterDropdown")->Get<eng::Dropdown>()->Choose(2);
    // One platform has three of the six, numbered by the rank within it: (6 + 1) / 2 = 3.
    EXPECT_EQ(client.Wait(0.1).Text("Top3/RankNum"), "3位");
    EXPECT_FALSE(client.Shows("Top4") || client.Shows("MatchRankRow0"));
    AllianceBattleUI::OpenUI();
    // Opening the form again drops the filter, so the fifth place is back.
    EXPECT_TRUE(client.Shows("Top5"));
}

TEST(AllianceBattleUI, TheAuditionNeedsTheGradeAndTheStage) {
    Viewer client;
    client.Open("AllianceBattleUI").Tap("JoinOrInfoBtn").Wait(1);
    EXPECT_FALSE(client.Shows("FightBeforePop"));
    PlayerRoleInfo::PlayerGrade = 2;
    client.Tap("JoinOrInfoBtn");
    EXPECT_TRUE(client.Says("未满足参与考核的条件"));
}

TEST(AllianceBattleUI, ARefusedAuditionEndsTheWait) {
    Viewer client;
    MsgCenter::ShowLoadingTips();
    // Confirms that the sign is really up, or its absence after the refusal would prove nothing.
    ASSERT_TRUE(client.Wait(1).Shows("LoadingTips"));
    EXPECT_FALSE(client.Receive(Refused<SC_FSHOW_AUDITION_CHALLENGE>()).Wait(1).Shows("LoadingTips"));
}

TEST(PersonalVoteUI, AChangedScoreCountsUpButAnotherPlayersStandsAtOnce) {
    Viewer client(ContestPart::Battle1);
    PersonalVoteUI::OpenUI(Participant(2));
    SC_FSHOW_GIFT gift;
    *gift.mutable_pac_info() = Participant(2);
    // A float cannot hold this number, the nearest being 123456792, so the count also has to end
    // on the exact value.
    gift.mutable_pac_info()->set_vote_score(123'456'789);
    EXPECT_NE(client.Wait(1).Receive(gift).Text("TotalScore"), "123456789");
    EXPECT_EQ(client.Wait(1).Text("TotalScore"), "123456789");
    gift.mutable_pac_info()->set_vote_score(5);
    client.Receive(gift);
    // Opened while the count to 5 is running. The other player's 0 has to stand at once and still
    // a second later, so the old count must have stopped.
    PersonalVoteUI::OpenUI(Participant(1));
    EXPECT_EQ(client.Text("TotalScore") + client.Wait(1).Text("TotalScore"), "00");
}

TEST(PersonalVoteUI, AVoteNeedsActivity) {
    Viewer client;
    PersonalVoteUI::OpenUI(Participant(2));
    client.Wait(0.4).Tap("VoteBtn");
    EXPECT_TRUE(client.Says("需要活跃度60及以上才能投票，快去完成日常任务吧"));
}

TEST(PersonalVoteUI, OnlyTheSharedLineIsAShare) {
    Viewer client;
    DataAccess::guildModel->Info = std::make_shared<MyGuildInfo>();
    DataAccess::guildModel->Info->set_guild_id(1);
    NTF_SYNC_TIME time;
    time.set_timestamp(1'790'006'400);
    client.Receive(time);
    PersonalVoteUI::OpenUI(Participant(2));
    client.Wait(0.4).Tap("GuildShardBtn");
    NTF_CHAT_MSG_GET line;
    line.set_channel_id(ChatModel::kGuild);
    // Comes from the viewer in the guild channel like a real share, so only the text tells the two
    // apart.
    line.set_send_msg("晚上好");  // the share was refused
    line.mutable_sender_info()->set_player_id(kViewerId);
    client.Receive(line).Wait(0.4);
    EXPECT_FALSE(client.Says("分享成功"));
    // Takes the text from the request itself: success is told when that same line comes back, not
    // when it is sent.
    line.set_send_msg(client.Sent<CS_CHAT_SEND>().send_msg());
    client.Receive(line).Wait(0.4);
    EXPECT_TRUE(client.Says("分享成功"));
}

TEST(PersonalVoteUI, StaysWithItsParticipant) {
    Viewer client(ContestPart::Battle1);
    client.Receive(SC_FSHOW_PARTICIPANT_INFO());
    EXPECT_TRUE(client.Says("查找不到该玩家"));
    EXPECT_FALSE(client.Shows("PersonalVoteUI"));

    PersonalVoteUI::OpenUI(Participant(2));
    SC_FSHOW_GIFT late;
    *late.mutable_pac_info() = Participant(1);
    // The answer about player 1 arrives while player 2 is shown. The gift chosen afterwards must
    // still go to player 2.
    client.Receive(late).Tap("GiftItem3").Tap("GiveBtn").Tap("ConfirmBtn");
    const auto gift = client.Sent<CS_FSHOW_GIFT>();
    EXPECT_EQ(std::tuple(gift.player_id(), gift.gift_id(), gift.use_diamond()), std::tuple(2u, 3, 1));
}

TEST(ActTagsSelectUI, TakesExactlyTwoFreeLabels) {
    Viewer client(ContestPart::After);
    AllianceBattleBandInfoUI::OpenUI();
    client.ReceiveBand();
    client.Tap("LabelModifyBtn");
    client.ReceiveBand();
    // Items count from 0 and labels from 1. Label 1 belongs to the other member, so only label 5
    // is chosen and one is missing.
    client.Tap("TagItem0").Tap("TagItem4").Tap("ConfirmBtn");
    EXPECT_TRUE(client.Says("需要选择2个标签"));
    client.Wait(2).Tap("TagItem2").Tap("TagItem1");
    EXPECT_TRUE(client.Says("最多选择2个标签"));
    // Giving up label 3 makes room for label 2. The request lists them in rising order, though 5
    // was chosen first.
    client.Tap("TagItem2").Tap("TagItem1").Tap("ConfirmBtn");
    const auto sent = client.Sent<CS_FSHOW_BAND_CHOOSEDD>();
    EXPECT_EQ(std::vector(sent.dd().begin(), sent.dd().end()), std::vector({2, 5}));
}

TEST(AllianceBattleRewardUI, TellsTheDatesOfThisContestAndPagesThroughEarlierBands) {
    Viewer client;
    AllianceBattleRewardUI::OpenUI(AllianceBattleRewardUI::kIntro);
    EXPECT_EQ(client.Wait(1).Text("Date3"), "9.22 20:25-9.23 00:00");
    for (const int number : {2, 1}) {
        const auto band = std::make_shared<BandInfo>();
        band->set_band_name("组合" + std::to_string(number));
        client.contest.HistoryRecord.push_back(band);
    }
    // Paging stops at both ends: going back from the first band stays there, and two steps forward
    // end at the second. With wrapping they would lead to the first again.
    EXPECT_EQ(client.Tap("ReviewTab").Tap("PreBtn").Text("TeamName"), "组合2");
    EXPECT_EQ(client.Tap("NextBtn").Tap("NextBtn").Text("TeamName"), "组合1");
    client.contest.Clear();
    // The dates are derived from the contest's start time, so nothing is left to show once the
    // contest is cleared.
    EXPECT_EQ(client.Tap("IntroTab").Text("Date3"), "");
}
