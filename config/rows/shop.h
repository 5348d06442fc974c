// Tables about shops and recruiting.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Shops: 2 is the guild's, 4 sells debris, 5 is in the tower.
CONFIG_ROW(ShopCfg, {
    Key ShopID;
    int Type;  // 1 basic, 2 debris, 3 tower, 100 exchange
    int LimitClearable;
    int Condition;
    int OpenParam;
    std::string OpenTime;
    std::string Name;
    int UIHeaderId REFERS_TO(UIHeaderCfg.Id);
});

// Numbered parameters: 2 free refreshes, 3 refreshes, 5 refresh ticket.
CONFIG_ROW(ShopConfCfg, {
    std::string Name;
    int Value;
});

// Goods.
CONFIG_ROW(ShopItemCfg, {
    Key ProductID;
    int ShopID REFERS_TO(ShopCfg.Id);
    std::string ShopName;
    std::string ItemName;
    int TypeID;
    int ItemID THING_OF(TypeID);
    int ItemCount;
    int LimitGuildLevel;
    int LimitLevel;
    int LimitType;         // 0 none, 1 by day, else for ever
    IntList RefreshTime1;  // hour, minute
    IntList RefreshTime2;  // hour, minute
    int LimitPerBuy;
    int CurrencyType REFERS_TO(ItemsCfg.Id);
    int Price;
    int Discount;  // per cent of the full price; 0 none
    int TowerFloor;
    std::string AddedTime;
    std::string WithdrawTime;
});

// Price of the n-th refresh of the debris shop.
CONFIG_ROW(ShopRefleshCfg, {
    int ShopID REFERS_TO(ShopCfg.Id);
    int LowerTimes;
    int UpperTimes;
    int Currency;
    int Price;
});

// The two kinds of recruiting.
CONFIG_ROW(RecruitBaseCfg, {
    Key RecruitID;
    std::string Name;
    std::string Desc;
    int ConsumeType;
    int ConsumeItem REFERS_TO(ItemsCfg.Id);
    int ConsumeNum;
    int ItemID;
    int ItemCount;
    int DropID REFERS_TO(DropCfg.DropID);
    int GuarTimes;
    int GuarDrop REFERS_TO(DropCfg.DropID);
    int ExtraRation;
    int ExtraAdd;
    int TreasureID REFERS_TO(RecruitTreasureCfg.Id);
    int LimitTimes;
});

// Free draws.
CONFIG_ROW(RecruitFreeCfg, {
    Key RecruitID;
    std::string Desc;
    int DailyFreeTimes;
    IntList FreeTimesInterval;
});

// Boxes for many draws.
CONFIG_ROW(RecruitTreasureCfg, {
    Key TreasureID;
    int RecruitID REFERS_TO(RecruitBaseCfg.Id);
    int NextTreasure REFERS_TO(RecruitTreasureCfg.Id);
    std::string Desc;
    int RecruitTimes;
    int DropID REFERS_TO(DropCfg.DropID);
    int Icon REFERS_TO(IconsCfg.Id);
});

// The client does not load the tables below.

CONFIG_ROW(ShopGroupsCfg, {
    int ShopID;
    int LowerLevel;
    int UpperLevel;
    int Group;
    int Probability;
    int ProductID;
});

CONFIG_ROW(RecruitProbCfg, {
    int ExtraRatio;
    int Prob;
});

}  // namespace Velmark::Core::Model
