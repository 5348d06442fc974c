// Tables about the contest between the platforms.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Rewards by rank and phase.
CONFIG_ROW(FactionRankRewardsCfg, {
    int Desc;
    int Phase;
    int RankStart;
    int RankEnd;
    int Rewards REFERS_TO(DropCfg.DropID);
    int SuccMailID REFERS_TO(MailTemplateCfg.Id);
    int FailMailID REFERS_TO(MailTemplateCfg.Id);
});

// Advisors for the finalists.
CONFIG_ROW(FactionShowAdvisorCfg, {
    Key Advisor;
    std::string Name;
    std::string Brief;
    std::string Desc;
    int Icon REFERS_TO(IconsCfg.Id);
    int BuffID REFERS_TO(GameBuffCfg.Id);
});

// Comfort for a losing streak, in ascending order.
CONFIG_ROW(FactionShowCoLoseCfg, {
    Key CoLose;
    int Buff1ID REFERS_TO(GameBuffCfg.Id);
    int Buff2ID REFERS_TO(GameBuffCfg.Id);
    std::string Desc;
});

// The judge for each profession.
CONFIG_ROW(FactionShowEvalCfg, {
    Key Profession;
    std::string Desc;
    int TutorIcon REFERS_TO(IconsCfg.Id);
    std::string TutorName;
    int Standard;
    std::string AuditionCom1;
    std::string AuditionCom2;
    std::string KnockOutCom;
    std::string FinalCom;
});

// Gifts for contestants; the first one is free.
CONFIG_ROW(FactionShowGiftCfg, {
    Key GiftID;
    int Desc;
    std::string PropName;
    std::string PropDesc;
    int ItemID REFERS_TO(ItemsCfg.Id);
    int Score;
    int Atmosphere;
    int Diamond;
});

// Votes and rewards by grade.
CONFIG_ROW(FactionShowGradeCfg, {
    Key Grade;
    int Desc;
    int Score;
    int Reward REFERS_TO(DropCfg.DropID);
    int TicketCount;
});

// What cheering brings.
CONFIG_ROW(FactionShowInspireCfg, {
    Key InspireTimes;
    std::string Desc;
    int BuffID REFERS_TO(GameBuffCfg.Id);
});

// Parameters of the contest, all in row 1.
CONFIG_ROW(FactionShowParamCfg, {
    int BandNum;
    int GiftFreeLimit;
    int GiftFreeRecover;
    int AuditionGradeLimit REFERS_TO(GradeCfg.Id);
    int InspireLimit;
    int InspireDiamond;
    int VoteCondition;
    int MaxCheerVal;
    int WinFactionRevive;
    int LoseFactionRevive;
});

// Phases of the contest.
CONFIG_ROW(FactionShowPhaseCfg, {
    Key Phase;
    std::string Desc;
    int Group1Num;
    int Group2Num;
    int Group3Num;
    int WinnerRewards REFERS_TO(DropCfg.DropID);
    int LoserRewards REFERS_TO(DropCfg.DropID);
    IntList CheerVal;
    IntList CheerRewards REFERS_TO(DropCfg.DropID);
    int VoteRewards;
    int WinnerVoteRewards REFERS_TO(DropCfg.DropID);
});

// Points by rank.
CONFIG_ROW(FactionShowRankingCfg, {
    int Desc;
    int Phase;
    int RankStart;
    int RankEnd;
    int Ranking;
});

// Lines of the live report.
CONFIG_ROW(FactionShowReportCfg, {
    Key ReportID;
    int Channel;
    std::string Prefix;
    std::string Content;
});

// Stages of the audition by level.
CONFIG_ROW(FactionShowStageCfg, {
    int LowerLevel;
    int UpperLevel;
    int StageID REFERS_TO(StagesCfg.StageID);
    int Score;
});

// Parts of the contest, in ascending order.
CONFIG_ROW(FactionShowTimeCfg, {
    Key PhasePart;
    int Desc;
    int Duration;  // seconds
    std::string StartDate;
    std::string EndDate;
});

// The client does not load the tables below.

CONFIG_ROW(FactionShowCoWinCfg, {
    Key CoWin;
    int Score;
});

CONFIG_ROW(FactionShowEndWinCfg, {
    Key EndWin;
    int Score;
});

}  // namespace Velmark::Core::Model
