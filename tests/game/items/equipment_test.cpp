/*
 * Checks how equipment is strengthened, worn and displayed. The preview calculation is tested
 * alone on made-up slots, then against what the simulated server really does. Further tests move
 * pieces between cards and reuse one widget with different data, where nothing of the earlier data
 * may remain. Throughout, a slot's level is separate from the piece in it, and uuid 0 marks an
 * empty slot.
 */
#include <gtest/gtest.h>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/items/equip_slot_ui_of_other.h"
#include "game/items/equips_page.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "server/cards/cards.h"
#include "server/items/items.h"
#include "tests/online_client.h"
#include "ui/framework/ui_nodes_manager.h"
#include "ui/framework/ui_tool.h"

namespace {

// Negative, because 0 is a possible level of a filled slot.
constexpr int kEmptySlot = -1;
constexpr int kSilverId = 3;

// The size is read after Add(), so positions and uuids count from 1. In {3, 3, 5, kEmptySlot, 4}
// the fourth slot gets position 4, uuid 0 and level 0.
RolesModel::EquipSlots SlotsAt(const std::array<int, 5>& levels) {
    RolesModel::EquipSlots slots;
    for (const int level : levels) {
        Velmark::EquipPosInfo& slot = *slots.Add();
        slot.set_equip_pos(slots.size());
        slot.set_equip_uuid(level == kEmptySlot ? 0 : slots.size());
        slot.set_equip_level(std::max(level, 0));
    }
    return slots;
}

// Positions count from 1, the model's index from 0. The result refers to the live model, so
// whoever needs the state before a change must copy it.
const RolesModel::EquipSlots& WornAt(int position) {
    return DataAccess::rolesModel->GetPosInfoByIndex(position - 1)->equip_list();
}

int SilverOwned() {
    return ItemPropManager::Instance().GetItemCount(kSilverId);
}

}  // namespace

TEST(EquipsPage, PreviewsStrengtheningFromTheLowestSlot) {
    TestClient client;
    // The row of a level holds the price of reaching it: going from 3 to 4 costs cost(4).
    const auto cost = [](int level) {
        return ConfigService::Instance().EquipIntensifyConsumeCfgList.GetOne(level)->ConsumeCoin;
    };
    constexpr int x = kEmptySlot;
    struct Case {
        std::array<int, 5> levels;
        int playerLevel, coin;
        EquipsPage::StrenLimit limit;
        EquipsPage::Gains gains;
        int left;
    };
    // Taken by value, since the calculation deducts from coin. The lowest slot rises first, the
    // leftmost on a tie: from {4, 3, 3, x, 4} with cost(4) just the second slot gains. Slots stop
    // at the player's level, so 3 gains 2 at level 5 while 9 stays. At level 60 even 1 << 30
    // silver is reported as short, and nothing is spent.
    for (Case each : {Case{{3, 3, 5, x, 4}, 5, 2 * cost(4) + 50, EquipsPage::kCanStrengthen, {1, 1, 0, 0, 0}, 50},
                      Case{{4, 3, 3, x, 4}, 5, cost(4), EquipsPage::kCanStrengthen, {0, 1, 0, 0, 0}, 0},
                      Case{{3, x, 9, x, x}, 5, cost(4) + cost(5) + 9999, EquipsPage::kCanStrengthen, {2}, 9999},
                      Case{{x, x, x, x, x}, 5, 9999, EquipsPage::kNothingWorn, {}, 9999},
                      Case{{5, 6, x, x, x}, 5, 9999, EquipsPage::kAtPlayerLevel, {}, 9999},
                      Case{{3, x, x, x, x}, 5, cost(4) - 1, EquipsPage::kSilverShort, {}, cost(4) - 1},
                      Case{{60, x, x, x, x}, 99, 1 << 30, EquipsPage::kSilverShort, {}, 1 << 30}}) {
        // The 9 must be overwritten even when nothing can rise, so stale gains cannot pass for a
        // result.
        EquipsPage::Gains gains{9};
        EXPECT_EQ(EquipsPage::TryGetStrenGrow(gains, each.coin, each.playerLevel, SlotsAt(each.levels)), each.limit);
        EXPECT_EQ(gains, each.gains);
        EXPECT_EQ(each.coin, each.left);
    }
}

TEST(EquipsPage, DressesTheBestAndStrengthensAllAsPreviewed) {
    OnlineClient client;
    for (const int piece : {200302, 200303, 200304, 200305})
        server::Give(client.server.PlayerOf("32"), {server::Thing(ThingType::Equip, piece, 1)});
    client.Wait(0.1);
    DataAccess::rolesModel->RefreshSuitsState();  // as the main screen does
    client.Open("RolesUI").Wait(1).Tap("EquipTab").Tap("StrenAllBtn").Wait(1);
    ASSERT_TRUE(client.Shows("EquipsSuitsUI"));
    client.Form<BasePop>("EquipsSuitsUI")->ReleaseSelf();
    // Piece 201 was worn by the first card; HostPos 0 means that nobody wears it after the best
    // pieces were put on.
    EXPECT_EQ(ItemEquipManager::Instance().GetItem(201)->HostPos, 0);
    client.Wait(5);

    // Leaves exactly 90,000 silver, so that the expected price is 90,000 less what the preview
    // leaves over.
    server::Take(client.server.PlayerOf("32"), kSilverId, SilverOwned() - 90000);
    client.Wait(0.1);
    // A copy, because the model changes once the slots are strengthened.
    const RolesModel::EquipSlots before = WornAt(1);
    EquipsPage::Gains gains;
    int left = SilverOwned();
    ASSERT_EQ(EquipsPage::TryGetStrenGrow(gains, left, 32, before), EquipsPage::kCanStrengthen);

    client.Tap("StrenAllBtn").Wait(0.5);
    EXPECT_EQ(client.Text("ConsumeNum"), std::to_string(90000 - left));
    // The first tap merely showed the preview. Switch turns that step off, so the next tap
    // strengthens at once, with the same silver left as calculated.
    client.Tap("Switch").Tap("CloseBtn").Wait(0.5).Tap("StrenAllBtn").Wait(0.5);
    EXPECT_FALSE(client.Shows("EquipsUpgradePreviewUI"));
    EXPECT_EQ(SilverOwned(), left);
    for (int slot = 0; slot < 5; ++slot)
        EXPECT_EQ(WornAt(1)[slot].equip_level(), before[slot].equip_level() + gains[static_cast<size_t>(slot)]);
}

TEST(Equipment, LeavesItsWearerOrIsRefused) {
    OnlineClient client;
    // Keeps the card's level too low for kTooGood.
    server::CardOf(client.server.PlayerOf("32"), 105).set_level(20);
    const auto dress = [&](uint64_t hat) {
        DataAccess::rolesModel->SendEquipSelectReq(5, false, {hat});
        client.Wait(0.1);
        return WornAt(5)[0].equip_uuid();
    };
    constexpr uint64_t kUnknown = 999, kShoe = 219, kTooGood = 218, kOfTheFirst = 201;
    const uint64_t worn = WornAt(5)[0].equip_uuid();
    // An unknown uuid, a piece for another slot and one above the card's level must each leave the
    // old hat in place.
    for (const uint64_t refused : {kUnknown, kShoe, kTooGood})
        EXPECT_EQ(dress(refused), worn) << refused;

    EXPECT_EQ(dress(kOfTheFirst), kOfTheFirst);
    EXPECT_EQ(WornAt(1)[0].equip_uuid(), 0u);
    // The level belongs to the slot: it stays 12 though the piece has moved to position 5.
    EXPECT_EQ(WornAt(1)[0].equip_level(), 12);
    EXPECT_EQ(ItemEquipManager::Instance().GetItem(kOfTheFirst)->HostPos, 5);
}

TEST(EquipAttrs, MarksTheBonusesThatAreReached) {
    TestClient client;
    eng::Node* block = UiTool::InstantiateObject("EquipAttrInfo");
    UiTool::SetParent(UINodesManager::NormalUIRoot(), block, true);
    // With three pieces worn, the count shown stops at the number needed: 2/2 for a reached bonus,
    // 3/5 in the dimmer colour for one not reached.
    block->Get<EquipAttrs>()->SetSuitAttrs(EquipAttrs::SuitRows(2), 3);
    EXPECT_EQ(client.Text("Suit1"), "<color=#f2ac5f>体能</color>");
    const auto valueOf = [](const char* row) {
        // Searched below its row, because the rows share the name attrValue.
        return eng::Node::FindAnywhere(row)->Find("attrValue")->Get<eng::Text>();
    };
    EXPECT_EQ(valueOf("Suit1")->GetText(), "<color=#f2ac5f>660 (2/2)</color>");
    EXPECT_EQ(valueOf("Suit3")->GetText(), "<color=#8C6E8C>66 (3/5)</color>");

    EquipAttrs::Bonuses shorter = EquipAttrs::SuitRows(1);
    shorter.pop_back();
    // Fewer rows than before on the same widget, so the surplus row has to be hidden.
    block->Get<EquipAttrs>()->SetSuitAttrs(shorter, 3);
    EXPECT_TRUE(client.Shows("Suit2"));
    EXPECT_FALSE(client.Shows("Suit3"));

    block->Get<EquipAttrs>()->SetSuitAttrs(EquipAttrs::SuitRows(0), 1);
    EXPECT_EQ(client.Text("SuitNone"), "该装备无套装属性");
    EXPECT_FALSE(client.Shows("SuitAttrList"));
}

TEST(EquipSlotUIOfOther, ForgetsThePieceOfTheCardBefore) {
    TestClient client;
    eng::Node* made = UiTool::InstantiateObject("EquipSlotUIOfOther");
    UiTool::SetParent(UINodesManager::NormalUIRoot(), made, true);
    auto* slot = made->Get<EquipSlotUIOfOther>();
    Velmark::RolePosInfo position;
    *position.mutable_equip_list() = SlotsAt({7, 1, 1, kEmptySlot, kEmptySlot});
    EquipSlotUIOfOther::Pieces pieces;
    for (const int cid : {200201, 200202, 200303}) {
        Velmark::EquipInfo piece;
        *piece.mutable_base() = server::Thing(ThingType::Equip, cid, 1);
        // Gives uuids 1 to 3, matching those that SlotsAt() put into the filled slots.
        piece.mutable_base()->set_uuid(pieces.size() + 1);
        pieces.push_back(std::make_shared<ItemEquipInfo>(piece));
    }
    slot->SetData(position, position.equip_list(0), pieces);
    EXPECT_EQ(client.Text("levelText"), "LV.7");
    // Two of the three pieces, 200201 and 200202, belong to one suit; 200303 does not count.
    EXPECT_EQ(slot->CalcuEpSuit(*pieces[0], position.equip_list()), 2);

    // The fourth slot is empty. The widget must drop the level tag and the piece of the first
    // slot, so that a tap opens nothing.
    slot->SetData(position, position.equip_list(3), pieces);
    client.Tap("totalButton");
    EXPECT_FALSE(client.Shows("levelTagImg"));
    EXPECT_FALSE(client.Shows("OtherCardsEquipDetailPop") || client.Shows("ToastTop"));
}
