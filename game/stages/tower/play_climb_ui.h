#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The board of the tower.
struct PlayClimbUI {
    static void OpenUI() { UIManager::Instance().OpenUI("PlayClimbUI"); }
};

}  // namespace CUI::View
