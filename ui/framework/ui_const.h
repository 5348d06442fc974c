// The names of templates that are asked for without their classes: UIManager::Instance().IsUIShow(UIConst::MainUI)
#pragma once

#include <array>
#include <string_view>

// Each constant holds its own name as text, so that a template's name is spelled in one place and
// a typing error in its use doesn't compile.
struct UIConst {
    // UIManager::ReleaseAllExcept compares these with TemplateName. The array's size has to grow
    // with the list, as a second name doesn't fit into 1.
    static constexpr std::array<std::string_view, 1> WhiteList{"GameBeginUI"};  // stay when all forms are released

// UI_NAME(MainUI) becomes MainUI = "MainUI". These are plain pointers: compare them with a
// std::string or string_view, since == between two pointers compares addresses.
#define UI_NAME(name) static constexpr const char* name = #name;
    // clang-format off
    UI_NAME(MainUI) UI_NAME(PVEInstanceUI) UI_NAME(NewGuideLinesUI) UI_NAME(NewGuideWeakUI) UI_NAME(PowerGrowUpPop)
    UI_NAME(RoleRemodelUI) UI_NAME(BadgeItem) UI_NAME(NameModifyUI) UI_NAME(TenetModifyUI) UI_NAME(MainPhoneChatUI)
    UI_NAME(ChatContactItem) UI_NAME(WeiboPostItem) UI_NAME(FollowItem) UI_NAME(PhoneSelectionItem) UI_NAME(WeiboPic)
    UI_NAME(PhoneCommentItem) UI_NAME(GameBeginUI) UI_NAME(LoadingScenePop) UI_NAME(FightMainUI) UI_NAME(FightResultUI)
    UI_NAME(FightScene) UI_NAME(FightPlotPop) UI_NAME(FightShowPlotPop) UI_NAME(ChatUI) UI_NAME(ShopUI)
    UI_NAME(ActivityUI) UI_NAME(SevenAchievePop) UI_NAME(PlayerInteractionPop) UI_NAME(PlayerSettingPop)
    UI_NAME(PlotReviewUI) UI_NAME(BarRewardPop) UI_NAME(BarTreasureBookPop) UI_NAME(PartnerUI)
    UI_NAME(PartnerGiftPop) UI_NAME(PartnerPlotPop) UI_NAME(PartnerPriInfoPop) UI_NAME(PartnerVisitPop) UI_NAME(GradeUI)
    UI_NAME(RecruitCardsUI) UI_NAME(PlayClimbUI) UI_NAME(AllianceBattleUI) UI_NAME(MatchResultUI)
    // clang-format on
#undef UI_NAME
};
