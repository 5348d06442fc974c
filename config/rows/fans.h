// Tables about fans and their club.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Levels by number of fans, without gaps.
CONFIG_ROW(FansAttrCfg, {
    int LowerLimit;
    int UpperLimit;  // the last number within
    int Grade;
    int Hp;
    int Speed;
    int Attack;
    int Defind;
    int Hit;
    int Evade;
    int Crit;
    int Tenacity;
    int StateHit;
    int StateEvade;
});

// The four groups of the fan club.
CONFIG_ROW(FansClassCfg, {
    Key FansClassID;
    std::string Desc;
    int InitClassFans;
    std::string FansGroupDesc;
    std::string FansLeaderName1;
    int FansLeaderPic1 REFERS_TO(IconsCfg.Id);
    std::string FansLeaderName2;
    int FansLeaderPic2 REFERS_TO(IconsCfg.Id);
});

// Letters from the heads of the groups.
CONFIG_ROW(FansClassLetterCfg, {
    int FansClassID REFERS_TO(FansClassCfg.Id);
    int Level;
    std::string LetterTitle1;
    std::string Letter1;
    std::string LetterAuthor1;
    std::string LetterTitle2;
    std::string Letter2;
    std::string LetterAuthor2;
});

// Members that the fan club can hold at each player level.
CONFIG_ROW(FansClassLevelCfg, {
    Key LevelID;
    int ClassFansNum;
});

// Tasks of the fan club.
CONFIG_ROW(FansClubActivityCfg, {
    Key ClubActivityID;
    std::string Name;
    int LowerLevel;
    int UpperLevel;
    int Star;
    int FansClass REFERS_TO(FansClassCfg.Id);
    int NeedFans;
    int Time;  // minutes
    int IsSpeedConsume;
    int SpeedUpConsume;
    int AddFans;
    int ReduceBlackRatio;
    std::string DescText;
});

// How much the n-th round of a day still brings, in thousandths.
CONFIG_ROW(FansClubActivityRoundsCfg, {
    Key Round;
    int RewardRatio;
});

// Parameters of the fans, all in row 1.
CONFIG_ROW(FansParamsCfg, {
    int OfflineTime;  // hours
    int OfflineReduceFans;
    int PopularityStageFee;
    int PopularityStageFeeTimes;
    int PopularityStageFreeTimes;
    int DailyClubActivityTimes;
    int ClubActivityCount;
    std::string MaleInfoDescription;
    std::string FemaleInfoDescription;
    int DailyClubRefreshTimes;
    int AddClubRefreshItem REFERS_TO(ItemsCfg.Id);
    int ZeroBlackReward REFERS_TO(DropCfg.DropID);
});

// Good causes to donate to.
CONFIG_ROW(FansPublicBenefitCfg, {
    std::string Name;
    std::string Initiator;
    int LowerLevel;
    int UpperLevel;
    std::string PictureID;
    IntList WeekTime;
    std::string Desc;
    int DailyContribution;
    int CurrencyID REFERS_TO(ItemsCfg.Id);
    int Consume;
    std::string UIText;
    std::string PopupText;
    int DropID REFERS_TO(DropCfg.DropID);
    int AddFans;
    int ReduceBlackRatio;  // per cent
    int DelayShow;
    std::string FansText;
});

// Sentences of the fan notes.
CONFIG_ROW(FansStateCfg, {
    Key FansStateID;
    std::string StateText;
});

// Events among the fans.
CONFIG_ROW(FansEventCfg, {
    Key FansEventID;
    std::string EventDesc;
    int LowerLevel;
    int UpperLevel;
    int AddBlackLowerLimit;
    int AddBlackUpperLimit;
});

// Tags that describe the fans.
CONFIG_ROW(FansContractCfg, {
    int Type;  // 1 character, 2 feature, 3 hobby
    std::string Trait;
});

// Proposed names for the fans, numbered without gaps.
CONFIG_ROW(FansNicknameCfg, {
    Key NameID;
    std::string FansName;
});

// Provinces; the place in the table, counted from 0, is the code.
CONFIG_ROW(FansProvinceCityCfg, { std::string Province; });

// The client does not load the tables below.

CONFIG_ROW(FansBlackAttrCfg, {
    int LowerLimit;
    int UpperLimit;
    int AdditionRatio;
});

CONFIG_ROW(FansClubActivityTimesCfg, {
    std::string Desc;
    int LowerLevel;
    int UpperLevel;
    int DailyActivityTimes;
});

CONFIG_ROW(FansEventProbabilityCfg, {
    IntList TriggerTime;
    int Probability;
});

}  // namespace Velmark::Core::Model
