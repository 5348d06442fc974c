// What things are, what the player owns of them, and what drops give.
#include <gtest/gtest.h>

#include "core/data_access.h"
#include "core/event_manager.h"
#include "game/account/player_role_info.h"
#include "game/items/backpack_model.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"
#include "tests/test_client.h"
#include "ui/reddot/red_tip_manager.h"

namespace {

constexpr int kSilver = 3, kSongbook = 160001, kGiftBox = 160022, kDebris = 303001;
constexpr int kOldShirt = 200102, kStageShirt = 200202, kStageHat = 200201;

struct Items : testing::Test {
    TestClient client;
    ItemPropManager& props = ItemPropManager::Instance();
    ItemEquipManager& equips = ItemEquipManager::Instance();

    // Things are type 1 by default, while the tests pass 6 for silver. The overload for equipment
    // writes type 2 and a count of 1.
    static void Set(Velmark::PropInfo* prop, int cid, int num, int type = 1) {
        prop->mutable_base()->set_cid(cid);
        prop->mutable_base()->set_num(num);
        prop->mutable_base()->set_type(type);
    }
    // Position 0 means that no card wears the piece.
    static void Set(Velmark::EquipInfo* equip, uint64_t uuid, int cid, int pos = 0) {
        equip->mutable_base()->set_uuid(uuid);
        equip->mutable_base()->set_cid(cid);
        equip->mutable_base()->set_type(2);
        equip->mutable_base()->set_num(1);
        equip->set_role_pos(pos);
    }
    template <class T>
    static std::vector<int> Ids(const T& items) {
        std::vector<int> ids;
        for (const auto& item : items)
            ids.push_back(item->ID);
        return ids;
    }
};

}  // namespace

TEST_F(Items, AreLookedUpByTheirKind) {
    // Silver is asked for as a plain item but ends up as currency: the kind follows from what the
    // id is, not just from the argument.
    const ItemInfoBase silver(kSilver, 0, ThingType::Item);
    EXPECT_EQ(silver.Type, ThingType::Currency);
    EXPECT_EQ(silver.QualityName(), "<color=#b49bde>银币</color>");

    const ItemInfoBase card(3001, 1, ThingType::Rolecard);
    EXPECT_TRUE(card.IsInitSuccess);
    EXPECT_FALSE(card.ShowCount());

    client.ExpectError("物品配置初始化失败:5-----Gen");
    ItemInfoBase changed(kSongbook, 1, ThingType::Item);
    // The failed lookup must also wipe the songbook's name, or the object would pass for the
    // earlier thing.
    changed.Reset(5, 1, ThingType::Gen);
    EXPECT_FALSE(changed.IsInitSuccess);
    EXPECT_EQ(changed.Name, "");
}

TEST_F(Items, FollowTheServer) {
    Velmark::NTF_PROP_LIST list;
    Set(list.add_items(), kSongbook, 2);
    Set(list.add_items(), kSilver, 99, 6);
    Set(list.add_items(), kGiftBox, 1);
    // Receiving the full list twice must not double it, as a list replaces what was held. Gift box
    // and silver change places, since the order goes by quality and not by arrival.
    client.Receive(list).Receive(list);
    EXPECT_EQ(Ids(props.GetItems()), (std::vector{kSongbook, kGiftBox, kSilver}));  // by quality
    EXPECT_EQ(props.GetItem(0), nullptr);

    std::string heard;
    EventManager::AddListener(BackpackModel::Event_PropUpdate, [&](const GEvent&) { heard += "items "; });
    EventManager::AddListener(ItemPropManager::Event_OnUpdateCurrency, [&](const GEvent& event) {
        if (event.GetData<CurrencyID>(0) == CurrencyID::CySilver) heard += "silver ";
    });
    Velmark::NTF_PROP_STATUS status;
    // Even an empty status raises the item event, which gives the first "items" in the text heard.
    // The fuller status below adds "silver" and then "items", so the currency event comes before
    // the general one.
    client.Receive(status);
    EXPECT_TRUE(RedTipManager::Instance().IsActiveTip(TipType::PropItem, kGiftBox));

    // Held across the update to show that the same object is changed in place: its count becomes
    // 7, and 0 once the data is cleared.
    const auto songbook = props.GetItem(kSongbook);
    // A count of 0 removes the gift box from the list, but the currency stays listed with 0.
    // Debris not owned before is reported as an error and not added, because it comes as a
    // modification.
    Set(status.add_modify_props(), kSilver, 0, 6);
    Set(status.add_modify_props(), kGiftBox, 0);
    Set(status.add_modify_props(), kSongbook, 7);
    Set(status.add_modify_props(), kDebris, 1);
    client.ExpectError("未找到指定物品:303001");
    client.Receive(status);
    EXPECT_EQ(heard, "items silver items ");
    EXPECT_EQ(songbook->Count(), 7);
    EXPECT_EQ(Ids(props.GetItems()), (std::vector{kSongbook, kSilver}));
    EXPECT_FALSE(RedTipManager::Instance().IsActiveTip(TipType::PropItem, kGiftBox));

    EXPECT_FALSE(props.IsMoneyEnough(kSilver, 1, true));
    EXPECT_EQ(client.Text("ToastTop"), "当前银币不足");
    DataAccess::Clear();
    EXPECT_TRUE(props.GetItems().empty());
    EXPECT_EQ(songbook->Count(), 0);
}

TEST_F(Items, TheBestPieceForASlotIsFreeAndStronger) {
    Velmark::NTF_EQUIP_LIST list;
    Set(list.add_equip_list(), 1, kOldShirt);
    // Id 5 has no equipment entry, so this piece is reported and left out of the list.
    Set(list.add_equip_list(), 2, 5);
    Set(list.add_equip_list(), 3, kStageShirt, 1);
    Set(list.add_equip_list(), 4, kStageHat);
    client.ExpectError("物品配置初始化失败:5-----Equip");
    client.Receive(list);
    EXPECT_EQ(Ids(equips.GetItems()), (std::vector{kStageShirt, kStageHat, kOldShirt}));
    EXPECT_EQ(equips.GetItem(1)->Pow, 120 + 10 * 3);
    // The arguments are the slot, the uuid of the piece to beat (0 for none) and the level limit.
    // The stronger stage shirt is worn, so the free old one is found; it does not beat piece 3,
    // and slot 3 has no piece at all.
    EXPECT_EQ(equips.GetBestEquip(2, 0, 99)->ID, kOldShirt);
    EXPECT_EQ(equips.GetBestEquip(2, 3, 99), nullptr);
    EXPECT_EQ(equips.GetBestEquip(3, 0, 99), nullptr);

    Velmark::NTF_EQUIP_STATUS status;
    Set(status.add_modify_equips(), 3, kStageShirt);
    Set(status.add_modify_equips(), 1, kOldShirt, 1);
    Set(status.add_del_equips(), 4, kStageHat);
    client.Receive(status);
    // Piece 3 is free again and beats the old shirt, but it needs level 20, so a limit of 19 finds
    // nothing.
    EXPECT_EQ(equips.GetBestEquip(2, 1, 20)->ID, kStageShirt);
    EXPECT_EQ(equips.GetBestEquip(2, 1, 19), nullptr);
    // Piece 4 was deleted by the status above, so comparing with it logs an error and yields
    // nothing.
    client.ExpectError("装备不存在:4");
    EXPECT_EQ(equips.GetBestEquip(2, 4, 99), nullptr);
}

TEST_F(Items, DropsAreListedForTheLevelOfThePlayer) {
    ItemInfoList items;
    // At level 100 drop 4001 gives nothing, at 99 it gives four things. The later fill replaces
    // the five entries listed before, hence 4 and not 9.
    PlayerRoleInfo::Level = 100;
    ItemsTool::FillDropItems(4001, items);
    EXPECT_TRUE(items.empty());
    ItemsTool::FillDropItemsByList(std::vector{4001, 4101}, items);
    EXPECT_EQ(Ids(items), (std::vector{kSilver, 160002, 160004, 10, 6001}));
    PlayerRoleInfo::Level = 99;
    ItemsTool::FillDropItems(4001, items);
    EXPECT_EQ(items.size(), 4u);

    // A listed id adds to its entry, while the new 160005 is appended as the fifth.
    ItemsTool::MergeItems(160004, 5, 1, items);
    ItemsTool::MergeItems(160004, 5, 0, items);
    ItemsTool::MergeItems(160005, 5, 1, items);
    EXPECT_EQ(items[2]->Count(), 25);
    EXPECT_EQ(items.size(), 5u);
    // The sum would pass the range of the count, so it stays at the largest value instead of
    // wrapping to a negative one.
    ItemsTool::MergeItems(160004, INT32_MAX, 1, items);
    EXPECT_EQ(items[2]->Count(), INT32_MAX);
    PlayerRoleInfo::Clear();
}

TEST_F(Items, DebrisNeedEnoughPieces) {
    EXPECT_TRUE(ItemsTool::IsCanCompose(kDebris, 20));
    // Twenty pieces are exactly enough, one fewer is not.
    EXPECT_FALSE(ItemsTool::IsCanCompose(kDebris, 19));
    EXPECT_EQ(ItemsTool::GetComposeCard(kDebris), 3001);
    EXPECT_STREQ(ItemsTool::GetColorByQuality("a=1|quality=4|quality=5"), "#f2ac5f");
    // A quality that is no number falls back to a colour instead of failing.
    EXPECT_STREQ(ItemsTool::GetColorByQuality("quality=x"), "#939da8");
}
