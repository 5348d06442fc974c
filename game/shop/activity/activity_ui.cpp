/*
 * Runs the pop-up with its three pages, of which one is active at a time. OnDisplay chooses the
 * first tab, and the tab group reports each selection to OnTabSelected, which hides all pages,
 * shows one and has it filled. LastToggleId carries the choice.
 */
#include "game/shop/activity/activity_ui.h"

#include "config/config_service.h"
#include "core/data_access.h"
#include "game/account/player_role_info.h"
#include "game/shop/activity_model.h"

ENG_CLASS(ActivityUI, BasePop)

namespace CUI::View {

constexpr int kDailyTaskTab = 0, kOnlineTab = 1;

void ActivityUI::InitUI() {
    BasePop::InitUI();
    m_TabNav->E_OnNotifyToggleOn = Bind<&ActivityUI::OnTabSelected>(this);
    HideForms();
}

void ActivityUI::OnDisplay() {
    constexpr int kDailyTaskWidget = 14001;
    BasePop::OnDisplay();
    const auto* tasks = ConfigService::Instance().UIWidgetsTableCfgList.GetOne(kDailyTaskWidget);
    // Below the unlock level the pop-up starts on the online tab; without a config row it starts
    // on the daily tasks.
    LastToggleId = tasks && PlayerRoleInfo::Level < tasks->UnlockLevel ? kOnlineTab : kDailyTaskTab;
    m_TabNav->SetToggleOn(LastToggleId);
    m_SignInTab->Show(DataAccess::activityModel->IsSevenSignOpen == 1);
}

void ActivityUI::AskServer() {
    if (m_DailyTasks->node->ActiveSelf()) m_DailyTasks->BuildUI();
}

void ActivityUI::OnTabSelected(CustomToggle* tab) {
    HideForms();
    LastToggleId = tab->ToggleId();
    if (LastToggleId == kDailyTaskTab) {
        // AskServer builds this page only while its node is active, so the node is switched on
        // first.
        m_DailyTasks->node->SetActive(true);
        AskAgain();
    } else if (LastToggleId == kOnlineTab) {
        m_Online->node->SetActive(true);
        m_Online->SetInfo();
    } else {
        m_SignIn->node->SetActive(true);
        m_SignIn->SetInfo();
    }
}

void ActivityUI::HideForms() {
    m_DailyTasks->node->SetActive(false);
    m_Online->node->SetActive(false);
    m_SignIn->node->SetActive(false);
}

}  // namespace CUI::View
