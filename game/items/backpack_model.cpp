/*
 * Turns server notices about props and equipment into changes in the two item managers, and the
 * player's wishes into requests. Each request is only sent: no Send method touches the managers,
 * so the owned things change when a notice arrives. Status notices then raise an event, which the
 * backpack screen listens to for redrawing. Gains are shown by the rewards window, either through
 * the pop-up queue or at once after composing.
 */
#include "game/items/backpack_model.h"

#include "core/event_constants.h"
#include "core/event_manager.h"
#include "core/log.h"
#include "game/cards/roles_model.h"
#include "game/items/item_equip_manager.h"
#include "game/items/item_prop_manager.h"
#include "game/items/items_tool.h"
#include "proto/game_message.pb.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/overlays/msg_center.h"
#include "ui/widgets/rewards_ui.h"

using namespace Velmark;

// Each handler's message type comes from its own parameter, so a new notice needs a method and a
// line here. The NEW_PROP listener is the other half of NTF_DropItemsList, which queues under the
// same type.
void BackpackModel::InitAddTocHandler() {
    AddTocHandler<&BackpackModel::NTF_PropItemsList>();
    AddTocHandler<&BackpackModel::NTF_PropItemStatus>();
    AddTocHandler<&BackpackModel::UsePropItemRes>();
    AddTocHandler<&BackpackModel::NTF_EquipItemsList>();
    AddTocHandler<&BackpackModel::NTF_EquipItemsStatus>();
    AddTocHandler<&BackpackModel::NTF_DropItemsList>();
    AddTocHandler<&BackpackModel::SC_SellPropRes>();
    AddTocHandler<&BackpackModel::SC_ItemComposeRes>();
    UIPopEventManager::AddListener(PopEventType::NEW_PROP, &RewardsUI::OpenQueued);
    // Whoever has got a card or a work can't compose it any more.
    for (const char* news : {RolesModel::Event_OnCardsUpdate, EventConstants::StarVideo_NtfAvworksStatusChg})
        EventManager::AddListener(news, [](const GEvent&) { ItemPropManager::Instance().RefreshRedtips(); });
}

// Empties the managers only; the handlers and listeners registered above stay in place.
void BackpackModel::Clear() {
    ItemPropManager::Instance().Release();
    ItemEquipManager::Instance().Release();
}

void BackpackModel::SendAllItemsInfoReq() {
    SendTos(CS_PROP_LIST());
}

void BackpackModel::SendSellItemReq(int type, int64_t uid, int cid, int count) {
    CS_SEL_PROP message;
    message.set_type(type);
    message.set_prop_id(cid);
    message.set_num(count);
    // The cast keeps the bit pattern, so an id above the signed range survives the trip: -1 goes
    // out as 18446744073709551615.
    message.set_guid(static_cast<uint64_t>(uid));
    SendTos(message);
}

void BackpackModel::SendUsePropItemReq(int id, int count, int parm) {
    CS_USE_PROP message;
    message.set_prop_id(id);
    message.set_num(count);
    message.set_param(parm);
    SendTos(message);
}

void BackpackModel::SendCompositeItemReq(int cid) {
    CS_ITEM_COMPOSE message;
    message.set_prop_id(cid);
    SendTos(message);
}

// For debris the record alone counts, whatever its amount. Cards and works are looked up by
// ItemsTool, and any other type gives false, so a caller can't use this to ask about equipment or
// currency.
bool BackpackModel::HaveIt(int type, int cid) const {
    if (ThingType::Debris == type) return ItemPropManager::Instance().GetItem(cid) != nullptr;
    const bool isUnique = ThingType::Rolecard == type || ThingType::Avworks == type;
    return isUnique && ItemsTool::IsItemExist(type, cid);
}

void BackpackModel::NTF_PropItemsList(const NTF_PROP_LIST& message) {
    ItemPropManager::Instance().AddNewItems(message.items());
}

void BackpackModel::NTF_PropItemStatus(const NTF_PROP_STATUS& message) {
    ItemPropManager& items = ItemPropManager::Instance();
    items.AddNewItems(message.add_props());
    items.ModifyItems(message.modify_props());
    items.RemoveItems(message.remove_props());
    // Sent after all three lists are applied, so that listeners never read a half-changed bag. The
    // full list in NTF_PropItemsList raises no such event.
    EventManager::Send(Event_PropUpdate);
    items.RefreshRedtips();
}

// Success says nothing here, as the code acts only on a result other than 0.
void BackpackModel::UsePropItemRes(const SC_USE_PROP& message) {
    if (message.result() != 0) Log::HarmlessError("使用物品失败");
}

void BackpackModel::NTF_EquipItemsList(const NTF_EQUIP_LIST& message) {
    ItemEquipManager::Instance().AddNewItems(message.equip_list());
}

void BackpackModel::NTF_EquipItemsStatus(const NTF_EQUIP_STATUS& message) {
    ItemEquipManager& equips = ItemEquipManager::Instance();
    equips.AddNewItems(message.new_equips());
    equips.ModifyItems(message.modify_equips());
    equips.RemoveItems(message.del_equips());
    EventManager::Send(Event_EquipUpdate);
}

void BackpackModel::NTF_DropItemsList(const NTF_DROP_INFO& message) {
    Log::Info("掉落--->{0}", message.func_type());
    // An empty drop must not reach the queue, or a rewards window with nothing in it would wait
    // its turn.
    if (message.items().empty()) return;
    UIPopEventManager::Instance().Add(PopEventType::NEW_PROP, std::make_shared<RewardsUI::Items>(message.items()));
}

void BackpackModel::SC_SellPropRes(const SC_SEL_PROP& message) {
    if (message.result() == 0) MsgCenter::ShowToast("出售成功");
}

// Any result but 0 ends with the toast; the rewards window opens directly, without going through
// the queue.
void BackpackModel::SC_ItemComposeRes(const SC_ITEM_COMPOSE& message) {
    if (message.result() != 0) return MsgCenter::ShowToast("合成失败");
    RewardsUI::OpenUI(message.items());
}
