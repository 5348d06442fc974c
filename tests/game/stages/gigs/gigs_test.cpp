/*
 * Checks the gigs: the matching of tags, rates and prices, the red dots, the picking of cards, and
 * the server's refusals. Pure rules are tested with tables, and the rest starts from GigClient,
 * which opens the map on the sample's places. A test can change a place on the server through
 * Place, but the client learns of it only when Reload asks for the list again. Dots are read
 * through IsLit from the shared RedTipManager, after the model has worked them out from its
 * places.
 */
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/player_role_info.h"
#include "game/stages/gigs/gig_widgets.h"
#include "game/stages/gigs/icon_instance_model.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/framework/ui_manager.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

// On the map, with the sample's four places: done, working, ready for an interview, not opened.
struct GigClient : OnlineClient {
    GigClient() { Open("IconInstanceUI"); }

    // Bound after the OnlineClient base is built and before the constructor's body opens the map,
    // so the model must exist by then.
    IconInstanceModel& gigs = *DataAccess::iconInstanceModel;

    server::Player& Me() { return *server.FindPlayer(PlayerRoleInfo::PlayerId); }
    // Place ids begin at 1 and the list at 0, so Place(3) is entry 2. The reference points into
    // the server's own data, and writing to it changes what the next answer contains.
    PlaceInfo& Place(int id) { return *Me().Get<SC_PLACE_INFO>().mutable_place_info(id - 1); }
    void Reload() {
        gigs.CsPlaceInfo();
        Wait(0.2);
    }
};

// The key picks one dot among several of a type, such as a place's id, and stays 0 for types that
// have only one.
bool IsLit(TipType type, int key = 0) {
    return RedTipManager::Instance().IsActiveTip(type, key);
}

TEST(Gigs, MatchTags) {
    TestClient client;
    const std::vector gig{3, 7};
    // The result is -1 when both tags match, 0 for one and 1 for none. The order of the tags does
    // not matter.
    const std::pair<std::vector<int>, int> cases[] = {{{7, 3}, -1}, {{3}, 0}, {{5, 7}, 0}, {{5}, 1}, {{}, 1}};
    for (const auto& [card, match] : cases)
        EXPECT_EQ(IconInstanceModel::JudgeMatchFlag(gig, card), match);
    // Without a card there is nothing to match, which counts as no match.
    EXPECT_EQ(IconInstanceModel::JudgeMatchFlag({}, std::nullopt), 1);
    // The error has to be announced before the call that logs it. A gig with one tag is reported,
    // but still judged.
    client.ExpectError("通告标签有问题");
    EXPECT_EQ(IconInstanceModel::JudgeMatchFlag(std::vector{3}, gig), 0);
}

TEST(Gigs, RoundHalvesToEven) {
    // The rate is 1 plus the bonuses, so 0.1 and 0.2 turn 400 into 520. Halves go to the even
    // number: 2.5 becomes 2 and 3.5 becomes 4. Five bonuses of 0.8 would make 5, but the rate
    // stops at 4.
    const std::tuple<std::vector<float>, int, std::string, int> pays[] = {{{}, 400, "1", 400},
                                                                          {{0.1f, 0.2f}, 400, "1.3", 520},
                                                                          {{0.25f}, 2, "1.25", 2},
                                                                          {{0.75f}, 2, "1.75", 4},
                                                                          {std::vector(5, 0.8f), 400, "4", 1600}};
    for (const auto& [bonuses, base, text, pay] : pays) {
        EXPECT_EQ(CUI::View::GigRateText(GigTerms::Rate(bonuses)), text);
        EXPECT_EQ(GigTerms::Pay(GigTerms::Rate(bonuses), base), pay) << text;
    }
    // The factor is a percentage for each minute begun, and a full minute already starts the next:
    // 59 seconds cost 1 and 60 cost 2. 125 seconds are 3 minutes, at 150 percent 4.5, which
    // becomes 4, and 170 seconds at 50 percent are 1.5, which becomes 2.
    const std::array<int, 3> prices[] = {{100, 59, 1}, {100, 60, 2}, {150, 125, 4}, {50, 170, 2}};
    for (const auto& [factor, seconds, price] : prices)
        EXPECT_EQ(GigTerms::SpeedUpPrice(factor, seconds), price) << seconds;
}

TEST(Gigs, LightTheirRedDots) {
    GigClient client;
    EXPECT_TRUE(IsLit(TipType::IconInstanceGetRewardInnerBtn));
    EXPECT_TRUE(IsLit(TipType::IconInstanceItemDo));
    EXPECT_TRUE(IsLit(TipType::IconInstanceItemInterview, 4));

    struct Case {
        int level, gigs, passed;
        bool interview, upgrade, first, second;
    };
    // Three gigs light the first reward, five the interview, and eight with the interview passed
    // the second reward and the upgrade. In the last row no gigs are done, but level 5 is past
    // level 1, whose rewards remain due, and there is no upgrade from there.
    const Case cases[] = {{1, 2, 0, false, false, false, false},
                          {1, 3, 0, false, false, true, false},
                          {1, 5, 0, true, false, true, false},
                          {1, 8, 1, false, true, true, true},
                          {5, 0, 1, false, false, true, true}};
    constexpr int kFirstLevelRow = 11;
    // A copy, changed for each case and then written over the server's place as a whole. Its five
    // levels are rebuilt with no reward taken, so the sample's own claims cannot hide a dot.
    PlaceInfo place = client.Place(3);
    place.clear_reward_status();
    for (int level = 1; level <= 5; ++level)
        place.add_reward_status()->set_level(level);
    for (const Case& c : cases) {
        // Names the failing case by its number of gigs, which differs in all five rows.
        SCOPED_TRACE(c.gigs);
        place.set_job_level(c.level);
        place.set_finish_job_times(c.gigs);
        place.set_pass_interview(c.passed);
        client.Place(3) = place;
        client.Reload();
        EXPECT_EQ(IsLit(TipType::IconInstanceItemInterview, 3), c.interview);
        EXPECT_EQ(IsLit(TipType::IconInstanceItemUpgrade, 3), c.upgrade);
        EXPECT_EQ(IsLit(TipType::IconInstanceTimesItem1, kFirstLevelRow), c.first);
        EXPECT_EQ(IsLit(TipType::IconInstanceTimesItem2, kFirstLevelRow), c.second);
    }
}

TEST(Gigs, ALostFirstInterviewLeavesThePlayerOnTheMap) {
    GigClient client;
    // Sets the challenged place by hand, as if an interview had begun, and reports its end without
    // a win. The id must return to 0, or the place would still count as being challenged.
    client.gigs.ChallangePlaceID = 4;
    EventManager::Send(EventConstants::FightResultIconInstance);
    EXPECT_TRUE(client.Shows("IconInstanceUI"));
    EXPECT_EQ(client.gigs.ChallangePlaceID, 0);
}

TEST(Gigs, ARefusedInterviewEndsTheWait) {
    GigClient client;
    client.server.Refuse<CS_PLACE_CHALLENGE>(ErrorCode::EcPlaceNotOpen);
    client.Tap("itemUIs4/Actions/btnInteview").Tap("CustomBtn1").Wait(1);
    EXPECT_EQ(client.Sent<CS_PLACE_CHALLENGE>().place_id(), 4);
    EXPECT_FALSE(client.Shows("LoadingTips"));
}

TEST(Gigs, CardsCanBePickedAfterADetour) {
    GigClient client;
    // Another window is opened over the card picker and closed again. The picker must still
    // respond afterwards, and its choice must reach the request.
    client.Tap("itemUIs3/btnSelf").Open("RolesUI").Tap("BackBtn").Tap("btnSelectAll").Tap("btnConfirm");
    const auto request = client.Sent<CS_PLACE_ARRANGE>();
    EXPECT_EQ(std::vector(request.workers().begin(), request.workers().end()), (std::vector<uint64_t>{108, 110}));
}

TEST(Gigs, TheServerRefusesWhatTheRulesForbid) {
    GigClient client;
    const std::string before = client.Me().Get<SC_PLACE_INFO>().DebugString();
    // A single card, the same card twice, and three pairs with a second card that may not go
    // along.
    const std::vector<uint64_t> crews[] = {{102}, {102, 102}, {102, 101}, {102, 111}, {102, 999}};
    for (const auto& crew : crews)
        client.gigs.CsPlaceArrange(3, crew);
    // Place 2 is already working and place 4 is not opened, so cards that place 3 could take are
    // refused there.
    client.gigs.CsPlaceArrange(2, {102, 103});
    client.gigs.CsPlaceArrange(4, {102, 103});
    client.gigs.CsPlaceFinish(2);
    client.gigs.CsPlaceSpeedUp(1);
    client.gigs.CsPlaceUpgrade(3);
    client.gigs.CsPlaceGetReward(1, 1, 1);
    client.gigs.CsPlaceGetReward(1, 3, 2);
    client.gigs.CsPlaceGetReward(1, 4, 1);
    client.Wait(0.2);
    EXPECT_EQ(client.Me().Get<SC_PLACE_INFO>().DebugString(), before);
    // The client's copy is checked as well: the refused second reward of level 3 must not appear
    // as taken.
    EXPECT_EQ(client.gigs.FindPlace(1)->reward_status(2).reward_2(), 0);
}

TEST(Gigs, SpeedingUpCostsWhatWasShown) {
    GigClient client;
    constexpr int kDiamonds = 2;
    const int before = server::CountOf(client.Me(), kDiamonds);
    client.Tap("BtnTongGao").Tap("btnTime");
    // Read before confirming, while the question is still on the screen. The price is then
    // compared with the diamonds really taken, so no fixed amount is needed.
    const std::string question = client.Text("Content");
    client.Tap("ConfirmBtn");
    EXPECT_TRUE(question.starts_with(eng::Format("是否花费{0}钻石", before - server::CountOf(client.Me(), kDiamonds))))
        << question;
}

TEST(Gigs, TheScheduleSurvivesAnyList) {
    GigClient client;
    client.Tap("BtnTongGao");
    SC_PLACE_INFO list;
    // The queue claims the largest int while the list has one entry, without an id or a job. The
    // schedule must report this and go on, not build a row for every claimed slot.
    list.set_job_queue_max_num(INT32_MAX);
    list.add_place_info()->set_end_time(1);
    client.ExpectError("通告UI数量和数据长度不对等!");
    client.ExpectError("place 0 has no job");
    client.Receive(list).Wait(0.2);
    EXPECT_FALSE(client.Shows("goOpen"));
}

TEST(Gigs, AnEndBeyondThirtyOneBitsAsksForNoList) {
    GigClient client;
    // Three billion seconds do not fit into a signed 32-bit number, which ends at 2147483647. Cut
    // down to that size, the remaining time could look over and make the client ask for the list
    // again.
    client.Place(2).set_end_time(client.server.now + 3'000'000'000);
    client.Reload();
    // Forgets the request that Reload has just made, which would otherwise be found below.
    client.server.received.clear();
    client.Tap("BtnTongGao").Wait(2);
    EXPECT_FALSE(client.server.Take(CS_PLACE_INFO::descriptor()));
}

TEST(Gigs, LightNoDotsForTheNextPlayer) {
    GigClient client;
    DataAccess::Clear();
    PlayerRoleInfo::Level = 60;
    // Works the dots out again from the emptied list, where even level 60 must light none. The
    // reference gigs is still used here, so DataAccess::Clear has to empty the model and not
    // replace it.
    client.gigs.RedTipIconInstanceInner();
    EXPECT_TRUE(client.gigs.placeInfoList.empty());
    EXPECT_FALSE(IsLit(TipType::IconInstanceBtn));
}

}  // namespace
