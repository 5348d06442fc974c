// What the player owns, equipment aside. Currencies are items, too: their ids are those of ItemsCfg.
//
//     if (!ItemPropManager::Instance().IsMoneyEnough(price.SoldCoin, price.Price, true)) return;
#pragma once

#include "core/singleton_class.h"
#include "game/items/bag_items.h"
#include "game/items/owned_items.h"
#include "proto/messages_fwd.h"

class ItemPropManager final : public SingletonClass<ItemPropManager>, public OwnedItems<ItemPropInfo> {
public:
    static constexpr const char* Event_OnUpdateCurrency = "Event_OnUpdateCurrency";  // argument: its CurrencyID

    using OwnedItems::Release;

    Ptr GetItem(int cid) const;  // none when the player has none
    int GetItemCount(int cid) const;
    int GetCurrencyCount(int currency) const { return GetItemCount(currency); }
    ItemInfoPtr GetCurrencyItem(int currency) const;             // also when the player has none
    bool IsMoneyEnough(int type, int count, bool istips) const;  // can say in a toast what is missing

    void RefreshRedtips() const;  // of the backpack

    // Changes that the server tells.
    using Records = google::protobuf::RepeatedPtrField<Velmark::PropInfo>;
    void AddNewItems(const Records& props);
    void ModifyItems(const Records& props);
    void RemoveItems(const Records& props);
};
