// The forms around the cards screen, against the server.
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/cards/other_formation_ui.h"
#include "game/cards/role_base.h"
#include "game/cards/role_display_pop.h"
#include "game/cards/roles_model.h"
#include "game/items/item_info_base.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "tests/online_client.h"

using namespace Velmark;

// The numbers compared are those in the request that goes out: back places 1 to 3, then front 1
// and 2. Dropping a card on an occupied place swaps the two.
TEST(ChangeFormationUI, SendsEachMoveAndForgetsARefusedOne) {
    OnlineClient client;
    const auto move = [&](const char* card, const char* place) {
        client.Drag(card, place);
        const RoleEmbattleInfo sent = client.Wait(0.2).Sent<CS_EMBATTLE>().embattle_info();
        return std::vector{sent.back_1(), sent.back_2(), sent.back_3(), sent.front_1(), sent.front_2()};
    };
    client.Open("ChangeFormationUI");
    EXPECT_EQ(move("ChangeFormationItem0", "Place1"), (std::vector{1, 4, 5, 3, 2}));
    client.server.Refuse<CS_EMBATTLE>(ErrorCode::EcParamError);
    // The form builds on the accepted {1, 4, 5, 3, 2}: cards 3 and 5 change places. The server
    // turns this move down.
    EXPECT_EQ(move("ChangeFormationItem2", "Place3"), (std::vector{1, 4, 3, 5, 2}));
    client.Open("VelmarkersUI").Open("ChangeFormationUI");
    // Starts from {1, 4, 5, 3, 2} again, so only 2 and 4 change places. Had the refused swap
    // survived, 3 and 5 would be exchanged here as well.
    EXPECT_EQ(move("ChangeFormationItem1", "Place2"), (std::vector{1, 2, 5, 3, 4}));

    NTF_EMBATTLE withFreePlaces;
    withFreePlaces.mutable_embattle_info()->set_back_1(1);
    withFreePlaces.mutable_embattle_info()->set_front_1(2);
    // Places left out of the message are 0, which gives {1, 0, 0, 2, 0}. Moving card 1 to a free
    // place must leave 0 behind.
    client.Receive(withFreePlaces).Open("VelmarkersUI").Open("ChangeFormationUI");
    EXPECT_EQ(move("ChangeFormationItem0", "Place2"), (std::vector{0, 1, 0, 2, 0}));
}

TEST(BreakthroughPage, ForecastsAndReportsWhatComesWithTheCardsStars) {
    OnlineClient client;
    server::Give(client.server.PlayerOf("32"), {server::Thing(ThingType::Item, 160006, 50)});
    client.Wait(0.1);
    const int before = DataAccess::rolesModel->Player()->GetAttrVal(RoleAttrType::Hp);
    client.Open("RolesUI").Tap("BreakthroughTab").Wait(0.5);
    const std::string forecast = client.Text("GrowAttrList/AttrPreGrowItem0/NextVal");
    client.Tap("BreakthBtn").Tap("ConfirmBtn").Wait(0.5);
    const int after = DataAccess::rolesModel->Player()->GetAttrVal(RoleAttrType::Hp);
    // With 100 before and 130 after, the forecast has to read 130(+30) and the later report +30.
    EXPECT_EQ(forecast, eng::Format("{0}(+{1})", after, after - before));
    EXPECT_EQ(client.Text("AttrList/AttrGrowItem0/AttrValue"), eng::Format("+{0}", after - before));
}

TEST(RoleRemodelUI, GivesExactlyWhatItShowed) {
    OnlineClient client;
    client.Open("RoleRemodelUI").Tap("ChooseBtn1").Tap("RoleChooseItem0/ChooseBtn");
    ItemInfoList refund;
    RolesModel::TryGetAllRemodelStuffs(*DataAccess::rolesModel->GetRoleInfoByUid(106), refund);
    const ItemPropManager& bag = ItemPropManager::Instance();
    // Item 2 pays for the remodelling. The loop assigns instead of adding, so it relies on the
    // refund naming an item once and not naming item 2.
    std::map<int, int> expected{{2, bag.GetItemCount(2) - 20}};
    for (const ItemInfoPtr& item : refund)
        expected[item->ID] = bag.GetItemCount(item->ID) + item->Count();
    ASSERT_GT(expected.size(), 6u);

    // The first attempt is refused and must leave the form as it was. The expected counts were
    // taken before it, so the last loop would also notice a price paid for it.
    client.server.Refuse<CS_ROLE_REMODEL>(ErrorCode::EcParamError);
    client.Tap("RemodelBtn").Tap("ConfirmBtn");
    EXPECT_TRUE(client.Shows("InfoPanel"));
    client.Tap("RemodelBtn").Tap("ConfirmBtn");
    EXPECT_TRUE(client.Shows("InitPanel"));
    EXPECT_EQ(DataAccess::rolesModel->GetRoleInfoByUid(106)->Level(), 1);
    for (const auto& [item, count] : expected)
        EXPECT_EQ(bag.GetItemCount(item), count) << item;
}

TEST(PlayerPromotionUI, ShowsTheTasksThatTheServerRemembers) {
    OnlineClient client;
    server::Give(client.server.PlayerOf("32"), {server::Thing(ThingType::Item, 160006, 12)});
    client.Wait(0.1);
    client.Open("PlayerPromotionUI").Tap("StuffCompBtn").Tap("ConfirmBtn");
    // Clears what the client remembers by itself, so that only the server's list can bring the
    // finished task back.
    DataAccess::rolesModel->IsPromotionStuffComp = false;
    client.Receive(client.server.FindPlayer(32)->Get<NTF_ROLE_LIST>());  // as at the next login
    client.Open("VelmarkersUI").Open("PlayerPromotionUI");
    EXPECT_FALSE(client.Shows("StuffCompBtn"));
    EXPECT_FALSE(client.Shows("Item2"));
    EXPECT_TRUE(client.Shows("BattleCompBtn"));

    // Changes the list that the server keeps for this player, then delivers it again. Card 1004
    // has no further promotion, so a closing text replaces the info panel.
    client.server.FindPlayer(32)->Get<NTF_ROLE_LIST>().mutable_role_list(0)->set_cid(1004);
    client.Receive(client.server.FindPlayer(32)->Get<NTF_ROLE_LIST>());
    client.Open("VelmarkersUI").Open("PlayerPromotionUI");
    EXPECT_FALSE(client.Shows("InfoPanel"));
    EXPECT_TRUE(client.Text("MaxLabel").starts_with("努力发展其它方向"));
}

TEST(RoleDisplayPop, ShowsACardForEachTapAndPassesOverUnknownOnes) {
    TestClient client;
    int ends = 0;
    EventManager::AddListener(EventConstants::RecruitShowCardsEnd, [&](const GEvent&) { ++ends; });
    RoleDisplayPop::OpenUI(77);
    // An unknown card shows nothing but still announces the end. The exchange also sets the
    // counter back to 0.
    EXPECT_EQ(std::exchange(ends, 0), 1);
    for (const int card : {6102, 77, 3001})
        RoleDisplayPop::OpenUI(card);
    client.Tap("CloseBtn");  // too early
    // The early tap was ignored: a second later 6102 is still there. The next tap leads straight
    // to 3001, so the unknown 77 between them costs no tap.
    EXPECT_EQ(client.Wait(1).Text("DescName"), "温晴");
    EXPECT_EQ(client.Tap("CloseBtn").Wait(1).Text("DescName"), "何多多");

    RoleDisplayPop::OpenUI(6001);  // while that one waits for its tap
    const auto* pop = client.Form<RoleDisplayPop>("RoleDisplayPop");
    // 6001 takes over without waiting for a tap, and the left node is far out again. That is why a
    // single tap closes the form below.
    EXPECT_LT(pop->node->Find("Node/NodeL")->AnchoredPosition().x, -1000);
    EXPECT_EQ(ends, 0);
    client.Wait(1.2).Tap("CloseBtn");
    EXPECT_FALSE(client.Shows("RoleDisplayPop"));
    EXPECT_EQ(ends, 1);

    RoleDisplayPop::OpenUI(6001);
    UIManager::Instance().ReleaseAllExcept();  // back to the begin screen, while the card comes in
    client.Wait(2);
}

TEST(RoleDisplayPop, AsksForATapAsSoonAsItCounts) {
    TestClient client;
    for (const int card : {6102, 3001})
        RoleDisplayPop::OpenUI(card);
    for (const char* name : {"温晴", "何多多"}) {
        EXPECT_FALSE(client.Shows("TapHint")) << name;
        // Looks every 0.02 seconds, for about 2 seconds at most, so that the tap follows the hint
        // closely. If it came too early, the next round would still find the first name.
        for (int frames = 0; frames < 100 && !client.Shows("TapHint"); ++frames)
            client.Wait(0.02);
        EXPECT_EQ(client.Text("DescName"), name);
        client.Tap("CloseBtn");
    }
    EXPECT_FALSE(client.Shows("RoleDisplayPop"));
}

TEST(OtherFormationUI, PairsCardsWithPlacesAndTakesOnlyTheViewedPlayers) {
    TestClient client;
    PlayerCache profile;
    profile.mutable_open_info()->set_name("一二三四五六");
    UIManager::Instance().OpenUI<OtherFormationUI>()->SetData(8, profile);
    EXPECT_EQ(client.Wait(0.5).Sent<CS_QUERY_PLAYER>().query_type(), 2);
    EXPECT_FALSE(client.Receive(SC_QUERY_PLAYER()).Wait(0.5).Shows("LoadingTips"));

    SC_QUERY_PLAYER reply;
    PlayerRoleCache& cards = *reply.mutable_role_cache();
    for (const int uuid : {1, 0, 3, 4, 5})
        cards.add_role_pos()->set_role_uuid(uuid);
    // The second position is empty and has no entry here, so 6102 belongs to position 3 and 77 to
    // position 4. Pairing by plain index would put 6102 into the empty position.
    for (const int cid : {1001, 6102, 77})  // and none for the last position
        cards.add_roles()->set_cid(cid);
    *cards.mutable_embattle() = server::FirstFormation().embattle_info();
    cards.set_role_count(10);
    cards.set_player_id(7);
    EXPECT_FALSE(client.Receive(reply).Shows("contentPanel"));
    cards.set_player_id(8);
    client.Receive(reply).Wait(0.1);
    EXPECT_EQ(client.Text("item4"), "一二三四五...");
    EXPECT_EQ(client.Text("item1"), "温晴");
    // In this order: the empty position 2, the unknown card 77 and position 5, for which no card
    // came.
    for (const char* empty : {"slot5", "slot2", "slot3"})
        EXPECT_TRUE(client.Shows(empty)) << empty;
    EXPECT_EQ(client.Text("collectionAmountText"), "34%");

    SC_QUERY_PLAYER videos;
    for (int index = 0; index < 13; ++index) {
        AVWorkInfo& work = *videos.mutable_avworks_cache()->add_works();
        // Work 12 has the highest star level but another status, so it must not appear. Of the
        // other twelve, eight are shown, beginning with star level 11.
        work.set_status(index < 12 ? 2 : 1);
        work.set_star_level(index);
    }
    client.Tap("VideosTab").Receive(videos).Tap("CardsTab").Tap("item1");  // without equipment slots
    EXPECT_EQ(client.Sent<CS_QUERY_PLAYER>().query_type(), 3);
    EXPECT_TRUE(client.Shows("OtherCardsDetailPop"));
    const auto& works = client.Form<OtherFormationUI>("OtherFormationUI")
                            ->FindComponent<OtherVideosPanel>("otherVideosPanel")
                            ->ShownWorks();
    ASSERT_EQ(works.size(), 8u);
    EXPECT_EQ(works.front()->star_level(), 11);
}
