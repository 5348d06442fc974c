/*
 * Feeds server messages, written as protobuf text, into a client without a server, and looks at
 * what the card model, the red dots and the forms make of them. The fixture supplies the client,
 * two usual cards and a bag with given contents. The tests send the replies themselves and so
 * decide their order, and some messages come before the data they refer to or name cards that the
 * tables do not know.
 */
#include "game/cards/roles_model.h"

#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/cards/role_base.h"
#include "game/cards/role_redtip_model.h"
#include "game/items/item_info_base.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/reddot/red_tip_manager.h"

namespace {

using namespace Velmark;

// The player has level 5. Card 2 needs 120, 230 and 360 experience for its next levels, and has 20 of them.
class CardsOffline : public testing::Test {
protected:
    // A text that does not fit the message type fails the test and is not delivered, but the
    // assertion leaves only this helper: the test body runs on.
    template <class Message>
    void Push(const std::string& text) {
        Message message;
        ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &message));
        client.Receive(message);
    }
    void PushCards() {
        Push<NTF_ROLE_LIST>(
            "role_list { uuid: 1 cid: 1002 is_player: 1 level: 5 skin: 2 }"
            "role_list { uuid: 2 cid: 4102 level: 2 exp: 20 }");
    }
    void Own(const std::vector<std::pair<int, int>>& items) {
        ItemPropManager::Instance().Release();
        // Angle brackets are protobuf's other way to enclose a message; braces would clash with
        // the placeholders of the format string.
        for (const auto& [cid, num] : items)
            Push<NTF_PROP_LIST>(eng::Format("items <base <type: 1 cid: {0} num: {1}>>", cid, num));
    }

    TestClient client;
    // Members are initialised in the order of their declaration, so this is bound after the client
    // has been built. Keep that order.
    RolesModel& model = *DataAccess::rolesModel;
};

TEST_F(CardsOffline, KeepsItsCardsWhateverTheOrderAndContentOfTheLists) {
    Push<NTF_ROLE_POS_LIST>("role_pos_list { pos: 2 role_uuid: 2 } role_pos_list { pos: 6 role_uuid: 4 }");
    PushCards();
    client.ExpectError("未找到卡牌配置数据:77");
    Push<NTF_ROLE_LIST>(
        "role_list { uuid: 2 cid: 4102 level: 3 } role_list { uuid: 3 cid: 77 }"
        "role_list { uuid: 4 cid: 6102 }");
    // Cards 1, 2 and 4 remain: the second list updates 2 and adds 4 without dropping 1, and 3 is
    // left out because 77 is unknown.
    ASSERT_EQ(model.AllRolesInfos().size(), 3u);
    EXPECT_EQ(model.GetRoleInfoByIndex(1)->Level(), 3);
    EXPECT_TRUE(model.GetRoleInfoByUid(2)->IsInFormation);
    EXPECT_FALSE(model.GetRoleInfoByUid(4)->IsInFormation);

    client.ExpectError("未找到卡牌配置数据:78");
    Push<NTF_ROLE_STATUS>("modify_roles { uuid: 1 cid: 78 is_player: 1 level: 5 exp: 9 }");
    EXPECT_EQ(model.Player()->CfgID, 1002);
    // The unknown 78 must not replace 1002, yet the experience in the same message still counts.
    EXPECT_EQ(PlayerRoleInfo::Exp, 9);

    Push<NTF_EMBATTLE>("embattle_info { front_1: 2 }");
    Push<NTF_EMBATTLE>("");
    EXPECT_EQ(model.FormationInfo->front_1(), 2);
}

TEST_F(CardsOffline, ShowsNoSuccessForARefusal) {
    PushCards();
    Push<SC_ROLE_BREAKTHROUGH>("result: 1 role_uuid: 2");
    Push<SC_ROLE_AWAKEN>("result: 1 role_uuid: 2");
    Push<SC_ROLE_REMODEL>("result: 1");
    Push<SC_ROLE_CHOOSE_SKILL>("result: 1");
    Push<SC_ROLE_QUALITY_PROPS>("result: 1");
    Push<SC_MODIFY_SKIN_ID>("result: 1");
    Push<SC_EQUIP_POS_DRESS>("role_pos: 9");
    client.Wait(0.3);
    for (const char* form : {"BreakthroughSuccessUI", "AwakenSuccessUI", "ToastTop"})
        EXPECT_FALSE(client.Shows(form)) << form;
    // Skin 2 comes from the pushed cards. The refusal names no skin, so taking it over would give
    // 0.
    EXPECT_EQ(model.Player()->SkinID(), 2);
    EXPECT_FALSE(model.IsPromotionStuffComp);
}

TEST_F(CardsOffline, TellsWhatARequestHasChangedWhicheverAnswerComesFirst) {
    const auto ask = [&] { model.SendRoleLevelupReq(2, {}); };
    const auto reply = [&] { Push<SC_ROLE_UP_LEVEL>("role_uuid: 2"); };
    // A level-up has two answers, the reply and the new attributes. The growth form needs both, in
    // whichever order they come.
    const auto tell = [&](int hp) {
        Push<SC_ROLE_ATTR>(eng::Format("role_uuid: 2 role_attr <hp: {0}>", hp));
        return client.Shows("PropertiesGrowUI");
    };
    PushCards();
    tell(100);
    ask();
    EXPECT_FALSE(tell(130));
    reply();
    EXPECT_TRUE(client.Shows("PropertiesGrowUI"));
    client.Wait(3);
    ask();
    reply();
    EXPECT_FALSE(client.Shows("PropertiesGrowUI"));
    EXPECT_TRUE(tell(160));
    client.Wait(3);
    ask();
    reply();
    // After six seconds the request no longer counts, so the rise from 160 to 190 is not put down
    // to it.
    client.Wait(6);
    EXPECT_FALSE(tell(190));  // of something else
}

TEST_F(CardsOffline, PlansTheExperienceItemsFromTheLargestOn) {
    using Counts = std::vector<std::pair<int, int>>;
    // Card 2 lacks 100 experience for level 3 and 120 + 230 + 360 - 20 = 690 for level 5, the
    // player's. The normal way plans for the first, the fast one for the second: seven of 160003,
    // or two after one 160002. If the bag falls short, all of it is planned.
    const struct {
        bool isFast;
        Counts owned, planned;
    } cases[] = {
        {false, {{160003, 9}}, {{160003, 1}}},
        {true, {{160003, 9}}, {{160003, 7}}},
        {true, {{160002, 1}, {160003, 9}}, {{160002, 1}, {160003, 2}}},
        {true, {{160001, 3}, {160002, 1}}, {{160001, 1}}},
        {true, {{160003, 2}}, {{160003, 2}}},
        {true, {}, {}},
    };
    PushCards();
    // Shared by the cases, so the function has to replace the old content.
    std::vector<ItemBaseInfo> plan;
    for (const auto& each : cases) {
        Own(each.owned);
        EXPECT_EQ(RoleRedtipModel::TryUpgradeRole(each.isFast, *model.GetRoleInfoByUid(2), plan),
                  each.owned.empty() ? RoleRedtipModel::kNoExpItems : RoleRedtipModel::kCanUpgrade);
        Counts planned;
        for (const ItemBaseInfo& item : plan)
            planned.emplace_back(item.cid(), item.num());
        EXPECT_EQ(planned, each.planned);
    }
    // The bag is empty at this point, so the answer also shows that the level is checked before
    // the items.
    EXPECT_EQ(RoleRedtipModel::TryUpgradeRole(true, *model.Player(), plan), RoleRedtipModel::kAtPlayerLevel);
}

TEST_F(CardsOffline, LightsWhatCanGrowOrBeFilled) {
    const auto lit = [](TipType type) {
        std::string keys;
        for (int key = 0; key < 60; ++key)
            keys += RedTipManager::Instance().IsActiveTip(type, key) ? std::to_string(key) + " " : "";
        return keys;
    };
    PushCards();
    Own({{160003, 1}});
    Push<NTF_EQUIP_LIST>("equip_list { base { type: 2 uuid: 7 cid: 200101 num: 1 } }");
    Push<NTF_ROLE_POS_LIST>(
        "role_pos_list { pos: 1 role_uuid: 1 equip_list { equip_pos: 1 } }"
        "role_pos_list { pos: 2 equip_list { equip_pos: 1 } }");
    RoleRedtipModel::Refresh();
    // Key 11 is position 1 with its slot 1. Position 2 has a free slot too, but no card.
    EXPECT_EQ(lit(TipType::EquipDressSlot), "11 ");
    EXPECT_EQ(lit(TipType::RoleSelectSlot), "0 1 ");  // the others are locked
    EXPECT_EQ(lit(TipType::RoleUpgradeTab), "");

    // No refresh is called this time: the message itself has to update the dots.
    Push<NTF_ROLE_POS_STATUS>("modify_role_pos { pos: 2 role_uuid: 2 equip_list { equip_pos: 1 } }");
    EXPECT_EQ(lit(TipType::EquipTab), "0 ");  // card 2 is too low for the hat
    EXPECT_EQ(lit(TipType::RoleUpgradeTab), "1 ");
    EXPECT_EQ(lit(TipType::RoleBreakthTab), "");
}

TEST_F(CardsOffline, CountsSuitsAndKnowsWhenOneHasGrown) {
    Push<NTF_EQUIP_LIST>(
        "equip_list { base { type: 2 uuid: 7 cid: 200101 num: 1 } }"
        "equip_list { base { type: 2 uuid: 8 cid: 200202 num: 1 } }"
        "equip_list { base { type: 2 uuid: 9 cid: 200103 num: 1 } }");
    Push<NTF_ROLE_POS_STATUS>(
        "modify_role_pos { pos: 3 equip_list { equip_uuid: 7 } equip_list { equip_uuid: 8 }"
        "equip_list { equip_uuid: 9 } equip_list {} }");
    // Index 2 is position 3. An entry holds suit, grade and number of pieces; the empty slot adds
    // nothing.
    const RolesModel::Suits suits = model.SuitsArr[2];
    EXPECT_EQ(suits, (RolesModel::Suits{{1, 1, 2}, {2, 2, 1}}));
    EXPECT_TRUE(RolesModel::IsSuitChange({{1, 1, 1}}, suits));
    // A single new piece of suit 2 is no growth, and neither is the fall from 3 to 2 below.
    EXPECT_FALSE(RolesModel::IsSuitChange({{1, 1, 2}}, suits));
    EXPECT_FALSE(RolesModel::IsSuitChange({{1, 1, 3}}, suits));

    // No suit of the tables has two grades, so one piece is made the finer grade of the other's.
    auto& finer = const_cast<Core::Model::EquipsCfg&>(*ConfigService::Instance().EquipsCfgList.GetOne(200202));
    // The table is shared, so the old suit is put back right after the message. The suits are
    // worked out while that is handled, hence the checks can follow later.
    const int ownSuit = std::exchange(finer.SuitID, 1);
    Push<NTF_ROLE_POS_STATUS>(
        "modify_role_pos { pos: 1 equip_list { equip_uuid: 7 } equip_list { equip_uuid: 8 } }"
        "modify_role_pos { pos: 2 equip_list { equip_uuid: 8 } equip_list { equip_uuid: 9 } }");
    finer.SuitID = ownSuit;
    // A finer piece also counts for a coarser entry already there: 7 opens {1, 1, 1}, then 8
    // raises it to 2 and opens {1, 2, 1}. In position 2 the finer piece comes first and is not
    // added to the later entry.
    EXPECT_EQ(model.SuitsArr[0], (RolesModel::Suits{{1, 1, 2}, {1, 2, 1}}));
    EXPECT_EQ(model.SuitsArr[1], (RolesModel::Suits{{1, 2, 1}, {1, 1, 1}}));
}

TEST_F(CardsOffline, RefundsExperienceInWholeItems) {
    Push<NTF_ROLE_LIST>("role_list { uuid: 2 cid: 4102 level: 5 exp: 20 }");
    ItemInfoList items;
    RolesModel::TryGetAllRemodelStuffs(*model.GetRoleInfoByUid(2), items);
    ASSERT_EQ(items.size(), 2u);
    // Paid back from the larger item down, in whole items.
    EXPECT_EQ(std::pair(items[0]->ID, items[0]->Count()), std::pair(160002, 1));
    EXPECT_EQ(std::pair(items[1]->ID, items[1]->Count()), std::pair(160003, 2));
}

TEST_F(CardsOffline, SpendsItemsOnlyOnTheCardThatIsShown) {
    PushCards();
    Own({{160003, 9}});
    Push<NTF_ROLE_LIST>(
        "role_list { uuid: 3 cid: 6102 level: 4 } role_list { uuid: 1 cid: 1002 is_player: 1 level: 5 }");
    Push<NTF_ROLE_POS_LIST>("role_pos_list { pos: 1 role_uuid: 1 } role_pos_list { pos: 2 role_uuid: 3 }");
    client.Open("RolesUI").Tap("RoleSelectItem1").Wait(0.5).Tap("UpgradeTab").Wait(0.5);
    // News about card 2 while card 3 is shown: the form must neither display its level nor send
    // the upgrade for it.
    EventManager::Send(RolesModel::Event_OnNormalRoleExpUpdate, uint64_t{2}, 0);
    client.Wait(1.5).Tap("NormalUpgradeBtn");
    EXPECT_EQ(client.Text("LvBf"), "4");
    EXPECT_EQ(client.Sent<CS_ROLE_UP_LEVEL>().role_uuid(), 3u);
}

TEST_F(CardsOffline, SelectsAPositionThatIsFilledBehindEmptyOnes) {
    // Positions 2 and 3 stay empty. The player has level 30 here, as at level 5 only the first two
    // positions are unlocked.
    Push<NTF_ROLE_LIST>(
        "role_list { uuid: 1 cid: 1002 is_player: 1 level: 30 } role_list { uuid: 2 cid: 6102 level: 2 }");
    Push<NTF_ROLE_POS_LIST>("role_pos_list { pos: 1 role_uuid: 1 }");
    client.Open("RolesUI");
    Push<NTF_ROLE_POS_STATUS>("modify_role_pos { pos: 4 role_uuid: 2 }");
    Push<SC_ROLE_POS_SELECT>("pos: 4 role_uuid: 2");
    client.Wait(0.5);
    EXPECT_EQ(client.Text("RoleName"), "温晴");
    EXPECT_TRUE(client.Shows("SwitchBtn"));
}

}  // namespace
