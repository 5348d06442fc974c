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
    void GetOpenFormWidgetCfgs(std::string_view, WidgetStates& stateDic) { stateDic.clear(); }
};
