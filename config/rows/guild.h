// Tables about guilds: positions, buildings, stages and their rewards.
#pragma once

#include "config/row.h"

namespace Velmark::Core::Model {

// The two platforms.
CONFIG_ROW(AllianceCfg, {
    std::string Name;
    std::string LargeIcon;
    std::string Icon;
    std::string Desc;
});

// Rights of a position; 1 grants, anything else refuses.
CONFIG_ROW(GuildAuthorityCfg, {
    std::string Name;
    int Disband;
    int ModifyName;
    int ModifyTenet;
    int ModifyBadge;
    int Appoint;
    int Admit;
    int SendMail;
    int FacilityUpgrade;
    int ModifySetting;
    std::string Desc;
});

// Ways to contribute to the guild.
CONFIG_ROW(GuildContributeCfg, {
    std::string Icon;
    std::string Name;
    int ItemId REFERS_TO(ItemsCfg.Id);
    int PriceType;
    int PriceNum;
    int Money;
    int Contribute;
});

// Levels of the depot.
CONFIG_ROW(GuildDepotCfg, {
    Key Level;
    int Cost;
    std::string Desc;
});

// Levels of the secretariat.
CONFIG_ROW(GuildSecretariatCfg, {
    Key Level;
    int Cost;
    int MemberLimit;
    std::string Desc;
});

// How many may hold each position, by guild level.
CONFIG_ROW(GuildMemberLimitCfg, {
    Key GuildLevel;
    std::string Desc;
    int Chairman;
    int ViceChairman;
    int SecretaryGeneral;
    int ViceSecretaryGeneral;
    int Council;
    int Member;
});

// Choices for the level that applicants need; row n is choice n.
CONFIG_ROW(GuildLvConditionCfg, { int Level; });

// Choices for the rank that applicants need; row n is choice n.
CONFIG_ROW(GuildRankConditionCfg, {
    int RankID;
    std::string RankName;
});

// Stages that a guild fights together.
CONFIG_ROW(GuildStageCfg, {
    Key GuildStageID;
    std::string Name;
    std::string Pack;
    int StageID REFERS_TO(StagesCfg.StageID);
    std::string BossName;
    int BossIcon REFERS_TO(IconsCfg.Id);
    std::string ShowSource;
    std::string Bubbling;
    int Influence;
    int ChallengeDrop;
    int LastHitDrop REFERS_TO(DropCfg.DropID);
    int PassMail;
    int PassDrop REFERS_TO(DropCfg.DropID);
});

// Rewards by damage rank; rank 0 is for all the others.
CONFIG_ROW(GuildStageRewardsCfg, {
    int StageId REFERS_TO(GuildStageCfg.Id);
    int Rank;
    int Mail;
    int DropId REFERS_TO(DropCfg.DropID);
});

// Entries of a guild's log.
CONFIG_ROW(GuildEventsCfg, {
    std::string Content;
    int EventType;
});

// Parameters of guilds, all in row 1.
CONFIG_ROW(GuildParamsCfg, {
    int GuildStageTimes;
    int GuildPayFundTimes;
    int GuildJoinCD;      // seconds
    int GuildBuildMoney;  // diamonds
});

// Labels that contestants choose for themselves.
CONFIG_ROW(MemberLabelCfg, { std::string Label; });

}  // namespace Velmark::Core::Model
