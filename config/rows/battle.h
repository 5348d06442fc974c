// Tables about stages, monsters, cameras and effects of battles.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Stages of the main line, numbered without gaps.
CONFIG_ROW(MainStageCfg, {
    Key StageID REFERS_TO(StagesCfg.StageID);
    std::string Name;
    int TaskID REFERS_TO(TaskCfg.Id);
    int PrevStageID REFERS_TO(MainStageCfg.Id);
    int Preview;
    int Sweep;
    int RecommendFightPower;
    IntList DropID REFERS_TO(DropCfg.DropID);
    int IdlePlayExp;
    int IdlePlayCoin;
    IntList IdleDropId REFERS_TO(DropCfg.DropID);
});

// Waves of the stages; all rows with one StageID are one stage.
CONFIG_ROW(StagesCfg, {
    int StageID;
    std::string StageName;
    int StageType;
    int MonsterIndex;  // the wave, from 1
    std::string Desc;
    int CloseUpBoss;
    IntList DialogueID REFERS_TO(StageDialogueCfg.DialogueID);  // for sex 2, then for sex 1
    int Monster1 REFERS_TO(MonsterAttrCfg.Id);
    int Monster2 REFERS_TO(MonsterAttrCfg.Id);
    int Monster3 REFERS_TO(MonsterAttrCfg.Id);
    int Monster4 REFERS_TO(MonsterAttrCfg.Id);  // the boss
    int Monster5 REFERS_TO(MonsterAttrCfg.Id);
    int BossPos;
    int MonsterFightPower;
    int RecommendFightPower;
    std::string SceneMap;
});

// Lines spoken in battles, in the order in which they come.
CONFIG_ROW(StageDialogueCfg, {
    int DialogueID;
    int Order;
    int ShowPoint;
    int Speaker;  // a card or a monster
    std::string Content;
});

// Monsters and their strength.
CONFIG_ROW(MonsterAttrCfg, {
    Key MonsterID;
    int Index;
    std::string Desc;
    int FacadeID REFERS_TO(MonsterFacadeCfg.Id);
    int MonsterLevel;
    int HpCoe;
    int SpeedCoe;
    int AttackCoe;
    int DefineCoe;
    int HitCoe;
    int EvadeCoe;
    int CritCoe;
    int TenacityCoe;
    int StateHitCoe;
    int StateEvadeCoe;
    int Hp;
    int Speed;
    int Attack;
    int Define;
    int Hit;
    int Evade;
    int Crit;
    int Tenacity;
    int StateHit;
    int StateEvade;
});

// Looks of monsters.
CONFIG_ROW(MonsterFacadeCfg, {
    Key FacadeID;
    int Index;
    std::string Name;
    std::string Desc;
    int NameColor;
    std::string HeadIcon;
    std::string SpineName;
    int SpineScale;        // thousandths
    int BuffHeight;        // tenths of a unit
    int SpineBloodHeight;  // hundredths of a unit
    std::string DialogueImgAtlas;
    std::string DialogueImg;
    std::string MonsterBattlePic;
    int NormalSkillID REFERS_TO(SkillCfg.Id);
    int UltimateSkillID REFERS_TO(SkillCfg.Id);
    int PassiveSkillID;
});

// Camera moves of skills. An absent place keeps the one before.
CONFIG_ROW(FightCameraCfg, {
    Key CameraID;
    std::string Name;
    std::string CameraShakeType;            // "Shake_X" or "Shake_Y"
    std::optional<Vec3> CameraCLeftOffset;  // all places in hundredths of a unit
    std::optional<Vec3> CameraCRightOffset;
    std::optional<Vec3> CameraCCenterOffset;
    int IsAttackShow;
    std::optional<Vec3> CameraFeatureAllLeft;
    std::optional<Vec3> CameraFeatureAllRight;
    std::optional<Vec3> CameraCLeftSlowOffset;
    std::optional<Vec3> CameraCCenterSlowOffset;
    std::optional<Vec3> CameraCRightSlowOffset;
    std::optional<Vec3> CameraCloseOffset;
    std::optional<Vec3> CameraFarOffset;
    std::optional<Vec3> CameraUpOffset;
    std::optional<Vec3> CameraMoveOffset;
    int NormalSpeed;  // all times in hundredths of a second
    int CPiontSpeed;
    int HurtSpeed;
    int SlowSpeed;
    int FaceCloseSpeed;
    int FaceUpSpeed;
    int FaceFarSpeed;
    int BeforeMoveStayTime;
    int BeforeFaceSlowTime;
    int FaceStayTime;
});

// Effects of battles.
CONFIG_ROW(FightEffectCfg, {
    int SkillID;
    std::string EffectName;
    std::string EffectShowName;
});

// Buffs of the contest.
CONFIG_ROW(GameBuffCfg, {
    Key BuffID;
    std::string Desc;
    int IsReduce;
    IntList AttrType;
    IntList AttrVal;
    std::string BuffIcon;
});

// The client does not load the tables below.

CONFIG_ROW(MainEventCfg, {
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
    int PartnerID;
    int InfoID;
    int VisitID;
    int AddProgress;
    int AddIntimacy;
});

CONFIG_ROW(MonsterDynStandardCfg, {
    Key MonsterLevel;
    int StdHp;
    int StdSpeed;
    int StdAttack;
    int StdDefine;
    int StdHit;
    int StdEvade;
    int StdCrit;
    int StdTenacity;
    int StdStateHit;
    int StdStateEvade;
});

CONFIG_ROW(WarParamsCfg, {
    Key WarTypeID;
    int InitStar;
    int StarRecover;
    int MaxStar;
    int FixedHitRate;
    int DodgeCoefficent;
    int CritCoefficent;
    int MaxDefenceRate;
    int MaxRounds;
});

}  // namespace Velmark::Core::Model
