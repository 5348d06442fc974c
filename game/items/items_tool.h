// What drops hold, and small answers about items.
#pragma once

#include <span>
#include <string>

#include "game/items/item_info_base.h"

class ItemsTool {
public:
    // What a drop gives at the player's level, in place of what the list held. Of several drops, all rows.
    static void FillDropItems(int dropId, ItemInfoList& items);
    static void FillDropItemsByList(std::span<const int> dropIds, ItemInfoList& items);
    static void DroptypeToItemtype(int dropType, int& itemsType);  // leaves the type when there is none for it

    // Adds a thing; one that the list has already grows.
    static void MergeItems(int itemId, int itemNum, int itemType, ItemInfoList& itemlist);

    // Colours of names, as texts write them: "#7abdd5". The second ones are those of cards.
    static const char* GetQualityColor(int quality);
    static const char* GetQualityColor2(int quality);
    static const char* GetColorByQuality(std::string_view text);  // of "name=x|quality=4"

    static std::string GetItemNameByType(int type);  // of the first three currencies
    static int GetPropItemType(int cid);
    static int GetComposeCard(int cid);  // the card that the debris gives, or 0

    static bool IsCanCompose(int cid, int count);  // with that many pieces, and it isn't owned yet if one is enough
    static bool IsItemExist(int type, int cid);    // the player has one
};
