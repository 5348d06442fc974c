/*
 * Checks the shop's goods, refresh times and links, and the drawing of cards with its free draws,
 * results and repeated taps. Two helpers build the messages that put a shop or a card pool into a
 * known state. The tests hand these to the client, tap or follow links, and then look at the
 * windows or take the client's requests from the test server. Taking a request removes it from the
 * server's queue, so a later null means that nothing more was sent.
 */
#include <gtest/gtest.h>

#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/event_manager.h"
#include "game/shop/goods/shop_detail_page.h"
#include "game/shop/recruit_cards_model.h"
#include "game/shop/shop_model.h"
#include "proto/game_message.pb.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/framework/link_navigation.h"
#include "ui/reddot/red_tip_manager.h"

using namespace Velmark;

namespace {

// Pairs hold the product id and the diff id. Each item gets a limit of 1, while the times bought
// and any refresh time stay unset, which later tests rely on.
SC_SHOP_ITEM_LIST ListOfGoods(int type, std::initializer_list<std::pair<int, int>> productsAndDiffIds) {
    SC_SHOP_ITEM_LIST list;
    list.set_shop_type(type);
    for (const auto& [product, diffId] : productsAndDiffIds) {
        ShopItemInfo& goods = *list.add_items();
        goods.set_product_id(product);
        goods.set_diff_id(diffId);
        goods.set_item_buyed_limit(1);
    }
    return list;
}

// Fills only the special pool. Whether its next draw is free follows from the first two arguments,
// and the third can stop drawing altogether.
NTF_ROLE_RECRUIT_INFO SpecialPool(uint64_t freeAfter, int freeUsed, int drawnToday) {
    NTF_ROLE_RECRUIT_INFO pools;
    RecruitInfo& pool = *pools.add_recruits();
    pool.set_type(RecruitCardsModel::kSpecial);
    pool.set_free_after_ts(freeAfter);
    pool.set_used_free_times(freeUsed);
    pool.set_today_drew_times(drawnToday);
    return pools;
}

}  // namespace

TEST(ShopModel, KeepsOffersApartAndOtherShopsAsTheyAre) {
    TestClient client;
    // The list for shop 100 arrives second and must not displace the goods of shop 2.
    client.Receive(ListOfGoods(2, {{4003, 1}, {4003, 2}})).Receive(ListOfGoods(100, {{100001, 0}}));
    SC_SHOP_BUY_ITEM bought;
    bought.set_product_id(4003);
    // Both offers have product id 4003, so only the diff id tells which one was bought. Matching
    // by product alone would count the first.
    bought.set_diff_id(2);
    bought.set_item_buyed_times(1);
    client.Receive(bought);
    const ShopModel::Goods& goods = DataAccess::shopModel->ShopItemInfoDic[ShopModel::kDebrisShop];
    ASSERT_EQ(goods.size(), 2u);
    EXPECT_EQ(goods[0]->item_buyed_times(), 0);
    EXPECT_EQ(goods[1]->item_buyed_times(), 1);

    // A new list replaces the shop's goods rather than adding to them: 1 remains, not 3. The
    // reference taken above reads the model's own entry, so it sees the change.
    client.Receive(ListOfGoods(2, {{4004, 3}}));
    EXPECT_EQ(goods.size(), 1u);
}

TEST(ShopUI, WritesTheTimesOfRestocking) {
    // Only a zero is padded: {5, 0} gives "5:00", but {12, 5} gives "12:5". A single number gets
    // no colon and an empty list gives an empty text.
    const std::pair<Core::Model::IntList, const char*> cases[] = {
        {{}, ""}, {{5}, "5"}, {{5, 0}, "5:00"}, {{0, 30}, "00:30"}, {{12, 5}, "12:5"}};
    for (const auto& [time, text] : cases)
        EXPECT_EQ(ShopDetailPage::GetFreshTime(time), text);
}

TEST(ShopUI, FollowsLinksAlsoWhileItIsOpen) {
    OnlineClient client;
    const std::pair<Link, const char*> cases[] = {{Link::DebrisShop, "DebrisShopDetailPage"},
                                                  {Link::GuildShop, "Associate"},
                                                  {Link::Shop, "BasicShopDetailPage"}};
    // Nothing closes the shop between the links, so the second and third must switch a window that
    // is already open.
    for (const auto& [link, shown] : cases) {
        LinkNavigation::UILink(link);
        client.Wait(0.5);
        EXPECT_TRUE(client.Shows(shown)) << shown;
    }
    EXPECT_FALSE(client.Shows("Associate"));
}

TEST(ShopUI, ShowsTheGoodsOfALaterList) {
    OnlineClient client;
    // The list comes after the window has opened with the server's own goods. With a limit of 1
    // and nothing bought, the item reads "1/1".
    client.Open("ShopUI").Wait(0.5).Receive(ListOfGoods(1, {{1002, 0}})).Wait(0.5);
    EXPECT_EQ(client.Text("LimitValueText"), "1/1");
}

TEST(ShopUI, AsksOnlyOnceAfterRefreshTimesThatAreOver) {
    OnlineClient client;
    client.Open("ShopUI").Wait(0.5);
    // Drops the requests made on opening, so that the ones taken below can only stem from the
    // lists received next.
    while (client.server.Take(CS_SHOP_ITEM_LIST::descriptor())) {
    }
    client.Receive(ListOfGoods(2, {{4003, 1}})).Wait(0.5);
    EXPECT_EQ(client.Sent<CS_SHOP_ITEM_LIST>().shop_type(), 2);
    // The same list without a refresh time comes again, as an answer to the request would. Asking
    // a second time would start an endless exchange.
    client.Receive(ListOfGoods(2, {{4003, 1}})).Wait(0.5);
    EXPECT_EQ(client.server.Take(CS_SHOP_ITEM_LIST::descriptor()), nullptr);
}

TEST(RecruitCardsUI, AsksForWhatItsButtonShows) {
    OnlineClient client;
    client.Open("RecruitCardsUI");
    struct Case {
        uint64_t freeAfter;
        int freeUsed;
        bool isFree;
    };
    // A draw is free once its time has passed and no free one was used, as in {1, 0}. {1, 1} has
    // used it, a time of 0 means there is none, and 3725 seconds ahead is still to come.
    for (const Case& each : {Case{1, 0, true}, {1, 1, false}, {0, 0, false}, {client.server.now + 3725, 0, false}}) {
        client.Receive(SpecialPool(each.freeAfter, each.freeUsed, 0));
        EXPECT_EQ(RedTipManager::Instance().IsActiveTip(TipType::RecruitCardSpecial), each.isFree);
        // A refusal brings no cards, so the pools stay in front and the next case can tap the same
        // button.
        client.server.Refuse<CS_ROLE_RECRUIT>(ErrorCode::EcTimesLimit);
        client.Tap("SpecialOneBtn").Wait(1.1);
        EXPECT_EQ(client.Sent<CS_ROLE_RECRUIT>().is_fee(), each.isFree ? 0 : 1);
    }
    // The free draw is available as in the first case, yet 200 draws today keep the tap from
    // sending anything.
    client.Receive(SpecialPool(1, 0, 200)).Tap("SpecialOneBtn");
    EXPECT_EQ(client.server.Take(CS_ROLE_RECRUIT::descriptor()), nullptr);
}

TEST(RecruitCardsUI, ShowsADrawThatComesAfterThePlayerHasLeft) {
    OnlineClient client;
    // Asked through the model without the window, so the cards have to appear as plain rewards and
    // not in a video.
    DataAccess::recruitCardsModel->CS_ROLE_RECRUIT(RecruitCardsModel::kSimple, 0, 0);
    client.Wait(1);
    EXPECT_TRUE(client.Shows("RewardsUI"));
    EXPECT_FALSE(client.Shows("PlotVideo"));
}

TEST(RecruitCardsUI, ComesBackWhenARepeatedDrawIsLostWithTheConnection) {
    OnlineClient client;
    client.Open("RecruitCardsUI");
    // Announces the end of the video with an empty result, which leads to the result window
    // without a draw on the server.
    EventManager::Send(EventConstants::RecruitVideoEnd, std::make_shared<SC_ROLE_RECRUIT>());
    client.Tap("EffectOpenBtn").Wait(2);
    client.Form<BaseForms>("RecruitResultUI")->Show(false);  // as its button does before it asks
    EXPECT_FALSE(client.Shows("BackBtn"));

    SC_LOGIN again;
    again.set_is_reconnect(true);
    client.Receive(again).Wait(0.5);
    EXPECT_TRUE(client.Shows("SpecialPool"));
    EXPECT_TRUE(client.Shows("BackBtn"));
}

TEST(RecruitResultUI, TapsThatHurryThePrintsPayForNothing) {
    constexpr double kHangsStill = 0.6;
    OnlineClient client;
    server::Give(client.server.PlayerOf("32"), {server::Thing(ThingType::Currency, 11, 10)});
    client.Open("RecruitCardsUI");
    const auto result = std::make_shared<SC_ROLE_RECRUIT>();
    result->set_type(RecruitCardsModel::kSpecial);
    for (int i = 0; i < 10; ++i)
        *result->add_items() = server::Thing(ThingType::Item, 160001, 1);
    EventManager::Send(EventConstants::RecruitVideoEnd, result);
    client.Tap("EffectOpenBtn").Wait(2);
    const eng::Node* lastPrint = eng::Node::FindAnywhere("RecruitItem9")->Find("Print");
    // Looks every tenth of a second, for six seconds at most, until the last card's print has
    // become active.
    for (int tenths = 0; tenths < 60 && !lastPrint->ActiveSelf(); ++tenths)
        client.Wait(0.1);
    const eng::Vec2 button{750, 72};  // its place in pixels
    // The ten-draw button must still be hidden half a second after the second tap. Both taps hit
    // the place where it will appear and may only hurry the prints.
    EXPECT_FALSE(client.Wait(kHangsStill).Tap(button).Wait(0.4).Tap(button).Wait(0.5).Shows("RecruitTenBtn"));
    client.Wait(0.2);
    EventManager::Send(EventConstants::RecruitBackUI);  // as after new cards: the pools are behind it again
    // The next request stays unanswered, so the three taps that follow happen during a pending
    // draw and must not send another.
    client.server.silent = true;
    client.Tap(button).Wait(0.1);
    EXPECT_EQ(client.Sent<CS_ROLE_RECRUIT>().is_multi(), 1);
    client.Tap("SpecialTenBtn").Tap("LastBtn").Tap("SimpleTenBtn").Wait(0.1);
    EXPECT_EQ(client.server.Take(CS_ROLE_RECRUIT::descriptor()), nullptr);
}
