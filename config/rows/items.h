// Tables about items, equipment, drops and where things come from.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Items, debris and currencies.
CONFIG_ROW(ItemsCfg, {
    std::string Name;
    int MiniIcon REFERS_TO(IconsCfg.Id);
    int Icon REFERS_TO(IconsCfg.Id);
    int Frame;
    int Quality;
    int Type;  // 1 item, 3 debris, 6 currency
    int SubType;
    IntList SubTypeParams;
    std::string Des;
    int Sort;
    int MaxGain;
    int MaxNum;
    IntList Source REFERS_TO(ItemSourceCfg.Id);
    int MinLv;
    int MaxLv;
    int UseType;  // 1 amount, 2 choice, 3 opens a form, 4 amount for the own card
    IntList UseParams1 REFERS_TO(DropCfg.DropID);
    IntList UseParams2 REFERS_TO(DropCfg.DropID);
    int UseLimit;
    int UseConsume;
    int UseConsumeTrans REFERS_TO(UIFormsTableCfg.Id);  // the form of UseType 3
    int SellType;
    int SoldCoin REFERS_TO(ItemsCfg.Id);
    int Price;
    int BindState;
    int TradeCD;
    int Composite;
    int Exchange;
    int LifetimeType;
    int Lifetime;
    int Shareable;
});

// Pieces of equipment.
CONFIG_ROW(EquipsCfg, {
    std::string Name;
    std::string Desc;
    int Icon REFERS_TO(IconsCfg.Id);
    int LargeIcons REFERS_TO(IconsCfg.Id);
    int EquipLv;
    int EquipSex;
    int EquipPro;
    int Quality;
    int Part;  // 1 hat, 2 cloth, 3 shoe, 4 headset, 5 handbag
    int SuitID;
    int SubSuitID REFERS_TO(EquipSuitCfg.SuitSubID);
    int IsAdvance;
    int InitAttrType1;  // counted from 1
    int InitAttrValue1;
    int InitAttrType2;  // counted from 1
    int InitAttrValue2;
    int IntensifyID REFERS_TO(EquipIntensifyCfg.IntensifyID);
    int RemodelID;
    int Sort;
    int DailyLimit;
    IntList Source REFERS_TO(ItemSourceCfg.Id);
    int SellType;
    int SoldCoin REFERS_TO(ItemsCfg.Id);
    int Price;
    int BindState;
    int TradeCD;
    int LifetimeType;
    int Lifetime;
    int Shareable;
});

// What the strengthening of a slot adds in all to the piece in it.
CONFIG_ROW(EquipIntensifyCfg, {
    int IntensifyID;
    int IntensifyLevel;
    int HatAttrValue1;
    int HatAttrValue2;
    int ClothAttrValue1;
    int ClothAttrValue2;
    int ShoeAttrValue1;
    int ShoeAttrValue2;
    int HeadsetAttrValue1;
    int HeadsetAttrValue2;
    int HandbagAttrValue1;
    int HandbagAttrValue2;
});

// What it costs to reach a strengthening level.
CONFIG_ROW(EquipIntensifyConsumeCfg, {
    Key IntensifyLevel;
    int ConsumeCoin;
});

// Bonuses of wearing several pieces of a suit.
CONFIG_ROW(EquipSuitCfg, {
    int SuitID;
    int SuitSubID;
    int Quality;
    std::string SuitName;
    std::string Desc;
    int ActiveCount;
    int AttrType;  // counted from 1
    int AttrValue;
});

// Things made of many pieces of another.
CONFIG_ROW(ItemComposeCfg, {
    Key StuffID REFERS_TO(ItemsCfg.Id);
    int StuffType;
    int StuffCount;
    int CompositionID THING_OF(CompositionType);
    int CompositionType;
    int IsSole;
});

// Ways to get a thing.
CONFIG_ROW(ItemSourceCfg, {
    std::string Name;
    int Icon;
    std::string Desc;
    int ConditionLevel;
    int ConditionRank;
    int ConditionMainline;
    int GotoBtn;
    int GotoID REFERS_TO(UIFormsTableCfg.Id);
    int Sign;
});

// Contents of drops; all rows with one DropID are one drop.
CONFIG_ROW(DropCfg, {
    int DropID;
    std::string Desc;
    int LevelLower;
    int LevelUpper;
    int Sex;
    int Profession;
    int GroupID;
    int Mode;
    int Weight;
    int DropType;
    int ItemID THING_OF(DropType);
    int Num;
});

// The client does not load the tables below.

CONFIG_ROW(EquipAdvanceCfg, {
    Key AdvEquipID;
    std::string Desc;
    int TurnEquipID;
    int ConsumeID1;
    int ConsumeNum1;
    int ConsumeID2;
    int ConsumeNum2;
    int ConsumeID3;
    int ConsumeNum3;
    int ConsumeCoin;
});

CONFIG_ROW(EquipRemodelCfg, {
    int RemodelID;
    int NeedLevel;
    int RemodelLevel;
    int ConsumeCoin;
    int Hp;
    int Speed;
    int Attack;
    int Defend;
    int Hit;
    int Evade;
    int Crit;
    int Tenacity;
    int StateHit;
    int StateEvade;
});

}  // namespace Velmark::Core::Model
