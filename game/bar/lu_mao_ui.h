#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The player pets the cat.
struct LuMaoUI {
    static void OpenUI() { UIManager::Instance().OpenUI("LuMaoUI"); }
};

}  // namespace CUI::View
