/*
 * Answers questions about items from configuration tables and the player's holdings: what a drop
 * yields, how a name is coloured, whether pieces can be composed. The functions keep no state;
 * level, tables and managers are read anew at each call. Both ways of filling a drop list share
 * one helper, which translates the drop's own kind into a ThingType, and composing relies on the
 * same ownership test that callers can use directly.
 */
#include "game/items/items_tool.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/string_tools.h"
#include "core/texts.h"
#include "game/account/player_role_info.h"
#include "game/cards/roles_model.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "game/star_video/star_video_model.h"
#include "proto/game_message.pb.h"

using Velmark::Core::Model::DropCfg;
using Velmark::Core::XProto::ConfigService;

// The table is indexed by dropType minus 1, so its order must match the numbers in DropCfg: 1
// gives Item, 4 gives Debris, 7 gives Avworks. For 0 or 8 the output keeps its value, so callers
// set it beforehand.
void ItemsTool::DroptypeToItemtype(int dropType, int& itemsType) {
    static constexpr ThingType kThings[] = {ThingType::Item, ThingType::Rolecard, ThingType::Equip,  ThingType::Debris,
                                            ThingType::Gen,  ThingType::Currency, ThingType::Avworks};
    if (dropType >= 1 && dropType <= std::ssize(kThings)) itemsType = static_cast<int>(kThings[dropType - 1]);
}

// Type starts at 0 so that a kind without a translation can be told apart; such a row is skipped
// silently.
static void AddDrop(const DropCfg& row, ItemInfoList& items) {
    int type = 0;
    ItemsTool::DroptypeToItemtype(row.DropType, type);
    if (type != 0) items.push_back(std::make_shared<ItemInfoBase>(row.ItemID, row.Num, type));
}

void ItemsTool::FillDropItems(int dropId, ItemInfoList& items) {
    items.clear();
    const int level = PlayerRoleInfo::Level;
    for (const DropCfg& row : ConfigService::Instance().DropCfgList) {
        // Both bounds are inclusive: a row for levels 10 to 20 counts at 10 and at 20. Rows aren't
        // merged, so an item in two matching rows is listed twice.
        if (row.DropID == dropId && row.LevelLower <= level && level <= row.LevelUpper) AddDrop(row, items);
    }
}

// Ignores the level, unlike the version for one drop. Entries follow the order of dropIds, then
// that of the table, and an id given twice brings its rows twice.
void ItemsTool::FillDropItemsByList(std::span<const int> dropIds, ItemInfoList& items) {
    items.clear();
    for (const int dropId : dropIds) {
        for (const DropCfg& row : ConfigService::Instance().DropCfgList) {
            if (row.DropID == dropId) AddDrop(row, items);
        }
    }
}

void ItemsTool::MergeItems(int itemId, int itemNum, int itemType, ItemInfoList& itemlist) {
    if (itemNum == 0 || itemId == 0 || itemType == 0) return;
    const auto same = std::ranges::find_if(
        itemlist, [=](const ItemInfoPtr& item) { return item->ID == itemId && item->Type == itemType; });
    if (same == itemlist.end()) {
        itemlist.push_back(std::make_shared<ItemInfoBase>(itemId, itemNum, itemType));
    } else {
        // Added in 64 bits because two int counts can overflow. The sum stops at INT32_MAX:
        // 2000000000 and 500000000 make 2147483647.
        const int64_t sum = int64_t{(*same)->Count()} + itemNum;
        (*same)->RefreshCount(static_cast<int>(std::min<int64_t>(sum, INT32_MAX)));
    }
}

const char* ItemsTool::GetQualityColor(int quality) {
    static constexpr const char* kColors[] = {"#7abdd5", "#b49bde", "#f2ac5f", "#f1acb3", "#ea3f9c"};
    // Index 0 belongs to quality 2, so quality 4 gives "#f2ac5f". Qualities outside 2 to 6 get the
    // fallback colour.
    return quality >= 2 && quality <= 6 ? kColors[quality - 2] : "#939da8";
}

const char* ItemsTool::GetQualityColor2(int quality) {
    static constexpr const char* kColors[] = {"#80818e", "#71a7b7", "#d2ac64", "#de8aa0", "#8db3c4"};
    return quality >= 2 && quality <= 6 ? kColors[quality - 2] : "#939da8";
}

// Only the first quality entry counts. If there is none, or its value isn't a number, quality
// stays 0 and the fallback colour comes back.
const char* ItemsTool::GetColorByQuality(std::string_view text) {
    int quality = 0;
    for (const std::string& pair : StringTools::toStringArray(text, '|')) {
        const auto parts = StringTools::toStringArray(pair, '=');
        if (parts.size() < 2 || parts[0] != "quality") continue;
        quality = ParseNumber<int>(parts[1]).value_or(0);
        break;
    }
    return GetQualityColor(quality);
}

std::string ItemsTool::GetItemNameByType(int type) {
    static constexpr const char* kNames[] = {"银行卡", "钻石", "金币"};
    return type >= 1 && type <= std::ssize(kNames) ? kNames[type - 1] : "";
}

int ItemsTool::GetPropItemType(int cid) {
    const auto* row = ConfigService::Instance().ItemsCfgList.GetOne(cid);
    return row ? row->Type : 0;
}

int ItemsTool::GetComposeCard(int cid) {
    const auto* row = ConfigService::Instance().ItemComposeCfgList.GetOne(cid);
    return row && ThingType::Rolecard == row->CompositionType ? row->CompositionID : 0;
}

bool ItemsTool::IsCanCompose(int cid, int count) {
    const auto* row = ConfigService::Instance().ItemComposeCfgList.GetOne(cid);
    if (!row || count < row->StuffCount) return false;
    // IsSole other than 0 means that the result may be owned once, so having it already forbids
    // composing.
    return row->IsSole == 0 || !IsItemExist(row->CompositionType, row->CompositionID);
}

// Item and Gen are kept by the same manager. Types without a case, such as Debris and Currency,
// answer false without a lookup.
bool ItemsTool::IsItemExist(int type, int cid) {
    switch (static_cast<ThingType>(type)) {
        case ThingType::Item:
        case ThingType::Gen:
            return ItemPropManager::Instance().GetItem(cid) != nullptr;
        case ThingType::Equip:
            return std::ranges::any_of(ItemEquipManager::Instance().GetItems(),
                                       [=](const auto& item) { return item->ID == cid; });
        case ThingType::Rolecard:
            return DataAccess::rolesModel->GetRoleInfoByCid(cid) != nullptr;
        case ThingType::Avworks:
            return !DataAccess::starVideoModel->GetAVList([=](const auto& work) { return work.cid() == cid; }).empty();
        default:
            return false;
    }
}
