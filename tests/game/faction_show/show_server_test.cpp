/*
 * Moves the server's clock over a whole contest and on into the next, and compares what the
 * client's model and the player's mailbox hold afterwards.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "game/faction_show/alliance_battle_model.h"
#include "proto/game_message.pb.h"
#include "server/answers.h"
#include "server/clock.h"

#include "tests/online_client.h"

using namespace Velmark;

namespace {

void SendAudition(OnlineClient& client) {
    auto& server = client.server;
    // The answer is fetched on the server directly, without a request from the client. A fatal
    // failure leaves only this helper, and the calling test goes on.
    ASSERT_FALSE(server.Whole([&] { server::Answers::Answer(server.PlayerOf("32"), CS_FSHOW_AUDITION_CHALLENGE()); }));
}

}  // namespace

TEST(ShowServer, AJumpSettlesEveryPartAndTellsOnlyTheLast) {
    OnlineClient client;
    client.server.silent = true;  // spares the test the battle
    SendAudition(client);
    client.server.silent = false;
    const int mailsBefore = client.server.PlayerOf("32").Get<SC_MAIL_LIST>().mail_list_size();

    client.server.AdvanceTo(22);
    client.Settle();
    const auto& contest = *DataAccess::allianceBattleModel;
    EXPECT_EQ(contest.CurPart, ContestPart::After);
    EXPECT_FALSE(client.Shows("MatchResultUI"));
    ASSERT_TRUE(contest.MyBandInfo);
    ASSERT_EQ(contest.MyBandInfo->members_size(), 5);
    EXPECT_EQ(contest.MyBandInfo->members(0).player_id(), 32u);
    // Only the sum is fixed, so the test holds whichever side has won.
    EXPECT_EQ(
        contest.MyFinalFactionInfo->faction_revives_size() + contest.TheirFinalFactionInfo->faction_revives_size(), 4);
    EXPECT_NE(contest.MyFinalFactionInfo->faction_advisor(), contest.TheirFinalFactionInfo->faction_advisor());
    EXPECT_EQ(client.server.PlayerOf("32").Get<SC_MAIL_LIST>().mail_list_size(), mailsBefore + 6);

    // From 22:00, two days and three hours lead to 01:00, when the next contest is in its audition
    // and the challenge sent above no longer counts.
    client.server.Advance(2 * server::kDay + 3 * server::kHour);
    client.Settle();
    EXPECT_EQ(contest.CurMatchId, 4);
    EXPECT_EQ(contest.CurPart, ContestPart::Audition);
    EXPECT_FALSE(contest.Ischallenge);
}
