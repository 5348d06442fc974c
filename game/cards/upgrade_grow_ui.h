#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// The player has a new level.
struct UpgradeGrowUI {
    static void OpenQueued(const GEvent&) {}
};

}  // namespace CUI::View
