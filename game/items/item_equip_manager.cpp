/*
 * Keeps the equipment list in step with server records and searches it. Records are matched by
 * uuid: AddNewItems updates or appends and then sorts, ModifyItems updates, and RemoveItems
 * releases and erases. GetBestEquip picks from the same list and ranks by Compare.
 */
#include "game/items/item_equip_manager.h"

#include "core/log.h"
#include "proto/game_message.pb.h"

ItemEquipManager::Ptr ItemEquipManager::FindUid(uint64_t uid) const {
    return Find([=](const ItemEquipInfo& item) { return item.Uid() == uid; });
}

ItemEquipManager::Ptr ItemEquipManager::GetItem(uint64_t uid) const {
    Ptr item = FindUid(uid);
    if (!item) Log::Error("装备不存在:{0}", uid);
    return item;
}

int ItemEquipManager::Compare(const ItemEquipInfo& a, const ItemEquipInfo& b) {
    // The lower HostPos wins before Pow is looked at; at equal HostPos, Pow 120 comes before 100.
    if (a.HostPos != b.HostPos) return a.HostPos < b.HostPos ? -1 : 1;
    return a.Pow > b.Pow ? -1 : a.Pow < b.Pow ? 1 : 0;
}

ItemEquipManager::Ptr ItemEquipManager::GetBestEquip(int pos, int64_t uid, int cardLevel) const {
    const auto free = GetItems([=](const ItemEquipInfo& item) {
        return !item.IsEquip() && item.EquipPos() == pos && item.Row()->EquipLv <= cardLevel;
    });
    const auto best = std::ranges::min_element(free, [](const Ptr& a, const Ptr& b) { return Compare(*a, *b) < 0; });
    if (best == free.end()) return nullptr;
    if (uid == 0) return *best;
    const Ptr worn = GetItem(static_cast<uint64_t>(uid));
    // The gain must be strict: 100 worn against a best of 100 gives none, and so does a uid that
    // isn't in the list.
    return worn && worn->Pow < (*best)->Pow ? *best : nullptr;
}

// The whole list comes again after a lost connection, so what is there already is brought up to date.
void ItemEquipManager::AddNewItems(const Records& equips) {
    for (const Velmark::EquipInfo& equip : equips) {
        if (const Ptr known = FindUid(equip.base().uuid())) {
            known->UpdateData(equip);
            continue;
        }
        const auto item = std::make_shared<ItemEquipInfo>(equip);
        // GetBestEquip reads through Row() unchecked, so a piece without a row must not get in.
        if (item->IsInitSuccess && item->Row()) m_Items.push_back(item);
    }
    Sort();
}

void ItemEquipManager::ModifyItems(const Records& equips) {
    for (const Velmark::EquipInfo& equip : equips) {
        const Ptr item = FindUid(equip.base().uuid());
        item ? item->UpdateData(equip) : Log::Error("未找到指定物品:{0}", equip.base().cid());
    }
}

void ItemEquipManager::RemoveItems(const Records& equips) {
    for (const Velmark::EquipInfo& equip : equips) {
        // This pointer keeps the piece alive until after the erase.
        const Ptr item = FindUid(equip.base().uuid());
        if (!item) continue;
        item->Release();
        std::erase(m_Items, item);
    }
}
