#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The poster of the talent contest.
struct AllianceBattleBoardUI {
    static void OpenUI() { UIManager::Instance().OpenUI("AllianceBattleBoardUI"); }
};

}  // namespace CUI::View
