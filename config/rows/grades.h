// Tables about grades of the arena.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Grades, counted from 1 without gaps.
CONFIG_ROW(GradeCfg, {
    Key GradeID;
    std::string Name;
    int GradeLevel;
    int HaveArena;
    int GradeIcon REFERS_TO(IconsCfg.Id);
    int GradeMainUIIcon;
    std::string RankLabel;
    std::string CupEffect;
    std::optional<Vec3> CupEffectOffset;
});

// What it takes to be promoted into a grade.
CONFIG_ROW(GradeChallengeCfg, {
    Key GradeID;
    std::string Name;
    int MaxOffice;
    int MaxRegister;
    int AdmissionCount;
    int PromoteType;   // 1 battle, 2 assessment
    int PromoteParam;  // the stage of the battle
    int WeekTime1;
    IntList RegisterTime1;  // hour, minute to hour, minute
    IntList FightTime1;
    IntList DownGradeTime1;  // hour, minute
    int WeekTime2;
    IntList RegisterTime2;
    IntList FightTime2;
    IntList DownGradeTime2;
    int RequireLevel;
    int RequireFans;
    int RequireStage;
    int RequireGuildImpact;
    int RequireCyType REFERS_TO(ItemsCfg.Id);
    int RequireCyNum;
    IntList RegisterAnimateID REFERS_TO(PlotMain2Cfg.PlotId);
    IntList PromoteAnimateID REFERS_TO(PlotMain2Cfg.PlotId);
    IntList PromoteAfterAnimateID REFERS_TO(PlotMain2Cfg.PlotId);
    int BackMail;
    int CloseMail;
    int SuccessMail REFERS_TO(MailTemplateCfg.Id);
    int FailMail REFERS_TO(MailTemplateCfg.Id);
});

// Parameters of the arena, all in row 1.
CONFIG_ROW(GradeParamsCfg, {
    int GradeArenaFreeTimes;
    int GradeArenaFeeTimes;
    int GradeFee;  // diamonds
    int ArenaRankLimit;
    int GradeOpenPowerLimit;
});

// Daily rewards by arena rank; rank 0 is for rank 4 and below.
CONFIG_ROW(GradeRankRewardCfg, {
    int GradeID REFERS_TO(GradeCfg.Id);
    std::string Name;
    int Rank;
    int DropID REFERS_TO(DropCfg.DropID);
});

// What a grade brings.
CONFIG_ROW(GradeRewardCfg, {
    Key GradeID;
    std::string Name;
    std::string ChatTitle;
    int IdlePlayExpCoe;   // ten-thousandths
    int IdlePlayGoldCoe;  // ten-thousandths
    int ActiveRewardDrop;
    IntList AchiveRewardDrop REFERS_TO(DropCfg.DropID);
    int OnlineMsg;
    int ArenaSuccessDrop REFERS_TO(DropCfg.DropID);
    int ArenaFailDrop;
});

// The client does not load the tables below.

CONFIG_ROW(GradeRobotCfg, {
    Key ArenaRobotID;
    int Grade;
    int Rank;
    std::string Desc;
    int BossPos;
    std::string RobotName;
    int Monster1;
    int Monster2;
    int Monster3;
    int Monster4;
    int Monster5;
    int Coe;
    int FightPower;
});

}  // namespace Velmark::Core::Model
