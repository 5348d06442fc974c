#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// Chooses the card for a position.
struct RolesFormationUI {
    static void OpenUI(const Callback<uint64_t>&) { UIManager::Instance().OpenUI("RolesFormationUI"); }
};

}  // namespace CUI::View
