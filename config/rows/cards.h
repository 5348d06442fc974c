// Tables about idol cards, their growth, skills and buffs.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// An idol at one quality. Attributes are those of level 0.
CONFIG_ROW(CardCfg, {
    Key CardID;
    std::string Name;
    std::string Name2;
    std::string Desc;
    std::string ItemName;
    std::string ItemDesc;
    std::string ProfName;
    std::string ProfDesc;
    std::string Cv;
    int Sex;
    int Quality;     // 2 N, 3 R, 4 SR, 5 SSR, 6 SP
    int Profession;  // 1 actor, 2 singer, 3 dancer, 4 songwriter
    IntList JobTag REFERS_TO(JobFlagCfg.Id);
    IntList ActorType;
    int HireFeeType;
    int HireFee;
    int IsPlayer;
    int TransItem REFERS_TO(ItemsCfg.Id);
    int TransNum;
    int Icon REFERS_TO(IconsCfg.Id);
    std::string HeadIcon;
    std::string BodyPic;
    int HalfPic REFERS_TO(IconsCfg.Id);
    int ScreenPic REFERS_TO(IconsCfg.Id);
    std::string WeaponID;
    std::string SpineName;
    int FightSpineScale;  // thousandths
    std::string GUISpineName;
    int GUINameHeight;
    int GUISpineScale;     // per cent
    int SpineBloodHeight;  // hundredths of a unit
    int BuffHeight;        // tenths of a unit
    std::string Sound;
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
    int SkillNormal REFERS_TO(SkillCfg.Id);
    IntList SkillUltilate REFERS_TO(SkillCfg.Id);       // by skill level
    IntList Passiveness REFERS_TO(PassiveSkillCfg.Id);  // by skill level
    int BreakID REFERS_TO(CardBreakthroughCfg.BreakID);
    int AwakenID REFERS_TO(CardAwakenCfg.AwakenID);
    int LevelID REFERS_TO(CardLevelUpCfg.UpID);
    int TransID;
    std::string TransImg;
    int CardCode;  // the person, at any quality
    std::string DialogueImgAtlas;
    std::string DialogueImg;
    std::string Height;
    std::string Company;
    std::string CardBigBg;
    std::string CardNameBg;
    std::string CardDecoBg;
});

// Attributes that a level adds in all, not since the level before.
CONFIG_ROW(CardLevelUpCfg, {
    int UpID;
    int Level;
    int NeedExp;  // from the level before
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

// Steps of the breakthrough chains.
CONFIG_ROW(CardBreakthroughCfg, {
    int BreakID;
    std::string Desc;
    int BreakLevel;
    int Grade;
    std::string Label;
    int NeedLevel;
    int CostItemID1 REFERS_TO(ItemsCfg.Id);
    int ItemID1Num;
    int CostItemID2;
    int ItemID2Num;  // debris of the card itself
    int CoseCoin;
    int AddHP;
    int AddSpeed;
    int AddAttack;
    int AddDefend;
    int AddHit;
    int AddEvade;
    int AddCrit;
    int AddTenacity;
    int AddStateHit;
    int AddStateEvade;
    std::string ExtraDesc;
    int ExtraAttrType;  // counted from 1
    int ExtraAttrValue;
    int UpUltimateSkill;
    int UpPassiveSkill;
});

// Steps of the awakening chains, shown as stars.
CONFIG_ROW(CardAwakenCfg, {
    int AwakenID;
    int AwakenLevel;
    std::string Desc;
    int NeedBreakLevel;
    int CostItemID1 REFERS_TO(ItemsCfg.Id);
    int ItemID1Num;
    int CostItemID2 REFERS_TO(ItemsCfg.Id);
    int ItemID2Num;
    int CoseCoin;
    int AddHP;
    int AddSpeed;
    int AddAttack;
    int AddDefend;
    int AddHit;
    int AddEvade;
    int AddCrit;
    int AddTenacity;
    int AddStateHit;
    int AddStateEvade;
    int AddHPPercent;
    int AddAttackPercent;
    int AddDefinePercent;
    std::string EffectDesc;
    std::string EffectDesc2;
});

// What the player's own card needs for its next quality.
CONFIG_ROW(CardQualityUpCfg, {
    Key CardID REFERS_TO(CardCfg.Id);
    int Desc;
    std::string Desc0;
    std::string Desc1;
    std::string Desc2;
    std::string Desc3;
    int PlotReviewPart REFERS_TO(PlotReviewPartCfg.Part);
    int PlotReviewIndex;
    int StageID;
    int ConsumeItem1 REFERS_TO(ItemsCfg.Id);
    int Item1Count;
    int ConsumeItem2 REFERS_TO(ItemsCfg.Id);
    int Item2Count;
    int NextQualityCard REFERS_TO(CardCfg.Id);
});

// Formation slots after the first; row n opens slot n + 1.
CONFIG_ROW(CardConfCfg, {
    int Parms;  // player level
});

// The ten attributes, counted from 1.
CONFIG_ROW(FightAttrCfg, {
    std::string Name;
    int PowFactor;
    std::string Content;
    std::string Desc;
});

// Attribute values that count as 100 per cent at a level.
CONFIG_ROW(WarLevelFullCfg, {
    Key Level;
    int FullDefence;
    int FullHit;
    int FullDodge;
    int FullCritical;
    int FullToughness;
    int FullStateHit;
    int FullStateResist;
});

// Skills, one row for each level of a skill.
CONFIG_ROW(SkillCfg, {
    Key SkillID;
    std::string Name;
    std::string ReadOnly;
    std::string Intro;
    std::string Desc;
    std::string Icon;
    int ConsumedStar;
    int CoolDownRounds;
    std::string Script;
    std::string SkillAction;
    IntList SkillBeginEffect REFERS_TO(FightEffectCfg.Id);
    IntList SkillEffect REFERS_TO(FightEffectCfg.Id);
    IntList SkillHitEffect REFERS_TO(FightEffectCfg.Id);
    IntList SkillStrikeEffect REFERS_TO(FightEffectCfg.Id);
    IntList SkillTransEffect REFERS_TO(FightEffectCfg.Id);
    int CameraID REFERS_TO(FightCameraCfg.Id);
    int IsHitAllEffect;
    int IsUltimateSkill;
    int IsSupport;
    int SkillMoveSpeed;
    int64_t SkillBeginMusic;
    int64_t SkillBeginSound;
    int64_t SkillFlySound;
    int64_t SkillHitSound;
    int64_t SkillWhiteMaskWaitTime;  // hundredths of a second
    int64_t SkillWhiteMaskShowTime;  // hundredths of a second
    std::string SkillChangeShowImage;
    int EffectCameraUse;
});

// Passive skills, one row for each level of a skill.
CONFIG_ROW(PassiveSkillCfg, {
    Key PassiveSkillID;
    std::string Name;
    std::string Intro;
    std::string Desc;
    std::string Icon;
    std::string UnlockDesc;
    int ResidentID;
    std::string Script;
});

// Buffs; those above 320000 harm.
CONFIG_ROW(BuffCfg, {
    Key BuffID;
    std::string Name;
    std::string Desc;
    std::string Effect;
    int BuffType;
    std::string BuffBg;
    std::string BuffIcon;
    std::string BuffIconName;
    int IsDebuff;
    int NoDispel;
    std::string Script;
    std::string Action;  // "shuimian" or "xuanyun"
});

// The client does not load the tables below.

CONFIG_ROW(CardTransmigrationCfg, {
    int TransID;
    int TransLevel;
    int NeedExp;
    int TransCondition1;
    int TransCondition2;
    int TransCondition3;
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

}  // namespace Velmark::Core::Model
