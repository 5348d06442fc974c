// The rules of cards.
#include "server/cards/cards.h"

#include <google/protobuf/text_format.h>

#include "config/config_service.h"
#include "server/items/items.h"
#include "tests/server/wire_client.h"
#include "tests/test_client.h"

using namespace Velmark;

namespace {

// Plays account 32 against a server in the same process. The WireClient base starts the server and
// connects, the member tables is built next, and only then does the constructor's body log in.
// That order is needed, because Ask throws while the config tables are empty.
struct CardRules : testing::Test, WireClient {
    CardRules() { PlayAs32(); }

    // The reason of the refusal, or 0.
    template <class Request>
    int Try(const std::string& text = "") {
        // A refusal is recognised by the first message that comes back, so the request must bring
        // at least one; front() of an empty list is undefined. An error that came later would
        // count as 0.
        Request request;
        EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &request));
        return Ask(request).front() == "NTF_ERROR_CODE" ? Last<NTF_ERROR_CODE>().error_code() : 0;
    }
    server::Player& Me() { return *server.FindPlayer(32); }
    RoleInfo& Card(uint64_t uuid) { return server::CardOf(Me(), uuid); }

    TestClient tables;
};

}  // namespace

TEST_F(CardRules, RefuseWhatTheScreensDontOffer) {
    EXPECT_EQ(Try<CS_ROLE_UP_LEVEL>("role_uuid: 101 items { cid: 160001 num: 1 }"), ErrorCode::EcRoleUpPlayer);
    EXPECT_EQ(Try<CS_ROLE_UP_LEVEL>("role_uuid: 117 items { cid: 160013 num: 1 }"), ErrorCode::EcPropStuffNotFit);
    EXPECT_EQ(Try<CS_ROLE_AWAKEN>("role_uuid: 109"), ErrorCode::EcRoleNoAwaken);
    EXPECT_EQ(Try<CS_ROLE_CHOOSE_SKILL>("ultimate_skill_id: 110032"), ErrorCode::EcParamError);
    EXPECT_EQ(Try<CS_ROLE_REMODEL>("role_uuid: 102"), ErrorCode::EcRolePosAlready);
    EXPECT_EQ(Try<CS_ROLE_REMODEL>("role_uuid: 117"), ErrorCode::EcRoleRemodelInitial);
    EXPECT_EQ(Try<CS_ROLE_UP_QUALITY>(), ErrorCode::EcRoleQualityChallenge);
    EXPECT_EQ(Try<CS_ROLE_POS_SELECT>("pos: 1 role_uuid: 117"), ErrorCode::EcRolePosNotallow);
    // Card 1 stands in two places here and card 2 in none.
    EXPECT_EQ(Try<CS_EMBATTLE>("embattle_info { front_1: 1 front_2: 1 back_1: 3 back_2: 4 back_3: 5 }"),
              ErrorCode::EcParamError);
    EXPECT_EQ(Try<CS_MODIFY_SKIN_ID>("skin_id: 3"), ErrorCode::EcParamError);
    Command("setlevel 24");
    EXPECT_EQ(Try<CS_ROLE_POS_SELECT>("pos: 5 role_uuid: 117"), ErrorCode::EcRolePosNotallow);
}

TEST_F(CardRules, StopACardAtThePlayersLevelAndGiveTheRestBack) {
    Card(104).set_level(31);
    // Turns the three items into one sum of experience, so that spending one 160001 and getting
    // three 160002 and five 160003 back counts as 2000 - 1500 - 500 = 0.
    const auto stock = [&] {
        return 2000 * server::CountOf(Me(), 160001) + 500 * server::CountOf(Me(), 160002) +
               100 * server::CountOf(Me(), 160003);
    };
    const int before = stock();
    EXPECT_EQ(Try<CS_ROLE_UP_LEVEL>("role_uuid: 104 items { cid: 160001 num: 14 }"), 0);
    EXPECT_EQ(Card(104).level(), 32);
    EXPECT_GT(Last<SC_ROLE_UP_LEVEL>().item_num(), 0);
    // What left the stock must be found again on the card: the need of the level gained plus the
    // experience left over.
    EXPECT_EQ(before - stock(), server::LevelRow(Card(104), 32)->NeedExp + Card(104).exp());
}

TEST_F(CardRules, AddAStepsGainsAndRaiseTheSkillInUse) {
    Card(106).set_awaken(0);
    Card(106).set_breakthrough(3);
    Card(106).set_using_ultimate_skill(160011);
    Command("addprop 306001 100");
    const int before = server::AttributesOf(Me(), Card(106)).hp();
    EXPECT_EQ(Try<CS_ROLE_BREAKTHROUGH>("role_uuid: 106"), 0);
    // The request moves the card from breakthrough 3 to 4, so the gains come from the row for
    // level 4.
    const auto* step = ConfigService::Instance().CardBreakthroughCfgList.Find(
        [](const auto& row) { return row.BreakID == 5 && row.BreakLevel == 4; });
    EXPECT_EQ(Last<SC_ROLE_ATTR>().role_attr().hp(), before + step->AddHP + step->ExtraAttrValue);

    EXPECT_EQ(Try<CS_ROLE_BREAKTHROUGH>("role_uuid: 106"), 0);
    // After the second step, from 4 to 5, the skill in use must have moved on from 160011.
    EXPECT_EQ(Card(106).using_ultimate_skill(), 160012);
    const int hp = Last<SC_ROLE_ATTR>().role_attr().hp();
    EXPECT_EQ(Try<CS_ROLE_AWAKEN>("role_uuid: 106"), 0);
    EXPECT_NEAR(Last<SC_ROLE_ATTR>().role_attr().hp(), hp * 1.1, 5);  // each gain is rounded
}

TEST_F(CardRules, AskNoDebrisOfTheOwnCard) {
    Command("setlevel 40");
    Command("addprop 160006 100");
    EXPECT_EQ(Try<CS_ROLE_BREAKTHROUGH>("role_uuid: 101"), 0);
}

TEST_F(CardRules, CountOnlyAChallengeThatWasWon) {
    Command("addprop 160006 12");
    EXPECT_EQ(Try<CS_ROLE_QUALITY_PROPS>(), 0);
    // A copy, since Get gives the live list that the next lines overwrite.
    const NTF_ROLE_POS_LIST team = Me().Get<NTF_ROLE_POS_LIST>();
    Me().Get<NTF_ROLE_POS_LIST>() = server::EmptyPositions();
    Me().Get<NTF_ROLE_POS_LIST>().mutable_role_pos_list(0)->set_role_uuid(117);  // alone, and of level 1
    EXPECT_EQ(Try<CS_ROLE_QUALITY_CHALLENGE>(), 0);
    // The lost challenge is itself answered with 0; that it didn't count shows only here.
    EXPECT_EQ(Try<CS_ROLE_UP_QUALITY>(), ErrorCode::EcRoleQualityChallenge);

    Me().Get<NTF_ROLE_POS_LIST>() = team;
    EXPECT_EQ(Try<CS_ROLE_QUALITY_CHALLENGE>(), 0);
    EXPECT_EQ(Try<CS_ROLE_UP_QUALITY>(), 0);
    EXPECT_EQ(Card(101).cid(), 1003);
    EXPECT_EQ(Card(101).is_quality_props(), 0);
}
