/*
 * Works out which red dots the positions of the formation show, and what a card or a piece of
 * equipment still needs for its next step. Refresh goes through the positions twice: first the
 * equipment slots, then the card tabs, which read the slots' dots back from RedTipManager. The Try
 * methods decide from a table row, the present levels and the items owned, and change nothing on
 * the server. TryUpgradeRole also lists the experience items to be spent.
 */
#include "game/cards/role_redtip_model.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/cards/card_tables.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/equips_page.h"
#include "game/items/item_prop_manager.h"
#include "proto/game_message.pb.h"
#include "ui/reddot/red_tip_manager.h"

constexpr int kSlotsPerPosition = 5;

// The keys of its slots follow it: 11 to 15 for the first position.
static int SlotKeyBase(int index) {
    // Tens keep the positions apart, as five slots fit between two bases: position 1 has base 20
    // and the keys 21 to 25.
    return (index + 1) * 10;
}

static bool OwnsAtLeast(int itemId, int count) {
    return ItemPropManager::Instance().GetItemCount(itemId) >= count;
}

// The first position's card rises with the player.
static bool CanUpgrade(int index) {
    const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByIndex(index);
    // TryUpgradeRole needs a list to fill, but here just its answer counts.
    std::vector<Velmark::ItemBaseInfo> consume;
    return card && index != 0 && RoleRedtipModel::TryUpgradeRole(false, *card, consume) == RoleRedtipModel::kCanUpgrade;
}

int RoleRedtipModel::FirstToUpgrade() {
    for (int index = 1; index < RolesModel::MAX_POS; ++index) {
        if (CanUpgrade(index)) return index;
    }
    // 0 can stand for none because the search starts at position 1.
    return 0;
}

void RoleRedtipModel::Refresh() {
    // Must come first: RefreshRoleSlots asks for the slot dots that are set here, and in the other
    // order the equipment tab would show the state of the refresh before.
    RefreshEquipSlots();
    RefreshRoleSlots();
}

void RoleRedtipModel::RefreshEquipSlots() {
    auto& tips = RedTipManager::Instance();
    for (int index = 0; index < RolesModel::MAX_POS; ++index) {
        const Velmark::RolePosInfo* position = DataAccess::rolesModel->GetPosInfoByIndex(index);
        if (!position) return;
        const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByIndex(index);
        RolesModel::EquipIds better{};
        EquipsPage::TryGetBetterEquips(position->equip_list(), card ? card->Level() : 0, better);
        for (int slot = 0; slot < kSlotsPerPosition; ++slot) {
            // Keeps the reads below within the equipment list, which may be shorter than five. A
            // slot without a card or an entry still gets its Notice, with false, so that a dot
            // from an earlier refresh goes out.
            const bool isUsed = card && slot < position->equip_list_size();
            const bool isWorn = isUsed && position->equip_list(slot).equip_uuid() != 0;
            const int key = SlotKeyBase(index) + slot + 1;
            tips.Notice(TipType::EquipDressSlot, isUsed && better[static_cast<size_t>(slot)] != 0, key);
            tips.Notice(TipType::EquipStrenSlot, isWorn && IsCanUpgrade(position->equip_list(slot).equip_level()), key);
        }
    }
}

void RoleRedtipModel::RefreshRoleSlots() {
    auto& tips = RedTipManager::Instance();
    for (int index = 0; index < RolesModel::MAX_POS; ++index) {
        const RoleBase* card = DataAccess::rolesModel->GetRoleInfoByIndex(index);
        // The row of the next step, one above what the card has reached. When there is none the
        // pointer is null, which TryBreakthRole answers with kNoStep; the awaken row below works
        // alike.
        const auto* breakRow = card ? CardTables::BreakRow(*card->CfgInfo, int64_t{card->BreakLevel()} + 1) : nullptr;
        const auto* awakenRow =
            card ? CardTables::AwakenRow(*card->CfgInfo, int64_t{card->AwakenLevel()} + 1) : nullptr;
        const bool upgrade = CanUpgrade(index);
        const bool breakth = card && TryBreakthRole(breakRow, card->Level(), card->CardStuff()) == kReady;
        const bool awaken = card && TryAwakenRole(awakenRow, card->BreakLevel()) == kReady;
        const bool equip = card && (tips.IsActiveTip(TipType::EquipDressSlot, SlotKeyBase(index), kSlotsPerPosition) ||
                                    tips.IsActiveTip(TipType::EquipStrenSlot, SlotKeyBase(index), kSlotsPerPosition));
        const bool grows = upgrade || breakth || awaken;
        tips.Notice(TipType::RoleUpgradeTab, upgrade, index);
        tips.Notice(TipType::RoleBreakthTab, breakth, index);
        tips.Notice(TipType::RoleAwakenTab, awaken, index);
        tips.Notice(TipType::RoleTab, grows, index);
        tips.Notice(TipType::EquipTab, equip, index);
        // A taken position gathers the dots of its card and its equipment. An empty one shows
        // whether a card could be put there.
        tips.Notice(TipType::RoleSelectSlot, card ? grows || equip : IsCanSelectRole(index), index);
    }
}

bool RoleRedtipModel::IsCanSelectRole(int slot) {
    const auto* row = ConfigService::Instance().CardConfCfgList.GetOne(slot);
    // Parms is the player level from which the position may be filled: with 20, level 19 is
    // refused and level 20 goes on to look for a card outside the formation.
    if (slot == 0 || !row || PlayerRoleInfo::Level < row->Parms) return false;
    return std::ranges::any_of(DataAccess::rolesModel->AllRolesInfos(),
                               [](const auto& card) { return !card->IsInFormation; });
}

bool RoleRedtipModel::IsCanUpgrade(int epLv) {
    // Equipment stays at or below the player's level. At player level 30, a piece of level 29
    // looks up the price in row 30, while one of level 30 is refused without a look at the silver.
    if (epLv >= PlayerRoleInfo::Level) return false;
    const auto* row = ConfigService::Instance().EquipIntensifyConsumeCfgList.GetOne(epLv + 1);
    return row && OwnsAtLeast(static_cast<int>(CurrencyID::CySilver), row->ConsumeCoin);
}

RoleRedtipModel::UpgradeLimit RoleRedtipModel::TryUpgradeRole(bool isfast, const RoleBase& roleinfo,
                                                              std::vector<Velmark::ItemBaseInfo>& consume) {
    // Returns before the list is cleared, so the caller must go by the answer and not by what
    // consume holds.
    if (roleinfo.Level() >= PlayerRoleInfo::Level) return kAtPlayerLevel;
    const int target = isfast ? PlayerRoleInfo::Level : roleinfo.Level() + 1;
    // A card whose bar is full already still needs one item to rise.
    int64_t deltaExp =
        std::max<int64_t>(CalculDeltaExp(roleinfo.Level(), target, roleinfo.CurExp(), roleinfo.CfgInfo->LevelID), 1);
    consume.clear();
    // The items are used up in the order of kExpItems, and a later one is added only while
    // experience is still missing.
    for (const int item : CardTables::kExpItems) {
        if (deltaExp > 0) TryCalcuConsume(consume, item, deltaExp);
    }
    // One owned item is enough for kCanUpgrade, even when all of them together don't reach the
    // target level.
    return consume.empty() ? kNoExpItems : kCanUpgrade;
}

// Adds up the rows above curLv up to maxLv and takes off what the card already has within its
// level. From level 3 with 40 experience to level 5, with rows of 100 and 150, it is 60 + 150 =
// 210.
int64_t RoleRedtipModel::CalculDeltaExp(int curLv, int maxLv, int curExp, int upid) {
    int64_t missing = 0;
    for (const auto& row : ConfigService::Instance().CardLevelUpCfgList) {
        if (row.UpID != upid || row.Level <= curLv || row.Level > maxLv) continue;
        missing += int64_t{row.NeedExp} - (row.Level == curLv + 1 ? curExp : 0);
    }
    return missing;
}

void RoleRedtipModel::TryCalcuConsume(std::vector<Velmark::ItemBaseInfo>& consumeList, int stuffId, int64_t& deltaExp) {
    const int64_t owned = ItemPropManager::Instance().GetItemCount(stuffId);
    const int64_t each = CardTables::ExpOfItem(stuffId);
    if (owned <= 0 || each == 0) return;
    Velmark::ItemBaseInfo& item = consumeList.emplace_back();
    item.set_cid(stuffId);
    // Rounded up to whole items: 250 missing at 100 each takes 3 of 5 owned. With just 2 owned,
    // both go and 50 is left for the next kind. The caller must pass a deltaExp above 0.
    item.set_num(static_cast<int>(std::min(owned, (deltaExp + each - 1) / each)));
    // Takes off the whole stock, not just the number listed. The result may fall below 0, which
    // tells the caller to stop; it isn't an exact remainder.
    deltaExp -= owned * each;
}

int RoleRedtipModel::TryBreakthRole(const Velmark::Core::Model::CardBreakthroughCfg* breakthroughCfg, int level,
                                    int cardStuff) {
    if (!breakthroughCfg) return kNoStep;
    const auto& row = *breakthroughCfg;
    // The answer is the missing card level itself, so that a caller can name it. It goes before
    // the items: a card that is too low gets this answer even if the items are short too.
    if (level < row.NeedLevel) return row.NeedLevel;
    if (row.CostItemID1 != 0 && !OwnsAtLeast(row.CostItemID1, row.ItemID1Num)) return kItemShort;
    // A cardStuff of 0 means that the card has no debris item, and then ItemID2Num isn't asked
    // for. The first item is likewise skipped when its id is 0.
    return cardStuff == 0 || OwnsAtLeast(cardStuff, row.ItemID2Num) ? kReady : kItemShort;
}

int RoleRedtipModel::TryAwakenRole(const Velmark::Core::Model::CardAwakenCfg* awakenCfg, int breakLevel) {
    if (!awakenCfg) return kNoStep;
    const auto& row = *awakenCfg;
    // Works like the level check in TryBreakthRole, but the answer is the breakthrough stage that
    // the card must reach before its next star.
    if (breakLevel < row.NeedBreakLevel) return row.NeedBreakLevel;
    const bool hasBoth = OwnsAtLeast(row.CostItemID1, row.ItemID1Num) && OwnsAtLeast(row.CostItemID2, row.ItemID2Num);
    return hasBoth ? kReady : kItemShort;
}
