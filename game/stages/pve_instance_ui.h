#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The map of the city with all its stages.
struct PVEInstanceUI {
    static void OpenUIFromMain() { UIManager::Instance().OpenUI("PVEInstanceUI"); }
};

}  // namespace CUI::View
