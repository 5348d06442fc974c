// Star videos against the server. Account 32's works have the uuid 8100 + their row.
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/items/item_prop_manager.h"
#include "game/star_video/star_video_begin_creat_ui.h"
#include "game/star_video/star_video_certificate_pop.h"
#include "game/star_video/star_video_chapter_pops.h"
#include "game/star_video/star_video_get_blank_pop.h"
#include "game/star_video/star_video_main_ui.h"
#include "game/star_video/star_video_upgrade_ui.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "tests/server/wire_client.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

constexpr int kTram = 3, kHarbour = 4, kLotus = 5, kMilkTea = 6;

StarVideoModel& Videos() {
    return *DataAccess::starVideoModel;
}

// Gives the client's own object, not the server's. Setting a field on it changes what the model
// calculates with, while the server keeps its values until a request changes them.
AVWorkPtr OwnWork(int cid) {
    return Videos().GetWorkByUUID(8100 + cid);
}

// Me() is the player's record on the server, and View() opens the page of one work and waits until
// it can be tapped. Both rest on account 32 being the one that plays.
struct CinemaClient : OnlineClient {
    server::Player& Me() { return server.PlayerOf("32"); }

    TestClient& View(int cid) {
        StarVideoBeginCreatUI::OpenUI(OwnWork(cid));
        return Wait(0.5);
    }
};

}  // namespace

TEST(StarVideoModel, SumsUpWhatAWorkAdds) {
    CinemaClient client;
    // The tram has 60 of its own. Its stars add 24, 32 … and each fifth of the way to them 4, 6 …
    const struct {
        int star, degree, extraId, hp;
    } cases[] = {{0, 39, 0, 60},  {0, 40, 0, 64},   {0, 200, 0, 80}, {0, 0, 11, 67}, {1, 79, 0, 104},
                 {1, 80, 0, 110}, {1, 239, 0, 116}, {1, 480, 0, 84}, {5, 0, 0, 460}};
    for (const auto& each : cases) {
        AVWorkInfo work;
        work.set_cid(kTram);
        work.set_star_level(each.star);
        work.set_discuss_degree(each.degree);
        work.mutable_attr_info()->set_attr_type(1);
        work.mutable_attr_info()->set_attr_value(7);
        *work.mutable_temp_attr() = work.attr_info();
        // This second attribute has an id in every case, yet no expected sum contains its 7. The
        // first one counts when its id is set: 60 + 7 = 67 with id 11, and 60 with id 0.
        work.mutable_temp_attr()->set_attr_id(12);
        work.mutable_attr_info()->set_attr_id(each.extraId);
        EXPECT_EQ(StarVideoModel::GetWholeWorkAttrList(work).GetVal(0), each.hp) << each.star << " " << each.degree;
    }
    // No work has this uuid, and the sum must then be 0 instead of a failure.
    EXPECT_EQ(Videos().GetWholeWorkAttrList(77).GetVal(0), 0);
}

TEST(StarVideoModel, CountsOnlyDebrisOfFullWorks) {
    CinemaClient client;
    const auto& row = *StarVideoRules::BaseRowOf(kTram);
    EXPECT_TRUE(Videos().IsReadyForNextStar(*OwnWork(kTram)));
    // The debris of work 8 counted while that work was full. With its stars lowered, its debris is
    // needed for itself and drops out of the sum for others.
    OwnWork(8)->set_star_level(2);  // leaves 4 of the 6 that it needs
    EXPECT_FALSE(Videos().IsUpgradeItemEnough(*OwnWork(kTram), row));
    EXPECT_FALSE(Videos().IsReadyForNextStar(*OwnWork(kMilkTea)));  // none of its own
    EXPECT_FALSE(Videos().IsReadyForNextStar(*OwnWork(1)));         // full

    // 60 + 740 reaches 800 exactly and is enough, while 59 + 740 = 799 is one short.
    for (const auto& [degree, isPossible] : {std::pair(60, true), {59, false}}) {  // the bag is worth 740 of 800
        OwnWork(kTram)->set_discuss_degree(degree);
        EXPECT_EQ(Videos().IsMaxDiscussionLevelPossible(*OwnWork(kTram), row), isPossible);
    }
}

TEST(StarVideoModel, KeepsOnlyTheLatestNoticeAndForgetsItWithThePlayer) {
    CinemaClient client;
    server::Give(client.Me(), {server::Thing(ThingType::Avworks, 7, 1), server::Thing(ThingType::Avworks, 10, 2)});
    client.Settle();
    // Seven works were there and two kinds came in, which makes nine. The second copy of work 10
    // is no new entry but turns into 10 pieces of its debris.
    EXPECT_EQ(Videos().GetAVList().size(), 9u);
    EXPECT_EQ(ItemPropManager::Instance().GetItemCount(813010), 10);
    Videos().StatusChgStoreInfo();
    EXPECT_EQ(client.Wait(1.5).Text("titleText"), "初雪圆舞曲");
    // Both windows have a button of this name, so each is closed through its own form.
    for (const char* pop : {"StarVideoGetBlankDebrisPop", "StarVideoGetBlankPop"})
        client.Form<BasePop>(pop)->FindComponent<CustomButton>("CloseBtn")->Press();

    server::Give(client.Me(), {server::Thing(ThingType::Avworks, 9, 2)});
    client.Settle();
    // The notice for work 9 is waiting at this point. Clearing the model must drop it together
    // with the list, or the next player would be shown it.
    Videos().Clear();
    Videos().StatusChgStoreInfo();
    EXPECT_FALSE(client.Shows("StarVideoGetBlankPop") || client.Shows("StarVideoGetBlankDebrisPop"));
    EXPECT_TRUE(Videos().GetAVList().empty());
}

TEST(StarVideoModel, HasWhatTheServerHasAfterRefusedAndAcceptedRequests) {
    CinemaClient client;
    // Sends each kind of change once and settles at the end, so the replies arrive with all
    // requests already under way. It runs twice: first with the activation refused, when nothing
    // may change, and then with it accepted.
    const auto askForAll = [&] {
        const uint64_t uuid = OwnWork(kLotus)->uuid();
        Videos().CsAvworksActivate(uuid);
        Videos().CsAvworksModifyName(uuid, "残荷");
        Videos().CsAvworksModifyBrief(uuid, "");
        Videos().CsAvworksModifyChapInfo(uuid, {});
        Videos().CsAvworksAdvertisingScour(uuid);
        Videos().CsAvworksAdvertisingKeep(uuid, 1);
        Videos().CsAvworksInviteDiscuss(uuid, 3, 1);
        Videos().CsAvworksUpgradeStar(uuid, {});  // too early
        client.Settle();
    };
    const std::string before = OwnWork(kLotus)->DebugString();
    const int power = PlayerRoleInfo::PlayerPower;
    client.server.Refuse<CS_AVWORKS_ACTIVATE>(ErrorCode::EcFeeNotenough);  // and with it all others
    askForAll();
    EXPECT_EQ(OwnWork(kLotus)->DebugString(), before);
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(TipType::StarVideoBeginCreatUI_Activated, kLotus));

    askForAll();
    EXPECT_EQ(OwnWork(kLotus)->star_level(), 1);
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(TipType::StarVideoBeginCreatUI_Activated, kLotus));
    EXPECT_GT(PlayerRoleInfo::PlayerPower, power);
    EXPECT_EQ(PlayerRoleInfo::PlayerPower, server::PowerOf(client.Me()));
    const std::string after = OwnWork(kLotus)->DebugString();
    // Spoils the client's copy on purpose. The text can match again only if the reply to the info
    // request really replaced the work with what the server holds.
    OwnWork(kLotus)->clear_av_name();
    Videos().CsAvworksInfo(OwnWork(kLotus)->uuid());
    client.Settle();
    EXPECT_EQ(OwnWork(kLotus)->DebugString(), after);
}

TEST(StarVideoModel, LightsTheDotAgainWhenTheFirstRollIsDropped) {
    CinemaClient client;
    const auto isLit = [&] {
        client.Settle();
        return RedTipManager::Instance().IsActiveTip(TipType::StarVideoBeginCreatUI_Advertising, kHarbour);
    };
    Videos().CsAvworksAdvertisingScour(OwnWork(kHarbour)->uuid());
    EXPECT_FALSE(isLit());
    // Choice 0 drops the roll. As it was the first one, the work is again without any advertising,
    // and the dot has to return.
    Videos().CsAvworksAdvertisingKeep(OwnWork(kHarbour)->uuid(), 0);
    EXPECT_TRUE(isLit());
}

TEST(StarVideoModel, FindsItsWorksAgainAfterARestart) {
    // Provides the client's side for the model, while the two wire clients below talk to the
    // server.
    TestClient tables;
    const auto folder = std::filesystem::temp_directory_path() / ("works_test_" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    {
        // The block ends this client before the next one opens the same database file, so the
        // second can know the new name and the added work from the file alone.
        WireClient before({.file = folder / "server.sqlite"});
        before.PlayAs32();
        before.Command("addwork 9");
        CS_AVWORKS_MODIFY_NAME rename;
        rename.set_works_uuid(8100 + kTram);
        rename.set_name("早班电车");
        before.Ask(rename);
    }
    WireClient after({.file = folder / "server.sqlite"});
    after.PlayAs32();
    tables.Receive(after.Last<NTF_AVWORKS_WORKS_LIST>());
    EXPECT_EQ(OwnWork(kTram)->av_name(), "早班电车");
    EXPECT_EQ(Videos().GetAVList().back()->cid(), 9);
    std::filesystem::remove_all(folder);
}

TEST(StarVideoMainUI, PutsWorksWithSomethingToDoFirst) {
    CinemaClient client;
    const auto order = [] {
        // Sorts a copy, so the model keeps its own order. The expected lists name each position,
        // which works because the comparison leaves no ties that std::ranges::sort could settle
        // either way.
        auto works = Videos().GetAVList();
        std::ranges::sort(works, &StarVideoMainUI::InfoComparison);
        std::vector<int> cids;
        for (const AVWorkPtr& work : works)
            cids.push_back(work->cid());
        return cids;
    };
    EXPECT_EQ(order(), (std::vector{kLotus, kHarbour, kTram, kMilkTea, 2, 1, 8}));
    OwnWork(kMilkTea)->set_star_level(0);  // ready
    OwnWork(kHarbour)->set_star_level(2);  // no longer, but never advertised
    // With status 1 the work moves from the last place to the second, directly behind the lotus.
    OwnWork(8)->set_status(1);
    EXPECT_EQ(order(), (std::vector{kLotus, 8, kTram, kMilkTea, kHarbour, 2, 1}));
}

TEST(StarVideoMainUI, ListsTheWorksAlthoughItWasCoveredAtOnce) {
    CinemaClient client;
    UIManager::Instance().OpenUI("StarVideoMainUI");
    // No wait comes between opening the list and covering it, so its entries have to appear after
    // the way back.
    client.View(kTram).Tap("BackBtn").Wait(0.5);
    EXPECT_EQ(client.Text("titleText"), "青荷记");
}

TEST(StarVideoBeginCreatUI, LeavesItsWorkAloneWhenRepliesNameAnother) {
    CinemaClient client;
    client.View(kHarbour);
    const std::string before = OwnWork(kHarbour)->DebugString();
    Videos().CsAvworksModifyName(OwnWork(kTram)->uuid(), "早班电车");
    Videos().CsAvworksAdvertisingKeep(OwnWork(kMilkTea)->uuid(), 0);
    Videos().CsAvworksActivate(OwnWork(kLotus)->uuid());
    EXPECT_EQ(client.Wait(3).Text("titleText"), "雾港来信");
    EXPECT_EQ(OwnWork(kHarbour)->DebugString(), before);
    EXPECT_EQ(OwnWork(kTram)->av_name(), "早班电车");
    // The page must still work for the harbour after replies for three other works, and the uuid
    // in the request shows which one it holds.
    client.Tap("advertisingButton").Tap("DoBtn");
    EXPECT_EQ(client.Sent<CS_AVWORKS_ADVERTISING_SCOUR>().works_uuid(), OwnWork(kHarbour)->uuid());
}

TEST(StarVideoTextPops, StayOpenForTextsThatDoNotFit) {
    CinemaClient client;
    client.View(kMilkTea).Tap("editTitleButton");
    // The second name has eight characters, one more than the longest that is accepted below. The
    // third would fit by its length and is turned down all the same.
    for (const char* name : {"", "奶茶三四五六七a", "楼下咖啡店"})
        EXPECT_TRUE(client.Type("nameInput", name).Tap("ConfirmBtn").Wait(1.1).Shows("nameInput")) << name;
    EXPECT_EQ(client.Type("nameInput", "奶茶三四五六七").Tap("ConfirmBtn").Wait(1).Text("titleText"), "奶茶三四五六七");

    client.Tap("editBriefButton").Type("briefInput", std::string(161, 'i')).Tap("ConfirmBtn").Wait(1.1);
    // Typing again works only if the window stayed open after 161 characters. At 160 the text is
    // taken, and as the letters are ASCII, size() counts characters here.
    client.Type("briefInput", std::string(160, 'i')).Tap("ConfirmBtn").Wait(1);
    EXPECT_EQ(OwnWork(kMilkTea)->av_brief().size(), 160u);
}

TEST(StarVideoPlotChangeChaptersPop, SendsChaptersWhoseEntriesAreNotMadeYet) {
    CinemaClient client;
    StarVideoPlotChangeChaptersPop::OpenUI(OwnWork(kTram));
    // Pressed without a wait after opening, before the entries exist. The four chapters in the
    // request must therefore come from the work itself.
    client.Form<BasePop>("StarVideoPlotChangeChaptersPop")->FindComponent<CustomButton>("CustomBtn")->Press();
    client.Settle();
    EXPECT_EQ(client.Sent<CS_AVWORKS_MODIFY_CHAP_INFO>().chap_list_size(), 4);
}

TEST(StarVideoCertificatePop, LeavesOutWhatALinkGetsWrong) {
    CinemaClient client;
    auto* pop = client.Open("StarVideoCertificatePop").Form<StarVideoCertificatePop>("StarVideoCertificatePop");
    // One time is no number, one is negative and one is far too large. The title is shown
    // regardless, and joining the other three texts checks at once that each is empty.
    for (const char* time : {"soon", "-5", "99999999999999"}) {
        pop->SetData("x", time, "无题");
        EXPECT_EQ(client.Text("TextName"), "无题");
        EXPECT_EQ(client.Text("TextYear") + client.Text("TextTime") + client.Text("TextType"), "") << time;
    }
}

TEST(StarVideoGetBlankPop, ShowsNoOtherCoverForAWorkThatTheTablesDontKnow) {
    CinemaClient client;
    client.ExpectError("AVWorksBaseCfg has no row 99");
    auto* pop = client.Open("StarVideoGetBlankPop").Form<StarVideoGetBlankPop>("StarVideoGetBlankPop");
    // A known work goes first, so that a cover is there which the unknown one could wrongly leave
    // standing.
    pop->SetCfgID(kTram);
    EXPECT_TRUE(client.Shows("coverImg"));
    pop->SetCfgID(99);
    EXPECT_FALSE(client.Shows("coverImg"));
}

TEST(StarVideoGetBlankPop, CanBeClosedAfterASecondWithoutItsEffect) {
    CinemaClient client;
    auto* pop = client.Open("StarVideoGetBlankPop").Form<StarVideoGetBlankPop>("StarVideoGetBlankPop");
    pop->node->Find("EffectNode")->SetActive(false);  // nothing is placed below it then
    pop->SetCfgID(kTram);
    client.Wait(0.5);
    // At half a second the press must be ignored. The next one comes at 1.1 seconds and closes the
    // window, although the effect is switched off and cannot give the signal.
    pop->FindComponent<CustomButton>("CloseBtn")->Press();
    ASSERT_TRUE(client.Shows("StarVideoGetBlankPop"));
    EXPECT_FALSE(client.Wait(0.6).Tap("CloseBtn").Shows("StarVideoGetBlankPop"));
}

TEST(StarVideoUpgradeUI, FillsWithoutPassingTheNeed) {
    // Each pair is a number in the bag and its worth. The largest worth goes first: one of 10
    // leaves 15, three of 5 leave 0, and none of worth 1 is needed.
    EXPECT_EQ(StarVideoUpgradeUI::AutofillCounts({{10, 1}, {10, 5}, {1, 10}}, 25), (std::vector{0, 3, 1}));
    // One of 5 fits into 7 and a second would pass it, so 2 stay open because nothing of worth 1
    // is there. The entry of worth 0 gets 0 and must not be divided by.
    EXPECT_EQ(StarVideoUpgradeUI::AutofillCounts({{0, 1}, {4, 5}, {3, 0}}, 7), (std::vector{0, 1, 0}));
}

TEST(StarVideoUpgradeUI, MovesTheBarAlthoughTheLastInvitationIsRefused) {
    CinemaClient client;
    client.View(kTram)
        .Tap("upgradeButton")
        .Wait(0.5)
        .Tap("invitationItems1/addButton")
        .Tap("invitationItems3/addButton");
    for (int i = 0; i < 3; ++i)
        client.Tap("invitationItems2/addButton");
    Videos().CsAvworksInviteDiscuss(OwnWork(kTram)->uuid(), 1, 10);  // from elsewhere, so that the third is too many
    client.Form<BaseForms>("StarVideoUpgradeUI")->FindComponent<CustomButton>("useButton")->Press();
    client.Form<BaseForms>("ConfirmTop")->FindComponent<CustomButton>("ConfirmBtn")->Press();
    // The accepted invitations have to show on the bar even though the last reply was a refusal.
    // The one item left in the bag belongs to the refused request.
    EXPECT_EQ(client.Wait(1).Text("curDiscussionLevelText"), "800");
    EXPECT_EQ(ItemPropManager::Instance().GetItemCount(160028), 1);
}

TEST(StarVideoUpgradeUI, KeepsWhatIsChosenWhenThingsComeIn) {
    CinemaClient client;
    client.View(kTram).Tap("upgradeButton").Wait(0.5).Tap("invitationItems1/addButton");
    // New things make the screen refresh its items. The panel below the first item shows that the
    // choice made before survived this.
    server::Give(client.Me(), {server::Thing(ThingType::Item, 160028, 1)});
    client.Settle();
    EXPECT_TRUE(client.Shows("invitationItems1/bottomPanel"));
}

TEST(StarVideoUpgradeUI, KeepsTheDegreeOfAReplyThatComesWhileTheBarRunsToAStar) {
    CinemaClient client;
    client.View(kHarbour).Tap("upgradeButton").Wait(0.5);
    Videos().CsAvworksInviteDiscuss(OwnWork(kHarbour)->uuid(), 3, 1);
    client.Settle();
    // The first invitation completed the star, which sets the degree back to 0. The bar is still
    // running when the second reply brings 120.
    EXPECT_EQ(OwnWork(kHarbour)->discuss_degree(), 0);
    Videos().CsAvworksInviteDiscuss(OwnWork(kHarbour)->uuid(), 2, 2);
    client.Settle();
    EXPECT_TRUE(client.Wait(0.7).Shows("PropertiesGrowUI"));
    EXPECT_TRUE(client.Shows("starLevelStars1"));
    // If the bar ended with the value it started out for, it would show 0 and hide the later
    // reply.
    EXPECT_EQ(client.Text("curDiscussionLevelText") + client.Text("maxDiscussionLevelText"), "120/400");
    EXPECT_EQ(OwnWork(kHarbour)->discuss_degree(), 120);
}
