// What RolesModel works out for previews. The real values are always the server's.
#include <algorithm>
#include <optional>

#include "config/config_service.h"
#include "engine/base/format.h"
#include "game/cards/card_tables.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "game/items/item_equip_manager.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"

std::string RolesModel::GetBreakLabel(int level, LabelStyle style) {
    // The search goes by level alone, so the first row with that level gives the label, whichever
    // BreakID it has.
    const auto* row = ConfigService::Instance().CardBreakthroughCfgList.Find(
        [=](const auto& step) { return step.BreakLevel == level; });
    if (level == 0 || !row) return "无";
    if (style == kPlainLabel) return row->Label;
    return eng::Format("<color={0}>{1}</color>", ItemsTool::GetQualityColor(row->Grade), row->Label);
}

// Replaces what attrs held with the card's own values plus those of its level row. An unknown card
// or level leaves it empty instead of half filled.
void RolesModel::TryCalculRoleBaseAttrs(int cid, int level, RoleAttrList& attrs) {
    const auto* card = ConfigService::Instance().CardCfgList.GetOne(cid);
    const auto* levelRow = card ? CardTables::LevelRow(card->LevelID, level) : nullptr;
    attrs = levelRow ? CardTables::AttrsOf(*card) + CardTables::AttrsOf(*levelRow) : RoleAttrList();
}

// Adds to total, so the caller sets its start value. Types count from 0 and row ids from 1, so
// type 0 reads row 1. With total 100, val 50 and a factor of 2 the result is 200; without a row
// val counts as it is, giving 150.
void RolesModel::TryCalculAttrPow(int type, int val, int& total) {
    const auto* row = ConfigService::Instance().FightAttrCfgList.GetOne(type + 1);
    total += row ? val * row->PowFactor : val;
}

void RolesModel::TryGetAllRemodelStuffs(const RoleBase& card, ItemInfoList& items) {
    const auto& tables = ConfigService::Instance();
    const auto add = [&](int id, int64_t count) {
        ItemsTool::MergeItems(id, static_cast<int>(count), ItemsTool::GetPropItemType(id), items);
    };
    items.clear();
    for (const auto& row : tables.CardBreakthroughCfgList) {
        if (row.BreakID != card.CfgInfo->BreakID) continue;
        // The break relies on the rows of one BreakID being in rising order of level, though rows
        // of others may lie between them. For a card at level 2 the rows up to and including 2 are
        // added, and row 3 ends the loop.
        if (row.BreakLevel > card.BreakLevel()) break;
        add(row.CostItemID1, row.ItemID1Num);
        // The second cost is paid in the card's own stuff, so its id comes from the card and only
        // the count from the row.
        add(card.CardStuff(), row.ItemID2Num);
    }
    for (const auto& row : tables.CardAwakenCfgList) {
        if (row.AwakenID != card.CfgInfo->AwakenID) continue;
        if (row.AwakenLevel > card.AwakenLevel()) break;
        add(row.CostItemID1, row.ItemID1Num);
        add(row.CostItemID2, row.ItemID2Num);
    }
    // A negative CurExp counts as 0. The sum is kept in 64 bits because the exp of many levels is
    // added to it.
    int64_t exp = std::max(card.CurExp(), 0);
    for (const auto& row : tables.CardLevelUpCfgList) {
        if (row.UpID != card.CfgInfo->LevelID) continue;
        // The row of the current level is included, so its NeedExp counts as spent too.
        if (row.Level > card.Level()) break;
        exp += row.NeedExp;
    }
    // Each item takes as many whole units as fit, and the rest goes on to the next in list order.
    // If two items were worth 1000 and 100, an exp of 2350 would give 2 and 3, and the last 50
    // would be dropped.
    for (const int item : CardTables::kExpItems) {
        const int worth = CardTables::ExpOfItem(item);
        // Also keeps the division below from dividing by zero.
        if (worth == 0) continue;
        add(item, exp / worth);
        exp %= worth;
    }
}

// Slots count from 1 to 5, in the order hat, cloth, shoe, headset, handbag. A missing row or
// another slot gives no value, which the callers can tell from a strength of 0.
static std::optional<std::pair<int, int>> StrengthOfSlot(const RolesModel::EquipIntensifyCfg* row, int equipPos) {
    if (!row || equipPos < 1 || equipPos > 5) return {};
    const std::pair<int, int> values[] = {{row->HatAttrValue1, row->HatAttrValue2},
                                          {row->ClothAttrValue1, row->ClothAttrValue2},
                                          {row->ShoeAttrValue1, row->ShoeAttrValue2},
                                          {row->HeadsetAttrValue1, row->HeadsetAttrValue2},
                                          {row->HandbagAttrValue1, row->HandbagAttrValue2}};
    return values[equipPos - 1];
}

// Adds to the caller's values, so they must be set beforehand; without a strength they stay as
// they are.
void RolesModel::TryGetEpStrenAttrValue(int& val1, int& val2, int equipPos, const EquipIntensifyCfg* row) {
    const auto strength = StrengthOfSlot(row, equipPos);
    if (!strength) return;
    val1 += strength->first;
    val2 += strength->second;
}

// Sets the growth instead of adding to it, and only if both rows are known. From (10, 4) to (15,
// 6) it gives 5 and 2.
void RolesModel::TryGetEpStrenUpgradeAttrValue(int& grow1, int& grow2, int equipPos, const EquipIntensifyCfg* from,
                                               const EquipIntensifyCfg* to) {
    const auto before = StrengthOfSlot(from, equipPos);
    const auto after = StrengthOfSlot(to, equipPos);
    if (!before || !after) return;
    grow1 = after->first - before->first;
    grow2 = after->second - before->second;
}

// Empty slots and pieces the manager doesn't find are left out. The rest stay in slot order, on
// which TryGetEpSuit depends.
static std::vector<ItemEquipManager::Ptr> PiecesWornIn(const RolesModel::EquipSlots& slots) {
    std::vector<ItemEquipManager::Ptr> pieces;
    for (const Velmark::EquipPosInfo& slot : slots) {
        if (slot.equip_uuid() == 0) continue;
        if (auto piece = ItemEquipManager::Instance().GetItem(slot.equip_uuid())) pieces.push_back(std::move(piece));
    }
    return pieces;
}

int RolesModel::CalcuEpSuit(const ItemEquipInfo& item, const EquipSlots& slots) {
    // The item itself is the first piece, so two worn pieces that add to its suit give 3.
    int count = 1;
    for (const auto& worn : PiecesWornIn(slots)) {
        if (worn->AddsToSuitOf(item)) ++count;
    }
    return count;
}

void RolesModel::CalcuEpSuitAttr(int subSuitId, int count, std::vector<RoleAttr>& attrs) {
    attrs.clear();
    for (const auto& row : ConfigService::Instance().EquipSuitCfgList) {
        // Each threshold that is reached gives its own row. If a suit had rows for 2 and 4 pieces,
        // a count of 3 would yield the first and a count of 4 both.
        if (row.SuitSubID == subSuitId && row.ActiveCount <= count)
            attrs.push_back(RoleAttr::FromCfg(row.AttrType, row.AttrValue));
    }
}

// A piece also counts for the lesser grades of its suit, but only for those that earlier slots wear.
RolesModel::Suits RolesModel::TryGetEpSuit(const EquipSlots& slots) {
    Suits suits;
    for (const auto& worn : PiecesWornIn(slots)) {
        if (worn->SuitID() == 0) continue;
        bool isListed = false;
        for (EpSuitData& suit : suits) {
            // If suit 7 is worn in grade 1 and then in grade 3, grade 1 ends with a count of 2 and
            // grade 3 with 1. In the other order the grade 1 piece passes over the listed grade 3,
            // and both end with 1.
            if (suit.SuitId != worn->SuitID() || suit.SubSuitId > worn->SubSuitID()) continue;
            ++suit.Count;
            isListed |= suit.SubSuitId == worn->SubSuitID();
        }
        if (!isListed) suits.push_back({worn->SuitID(), worn->SubSuitID(), 1});
    }
    return suits;
}

// Only a gain counts: going from 2 pieces to 3 is a change, going from 3 to 2 isn't, and a single
// piece never is. A grade that wasn't there before counts as soon as it has 2.
bool RolesModel::IsSuitChange(const Suits& before, const Suits& after) {
    return std::ranges::any_of(after, [&](const EpSuitData& suit) {
        return suit.Count > 1 && std::ranges::none_of(before, [&](const EpSuitData& old) {
                   return old.SuitId == suit.SuitId && old.SubSuitId == suit.SubSuitId && old.Count >= suit.Count;
               });
    });
}
