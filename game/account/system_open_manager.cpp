/*
 * Decides by the player's level which systems and widgets are open, and announces newly opened
 * systems. MainFirstOpen quietly records what is open already, so that a later level-up finds just
 * the new ones. OnPlayerLevelUp then queues those to be displayed, and CheckOpenQueue passes them
 * to UIPopEventManager, whose SYSTEM_OPEN handler opens SystemOpenUI.
 */
#include "game/account/system_open_manager.h"

#include <algorithm>

#include "config/config_service.h"
#include "core/data_access.h"
#include "core/event_constants.h"
#include "core/log.h"
#include "game/account/player_role_info.h"
#include "game/account/system_open_ui.h"
#include "game/cards/role_base.h"
#include "game/cards/roles_model.h"
#include "ui/chrome/header_ui.h"
#include "ui/framework/ui_manager.h"
#include "ui/framework/ui_pop_event_manager.h"
#include "ui/overlays/msg_center.h"

using Velmark::Core::XProto::ConfigService;

void SystemOpenManager::InitAddTocHandler() {
    EventManager::AddListener(RoleBase::E_OnPlayerLevelUp, [this](const GEvent&) { OnPlayerLevelUp(); });
    UIPopEventManager::AddListener(PopEventType::SYSTEM_OPEN,
                                   [](const GEvent& event) { SystemOpenUI::OpenUI(event.GetData<int>(0)); });
}

void SystemOpenManager::Clear() {
    // The next login must record its open systems quietly again, or they would be announced as
    // new.
    m_IsMainFirstOpen = false;
    m_OpenList.clear();
    m_OpenEvents.clear();
}

bool SystemOpenManager::IsSystemOpen(System system, bool istips) const {
    const int systemId = static_cast<int>(system);
    if (systemId == 0) return true;
    const auto* row = ConfigService::Instance().SystemOpenCfgList.GetOne(systemId);
    // An id without a row counts as closed and is logged; no toast appears, even with istips.
    if (!row) {
        Log::Error("该系统不存在 ID:{0}", systemId);
        return false;
    }
    if (PlayerRoleInfo::Level >= row->OpenLevel) return true;
    if (istips) MsgCenter::ShowToast(row->Name + " 系统未开放");
    return false;
}

void SystemOpenManager::GetOpenFormWidgetCfgs(std::string_view formName, WidgetStates& stateDic) const {
    stateDic.clear();
    for (const auto& row : ConfigService::Instance().UIWidgetsTableCfgList) {
        if (row.HostForms != formName) continue;
        // The unlock level is tested first and wins. With ShowLevel 5 and UnlockLevel 10, level 4
        // hides the widget, 5 to 9 disable it, and 10 makes it normal.
        stateDic[&row] = PlayerRoleInfo::Level >= row.UnlockLevel ? EnterTriggerState::Normal
                         : PlayerRoleInfo::Level < row.ShowLevel  ? EnterTriggerState::Hide
                                                                  : EnterTriggerState::Disable;
    }
}

// What is open by then is no news.
void SystemOpenManager::MainFirstOpen() {
    if (std::exchange(m_IsMainFirstOpen, true)) return;
    TakeNewSystems();
    EventManager::Send(EventConstants::E_OnMainFirstOpen);
    DataAccess::rolesModel->RefreshSuitsState();
}

std::vector<const Velmark::Core::Model::SystemOpenCfg*> SystemOpenManager::TakeNewSystems() {
    return ConfigService::Instance().SystemOpenCfgList.FindAll([this](const SystemOpenCfg& row) {
        // The level has to be tested before the insert, or systems still closed would be recorded
        // as known and never announced. The insert succeeds once per id, so a system is returned a
        // single time until Clear.
        return PlayerRoleInfo::Level >= row.OpenLevel && m_OpenList.insert(row.SystemId).second;
    });
}

void SystemOpenManager::OnPlayerLevelUp() {
    // Widgets have unlock levels of their own, so they are refreshed even when no system has
    // opened.
    UIManager::Instance().MapOpenList([](BaseForms* form) { form->RefreshWidget(); });
    if (HeaderUI::Instance) HeaderUI::Instance->RefreshWidget();
    const auto opened = TakeNewSystems();
    for (const SystemOpenCfg* row : opened) {
        AddNewOpenEvent(*row);
        EventManager::Send(EventConstants::POPEVENT_SystemOpen, row->SystemId);
    }
    if (opened.empty()) return;
    UIManager::OpenMainUI();
    CheckOpenQueue();
}

void SystemOpenManager::AddNewOpenEvent(const SystemOpenCfg& row) {
    if (!row.IsDisplay) return;
    Log::Info("添加系统开启事件:{0}", row.SystemId);
    m_OpenEvents.push_back(&row);
    // Lower numbers come first, and equal ones keep the order in which they were added.
    std::stable_sort(m_OpenEvents.begin(), m_OpenEvents.end(),
                     [](const SystemOpenCfg* a, const SystemOpenCfg* b) { return a->Priority < b->Priority; });
}

void SystemOpenManager::CheckOpenQueue() {
    // The queue is emptied before anything is handed on, so the same rows aren't passed twice.
    for (const SystemOpenCfg* row : std::exchange(m_OpenEvents, {}))
        UIPopEventManager::Instance().Add(PopEventType::SYSTEM_OPEN, row->SystemId);
}
