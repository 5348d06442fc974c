#pragma once

#include "ui/framework/ui_manager.h"

namespace CUI::View {

// Presents a card that the player has just got.
struct RoleDisplayPop {
    static void OpenQueued(const GEvent&) {}
};

}  // namespace CUI::View
