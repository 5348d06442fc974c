// Tables about lessons and gigs.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Courses that a player can take.
CONFIG_ROW(CourseCfg, {
    Key CourseID;
    std::string Type;
    std::string Desc;
    int LessonCount;
    int PerOpenType;
    std::string PerOpenParam;
    std::string PerOpenDesc;
    int UpgradeLimit;
    int CD;  // minutes
    int LaterCD;
    int RestExpDropID REFERS_TO(DropCfg.DropID);
    int ExpA;
    int ExpB;
    int ExtraProb;
    int NpcID REFERS_TO(CardCfg.Id);
    std::string ImgFlag;
});

// Lessons of the courses.
CONFIG_ROW(CourseLessonCfg, {
    Key LessonID;
    int CourseID REFERS_TO(CourseCfg.Id);
    int CourseLevel;
    int IsExtra;
    int LessonType;  // 1 fight, 2 quiz, 3 mini-game
    IntList PlotRandomId REFERS_TO(PlotMain2Cfg.PlotId);
    std::string Desc;
    int LowerLevel;
    int UpperLevel;
    int Difficulty;
    int RandomID;  // the level of the mini-game
    int DifficultyRatio;
    IntList DropID REFERS_TO(DropCfg.DropID);
    int Score;
});

// Fights of the fight lessons.
CONFIG_ROW(CourseFightCfg, {
    Key FightID;
    int RandomID;
    int StageID REFERS_TO(StagesCfg.StageID);
});

// Questions of the quiz lessons.
CONFIG_ROW(CourseFAQCfg, {
    Key TestID;
    int RandomID;
    std::string Desc;
    std::string Question;
    std::string Option1;
    std::string Option2;
    std::string Option3;
    std::string Option4;
    int Answer;
});

// How much the n-th lesson of a day still brings.
CONFIG_ROW(CourseRoundCfg, {
    Key RoundID;
    int RewardRatio;  // per cent
});

// Upgrades of the courses.
CONFIG_ROW(CourseUpgradeCfg, {
    Key UpgradeID;
    std::string Desc;
    int CourseID REFERS_TO(CourseCfg.Id);
    int CurLevel;
    int TargetLevel;
    int FirstPlotId REFERS_TO(PlotMain2Cfg.PlotId);
    int CurrencyID1 REFERS_TO(ItemsCfg.Id);
    int Price1;
    int CurrencyID2 REFERS_TO(ItemsCfg.Id);
    int Price2;
    int NeedRound;
    int CurRewardDropID REFERS_TO(DropCfg.DropID);
    int TargetRewardDropID REFERS_TO(DropCfg.DropID);
});

// Places that hire idols.
CONFIG_ROW(PlaceCfg, {
    Key PlaceID;
    std::string Name;
    std::string BuildTime;
    std::string Arrange1;
    std::string Arrange2;
    std::string Desc;
    int UnlockLevel;
    int StageID REFERS_TO(StagesCfg.StageID);
    int UnlockTextID REFERS_TO(TextCfg.Id);
});

// Levels of the places.
CONFIG_ROW(PlaceLevelCfg, {
    int PlaceID REFERS_TO(PlaceCfg.Id);
    int PlaceName;
    int PlaceLevel;
    int StageID REFERS_TO(StagesCfg.StageID);
    std::string Interviewer;
    int WorkerNum;
    IntList MatchRatio;  // per cent for one tag, for both tags
    std::string JobTitle;
    int GroupID;
    int SpeedUpDiamondCoe;  // hundredths of a diamond per minute
    IntList DoneTimes;
    IntList DoneDropID REFERS_TO(DropCfg.DropID);
    IntList DoneAddRatio;
    int NextRequireTimes;
    int NextRequireLevel;
    int RewardID REFERS_TO(ItemsCfg.Id);
    int RewardNum;
});

// Jobs at the places.
CONFIG_ROW(PlaceJobCfg, {
    Key JobID;
    int GroupID;
    std::string Name;
    std::string Type;
    std::string Desc;
    std::string Brief;
    IntList RoleFlags REFERS_TO(JobFlagCfg.Id);
    int Time;
});

// Tags that make a card fit for a job.
CONFIG_ROW(JobFlagCfg, {
    Key Flag;
    std::string Name;
});

// Slots of the schedule.
CONFIG_ROW(JobQueueCfg, {
    Key QueueNum;
    int Level;
    int UnlockDiamond;
});

// Things that happen at the places.
CONFIG_ROW(JobEventCfg, {
    Key EventID;
    int LowerLevel;
    int UpperLevel;
    int TriggerType;
    std::string Desc;
    int DropID REFERS_TO(DropCfg.DropID);
});

}  // namespace Velmark::Core::Model
