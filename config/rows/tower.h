// Tables about the tower and the sweeps.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Floors of the tower: five lines of grids.
CONFIG_ROW(TowerFloorCfg, {
    Key FloorID;
    IntList Line1;
    IntList Line2;
    IntList Line3;
    IntList Line4;
    IntList Line5;
    int SweepDrop REFERS_TO(DropCfg.DropID);
    int SweepCrit;
    int CritRatio;
    int StageID REFERS_TO(StagesCfg.StageID);
    int BossReward REFERS_TO(DropCfg.DropID);
});

// What happens on a grid.
CONFIG_ROW(TowerEventCfg, {
    Key EventID;
    int LowerFloor;
    int UpperFloor;
    std::string Desc;
    int EventType;  // 1 on, 2 back, 3 jump, 4 buff, 5 fight, 6 game, 8 box, 9 lot, 11 boss
    int EventParam;
    int DropID REFERS_TO(DropCfg.DropID);
    int Weight;
    std::string Icon;
    int RoleLimit;
});

// Mini-games in the tower.
CONFIG_ROW(TowerGameCfg, {
    Key GameID REFERS_TO(MiniGameCfg.Id);
    std::string Desc;
    int LevelID;
    IntList Score;
    IntList RewardDrop REFERS_TO(DropCfg.DropID);
});

// Buffs that last in the tower.
CONFIG_ROW(TowerBuffCfg, {
    Key BuffID;
    std::string Desc;
    int IsReduce;
    int AttrType;
    int AttrVal;
    std::string BuffIcon;
    int Quality;
});

// Buffs for sale.
CONFIG_ROW(TowerShopCfg, {
    Key ProductID;
    std::string Desc;
    int BuffID REFERS_TO(TowerBuffCfg.Id);
    int Num;
    int RABottleNum;  // price
    int RequireFloor;
    int IsLimit;
});

// Parameters of the tower, all in row 1.
CONFIG_ROW(TowerParamCfg, {
    int ResetTimes;
    int SweepTimes;
    int SweepCoe;  // per cent of the highest floor
    IntList PlotId REFERS_TO(PlotMain2Cfg.PlotId);
});

// Lots that can be drawn.
CONFIG_ROW(TowerLotCfg, {
    Key LotID;
    std::string Desc;
    int XiongJi;
    std::string AdaptoDo;
    std::string UnadaptoDo;
    int DropID REFERS_TO(DropCfg.DropID);
    int Weight;
});

// Chapters of the sweeps, in order.
CONFIG_ROW(SweepMainCfg, {
    std::string Name;
    std::string Tip;
    int SweepMainStageID;
    IntList PlotID REFERS_TO(PlotMain2Cfg.PlotId);
    int RequireLevel;
    int OpenCondition;
    int param1;
    int param2;
    int SpecailShowItem;
    std::string BgImg;
});

// Stages of the sweeps.
CONFIG_ROW(SweepStageCfg, {
    Key SweepID;
    int SweepMainStage REFERS_TO(SweepMainCfg.Id);
    int SweepStageIndex;
    std::string SweepName;
    int StageID REFERS_TO(StagesCfg.StageID);
    int Exp;
    IntList DropID REFERS_TO(DropCfg.DropID);
    IntList SvrDropID;
    IntList FirstDropID REFERS_TO(DropCfg.DropID);
    IntList FirstDrop;
    int IsSpecialDrop;
    int ShowHouse;
    int SpecialDropID REFERS_TO(DropCfg.DropID);
    int MaxSpecailDropCnt;
    TextList SpecialTime;  // time of day
    int SpecialDuration;   // minutes
    int ConsumeType;
    int ConsumeID REFERS_TO(ItemsCfg.Id);
    int ConsumeCnt;
    int CurrencyType REFERS_TO(ItemsCfg.Id);
    int Price;
});

// Tips read out at some hours; the first row of a kind sets them.
CONFIG_ROW(SweepTipCfg, {
    int Kind;
    std::string Content;
    int Interval;       // seconds
    int Duration;       // seconds
    IntList StartTime;  // hour, minute
    IntList EndTime;    // hour, minute
});

// Challenges of a day by level.
CONFIG_ROW(SweepChallengeCfg, {
    Key Level;
    int MaxChallengeTimes;
});

// Price and recovery of the sweeps.
CONFIG_ROW(SweepConfCfg, {
    int Recovery;
    int SweepSinglePrice;
});

}  // namespace Velmark::Core::Model
