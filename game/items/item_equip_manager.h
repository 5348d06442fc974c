// The player's equipment. Pieces are told apart by their uuid, since many may be alike.
#pragma once

#include "core/singleton_class.h"
#include "game/items/bag_items.h"
#include "game/items/owned_items.h"
#include "proto/messages_fwd.h"

class ItemEquipManager final : public SingletonClass<ItemEquipManager>, public OwnedItems<ItemEquipInfo> {
public:
    using OwnedItems::Release;

    Ptr GetItem(uint64_t uid) const;  // none, with an error line, when the player doesn't own it

    // The strongest piece that a card of this level can wear and nobody does, if it beats the one in the slot (0 for
    // none).
    Ptr GetBestEquip(int pos, int64_t uid, int cardLevel) const;
    static int Compare(const ItemEquipInfo& a, const ItemEquipInfo& b);  // below 0 when a comes first

    // Changes that the server tells.
    using Records = google::protobuf::RepeatedPtrField<Velmark::EquipInfo>;
    void AddNewItems(const Records& equips);
    void ModifyItems(const Records& equips);
    void RemoveItems(const Records& equips);

private:
    Ptr FindUid(uint64_t uid) const;
};
