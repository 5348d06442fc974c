// Tables about partners and the bond with them.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Partners.
CONFIG_ROW(PartnerCfg, {
    Key PartnerID;
    std::string Name;
    int CardID REFERS_TO(CardCfg.Id);
    int Line;
    int GiftLine1;
    std::string GiftLine2;
    std::string UpgradeLine;     // at the highest level
    std::string UpgradeMaxLine;  // at any other level
    std::string ChatMaxLine;
    int MaxBondage;
    int MaxValidChatTimes;
    int MindReadSucRatio;
    int ChatLibID;
    std::string BgUI;
    int LockDate;
});

// Levels of the bond; the last row is the highest.
CONFIG_ROW(PartnerBondageCfg, {
    Key BondageLevel;
    std::string Name;
    int TargetLevel;
    int UpgradeBondage;
    std::string Unlock;
    std::string ToUnlock;
});

// Items that please partners.
CONFIG_ROW(PartnerGiftCfg, {
    Key ItemID REFERS_TO(ItemsCfg.Id);
    std::string Name;
    int AddDegree;
    int Favor1Degree;
    IntList Favor1PartnerID REFERS_TO(PartnerCfg.Id);
});

// Chats with partners and their answers.
CONFIG_ROW(PartnerChatCfg, {
    int ChatLibID;
    int PlotId REFERS_TO(PlotMain2Cfg.PlotId);
    int StepId;
    std::string Selection1;
    std::string Selection2;
    std::string ExtraSelection;
    IntList Reward;
    int ExtraReward;
    int ExtraPlob;
    int PlotIdSelection1 REFERS_TO(PlotMain2Cfg.PlotId);
    int PlotIdSelection2 REFERS_TO(PlotMain2Cfg.PlotId);
    int PlotExtraId REFERS_TO(PlotMain2Cfg.PlotId);
    std::string SuccessDesc;
    std::string FailDesc;
    int MaxTriggerTimes;
});

// Favours that lead from partner to partner.
CONFIG_ROW(PartnerCommissionCfg, {
    Key CommissionID;
    std::string Title;
    int PlotID1 REFERS_TO(PlotMain2Cfg.PlotId);
    int PlotID2 REFERS_TO(PlotMain2Cfg.PlotId);
    int PlotID3 REFERS_TO(PlotMain2Cfg.PlotId);
    int RelationshipID;
    int Partner1 REFERS_TO(PartnerCfg.Id);
    int Partner2 REFERS_TO(PartnerCfg.Id);
    int Partner3 REFERS_TO(PartnerCfg.Id);
    int AddBondage;
    int DropID REFERS_TO(DropCfg.DropID);
    int TriggerBondageLevel;
});

// Dates with partners.
CONFIG_ROW(PartnerDateCfg, {
    Key DateID;
    int Sex;
    int PartnerID REFERS_TO(PartnerCfg.Id);
    std::string Name;
    std::string StoryName;
    std::string Story;
    int PlotId REFERS_TO(PlotMain2Cfg.PlotId);
    int OpenPartnerLevel;
    int DropID REFERS_TO(DropCfg.DropID);
    int MindRead AT_TAG(11);
    int CostID;
});

// Events that bring a partner to the door.
CONFIG_ROW(PartnerEventCfg, {
    Key EventID;
    std::string Desc;
    int Sex;
    int Condition1;
    int Cond1Param1;
    int Cond1Param2;
    int Condition2;
    int Cond2Param1;
    int Cond2Param2;
    std::string TriggerTime;
    int DelayTime;
    int PartnerID REFERS_TO(PartnerCfg.Id);
    int InfoID;
    int VisitID REFERS_TO(PartnerVisitCfg.Id);
    int AddBondage;
});

// Visits of partners.
CONFIG_ROW(PartnerVisitCfg, {
    std::string VisitName;
    int VisitType;  // 1 gift, 2 challenge
    int PlotId REFERS_TO(PlotMain2Cfg.PlotId);
    int StageID;
    int RewardItem1 REFERS_TO(ItemsCfg.Id);
    int RewardCount1;
    int RewardItem2 REFERS_TO(ItemsCfg.Id);
    int RewardCount2;
});

// Facts about a partner, each revealed at a level of the bond.
CONFIG_ROW(PartnerDataCfg, {
    Key PartnerID REFERS_TO(PartnerCfg.Id);
    std::string Name;
    std::string CvName;
    std::string Birth;
    int BirthOpenLevel;
    std::string Height;
    int HeightOpenLevel;
    std::string Bloodtype;
    int BloodOpenLevel;
    std::string Weight;
    int WeightOpenLevel;
    std::string Character1;
    int Character1OpenLevel;
    std::string Character2;
    int Character2OpenLevel;
    std::string Habit1;
    int Habit1OpenLevel;
    std::string Habit2;
    int Habit2OpenLevel;
    std::string Habit3;
    int Habit3OpenLevel;
    std::string Hate1;
    int Hate1OpenLevel;
    std::string Hate2;
    int Hate2OpenLevel;
    std::string Hate3;
    int Hate3OpenLevel;
});

// Partners who know each other.
CONFIG_ROW(PartnerRelationshipCfg, {
    int RelationshipID;
    std::string Type;
    int PartnerAID REFERS_TO(PartnerCfg.Id);
    std::string PartnerAName;
    int PartnerBID REFERS_TO(PartnerCfg.Id);
    std::string PartnerBName;
    int InitBondage;
    int MaxBondage;
});

// Levels of popularity with all partners.
CONFIG_ROW(PartnerPopularityCfg, {
    Key RelationID;
    int TargetID;
    int UpgradeDegree;
    int AddHP;
    int HP;
    int AddSpeed;
    int Speed;
    int AddAttack;
    int Attack;
    int AddDefend;
    int Defend;
    int AddHit;
    int Hit;
    int AddEvade;
    int Evade;
    int AddCrit;
    int Crit;
    int AddTenacity;
    int Tenacity;
    int AddStateHit;
    int StateHit;
    int AddStateEvade;
    int StateEvade;
    int ExtraAttrType;
    int ExtraAttrValue;
    std::string UnlockDesc;
    std::string ToUnlockDesc;
});

// Circles in which partners move.
CONFIG_ROW(PartnerCircleCfg, {
    int CircleID;
    int PartnerID;
    std::string PartnerName;
    std::string CircleName;
});

// The client does not load the tables below.

CONFIG_ROW(IntimacyAssociateCfg, {
    int LowerLimit;
    int TopLimit;
    std::string PeriodName;
});

// Parameters kept one to a row: `Value` holds the number and `Note` the words beside it.
// `GuildParamsCfg` and `GradeParamsCfg` do the reverse, with one named member for each parameter
// and all of them in row 1. So a further parameter here is a further row and leaves the struct as
// it is, but `Value` can hold nothing except an int.
CONFIG_ROW(IntimacyConfCfg, {
    std::string Note;
    int Value;
});

// `PartnerID` is a single number, so a row can name just one partner; `PartnerGiftCfg` holds an
// `IntList` of partners instead. Two separate amounts stand beside it, `AddIntimacy` and
// `AddIntimacyOther`. No member is declared as `Key` and none has `REFERS_TO`, so the declaration
// itself ties `PartnerID` to no other table.
CONFIG_ROW(IntimacyGiftsCfg, {
    std::string Note;
    int GiftCount;
    int PartnerID;
    int AddIntimacy;
    int AddIntimacyOther;
});

// `PartnerID` is the `Key` here, as it is in `PartnerCfg` and `PartnerDataCfg`, but unlike the
// latter it is not declared to refer to `PartnerCfg`. The three `Nature` texts are separate
// members and not a list, so a fourth would need a new member. `PicRes` and `RoleRes` are strings,
// while `BaseRoleId`, `SayingVoice` and `VoiceActor` are numbers.
CONFIG_ROW(IntimacyPartnerCfg, {
    Key PartnerID;
    std::string PartnerName;
    int PartnerType;
    std::string NickName;
    int BaseRoleId;
    std::string Desc;
    std::string Saying;
    int SayingVoice;
    int VoiceActor;
    std::string Nature1;
    std::string Nature2;
    std::string Nature3;
    std::string Constellation;
    std::string Career;
    std::string PicRes;
    std::string RoleRes;
});

// Neither `NodeID` nor `TreeID` is declared as `Key`, so the struct does not promise that a node's
// number is enough to find one row. `AddIntimacy` and `AddProgress` are two separate amounts for
// the one `PartnerID`, and a change to one does not alter the other.
CONFIG_ROW(IntimacyPlotCfg, {
    int NodeID;
    int TreeID;
    std::string Note;
    int PartnerID;
    int AddIntimacy;
    int AddProgress;
});

// `PartnerID` is a plain int here and not the `Key` that it is in `IntimacyPartnerCfg`, so one
// partner may have several rows, for instance with different values of `Intimacy`. A lookup by
// partner must therefore be ready for more than one result. `Param1` and `Param2` have general
// names and no declared target table.
CONFIG_ROW(IntimacyValueCfg, {
    int PartnerID;
    std::string Note;
    int Intimacy;
    int Function;
    int RoleId;
    int Param1;
    int Param2;
    std::string VoiceDes;
});

// The members match those of `PartnerVisitCfg` in name, type and order, but here `PlotId` and the
// reward items have no `REFERS_TO`. The two are separate types, so a member added to one does not
// appear in the other, and `PartnerEventCfg.VisitID` refers to `PartnerVisitCfg`, not to this
// table. Each reward is a pair of item and count with the same final digit; a third reward would
// need two more members.
CONFIG_ROW(IntimacyVisitCfg, {
    std::string VisitName;
    int VisitType;
    int PlotId;
    int StageID;
    int RewardItem1;
    int RewardCount1;
    int RewardItem2;
    int RewardCount2;
});

}  // namespace Velmark::Core::Model
