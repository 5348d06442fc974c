// Tables about tasks, sign-in, activity and ranking rewards.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Chests for activity.
CONFIG_ROW(ActValueCfg, {
    int ActValue;
    int LevelDown;
    int LevelUp;
    int ExpRate;
    int DropID REFERS_TO(DropCfg.DropID);
});

// Daily tasks.
CONFIG_ROW(DailyTaskCfg, {
    Key TaskID;
    std::string Name;
    std::string Desc;
    int Icon;
    int HasTips;
    std::string TipsTime;
    std::string TipsDesc;
    int OpenLevelDown;
    int OpenLevelUp;
    int OpenFromSvrOpen;
    int OpenAtTime;
    int OpenWhenTaskFini;
    int OpenOnLUp;
    int OpenOnKUp;
    int PerOpenType;
    std::string PerOpenParam;
    int CondType;
    int CondParam;
    int TaskNum;
    int GotoType REFERS_TO(UIFormsTableCfg.Id);
    int GotoParam;
    int RewardActValue;
    int RewardRate;  // per cent
    int DropID REFERS_TO(DropCfg.DropID);
});

// Experience that tasks and lessons count with, by player level.
CONFIG_ROW(DailyTaskExpCfg, {
    Key LevelID;
    int ExpBase;
    int ActValueBase;
    int CourseExpBase;
});

// Rewards for minutes online on a new server.
CONFIG_ROW(OpenSvrOnlineCfg, {
    int OnlineTime;  // minutes
    int ItemType;
    int ItemID THING_OF(ItemType);
    int ItemCount;
});

// Rewards for signing in on a new server.
CONFIG_ROW(OpenSvrSevenSignCfg, {
    Key Day;
    int ItemType;
    int ItemID THING_OF(ItemType);
    int ItemCount;
    int ConsumeType;
    int ConsumeID REFERS_TO(ItemsCfg.Id);
    int ConsumeCount;
});

// Rankings and the rewards of their first ten places.
CONFIG_ROW(RankItemCfg, {
    int Range;
    std::string Note;
    std::string Tip;
    int DropType;
    int DropID1 REFERS_TO(DropCfg.DropID);
    int DropID2 REFERS_TO(DropCfg.DropID);
    int DropID3 REFERS_TO(DropCfg.DropID);
    int DropID4 REFERS_TO(DropCfg.DropID);
    int DropID5 REFERS_TO(DropCfg.DropID);
    int DropID6 REFERS_TO(DropCfg.DropID);
    int DropID7 REFERS_TO(DropCfg.DropID);
    int DropID8 REFERS_TO(DropCfg.DropID);
    int DropID9 REFERS_TO(DropCfg.DropID);
    int DropID10 REFERS_TO(DropCfg.DropID);
});

// Goals of the first seven days.
CONFIG_ROW(SevenAchieveCfg, {
    int Days;
    int TaskID;
    std::string TaskDesc;
    int TaskNum;
    int ParamE;
    int ParamX;
    int DropID REFERS_TO(DropCfg.DropID);
    int LinkID REFERS_TO(UIFormsTableCfg.Id);
});

// Chests for these goals.
CONFIG_ROW(SevenAchieveScoreRewardCfg, {
    int Score;
    int ItemID REFERS_TO(ItemsCfg.Id);
    int ItemCount;
});

// Tasks of the main line.
CONFIG_ROW(TaskCfg, {
    Key TaskID;
    std::string Name;
    std::string Desc1;
    std::string Desc2;
    int TaskType;
    int OpenType;
    int OpenParam;
    int ResetType;
    int Cond1Type;
    int Cond1Param1;
    int Cond1Param2;
    int Cond2Type;
    int Cond2Param1;
    int Cond2Param2;
    int CondNum;
    int Exp;
    int DropID REFERS_TO(DropCfg.DropID);
    int GotoType1 REFERS_TO(UIFormsTableCfg.Id);  // 22001 is the phone
    int GotoType2 REFERS_TO(UIFormsTableCfg.Id);
    int GotoParam;
    int PlotID1 REFERS_TO(PlotMain2Cfg.PlotId);  // for sex 1
    int PlotID2 REFERS_TO(PlotMain2Cfg.PlotId);  // for sex 2
});

// The client does not load the tables below.

CONFIG_ROW(AchievementCfg, {
    std::string Name;
    std::string Brief;
    int OpenCondition;
    int OpenParam1;
    int OpenParam2;
    int AchievementCondition;
    int AchieveParam1;
    int AchieveParam2;
    int RewardDropID;
});

CONFIG_ROW(ActivityCfg, {
    std::string Name;
    int ShowType;
    int ServerDay;
    int Hour;
    int Task;
    int Level;
    int Grade;
    int Period1Type;
    IntList Period1Params;
    IntList Begin1;
    IntList End1;
    int Period2Type;
    IntList Period2Params;
    IntList Begin2;
    IntList End2;
    IntList Begin3;
    IntList End3;
    IntList Begin4;
    IntList End4;
});

CONFIG_ROW(ActivityInfoBoardCfg, {
    Key ActId;
    int ActGroupId;
    std::string Tab1;
    std::string Tab2;
    int Priority;
    std::string Title;
    std::string Date;
    std::string Desc;
    int Pic;
    int Goto;
});

CONFIG_ROW(IRewardsCfg, {
    int Level;
    int Item;
    int Time;
    int BaseCount;
    int ExtraCount;
    int MaxCount;
    int HomeDrop;
});

}  // namespace Velmark::Core::Model
