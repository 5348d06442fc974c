/*
 * Fills a pop with two pages, the names that hold places in a grade and the rewards it pays, for
 * the grade chosen on the left tabs. The right tab picks the page and rebuilds the left tabs;
 * choosing one of those fills the page. Rewards are read from the config tables at once, while
 * names are asked of the server and drawn when its events arrive. The chosen page and grade are
 * kept in two fields that the handlers share.
 */
#include "game/grade/grade_position_detail_pop.h"

#include <utility>

#include "config/config_service.h"
#include "config/systems.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "engine/base/format.h"
#include "game/account/player_role_info.h"
#include "game/grade/grade_words.h"
#include "proto/game_message.pb.h"
#include "res/sprites/sprite_tool.h"
#include "ui/overlays/msg_center.h"

ENG_CLASS(GradeTabItem, CustomToggle)
ENG_CLASS(GradeNameListItem, UIBaseBehaviour)
ENG_CLASS(GradePositionDetailPop, BasePop)

namespace CUI::View {

constexpr int kGradeNamesPage = 0, kGradeRewardsPage = 1;

// Without a config row the level is 30, so a player at 29 starts on the rewards page and no names
// are asked for on her behalf.
static bool MaySeeGradeNames() {
    constexpr int kLevelWithoutRow = 30;
    const auto* system = ConfigService::Instance().SystemOpenCfgList.GetOne(static_cast<int>(System::Grades));
    return PlayerRoleInfo::Level >= (system ? system->OpenLevel : kLevelWithoutRow);
}

void GradeTabItem::SetData(const std::string& gradeName, int grade) {
    m_NameTxt->SetText(gradeName);
    gradeId = grade;
}

void GradeNameListItem::SetData(const Velmark::GradeArenaInfo& entry) {
    m_RankTxt->SetText(std::to_string(entry.rank()));
    m_NameTxt->SetText(entry.player_name());
    m_PowerTxt->SetText(std::to_string(entry.fight_power()));
    if (const char* platform = GradeWords::Platform(entry.faction())) m_CampTxt->SetText(platform);
    m_AssociationTxt->SetText(entry.guild_name());
    if (const auto* reward = DataAccess::gradeModel->GetGradeRankReward(entry.grade(), entry.rank()))
        m_ItemList->Init(reward->DropID);
}

void GradePositionDetailPop::AddListeners() {
    Listen(EventConstants::GradeArenaAllInfoUpdate, Bind<&GradePositionDetailPop::OnAllNameListInfoUpdate>(this));
    Listen(EventConstants::GradeArenaMyInfoUpdate, Bind<&GradePositionDetailPop::OnMyNameListInfoUpdate>(this));
    Listen(EventConstants::GradeArenaSelfInfoUpdate, Bind<&GradePositionDetailPop::SetRewardInfo>(this));
}

void GradePositionDetailPop::InitUI() {
    BasePop::InitUI();
    m_GetAchieveBtn->onClickCustom = Bind<&GradePositionDetailPop::OnGetAchieveBtn>(this);
    m_TabNavLeft->E_OnNotifyToggleOn = Bind<&GradePositionDetailPop::OnTabLeftSelected>(this);
    m_TabNavRight->E_OnNotifyToggleOn = Bind<&GradePositionDetailPop::OnTabRightSelected>(this);
}

void GradePositionDetailPop::OnDisplay() {
    GradeModel& grades = *DataAccess::gradeModel;
    MsgCenter::HideLoadingTips();
    BasePop::OnDisplay();
    // Read and cleared in one step, so a promotion sends the player to the rewards page and tells
    // its words on this display only.
    const bool isPromoted = std::exchange(grades.IsPromoteReward, false);
    m_TabNavRight->SetToggleOn(isPromoted || !MaySeeGradeNames() ? kGradeRewardsPage : kGradeNamesPage);
    const auto* reached = grades.GetCurGradeChallegeCfg();
    if (isPromoted && reached) GradeWords::Tell(reached->PromoteAfterAnimateID, [] {});
}

void GradePositionDetailPop::AskServer() {
    DataAccess::gradeModel->CS_GRADE_INFO();
    // A grade of 0 means that no left tab has been chosen yet; OnTabLeftSelected asks for the
    // names once one is.
    if (m_CurSelectGradeId != 0 && m_CurTypeToggleId == kGradeNamesPage) AskForNames();
}

void GradePositionDetailPop::OnTabRightSelected(CustomToggle* tab) {
    // Set before the left tabs are rebuilt, because choosing one of them reads it to decide
    // between rewards and names.
    m_CurTypeToggleId = tab->ToggleId();
    m_NamelistPageGo->SetActive(m_CurTypeToggleId == kGradeNamesPage);
    m_RewardPageGo->SetActive(m_CurTypeToggleId == kGradeRewardsPage);
    SetTabName(m_CurTypeToggleId == kGradeNamesPage);
}

// The page is filled when the player's own tab is chosen.
void GradePositionDetailPop::SetTabName(bool isArena) {
    const GradeModel& grades = *DataAccess::gradeModel;
    const auto rows = grades.GetGradeTabList(isArena);
    const int count = static_cast<int>(rows.size());
    const int own = isArena ? grades.GetCurNameListTabIndex() : grades.GetCurRewardTabIndex();
    m_TabNavLeft->SetAllTogglesOff();
    ListPool* tabs = m_TabNavLeft->ItemsPool();
    // The callback holds its own copies of the rows and indexes, so it does not lean on the locals
    // of this call.
    tabs->Create(count, [=, this](int index) {
        const auto& row = *rows[static_cast<size_t>(index)];
        auto* tab = tabs->GetItemComponent<GradeTabItem>(index);
        tab->SetData(row.Name, row.GradeID);
        tab->SetToggleId(index);
        tab->SetGroup(m_TabNavLeft.Get());
        // The player's tab is turned on only after the last one is set up: with five tabs, that is
        // at index 4. Any earlier, it might not exist yet or still lack its grade. The index must
        // lie within the list, since it also picks the item to scroll to.
        if (index < count - 1) return;
        m_TabNavLeft->SetToggleOn(own);
        m_TabScrollRect->Reveal(tabs->Items[static_cast<size_t>(own)].Get());
    });
}

void GradePositionDetailPop::OnTabLeftSelected(CustomToggle* tab) {
    // The cast holds only as long as the left group has nothing but GradeTabItem in it, as
    // SetTabName sees to.
    m_CurSelectGradeId = static_cast<GradeTabItem*>(tab)->gradeId;
    m_CurTypeToggleId == kGradeRewardsPage ? SetRewardInfo() : AskForNames();
}

void GradePositionDetailPop::AskForNames() const {
    GradeModel& grades = *DataAccess::gradeModel;
    const auto* own = grades.GetCurGradeCfg();
    if (!own || !MaySeeGradeNames()) return;
    // This one depends on the player's current grade having an arena, whichever grade is selected;
    // the full list below follows the selected tab.
    if (own->HaveArena > 0) grades.CS_GRADE_ARENA(0, 0);
    grades.CS_GRADE_ALL_ARENA(m_CurSelectGradeId);
}

void GradePositionDetailPop::OnAllNameListInfoUpdate() {
    m_NameItemListPool->Create(DataAccess::gradeModel->GradeArenaInfoListAll);
}

void GradePositionDetailPop::OnMyNameListInfoUpdate() {
    const ArenaEntry own = DataAccess::gradeModel->GetMyGradeArenaInfo();
    // With no entry for the player the row is left alone; it is switched on only when there is
    // something to put in it.
    if (!own) return;
    m_MyNameListItem->node->SetActive(true);
    m_MyNameListItem->SetData(*own);
}

// Runs both when a left tab is chosen and when the player's own info changes, so it has to work
// from the selected grade alone.
void GradePositionDetailPop::SetRewardInfo() {
    const ConfigService& tables = ConfigService::Instance();
    const int grade = m_CurSelectGradeId;
    if (const auto* row = tables.GradeCfgList.GetOne(grade)) SpriteTool::SetSpriteByCfg(row->GradeIcon, m_CupImg.Get());
    if (const auto* reward = tables.GradeRewardCfgList.GetOne(grade)) {
        // The coefficient counts hundredths of a percent: 1500 reads as 15%.
        m_CurrentTxt->SetText(Format("挂机奖励的经验和银币提升{0}%", reward->IdlePlayExpCoe / 100));
        m_ReachItemList->Init(reward->AchiveRewardDrop);
    }
    // The daily reward is taken from this grade's row with Rank 0; rows for other ranks are passed
    // over.
    if (const auto* daily = tables.GradeRankRewardCfgList.Find(
            [&](const auto& row) { return row.GradeID == grade && row.Rank == 0; })) {
        // A DropID below 1 means no daily reward. The list is then cleared too, or the items of
        // the grade seen before would stay beside the text.
        m_NoDailyTxt->SetActive(daily->DropID < 1);
        if (daily->DropID < 1)
            m_DailyItemList->Clear();
        else
            m_DailyItemList->Init(daily->DropID);
    }
    // Reaching a grade covers those below it. At grade 5, grade 3 shows the button until it is
    // claimed and the mark afterwards, while grade 6 shows neither.
    const bool isReached = DataAccess::gradeModel->CurrentGrade() >= grade;
    const bool isClaimed = DataAccess::gradeModel->IsHasGetAchieveReward(grade);
    m_GetAchieveBtn->Show(isReached && !isClaimed);
    m_HasGetGo->SetActive(isReached && isClaimed);
}

void GradePositionDetailPop::OnGetAchieveBtn() {
    // Nothing on the page changes here; SetRewardInfo swaps the button for the mark once the model
    // counts the grade as claimed.
    DataAccess::gradeModel->CS_GRADE_ARENA_JJACHIEVE(m_CurSelectGradeId);
}

}  // namespace CUI::View
