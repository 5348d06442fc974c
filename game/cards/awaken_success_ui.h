#pragma once

#include "game/cards/role_base.h"
#include "ui/framework/ui_manager.h"

namespace CUI::View {

// A card has a new star.
struct AwakenSuccessUI {
    static void OpenUI(const RoleBase&) {}
};

}  // namespace CUI::View
