// What opens as the player rises: systems, and the widgets that lead to them.
#pragma once

#include <map>
#include <set>
#include <string_view>
#include <vector>

#include "config/rows/general.h"
#include "core/event_manager.h"
#include "net/base_model.h"
#include "ui/framework/enter_trigger.h"

enum class System;  // config/systems.h

// The widgets of a form that appear or unlock with the player's level.
using WidgetStates = std::map<const Velmark::Core::Model::UIWidgetsTableCfg*, EnterTriggerState>;

class SystemOpenManager final : public BaseModel {
public:
    // Whether the player's level has opened the system; 0 is always open. With istips, a toast says so when it hasn't.
    bool IsSystemOpen(System system, bool istips) const;

    void GetOpenFormWidgetCfgs(std::string_view formName, WidgetStates& stateDic) const;

    void MainFirstOpen();   // the main screen opens for the first time since the login
    void CheckOpenQueue();  // shows what has opened meanwhile

    void InitAddTocHandler() override;
    void Clear() override;

private:
    using SystemOpenCfg = Velmark::Core::Model::SystemOpenCfg;

    void OnPlayerLevelUp();
    std::vector<const SystemOpenCfg*> TakeNewSystems();
    void AddNewOpenEvent(const SystemOpenCfg& row);

    bool m_IsMainFirstOpen = false;
    std::set<int> m_OpenList;                        // systems that the player knows to be open
    std::vector<const SystemOpenCfg*> m_OpenEvents;  // those that are still to be shown, by priority
};
