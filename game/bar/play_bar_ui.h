#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The midnight bar.
struct PlayBarUI {
    static void OpenUI() { UIManager::Instance().OpenUI("PlayBarUI"); }
};

}  // namespace CUI::View
