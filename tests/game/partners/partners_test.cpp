/*
 * Follows the partners from the message to the screen: gifts, bonds, names, chats, commissions,
 * dates and visits. Most tests use WithPartners, where an OnlineClient talks to a server whose
 * data, clock and refusals the test can change. The tests of the model alone hand messages to a
 * TestClient, which lets them choose an order of arrival. Visits pass through CacheVisitEvent,
 * where they wait until a screen can show them.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "engine/media/sound.h"
#include "game/account/player_role_info.h"
#include "game/partners/partner_model.h"
#include "game/story/plot_manager.h"
#include "game/story/plot_view.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/partners/partners.h"
#include "server/partners/partners.pb.h"
#include "tests/online_client.h"

using namespace Velmark;

namespace {

struct WithPartners : testing::Test {
    // Stands before the references, which reach into the server it holds and are set in the order
    // of declaration.
    OnlineClient client;
    server::Player& player = client.server.PlayerOf("32");
    PartnerModel& model = *DataAccess::partnerModel;

    TestClient& OpenPage(const std::string& id) { return client.Open("PartnerUI").Wait(0.5).Tap("Partner" + id); }

    // Taps through a story until the named node shows, or to its end when no name is given. The
    // limit of 40 taps turns a story that never ends into a failed check instead of a hanging
    // test.
    void ReadOn(const std::string& until = "") {
        client.Wait(0.5);
        for (int taps = 0; taps < 40 && PlotView::Instance && (until.empty() || !client.Shows(until)); ++taps)
            client.Tap("MaskBtn").Wait(0.3);
    }
    void Knock(int eventId) {
        NTF_PARTNER_EVENT push;
        push.mutable_event()->set_event_id(eventId);
        client.Receive(push);
    }
};

TEST(PartnerModel, KeepsOneRecordForEachInTheOrderOfArrival) {
    TestClient client;
    PartnerModel& model = *DataAccess::partnerModel;
    NTF_PARTNER_INFO one;
    one.mutable_partner_info()->set_cid(1005);
    client.Receive(one);
    // With a single partner the way back leads round to the same one.
    EXPECT_EQ(model.GetNextPartnerId(1005, -1), 1005);

    NTF_ALL_PARTNER_INFO all;
    // 1003 comes twice and must be kept once, in its first place. The whole list also replaces the
    // earlier order, so 1005 goes to the end when it arrives again.
    for (const int id : {1003, 1001, 1003})
        all.add_partner_info()->set_cid(id);
    all.set_popularity(500);
    client.Receive(all).Receive(one);
    const auto held = model.FindPartner(1003);
    one.mutable_partner_info()->set_cid(1003);
    one.mutable_partner_info()->set_bondage(7);
    client.Receive(one);
    EXPECT_EQ(model.partnerIdList, (std::vector{1003, 1001, 1005}));
    // The record fetched before the update shows the new value, so updates are written into the
    // same object and forms may hold on to it.
    EXPECT_EQ(held->bondage(), 7);
    // 1005 is the last, so the next one is the first again.
    EXPECT_EQ(model.GetNextPartnerId(1005, 1), 1003);

    model.Clear();
    // None of the three can be below zero here, so a sum of 0 means that all were reset.
    EXPECT_EQ(model.popularity + model.leastGiftCount + std::ssize(model.partnerIdList), 0);
}

TEST(PartnerModel, AGiftCountsOnceThoughTheWholeCountComesBeforeTheReply) {
    TestClient client;
    PartnerModel& model = *DataAccess::partnerModel;
    client.Receive(NTF_ALL_PARTNER_INFO());
    model.CS_PARTNER_SEND_GIFT(1001, 811001, 3);
    NTF_POPULARITY_LEVEL_CHG count;
    count.set_today_send_gift_times(3);
    client.Receive(count).Receive(SC_PARTNER_SEND_GIFT());
    // Ten gifts a day less three. The count had already taken them off; if the reply did so again,
    // 4 would be left.
    EXPECT_EQ(model.leastGiftCount, 7);
}

TEST_F(WithPartners, ARefusedGiftLeavesTheBudget) {
    client.server.Refuse<CS_PARTNER_SEND_GIFT>(ErrorCode::EcPartnerAllSendGiftMax);
    OpenPage("1001").Tap("GiftBtn").Wait(0.5).Tap("SendBtn").Wait(1);
    EXPECT_EQ(model.leastGiftCount, 10);
    // The refusal held for one request, so this gift goes through and takes one from the ten.
    client.Tap("SendBtn").Wait(0.1);
    EXPECT_EQ(model.leastGiftCount, 9);
}

TEST_F(WithPartners, TheChosenGiftStaysWhenOthersComeAndADayBeginsAndNotAfterItWasGiven) {
    OpenPage("1005").Tap("GiftBtn").Wait(0.5);
    const std::string first = client.Text("ItemName");
    const std::string chosen = client.Tap("PartnerGiftItem1").Tap("Plus").Text("ItemName");
    // With two equal names the checks below would prove nothing, so the test stops here.
    ASSERT_NE(chosen, first);
    server::MeetPartner(player, 1008);
    // Two things redraw the list of gifts: a partner who is new, and the day that begins after
    // midnight.
    client.Wait(0.2).server.AdvanceTo(0, 1);
    client.Wait(0.2);
    // Name and number are joined into one text; the 2 comes from the single tap on Plus.
    EXPECT_EQ(client.Text("ItemName") + client.Text("NumText"), chosen + "2");
    EXPECT_EQ(client.Tap("SendBtn").Wait(0.5).Text("ItemName"), first);
}

TEST_F(WithPartners, AsksOnlyWhenGiftsWouldOverflow) {
    // Two taps on Plus make three gifts, and 520 + 3 * 40 = 640 goes beyond 600. A question comes
    // up and nothing is sent.
    OpenPage("1005").Tap("GiftBtn").Wait(0.5).Tap("Plus").Tap("Plus").Tap("SendBtn").Wait(1);
    EXPECT_FALSE(client.server.Take(CS_PARTNER_SEND_GIFT::descriptor()));
    client.Tap("CancelBtn").Tap("Minus").Tap("SendBtn").Wait(0.1);  // 520 and twice 40 are just 600
    EXPECT_EQ(client.Sent<CS_PARTNER_SEND_GIFT>().gift_num(), 2);
}

TEST_F(WithPartners, TheTenthLevelOfPopularityHasTwoDigitsAndRaisesThePower) {
    OpenPage("1001");
    // All bonds together start at 1280, so this leads to 2999, one short of the tenth level.
    server::AddBond(player, 1004, 2999 - 1280);
    client.Wait(2);
    EXPECT_FALSE(client.Shows("imgNum1"));
    const int before = server::PowerOf(player);
    server::AddBond(player, 1004, 1);
    client.Wait(0.2);
    EXPECT_TRUE(client.Shows("imgNum1"));
    // The client's own figure is compared with the power the server had before, so the new value
    // must have been sent over.
    EXPECT_GT(PlayerRoleInfo::PlayerPower, before);
}

TEST_F(WithPartners, ABondThatGrowsElsewhereLeavesTheScreenAlone) {
    OpenPage("1001").Open("MainUI");
    server::AddBond(player, 1001, 5);
    client.Wait(0.5);
    EXPECT_EQ(model.FindPartner(1001)->bondage(), 265);
    // Looks at the node's own switch. The page lies behind the main screen, so Shows would be
    // false in either case.
    EXPECT_EQ(eng::Node::FindAnywhere("imgAddBondage")->ActiveSelf(), false);
}

TEST_F(WithPartners, ChecksNamesBeforeItSendsThem) {
    OpenPage("1001").Tap("RecordBtn").Tap("btnNickName");
    // Seven Chinese characters are refused while six with two Latin letters pass, so letters of
    // the two kinds weigh differently.
    for (const auto& [name, isSent] : {std::pair{"", false},
                                       {"月亮不睡我不睡", false},
                                       {"一二三四五六七八", false},
                                       {"abcdefghijklmno", false},
                                       {"一二三四五六gh", true}}) {
        client.Type("nameInput", name).Tap("ConfirmBtn").Wait(1.1);
        // Take gives null when no such message was sent, which is how a name held back by the
        // client is told from one that went out.
        EXPECT_EQ(client.server.Take(CS_PARTNER_MODIFY_NAME::descriptor()) != nullptr, isSent) << name;
    }
    EXPECT_EQ(model.FindPartner(1001)->nick_name(), "一二三四五六gh");
}

TEST_F(WithPartners, ARefusedScanAndARefusedAnswerShowNoSuccess) {
    OpenPage("1001").Tap("InteractBtn").Tap("ChatBtn");
    // Reads up to the first choice and no further, since the scan starts from there.
    ReadOn("ChooseBtn1");
    client.server.Refuse<CS_PARTNER_CHAT_MIND_READ>(ErrorCode::EcParamError);
    client.Tap("ChooseBtn3").Tap("AnalyzeBtn").Wait(4);
    EXPECT_FALSE(client.Shows("Tip3"));
    // The button is back, so the player can try the scan again.
    EXPECT_TRUE(client.Shows("AnalyzeBtn"));

    client.server.Refuse<CS_PARTNER_CHAT_ANSWER>(ErrorCode::EcParamError);
    client.Tap("ScanPanel/BackBtn").Tap("ChooseBtn1");
    ReadOn();
    // The story goes on to its end after the refused answer, but no gain in bond may be shown.
    EXPECT_FALSE(client.Shows("txtAddBondage"));
}

TEST_F(WithPartners, ARefusedCommissionSendsThePlayerNowhere) {
    client.server.Refuse<CS_TAKE_PARTNER_COMMISSION>(ErrorCode::EcParamError);
    OpenPage("1002").Tap("InteractBtn").Tap("AuthorizeBtn");
    ReadOn();
    client.Tap("ConfirmBtn").Wait(0.2);
    EXPECT_EQ(client.Sent<CS_TAKE_PARTNER_COMMISSION>().cid(), 1002);
    EXPECT_FALSE(client.Shows("AutorizeGo"));
    // The page stays as it was before the request, with the commission still to be taken.
    EXPECT_TRUE(client.Shows("AuthorizeBtn"));
}

TEST_F(WithPartners, ADateMayBeNamedByItsSecondId) {
    // Gives the second date another id, by which the reply below names it.
    model.FindPartner(1001)->mutable_date_info(1)->set_versa_date_id(13);
    SC_PARTNER_DATE watched;
    watched.set_cid(1001);
    watched.set_date_id(13);
    watched.set_is_versa_date(1);
    watched.set_date_status(1);
    client.Receive(watched);
    model.CS_PARTNER_DATE_UNLOCK(1002, 21);
    client.Wait(0.1);
    EXPECT_EQ(client.Sent<CS_PARTNER_DATE_UNLOCK>().date_id(), 21);
    EXPECT_EQ(model.FindPartner(1001)->date_info(1).status(), 1);
    // The neighbour is still at 0, so the status went to the date with the second id and not to
    // another.
    EXPECT_EQ(model.FindPartner(1001)->date_info(2).status(), 0);
}

TEST_F(WithPartners, EachVisitGetsItsOwnAnswerAndAnUnknownOneNone) {
    client.Open("MainUI");
    // Announces the error that the unknown event 7 causes; the visit behind it must come all the
    // same.
    client.ExpectError("The event 7 brings no known kind of visit");
    for (const int event : {7, 101})
        Knock(event);
    client.Wait(0.5);
    // Arrives while the first visit is on the screen and has to wait for its turn.
    Knock(105);
    for (int taps = 0; taps < 40 && client.Shows("GiftGo"); ++taps)
        client.Tap("MaskBtn").Wait(0.3);
    const auto gift = client.Sent<CS_PARTNER_EVENT_HANDLE>();
    EXPECT_EQ(std::pair(gift.event_id(), gift.event_option()), std::pair(101, 1));
    ReadOn();
    client.Tap("cancelBtn").Wait(0.1);
    // Each call takes the next answer in order: first 101 with option 1, then 105 with option 0
    // for the refusal. Nothing is left after that, so event 7 was never answered.
    const auto challenge = client.Sent<CS_PARTNER_EVENT_HANDLE>();
    EXPECT_EQ(std::pair(challenge.event_id(), challenge.event_option()), std::pair(105, 0));
    EXPECT_FALSE(client.server.Take(CS_PARTNER_EVENT_HANDLE::descriptor()));
}

TEST_F(WithPartners, ANewLevelOfPopularityIsToldBehindThatOfTheBond) {
    OpenPage("1003");
    NTF_POPULARITY_LEVEL_CHG popularity;
    popularity.set_popularity_level(8);
    popularity.set_is_level_chg(1);
    NTF_BONDAGE_LEVEL_CHG bond;
    bond.set_cid(1003);
    bond.set_bondage_level(3);
    bond.set_is_level_chg(1);
    client.server.Push(popularity);
    // Sent second but shown first: the form for the popularity may open only when the one for the
    // bond is closed.
    client.server.Push(bond);
    client.Wait(0.5);
    EXPECT_FALSE(client.Shows("PropertiesGrowUI"));
    EXPECT_TRUE(client.Tap("PartnerCommisionCompletePop/PopFrame/CloseBtn").Shows("PropertiesGrowUI"));
}

TEST_F(WithPartners, TheMusicComesBackAfterAVisit) {
    client.Open("MainUI");
    Knock(101);
    ReadOn();
    // The last sound asked for is the music of the main screen, so nothing from the visit plays
    // on.
    EXPECT_EQ(eng::Sound::Posted().back(), "DAY_MUSIC");
}

TEST_F(WithPartners, AVisitWaitsForAStoryThatLoadsAndOutlivesOneThatBreaksIn) {
    constexpr int kStory = 811067;
    PartnerEvent challenge;
    challenge.set_event_id(105);
    client.Open("MainUI");
    PlotManager::Instance().PlayGuidePlot(kStory, {});
    // No time passes after the story is started, so the visit meets it while it is still loading
    // and is put aside.
    model.ShowVisit(challenge);
    EXPECT_EQ(model.CacheVisitEvent, 105);
    ReadOn();
    ASSERT_TRUE(client.Wait(1).Shows("ChallengeGo"));

    PlotManager::Instance().PlayGuidePlot(kStory, {});
    ReadOn();
    // The visit was open when the second story began, and its buttons are there again once that
    // has been read.
    EXPECT_TRUE(client.Shows("cancelBtn"));
}

TEST_F(WithPartners, TheEveningVisitComesOnceADay) {
    // The main screen would take a waiting visit and set the field to 0, so the test stays on this
    // page to read it.
    client.Open("PartnerUI").Wait(0.1);
    // 20 is too early. At 21 the visit comes, so 23 brings none on the same day. The clock runs
    // forwards, which puts 19 and 22 on the next day, when it may come again.
    for (const auto& [hour, expected] : {std::pair{20, 0}, {21, 104}, {23, 0}, {19, 0}, {22, 104}}) {
        client.server.AdvanceTo(hour);
        model.CS_GET_PARTNER_RELATIONSHIP();
        client.Wait(0.2);
        // Takes the event out as it reads it, so the next round starts from 0.
        EXPECT_EQ(std::exchange(model.CacheVisitEvent, 0), expected) << hour;
    }
}

TEST_F(WithPartners, NobodyAsksForAContestOnceAllStagesAreWon) {
    constexpr int kRival = 106, kLastStage = 10038;
    client.Open("PartnerUI").Wait(0.1);
    for (const auto& [stage, expected] : {std::pair{kLastStage - 1, kRival}, {kLastStage, 0}}) {
        // Sets the stage on the server, which decides about the visit. One stage before the last
        // the rival still comes; after the last he doesn't, although his visit is due in both
        // rounds.
        player.Get<NTF_MAIN_STAGE_LIST>().set_current_main_stage(stage);
        (*player.Get<server::PartnerEvents>().mutable_coming())[kRival] = client.server.now;
        model.CS_GET_PARTNER_RELATIONSHIP();
        client.Wait(0.2);
        EXPECT_EQ(std::exchange(model.CacheVisitEvent, 0), expected) << stage;
    }
}

TEST(PartnerChats, EachStopsAtTheScanner) {
    TestClient client;
    const ConfigService& tables = ConfigService::Instance();
    for (const auto& chat : tables.PartnerChatCfgList) {
        const auto* step = tables.PlotMain2CfgList.Find(
            [&](const auto& row) { return row.PlotId == chat.PlotId && row.StepID == chat.StepId; });
        // A step that is missing from the story table fails just like one that doesn't lead to the
        // scanner, and the id tells which chat it was.
        EXPECT_TRUE(step && step->Extend == "MindScaner") << chat.Id;
    }
}

}  // namespace
