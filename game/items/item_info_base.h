// What the game can show and count: items, debris, currencies, equipment, cards and star videos.
//
//     const auto reward = std::make_shared<ItemInfoBase>(160001, 5, ThingType::Item);
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "config/row.h"
#include "proto/enums.h"

// What the thing's row says about it.
struct ItemLook {
    const Velmark::Core::Model::ConfigBase* CfgInfo = nullptr;
    std::string Name;
    int Quality = 0;  // 2 to 6 have colours of their own
    int Icon = 0;     // IconsCfg
    std::string Desc;
    Velmark::Core::Model::IntList Source;  // ItemSourceCfg
    int Price = 0;                         // of one piece, in SoldCoin
    int SoldCoin = 0;
    int SubType = 0;
    int UseType = 0;  // 0 can't be used
};

class ItemInfoBase : public ItemLook {
public:
    ItemInfoBase() = default;
    ItemInfoBase(int cid, int count, ThingType type) { Reset(cid, count, type); }
    ItemInfoBase(int cid, int count, int type) : ItemInfoBase(cid, count, static_cast<ThingType>(type)) {}
    virtual ~ItemInfoBase() = default;

    void Reset(int cid, int count, ThingType type);

    int ID = 0;
    ThingType Type = ThingType::Unknown;  // items get that of their row, which may be a currency
    bool IsInitSuccess = false;           // there is such a thing
    bool IsTips = false;                  // how a backpack cell shows it; see ItemToggle
    int TipsType = 0;

    virtual int Count() const { return m_Count; }
    void SetCount(int count) { m_Count = count; }
    void RefreshCount(int count) { SetCount(count); }  // owned things go on telling what the server says

    bool ShowCount() const { return Type != ThingType::Equip && Type != ThingType::Rolecard; }
    std::string QualityName() const;  // in the colour of its quality

private:
    int m_Count = 0;
};

using ItemInfoPtr = std::shared_ptr<ItemInfoBase>;
using ItemInfoList = std::vector<ItemInfoPtr>;
