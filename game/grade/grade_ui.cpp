/*
 * Drives a screen of two pages that share one toggle group. Opening it, a caller's SetTabOn, the
 * end of a battle and a change of grade each pick a toggle in m_TabNav, whose notification runs
 * OnTabSelected. That method shows the chosen page, notes the grade it was shown for and asks the
 * server again. Updates from the server come back through OnGradeInfoUpdate, which sets the locks
 * anew.
 */
#include "game/grade/grade_ui.h"

#include <utility>

#include "config/links.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "game/account/player_role_info.h"
#include "game/grade/grade_model.h"
#include "game/grade/grade_open_pop.h"
#include "proto/game_message.pb.h"
#include "ui/chrome/backgroud_ui.h"
#include "ui/framework/link_navigation.h"
#include "ui/framework/ui_manager.h"

ENG_CLASS(GradeUI, BaseFullScreen)

namespace CUI::View {

constexpr int kGradePromoteTab = 0, kGradeArenaTab = 1;

void GradeUI::AddListeners() {
    Listen(EventConstants::GradeRegisterInfoUpdate, Bind<&GradeUI::OnGradeInfoUpdate>(this));
    Listen(EventConstants::Fight_Unload_Scene, Bind<&GradeUI::OnBattleLeft>(this));
}

void GradeUI::InitUI() {
    BaseFullScreen::InitUI();
    m_TabNav->E_OnNotifyToggleOn = Bind<&GradeUI::OnTabSelected>(this);
    m_ShopBtn->onClickCustom = Bind<&GradeUI::OnShopClick>(this);
}

void GradeUI::OnDisplay() {
    GradeModel& grades = *DataAccess::gradeModel;
    BaseFullScreen::OnDisplay();
    GradeOpenPop::OpenUI();
    SetLockedPage();
    grades.ReplyRedpoint();
    // The exchange reads IsArena and clears it at once, so a wish to land on the arena counts for
    // one display and the next opening starts on the promotion tab.
    m_TabNav->SetToggleOn(std::exchange(grades.IsArena, false) ? kGradeArenaTab : kGradePromoteTab);
    BackgroudUI::Instance()->OpenBackgroupUI("112010");
}

void GradeUI::AskServer() {
    // The arena is asked for only while its page is active, so OnTabSelected must switch the pages
    // before it calls AskAgain.
    if (m_FightUI->ActiveSelf()) DataAccess::gradeModel->CS_GRADE_ARENA(0, 0);
    DataAccess::gradeModel->CS_GRADE_INFO();
}

void GradeUI::OnHide() {
    BaseFullScreen::OnHide();
    BackgroudUI::Instance()->Show(false);
    m_PromoteUI->ResetTimer();
}

void GradeUI::SetTabOn(int tabId) {
    // Tabs are counted from 1 here and toggles from 0: tabId 2 gives toggle 1, the arena. A tabId
    // of 3 gives 2, which fits neither tab and is ignored.
    if (tabId - 1 == kGradePromoteTab || tabId - 1 == kGradeArenaTab) m_TabNav->SetToggleOn(tabId - 1);
}

void GradeUI::OnTabSelected(CustomToggle* tab) {
    const bool isArena = tab->ToggleId() == kGradeArenaTab;
    m_PromoteUI->node->SetActive(!isArena);
    m_FightUI->SetActive(isArena);
    m_ShownGrade = DataAccess::gradeModel->CurrentGrade();
    const auto* grade = DataAccess::gradeModel->GetCurGradeCfg();
    // A grade without a row counts as one that has no arena.
    m_NoArena->SetActive(!grade || grade->HaveArena < 1);
    if (!isArena) m_PromoteUI->OnGradeInfoUpdate();
    AskAgain();
}

void GradeUI::OnShopClick() {
    LinkNavigation::UILink(Link::ArenaShop);
}

// The screen stays open behind a battle, after which the player has other neighbours.
void GradeUI::OnBattleLeft() {
    // Leaving before the exchange keeps IsArena set, so a screen that isn't shown now can still
    // use it in its next OnDisplay.
    if (!UIManager::Instance().IsUIShow("GradeUI")) return;
    if (std::exchange(DataAccess::gradeModel->IsArena, false)) m_TabNav->SetToggleOn(kGradeArenaTab);
}

// Rivals are challenged by their rank, which means somebody else in another grade.
void GradeUI::OnGradeInfoUpdate() {
    SetLockedPage();
    // m_ShownGrade is the grade at the last tab selection. Selecting the arena again goes through
    // OnTabSelected, which notes the new grade and asks for the new rivals.
    if (IsVisible() && m_FightUI->ActiveSelf() && m_ShownGrade != DataAccess::gradeModel->CurrentGrade())
        m_TabNav->SetToggleOn(kGradeArenaTab);
}

void GradeUI::SetLockedPage() {
    const GradeModel& grades = *DataAccess::gradeModel;
    if (!grades.GetGradeParamsCfg()) return;
    const auto* next = grades.GetNextGradeChallegeCfg();
    // Without a next row both locks are hidden. With a RequireLevel of 30, a player of level 29
    // sees the image and one of level 30 doesn't.
    m_PromoteLockImg->SetActive(next && PlayerRoleInfo::Level < next->RequireLevel);
    m_GradeLockGo->SetActive(next && !grades.IsBeginGrade());
}

}  // namespace CUI::View
