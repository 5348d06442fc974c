// What the server says about the player's items and equipment, and what the player does with them. The things
// themselves are kept by ItemPropManager and ItemEquipManager.
#pragma once

#include "net/base_model.h"
#include "proto/messages_fwd.h"

class BackpackModel final : public BaseModel {
public:
    static constexpr const char* Event_PropUpdate = "Event_PropUpdate";
    static constexpr const char* Event_EquipUpdate = "Event_EquipUpdate";

    void SendAllItemsInfoReq();
    void SendSellItemReq(int type, int64_t uid, int cid, int count);
    void SendUsePropItemReq(int id, int count, int parm);  // parm: which content of a package of choice, from 1
    void SendCompositeItemReq(int cid);

    bool HaveIt(int type, int cid) const;  // what debris would give

    void InitAddTocHandler() override;
    void Clear() override;

private:
    void NTF_PropItemsList(const Velmark::NTF_PROP_LIST& message);
    void NTF_PropItemStatus(const Velmark::NTF_PROP_STATUS& message);
    void UsePropItemRes(const Velmark::SC_USE_PROP& message);
    void NTF_EquipItemsList(const Velmark::NTF_EQUIP_LIST& message);
    void NTF_EquipItemsStatus(const Velmark::NTF_EQUIP_STATUS& message);
    void NTF_DropItemsList(const Velmark::NTF_DROP_INFO& message);
    void SC_SellPropRes(const Velmark::SC_SEL_PROP& message);
    void SC_ItemComposeRes(const Velmark::SC_ITEM_COMPOSE& message);
};
