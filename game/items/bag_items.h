// Things that the player owns. They follow the records that the server sends.
#pragma once

#include <array>

#include "config/rows/items.h"
#include "game/cards/role_attr.h"
#include "game/items/item_info_base.h"
#include "proto/messages_fwd.h"

class BagItemBase : public ItemInfoBase {
public:
    explicit BagItemBase(const Velmark::ItemBaseInfo& info);

    std::shared_ptr<const Velmark::ItemBaseInfo> Info;  // none once it is released
    uint64_t Uid() const;
    int Count() const override;
    bool IsBind() const;

    void Release() { Info = nullptr; }

    virtual bool IsShow() const { return true; }  // in the backpack
    virtual bool ShowRedpoint() const { return false; }
    int CompareTo(const BagItemBase& other) const;  // below 0 when it comes first: higher quality, then higher id
};

// An item, debris or a currency.
class ItemPropInfo final : public BagItemBase {
public:
    explicit ItemPropInfo(const Velmark::PropInfo& info);
    void UpdateData(const Velmark::PropInfo& info);

    int UsedTimes = 0;

    bool IsPackage() const { return UseType == 1 || UseType == 2; }  // opening it gives other things
    bool IsShow() const override;
    bool ShowRedpoint() const override;
};

class ItemEquipInfo final : public BagItemBase {
public:
    explicit ItemEquipInfo(const Velmark::EquipInfo& info);
    void UpdateData(const Velmark::EquipInfo& info);
    void Init();  // attributes and power

    int HostPos = 0;  // the place of the card that wears it, from 1; 0 in the backpack
    std::array<RoleAttr, 2> BaseAttr;
    int Pow = 0;  // what they are worth

    int EquipPos() const;  // EquipPosType
    int SuitID() const;    // 0 for none
    int SubSuitID() const;
    bool IsEquip() const { return HostPos != 0; }
    bool IsShow() const override { return !IsEquip(); }
    const Velmark::Core::Model::EquipsCfg* Row() const;  // the player's own pieces all have one

    // When both are worn: it is of the other's grade of the suit, or of a better one.
    bool AddsToSuitOf(const ItemEquipInfo& other) const;
};

// A piece of equipment as its row describes it, whoever owns it.
class EquipInfoBase final : public ItemInfoBase {
public:
    explicit EquipInfoBase(const ItemInfoBase& thing);

    std::array<RoleAttr, 2> BaseAttr;
    int Pow = 0;
    int SuitID = 0;
    int SubSuitID = 0;
};
