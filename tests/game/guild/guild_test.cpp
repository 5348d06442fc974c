/*
 * Drives the guild model and its screens through a client joined to a simulated server. Requests
 * leave by model calls or taps, and settling or waiting lets the answers arrive before the model,
 * the sent messages or the shown texts are checked. Several tests first edit the server's own
 * guild record and then request it again, because the model holds a separate copy.
 */
#include <gmock/gmock.h>

#include "core/data_access.h"
#include "game/account/player_info_model.h"
#include "game/guild/guild_model.h"
#include "proto/game_message.pb.h"
#include "server/clock.h"
#include "server/guild/guilds.h"
#include "tests/online_client.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

static GuildModel& TheGuild() {
    return *DataAccess::guildModel;
}

// Settles the client before the lookup, so a call also lets pending traffic finish. The result
// refers to the server's live record: edits through it change what the server will answer.
static server::Guild& SampleGuild(OnlineClient& client) {
    client.Settle();
    return server::GuildOf(client.server.PlayerOf("32"));
}

TEST(GuildModel, ReadsTheListPageByPageWhileRanksGrow) {
    OnlineClient client;
    // Just the page from rank 1 is requested here. That the last request starts at 22 shows that
    // the later pages are asked for as the earlier ones arrive.
    TheGuild().SendAllGuildInfosReq(1);
    client.Settle();
    client.Settle();
    EXPECT_EQ(TheGuild().GuildsInfo.size(), 23u);
    EXPECT_EQ(client.Sent<CS_GUILD_LIST>().rank_start(), 22);

    SC_GUILD_LIST unranked;
    // The odd ids from 901 to 941 make 21 guilds, sent without a rank. Starting the list anew
    // would leave 21 entries and plain appending 44, so 23 means that known ids are matched.
    for (uint64_t id = 901; id <= 941; id += 2)
        unranked.add_guild_list()->set_guild_id(id);
    client.Receive(unranked);
    EXPECT_EQ(TheGuild().GuildsInfo.size(), 23u);  // neither begun anew nor listed twice
    EXPECT_EQ(TheGuild().GuildsInfo.back().guild_id(), 941u);
}

TEST(GuildModel, HoldsTheRecordFromTheLoginUntilThePlayerLeaves) {
    OnlineClient client;
    const uint64_t heir = SampleGuild(client).info().members(1).player_id();
    client.Settle();
    ASSERT_TRUE(TheGuild().Status());
    EXPECT_TRUE(TheGuild().ValidateAuthority(AuthorityType::SendMail, false));
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(TipType::GuildChallenge));

    // Handing over the chair must also lower the player's own authority, not just raise the heir's
    // position.
    TheGuild().SendAppointReq(heir, GuildModel::kChairman);
    client.Settle();
    EXPECT_FALSE(TheGuild().ValidateAuthority(AuthorityType::Admit, false));
    EXPECT_EQ(TheGuild().GetMemberInfo(heir)->guild_position(), GuildModel::kChairman);

    TheGuild().SendExitGuildReq();
    client.Settle();
    EXPECT_FALSE(TheGuild().Status());
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(TipType::GuildBtn));
    // Info outlives the membership: Status() is already empty, yet the exit time can still be set.
    // The rest ends at exactly 600 seconds, so 599 still counts as resting.
    for (const auto& [passed, isResting] : {std::pair(599, true), std::pair(600, false)}) {
        TheGuild().Info->set_last_exit_time(server::TicksOf(DataAccess::playerInfoModel->GetTimestamp() - passed));
        EXPECT_EQ(TheGuild().IsInCD(), isResting) << passed;
    }
}

TEST(GuildModel, SaysWhyABuildingCannotRise) {
    OnlineClient client;
    SampleGuild(client).mutable_info()->set_guild_fund(20'000);  // the secretariat has level 4
    TheGuild().SendGuildInfoReq();
    client.Settle();
    using enum GuildModel::UpgradeFlag;
    // With 20,000 in the fund the depot can leave level 2 but not level 3. At level 4 it has
    // caught up with the secretariat, and that reason is reported instead of the fund. The return
    // value is true just for kCanUpgrade; the flag carries the reason.
    const std::tuple<int, int, int> cases[] = {{GuildModel::kDepot, 2, kCanUpgrade},
                                               {GuildModel::kDepot, 3, kFundShort},
                                               {GuildModel::kDepot, 4, kSecretariatFirst},
                                               {GuildModel::kSecretariat, 5, kTopLevel}};
    for (const auto& [type, level, expected] : cases) {
        int flag = 0;
        EXPECT_EQ(GuildModel::IsCanUpgrade(type, level, flag), expected == kCanUpgrade);
        EXPECT_EQ(flag, expected) << type << " at " << level;
    }
}

TEST(GuildModel, RefusalsChangeNothing) {
    OnlineClient client;
    const uint64_t member = SampleGuild(client).info().members(1).player_id();
    client.Settle();
    const std::string before = TheGuild().Status()->SerializeAsString();
    // The refusals have to be set up before the requests below go out, one for each request type
    // sent.
    for (const MessageType request :
         {CS_GUILD_INFO::descriptor(), CS_GUILD_KICK::descriptor(), CS_GUILD_APPOINT::descriptor(),
          CS_GUILD_BADGE::descriptor(), CS_GUILD_PAY_FUND::descriptor(), CS_GUILD_SETTING::descriptor(),
          CS_GUILD_BUILDING_UPGRADE::descriptor(), CS_GUILD_DISSOLUTION::descriptor()})
        client.server.Refuse(request, ErrorCode::EcGuildAuthority);
    TheGuild().SendGuildInfoReq();
    TheGuild().SendRemoveMemberReq(member);
    TheGuild().SendAppointReq(member, 5);
    TheGuild().SendEditBadgeReq(1);
    TheGuild().SendPayFundReq(1);
    TheGuild().SendSettingReq(3, 3, true);
    TheGuild().SendBdUpgradeReq(GuildModel::kDepot);
    TheGuild().SendDisbandGuildReq();
    client.Wait(0.1);
    EXPECT_EQ(TheGuild().Status()->SerializeAsString(), before);
    // MemberInfos is kept beside the status message, so a member dropped from it too early would
    // not show in the serialized comparison.
    EXPECT_EQ(std::ssize(TheGuild().MemberInfos), TheGuild().Status()->members_size());
    // The refused setting asked for level 3; the 1 shows that the request's values are not taken
    // over before the server agrees.
    EXPECT_EQ(TheGuild().LevelRequireId, 1);
    EXPECT_FALSE(client.Shows("GuildApplyUI") || client.Shows("GuildContributeFloatUI"));
}

TEST(GuildMembersUI, ARefusedDecisionLeavesTheApplicantToDecideOn) {
    OnlineClient client;
    SampleGuild(client).mutable_info()->add_apply_list()->set_player_id(2250);
    TheGuild().SendGuildInfoReq();
    client.Settle();
    client.Open("GuildMembersUI").Tap("ApplicantsTab").Wait(0.5);
    client.server.Refuse<CS_GUILD_EXAMINE>(ErrorCode::EcGuildFull);
    // The failed admission must leave the applicant's row and its buttons usable, since the next
    // tap refuses the same applicant.
    client.Tap("AdmitBtn").Wait(0.5);
    client.Tap("RefuseBtn").Wait(0.5);
    EXPECT_TRUE(TheGuild().ApplyInfos.empty());
}

TEST(GuildUI, WhoIsSentAwayIsShownTheOtherGuilds) {
    OnlineClient client;
    const uint64_t heir = SampleGuild(client).info().members(1).player_id();
    TheGuild().SendAppointReq(heir, GuildModel::kChairman);
    client.Open("GuildUI").Wait(0.5);
    CS_GUILD_KICK farewell;
    farewell.set_player_id(client.server.PlayerOf("32").Id());
    // The heir, chairman by now, sends the removal one second ahead on the server's clock.
    // Advancing by that second carries it out, and the wait afterwards lets the client hear of it.
    client.server.FindPlayer(heir)->At(client.server.now + 1, farewell);
    client.server.Advance(1);
    client.Wait(0.5);
    EXPECT_TRUE(client.Shows("GuildApplyUI"));
    EXPECT_FALSE(client.Shows("GuildUI"));
}

TEST(GuildApplyUI, TheNextTapOnTheSamePlaceIsForTheSameGuild) {
    OnlineClient client;
    SampleGuild(client);
    TheGuild().SendDisbandGuildReq();    // leads to the list
    client.Wait(1).server.Advance(600);  // until she may join another
    client.Wait(1);
    // A copy, because answers to the taps below may change the list it is taken from.
    const GuildInfo fourth = TheGuild().GuildsInfo.at(3);
    // The same spot applies, withdraws and applies again. Tapping by position instead of by name
    // shows whether the row under the finger still belongs to the same guild.
    for (const int isCancel : {0, 1, 0}) {
        client.Tap(eng::Vec2{1108, 226}).Wait(1);
        const auto sent = client.Sent<CS_GUILD_APPLY>();
        EXPECT_EQ(sent.guild_id(), fourth.guild_id());
        EXPECT_EQ(sent.is_cancel(), isCancel);
        EXPECT_EQ(client.Text("Tenet"), fourth.tenet());
    }
}

TEST(GuildModel, TheNextPlayerInheritsNothing) {
    OnlineClient client;
    SampleGuild(client);
    TheGuild().SendPayFundReq(1);
    TheGuild().SendSettingReq(3, 3, true);
    client.Wait(0.1);
    // Without a counted payment, the zero expected after Clear() would prove nothing.
    ASSERT_EQ(TheGuild().CurPayFundTimes, 1);
    TheGuild().Clear();
    EXPECT_FALSE(TheGuild().Status() || TheGuild().Info || TheGuild().IsAutoExamine);
    EXPECT_EQ(TheGuild().CurPayFundTimes, 0);
    EXPECT_EQ(TheGuild().LevelRequireId, 0);
}

TEST(GuildSettingUI, KeepsTheConditionsThatWereNotTouched) {
    OnlineClient client;
    SampleGuild(client).mutable_info()->set_require_level_id(4);
    TheGuild().SendGuildInfoReq();
    client.Settle();
    // One toggle is touched, but the request carries all three conditions, so the other two must
    // be filled from the guild's record: the level comes back as the 4 set above.
    client.Open("GuildSettingUI").Tap("AutoProcess").Tap("ConfirmBtn");
    const auto sent = client.Sent<CS_GUILD_SETTING>();
    EXPECT_EQ(sent.require_level_id(), 4);
    EXPECT_EQ(sent.require_kawei_id(), 1);
    EXPECT_EQ(sent.is_auto_examine(), 1);
}

TEST(GuildActivityUI, ShowsTheLastStageWhenAllAreClearedAndBeginsAnewOnMonday) {
    OnlineClient client;
    server::Guild& guild = SampleGuild(client);
    // Stage i must exist before its monsters can be cleared, so the next stage is opened at the
    // end of each pass.
    for (int i = 0; i < 5; ++i) {
        guild.mutable_info()->mutable_guild_stages(i)->clear_stage_monsters();
        server::OpenNextStage(guild);
    }
    client.Open("GuildActivityUI");
    TheGuild().SendGuildStageReq();
    client.Wait(0.5).Wait(0.5);
    EXPECT_EQ(client.Text("ActTitle"), "收购要约");
    EXPECT_EQ(client.Text("ChanBtn"), "已通关");

    client.Tap("RankBtn").Wait(0.5).Tap("NextBtn").Tap("NextBtn");
    EXPECT_EQ(client.Text("StageName"), "天王返场");
    server::GameServer& world = client.server;
    // Advance() takes a duration, hence the subtraction of the current time from the target moment
    // four days on.
    world.Advance(server::TimeOn(server::DayOf(world.now) + 4, 1) - world.now);
    client.Wait(0.5).Tap("NextBtn");
    // The ranking was left open over the change of week, so both it and the activity screen must
    // return to the first boss.
    EXPECT_EQ(client.Text("StageName"), "抢话筒的人");
    EXPECT_EQ(client.Text("ActTitle"), "抢话筒的人");
}

TEST(GuildActivityUI, ShowsTheNextBossToWhoComesTooLate) {
    OnlineClient client;
    server::Guild& guild = SampleGuild(client);
    client.Open("GuildActivityUI");
    guild.mutable_info()->mutable_guild_stages(0)->clear_stage_monsters();
    server::OpenNextStage(guild);
    // The screen still shows the first boss while the server has moved on. The test sends no stage
    // request of its own, so the new title has to follow from the refused challenge.
    client.server.Refuse<CS_GUILD_CHALLENGE_STAGE>(ErrorCode::EcGuildStageFinish);
    TheGuild().SendChallengeStageReq(1);
    client.Wait(0.5).Wait(0.5);
    EXPECT_EQ(client.Text("ActTitle"), "毒舌评审");
}

TEST(GuildServer, MembersWearTheBossDownButLeaveTheLastHit) {
    OnlineClient client;
    for (GuildStageMonster& monster :
         *SampleGuild(client).mutable_info()->mutable_guild_stages(0)->mutable_stage_monsters())
        monster.set_monster_hp(20'000);
    client.server.Advance(2 * server::kDay);
    const GuildInfo& guild = SampleGuild(client).info();
    // Clearing a stage would open the next one, so a count of 1 means the boss still stands, while
    // the progress and the events show that members did strike.
    ASSERT_EQ(guild.guild_stages_size(), 1);
    EXPECT_GT(GuildModel::CalcuProgress(guild.guild_stages(0)), 0);
    EXPECT_GT(guild.guild_events_size(), 0);
}
