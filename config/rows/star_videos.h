// Tables about star videos.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// Star videos.
CONFIG_ROW(AVWorksBaseCfg, {
    std::string ThemeName;
    std::string ItemName;
    std::string ItemDesc;
    int ItemIcon REFERS_TO(IconsCfg.Id);
    IntList Flag REFERS_TO(AVWorksCommentCfg.TagID);
    int Icon REFERS_TO(IconsCfg.Id);
    int Type;  // 1 film, 2 series, 3 music, 4 documentary, 5 theatre
    int Quality;
    int StarLevelLimit;
    int UpgradeID REFERS_TO(AVWorksUpgradeStarLevelCfg.UpgradeID);
    int InitStar;
    int ChapterNum;
    std::string Brief;
    TextList Phrase;                       // words that a new name must hold
    int TransInto REFERS_TO(ItemsCfg.Id);  // its debris
    int TransNum;
    std::string Post1;
    int Post1Type;
    int Post1Sex;
    std::string Post2;
    int Post2Type;
    int Post2Sex;
    std::string Post3;
    int Post3Type;
    int Post3Sex;
    std::string Post4;
    int Post4Type;
    int Post4Sex;
    std::string Post5;
    int Post5Type;
    int Post5Sex;
    std::string Post6;
    int Post6Type;
    int Post6Sex;
    int Tag1;
    int Tag1Score;
    int Tag2;
    int Tag2Score;
    int Tag3;
    int Tag3Score;
    int Source;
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
    int ActivateCurrency REFERS_TO(ItemsCfg.Id);
    int ActivateCost;
    int ApprovalCurrency;
    int ApprovalPrice;
    int ApproTime;
    int AttrModeID;
    int AttrItem REFERS_TO(ItemsCfg.Id);
    int AttrItemCount;
    std::string AttrsDesc;
    int AddFans;
    int SubFans;
    int AddBlackRatio;
    int SubBlackRatio;
});

// Chapters of star videos.
CONFIG_ROW(AVWorksChapCfg, {
    int ThemeID REFERS_TO(AVWorksBaseCfg.Id);
    std::string Note;
    int Chapter;
    int HighOrEnd;  // 1 theme song, 2 ending
    std::string Title;
    std::string Brief;
    int Time;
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

// Tags of star videos with what reviewers say about them.
CONFIG_ROW(AVWorksCommentCfg, {
    int TagID;
    std::string TagName;
    std::string CommentContent;
});

// Numbered parameters: 4 is the price of a new name, 5 its currency.
CONFIG_ROW(AVWorksConfCfg, {
    std::string Name;
    int Value;
});

// Debris that the next star costs.
CONFIG_ROW(AVWorksDebrisCostCfg, {
    std::string Desc;
    int Rarity;
    int StarLevel;
    int TargetStarLevel;
    int Cost1;  // its own debris; the others take debris of full star videos
    int Cost2;
    int Cost3;
    int Cost4;
});

// Items that make people talk about a star video.
CONFIG_ROW(AVWorksDiscConsumeCfg, {
    int ItemID REFERS_TO(ItemsCfg.Id);
    std::string ItemName;
    int AddDiscDegree;
});

// What each star adds, in ascending order.
CONFIG_ROW(AVWorksUpgradeStarLevelCfg, {
    int UpgradeID;
    int StarLevelID;
    int TotalDiscussion;
    int AddHp;
    int AddSpeed;
    int AddAttack;
    int AddDefend;
    int AddHit;
    int AddEvade;
    int AddCrit;
    int AddTenacity;
    int AddStateHit;
    int AddStateEvade;
});

// What each level of discussion adds, in ascending order.
CONFIG_ROW(AVWorksUpgradeDiscussionLevelCfg, {
    int UpgradeID;
    int StarLevelID;
    int DiscussionLevel;
    int AddHp;
    int AddSpeed;
    int AddAttack;
    int AddDefend;
    int AddHit;
    int AddEvade;
    int AddCrit;
    int AddTenacity;
    int AddStateHit;
    int AddStateEvade;
    std::string DiscussionLevelName;
    int DiscussionLevelExplanation;
});

// Events while a star video is made.
CONFIG_ROW(AVWorksEventCfg, {
    Key EventID;
    int ThemeID;
    int ChapID;
    int Tigger;
    int EventType;
    std::string Desc;
    int StageID;
    int FightDropID;
    std::string LiteraryDesc;
    int OptNum;
    std::string Literary1Opt;
    std::string Literary1Desc;
    int Literary1Drop;
    std::string Literary2Opt;
    std::string Literary2Desc;
    int Literary2Drop;
    std::string Literary3Opt;
    std::string Literary3Desc;
    int Literary3Drop;
    std::string Literary4Opt;
    std::string Literary4Desc;
    int Literary4Drop;
});

// Extra attributes to roll.
CONFIG_ROW(AVWorksAttrLibraryCfg, {
    int Type;
    std::string Note;
    int Level;
    int Value;
    int Prob;
});

// Texts about star videos.
CONFIG_ROW(AVWorksTextCfg, {
    int Type;
    std::string Text;
});

// The client does not load the tables below.

CONFIG_ROW(AVWorksAttrModeCfg, {
    int AttrMode;
    int Type;
    int AttrWeight;
    int LowLimit;
    int UpLimit;
    std::string Note;
});

CONFIG_ROW(AVWorksGiftsCfg, {
    int MaxCount;
    IntList TimePoint1;
    IntList TimePoint2;
    IntList TimePoint3;
    IntList TimePoint4;
    IntList TimePoint5;
    IntList TimePoint6;
    IntList TimePoint7;
    IntList TimePoint8;
    int DropID;
});

}  // namespace Velmark::Core::Model
