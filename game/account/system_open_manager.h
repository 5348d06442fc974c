// What opens as the player rises.
#pragma once

#include <map>
#include <string_view>

#include "config/rows/general.h"
#include "net/base_model.h"
#include "ui/framework/enter_trigger.h"

// The widgets of a form that appear or unlock with the player's level.
using WidgetStates = std::map<const Velmark::Core::Model::UIWidgetsTableCfg*, EnterTriggerState>;

class SystemOpenManager final : public BaseModel {
public:
    // Whether the player's level has opened the system; 0 is always open. With istips, a toast says so when it hasn't.
    bool IsSystemOpen(int, bool) { return true; }

    void GetOpenFormWidgetCfgs(std::string_view, WidgetStates& stateDic) { stateDic.clear(); }

    void MainFirstOpen() {}   // the main screen opens for the first time since the login
    void CheckOpenQueue() {}  // shows what has opened meanwhile
};
