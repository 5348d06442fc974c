/*
 * Keeps the player's items and currencies in step with the server and answers how many there are.
 * Records are matched by config id, so one entry carries the whole count of a thing. Changes to a
 * currency are also sent out as an event, and entries that go away take their red tips with them.
 * RefreshRedtips works out the tips anew from the list.
 */
#include "game/items/item_prop_manager.h"

#include "config/config_service.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "proto/game_message.pb.h"
#include "ui/overlays/msg_center.h"
#include "ui/reddot/red_tip_manager.h"

ItemPropManager::Ptr ItemPropManager::GetItem(int cid) const {
    // 0 counts as no item and is answered without a search.
    return cid == 0 ? nullptr : Find([=](const ItemPropInfo& item) { return item.ID == cid; });
}

int ItemPropManager::GetItemCount(int cid) const {
    const Ptr item = GetItem(cid);
    return item ? item->Count() : 0;
}

ItemInfoPtr ItemPropManager::GetCurrencyItem(int currency) const {
    if (Ptr item = GetItem(currency)) return item;
    // Stands in with a count of 0, so callers can read a name and a count without checking for
    // null.
    return std::make_shared<ItemInfoBase>(currency, 0, ThingType::Currency);
}

bool ItemPropManager::IsMoneyEnough(int type, int count, bool istips) const {
    const ItemInfoPtr currency = GetCurrencyItem(type);
    // With 80 owned, a price of 80 passes and 100 fails.
    if (currency->Count() >= count) return true;
    if (istips) MsgCenter::ShowToast(eng::Format("当前{0}不足", currency->Name));
    return false;
}

static void TellCurrency(const ItemPropInfo& item) {
    if (item.Type == ThingType::Currency)
        EventManager::Send(ItemPropManager::Event_OnUpdateCurrency, static_cast<CurrencyID>(item.ID));
}

// The whole list comes again after a lost connection, so what is there already is brought up to date.
void ItemPropManager::AddNewItems(const Records& props) {
    for (const Velmark::PropInfo& prop : props) {
        Ptr item = GetItem(prop.base().cid());
        if (item) {
            item->UpdateData(prop);
        } else {
            item = std::make_shared<ItemPropInfo>(prop);
            // A thing without a config row is neither stored nor announced.
            if (!item->IsInitSuccess) continue;
            m_Items.push_back(item);
        }
        TellCurrency(*item);
    }
    Sort();
}

static void ClearRedTip(int cid) {
    // The type in the row picks the kind of red tip, and ids of other types have none to clear.
    const auto* row = Velmark::Core::XProto::ConfigService::Instance().ItemsCfgList.GetOne(cid);
    if (!row) return;
    if (ThingType::Item == row->Type) RedTipManager::Instance().Notice(TipType::PropItem, false, cid);
    if (ThingType::Debris == row->Type) RedTipManager::Instance().Notice(TipType::FragmentItem, false, cid);
}

// The last piece of an item is gone with its entry; a currency stays, even when the player is broke.
void ItemPropManager::ModifyItems(const Records& props) {
    for (const Velmark::PropInfo& prop : props) {
        const Velmark::ItemBaseInfo& base = prop.base();
        const Ptr item = GetItem(base.cid());
        if (!item) {
            Log::Error("未找到指定物品:{0}", base.cid());
        } else if (base.num() != 0 || ThingType::Currency == base.type()) {
            item->UpdateData(prop);
            TellCurrency(*item);
        } else {
            // Has to be done here, since RefreshRedtips visits only entries in the list and would
            // leave the tip of an erased one on.
            ClearRedTip(item->ID);
            std::erase(m_Items, item);
        }
    }
}

void ItemPropManager::RemoveItems(const Records& props) {
    for (const Velmark::PropInfo& prop : props) {
        // Holding the pointer here keeps the entry alive through its release and the erase.
        const Ptr item = GetItem(prop.base().cid());
        if (!item) continue;
        ClearRedTip(item->ID);
        item->Release();
        std::erase(m_Items, item);
    }
}

void ItemPropManager::RefreshRedtips() const {
    for (const Ptr& item : m_Items) {
        // False is passed on as well as true, so a refresh also switches off tips that no longer
        // apply. Items that aren't packages are left out.
        if (item->Type == ThingType::Debris)
            RedTipManager::Instance().Notice(TipType::FragmentItem, item->ShowRedpoint(), item->ID);
        if (item->Type == ThingType::Item && item->IsPackage())
            RedTipManager::Instance().Notice(TipType::PropItem, item->ShowRedpoint(), item->ID);
    }
}
