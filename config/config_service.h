// All config tables that the client loads. Features read rows like this:
//     const auto* row = ConfigService::Instance().GuildDepotCfgList.GetOne(level);
#pragma once

#include "config/config_list.h"
#include "config/rows/bar.h"
#include "config/rows/battle.h"
#include "config/rows/cards.h"
#include "config/rows/faction_show.h"
#include "config/rows/fans.h"
#include "config/rows/general.h"
#include "config/rows/grades.h"
#include "config/rows/guild.h"
#include "config/rows/items.h"
#include "config/rows/lessons.h"
#include "config/rows/partners.h"
#include "config/rows/phone.h"
#include "config/rows/shop.h"
#include "config/rows/star_videos.h"
#include "config/rows/story.h"
#include "config/rows/tasks.h"
#include "config/rows/tower.h"

namespace Velmark::Core::XProto {

class ConfigService {
public:
    ConfigService();
    static ConfigService& Instance();

    // In the order in which start-up asks for them.
    const std::vector<ConfigTable*>& Tables() const { return m_Tables; }
    ConfigTable* FindTable(std::string_view rowClass) const;

private:
    std::vector<ConfigTable*> m_Tables;

public:
    ConfigList<Model::TextCfg> TextCfgList{&m_Tables};
    ConfigList<Model::ErrorCodeCfg> ErrorCodeCfgList{&m_Tables};
    ConfigList<Model::UIHeaderCfg> UIHeaderCfgList{&m_Tables};
    ConfigList<Model::UIFormsTableCfg> UIFormsTableCfgList{&m_Tables};
    ConfigList<Model::UIPopEventCfg> UIPopEventCfgList{&m_Tables};
    ConfigList<Model::UIWidgetsTableCfg> UIWidgetsTableCfgList{&m_Tables};
    ConfigList<Model::SystemOpenCfg> SystemOpenCfgList{&m_Tables};
    ConfigList<Model::PlayerInitCfg> PlayerInitCfgList{&m_Tables};
    ConfigList<Model::PlotMainCfg> PlotMainCfgList{&m_Tables};
    ConfigList<Model::PlotSceneEffectCfg> PlotSceneEffectCfgList{&m_Tables};
    ConfigList<Model::PlotRoleCfg> PlotRoleCfgList{&m_Tables};
    ConfigList<Model::PlotDialogCfg> PlotDialogCfgList{&m_Tables};
    ConfigList<Model::PlotInteractiveCfg> PlotInteractiveCfgList{&m_Tables};
    ConfigList<Model::PlotNotebookCfg> PlotNotebooksCfgList{&m_Tables};
    ConfigList<Model::PlotResPreloadCfg> PlotResPreloadCfgList{&m_Tables};
    ConfigList<Model::PlotMain2Cfg> PlotMain2CfgList{&m_Tables};
    ConfigList<Model::RoleMovementCfg> RoleMovementCfgList{&m_Tables};
    ConfigList<Model::ItemsCfg> ItemsCfgList{&m_Tables};
    ConfigList<Model::IconsCfg> IconsCfgList{&m_Tables};
    ConfigList<Model::ItemSourceCfg> ItemSourceCfgList{&m_Tables};
    ConfigList<Model::ItemComposeCfg> ItemComposeCfgList{&m_Tables};
    ConfigList<Model::DropCfg> DropCfgList{&m_Tables};
    ConfigList<Model::NameRandomSortCfg> NameRandomSortCfgList{&m_Tables};
    ConfigList<Model::NameRandomExtractCfg> NameRandomExtractCfgList{&m_Tables};
    ConfigList<Model::FansNicknameCfg> FansNicknameCfgList{&m_Tables};
    ConfigList<Model::HeadIconCfg> HeadIconCfgList{&m_Tables};
    ConfigList<Model::CardCfg> CardCfgList{&m_Tables};
    ConfigList<Model::CardLevelUpCfg> CardLevelUpCfgList{&m_Tables};
    ConfigList<Model::EquipsCfg> EquipsCfgList{&m_Tables};
    ConfigList<Model::EquipIntensifyCfg> EquipIntensifyCfgList{&m_Tables};
    ConfigList<Model::EquipIntensifyConsumeCfg> EquipIntensifyConsumeCfgList{&m_Tables};
    ConfigList<Model::EquipSuitCfg> EquipSuitCfgList{&m_Tables};
    ConfigList<Model::CardConfCfg> CardConfCfgList{&m_Tables};
    ConfigList<Model::CardBreakthroughCfg> CardBreakthroughCfgList{&m_Tables};
    ConfigList<Model::CardAwakenCfg> CardAwakenCfgList{&m_Tables};
    ConfigList<Model::CardQualityUpCfg> CardQualityUpCfgsList{&m_Tables};
    ConfigList<Model::SkillCfg> SkillCfgList{&m_Tables};
    ConfigList<Model::PassiveSkillCfg> PassiveCfgList{&m_Tables};
    ConfigList<Model::BuffCfg> BuffCfgList{&m_Tables};
    ConfigList<Model::FightCameraCfg> FightCameraCfgList{&m_Tables};
    ConfigList<Model::WarLevelFullCfg> WarLevelFullCfgList{&m_Tables};
    ConfigList<Model::FightEffectCfg> FightEffectCfgList{&m_Tables};
    ConfigList<Model::FightAttrCfg> FightAttrCfgList{&m_Tables};
    ConfigList<Model::DanmuShowCfg> DanmuShowCfgList{&m_Tables};
    ConfigList<Model::PlotReviewPartCfg> PlotReviewPartCfgList{&m_Tables};
    ConfigList<Model::StagesCfg> StagesCfgList{&m_Tables};
    ConfigList<Model::MainStageCfg> MainStageCfgList{&m_Tables};
    ConfigList<Model::MonsterFacadeCfg> MonsterFacadeCfgList{&m_Tables};
    ConfigList<Model::MonsterAttrCfg> MonsterAttrCfgList{&m_Tables};
    ConfigList<Model::StageDialogueCfg> StageDialogueCfgList{&m_Tables};
    ConfigList<Model::InteractiveCfg> InteractiveCfgList{&m_Tables};
    ConfigList<Model::IContentCfg> IContentCfgList{&m_Tables};
    ConfigList<Model::TaskCfg> TaskCfgList{&m_Tables};
    ConfigList<Model::GuildDepotCfg> GuildDepotCfgList{&m_Tables};
    ConfigList<Model::GuildAuthorityCfg> GuildAuthorityCfgList{&m_Tables};
    ConfigList<Model::GuildContributeCfg> GuildContributeCfgList{&m_Tables};
    ConfigList<Model::GuildSecretariatCfg> GuildSecretariatCfgList{&m_Tables};
    ConfigList<Model::GuildMemberLimitCfg> GuildMemberLimitCfgList{&m_Tables};
    ConfigList<Model::GuildLvConditionCfg> GuildLvConditionCfgList{&m_Tables};
    ConfigList<Model::GuildRankConditionCfg> GuildRankConditionCfgList{&m_Tables};
    ConfigList<Model::AllianceCfg> AllianceCfgList{&m_Tables};
    ConfigList<Model::GuildStageCfg> GuildStageCfgList{&m_Tables};
    ConfigList<Model::GuildStageRewardsCfg> GuildStageRewardsCfgList{&m_Tables};
    ConfigList<Model::GuildEventsCfg> GuildEventsCfgList{&m_Tables};
    ConfigList<Model::GuildParamsCfg> GuildParamsCfgList{&m_Tables};
    ConfigList<Model::MailTemplateCfg> MailTemplateCfgList{&m_Tables};
    ConfigList<Model::RankItemCfg> RankItemCfgList{&m_Tables};
    ConfigList<Model::DailyTaskCfg> DailyTaskCfgList{&m_Tables};
    ConfigList<Model::ActValueCfg> ActValueCfgList{&m_Tables};
    ConfigList<Model::DailyTaskExpCfg> DailyTaskExpCfgList{&m_Tables};
    ConfigList<Model::ConfCfg> ConfCfgList{&m_Tables};
    ConfigList<Model::PlayBarStoryCfg> PlayBarStoryCfgList{&m_Tables};
    ConfigList<Model::PlayBarEventCfg> PlayBarEventCfgList{&m_Tables};
    ConfigList<Model::PlayBarWineCfg> PlayBarWineCfgList{&m_Tables};
    ConfigList<Model::PlayBarTreasureCfg> PlayBarTreasureCfgList{&m_Tables};
    ConfigList<Model::PlayBarLetterCfg> PlayBarLetterCfgList{&m_Tables};
    ConfigList<Model::PlayBarConfCfg> PlayBarConfCfgList{&m_Tables};
    ConfigList<Model::FansContractCfg> FansContractCfgList{&m_Tables};
    ConfigList<Model::FansProvinceCityCfg> FansProvinceCityCfgList{&m_Tables};
    ConfigList<Model::FansAttrCfg> FansAttrCfgList{&m_Tables};
    ConfigList<Model::FansPublicBenefitCfg> FansPublicBenefitCfgList{&m_Tables};
    ConfigList<Model::FansClubActivityCfg> FansClubActivityCfgList{&m_Tables};
    ConfigList<Model::FansStateCfg> FansStateCfgList{&m_Tables};
    ConfigList<Model::FansEventCfg> FansEventCfgList{&m_Tables};
    ConfigList<Model::FansClassCfg> FansClassCfgList{&m_Tables};
    ConfigList<Model::FansClassLetterCfg> FansClassLetterCfgList{&m_Tables};
    ConfigList<Model::FansClassLevelCfg> FansClassLevelCfgList{&m_Tables};
    ConfigList<Model::FansClubActivityRoundsCfg> FansClubActivityRoundsCfgList{&m_Tables};
    ConfigList<Model::FansParamsCfg> FansParamsCfgList{&m_Tables};
    ConfigList<Model::AVWorksBaseCfg> AVWorksBaseCfgList{&m_Tables};
    ConfigList<Model::AVWorksChapCfg> AVWorksChapCfgList{&m_Tables};
    ConfigList<Model::AVWorksEventCfg> AVWorksEventCfgList{&m_Tables};
    ConfigList<Model::AVWorksAttrLibraryCfg> AVWorksAttrLibraryCfgList{&m_Tables};
    ConfigList<Model::AVWorksCommentCfg> AVWorksCommentCfgList{&m_Tables};
    ConfigList<Model::AVWorksConfCfg> AVWorksConfCfgList{&m_Tables};
    ConfigList<Model::AVWorksTextCfg> AVWorksTextCfgList{&m_Tables};
    ConfigList<Model::AVWorksUpgradeStarLevelCfg> AVWorksUpgradeStarLevelCfgList{&m_Tables};
    ConfigList<Model::AVWorksUpgradeDiscussionLevelCfg> AVWorksUpgradeDiscussionLevelCfgList{&m_Tables};
    ConfigList<Model::AVWorksDiscConsumeCfg> AVWorksDiscConsumeCfgList{&m_Tables};
    ConfigList<Model::AVWorksDebrisCostCfg> AVWorksDebrisCostCfgList{&m_Tables};
    ConfigList<Model::PhoneTopicCfg> PhoneTopicCfgList{&m_Tables};
    ConfigList<Model::PhoneRoleInfoCfg> PhoneRoleInfoCfgList{&m_Tables};
    ConfigList<Model::PhoneChatCfg> PhoneChatCfgList{&m_Tables};
    ConfigList<Model::PhoneTalkCfg> PhoneTalkCfgList{&m_Tables};
    ConfigList<Model::GradeCfg> GradeCfgList{&m_Tables};
    ConfigList<Model::GradeChallengeCfg> GradeChallengeCfgList{&m_Tables};
    ConfigList<Model::GradeParamsCfg> GradeParamsCfgList{&m_Tables};
    ConfigList<Model::GradeRankRewardCfg> GradeRankRewardCfgList{&m_Tables};
    ConfigList<Model::GradeRewardCfg> GradeRewardCfgList{&m_Tables};
    ConfigList<Model::WeiboRoleInfoCfg> WeiboRoleInfoCfgList{&m_Tables};
    ConfigList<Model::WeiboFollowCfg> WeiboFollowCfgList{&m_Tables};
    ConfigList<Model::WeiboMessageCfg> WeiboMessageCfgList{&m_Tables};
    ConfigList<Model::WeiboForwardCfg> WeiboForwardCfgList{&m_Tables};
    ConfigList<Model::WeiboNPCMessageCfg> WeiboNPCMessageCfgList{&m_Tables};
    ConfigList<Model::WeiboNPCCommentCfg> WeiboNPCCommentCfgList{&m_Tables};
    ConfigList<Model::WeiboReplyCfg> WeiboReplyCfgList{&m_Tables};
    ConfigList<Model::ShopItemCfg> ShopItemCfgList{&m_Tables};
    ConfigList<Model::ShopCfg> ShopCfgList{&m_Tables};
    ConfigList<Model::ShopConfCfg> ShopConfCfgList{&m_Tables};
    ConfigList<Model::ShopRefleshCfg> ShopRefreshCfg{&m_Tables};
    ConfigList<Model::HelpCfg> HelpCfgList{&m_Tables};
    ConfigList<Model::SoundCfg> SoundCfgList{&m_Tables};
    ConfigList<Model::NewGuideXCfg> NewGuideXCfgList{&m_Tables};
    ConfigList<Model::ChatConfCfg> ChatConfCfgList{&m_Tables};
    ConfigList<Model::SweepMainCfg> SweepMainCfgList{&m_Tables};
    ConfigList<Model::SweepStageCfg> SweepStageCfgList{&m_Tables};
    ConfigList<Model::SweepChallengeCfg> SweepChallengeCfgList{&m_Tables};
    ConfigList<Model::SweepTipCfg> SweepTipCfgList{&m_Tables};
    ConfigList<Model::SweepConfCfg> SweepConfCfgList{&m_Tables};
    ConfigList<Model::OpenSvrSevenSignCfg> OpenSvrSevenSignCfgList{&m_Tables};
    ConfigList<Model::OpenSvrOnlineCfg> OpenSvrOnlineCfgList{&m_Tables};
    ConfigList<Model::RecruitBaseCfg> RecruitBaseCfgList{&m_Tables};
    ConfigList<Model::RecruitFreeCfg> RecruitFreeCfgList{&m_Tables};
    ConfigList<Model::RecruitTreasureCfg> RecruitTreasureCfgList{&m_Tables};
    ConfigList<Model::CourseCfg> CourseCfgList{&m_Tables};
    ConfigList<Model::CourseRoundCfg> CourseRoundCfgList{&m_Tables};
    ConfigList<Model::CourseUpgradeCfg> CourseUpgradeCfgList{&m_Tables};
    ConfigList<Model::CourseLessonCfg> CourseLessonCfgList{&m_Tables};
    ConfigList<Model::CourseFightCfg> CourseFightCfgList{&m_Tables};
    ConfigList<Model::CourseFAQCfg> CourseFAQCfgList{&m_Tables};
    ConfigList<Model::PlaceCfg> PlaceCfgList{&m_Tables};
    ConfigList<Model::PlaceLevelCfg> PlaceLevelCfgList{&m_Tables};
    ConfigList<Model::PlaceJobCfg> PlaceJobCfgList{&m_Tables};
    ConfigList<Model::JobQueueCfg> JobQueueCfgList{&m_Tables};
    ConfigList<Model::JobEventCfg> JobEventCfgList{&m_Tables};
    ConfigList<Model::JobFlagCfg> JobFlagCfgList{&m_Tables};
    ConfigList<Model::TowerFloorCfg> TowerFloorCfgList{&m_Tables};
    ConfigList<Model::TowerEventCfg> TowerEventCfgList{&m_Tables};
    ConfigList<Model::TowerGameCfg> TowerGameCfgList{&m_Tables};
    ConfigList<Model::TowerBuffCfg> TowerBuffCfgList{&m_Tables};
    ConfigList<Model::TowerShopCfg> TowerShopCfgList{&m_Tables};
    ConfigList<Model::TowerParamCfg> TowerParamCfgList{&m_Tables};
    ConfigList<Model::MiniGameCfg> MiniGameCfgList{&m_Tables};
    ConfigList<Model::MoleGameCfg> MoleGameCfgList{&m_Tables};
    ConfigList<Model::MoleMonsterCfg> MoleMonsterCfgList{&m_Tables};
    ConfigList<Model::MoleScoreCfg> MoleScoreCfgList{&m_Tables};
    ConfigList<Model::PianoGameCfg> PianoGameCfgList{&m_Tables};
    ConfigList<Model::PianoScoreCfg> PianoScoreCfgList{&m_Tables};
    ConfigList<Model::PianoFixMelodyCfg> PianoFixMelodyCfgList{&m_Tables};
    ConfigList<Model::PianoKeyCfg> PianoKeyCfgList{&m_Tables};
    ConfigList<Model::TowerLotCfg> TowerLotCfgList{&m_Tables};
    ConfigList<Model::FactionShowPhaseCfg> FactionShowPhaseCfgList{&m_Tables};
    ConfigList<Model::FactionShowRankingCfg> FactionShowRankingCfgList{&m_Tables};
    ConfigList<Model::FactionRankRewardsCfg> FactionRankRewardsCfgList{&m_Tables};
    ConfigList<Model::FactionShowGradeCfg> FactionShowGradeCfgList{&m_Tables};
    ConfigList<Model::FactionShowEvalCfg> FactionShowEvalCfgList{&m_Tables};
    ConfigList<Model::FactionShowAdvisorCfg> FactionShowAdvisorCfgList{&m_Tables};
    ConfigList<Model::MemberLabelCfg> MemberLabelCfgList{&m_Tables};
    ConfigList<Model::FactionShowGiftCfg> FactionShowGiftCfgList{&m_Tables};
    ConfigList<Model::FactionShowParamCfg> FactionShowParamCfgList{&m_Tables};
    ConfigList<Model::FactionShowReportCfg> FactionShowReportCfgList{&m_Tables};
    ConfigList<Model::FactionShowTimeCfg> FactionShowTimeCfgsList{&m_Tables};
    ConfigList<Model::FactionShowInspireCfg> FactionShowInspireCfgList{&m_Tables};
    ConfigList<Model::FactionShowCoLoseCfg> FactionShowCoLoseCfgList{&m_Tables};
    ConfigList<Model::FactionShowStageCfg> FactionShowStageCfgList{&m_Tables};
    ConfigList<Model::SevenAchieveCfg> SevenAchieveCfgList{&m_Tables};
    ConfigList<Model::SevenAchieveScoreRewardCfg> SevenAchieveScoreRewardCfgList{&m_Tables};
    ConfigList<Model::PartnerCfg> PartnerCfgList{&m_Tables};
    ConfigList<Model::PartnerCircleCfg> PartnerCircleCfggList{&m_Tables};
    ConfigList<Model::PartnerPopularityCfg> PartnerPopularityList{&m_Tables};
    ConfigList<Model::PartnerRelationshipCfg> PartnerRelationshipCfgList{&m_Tables};
    ConfigList<Model::PartnerCommissionCfg> PartnerCommissionCfgList{&m_Tables};
    ConfigList<Model::PartnerBondageCfg> PartnerBondageCfgList{&m_Tables};
    ConfigList<Model::PartnerDataCfg> PartnerDataCfgList{&m_Tables};
    ConfigList<Model::PartnerDateCfg> PartnerDateCfgList{&m_Tables};
    ConfigList<Model::PartnerGiftCfg> PartnerGiftCfgList{&m_Tables};
    ConfigList<Model::PartnerChatCfg> PartnerChatCfgList{&m_Tables};
    ConfigList<Model::PartnerEventCfg> PartnerEventCfgList{&m_Tables};
    ConfigList<Model::PartnerVisitCfg> PartnerVisitCfgList{&m_Tables};
    ConfigList<Model::GameBuffCfg> GameBuffCfgList{&m_Tables};
};

}  // namespace Velmark::Core::XProto

// Every feature reads tables.
using Velmark::Core::XProto::ConfigService;
